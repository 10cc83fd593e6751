/*
 * Drives the video page in a real browser: when it plays, pauses or fails to load, how comments
 * and replies are written over it, and what happens when its post is edited or deleted. Most tests
 * open it above another page, since closing it has to lead back somewhere. The local service can
 * hold, drop or refuse a request, which brings about the states in between. Whatever changes over
 * time is checked by repeated tries, not once.
 */
import { expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { contentKinds, type Medium } from '@/api/content'
import { publishPost } from '@/api/posts'
import { pages } from '@/components/pages'
import { networkType } from '@/platform/device'
import { confirm } from '@/platform/dialogs'
import { open } from '@/platform/navigation'
import type { LocalService } from '@service/index'
import { openApp, type TestApp, until } from '@tests/kit'
// On a busy machine the page is built before a test waits for it.
import './VideoPage.vue'

const wheel = '/content/videos/hamster_wheel.webm'
/**
 * Finds the first post whose author is the first person of the world, or with `mine` left out, the
 * first post by somebody else. The result is taken to exist, so the world must hold both sorts.
 */
const findPost = ({ world }: LocalService, mine = false) =>
  world.posts.find(({ author }) => (author === world.people[0].id) === mine)!
const videoOf = ({ id }: { id: number }, src = wheel) => pages.video(src, { kind: contentKinds.post, id })

/** Opens the video over a page of the person's own. */
async function openVideo(find = findPost) {
  // The other page comes first: it is what remains when the video closes.
  const app = await openApp(pages.about)
  open(videoOf(find(app.service)))
  await app.find('分享')
  return app
}

const isPlaying = (app: TestApp) => [...app.screen.querySelectorAll('video')].some(({ paused }) => !paused)

// With `wifiAutoplay` a video starts on Wi-Fi and not on 4g; with `dateAndWifiAutoplay` it starts
// on 4g, too. Without a network it doesn't start, whatever the setting.
test.each([
  ['wifi', { wifiAutoplay: 1 }, true],
  ['4g', { wifiAutoplay: 1 }, false],
  ['4g', { dateAndWifiAutoplay: 1 }, true],
  ['none', { dateAndWifiAutoplay: 1 }, false],
])('on the network "%s" with %o it starts by itself: %s', async (network, settings, starts) => {
  networkType.answer(() => network)
  const app = await openApp(pages.about)
  // Has to be set before the video opens, or the page could get the usual settings.
  app.service.answer('/appUser/getUserSettings', settings)
  open(videoOf(findPost(app.service)))
  // The button is named after what a tap would do, so a playing video offers 暂停.
  await app.find(starts ? '暂停' : '播放')
  await until(() => expect(isPlaying(app)).toBe(starts))
})

test('while a video is on its way, that is to be seen, and the way back is there', async () => {
  const app = await openApp(pages.about)
  // Keeps the answer back until `release` is called, so the page stays in its loading state for as
  // long as the test needs it.
  const release = app.service.hold('/appCircle/getCircleMessage')
  open(videoOf(findPost(app.service)))
  await until(() => expect(app.screen.querySelector('.page:not([inert]) [aria-label="正在加载"]')).toBeTruthy())
  await app.tap('返回')
  await app.at(pages.about)
  release()
})

test('a covered video stands still and goes on afterwards', async () => {
  networkType.answer(() => 'wifi')
  const app = await openVideo()
  await until(() => expect(isPlaying(app)).toBe(true))
  open(pages.about)
  await until(() => expect(isPlaying(app)).toBe(false))
  app.back()
  await until(() => expect(isPlaying(app)).toBe(true))
})

test('on a video that had to begin without its sound, the first tap brings that and the next one pauses', async () => {
  networkType.answer(() => 'wifi')
  const { play } = HTMLMediaElement.prototype
  const strict = vi.spyOn(HTMLMediaElement.prototype, 'play').mockImplementation(async function (
    this: HTMLVideoElement,
  ) {
    if (!this.muted) throw new DOMException('', 'NotAllowedError')
    await play.call(this)
  })
  const app = await openVideo()
  await until(() => expect(isPlaying(app)).toBe(true))
  // From here on the real `play` is back, so the tap can start the video with its sound.
  strict.mockRestore()
  // The browser gives the sound to a real tap alone.
  const screen = await app.find('暂停')
  await userEvent.click(screen)
  expect([isPlaying(app), app.screen.querySelector('video')!.muted]).toEqual([true, false])
  await userEvent.click(screen)
  expect(isPlaying(app)).toBe(false)
})

test('a text of several short lines can be read in full', async () => {
  // Three characters are short by length, but they take three lines; the text must still offer to
  // be opened.
  const app = await openVideo((service) => Object.assign(findPost(service), { text: '一\n二\n三' }))
  await app.tap('查看全文')
  await app.tap('收起')
})

test('a video that can not be loaded says so, and is asked for again', async () => {
  const app = await openApp(pages.about)
  open(videoOf(findPost(app.service), '/content/uploads/gone.mp4'))
  // Tapping the message asks for the video again. The address leads nowhere, so the message has to
  // come back.
  await app.tap(/视频没有加载出来/)
  await app.see('视频没有加载出来')
  expect(isPlaying(app)).toBe(false)
})

test('a reply that is not sent waits for its own comment, and a lost one comes back', async () => {
  const app = await openVideo()
  // Undefined means that no field is open; an empty string means an open field without text. The
  // checks below tell the two apart.
  const written = () => app.screen.querySelector('textarea')?.value
  const count = () => Number(/评论 (\d+)/.exec(app.screen.innerHTML)![1])
  await app.tap(/^评论 \d/)
  await app.tap('说点什么', 1)
  await app.type('写评论', '沙发')
  // This request doesn't get through, so the field must come back with its text, ready to be sent
  // again.
  app.service.drop('/appCircle/appUserReplay')
  await app.tap('发表')
  await until(() => expect(app.sent('/appCircle/appUserReplay')).toHaveLength(1))
  await until(() => expect(written()).toBe('沙发'))
  const before = count()
  await app.tap('发表')
  await until(() => expect(written()).toBeUndefined())
  await until(() => expect(count()).toBe(before + 1))
  await app.see('沙发')

  await app.tap(/更多操作/)
  await app.tap('回复')
  await app.type('写评论', '自己顶')
  app.back()
  await app.tap('说点什么', 1)
  // The unsent reply belongs to the comment that it answers, so the field for a new comment starts
  // empty. It comes back when that same comment is answered again.
  await until(() => expect(written()).toBe(''))
  app.back()
  await app.tap(/更多操作/)
  await app.tap('回复')
  await until(() => expect(written()).toBe('自己顶'))
  await app.tap('发表')
  await until(() => expect(written()).toBeUndefined())
  // Three requests were sent. The first is the dropped one and is skipped; the second is the same
  // comment sent again, and the third the reply.
  const [, top, reply] = app.sent('/appCircle/appUserReplay')
  const sent = { id: expect.any(String), version: '2', type: 1 }
  expect(top).toEqual({ ...sent, content: '沙发', replyId: 1, replayUser: null })
  expect(reply).toMatchObject({ content: '自己顶', replyId: expect.any(Number), replayUser: expect.any(Number) })
})

test('the field of the next answer stays open when the one before has gone out', async () => {
  const app = await openVideo()
  const count = () => Number(/评论 (\d+)/.exec(app.screen.innerHTML)![1])
  // `count` throws while the label isn't there yet, so this tries until there is a number to start
  // from.
  const before = await until(count)
  await app.tap('说点什么')
  await app.type('写评论', '沙发')
  const release = app.service.hold('/appCircle/appUserReplay')
  await app.tap('发表')
  await until(() => expect(app.sent('/appCircle/appUserReplay')).toHaveLength(1))
  // Leaves the first field while its comment is still held, then opens a new one. The answer that
  // arrives after that must raise the count without closing the new field.
  app.back()
  await app.tap('说点什么')
  release()
  await until(() => expect(count()).toBe(before + 1))
  await app.find('写评论')
})

test('what is written over a video stands on the page below, too', async () => {
  const app = await openApp(pages.about)
  const post = findPost(app.service)
  open(pages.post(post.id))
  // The comments of the post must be loaded to their end before the video covers them, so that the
  // new one has to be added to a list that is already there.
  await app.see('没有更多了')
  open(videoOf(post))
  await app.find('全屏')
  await app.tap('说点什么')
  await app.type('写评论', '转得真快')
  await app.tap('发表')
  await until(() => expect(app.sent('/appCircle/appUserReplay')).toHaveLength(1))
  // Going back waits until the comment has been accepted.
  await app.gone('发送中…')
  app.back()
  await app.see('转得真快')
})

test('a refused comment stays in the box, to be changed', async () => {
  const app = await openVideo()
  await app.tap('说点什么')
  await app.type('写评论', '加微信聊聊')
  await app.tap('发表')
  await app.see('您提交的内容含有敏感词汇，请修改后再发送')
  expect(await app.find('写评论')).toHaveProperty('value', '加微信聊聊')
})

test('an edited post plays its new video; without one, the page closes', async () => {
  const app = await openVideo((service) => findPost(service, true))
  const { id } = findPost(app.service, true)
  // Changes the post while another page covers the video, then uncovers it. The video page has to
  // notice the change by itself.
  const edit = async (media: Medium[]) => {
    open(pages.about)
    await publishPost({ id, title: '转圈', text: '', labels: [], place: '', media }).outcome
    app.back()
  }
  await edit([{ kind: 'video', url: '/content/videos/wolf_bicycle.webm' }])
  await until(() => expect(app.screen.querySelector('video')?.src).toContain('wolf_bicycle'))
  await edit([{ kind: 'picture', url: '/content/heads/headphone.png' }])
  await app.at(pages.about)
  await app.gone('说点什么')
})

test('only the author can delete it; the page closes once the service has agreed', async () => {
  // Agrees to the question at once by running the action that it would confirm.
  confirm.answer(async ({ action }) => action!())
  const app = await openVideo((service) => findPost(service, true))
  app.service.refuse('/appUser/editMyShareStatus')
  // The first attempt is refused and must leave the page open, or the second could not tap 分享
  // again. After the second one the page closes.
  for (const attempt of [1, 2]) {
    await app.tap('分享')
    await app.tap('删除')
    await until(() => expect(app.sent('/appUser/editMyShareStatus')).toHaveLength(attempt))
  }
  await app.at(pages.about)

  // The post of somebody else can be shared, but its menu must not offer to delete it.
  open(videoOf(findPost(app.service)))
  await app.tap('分享')
  await app.see('微信好友')
  await app.gone('删除')
})
