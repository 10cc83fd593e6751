type Cell = 'whole' | 'large' | 'half' | 'third'

/** How photos stand together, by the number of photos that a store has. */
const layouts: Cell[][] = [
  [],
  ['whole'],
  ['half', 'half'],
  ['half', 'half'],
  ['large', 'third', 'third'],
  ['half', 'half', 'half', 'half'],
  ['half', 'half', 'third', 'third', 'third'],
]
const layoutOfMany: Cell[] = ['large', 'third', 'third', 'third', 'third', 'third']

/** The photos to preview, each with its place among all. From three on, the first one stays out. */
export function previewOf(photos: string[]) {
  const cells = layouts[photos.length] ?? layoutOfMany
  const start = photos.length > 2 ? 1 : 0
  return cells.flatMap((cell, index) => {
    const place = start + index
    const photo = photos[place]
    return photo ? [{ cell, photo, place }] : []
  })
}
