/*
 * Mounts the thread of comments against a service whose world the tests fill, then acts as its
 * reader would and checks both the screen and the requests that went out. `openThread` runs its
 * `before` step, where `write` and `withReplies` put comments straight into that world. Slow,
 * refused and lost answers are arranged at the service ahead of the tap that meets them; where
 * `hold` is used, the test goes on until it calls the function it got. Tests about leaving the
 * page or signing in open the whole app instead.
 */
import { beforeEach, expect, test } from 'vitest'
import { turnBlock } from '@/api/people'
import { enter, leaveSignIn } from '@/common/session'
import { pages } from '@/components/pages'
import { chooseImage } from '@/platform/album'
import { copyText } from '@/platform/clipboard'
import { keepFile } from '@/platform/files'
import { scrollPageTo } from '@/platform/navigation'
import type { Destination } from '@/platform/navigation/route'
import { signInAs } from '@service/areas/signIn'
import { found } from '@service/common/endpoint'
import type { LocalService } from '@service/index'
import { openApp, openComponent, settled, until } from '@tests/kit'
import { answerLate, askAs } from '@tests/service'
import CommentThread from './CommentThread.vue'
import type { ThreadSettings } from './thread'

/**
 * Kind and id make up `1/8008`, the key under which `write` files its comments.
 */
const content = { kind: 1, id: 8008 }
const clock = '2026-12-24 10:00'
const inline: ThreadSettings = { replies: 'inline', badge: '作者', awards: ['like', 'comment'] }
/**
 * With `keepsTarget` the person answered stays chosen after sending. With `inline` the field goes
 * back to 说点什么, unless more was typed meanwhile.
 */
const inSheet: ThreadSettings = { replies: 'sheet', badge: '楼主', keepsTarget: true }

let lastId = 0
// Ids begin at 1 in each test, so the first comment written can be named by number, as in
// `replyId: 1`.
beforeEach(() => (lastId = 0))

/** Writes a comment into the service's world; a reply when it names its thread. */
function write({ world }: LocalService, text: string, author: number, thread?: number, answered?: number) {
  // A comment that starts a thread carries its own id as `thread`: the first has id 1 and thread
  // 1, a reply to it id 2 and thread 1.
  const id = ++lastId
  // The times lie 1,000,000 ms back, nearly 17 minutes, plus the id. So a later `write` is newer
  // even within the same millisecond, and what is stamped with the present is newer than all of
  // these.
  world.comments.push({
    id,
    thread: thread ?? id,
    of: `${content.kind}/${content.id}`,
    author: found(world.people[author]).id,
    answered: thread && found(world.people[answered ?? 1]).id,
    text,
    image: '',
    time: Date.now() - 1e6 + id,
    likes: new Set(),
  })
  return id
}

/** One comment of person 1 with this many replies, the newest named first. */
const withReplies = (count: number) => (service: LocalService) => {
  // Whatever the world held before goes, so that the counts and the order on the screen come from
  // these comments alone.
  service.world.comments = []
  const thread = write(service, '楼主好', 1)
  for (let number = 1; number <= count; number++) write(service, `第${number}条回复`, 2, thread, 3)
}

/**
 * 1002 is person 1, who also writes the first comment of `withReplies`. `setting` is spread last,
 * so it adds things like the clock or `as: 'guest'`.
 */
const openThread = (settings: ThreadSettings, before: (service: LocalService) => void, setting = {}) =>
  openComponent(CommentThread, { content, settings, authorId: 1002 }, { before, ...setting })

test('a comment goes to the top of the thread and tells what it earned', async () => {
  const app = await openThread(inline, withReplies(0))
  await app.type('写评论', '第一次来')
  await app.tap('发送')
  await app.see(/第一次来.*楼主好/)
  await app.see(/评论\+2成长值/)
  expect(app.sent('/appCircle/appUserReplay')).toEqual([
    { id: 8008, version: 1, content: '第一次来', images: '', replayUser: null, replyId: null },
  ])
  expect(((await app.find('写评论')) as HTMLTextAreaElement).value).toBe('')
})

test('the Enter key sends a comment, unless it only ends a word of the input method', async () => {
  const app = await openThread(inline, withReplies(0))
  await app.type('写评论', '第一次来')
  const field = await app.find('写评论')
  const enter = { key: 'Enter', bubbles: true, cancelable: true }
  // Chromium and Firefox tell it by the first, Safari by the second.
  for (const key of [{ isComposing: true }, { keyCode: 229 }, {}]) {
    // Checked ahead of each key, so the second and third pass prove that the key before sent
    // nothing. What the plain Enter of the third pass does is checked after the loop.
    expect(app.sent('/appCircle/appUserReplay')).toEqual([])
    field.dispatchEvent(new KeyboardEvent('keydown', { ...enter, ...key }))
    await settled()
  }
  expect(app.sent('/appCircle/appUserReplay')).toHaveLength(1)
})

test('a comment that was accepted shows even if the thread can not be asked again', async () => {
  const app = await openThread(inline, withReplies(0))
  const release = app.service.hold('/appCircle/appUserReplay')
  await app.type('写评论', '第一次来')
  await app.tap('发送')
  await until(() => expect(app.sent('/appCircle/appUserReplay')).toHaveLength(1))
  // Set only while the comment is under way, so that the refusal meets the reading after it and
  // not the first one, which has to bring 楼主好.
  app.service.refuse('/appCircle/getCircleReplay')
  release()
  await app.see(/第一次来.*楼主好/)
})

test('a comment that was written before the thread has come stays there', async () => {
  let release = () => {}
  const app = await openThread(inline, (service) => {
    withReplies(0)(service)
    // The first reading is answered with an empty thread, and only after the comment already
    // shows. Taking that late page over as it is would wipe the comment out.
    service.answer('/appCircle/getCircleReplay', { data: [], allTotal: 0 })
    release = service.hold('/appCircle/getCircleReplay')
  })
  await app.type('写评论', '第一次来')
  await app.tap('发送')
  await app.see('第一次来')
  release()
  await settled()
  await app.see(/第一次来.*楼主好/)
})

test('an answer stays, though the thread arrives once more as it was before', async () => {
  const app = await openThread(inline, withReplies(1))
  await app.see('第1条回复')
  const page = { pageSize: 10, pageNo: 1, circleId: content.id, version: content.kind }
  const release = await answerLate(app.service, '/appCircle/getCircleReplay', page)
  // Signing in anew as the same person has the thread read again. That answer dates from before
  // the reply and arrives only at `release`, when the reply already shows.
  enter(signInAs(app.service.world, app.service.world.people[0]).token, 1001)
  await app.tap(/楼主好$/)
  await app.type(/^回复@/, '说得对')
  await app.tap('发送')
  await app.see('说得对')
  release()
  await settled()
  await app.see('说得对')
})

test('as long as the thread is not known, nothing claims how many comments there are', async () => {
  const app = await openThread(inline, (service) => {
    withReplies(1)(service)
    service.refuse('/appCircle/getCircleReplay')
  })
  const bar = async () => (await app.find('写评论')).closest('div')!.textContent
  await app.see(/没有加载出来/)
  expect(await bar()).not.toMatch(/\d/)
  await app.tap(/没有加载出来/)
  await app.see('楼主好')
  // The count takes in replies: one comment and its one reply make 2.
  expect(await bar()).toContain('2')
})

test('answering a reply keeps to its thread and names the person answered', async () => {
  const app = await openThread(inline, withReplies(2))
  await app.tap(/第1条回复/)
  await app.type('回复@阿布今天洗澡了吗', '说得对')
  await app.tap('发送')
  await app.see(/回复阿布今天洗澡了吗:说得对.*第2条回复/)
  // The reply that was tapped has id 2, yet `replyId` is 1, the id of its thread. Whom it answers
  // is told by `replayUser` alone: 1003, who wrote that reply.
  expect(app.sent('/appCircle/appUserReplay')[0]).toMatchObject({ replayUser: 1003, replyId: 1 })
  await app.find('说点什么')
})

test('what is written for one person goes to nobody else, and waits for him', async () => {
  const app = await openThread(inline, withReplies(1))
  const field = (await app.find('写评论')) as HTMLTextAreaElement
  async function begin(text: string) {
    await app.type('写评论', text)
    field.blur()
  }
  // Until somebody is chosen it is for nobody, and goes along to him. He may have tapped the wrong one.
  await begin('第一次来')
  await app.tap(/第1条回复/)
  await app.see('回复@阿布今天洗澡了吗')
  expect(field.value).toBe('第一次来')
  field.blur()
  await app.tap(/更多操作/)
  await app.tap('取消')
  expect(field.value).toBe('第一次来')
  await app.tap(/楼主好/)
  await until(() => expect(field.value).toBe('第一次来'))
  // Words typed while somebody is chosen belong to him. From here on there are two drafts, one for
  // the comment and one for its reply, and each has to come back when its own is tapped.
  await begin('第一次来，你家在哪')
  await app.tap(/第1条回复/)
  await until(() => expect(field.value).toBe(''))
  await begin('说得对')
  await app.tap(/楼主好/)
  await until(() => expect(field.value).toBe('第一次来，你家在哪'))
  field.blur()
  await app.tap(/第1条回复/)
  await until(() => expect(field.value).toBe('说得对'))
})

test('who deletes a comment of his own goes on with what he was writing', async () => {
  const app = await openThread({ ...inSheet, menuAnswers: true }, (service) => {
    service.world.comments = []
    write(service, '写错了', 0)
  })
  const field = (await app.find('写评论')) as HTMLTextAreaElement
  await app.type('写评论', '写了很久')
  field.blur()
  await app.tap(/更多操作/)
  await app.tap('删除')
  await app.gone('写错了')
  expect(field.value).toBe('写了很久')
})

test('what was begun for a comment and its replies outlives them, as a new comment', async () => {
  const app = await openThread(inline, (service) => {
    service.world.comments = []
    write(service, '别人的话', 1)
    const own = write(service, '写错了', 0)
    write(service, '第1条回复', 2, own, 0)
  })
  const field = (await app.find('写评论')) as HTMLTextAreaElement
  // Three drafts, for comments 2, 3 and 1. Number 3 is a reply to 2 and goes with it, so two
  // drafts lose the one they were for, while the field stands at the third.
  for (const [comment, words] of [
    [/写错了$/, '补一句'],
    [/第1条回复$/, '谢谢'],
    [/别人的话$/, '说得对'],
  ] as const) {
    await app.tap(comment)
    await app.type('写评论', words)
    field.blur()
  }
  await app.tap('豆豆的铲屎官的评论的更多操作')
  await app.tap('删除')
  await app.gone('写错了')
  expect(field.value).toBe('说得对')
  await app.tap('发送')
  // The drafts left over come up only once the field is free again, joined by a line break in the
  // order they were written.
  await until(() => expect(field.value).toBe('补一句\n谢谢'))
  await app.find('说点什么')
})

test('an answer that fails once its comment is deleted comes back as a new comment', async () => {
  const app = await openThread(inline, (service) => {
    service.world.comments = []
    write(service, '写错了', 0)
  })
  const path = '/appCircle/appUserReplay'
  await app.tap(/写错了$/)
  await app.type('写评论', '补一句')
  app.service.refuse(path)
  // The refusal is set first and its answer held back, which leaves time to delete the comment
  // between the sending and the failure.
  const refuse = app.service.hold(path)
  await app.tap('发送')
  await until(() => expect(app.sent(path)).toHaveLength(1))
  await app.tap('豆豆的铲屎官的评论的更多操作')
  await app.tap('删除')
  await app.gone('写错了')
  refuse()
  const field = (await app.find('写评论')) as HTMLTextAreaElement
  await until(() => expect(field.value).toBe('补一句'))
  await app.tap('发送')
  await until(() => expect(app.sent(path)[1]).toMatchObject({ content: '补一句', replyId: null }))
})

test('a double tap sends one comment, however quick the answer is', async () => {
  const app = await openThread(inSheet, withReplies(0), { clock })
  await app.type('写评论', '只说一次')
  const button = await app.find('发送')
  button.click()
  await app.see(/只说一次.*楼主好/)
  // The comment shows already, so its answer has come: a guard that lasts only until the answer
  // would let this second click through.
  button.click()
  await app.wait(100)
  expect(app.sent('/appCircle/appUserReplay')).toHaveLength(1)
})

test('who writes on while a comment is on its way keeps the words and the person answered', async () => {
  const app = await openThread(inline, withReplies(1))
  await app.tap(/第1条回复/)
  await app.type('写评论', '第一句')
  const release = app.service.hold('/appCircle/appUserReplay')
  await app.tap('发送')
  await app.type('写评论', '第二句')
  release()
  await app.see(/第一句.*第1条回复/)
  // An accepted answer would let the person go with these settings. Here words for him stand in
  // the field already, so he stays chosen, and the field keeps the focus.
  const field = (await app.find('回复@阿布今天洗澡了吗')) as HTMLTextAreaElement
  expect(field.value).toBe('第二句')
  expect(document.activeElement).toBe(field)
})

test('two comments in quick succession both go out, each to whom it was meant for', async () => {
  const app = await openThread(inline, withReplies(1))
  const release = app.service.hold('/appCircle/appUserReplay')
  await app.type('写评论', '第一句')
  await app.tap('发送')
  await app.tap(/第1条回复/)
  await app.type('写评论', '第二句')
  await app.tap('发送')
  // Both were sent before the first was answered, and the field was turned to somebody else in
  // between. So whom a comment is for must be settled when it is sent, not when its answer comes.
  release()
  await app.see(/第一句.*楼主好.*第二句.*第1条回复/)
  expect(app.sent('/appCircle/appUserReplay')).toMatchObject([
    { content: '第一句', replyId: null },
    { content: '第二句', replyId: 1 },
  ])
})

test('a comment that is refused late comes back for whom it was meant, before what was written since', async () => {
  const app = await openThread(inline, withReplies(1))
  const field = (await app.find('写评论')) as HTMLTextAreaElement
  /** Sends what stands there. Gives what has the service refuse it. */
  async function send() {
    // Earlier calls have left their requests in the list, so the wait below is for one more than
    // before. It makes sure that the request has gone out before the caller gets the means to
    // refuse it.
    const { length } = app.sent('/appCircle/appUserReplay')
    app.service.refuse('/appCircle/appUserReplay')
    const refuse = app.service.hold('/appCircle/appUserReplay')
    await app.tap('发送')
    await until(() => expect(app.sent('/appCircle/appUserReplay')).toHaveLength(length + 1))
    return refuse
  }
  await app.tap(/第1条回复/)
  await app.type('写评论', '第一句')
  const refuseFirst = await send()
  await app.tap(/楼主好/)
  await app.find('回复@三花大王')
  // Nothing has been typed for 楼主好 yet, so the refused words may turn the field back to the reply
  // they were meant for.
  refuseFirst()
  await until(() => expect(field.value).toBe('第一句'))
  await app.find('回复@阿布今天洗澡了吗')

  const refuseAgain = await send()
  await app.type('写评论', '第二句')
  refuseAgain()
  await until(() => expect(field.value).toBe('第一句\n第二句'))

  // Whoever writes to somebody else by then finds it where it belongs.
  const refuseLast = await send()
  await app.tap(/楼主好/)
  await app.type('写评论', '第三句')
  refuseLast()
  await settled()
  field.blur()
  await app.tap(/第1条回复/)
  await until(() => expect(field.value).toBe('第一句\n第二句'))
})

test('more comments come as the page reaches its end', async () => {
  const app = await openThread(inline, (service) => {
    service.world.comments = []
    for (let number = 1; number <= 12; number++) write(service, `第${number}条评论`, 2)
  })
  await app.see('第3条评论')
  // Ten comments make a page, the newest first: 12 down to 3. The leading 第 keeps this text from
  // being found within 第12条评论.
  await app.gone('第2条评论')
  scrollPageTo(9999, 0)
  await app.see(/第1条评论 没有更多了/)
})

test('whoever writes at the end of a long thread is led to his words, unless he reads on', async () => {
  const longThread = (service: LocalService) => {
    service.world.comments = []
    for (let number = 1; number <= 12; number++) write(service, `第${number}条评论`, 2)
  }
  const app = await openThread(inline, longThread, { clock })
  await app.see('第3条评论')
  scrollPageTo(9999, 0)
  await app.see('第1条评论')
  scrollPageTo(9999, 0)
  // Looks at the upper edge only: at the end of the thread the newest comments lie above the
  // screen, where `top` is negative. For a text that is not there it gives undefined, so
  // `toBe(false)` also proves that the comment is on the page.
  const isInView = (text: string) => {
    const words = [...app.screen.querySelectorAll('.select-text')].find(({ textContent }) =>
      textContent!.endsWith(text),
    )
    return words && words.getBoundingClientRect().top > 0
  }
  expect(isInView('第12条评论')).toBe(false)
  await app.type('写评论', '沙发没了')
  await app.tap('发送')
  await until(() => expect(isInView('沙发没了')).toBe(true))

  scrollPageTo(9999, 0)
  const release = app.service.hold('/appCircle/appUserReplay')
  await app.type('写评论', '板凳也没了')
  await app.tap('发送')
  const read = await app.find(/^赞.*的评论/)
  app.drag(read, 0, 60)
  // An iPhone keeps nothing in its place by itself.
  read.closest<HTMLElement>('.overflow-y-auto')!.style.overflowAnchor = 'none'
  await app.wait(300)
  // Measured after the drag has come to rest and before the answer. The new comment then goes in
  // above this place and would push it down by its own height if nothing made up for it.
  const { top } = read.getBoundingClientRect()
  release()
  await app.see('板凳也没了')
  expect(isInView('板凳也没了')).toBe(false)
  // With 0 digits `toBeCloseTo` allows less than half a pixel of difference.
  expect(read.getBoundingClientRect().top).toBeCloseTo(top, 0)
})

test('the emoji panel writes at the end, takes back whole signs and closes with the back key', async () => {
  const app = await openThread(inline, withReplies(0))
  await app.type('写评论', '好')
  await app.tap('表情')
  await app.tap('😀')
  const field = (await app.find('写评论')) as HTMLTextAreaElement
  await until(() => expect(field.value).toBe('好😀'))
  // 😀 takes two UTF-16 units. Cutting off a single one would leave half a sign behind 好.
  await app.tap('删除')
  await until(() => expect(field.value).toBe('好'))
  expect(app.back()).toBe(true)
  await app.gone('😀')
})

test('replies unfold in place, five at a time', async () => {
  const app = await openThread(inline, withReplies(7))
  await app.tap('展开7条评论')
  await app.see(/第7条.*第3条/)
  await app.gone('第2条')
  await app.tap('展开更多')
  await app.see(/第7条.*第1条/)
  // Both buttons, 展开7条评论 and 展开更多, contain this word, so neither may be left once all seven show.
  await app.gone('展开')
})

test('all replies unfold, however many others write meanwhile, and however few are left', async () => {
  const app = await openThread(inline, withReplies(7))
  await app.tap('展开7条评论')
  await app.see(/第7条.*第3条/)
  // Five new replies move the pages on by exactly one: 7 to 3 were page 1 and are page 2 now.
  // Going on by page number alone would bring just what is there already, and 12 to 8 would be
  // missing.
  for (let number = 8; number <= 12; number++) write(app.service, `第${number}条回复`, 2, 1, 3)
  await app.tap('展开更多')
  await app.see(/第12条.*第3条/)
  // Eleven replies are left. In pages of five the last one holds 第2条 alone, and after it no button
  // may promise more.
  app.service.world.comments = app.service.world.comments.filter(({ text }) => text !== '第1条回复')
  await app.tap('展开更多')
  await app.see(/第12条.*第2条/)
  await app.gone('展开')
})

test('a new reply stays when the others unfold, wherever the service lists it', async () => {
  const app = await openThread(inline, withReplies(7))
  const replies = { circleId: content.id, version: content.kind, replyId: 1, pageNo: 1, pageSize: 5 }
  // Fetched before the new reply exists and served again below: this page lists 7 to 3 and knows
  // nothing of 我也来了, which has to stay on the screen all the same.
  const { data: page } = await askAs(app.service)('/appCircle/getCircleSonReplay', replies)
  await app.tap(/楼主好/)
  await app.type('写评论', '我也来了')
  await app.tap('发送')
  await app.see('展开8条评论')
  app.service.answer('/appCircle/getCircleSonReplay', page)
  await app.tap('展开8条评论')
  await app.see(/我也来了.*第7条.*第3条/)
})

test('a deleted reply leaves none of the others out of reach', async () => {
  const app = await openThread(inline, (service) => {
    withReplies(6)(service)
    write(service, '我的回复', 0, 1, 1)
  })
  await app.tap('展开7条评论')
  await app.see(/我的回复.*第3条/)
  await app.tap('豆豆的铲屎官的评论的更多操作')
  await app.tap('删除')
  await app.gone('我的回复')
  // The deletion moved the rest up by one. With 6 to 3 on the screen, page 2 would hold 第1条 alone
  // and 第2条 would be skipped, so unfolding has to begin again: 6 to 2 first, then 1.
  await app.tap('展开6条评论')
  await app.see('第2条')
  await app.tap('展开更多')
  await app.see('第1条')
  await app.gone('展开')
})

test('of three replies the last one takes the place of a deleted one', async () => {
  const app = await openThread(inSheet, (service) => {
    withReplies(2)(service)
    write(service, '我的回复', 0, 1, 1)
  })
  // Two replies show under a comment with these settings, here 我的回复 and 第2条. Once the own one is
  // deleted, the two that are left both fit, and the way to the sheet has nothing more to offer.
  await app.gone('第1条')
  await app.tap('豆豆的铲屎官的评论的更多操作')
  await app.tap('删除')
  await app.see(/第2条.*第1条/)
  await app.gone('查看全部评论')
})

test('blanks alone are no comment; a picture alone is one, and says whom it answers', async () => {
  chooseImage.answer(async () => [keepFile(new Blob(['cat'], { type: 'image/png' }))])
  const app = await openThread(inline, withReplies(1))
  await app.tap(/第1条回复/)
  await app.type('写评论', '  ')
  await app.tap('发送')
  await app.tap('图片')
  await app.tap('发送')
  await app.see(/回复阿布今天洗澡了吗:.*第1条/)
  // Two taps on 发送 and one request: the blanks went nowhere, the picture did.
  expect(app.sent('/appCircle/appUserReplay')).toHaveLength(1)
})

test('a sheet shows all replies, and stays as it is while an answer joins those under the comment', async () => {
  const app = await openThread(inSheet, withReplies(12))
  await app.gone('第10条')
  await app.tap('查看全部评论')
  await app.see(/1楼的回复.*12条回复/)
  await app.tap(/第5条回复$/)
  await app.type('回复@阿布今天洗澡了吗', '我也是')
  await app.tap('发送')
  await app.see(/楼主好.*我也是.*第12条.*1楼的回复.*12条回复.*第12条/)
  await app.find('回复@阿布今天洗澡了吗')
  const asked = JSON.stringify(app.sent('/appCircle/getCircleSonReplay'))
  // The sheet reads ten at a time, so a single request for its page 1 means that the answer did
  // not make it load anew. The pattern relies on `pageSize` being written directly before
  // `pageNo`.
  expect(asked.match(/"pageSize":10,"pageNo":1,/g)).toHaveLength(1)
})

test('what is written in the sheet of replies without a choice is a new comment', async () => {
  const app = await openThread(inSheet, withReplies(3))
  await app.tap('查看全部评论')
  await app.type('说点什么', '说得好')
  const field = await app.find('说点什么')
  await app.tap('表情')
  // Going back to the field closes the emoji panel, and the closing must not take the focus away
  // again.
  field.focus()
  await app.gone('😀')
  await settled()
  expect(document.activeElement).toBe(field)
  await app.tap('发送')
  await app.see(/说得好.*楼主好/)
  expect(app.sent('/appCircle/appUserReplay')).toMatchObject([{ replyId: null, replayUser: null }])
})

test('a refused comment can be changed and sent again with its picture', async () => {
  chooseImage.answer(async () => [keepFile(new Blob(['cat'], { type: 'image/png' }))])
  const app = await openThread(inline, withReplies(0))
  await app.type('写评论', '加微信')
  await app.tap('图片')
  await app.tap('发送')
  await app.see('您提交的内容含有敏感词汇，请修改后再发送')
  await app.type('写评论', '看我的猫')
  await app.tap('发送')
  await app.see(/看我的猫.*楼主好/)
  // The picture goes up once more with the second try, though nobody had to choose it again.
  expect(app.sent('/user/upImg')).toHaveLength(2)
  expect(app.sent('/appCircle/appUserReplay')[1]).toMatchObject({
    images: expect.stringContaining('/content/uploads/'),
  })
  await app.find('查看图片')
})

test.each([
  ['drop', '/appCircle/appUserReplay', '网络出错，请重试'],
  ['refuse', '/user/upImg', '没有发送成功，请重试'],
  ['refuse', '/appCircle/appUserReplay', '没有发送成功，请重试'],
] as const)('the text comes back after a %s of %s', async (fault, path, notice) => {
  chooseImage.answer(async () => [keepFile(new Blob(['cat'], { type: 'image/png' }))])
  const app = await openThread(inline, withReplies(0))
  app.service[fault](path)
  await app.type('写评论', '写了很久的话')
  await app.tap('图片')
  await app.tap('发送')
  const field = (await app.find('写评论')) as HTMLTextAreaElement
  // The field is emptied on sending, before the failure is known. Without this check the wait
  // below could be met by words that had never left.
  expect(field.value).toBe('')
  await until(() => expect(field.value).toBe('写了很久的话'))
  await app.see(notice)
})

test('a like shows at once, and goes again where the service refuses it', async () => {
  const app = await openThread(inSheet, withReplies(0))
  const path = '/appCircle/editRelayGive'
  app.service.refuse(path)
  // As long as this answer is held, the 1 below can only come from the page itself. The refusal
  // then has to take it back to 0.
  const answer = app.service.hold(path)
  await app.tap('赞三花大王的评论，0')
  await app.find('赞三花大王的评论，1')
  answer()
  await app.see('没有成功，请重试')
  await app.find('赞三花大王的评论，0')
})

test('only own comments can be deleted, only those of others reported', async () => {
  const writeOwn = (service: LocalService) => {
    withReplies(1)(service)
    write(service, '我写的', 0)
  }
  const app = await openThread(inline, writeOwn, { clock })
  await app.tap('豆豆的铲屎官的评论的更多操作')
  await app.see(/回复 复制 删除/)
  const remove = app.service.hold('/appCircle/delCircleReplay')
  await app.tap('删除')
  await app.tap('取消')
  await app.tap('三花大王的评论的更多操作')
  await app.see(/回复 复制 举报/)
  // 取消 closed the menu and not the deletion, which ends only here, while the menu of another
  // comment is open. That menu has to outlast it, since 举报 is tapped in it next.
  remove()
  await app.gone('我写的')
  expect((await app.find('写评论')).closest('div')!.textContent).toContain('2')
  await app.tap('举报')
  await app.tap('色情低俗')
  await app.at(pages.complaint({ of: 'person', id: 1002 }, 1))
})

test('a comment stays where its deletion is refused, also after a lost answer', async () => {
  const app = await openThread(inline, (service) => write(service, '我写的', 0))
  const path = '/appCircle/delCircleReplay'
  // The first try gets no answer, and each further one is refused. That 系统繁忙 is shown at all means
  // the deletion was asked for again after the first.
  app.service.drop(path)
  app.service.refuse(path, { msg: '系统繁忙', always: true })
  await app.tap('豆豆的铲屎官的评论的更多操作')
  await app.tap('删除')
  await app.see('系统繁忙')
  await app.tap('取消')
  await app.see('我写的')
})

test('a comment whose answer was lost is found, and not written twice', async () => {
  const app = await openThread(inline, withReplies(1))
  for (const answer of [false, true]) {
    if (answer) await app.tap(/第1条回复/)
    await app.type('写评论', answer ? '说得对' : '路过')
    // The service takes the comment in and only its answer is lost. So the comment has to be
    // looked up in the thread: the two rounds, a comment and a reply, must end with two requests
    // in all, none of them repeated.
    app.service.lose('/appCircle/appUserReplay')
    await app.tap('发送')
    await app.see(answer ? /说得对.*第1条回复/ : /路过.*楼主好/)
  }
  expect(app.sent('/appCircle/appUserReplay')).toHaveLength(2)
})

test('what failed after its page was left is told by name, and waits there; what arrives late shows there', async () => {
  const app = await openApp(pages.salonTab)
  const path = '/appCircle/appUserReplay'
  const field = async () => (await app.find('写评论')) as HTMLTextAreaElement
  /** Sends a comment, and is on another page when it is answered. */
  async function sendAndLeave(words: string, next: Destination = pages.about) {
    const answer = app.service.hold(path)
    await app.type('写评论', words)
    await app.tap('发送')
    // The page may be left only when the request has reached the service, else nothing would be
    // under way behind the reader's back.
    await until(() => expect(app.service.held).toBe(1))
    app.back()
    app.open(next)
    return answer
  }
  app.open(pages.post(5193))
  await app.tap(/像在等颁奖。$/)
  app.service.refuse(path)
  const refuse = await sendAndLeave('写了很久的话')
  refuse()
  await app.see('评论“写了很久的话”：没有发送成功，请重试')
  app.back()

  app.open(pages.post(5193))
  await app.find('回复@柴犬不想走')
  expect((await field()).value).toBe('写了很久的话')
  // The same post is opened afresh while its comment is still unanswered. The field there starts
  // empty, because the words are on their way, and the accepted comment has to show on this new
  // page, which never sent it.
  const accept = await sendAndLeave('这次可以了', pages.post(5193))
  await app.see('像在等颁奖。')
  expect((await field()).value).toBe('')
  accept()
  await app.see('这次可以了')
  await app.find('说点什么')
})

test('what somebody whom the reader has blocked wrote leaves the thread at once', async () => {
  const app = await openThread(inline, withReplies(1))
  await app.see('楼主好')
  // The block comes from outside the thread, which therefore has to hear of it by itself, without
  // being opened again.
  await turnBlock(1002)
  await app.gone('楼主好')
})

test('copying says so', async () => {
  const copied: string[] = []
  // `push` gives the new length, 1 here, so copying counts as successful.
  copyText.answer(async (text) => Boolean(copied.push(text)))
  const app = await openThread(inline, withReplies(0), { clock })
  await app.tap('三花大王的评论的更多操作')
  await app.tap('复制')
  await app.see('已复制到剪贴板')
  expect(copied).toEqual(['楼主好'])
})

test('a guest who wants to write is asked to sign in', async () => {
  const app = await openThread(inline, ({ world }) => (world.comments = []), { as: 'guest' })
  await app.tap(/占领该地/)
  await app.at(pages.signIn)
})

test.each([
  ['an article', pages.item({ id: 8008, kind: 'parkPost' }), '1/8008'],
  ['a Show post', pages.post(5193), '2/5193'],
  ['an atlas entry', pages.entry(8108), '1/8108'],
] as const)('a guest who answers a comment on %s signs in, and his answer appears', async (_, page, about) => {
  const app = await openApp(pages.salonTab, { as: 'guest' })
  const { world } = app.service
  app.open(page)
  // Only comments that start a thread, the newest first: that one is on the first page, so it can
  // be tapped without scrolling.
  const first = found(
    world.comments
      .filter(({ id, thread, of }) => of === about && id === thread)
      .sort((one, other) => other.time - one.time)
      .at(0),
  )
  await app.tap(new RegExp(`${first.text}$`))
  await until(() => expect(app.route).toContain(pages.signIn))
  // The sign-in is done in code, and `leaveSignIn` then leads back to the page. Whom the guest had
  // tapped must have outlived it, or the field would not say 回复@ below.
  enter(signInAs(world, world.people[0]).token, 1001)
  leaveSignIn()
  await app.at(page)
  await app.type(/^回复@/, '刚登录就来答你')
  await app.tap('发送')
  await app.see('刚登录就来答你')
  expect(world.comments.at(-1)).toMatchObject({ thread: first.id, text: '刚登录就来答你' })
})

test('an answer shows under its comment, even if the thread was read anew and ends before that', async () => {
  const app = await openThread(inline, (service) => {
    service.world.comments = []
    for (let number = 1; number <= 12; number++) write(service, `第${number}条评论`, 2)
  })
  await app.see('第3条评论')
  scrollPageTo(9999, 0)
  await app.tap(/第1条评论$/)
  // Ten more comments fill the first page, 22 to 13, when the sign-in has the thread read anew.
  // 第1条评论 is on page 3 by then, so once it is answered it has to come back along with its reply.
  for (let number = 13; number <= 22; number++) write(app.service, `第${number}条评论`, 2)
  enter(signInAs(app.service.world, app.service.world.people[0]).token, 1001)
  await app.gone('第1条评论')
  await app.type(/^回复@/, '说得对')
  await app.tap('发送')
  await app.see(/第3条评论.*第1条评论.*说得对/)
})
