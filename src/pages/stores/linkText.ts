/** Texts travel in links as JSON text or bare: the name of a store, the time of a booking. */
export function readLinkText(text = '') {
  try {
    const read: unknown = JSON.parse(text)
    return typeof read === 'string' ? read : text
  } catch {
    return text
  }
}
