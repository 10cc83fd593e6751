/*
 * Follows messages through the hub, the chat list, the notices and the lists of what others did.
 * Many tests fix an order of answers: they hold one request, let a later step happen, then release
 * it and check that the screen ends up right. Counts are taken from the screen before the step and
 * compared afterwards, so they don't depend on how many messages the world starts with. Leaving a
 * page and coming back is how a test makes it ask again.
 */
import { expect, test } from 'vitest'
import { adviceBoard, contentKinds } from '@/api/content'
import { theVote } from '@/api/vote'
import { pages } from '@/components/pages'
import { saveToAlbum } from '@/platform/album'
import { copyText } from '@/platform/clipboard'
import { chatBetween } from '@service/subjects/chats'
import { found } from '@service/common/endpoint'
import type { LocalService } from '@service/index'
import { notify } from '@service/subjects/notices'
import { openApp, settled, until } from '@tests/kit'
import { askAs } from '@tests/service'

const clock = '2026-05-13 10:20'
const me = 1001

/** Nobody has done or said anything yet. */
const quiet = (service: LocalService) => {
  service.world.posts = service.world.items = service.world.comments = []
}

test('the hub shows what waits by kind and follows what was read; a missing kind keeps its number', async () => {
  // Builds the service's form from pairs: counts([4, 3]) gives { date: [{ type: 4, num: 3 }] }.
  const counts = (...date: [type: number, num: number][]) => ({ date: date.map(([type, num]) => ({ type, num })) })
  const app = await openApp(pages.messageCentre, {
    before: (service) => service.answer('/appUser/getAppMessage', counts([4, 3], [7, 150], [10, 5])),
  })
  await app.see(/3 新增评论/)
  await app.see(/私信\s*150/)
  app.service.answer('/appUser/getAppMessage', counts([7, 99]))
  // Holds the request of the first return, which is the one that would bring 99.
  const arrive = app.service.hold('/appUser/getAppMessage')
  for (const unread of [1, 0]) {
    app.open(pages.serviceNotices)
    app.back()
    // The loop's values serve as a countdown: 3 - 1 waits for the second request, 3 - 0 for the
    // third.
    await until(() => expect(app.sent('/appUser/getAppMessage')).toHaveLength(3 - unread))
    app.service.answer('/appUser/getAppMessage', counts([7, 0]))
  }
  // The 150 has to go while the older request is still held, which shows that the newer answer was
  // taken.
  await until(() => expect(app.screen.innerText).not.toContain('150'))
  arrive()
  await settled()
  // The overtaken answer arrives last and must not replace the newer one.
  expect(app.screen.innerText).not.toContain('99')
  // Kind 4 was in the first answer only, and its 3 stays.
  await app.see(/3 新增评论/)
  // Once for the first showing of the hub and once for each of the two returns.
  await until(() => expect(app.sent('/appUser/hasClean')).toHaveLength(3))
})

test('what was read late isn’t counted any more', async () => {
  const app = await openApp(pages.messageCentre)
  await app.see(/系统通知\s*2/)
  await app.tap(/系统通知/)
  const release = app.service.hold('/appPet/readPetTree')
  await app.tap(/^版本更新/)
  await until(() => expect(app.sent('/appPet/readPetTree')).toHaveLength(1))
  app.back()
  // The hub has asked for its counts while the reading is still held, so that answer may still
  // count the notice as unread.
  await until(() => expect(app.sent('/appUser/getAppMessage')).toHaveLength(2))
  release()
  await app.see(/系统通知\s*1/)
})

test('a swipe pins a chat, or deletes it from this list alone', async () => {
  const app = await openApp(pages.letters)
  const names = () => [...app.screen.querySelectorAll('li .text-30')].map((name) => name.textContent)
  await until(() => expect(names().slice(0, 3)).toEqual(['三花大王', 'Lunoria客服', '阿布今天洗澡了吗']))
  await app.drag(await app.find(/^3小时前|阿布今天洗澡了吗/), -60, 0)
  await app.tap('置顶', 2)
  await until(() => expect(names()[0]).toBe('阿布今天洗澡了吗'))
  await app.drag(await app.find(/阿布今天洗澡了吗/), -60, 0)
  await app.find('取消置顶')
  await app.tap('删除')
  await until(() => expect(names()[0]).toBe('三花大王'))
  const { letters, sides } = chatBetween(app.service.world, 1, me, 1003)
  // A deletion is kept as a number of letters for one side: all of them for the reader, 0 for the
  // other person. That is why a later letter can bring the chat back.
  await until(() => expect([sides[me]?.deleted, sides[1003]?.deleted]).toEqual([letters.length, 0]))
  await settled()

  // With the next message, it is back.
  await askAs(app.service, 2)('/exchange/sendOne', { otherId: me, message: '带上飞盘', type: 1, version: 1 })
  app.open(pages.about)
  app.back()
  await app.see('带上飞盘')
})

test('what was read on its way out of a chat isn’t counted in the list, whichever answer comes first', async () => {
  const app = await openApp(pages.letters)
  // match gives null when nothing is unread, hence the fallback to 0.
  const countUnread = () => app.screen.innerText.match(/条未读/g)?.length ?? 0
  await app.see(/条未读/)
  const before = countUnread()
  const release = app.service.hold('/exchange/checkMessage')
  await app.tap(/条未读/)
  await app.find('输入消息')
  await until(() => expect(app.sent('/exchange/checkMessage')).toHaveLength(1))
  app.back()
  // The list asks before the service has learnt of the reading, the order in which a stale count
  // could stay.
  await until(() => expect(app.sent('/appUser/getAppChatList')).toHaveLength(2))
  release()
  await until(() => expect(countUnread()).toBe(before - 1))
})

test('a notice with a password copies it and keeps the code; the dot goes when it was read', async () => {
  const copied: string[] = []
  const saved: string[] = []
  const app = await openApp(pages.systemNotices, {
    clock,
    before(service) {
      quiet(service)
      notify(service.world, { to: me, kind: 'system', title: '账号', content: '初始密码为：LN1 <b>', remake: 'LN1' })
    },
  })
  copyText.answer(async (text) => Boolean(copied.push(text)))
  saveToAlbum.answer(async (address) => Boolean(saved.push(address)))
  // The <b> of the content has to appear as written, not as markup.
  await app.see('初始密码为：LN1 <b>点击可复制密码')
  const dots = () => app.screen.querySelectorAll('[aria-label=未读]').length
  const before = dots()
  // No tap counts in the moment in which its page is drawn.
  await app.wait(1)
  await app.tap(/^账号/)
  await app.see('密码复制成功')
  expect(copied).toEqual(['LN1'])
  await until(() => expect(dots()).toBe(before - 1))

  const finger = await app.press(/长按保存二维码/)
  // Half a second of holding has to be enough for the long press before the finger lifts.
  await app.wait(500)
  finger.lift()
  await app.see('二维码保存成功')
  expect(saved).toHaveLength(1)
})

test('no notice is passed over after others were deleted', async () => {
  const titles = Array.from({ length: 12 }, (_, index) => `第${index + 1}条`)
  const app = await openApp(pages.systemNotices, {
    // Added in reverse, so that 第1条 is the newest and stands first.
    before: ({ world }) => titles.toReversed().forEach((title) => notify(world, { to: me, kind: 'system', title })),
  })
  await app.see('第10条')
  // With ten to a page, deleting the first moves 第11条 up to the tenth place. Asking plainly for
  // page 2 would then begin at 第12条 and skip it.
  await app.drag(await app.find(/^第1条/), -60, 0)
  await app.tap('删除')
  await app.gone('第1条')
  await app.scroll('end')
  await app.see('第11条')
  await app.scroll('end')
  await app.see('第12条')
})

test('a question is answered once; a refused answer leaves it open', async () => {
  const app = await openApp(pages.familyNotices, {
    clock: '2026-05-13 10:20',
    before: ({ world }) => {
      const answer = (agreed: boolean) => (agreed ? '已加入族谱' : '已婉拒')
      notify(world, { to: me, kind: 'familyTree', title: '认亲', content: '三花想当妹妹', answer })
    },
  })
  const waiting = () => app.screen.querySelectorAll('.strip:not(.gone)').length
  await until(() => expect(waiting()).toBeGreaterThan(0))
  const before = waiting()
  // The request itself succeeds; the refusal lies in the code, which is not 200.
  app.service.answer('/appPet/agreePetTree', { code: 201, message: '不行' })
  await app.tap('同意')
  await until(() => expect(app.sent('/appPet/agreePetTree')).toHaveLength(1))
  // The answer has to be there before a second tap counts.
  await app.wait(0)
  expect(waiting()).toBe(before)
  await app.tap(/^认亲/)
  // Tapping an open question must not mark it as read, or it would lose its buttons without an
  // answer.
  expect(app.sent('/appPet/readPetTree')).toEqual([])
  await app.tap('同意')
  await app.see('已加入族谱')
  await until(() => expect(waiting()).toBe(before - 1))
})

// The unknown version 9 and the deleted post both stay on the list. A picture type of 2 leads to
// the video, whose address is the row's picture, whatever the version.
test.each([
  { version: 1, circleType: 3, pictureType: 1, route: pages.item({ id: 7, kind: 'seeding' }) },
  { version: 2, pictureType: 0, route: pages.post(7) },
  { version: 6, pictureType: 1, route: pages.teachingArticle(7) },
  { version: 2, pictureType: 2, route: pages.video('a.mp4', { kind: contentKinds.post, id: 7 }) },
  { version: 5, pictureType: 2, route: pages.video('a.mp4', { kind: contentKinds.circleItem, id: 7 }) },
  { version: 9, pictureType: 1, route: pages.likes },
  { version: 2, pictureType: 2, hasDel: true, route: pages.likes },
])('a like leads to its post: %o', async ({ route, ...deed }) => {
  // The case's own fields are spread last and win over the defaults; route was taken out before,
  // so it doesn't end up in the row.
  const row = { id: 1, userId: 1002, name: '三花大王', type: 2, time: '刚刚', picture: 'a.mp4', circleId: 7, ...deed }
  const app = await openApp(pages.likes, {
    before: (service) => service.answer('/appCircle/getUserBehaviorList', { data: [row], page: { totalPage: 1 } }),
  })
  await app.tap(/给你撒了狗粮/)
  await app.at(route)
  if (deed.hasDel) await app.see('该帖子已被删除')
})

// about joins a content kind and an id with a slash, here for the vote and for an advice board.
test.each([
  [`${contentKinds.vote}/${theVote}`, pages.vote],
  [`${adviceBoard(2).kind}/${adviceBoard(2).id}`, pages.advice(2)],
])('an answer below a page without an author leads there: %s', async (about, route) => {
  const app = await openApp(pages.comments, {
    before: ({ world }) => notify(world, { to: me, kind: 'comments', from: 1002, about, text: '说得对' }),
  })
  await app.tap(/说得对/)
  await app.at(route)
})

test('a post that has only its cover is known by it', async () => {
  const app = await openApp(pages.likes, {
    before({ world }) {
      const post = found(world.items.find(({ kind }) => kind === 'seeding'))
      // Without media the row has nothing but the cover left to show.
      Object.assign(post, { author: me, media: [], cover: '/content/pictures/cat-1-4x3.png' })
      notify(world, { to: me, kind: 'reactions', from: 1002, about: `1/${post.id}` })
    },
  })
  const row = await app.find(/给你撒了狗粮/)
  expect(row.querySelector('img')?.src).toContain('/cat-1-4x3.png')
})

test('a like counts until the list was seen', async () => {
  const app = await openApp(pages.messageCentre, {
    as: 1,
    // The like goes to 1002, the person signed in here, and comes from the usual reader.
    before: ({ world }) =>
      notify(world, { to: 1002, kind: 'reactions', from: me, about: `2/${found(world.posts[0]).id}` }),
  })
  await app.see(/[1-9]\d* 获狗粮&收藏/)
  await app.tap(/获狗粮&收藏/)
  await app.see('豆豆的铲屎官')
  app.back()
  // Any digit before the label would fail this, so the count has to vanish and not just shrink.
  await app.gone(/\d 获狗粮&收藏/)
})
