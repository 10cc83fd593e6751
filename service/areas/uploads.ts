/*
 * Stores a picked file for whoever is signed in, and deletes uploads by name.
 */
import type { deleteUploads } from '@/api/uploads'
import type { SentBy } from '@/common/ajax'
import { type Area, forSignedIn, refuse } from '../common/endpoint.ts'
import { storeFile } from '../subjects/uploads.ts'

const uploads: Area = (world) => ({
  '/user/upImg': forSignedIn((form: FormData, me) => {
    const file = form instanceof FormData && form.get('file')
    if (!(file instanceof File)) refuse('请选择文件')
    return { url: [storeFile(world, me, file)] }
  }),

  '/user/deleteImg': forSignedIn((names: SentBy<typeof deleteUploads>, me) => {
    // Unknown names and those of other owners are skipped silently, so the rest of the list is
    // still handled.
    for (const name of names) if (world.uploads.get(name)?.owner === me.id) world.uploads.delete(name)
  }),
})

export default uploads
