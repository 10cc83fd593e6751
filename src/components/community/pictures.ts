import { saveToAlbum } from '@/platform/album'
import { toast } from '@/platform/dialogs'
import { download } from '@/platform/files'
import { viewPictures } from '@/platform/pictureViewer'

async function save(address: string) {
  try {
    if (await saveToAlbum(await download(address))) toast('保存成功', { icon: 'success' })
  } catch {
    toast('保存失败，请稍后重试')
  }
}

/** Full screen; a long press saves the picture to the album. */
export const previewPictures = (pictures: string[], start = 0) => viewPictures(pictures, start, { 保存到相册: save })
