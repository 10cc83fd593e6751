/** A store's name in a link is JSON text or the bare name. */
export function readStoreName(text = '') {
  try {
    const name: unknown = JSON.parse(text)
    return typeof name === 'string' ? name : text
  } catch {
    return text
  }
}
