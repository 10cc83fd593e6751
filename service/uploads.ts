import type { Person, World } from './world.ts'

/** So many bytes fit into the content store. */
const room = 1_000_000_000

/** Puts a file into the content store and gives its address. Where it is full, the oldest make room. */
export function storeFile(world: World, owner: Person, file: File) {
  const name = `${++world.lastId}-${file.name.replace(/[^\w.-]/g, '')}`
  world.uploads.set(name, { file, owner: owner.id })
  let size = [...world.uploads.values()].reduce((sum, upload) => sum + upload.file.size, 0)
  for (const [oldest, upload] of world.uploads) {
    if (size <= room) break
    size -= upload.file.size
    world.uploads.delete(oldest)
  }
  return `/content/uploads/${name}`
}
