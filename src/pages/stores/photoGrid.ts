type Cell = 'whole' | 'large' | 'half' | 'third'

/** How up to six photos stand together, by the number of photos that a store has; more are laid out like seven. */
const layouts: Cell[][] = [
  [],
  ['whole'],
  ['half', 'half'],
  ['half', 'half'],
  ['large', 'third', 'third'],
  ['half', 'half', 'half', 'half'],
  ['half', 'half', 'third', 'third', 'third'],
  ['large', 'third', 'third', 'third', 'third', 'third'],
]

/** The photos to preview, each with its place among all. From three on, the first one stays out. */
export function previewOf(photos: string[]) {
  const cells = layouts[Math.min(photos.length, layouts.length - 1)]
  const start = photos.length > 2 ? 1 : 0
  return cells.map((cell, index) => ({ cell, photo: photos[start + index], place: start + index }))
}
