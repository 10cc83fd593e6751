/*
 * Runs the post editor inside the whole app, opened from the show tab, so that leaving, signing in
 * and returning to the feed take part. Album and dialogs give set replies, while the service can
 * drop, hold or lose single requests to place a failure at a chosen moment. What counts in the end
 * is the requests sent and the posts and uploads in the service's world. Faults and replies must
 * be in place before the step that meets them.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { chooseImage, chooseVideo } from '@/platform/album'
import { chooseAction, confirm } from '@/platform/dialogs'
import { keepFile } from '@/platform/files'
import { open } from '@/platform/navigation'
import { found } from '@service/common/endpoint'
import { openApp, until } from '@tests/kit'
import { askAs } from '@tests/service'
// On a busy machine the page is built before a test waits for it.
import './PostEditorPage.vue'

const editor = pages.postEditor('post')
/**
 * The files share a name but grow by one byte each, so the size gives the place: `pictures(3)` has
 * 1, 2 and 3 bytes.
 */
const pictures = (count: number) =>
  Array.from({ length: count }, (_, index) => keepFile(new File(['x'.repeat(index + 1)], 'photo.png')))

/**
 * Opens the show tab first, so there is a page beneath the editor to go back to, and returns once
 * the editor's cross is there.
 */
async function openEditor(clock?: string) {
  const app = await openApp(pages.showTab, { stored: { shareBoot: true }, clock })
  open(editor)
  await app.find('关闭')
  return app
}

async function write(app: Awaited<ReturnType<typeof openEditor>>) {
  await app.type('添加标题会获得更多曝光～', '豆豆游泳')
  await app.type('分享你的养宠生活，记录和ta的点滴', '它学会了')
}

test('a post goes out with its pictures in order, and tops the feed that the editor was opened from', async () => {
  const app = await openEditor('2026-05-20T12:00')
  await write(app)
  chooseImage.answer(async () => pictures(9))
  await app.tap('添加图片')
  await app.tap('标签')
  // The spaces are trimmed, and the typed comma goes out as a full-width one. Labels are joined by
  // plain commas, so a plain one inside a label would split it in two.
  await app.type('搜索标签', ' 海边,沙滩 ')
  await app.tap('添加')
  app.service.drop('/user/upImg')
  await app.tap('发布')
  await app.see('有文件没有上传成功')
  expect(app.sent('/appCircle/createAppPat')).toEqual([])
  // One dropped upload doesn't stop the other eight, but the post itself waits until all have
  // succeeded.
  expect(app.sent('/user/upImg')).toHaveLength(9)

  await app.tap('发布')
  await app.see(/发布成功\s*发布\+10成长值/)
  // The success notice stands for a while before the editor closes by itself.
  await app.wait(2000)
  await app.at(pages.showTab)
  const images = expect.any(Array)
  const written = { id: null, title: '豆豆游泳', value: '它学会了', address: '', labels: '海边，沙滩', images }
  expect(app.sent('/appCircle/createAppPat')).toEqual([written])
  const { media } = found(app.service.world.posts[0])
  const sizes = media.map(({ url }) => app.service.world.uploads.get(url.split('/').at(-1)!)?.file.size)
  // Sizes 1 to 9 in this order prove that the picture sent again took its old place instead of the
  // last one.
  expect(sizes).toEqual([1, 2, 3, 4, 5, 6, 7, 8, 9])
  await app.see('豆豆游泳')
})

test('the Enter key adds no half-typed label', async () => {
  const app = await openEditor()
  await app.tap('标签')
  await app.type('搜索标签', '海')
  const field = await app.find('搜索标签')
  // In an input method Enter may just confirm the letters typed so far, so it must neither add the
  // label nor empty the field.
  field.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true, cancelable: true }))
  await app.see('已选标签 (0/5)')
  expect(field).toHaveProperty('value', '海')
})

test('the labels that are offered stay in their places while some are chosen', async () => {
  const app = await openEditor()
  await app.tap('标签')
  const offer = await app.find('# 异宠')
  // Copies the number as it is now; `offer.offsetTop` below is read afresh after the four taps.
  const { offsetTop } = offer
  for (const label of ['# 柯基', '# 新手养宠', '# 宠物摄影', '# 老年犬']) await app.tap(label)
  await app.see('已选标签 (4/5)')
  expect(offer.offsetTop).toBe(offsetTop)
  // Those that are chosen have one row, and the last of them is in view.
  const { right } = (await app.find('移除标签老年犬')).getBoundingClientRect()
  expect(right).toBeLessThanOrEqual(innerWidth)
})

test('a place is found by its name; where none is, or no answer comes, the sheet says so', async () => {
  const app = await openEditor()
  await app.tap('地点')
  await app.type('搜索地名', '月球')
  await app.see('没有找到这个地方')
  // Set before the typing, since typing alone starts the search; the retry then gets through.
  app.service.drop('/v3/assistant/inputtips')
  await app.type('搜索地名', '世纪公园')
  await app.tap('没有加载出来，点这里重试')
  await app.tap(/^世纪公园/)
  // The row now carries the chosen name. Opening the sheet again must not bring back the notice of
  // the earlier search for 月球.
  await app.tap(/^地点\s*世纪公园/)
  await app.see('不显示位置')
  await app.gone('没有找到这个地方')
})

test('pictures that are chosen while a video is on its way go out in its place', async () => {
  const app = await openEditor()
  await write(app)
  chooseVideo.answer(async () => [keepFile(new File(['film'], 'film.mp4', { type: 'video/mp4' }))])
  chooseImage.answer(async () => pictures(1))
  // Keeps the video's upload unfinished while the picture is chosen.
  const release = app.service.hold('/user/upImg')
  await app.tap('添加视频')
  await app.tap('添加图片')
  await app.see('有了图片，视频就不会一起发布')
  release()
  await app.tap('发布')
  await app.see('发布成功')
  // An array in `toMatchObject` must also match in length, so a video sent along would fail here.
  expect(app.sent('/appCircle/createAppPat')).toMatchObject([{ images: [{ type: 1 }] }])
})

test('whoever leaves unsent words is asked first, by the cross and by the back key', async () => {
  const app = await openEditor()
  await write(app)
  // The cross and the first back key get no choice and stay; the second back key gets 1 and
  // leaves. One entry left over proves that both earlier ways have asked.
  const choices = [undefined, undefined, 1]
  chooseAction.answer(async () => choices.shift())
  await app.tap('关闭')
  app.back()
  await until(() => expect(choices).toHaveLength(1))
  await app.at(editor)
  app.back()
  await app.at(pages.showTab)
})

test('whoever leaves while his post is sent leaves it whole, and is taken nowhere by the answer', async () => {
  const app = await openEditor('2026-05-20T12:00')
  confirm.answer(async () => true)
  await write(app)
  chooseImage.answer(async () => pictures(2))
  await app.tap('添加图片')
  // Holds the post's answer, so that the editor is gone by the time it comes.
  const release = app.service.hold('/appCircle/createAppPat')
  await app.tap('发布')
  await until(() => expect(app.sent('/appCircle/createAppPat')).toHaveLength(1))
  app.back()
  await app.at(pages.showTab)
  app.open(pages.about)
  release()
  await app.see('发布+10成长值')
  // Within the same two seconds a finished post leads back to the show tab when the editor is
  // still open; here the person must stay on the page opened since.
  await app.wait(2000)
  await app.at(pages.about)
  expect(app.service.world.uploads.size).toBe(2)
})

test('whoever leaves while his pictures are uploaded publishes them all', async () => {
  const app = await openEditor()
  confirm.answer(async () => true)
  await write(app)
  chooseImage.answer(async () => pictures(2))
  await app.tap('添加图片')
  const release = app.service.hold('/user/upImg')
  await app.tap('发布')
  // Leaves as soon as an upload is on its way, before the post can have been sent.
  await until(() => expect(app.sent('/user/upImg')).toHaveLength(1))
  app.back()
  await app.at(pages.showTab)
  release()
  // Both pictures are in the post although the editor was closed before the held upload ended.
  await until(() => expect(app.sent('/appCircle/createAppPat')).toMatchObject([{ images: [{ type: 1 }, { type: 1 }] }]))
  expect(app.service.world.uploads.size).toBe(2)
})

test('what a guest writes waits until he has registered, through the first tour', async () => {
  const app = await openApp(pages.showTab, { as: 'guest', stored: { shareBoot: true, Protocol_status: true } })
  open(editor)
  await write(app)
  chooseImage.answer(async () => pictures(1))
  await app.tap('添加图片')
  await app.tap('发布')
  await until(() => expect(app.route).toContain(pages.signIn))
  // Going back from sign-in must keep the draft, as the next tap on 发布 relies on it.
  app.back()
  await app.at(editor)
  await app.tap('发布')
  await app.tap('其他方式登录')
  await app.tap('手机号登录')
  await app.type('请输入您的手机号', '19900000000')
  await app.type('请输入验证码', '123456')
  await app.tap('注册即代表同意')
  await app.tap('登录')
  await app.tap('保密')
  await app.tap('狗狗')
  await app.tap('开启Lunoria')
  await app.at(editor)
  // Registering returns to the editor but sends nothing by itself; the author has to tap once
  // more.
  expect(app.sent('/appCircle/createAppPat')).toEqual([])
  await app.tap('发布')
  await until(() => expect(app.sent('/appCircle/createAppPat')).toMatchObject([{ title: '豆豆游泳' }]))
})

test('what its author writes on during an outage changes the post that has arrived', async () => {
  const app = await openEditor()
  const text = '分享你的养宠生活，记录和ta的点滴'
  // Filters by title, so a post sent twice would show as two entries.
  const stored = () => app.service.world.posts.filter(({ title }) => title === '豆豆游泳').map((post) => post.text)
  await write(app)
  // A lost request still takes effect at the service and only its answer is missing, as the stored
  // text further down shows.
  app.service.lose('/appCircle/createAppPat')
  const lose = app.service.hold('/appCircle/createAppPat')
  await app.tap('发布')
  await until(() => expect(app.sent('/appCircle/createAppPat')).toHaveLength(1))
  // With the list of own posts failing as well, the editor can't find out whether the post
  // arrived. `always` keeps it so until `heal`.
  app.service.drop('/appUser/getMyShare', { always: true })
  lose()
  await app.see('还不知道是否成功')
  app.service.heal('/appUser/getMyShare')
  await app.type(text, '它学会了，还会潜水')
  await app.tap('发布')
  await app.see('再点一次保存后来的改动')
  // This tap only finds the post that had arrived; the later words wait for another tap.
  expect(stored()).toEqual(['它学会了'])

  await app.tap('发布')
  await app.at(pages.showTab)
  // Still one entry, now with the new text: the last tap changed the post and created no second
  // one.
  expect(stored()).toEqual(['它学会了，还会潜水'])
})

test('an edited post keeps what it had, and one that did not load can not be overwritten', async () => {
  const app = await openApp(pages.showTab, { stored: { shareBoot: true } })
  const { posts, people } = app.service.world
  // More than one medium, so that a lost or reordered one would show in the comparison below.
  const post = posts.find(({ author, media }) => author === people[0].id && media.length > 1)!
  app.service.drop('/appCircle/getAppPatById')
  open(pages.postEditor('post', { id: post.id }))
  await app.see('没有加载出来')
  // Without the loaded post, sending would replace its text and pictures with empty ones.
  expect(await app.find('发布')).toHaveProperty('disabled', true)
  await app.tap('重试')
  await app.type('添加标题会获得更多曝光～', '新标题')
  await app.tap('发布')
  await until(() => expect(app.sent('/appCircle/createAppPat')).toHaveLength(1))
  // Pictures the post already had go back as the same `media` entries, without another upload.
  expect(app.sent('/user/upImg')).toEqual([])
  expect(app.sent('/appCircle/createAppPat')).toMatchObject([
    { id: String(post.id), title: '新标题', images: post.media, labels: post.labels.join() },
  ])
})

test('a private post that another phone has deleted meanwhile is not there for everybody unasked', async () => {
  const app = await openApp(pages.showTab, { stored: { shareBoot: true } })
  const questions: string[] = []
  // The first question gets no and the second yes, as `push` returns 1 and then 2.
  confirm.answer(async ({ content }) => questions.push(content) > 1)
  const ask = askAs(app.service, 0)
  const { id } = (await ask('/appCircle/createAppPat', { title: '日记', value: '只给自己看' })).data
  await ask('/appUser/editMyShareStatus', { id, type: 1 })
  open(pages.postEditor('post', { id }))
  await app.type('添加标题会获得更多曝光～', '日记二')
  // Happens after the editor has loaded the post, so the editor still holds an id that is no
  // longer valid.
  await ask('/appUser/editMyShareStatus', { id, type: 2 })
  await app.tap('发布')
  await until(() => expect(questions).toEqual([expect.stringContaining('所有人都能看到')]))
  // After the no the count stays at 1; only the yes adds a request, which has `id` null because
  // the old post is gone, and keeps the loaded text.
  expect(app.sent('/appCircle/createAppPat')).toHaveLength(1)
  await app.tap('发布')
  await until(() => expect(app.sent('/appCircle/createAppPat')).toHaveLength(2))
  expect(app.sent('/appCircle/createAppPat')[1]).toMatchObject({ id: null, title: '日记二', value: '只给自己看' })
})
