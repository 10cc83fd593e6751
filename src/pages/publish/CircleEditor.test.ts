/*
 * Drives the editor, the draft box and the steps of an atlas entry through the whole app, and
 * compares the screen with what was sent and what the service then holds. A test usually opens an
 * editor over the about page, writes, sends, and reads the request bodies through `saved`. Status
 * 4 keeps a draft and 2 publishes, both over the same path. Where another phone or an earlier
 * visit is needed, `askAs` speaks to the service directly. Answers to dialogs are set before the
 * tap that raises them.
 */
import { expect, test, vi } from 'vitest'
import { getPublished } from '@/api/memory'
import { pages } from '@/components/pages'
import { chooseImage } from '@/platform/album'
import { chooseAction, confirm } from '@/platform/dialogs'
import { keepFile } from '@/platform/files'
import { open, relaunch } from '@/platform/navigation'
import { topPage } from '@/platform/navigation/pages'
import type { ItemKind } from '@/rules/itemKinds'
import { found } from '@service/common/endpoint'
import { reviewTime } from '@service/subjects/claims'
import { openApp, type TestApp, until } from '@tests/kit'
import { lose } from '@tests/lost'
import { askAs } from '@tests/service'
// On a busy machine the page is built before a test waits for it.
import './PostEditorPage.vue'

const toured = { post1Boot: true, post2Boot: true, post3Boot: true }

async function openEditor(kind: ItemKind, clock?: string) {
  // The about page lies beneath the editor, so leaving has somewhere to lead, and tests know by it
  // that the editor has closed.
  const app = await openApp(pages.about, { stored: toured, clock })
  open(pages.postEditor(kind))
  await app.find('存草稿')
  return app
}

/** As typing does: the editor hears of a change of its text. */
async function writeText(app: TestApp, text: string, position = 0) {
  // Tried again until the field is there. `position` counts the text fields in the document; the
  // atlas form has several.
  await until(() => {
    const field = found(app.screen.querySelectorAll<HTMLElement>('.ql-editor')[position])
    field.innerHTML = `<p>${text}</p>`
  })
}

/**
 * Drafts and published posts both go to this path, in the order of sending, and only `status`
 * tells them apart.
 */
const saved = (app: TestApp) => app.sent('/appCircle/editAppCircle')

test('a draft keeps its id, waits in the box with everything, and is published from there', async () => {
  const app = await openEditor('parkPost')
  confirm.answer(async () => true)
  await app.type('标题', '周末露营')
  await writeText(app, '松鼠！')
  chooseImage.answer(async () => [keepFile(new File(['cover'], 'cover.png'))])
  await app.tap('添加封面')
  await app.find('更换封面')
  await app.tap('存草稿')
  await app.see('保存成功')
  await app.tap('存草稿')
  await until(() => expect(saved(app)).toHaveLength(2))
  const [first, second] = saved(app)
  expect(first).toMatchObject({
    id: null,
    status: 4,
    circleTypeId: 1,
    content: '<p>松鼠！</p>',
    contentGuide: '松鼠！',
  })
  // The second save has to carry the id that the first reply gave and otherwise the same content,
  // so that it writes on the same draft.
  expect(second).toMatchObject({ ...first, id: expect.any(Number) })

  await app.tap('草稿箱')
  await app.tap(/周末露营.*继续写/)
  await app.find('更换封面')
  await app.see('松鼠！')
  await app.gone('草稿箱')
  await app.tap('发布')
  await until(() => expect(getPublished()).toHaveLength(1))
  const { id, content, coverPhoto } = found(second) as Record<string, unknown>
  // Publishing sends the draft's own id with status 2: the draft turns into the post, and its
  // cover is still in use, so no file may be deleted.
  expect(saved(app)[2]).toMatchObject({ id, content, coverPhoto, titelName: '周末露营', status: 2 })
  expect(app.sent('/user/deleteImg')).toEqual([])
})

test('a new item leads to the drafts, even if the app was last closed on one', async () => {
  const app = await openApp(pages.about, { stored: { ...toured, fromCaogao: true } })
  open(pages.postEditor('parkPost'))
  await app.tap('草稿箱')
  await app.see('草稿箱是空的')
})

test('a draft that was published or deleted from the box is no longer written on in the first editor', async () => {
  const app = await openEditor('parkPost')
  confirm.answer(async ({ action }) => !action || action())
  // Opens the box over the editor, which stays beneath with its text and the draft's id.
  const toBox = async () => {
    await app.tap('存草稿')
    await app.see('保存成功')
    await app.tap('草稿箱')
  }
  await app.type('标题', '周末露营')
  await writeText(app, '松鼠！')
  await toBox()
  await app.tap(/周末露营.*继续写/)
  await app.type('标题', '周末露营记')
  await app.see('松鼠！')
  await app.tap('发布')
  await until(() => expect(getPublished()).toHaveLength(1))
  await app.see('草稿箱是空的')
  // Leads back to the first editor, whose draft has meanwhile been published from the second one;
  // its text has to be gone.
  app.back()
  await app.gone('松鼠！')

  await app.type('标题', '下雨天')
  await writeText(app, '在家睡觉')
  await toBox()
  await app.tap('删除草稿下雨天')
  await app.see('草稿箱是空的')
  app.back()
  await app.type('标题', '晴天')
  await app.tap('存草稿')
  // The four are the first draft, its publication, the second draft and this one. The last must
  // have no id, since the draft that the editor knew was deleted from the box.
  await until(() => expect(saved(app)).toHaveLength(4))
  expect(saved(app)[3]).toMatchObject({ id: null, titelName: '晴天', content: '' })
})

test('every way out asks about what is not saved, and drops only files that no draft names', async () => {
  const app = await openEditor('parkPost')
  // One answer for each way out: the first dismisses the question, the second tries to save and
  // fails for want of a title, the third leaves without saving.
  const choices = [undefined, 0, 1]
  chooseAction.answer(async () => choices.shift())
  chooseImage.answer(async () => [keepFile(new File(['cover'], 'cover.png'))])
  await app.tap('添加封面')
  await app.find('更换封面')
  // The cover is uploaded as soon as it is chosen, so leaving without a draft has a file to clear
  // away.
  await until(() => expect(app.service.world.uploads.size).toBe(1))

  app.back()
  app.back()
  await app.see('请输入标题')
  await app.at(pages.postEditor('parkPost'))
  await app.tap('关闭')
  await app.at(pages.about)
  expect(saved(app)).toEqual([])
  await until(() => expect(app.service.world.uploads.size).toBe(0))
})

test('no draft overtakes a post that is on its way', async () => {
  const app = await openEditor('parkPost')
  const questions: string[] = []
  // `push` returns the new length, which is at least 1, so this notes the question and agrees to
  // it.
  confirm.answer(async ({ content }) => Boolean(questions.push(content)))
  await app.type('标题', '周末露营')
  await writeText(app, '松鼠！')
  // Holds the answer, so that the editor is closed while the post is still under way.
  const release = app.service.hold('/appCircle/editAppCircle')
  await app.tap('发布')
  await until(() => expect(saved(app)).toHaveLength(1))
  await app.tap('关闭')
  await app.at(pages.about)
  release()
  await until(() => expect(getPublished()).toHaveLength(1))
  expect(questions).toEqual([expect.stringContaining('离开后它仍可能成功')])
  // One request in all: closing the editor did not send a draft after the post.
  expect(saved(app)).toMatchObject([{ status: 2 }])
})

test('who leaves the last step of an entry while it goes out is told so', async () => {
  const app = await openApp(pages.about)
  const questions: string[] = []
  confirm.answer(async ({ content }) => Boolean(questions.push(content)))
  const entry = { circleTypeId: 4, titelName: '柯基', status: 4 }
  const { id } = (await askAs(app.service, 0)('/appCircle/editAppCircle', entry)).data
  open(pages.identifyStep({ id, name: '柯基' }))
  await writeText(app, '耳朵大而直立，腿短身长。'.repeat(5))
  const release = app.service.hold('/appCircle/setZeroHourCircle')
  await app.tap('发布')
  await until(() => expect(app.sent('/appCircle/setZeroHourCircle')).toHaveLength(1))
  await app.tap('返回')
  await app.at(pages.about)
  release()
  expect(questions).toEqual([expect.stringContaining('离开后它仍可能成功')])
})

test('what is written after a lost answer reaches somebody else’s entry, too', async () => {
  const app = await openApp(pages.about)
  const ask = askAs(app.service, 0)
  // Picks an entry by another author. Saving under its id brings a reply with the id to write on
  // and an `assistCircleId`, and the next step is opened with both.
  const entry = found(app.service.world.items.find(({ kind, author }) => kind === 'atlas' && author !== 1001))
  const { data } = await ask('/appCircle/editAppCircle', {
    id: entry.id,
    circleTypeId: 4,
    titelName: '柯基',
    status: 4,
  })
  open(pages.identifyStep({ id: data.id, name: '柯基', assistCircleId: data.assistCircleId }))
  await writeText(app, '耳朵大而直立，腿短身长。'.repeat(5))
  // The request reaches the service but its answer is lost until `heal`, so the app can't know
  // whether the text was kept.
  const network = lose(app, '/appCircle/setZeroHourCircle', { arrives: true, lasts: true })
  await app.tap('发布')
  await app.see('还不知道是否成功')
  network.heal()
  await writeText(app, '尾巴或长或短。'.repeat(9))
  // This tap only settles what became of the first text. The words written since then go out with
  // the next one.
  await app.tap('发布')
  await app.see('再点一次保存后来的改动')
  await app.tap('发布')
  await app.see('请等待后台审核')
  // Moves only the date past the review and leaves timers running. The request after it gives the
  // service an occasion to act on the new time; its answer is not used.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + reviewTime })
  await ask('/appCircle/getDraftBoxList')
  const { oneContent } = found(entry.sections?.find(({ type }) => type === 3))
  expect(oneContent).toContain('尾巴或长或短')
})

test('no way leads back into the editor of a post that is out', async () => {
  const app = await openEditor('parkPost', '2026-05-20T12:00')
  await app.type('标题', '周末露营')
  await writeText(app, '松鼠！')
  await app.tap('发布')
  await until(() => expect(getPublished()).toHaveLength(1))
  app.open(pages.drafts)
  // Leaves time for a departure that the editor may have put off. It must not close the page that
  // was opened in the meantime.
  await app.wait(2000)
  expect(app.route).toContain('post_caogao')
  app.back()
  await app.at(pages.about)
})

test.each([
  ['some of the first drafts', 2],
  ['all drafts in view', 10],
])('whoever deletes %s still finds the later ones', async (_, count) => {
  confirm.answer(async ({ action }) => action?.() ?? true)
  const app = await openApp(pages.about)
  const ask = askAs(app.service, 0)
  for (let number = 1; number <= 12; number++)
    await ask('/appCircle/editAppCircle', { circleTypeId: 1, titelName: `草稿${number}号`, status: 4 })
  open(pages.drafts)
  await app.see('草稿3号')
  // The newest drafts come first, so ten in view are numbers 12 down to 3. Deleting all ten leaves
  // 2 and 1, which were not loaded at first and have to move up.
  for (let number = 12; number > 12 - count; number--) {
    await app.tap(`删除草稿草稿${number}号`)
    await app.gone(`草稿${number}号`)
  }
  await app.see('草稿2号')
  await app.see('草稿1号')
})

test('a refused text stays, and an item that did not load can not be overwritten', async () => {
  const app = await openEditor('parkPost')
  await app.type('标题', '好物')
  await writeText(app, '加微信')
  await app.tap('发布')
  await app.see('敏感词汇')
  await app.see('加微信')
  expect(getPublished()).toEqual([])

  app.service.refuse('/appCircle/getDraftBox')
  open(pages.postEditor('parkPost', { id: 8001 }))
  await app.see('没有加载出来')
  expect(await app.find('发布')).toHaveProperty('disabled', true)
  // Looks at the last page alone, because the first editor beneath still has its own button for
  // drafts.
  expect(found([...app.screen.querySelectorAll('.page')].at(-1)).textContent).not.toContain('存草稿')
})

const wholeDraft = {
  circleTypeId: 1,
  titelName: '周末露营',
  content: '<p>松鼠！</p>',
  contentGuide: '松鼠！',
  status: 4,
}

// The last column names the drafts that remain and the posts that are new. Where the other phone
// has published, a draft saved here stands beside that post, while publishing here replaces its
// title, so one post is left.
test.each([
  ['published', { status: 2 }, '存草稿', { drafts: ['下周露营'], posts: ['周末露营'] }],
  ['published', { status: 2 }, '发布', { drafts: [], posts: ['下周露营'] }],
  ['deleted', undefined, '存草稿', { drafts: ['下周露营'], posts: [] }],
  ['deleted', undefined, '发布', { drafts: [], posts: ['下周露营'] }],
])('a draft that another phone has %s meanwhile: %o, %s', async (_, change, send, left) => {
  const app = await openApp(pages.drafts, { stored: toured })
  confirm.answer(async () => true)
  const ask = askAs(app.service, 0)
  // The two paths spell the field for the title differently, so either is read.
  const titles = async (path: string) =>
    (await ask(path, { pageNo: 1, pageSize: 100 })).data.date.map(
      (row: { titelName?: string; titleName?: string }) => row.titelName ?? row.titleName,
    )
  const before = await titles('/appUser/getMyCircleShare')
  const { id } = (await ask('/appCircle/editAppCircle', wholeDraft)).data
  // Going away and back makes the box show anew, which brings in the draft that was saved behind
  // its back.
  app.open(pages.about)
  app.back()
  await app.tap(/周末露营.*继续写/)
  // The saved text has three characters, so this count shows that it has loaded. Typing earlier
  // could be overwritten by it.
  await app.see('3/2000')
  if (change) await ask('/appCircle/editAppCircle', { ...wholeDraft, ...change, id })
  else await ask('/appCircle/deleteMyCircle', { id })
  await app.type('标题', '下周露营')
  await app.tap(send)
  await app.see(/保存成功|发布成功|发布\+/)
  expect(await titles('/appCircle/getDraftBoxList')).toEqual(left.drafts)
  const posts = await titles('/appUser/getMyCircleShare')
  // New posts stand first: with 4 before and 5 now, the slice keeps one.
  expect(posts.slice(0, posts.length - before.length)).toEqual(left.posts)
})

test('who edits what is published begins with that; its draft is replaced by no newer words unasked', async () => {
  const app = await openApp(pages.about, { stored: toured })
  const ask = askAs(app.service, 0)
  const questions: string[] = []
  let agrees = true
  confirm.answer(async ({ content }) => {
    questions.push(content)
    return agrees
  })
  const { id } = (await ask('/appCircle/editAppCircle', { ...wholeDraft, status: 2 })).data
  const post = () => found(app.service.world.items.find((item) => item.id === id))
  const edit = async () => {
    open(pages.item({ id, kind: 'parkPost' }))
    await app.tap('更多')
    await app.tap('编辑')
    await app.see('3/2000')
  }
  // Asks the top page only, since editors beneath it have title fields too.
  const title = () => topPage()?.scroller?.querySelector('input')?.value
  const keep = async (words: string) => {
    await app.type('标题', words)
    await app.tap('存草稿')
    await app.see('保存成功')
  }
  await edit()
  await keep('下周露营')
  // Closes the open editor, so that the next edit starts from what the service holds.
  relaunch(pages.about)
  await edit()
  expect(title()).toBe('周末露营')
  await keep('月底露营')
  // The post already has a draft from the first round, so saving asks before replacing it. The
  // list then has to hold one draft, not two.
  await until(() => expect(questions.at(-1)).toContain('草稿箱里已有它的草稿'))
  const { data } = await until(async () => {
    const reply = await ask('/appCircle/getDraftBoxList')
    expect(reply.data.date).toMatchObject([{ titelName: '月底露营' }])
    return reply
  })

  // Publishes a newer title from elsewhere, which makes the draft in the box older than its post.
  await ask('/appCircle/editAppCircle', { ...wholeDraft, titelName: '取消了', status: 2, id })
  relaunch(pages.about)
  open(pages.drafts)
  await app.see('《取消了》的新版本')
  await app.tap(/月底露营.*继续写/)
  await app.see('3/2000')
  agrees = false
  await app.tap('发布')
  await until(() => expect(questions.at(-1)).toContain('后来改过'))
  expect(post().title).toBe('取消了')
  // Nor when the page is loaded anew, and no longer knows where it was opened from.
  relaunch(pages.postEditor('parkPost', { id: data.date[0].id }))
  await app.see('3/2000')
  // Emptied, because the same question was asked before and would satisfy the check below without
  // being asked again.
  questions.length = 0
  await app.tap('发布')
  await until(() => expect(questions.at(-1)).toContain('后来改过'))
  agrees = true
  await app.tap('发布')
  await until(() => expect(post().title).toBe('月底露营'))
})

test('a draft that another phone has begun replaces nothing unasked', async () => {
  const app = await openApp(pages.about, { stored: toured })
  const ask = askAs(app.service, 0)
  const questions: string[] = []
  // Notes the question and declines: the length after `push` is never 0, so its negation is false.
  confirm.answer(async ({ content }) => !questions.push(content))
  const { id } = (await ask('/appCircle/editAppCircle', { ...wholeDraft, status: 2 })).data
  await ask('/appCircle/editAppCircle', { ...wholeDraft, titelName: '改了一半', id })
  // The post gets a newer title after the draft was begun, and this app has seen neither change
  // happen.
  await ask('/appCircle/editAppCircle', { ...wholeDraft, titelName: '取消了', status: 2, id })
  open(pages.drafts)
  await app.tap(/改了一半.*继续写/)
  await app.see('3/2000')
  await app.tap('发布')
  await until(() => expect(questions).toEqual([expect.stringContaining('在别处开始写的')]))
  expect(app.service.world.items.find((item) => item.id === id)?.title).toBe('取消了')
})

test('a draft that another phone has deleted can be deleted here too', async () => {
  const app = await openApp(pages.about)
  confirm.answer(async ({ action }) => action?.() ?? true)
  const ask = askAs(app.service, 0)
  const { id } = (await ask('/appCircle/editAppCircle', wholeDraft)).data
  open(pages.drafts)
  await app.see('周末露营')
  // The box still shows the row, so the tap below asks to delete what the service no longer has.
  // That has to count as deleted.
  await ask('/appCircle/deleteMyCircle', { id })
  await app.tap('删除草稿周末露营')
  await app.see('草稿箱是空的')
  await app.gone('内容不存在')
})

test('what another phone has changed of a post stays, and a post that was taken out of its park stays out', async () => {
  const app = await openEditor('parkPost')
  confirm.answer(async () => true)
  const ask = askAs(app.service, 0)
  const { id } = (await ask('/appCircle/editAppCircle', { ...wholeDraft, status: 2, sonId: 301 })).data
  open(pages.postEditor('parkPost', { id, park: { id: 301, name: '' } }))
  await app.see('柯基短腿俱乐部')
  await ask('/appCircle/editAppCircle', { ...wholeDraft, status: 2, sonId: 0, labels: ['露营'], id })
  await app.type('标题', '下周露营')
  await app.tap('发布')
  // The two requests made through `ask` are counted here too, so the editor's own is the third.
  await until(() => expect(saved(app)).toHaveLength(3))
  // The title comes from the editor, while `sonId` 0 and the labels come from the change made
  // elsewhere. Sending the park that the editor was opened with would put the post back into 301.
  expect(saved(app)[2]).toMatchObject({ id, titelName: '下周露营', sonId: 0, labels: ['露营'] })
})

test('a picture that is on its way into the text goes out with it, whoever leaves meanwhile', async () => {
  const app = await openEditor('parkPost')
  confirm.answer(async () => true)
  await app.type('标题', '周末露营')
  await writeText(app, '松鼠！')
  chooseImage.answer(async () => [keepFile(new File(['squirrel'], 'squirrel.png'))])
  // Holds the upload, so the post is sent and the editor left while the picture has no address
  // yet.
  const release = app.service.hold('/user/upImg')
  const field = await app.find(/^支持图片和文字混合编辑/)
  field.focus()
  await app.tap('插入图片')
  await app.tap('发布')
  app.back()
  await app.at(pages.about)
  // Nothing may go out before the upload is done, or the text would lack its picture.
  expect(saved(app)).toEqual([])
  release()
  await until(() => expect(saved(app)).toHaveLength(1))
  const images = [{ type: 1, picture: expect.stringContaining('/content/uploads/') }]
  expect(saved(app)).toMatchObject([{ content: expect.stringContaining('<img'), images }])
})

test('a post whose reply names no park stays in the one that it was opened with', async () => {
  const app = await openEditor('parkPost')
  confirm.answer(async () => true)
  app.service.answer('/appCircle/getDraftBox', { date: { id: 8001, titelName: '周末露营' } }, { always: true })
  // An ampersand separates the fields of a query, so the name arrives whole only if it is encoded
  // on the way.
  open(pages.postEditor('parkPost', { id: 8001, park: { id: 301, name: '柯基 & 朋友' } }))
  await app.see('柯基 & 朋友')
  await app.tap('存草稿')
  await until(() => expect(saved(app)).toMatchObject([{ id: 8001, sonId: 301 }]))
})

test('an atlas entry is written in three steps and then sent in', async () => {
  const app = await openEditor('atlas', '2026-05-20T12:00')
  // Fifteen characters five times make 75, within the 50 to 2000 that the form asks of each
  // section.
  const text = '短腿长身，耳朵直立，聪明好动。'.repeat(5)
  const file = () => keepFile(new File(['x'], 'x.png'))
  chooseImage.answer(async () => [file()])
  await app.tap('添加展示图')
  await app.tap('添加封面')
  await until(() => expect(app.service.world.uploads.size).toBe(2))
  await app.type('标题', '柯基 & 朋友')
  await app.type('品种印象', '小短腿')
  await app.tap(/^品种 ?请选择/)
  await app.tap('犬类')
  await app.tap('中型犬')
  await app.tap('工作犬')
  await app.tap('确定')
  await app.see('犬类-中型犬、工作犬')
  // Leaves the fourth section empty, so the first try at the next step has to be turned down.
  for (const position of [0, 1, 2]) await writeText(app, text, position)
  await app.tap('下一步')
  await app.see('每个分类内容字数须在50-2000字内')
  await writeText(app, text, 3)
  await app.tap('下一步')

  await app.see('品种名称：柯基 & 朋友')
  expect(saved(app)).toMatchObject([{ status: 4, petId: 1, petSonId: '3,6', value: '小短腿' }])
  await app.tap('下一步')
  await app.find('品种鉴别')
  await app.tap('发布')
  await app.see('请等待后台审核')
  await app.tap('返回')
  await app.at(pages.salonTab)
  // The second step is still kept with status 4; the last one sends the entry in with status 1.
  expect(app.sent('/appCircle/setZeroHourCircle')).toMatchObject([
    { type: 2, status: 4 },
    { type: 3, status: 1 },
  ])
  await app.wait(reviewTime)
  // Asked only so that the service looks at its clock again once the time of the review has
  // passed.
  await askAs(app.service)('/appCircle/getNews')
  expect(app.service.world.items[0]).toMatchObject({ title: '柯基 & 朋友', kind: 'atlas' })
})
