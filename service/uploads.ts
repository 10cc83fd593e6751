import type { Person, World } from './world.ts'

/** Puts a file into the content store and gives its address. */
export function storeFile(world: World, owner: Person, file: File) {
  const name = `${++world.lastId}-${file.name.replace(/[^\w.-]/g, '')}`
  world.uploads.set(name, { file, owner: owner.id })
  return `/content/uploads/${name}`
}
