/*
 * Mounts the upload field in a small form and drives it by taps, with the album and the compressor
 * stubbed and a local service taking the files. The tests open their form through openField, set
 * what the album will answer before they tap, then wait until the tiles or the stored addresses
 * have changed. Faults such as drop, refuse and hold are queued on the service, so they have to
 * stand there before the tap or the send that is to meet them.
 */
import { expect, test } from 'vitest'
import { defineComponent, h } from 'vue'
import { signOut } from '@/common/session'
import { chooseImage, chooseVideo } from '@/platform/album'
import { keepFile } from '@/platform/files'
import { compressImage } from '@/platform/picture'
import { openComponent, until } from '@tests/kit'
import UploadField from './UploadField.vue'
import { type Uploads, useUploads } from './uploads'

/**
 * The size tells files apart once they are stored, where sizes() reads it back. Name and size
 * together are also what makes a newly picked file count as one already in the form.
 */
const file = (name: string, kilobytes = 1) =>
  keepFile(new File([new Uint8Array(kilobytes * 1024)], name, { type: 'image/png' }))

async function openField(setting: Parameters<typeof useUploads>[0]) {
  // Assigned in the form's setup, which has run by the time openComponent is awaited.
  let uploads!: Uploads
  const Form = defineComponent(() => {
    uploads = useUploads(setting)
    return () => h(UploadField, { uploads })
  })
  const app = await openComponent(Form)
  /** What the stored files hold, in the order of their addresses. */
  const sizes = () =>
    uploads.pictures.value.map((address) => {
      // Stored files are looked up by the last part of their address. A picture that was loaded
      // and not uploaded here isn't found and gives undefined.
      const stored = app.service.world.uploads.get(address.split('/').at(-1)!)
      return stored && stored.file.size / 1024
    })
  return { app, uploads, sizes }
}

const tiles = (app: { screen: HTMLElement }) =>
  [...app.screen.querySelectorAll<HTMLImageElement>('img[alt="已选图片"]')].map(({ src }) => src)

test('pictures wait for the form; one that fails stays in its place and is sent again with the next try', async () => {
  const { app, uploads, sizes } = await openField({ max: 4 })
  uploads.load(['/content/pictures/dog_bone-1x1.png'])
  const picked = [1, 2, 3, 4].map((size) => file('photo.png', size))
  // One of four places is taken by the loaded picture, so min(9, 4 - 1) = 3 is asked for. The
  // album hands over four all the same, and the last finds no room.
  chooseImage.answer(async ({ count } = {}) => (expect(count).toBe(3), picked))
  await app.tap('添加图片')
  await until(() => expect(tiles(app)).toHaveLength(4))
  await app.gone('添加图片')
  expect(app.sent('/user/upImg')).toEqual([])

  // Queued for the first two uploads; the third goes through. One that fails doesn't end the
  // round, since send tries the rest too.
  app.service.drop('/user/upImg')
  app.service.refuse('/user/upImg')
  expect(await uploads.send()).toBe(false)
  await app.see('有文件没有上传成功')
  // A tile keeps its local address also after its file is stored, so all three still match what
  // was picked.
  expect(tiles(app).slice(1)).toEqual(picked.slice(0, 3))

  app.service.refuse('/user/upImg', { msg: '内容过大' })
  await app.tap('重新上传图片')
  await app.see('内容过大')
  await app.tap('重新上传图片')
  await until(() => expect(uploads.pictures.value).toHaveLength(3))
  expect(await uploads.send()).toBe(true)
  expect(sizes()).toEqual([undefined, 1, 2, 3])
  // Three in the first round, two by tapping, and one in the last send for the file still missing.
  expect(app.sent('/user/upImg')).toHaveLength(6)
})

test('pictures sent at once stand in the order chosen, and a removed one does not come back', async () => {
  const { app, uploads, sizes } = await openField({ atOnce: true })
  // The first two uploads hang and the third ends, so that the answers come in another order than
  // the choice.
  const answerFirst = app.service.hold('/user/upImg')
  const answerSecond = app.service.hold('/user/upImg')
  chooseImage.answer(async () => [file('a.png', 1), file('b.png', 2), file('c.png', 3)])
  await app.tap('添加图片')
  await until(() => expect(sizes()).toEqual([3]))
  await app.tap('删除图片', 1)
  answerSecond()
  answerFirst()
  // The first picture may still be under way here. send then joins the running upload instead of
  // starting another, which keeps the count at three.
  expect(await uploads.send()).toBe(true)
  expect(app.sent('/user/upImg')).toHaveLength(3)
  expect(sizes()).toEqual([1, 3])
})

test('a picture chosen once more is not added again, and takes no place', async () => {
  const { app } = await openField({ max: 3 })
  chooseImage.answer(async () => [file('a.png', 1), file('b.png', 2)])
  await app.tap('添加图片')
  await until(() => expect(tiles(app)).toHaveLength(2))
  const before = tiles(app)
  // The first has the name and size of a tile that is there already; the second differs in size.
  // With one place left of three, it fits only if the known one takes none.
  chooseImage.answer(async () => [file('b.png', 2), file('b.png', 3)])
  await app.tap('添加图片')
  await until(() => expect(tiles(app)).toEqual([...before, expect.any(String)]))
})

/**
 * Gives a picture that is too wide and too heavy: 4096 pixels are twice the longest side allowed,
 * and the bytes added behind the PNG, which a decoder ignores, lift it above 500 KB.
 */
async function largePhoto() {
  const photo = Object.assign(document.createElement('canvas'), { width: 4096, height: 100 })
  photo.getContext('2d')!.fillRect(0, 0, 4096, 100)
  const content = await new Promise<Blob | null>((resolve) => photo.toBlob(resolve))
  return keepFile(new Blob([content!, new Uint8Array(600 * 1024)], { type: 'image/png' }))
}

test('large photos are made smaller before they go; one that cannot be read goes as it is', async () => {
  const { app, uploads } = await openField({})
  const large = await largePhoto()
  // Turns the scale into a size that can be checked: 2048 / 4096 = 0.5 makes 50 KB.
  compressImage.answer(async (_, quality, scale) => file(`${quality}`, 100 * scale!))
  chooseImage.answer(async () => [large, file('unreadable.png', 700), file('small.png', 400)])
  await app.tap('添加图片')
  await until(() => expect(tiles(app)).toHaveLength(3))
  await uploads.send()
  // 700 KB of zeros can't be read as an image, so the original goes out; 400 KB is below the limit
  // and isn't compressed.
  expect(app.sent('/user/upImg')).toMatchObject([50, 700, 400].map((kilobytes) => ({ size: kilobytes * 1024 })))
})

test('a photo that is still being made smaller when its owner signs out is not sent', async () => {
  const { app, uploads } = await openField({ atOnce: true })
  const large = await largePhoto()
  chooseImage.answer(async () => [large])
  compressImage.answer(async () => {
    // Signing out in the middle of the compression means that the person is checked again after
    // it, just before the request.
    signOut()
    return file('smaller.png')
  })
  await app.tap('添加图片')
  await until(() => expect(uploads.files.value).toMatchObject([{ state: 'failed' }]))
  expect(app.sent('/user/upImg')).toEqual([])
})

test('where a video stands in the place of pictures, either shuts out the other', async () => {
  const { app, uploads } = await openField({ video: 'instead', atOnce: true })
  chooseVideo.answer(async () => [keepFile(new File(['x'], 'v.mp4', { type: 'video/mp4' }))])
  await app.tap('添加视频')
  // Pictures are shut out only once the service holds the video, so its stored address has to be
  // awaited before the button is looked at.
  await until(() => expect(uploads.video.value).toMatch(/mp4$/))
  expect(await app.find('添加图片')).toHaveProperty('disabled', true)
  await app.tap('删除视频')
  chooseImage.answer(async () => [file('a.png')])
  await app.tap('添加图片')
  await until(() => expect(uploads.pictures.value).toHaveLength(1))
  expect(await app.find('添加视频')).toHaveProperty('disabled', true)
  expect(uploads.video.value).toBe('')
})
