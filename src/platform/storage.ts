/** What a full storage didn't take: it lasts until the app ends. */
const untaken = new Map<string, string>()

/** What the phone keeps for the app between two starts, each value under its key. A broken one counts as none. */
export function read(key: string): unknown {
  try {
    const text = untaken.get(key) ?? localStorage.getItem(key)
    return text === null ? undefined : JSON.parse(text)
  } catch {
    return undefined
  }
}

export function write(key: string, value: unknown) {
  const text = JSON.stringify(value)
  try {
    localStorage.setItem(key, text)
    untaken.delete(key)
  } catch {
    untaken.set(key, text)
  }
}

export function remove(key: string) {
  untaken.delete(key)
  localStorage.removeItem(key)
}

/** Tells when another window of the app has changed this value. */
export const onOtherWindow = (key: string, told: () => void) =>
  addEventListener('storage', (event) => event.key === key && told())

export const keys = () => [...Object.keys(localStorage), ...untaken.keys()]

export function removeAll() {
  untaken.clear()
  localStorage.clear()
}
