/** What the phone keeps for the app between two starts, each value under its key. A broken one counts as none. */
export function read(key: string): unknown {
  try {
    const text = localStorage.getItem(key)
    return text === null ? undefined : JSON.parse(text)
  } catch {
    return undefined
  }
}

export function write(key: string, value: unknown) {
  localStorage.setItem(key, JSON.stringify(value))
}

export function remove(key: string) {
  localStorage.removeItem(key)
}

export const keys = () => Object.keys(localStorage)

export function removeAll() {
  localStorage.clear()
}

/** How much is kept, in bytes. */
export function storedSize(): number {
  return new Blob(Object.entries(localStorage).flat()).size
}
