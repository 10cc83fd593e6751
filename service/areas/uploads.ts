import { type Area, forMembers, refuse } from '../endpoint.ts'
import type { Person, World } from '../world.ts'

/** Puts a file into the content store and gives its address. */
export function storeFile(world: World, owner: Person, file: File) {
  const name = `${++world.lastId}-${file.name.replace(/[^\w.-]/g, '')}`
  world.uploads.set(name, { file, owner: owner.id })
  return `/content/uploads/${name}`
}

const uploads: Area = (world) => ({
  '/user/upImg': forMembers((form, me) => {
    const file = form instanceof FormData && form.get('file')
    if (!(file instanceof File)) refuse('请选择文件')
    return { url: [storeFile(world, me, file)] }
  }),

  '/user/deleteImg': forMembers((names: string[], me) => {
    for (const name of names) if (world.uploads.get(name)?.owner === me.id) world.uploads.delete(name)
  }),
})

export default uploads
