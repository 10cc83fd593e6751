import { type Area, forMembers, refuse } from './endpoint.ts'

export const uploads: Area = (world) => ({
  '/user/upImg': forMembers((form) => {
    const file = form instanceof FormData && form.get('file')
    if (!(file instanceof File)) refuse('请选择文件')
    const name = `${world.uploads.size + 1}-${file.name.replace(/[^\w.-]/g, '')}`
    world.uploads.set(name, file)
    return { url: [`/content/uploads/${name}`] }
  }),

  '/user/deleteImg': forMembers(() => {}),
})
