/*
 * Mounts the rich text editor by itself and works it as a person would, through its labelled
 * buttons and its editable field. The album and the compressor reply with what a test has set, and
 * the service can refuse or hold an upload, so a test decides when a picture arrives. Results are
 * read from the field's HTML, the contents passed to `onWrite`, the requests sent and the files
 * that the service has kept. Answers, refusals and holds have to be set before the tap that uses
 * them.
 */
import { expect, test, vi } from 'vitest'
import { h } from 'vue'
import { enter, leaveSignIn } from '@/common/session'
import { pages } from '@/components/pages'
import { chooseImage } from '@/platform/album'
import { confirm } from '@/platform/dialogs'
import { fileAt, keepFile } from '@/platform/files'
import { compressImage } from '@/platform/picture'
import { signInAs } from '@service/areas/signIn'
import { openComponent, settled, until } from '@tests/kit'
import RichEditor, { type EditorContents } from './RichEditor.vue'

async function openEditor(html = '', as?: 'guest') {
  const onWrite = vi.fn<(contents: EditorContents) => void>()
  const app = await openComponent(() => h(RichEditor, { html, onWrite }), {}, { as })
  const field = await app.find('开始输入...')
  return { app, field, onWrite }
}

/**
 * Only pictures with an upload address count, in document order; an image such as `/a.png` is left
 * out.
 */
const storedIn = (field: HTMLElement) => [...field.querySelectorAll<HTMLImageElement>('img[src*="/content/uploads/"]')]
/**
 * The blob has an exact size, so that size later tells which picture was stored.
 */
const picture = (kilobytes: number) => keepFile(new Blob([new Uint8Array(kilobytes * 1024)], { type: 'image/png' }))

test('a text from before is loaded without what could harm, and counts as unchanged', async () => {
  const { field, onWrite } = await openEditor(
    '<h4>装备</h4><p>带<u>毛巾</u><img src="/a.png" onerror="alert(1)"></p><a href="javascript:alert(1)">看</a><script>alert(1)</script>',
  )
  // The script goes together with its text, while the link loses only its tag: its word stays, in
  // a paragraph of its own.
  expect(field.innerHTML).toBe('<h4>装备</h4><p>带<u>毛巾</u><img src="/a.png"></p><p>看</p>')
  // Loading must not report a change, or a text that was merely opened would count as edited.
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
  let open = 0
  compressImage.answer(async (large, quality) => {
    // A small phone can't hold several photos at once.
    expect(++open).toBe(1)
    // Keeps this call open for a moment; if a second one overlapped, it would raise `open` to 2
    // and fail above.
    await settled(1)
    open--
    // The result's size shows both quality and source: with quality 20, 1000 KB becomes 20 + 1 =
    // 21 KB and 5000 KB becomes 25 KB. The picture of 100 KB keeps its size.
    return picture(quality + fileAt(large).size / 1024 / 1000)
  })
  app.service.refuse('/user/upImg')
  await app.tap('插入图片')
  await app.see('1张图片没有上传成功')
  // As long as one picture of the batch has failed, none of the three stands in the text as
  // stored.
  expect(storedIn(field)).toEqual([])
  await app.tap('重试')
  await until(() => expect(storedIn(field)).toHaveLength(3))
  const stored = storedIn(field).map(({ src }) => app.service.world.uploads.get(src.split('/').at(-1)!)!.file.size)
  expect(stored).toEqual([100, 21, 25].map((kilobytes) => kilobytes * 1024))
  // Three pictures and one repeat: those that got through are not sent again.
  expect(app.sent('/user/upImg')).toHaveLength(4)
  expect(field.textContent).toBe('海边')
})

test('pictures stand right behind what was typed last, whatever is written and deleted around them meanwhile', async () => {
  const { app, field } = await openEditor('<p>海边</p>')
  const write = (text: string) => document.execCommand('insertText', false, text)
  field.focus()
  getSelection()!.collapse(field.querySelector('p')!.firstChild, 1)
  write('滩')
  await settled()
  chooseImage.answer(async () => [picture(1)])
  // Both holds are set before the first tap, one for each of the two uploads.
  const releases = [1, 2].map(() => app.service.hold('/user/upImg'))
  await app.tap('插入图片')
  write('真')
  await app.tap('插入图片')
  write('美')
  // The text reads 海滩, picture, 真, picture, 美边. Offset 2 is right behind 滩, so the deletion takes
  // the very character that the first picture follows, and 风 replaces it.
  getSelection()!.collapse(field.querySelector('p')!.firstChild, 2)
  document.execCommand('delete')
  write('风')
  await settled(20)
  // The later hold is let go first, so the order of the answers can't decide the places.
  for (const release of releases.reverse()) release()
  await until(() => expect(storedIn(field)).toHaveLength(2))
  expect(field.innerHTML).toMatch(/^<p>海风<img [^>]*>真<img [^>]*>美边<\/p>$/)
})

test('one that is given up leaves nothing behind, and takes no word along when a step is undone', async () => {
  const { app, field } = await openEditor('<p>海边</p>')
  chooseImage.answer(async () => [picture(1), picture(2)])
  app.service.refuse('/user/upImg')
  await app.tap('插入图片')
  await app.tap('放弃')
  // Of two pictures one was refused and given up, so a single image remains, without any trace of
  // the other.
  await until(() => expect(field.innerHTML).toMatch(/^<p>海边<img [^>]*uploads[^>]*><\/p>$/))
  await app.tap('撤销')
  // One undo takes out the picture alone; redo brings it back with its upload address.
  expect(field.innerHTML).toBe('<p>海边</p>')
  await app.tap('重做')
  expect(field.innerHTML).toMatch(/^<p>海边<img [^>]*uploads[^>]*><\/p>$/)
})

test('no picture is uploaded when one of them cannot be made smaller', async () => {
  const { app } = await openEditor()
  // The first is small enough to go as it is, yet it isn't sent either: making smaller comes
  // before the first upload of a batch.
  chooseImage.answer(async () => [picture(100), picture(1000)])
  compressImage.answer(async () => {
    throw new Error('no picture')
  })
  await app.tap('插入图片')
  await app.gone('正在上传中')
  expect(app.sent('/user/upImg')).toEqual([])
})

test('the wait ends with the last picture', async () => {
  const { app, field } = await openEditor()
  chooseImage.answer(async () => [picture(1), picture(2)])
  const release = app.service.hold('/user/upImg')
  await app.tap('插入图片')
  await until(() => expect(app.service.world.uploads.size).toBe(1))
  // One picture has arrived and the other is held; the pause gives the notice time to vanish too
  // early.
  await settled()
  await app.see('正在上传中')
  release()
  await app.gone('正在上传中')
  expect(storedIn(field)).toHaveLength(2)
})

test('all pictures that a guest has chosen come into his text once he has signed in', async () => {
  const { app, field } = await openEditor('', 'guest')
  chooseImage.answer(async () => [picture(1)])
  await app.tap('插入图片')
  await until(() => expect(app.route).toMatch(pages.signIn))
  app.back()
  await app.tap('插入图片')
  await until(() => expect(app.route).toMatch(pages.signIn))
  const { world } = app.service
  enter(signInAs(world, world.people[0]).token, world.people[0].id)
  leaveSignIn()
  // Two pictures from two taps: the first survives although its sign-in page was left by the back
  // key.
  await until(() => expect(storedIn(field)).toHaveLength(2))
})

test('a picture that is on its way when its owner signs out is never sent or asked about for the next person', async () => {
  const { app, field } = await openEditor()
  const asked: string[] = []
  // `push` returns the new length, so a first question would get yes and later ones no; a wrongly
  // offered retry would thus show up as a second request.
  confirm.answer(async ({ content }) => asked.push(content) === 1)
  chooseImage.answer(async () => [picture(1)])
  const release = app.service.hold('/user/upImg')
  await app.tap('插入图片')
  // The request must have reached the service before the person changes, otherwise nothing would
  // be on its way.
  await until(() => expect(app.service.held).toBe(1))
  const { world } = app.service
  enter(signInAs(world, world.people[1]!).token, 1002)
  release()
  await app.gone('正在上传中')
  await settled()
  expect(asked).toEqual([])
  // The one request is the first person's; a second would have gone out under the next person's
  // session.
  expect(app.sent('/user/upImg')).toHaveLength(1)
  expect(field.querySelector('img')).toBeNull()
})
