/*
 * Drives a rich text editor through its tools and checks both the HTML in its field and what it
 * passes to `onWrite`. Pictures go from `chooseImage` through `compressImage`, if they are large,
 * to the upload at `/user/upImg`. The tests answer for the first two themselves, so that they
 * decide the sizes.
 */
import { h } from 'vue'
import { expect, test, vi } from 'vitest'
import { chooseImage } from '@/platform/album'
import { fileAt, keepFile } from '@/platform/files'
import { compressImage } from '@/platform/picture'
import { openComponent, until } from '@tests/kit'
import RichEditor, { type EditorContents } from './RichEditor.vue'

async function openEditor(html = '') {
  const onWrite = vi.fn<(contents: EditorContents) => void>()
  const app = await openComponent(() => h(RichEditor, { html, showsTools: true, onWrite }))
  const field = await app.find('开始输入...')
  return { app, field, onWrite }
}

const picture = (kilobytes: number) => keepFile(new Blob([new Uint8Array(kilobytes * 1024)], { type: 'image/png' }))

test('a text from before is loaded without what could harm, and counts as unchanged', async () => {
  const { field, onWrite } = await openEditor(
    '<h4>装备</h4><p>带<u>毛巾</u><img src="/a.png" onerror="alert(1)"></p><a href="javascript:alert(1)">看</a><script>alert(1)</script>',
  )
  // Of the link only its text is left, in a paragraph of its own, while of the script nothing is.
  expect(field.innerHTML).toBe('<h4>装备</h4><p>带<u>毛巾</u><img src="/a.png"></p><p>看</p>')
  expect(onWrite).not.toHaveBeenCalled()
})

test('each change hands over the contents', async () => {
  const { app, field, onWrite } = await openEditor('<p>海边</p>')
  await app.tap('标题')
  expect(field.innerHTML).toBe('<h4>海边</h4>')
  expect(onWrite.mock.lastCall![0].html).toBe('<h4>海边</h4>')
  await app.tap('撤销')
  expect(onWrite.mock.lastCall![0]).toMatchObject({ html: '<p>海边</p>', text: '海边\n' })
})

test('large pictures are made smaller, and stand in the order chosen, also when one is sent again', async () => {
  const { app, field } = await openEditor('<p>海边</p>')
  field.focus()
  chooseImage.answer(async () => [picture(100), picture(1000), picture(5000)])
  // The size of the result tells its source: 1000 KB gives quality + 1 and 5000 KB gives quality +
  // 5, so the 21 and 25 expected below mean a quality of 20 for both.
  compressImage.answer(async (large, quality) => picture(quality + fileAt(large).size / 1024 / 1000))
  app.service.refuse('/user/upImg')
  await app.tap('插入图片')
  await app.see('1张图片没有上传成功')
  // While one of the three uploads is missing, none of the pictures stands in the text.
  expect(field.querySelector('img')).toBeNull()
  await app.tap('重试')
  const pictures = () => [...field.querySelectorAll<HTMLImageElement>('img[src*="/content/uploads/"]')]
  await until(() => expect(pictures()).toHaveLength(3))
  const stored = pictures().map(({ src }) => app.service.world.uploads.get(src.split('/').at(-1)!)!.file.size)
  expect(stored).toEqual([100, 21, 25].map((kilobytes) => kilobytes * 1024))
  // Three uploads and one repeat: the two that went through aren't sent again.
  expect(app.sent('/user/upImg')).toHaveLength(4)
  expect(field.textContent).toBe('海边')
})

test('no picture is uploaded when one of them cannot be made smaller', async () => {
  const { app } = await openEditor()
  chooseImage.answer(async () => [picture(100), picture(1000)])
  compressImage.answer(async () => {
    throw new Error('no picture')
  })
  await app.tap('插入图片')
  await app.gone('正在上传中')
  // The picture of 100 KB is held back too, though it needs no shrinking.
  expect(app.sent('/user/upImg')).toEqual([])
})
