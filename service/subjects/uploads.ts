import type { Person, World } from '../common/world.ts'

/** So many bytes fit into the content store. */
const room = 1_000_000_000

/**
 * Puts a file into the content store and gives its address. Nobody guesses it: whoever has it may see the file, and some
 * show a sick pet or a licence. Where the store is full, the oldest make room.
 */
export function storeFile(world: World, owner: Person, file: File) {
  const name = `${crypto.randomUUID()}-${file.name.replace(/[^\w.-]/g, '')}`
  world.uploads.set(name, { file, owner: owner.id })
  let size = [...world.uploads.values()].reduce((sum, upload) => sum + upload.file.size, 0)
  for (const [oldest, upload] of world.uploads) {
    if (size <= room) break
    size -= upload.file.size
    world.uploads.delete(oldest)
  }
  return `/content/uploads/${name}`
}
