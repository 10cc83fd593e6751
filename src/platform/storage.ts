/** What the storage didn't take, for it is full or forbidden: it lasts until the app ends. */
const untaken = new Map<string, string>()

/** A browser may forbid its storage: then the mere look at it fails. */
function attempt<Result>(step: () => Result) {
  try {
    return step()
  } catch {
    return undefined
  }
}

/** What the phone keeps for the app between two starts, each value under its key. A broken one counts as none. */
export const read = (key: string): unknown =>
  attempt(() => {
    const text = untaken.get(key) ?? localStorage.getItem(key)
    return text === null ? undefined : JSON.parse(text)
  })

export function write(key: string, value: unknown) {
  const text = JSON.stringify(value)
  untaken.set(key, text)
  attempt(() => {
    localStorage.setItem(key, text)
    untaken.delete(key)
  })
}

export function remove(key: string) {
  untaken.delete(key)
  attempt(() => localStorage.removeItem(key))
}

/** Tells when another window of the app has changed this value. */
export const onOtherWindow = (key: string, told: () => void) =>
  addEventListener('storage', (event) => event.key === key && told())

export const keys = () => [...(attempt(() => Object.keys(localStorage)) ?? []), ...untaken.keys()]

export function removeAll() {
  untaken.clear()
  attempt(() => localStorage.clear())
}
