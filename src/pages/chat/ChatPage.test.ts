/*
 * Runs the chat page inside the whole app against a local service, and compares what the screen
 * shows with what was requested and what the service's world holds. A test lays down the letters
 * of a chat with write, mostly through openChat, and reads the log back with messages for what has
 * arrived and waiting for what has not. Faults are queued on the service before the step that is
 * to meet them, while hear and the last socket play the live connection. Longer pauses go through
 * app.wait, so the order of faults, letters and waits is part of each scenario.
 */
import { expect, onTestFinished, test } from 'vitest'
import { watch } from 'vue'
import { enter, leaveSignIn } from '@/common/session'
import { pages } from '@/components/pages'
import { chooseImage } from '@/platform/album'
import { notices } from '@/platform/dialogs'
import { stopAudio } from '@/platform/player'
import { startRecording, stopRecording, toMp3 } from '@/platform/recorder'
import { signInAs } from '@service/areas/signIn'
import { chatBetween } from '@service/subjects/chats'
import { found } from '@service/common/endpoint'
import { groupsOf } from '@service/subjects/groups'
import type { LocalService } from '@service/index'
import { openApp, settled, type TestApp, until } from '@tests/kit'
import { lose } from '@tests/lost'
import { isThere } from '@tests/person'
import { samplePicture, sampleSound } from '@tests/samples'
import { askAs } from '@tests/service'

/**
 * The phone belongs to person 1001; this is the chat with 1002.
 */
const route = pages.chat({ userId: 1002, name: '三花大王' })
const clock = '2026-05-13 10:20'

/** The chat of the first two demo people holds these texts, so many seconds apart, the last just now. */
function write({ world }: LocalService, texts: string[], pause = 60) {
  // Even places are the partner's, odd ones the phone owner's. Three texts with a pause of 60 are
  // 120, 60 and 0 seconds old.
  chatBetween(world, 1, 1001, 1002).letters = texts.map((message, index) => ({
    message,
    type: 1,
    userId: index % 2 ? 1001 : 1002,
    time: Date.now() - (texts.length - 1 - index) * pause * 1000,
  }))
}

async function openChat(texts = ['在吗'], pause?: number) {
  const before = (service: LocalService) => write(service, texts, pause)
  // The message centre opens first, so that the back key has a page to return to. The letters are
  // written before the app starts, or its first look at the history could miss them.
  const app = await openApp(pages.messageCentre, { clock, before })
  app.open(route)
  return app
}

/**
 * Takes the last log in the document, as an earlier page may still have one there.
 */
const log = (app: TestApp) => [...app.screen.querySelectorAll<HTMLElement>('[role=log]')].at(-1)!
/**
 * A bubble whose nearest such ancestor is a section has arrived; one that meets the log itself
 * first is still unsent. The chat's markup has to keep this difference for messages and waiting to
 * work.
 */
const texts = (app: TestApp, hasArrived: boolean) =>
  [...log(app).querySelectorAll('.bubble')]
    .filter((bubble) => bubble.closest('section, [role=log]')!.matches('section') === hasArrived)
    .map((bubble) => bubble.textContent!.trim())
const messages = (app: TestApp) => texts(app, true)
const waiting = (app: TestApp) => texts(app, false)
const field = async (app: TestApp) => (await app.find('输入消息')) as HTMLTextAreaElement

/** Somebody writes to the person who holds the phone. */
const hear = (app: TestApp, message: string, userId = 1002) =>
  app.sockets.at(-1)!.send(JSON.stringify({ message, type: 1, userId }))

test('each press of send is a message of its own, as it was typed and in order', async () => {
  const app = await openChat()
  await app.see('在吗')
  // The spaces and the signs %, &, # and + would be changed or cut off if the text went into a
  // request without proper encoding.
  const text = ' 100% & #1 + 2? '
  const release = app.service.hold('/exchange/sendOne')
  for (const words of [text, '然后呢', '说呀']) await app.type('输入消息', `${words}\n`)
  await app.type('输入消息', '嗯')
  await until(() => expect(waiting(app)).toEqual([text.trim(), '然后呢', '说呀']))
  // Three texts wait but a single request is out: the next one goes only when the one before has
  // its answer, which keeps them in order.
  await until(() => expect(app.sent('/exchange/sendOne')).toHaveLength(1))
  release()
  await until(() => expect(messages(app)).toEqual(['在吗', text.trim(), '然后呢', '说呀']))
  // The request carries the text with its outer spaces; only the helper that reads the bubbles
  // trims them.
  expect(app.sent('/exchange/sendOne')).toMatchObject([
    { otherId: '1002', message: text, type: '1', version: '1' },
    { message: '然后呢' },
    { message: '说呀' },
  ])
  expect((await field(app)).value).toBe('嗯')

  const blanks = ' \u3000 '
  await app.type('输入消息', `${blanks}\n`)
  const long = '很长'.repeat(400)
  expect((await field(app)).value).toBe(blanks)
  await app.type('输入消息', `${long}\n`)
  await until(() => expect(messages(app).at(-1)).toBe(long))
})

test('a text that the service takes for too long is there again, to be parted', async () => {
  const app = await openChat()
  await app.see('在吗')
  // Only the sending meets status 414, with a page of HTML instead of JSON; all other requests
  // still reach the service.
  app.answerAll((request) =>
    request.url.includes('/sendOne') ? new Response('<h1>Too long</h1>', { status: 414 }) : app.service.fetch(request),
  )
  await app.type('输入消息', '很长\n')
  await app.see('文字太长了，请分成几条发送')
  expect((await field(app)).value).toBe('很长')
  expect(waiting(app)).toEqual([])
  // What stands in the field outlives the page, as the test about leaving shows, so it is emptied
  // at the end.
  await app.type('输入消息', '')
})

test('each message is heard with the name of who says it', async () => {
  const app = await openChat(['在吗', '在', '出来遛狗'])
  await app.see('出来遛狗')
  // Both kinds come in document order, so each speaker's label has to stand right before his text.
  // A bubble without a label of its own is read by its content.
  const parts = [...log(app).querySelectorAll('[role=img], .bubble')]
  const heard = parts.map((part) => part.ariaLabel ?? part.textContent!.trim())
  expect(heard).toEqual(['三花大王', '在吗', '我', '在', '三花大王', '出来遛狗'])
})

/** What is told from now on to whoever doesn't see the screen. */
function listenToNotices() {
  const told: string[] = []
  // The notices belong to the whole app, so the watcher is stopped when the test ends. Without the
  // sync flush, two notices in the same tick would count as one; the empty text in between is left
  // out.
  onTestFinished(
    watch(
      () => notices.said,
      (text) => text && told.push(text.trim()),
      { flush: 'sync' },
    ),
  )
  return told
}

test('only what others say while the chat is open is told, and once', async () => {
  // Listens before the chat opens, so that anything told about the old messages would be caught as
  // well.
  const told = listenToNotices()
  const app = await openChat(['在吗', '在'])
  await app.see('在吗')
  // A log is a live region by default and would read out old messages and the person's own. It is
  // silenced here, and the news is told through the notices.
  expect(log(app).ariaLive).toBe('off')
  await app.type('输入消息', '出来遛狗\n')
  await until(() => expect(messages(app)).toContain('出来遛狗'))
  const say = (message: string) =>
    askAs(app.service, 1)('/exchange/sendOne', { otherId: 1001, message, type: 1, version: 1 })
  await say('好呀')
  await until(() => expect(messages(app)).toContain('好呀'))
  // With the live connection gone for good, the second message can come only through a later look
  // at the history, and has to be told from there as well.
  app.service.refuse('/ws/asset', { always: true })
  app.sockets.at(-1)!.fail()
  await say('带上飞盘')
  await app.wait(20_000)
  await until(() => expect(messages(app)).toContain('带上飞盘'))
  // Neither the two texts from the opening nor the person's own one is among them.
  expect(told).toEqual(['好呀', '带上飞盘'])
})

test('the back key closes an open panel, and only then the chat', async () => {
  const app = await openChat()
  for (const [panel, content] of [
    ['表情', '😀'],
    ['图片', '相册'],
  ] as const) {
    await app.tap(panel)
    // The panel has to be open before the back key is pressed, or that press would already leave
    // the chat.
    await app.find(content)
    app.back()
    await app.gone(content)
    await app.see('在吗')
  }
  app.back()
  await app.at(pages.messageCentre)
})

test('what one writes on another phone shows here too', async () => {
  const app = await openChat()
  await app.see('在吗')
  // Index 0 is the person who holds the phone, here writing from elsewhere. His own text doesn't
  // come over a socket in this test, so the wait gives the chat time to look at the history.
  await askAs(app.service, 0)('/exchange/sendOne', { otherId: 1002, message: '换了手机也在', type: 1, version: 1 })
  await app.wait(10_000)
  await until(() => expect(messages(app)).toContain('换了手机也在'))
  // Sending once more updates the list; the text that was found must not be added a second time by
  // it.
  await app.type('输入消息', '来了\n')
  await until(() => expect(messages(app).filter((text) => text === '换了手机也在')).toHaveLength(1))
})

test('a refused text says why, and can be sent again or thrown away; the next ones go out', async () => {
  const app = await openChat()
  await app.see('在吗')
  // Queued in order: the first text is refused with a reason, the second without one, and the
  // third goes through.
  app.service.refuse('/exchange/sendOne', { msg: '对方暂时不接收你的消息' })
  app.service.refuse('/exchange/sendOne')
  for (const words of ['周六见', '几点', '三点']) await app.type('输入消息', `${words}\n`)
  await app.see('对方暂时不接收你的消息')
  await until(() =>
    expect([messages(app), waiting(app)]).toEqual([
      ['在吗', '三点'],
      ['周六见', '几点'],
    ]),
  )
  // Two failed texts offer this, and the tap takes the first. It goes behind 三点, which has arrived
  // meanwhile, and not back to its old place.
  await app.tap('重发')
  await until(() => expect(messages(app)).toEqual(['在吗', '三点', '周六见']))
  await app.tap('删除')
  await until(() => expect(waiting(app)).toEqual([]))
  // Three first tries and one repeat; throwing a text away asks nothing of the service.
  expect(app.sent('/exchange/sendOne')).toHaveLength(4)
})

test('after a lost answer no text goes out twice', async () => {
  const app = await openChat()
  await app.see('在吗')
  const { letters } = chatBetween(app.service.world, 1, 1001, 1002)
  app.service.drop('/exchange/sendOne')
  const release = app.service.hold('/exchange/sendOne')
  await app.type('输入消息', '周六见\n')
  await until(() => expect(app.sent('/exchange/sendOne')).toHaveLength(1))
  // Put there by hand while the answer is held back: the service then has the text although the
  // sender gets no answer. The chat must find it in the history rather than send it again.
  letters.push({ message: '周六见', type: 1, userId: 1001, time: Date.now() })
  release()
  await until(() => expect([messages(app), waiting(app)]).toEqual([['在吗', '周六见'], []]))

  // Neither the answer nor the history comes through: it is found out when the network is back.
  app.service.drop('/exchange/sendOne')
  app.service.drop('/appUser/getAppChatBySendUser')
  await app.type('输入消息', '几点\n')
  await app.see('网络出错')
  letters.push({ message: '几点', type: 1, userId: 1001, time: Date.now() })
  dispatchEvent(new Event('online'))
  await until(() => expect([messages(app), waiting(app)]).toEqual([['在吗', '周六见', '几点'], []]))
  // Two texts, two requests: neither was repeated to find out what had become of it.
  expect(app.sent('/exchange/sendOne')).toHaveLength(2)
})

test('a text that arrives late never counts as unsent', async () => {
  const app = await openChat()
  await app.see('在吗')
  const network = lose(app, '/exchange/sendOne', { arrives: 'late', lasts: false })
  await app.type('输入消息', '周六见\n')
  // Ends at whichever comes first, the arrival or the offer to send again. Waiting for the arrival
  // alone would hide an offer that was shown for a moment and then withdrawn.
  await until(() => expect(!waiting(app).length || isThere(app.screen, '重发')).toBe(true))
  expect(messages(app)).toEqual(['在吗', '周六见'])
  // Lets the late request run out before the test ends.
  await network.settled()
})

test('a text that was found stands there once, also while the history is read once more', async () => {
  const app = await openChat()
  await app.see('在吗')
  const { letters } = chatBetween(app.service.world, 1, 1001, 1002)
  const history = '/appUser/getAppChatBySendUser'
  const looks = () => app.sent(history).length
  const before = looks()
  // Both looks at the history are held one by one, so that the test decides when each is answered.
  const [first, second] = [app.service.hold(history), app.service.hold(history)]
  // Here the letter does reach the service and only the answer is lost, as the longer list of
  // letters shows below.
  app.service.lose('/exchange/sendOne')
  await app.type('输入消息', '周六见\n')
  await until(() => expect([letters.length > 1, looks() > before]).toEqual([true, true]))
  // Being online again starts a second look while the first is still open. The text has to stand
  // there from the first answer on, with the second outstanding.
  dispatchEvent(new Event('online'))
  first()
  await until(() => expect(looks()).toBeGreaterThan(before + 1))
  await until(() => expect([messages(app).includes('周六见'), waiting(app)]).toEqual([true, []]))
  second()
})

test('a text that the history tells before its own answer comes stands there once', async () => {
  const app = await openChat()
  await app.see('在吗')
  let release = () => {}
  const answer = new Promise<void>((resolve) => (release = resolve))
  app.answerAll(async (request) => {
    const response = await app.service.fetch(request)
    // The service has stored the letter by now; only its answer is kept back until release is
    // called.
    if (request.url.includes('/exchange/sendOne')) await answer
    return response
  })
  await app.type('输入消息', '周六见\n')
  await until(() => expect(app.sent('/exchange/sendOne')).toHaveLength(1))
  // A broken connection makes the chat look at the history again, which is how the text gets there
  // before its own answer.
  found(app.sockets.at(-1)).fail()
  const once = () => expect([messages(app), waiting(app)]).toEqual([['在吗', '周六见'], []])
  // Its own answer is never there meanwhile, so the clock doesn't go on by itself.
  await until(async () => {
    await app.wait(1000)
    once()
  })
  // The answer comes last, for a text that is already shown, and must not add it again.
  release()
  await settled()
  once()
})

test('where the history was never told, an old text doesn’t pass for the one that was lost', async () => {
  const app = await openApp(route, {
    clock,
    before(service) {
      // The second letter is the phone owner's own 好, the same words that he sends below. As the
      // history is refused from the start, the chat doesn't know of it.
      write(service, ['在吗', '好'])
      service.refuse('/appUser/getAppChatBySendUser', { always: true })
    },
  })
  await app.see('没有加载出来')
  app.service.drop('/exchange/sendOne')
  await app.type('输入消息', '好\n')
  await app.find('重发')
  app.service.heal('/appUser/getAppChatBySendUser')
  await app.tap('重发')
  // Had the old 好 been taken for the lost one, the text would not have been sent again and a
  // single 好 would stand there.
  await until(() => expect([messages(app), waiting(app)]).toEqual([['在吗', '好', '好'], []]))
})

test('after a long outage with much news, each text has gone out once, whatever stood there before', async () => {
  // All twelve texts are alike, six of them the person's own, so the words alone can't tell
  // whether the new one has arrived.
  const app = await openChat(['好', '好', '好', '好', '好', '好', '好', '好', '好', '好', '好', '好'], 3600)
  await app.see('好')
  const { letters } = chatBetween(app.service.world, 1, 1001, 1002)
  const own = () => letters.filter(({ userId, message }) => userId === 1001 && message === '好').length
  const before = own()
  const work = (request: Request) => app.service.fetch(request)
  // Every request fails as fetch does without a network. With arrives, the service still carries
  // out the sending first, so the letter is there although the sender sees a failure.
  const lose = (arrives: boolean) =>
    app.answerAll(async (request) => {
      if (arrives && request.url.includes('/exchange/sendOne')) await work(request)
      throw new TypeError('Failed to fetch')
    })
  const failed = () => until(() => expect(waiting(app)).toHaveLength(1))

  // It has never arrived.
  lose(false)
  await app.type('输入消息', '好\n')
  // The history can't be reached either, so the chat can't say yet what became of the text. Once
  // it can look, the message changes to a plain failure.
  await app.see('还不知道有没有发出去')
  app.answerAll(work)
  dispatchEvent(new Event('online'))
  await app.see('网络出错，没有发出去')
  await app.tap('重发')
  await until(() => expect([waiting(app), own()]).toEqual([[], before + 1]))

  // It has, and others have written for hours since.
  lose(true)
  await app.type('输入消息', '好\n')
  await app.see('网络出错')
  await failed()
  // Tapped with the network still down. A request sent blindly now would arrive and store the text
  // once more, and the last count would be before + 3.
  await app.tap('重发')
  await app.see('网络出错')
  const now = Date.now()
  // Puts 24 newer letters with the same words behind the lost one, so that it is no longer near
  // the end of the history.
  for (let hour = 1; hour <= 24; hour++)
    letters.push({ message: '好', type: 1, userId: 1002, time: now + hour * 3_600_000 })
  app.answerAll(work)
  await app.tap('重发')
  // One more than after the first part: the letter that had arrived was recognised, and nothing
  // was sent for it.
  await until(() => expect([waiting(app), own()]).toEqual([[], before + 2]))
})

test('whoever leaves finds what is on its way, what failed, and what he was writing', async () => {
  const app = await openChat()
  await app.see('在吗')
  // The sending hangs first and is refused once released, so the chat can be left both before and
  // after its failure.
  const release = app.service.hold('/exchange/sendOne')
  app.service.refuse('/exchange/sendOne')
  await app.type('输入消息', '周六见\n')
  await app.type('输入消息', '还有')
  app.back()
  app.open(route)
  await until(() => expect([messages(app), waiting(app)]).toEqual([['在吗'], ['周六见']]))
  // Released only after the chat was left: the failure is then told outside it, with the name of
  // the partner.
  app.back()
  release()
  await app.see('发给“三花大王”的消息：')
  app.open(route)
  await app.tap('重发')
  await until(() => expect([messages(app), waiting(app)]).toEqual([['在吗', '周六见'], []]))
  // What was begun has survived two departures and the repeat of the failed text.
  expect((await field(app)).value).toBe('还有')
  await app.type('输入消息', '')
})

test('whoever has been signed out meanwhile signs in and sends what he has written', async () => {
  const app = await openChat()
  await app.see('在吗')
  // This message is how the service says that a sign-in has run out; the app answers it with the
  // sign-in page.
  app.service.refuse('/exchange/sendOne', { msg: '登陆过期' })
  await app.type('输入消息', '周六见\n')
  await until(() => expect(app.route).toContain(pages.signIn))
  // Signs in the same person with a new token. The text then waits for a tap and doesn't go out by
  // itself.
  enter(signInAs(app.service.world, app.service.world.people[0]).token, 1001)
  leaveSignIn()
  await app.see('登录后才能发送')
  await app.tap('重发')
  await until(() => expect([messages(app), waiting(app)]).toEqual([['在吗', '周六见'], []]))
})

test('once a sign-in has expired, its open chat asks for nothing until the next one', async () => {
  const app = await openChat(['在吗', '在的'])
  // Own messages stand in reversed rows. This shows whether the chat still knows which side is
  // whose after the sign-in is gone.
  const own = () => [...log(app).querySelectorAll('section .flex-row-reverse .bubble')].map((each) => each.textContent)
  await app.see('在吗')
  app.service.refuse('/appUser/getAppChatBySendUser', { msg: '登陆过期' })
  // Time for the chat's next look at the history, which meets the refusal.
  await app.wait(10_000)
  await app.at(pages.signIn)
  hear(app, '快看')
  await until(() => expect(log(app).textContent).toContain('快看'))
  expect(own()).toEqual(['在的'])
  app.back()
  await app.see('去登录')
  // Counted before the connection breaks: neither a new request nor a new socket may follow in the
  // 30 seconds after.
  const [asked, sockets] = [app.service.requests.length, app.sockets.length]
  app.sockets.at(-1)!.fail()
  await app.wait(30_000)
  expect([app.service.requests.length, app.sockets.length]).toEqual([asked, sockets])

  chatBetween(app.service.world, 1, 1001, 1002).letters.push({
    message: '人呢',
    type: 1,
    userId: 1002,
    time: Date.now(),
  })
  enter(signInAs(app.service.world, app.service.world.people[0]).token, 1001)
  await app.see('人呢')
  // A text that is itself JSON must not keep the one behind it from being shown.
  hear(app, '{}')
  hear(app, '回来啦')
  await app.see('回来啦')
})

test('live messages of the partner are shown and marked as read; the greeting and others are not', async () => {
  const app = await openChat()
  await app.see('在吗')
  // Neither a message from somebody else nor one that can't be parsed may appear, or stop the one
  // that follows.
  hear(app, '别的事', 1003)
  app.sockets.at(-1)!.send('{"broken')
  // Shown as plain text: if it were taken for markup, the bubble would read 到了 without the tags.
  hear(app, '<b>到了</b>')
  await until(() => expect(messages(app)).toEqual(['在吗', '<b>到了</b>']))
  // One mark has gone out before the clock is moved; the second is there after half a second more.
  await until(() => expect(app.sent('/exchange/checkMessage')).toHaveLength(1))
  await app.wait(500)
  await until(() => expect(app.sent('/exchange/checkMessage')).toHaveLength(2))
})

test('a lost connection comes back by itself and brings what came meanwhile, once', async () => {
  const app = await openChat()
  await app.see('在吗')
  const { letters } = chatBetween(app.service.world, 1, 1001, 1002)
  found(app.sockets[0]).fail()
  app.service.refuse('/ws/asset')
  // Written while no connection stands and not sent over a socket, so only the history can bring
  // it.
  letters.push({ message: '你掉线了？', type: 1, userId: 1002, time: Date.now() })
  // The first try to connect again is refused, the next one comes through.
  await app.wait(1000)
  await app.wait(2000)
  await until(() => expect(messages(app)).toEqual(['在吗', '你掉线了？']))
  hear(app, '回来啦')
  await until(() => expect(messages(app)).toEqual(['在吗', '你掉线了？', '回来啦']))
  app.back()
  // Leaving the chat closes its connection, including the one that was opened anew.
  await until(() => expect(app.sockets.filter(({ open }) => open)).toEqual([]))
})

test('a history that comes without any data takes nothing from the chat in view', async () => {
  const app = await openChat()
  await app.see('在吗')
  const history = '/appUser/getAppChatBySendUser'
  // The connection has had its look too.
  await settled()
  // Counted after things have settled, so that a higher number later can only mean a look that
  // began after the break.
  const looks = app.sent(history).length
  // Has to be queued before the connection breaks, since the look that follows the reconnection is
  // the one to get it.
  app.service.answer(history, null)
  found(app.sockets[0]).fail()
  await app.wait(1000)
  await until(() => expect(app.sent(history).length).toBeGreaterThan(looks))
  hear(app, '回来啦')
  await until(() => expect(messages(app)).toEqual(['在吗', '回来啦']))
})

test('what was read counts as read, also where no message can come by itself', async () => {
  const app = await openApp(pages.messageCentre, {
    clock,
    before: (service) => write(service, ['在吗']),
  })
  // No live connection at all, and the first try to mark the chat as read is lost as well, so a
  // later one has to get through.
  app.service.refuse('/ws/asset', { always: true })
  app.service.drop('/exchange/checkMessage')
  const { sides } = chatBetween(app.service.world, 1, 1001, 1002)
  sides[1001]!.read = 0
  app.open(route)
  await app.see('在吗')
  app.back()
  // From 0 to 1, for the one letter in this chat.
  await until(() => expect(sides[1001]!.read).toBe(1))
})

test('a chat opened without a network fills itself once the network is back', async () => {
  const app = await openApp(route, {
    clock,
    before(service) {
      write(service, ['在吗'])
      service.drop('/appUser/getAppChatBySendUser')
      // The first try to connect fails too; the one after a second succeeds and brings the history
      // along.
      service.refuse('/ws/asset')
    },
  })
  await app.see('没有加载出来')
  await app.wait(1000)
  await app.see('在吗')
  await app.gone('没有加载出来')
})

test.each(['before', 'after'])('what comes %s the history is read is neither lost nor doubled', async (moment) => {
  let release = () => {}
  const app = await openApp(route, {
    clock,
    before(service) {
      write(service, ['在吗'])
      // Held before the app starts, because the chat asks for its history as soon as it opens.
      release = service.hold('/appUser/getAppChatBySendUser')
    },
  })
  const { letters } = chatBetween(app.service.world, 1, 1001, 1002)
  const letter = { message: '快回我', type: 1, userId: 1002, time: Date.now() }
  await until(() => expect(app.sent('/exchange/checkMessage')).toHaveLength(1))
  if (moment === 'before') {
    // It comes by itself too.
    hear(app, '快回我')
    await until(() => expect(messages(app)).toEqual(['快回我']))
  }
  // The letter is in the service's world before the held answer is let go. Whether it was heard
  // already or not, it has to stand there once, behind the older text.
  letters.push(letter)
  release()
  await until(() => expect(messages(app)).toEqual(['在吗', '快回我']))
})

test('what the history tells first stands there once when it comes by itself; said again, it stands there twice', async () => {
  const told = listenToNotices()
  const app = await openChat()
  await app.see('在吗')
  // The connection has had its look too.
  await settled()
  const { letters } = chatBetween(app.service.world, 1, 1001, 1002)
  // Writes into the history only, while hear sends over the socket only, so each way of arriving
  // can be timed by itself.
  const say = (message: string) => letters.push({ message, type: 1, userId: 1002, time: Date.now() })
  const shows = (...said: string[]) => until(() => expect(messages(app)).toEqual(['在吗', ...said]))
  say('哈哈')
  await app.wait(10_000)
  await shows('哈哈')
  await app.wait(3000)
  // The same letter as the one the history brought three seconds ago: it is recognised and not
  // added.
  hear(app, '哈哈')
  await settled()
  await shows('哈哈')
  // This time there is a new letter as well, with the same words, and a second bubble is right.
  say('哈哈')
  hear(app, '哈哈')
  await shows('哈哈', '哈哈')

  // The first one never comes by itself, and the look for the second is lost.
  say('好的')
  await app.wait(7000)
  await shows('哈哈', '哈哈', '好的')
  await app.wait(3000)
  app.service.drop('/appUser/getAppChatBySendUser')
  say('好的')
  hear(app, '好的')
  await app.wait(7000)
  await shows('哈哈', '哈哈', '好的', '好的')
  // Four letters, each told once, although some came both by the socket and by the history.
  expect(told).toEqual(['哈哈', '哈哈', '好的', '好的'])

  // By now it could as well be another one: the history knows better.
  await app.wait(10_000)
  // Nothing was written into the history for this one. It is shown at first, as it might be new,
  // and goes when a later look doesn't find it.
  hear(app, '好的')
  await shows('哈哈', '哈哈', '好的', '好的', '好的')
  await app.wait(20_000)
  await shows('哈哈', '哈哈', '好的', '好的')
})

test('a long chat opens at its end, scrolls back without a jump, and stays light', async () => {
  const count = 1000
  const sentences = Array.from({ length: count }, (_, index) => `第${index + 1}句`)
  const app = await openChat(sentences, 10)
  await app.see(`第${count}句`)
  const list = log(app)
  const last = () => [...list.querySelectorAll('.bubble')].at(-1)!.getBoundingClientRect()
  expect(last().bottom).toBeLessThanOrEqual(list.getBoundingClientRect().bottom)

  const pages = () => app.sent('/appUser/getAppChatBySendUser').map(({ pageNo }: { pageNo?: number }) => pageNo)
  // Page 1 is asked for twice, once by the opening and once by the connection. Waiting for both
  // keeps the hold below for page 2.
  await until(() => expect(pages()).toEqual([1, 1]))
  const release = app.service.hold('/appUser/getAppChatBySendUser')
  // The list is laid out from its end: a scrollTop of 0 is the newest message, and negative values
  // lead back to older ones.
  list.scrollTop = -list.scrollHeight
  await until(() => expect(pages()).toContain(2))
  const first = found([...list.querySelectorAll('.bubble')].at(0))
  const { top } = first.getBoundingClientRect()
  const height = list.scrollHeight
  release()
  await until(() => expect(list.scrollHeight).toBeGreaterThan(height))
  // The bubble that was on top stays where it was, to within half a pixel, though older ones were
  // put in above it.
  expect(first.getBoundingClientRect().top).toBeCloseTo(top, 0)

  // Scrolls on with each try, since every page that arrives makes the list longer.
  await until(() => {
    list.scrollTop = -list.scrollHeight
    expect(messages(app)[0]).toBe('第1句')
  })
  const shown = messages(app).map((words) => Number(words.slice(1, -1)))
  // Numbers from 1 upwards without a gap or a repeat; 第12句 gives 12.
  expect(shown).toEqual(shown.map((_, index) => index + 1))
  // Of 1000 messages only a part is in the document at a time. This also means that the end has to
  // be put back when the list returns to it.
  expect(shown.length).toBeLessThan(150)
  list.scrollTop = 0
  await until(() => expect(messages(app).at(-1)).toBe(`第${count}句`))
  expect(last().bottom).toBeLessThanOrEqual(list.getBoundingClientRect().bottom)
})

test('older messages that come after the chat was opened anew leave no gap', async () => {
  const history = '/appUser/getAppChatBySendUser'
  const app = await openChat(Array.from({ length: 600 }, (_, index) => `第${index + 1}句`))
  await app.see('第600句')
  const scrollBack = () => (log(app).scrollTop = -log(app).scrollHeight)
  const numbers = () => messages(app).map((words) => Number(words.slice(1, -1)))
  // Scrolls until the latest request is the one for this page, which may take several tries while
  // the list grows.
  const asks = (pageNo: number) =>
    until(() => {
      scrollBack()
      expect(app.sent(history).at(-1)).toMatchObject({ pageNo })
    })
  const bringSecond = app.service.hold(history)
  await asks(2)
  // Set up before the second page is let go, because the third can be asked for as soon as that
  // one is in.
  const bringThird = app.service.hold(history)
  bringSecond()
  await asks(3)
  // What is begun keeps the chat.
  await app.type('输入消息', '嗯')
  app.back()
  app.open(route)
  await app.see('第600句')
  // Arrives when the chat has been opened anew. If it were simply put above what the new view
  // holds, the messages in between would be missing.
  bringThird()
  await settled()
  await until(() => {
    scrollBack()
    // Each number must be one more than the one before, whichever part of the list is in view; the
    // next line then asks for the very first.
    expect(numbers()).toEqual(numbers().map((_, index) => numbers()[0]! + index))
    expect(numbers()[0]).toBe(1)
  })
})

test('a picture that fails stays in view and is sent again with a tap', async () => {
  const app = await openChat()
  chooseImage.answer(async () => [await samplePicture()])
  app.service.refuse('/user/upImg')
  await app.tap('图片')
  await app.tap('相册')
  // The upload was refused once, so the tap has to upload the file again before there is an
  // address to send.
  await app.tap('重发')
  await until(() => expect(app.sent('/exchange/sendOne')).toHaveLength(1))
  expect(app.sent('/exchange/sendOne')[0]).toMatchObject({
    type: '2',
    message: expect.stringMatching(/^\/content\/uploads/),
  })
  await until(() => expect(log(app).querySelectorAll('[aria-label=查看图片]')).toHaveLength(1))
})

test('a question about a picture goes out behind it, and is not held up by one that fails', async () => {
  const app = await openChat()
  chooseImage.answer(async () => [await samplePicture()])
  // Nine characters are just enough for /content/, which marks a picture by its address whatever
  // its name is.
  const sent = () => app.sent('/exchange/sendOne').map(({ message }: { message?: string }) => message?.slice(0, 9))
  const release = app.service.hold('/user/upImg')
  await app.tap('图片')
  await app.tap('相册')
  await until(() => expect(app.sent('/user/upImg')).toHaveLength(1))
  await app.type('输入消息', '要紧吗\n')
  await settled(20)
  // The question is ready, but waits for the picture in front of it, whose upload is still held.
  expect(sent()).toEqual([])
  release()
  await until(() => expect(sent()).toEqual(['/content/', '要紧吗']))
  app.service.refuse('/user/upImg')
  await app.tap('图片')
  await app.tap('相册')
  // The picture before it fails this time, so the text passes it and the picture stays behind for
  // another try.
  await app.type('输入消息', '这样呢\n')
  await until(() => expect(messages(app)).toContain('这样呢'))
  await app.find('重发')
})

// The length is rounded to whole seconds: 3400 ms give 3, 3600 give 4. It counts from the moment
// the microphone is allowed, so 3600 - 1500 = 2100 ms give 2, and with 1600 held and 2000 to wait
// nothing was recorded. Sliding up by 70 cancels, by 30 doesn't.
test.each([
  { held: 900, up: 0, said: '发送时间过短' },
  { held: 3400, up: 70, said: '取消发送' },
  { held: 3400, up: 30, seconds: 3 },
  { held: 3600, up: 0, seconds: 4 },
  // Until the phone has allowed the microphone, nothing is recorded.
  { held: 3600, up: 0, allowed: 1500, seconds: 2 },
  { held: 1600, up: 0, allowed: 2000, said: '发送时间过短' },
])('holding to talk: %o', async ({ held, up, allowed = 0, said, seconds }) => {
  const app = await openChat()
  // The recording counts as started when this promise resolves: at once, or after the time that
  // the permission takes.
  startRecording.answer(() => new Promise((started) => (allowed ? setTimeout(started, allowed) : started())))
  stopRecording.answer(async () => sampleSound(1))
  await app.tap('说话')
  const finger = await app.press('按住 说话')
  await app.see('手指上滑 取消发送')
  await app.wait(held)
  finger.move(0, -up)
  finger.lift()
  if (said) {
    await app.gone(/上滑|松开/)
    await app.see(said)
    expect(app.sent('/user/upImg')).toEqual([])
  } else {
    await app.find(`语音${seconds}秒`)
    await until(() => expect(app.sent('/exchange/sendOne')).toHaveLength(1))
    // The length travels with the address, as in an ending of ?3 for three seconds.
    const message = expect.stringMatching(new RegExp(`^/content/uploads/.*\\?${seconds}$`))
    expect(app.sent('/exchange/sendOne')).toMatchObject([{ message }])
  }
})

test.each([
  ['behind it', false],
  ['past one that fails', true],
])('what is written while a recording is made into a file goes out %s', async (_, fails) => {
  const app = await openChat()
  let end = () => {}
  startRecording.answer(async () => {})
  stopRecording.answer(async () => sampleSound(1))
  toMp3.answer(async (recording) => {
    // Keeps the encoder busy until end is called, and only then lets it succeed or fail.
    await new Promise<void>((resolve) => (end = resolve))
    if (fails) throw new Error('the encoder was lost')
    return recording
  })
  await app.tap('说话')
  const finger = await app.press('按住 说话')
  await app.wait(1100)
  finger.lift()
  await app.find('语音1秒')
  await app.tap('打字')
  await app.type('输入消息', '听到了吗\n')
  await settled(20)
  expect(app.sent('/exchange/sendOne')).toEqual([])
  // Takes the stub away before the pending call ends, so that sending again isn't caught in it.
  // The call already running still finishes through end.
  toMp3.reset()
  end()
  if (fails) await app.tap('重发')
  const messages = [{ type: '3' }, { message: '听到了吗' }]
  // If the recording fails, the text goes first and the recording follows with the repeat;
  // otherwise they keep the order in which they were made.
  await until(() => expect(app.sent('/exchange/sendOne')).toMatchObject(fails ? messages.reverse() : messages))
})

test('what plays stops for whoever talks himself, or goes to another page', async () => {
  const app = await openChat()
  let stops = 0
  stopAudio.answer(() => void stops++)
  startRecording.answer(async () => {})
  await app.tap('说话')
  const finger = await app.press('按住 说话')
  // Stops as soon as the finger is down, so that the sound that plays doesn't get into the
  // recording.
  await until(() => expect(stops).toBe(1))
  finger.lift()
  app.open(pages.about)
  await until(() => expect(stops).toBe(2))
})

test('whoever goes back from talking to typing has the keyboard with that very tap', async () => {
  const app = await openChat()
  await app.tap('说话')
  await app.wait(300)
  await app.tap('打字')
  const text = await field(app)
  // Checked right after the tap and without waiting: phones may refuse the keyboard to a focus
  // that is set later than the tap itself.
  expect(document.activeElement).toBe(text)
})

test.each([
  ['/pages/instantMSG2/instantMSG2', { id: 1002, name: 'Lunoria官方客服' }, '三花大王'],
  ['/pages/instantMSG/instantMSG', { id: 1002, name: 'Lunoria官方客服' }, '三花大王'],
  ['/pages/IM_group/IM_group', { groupName: 'Lunoria官方客服' }, '每日遛狗打卡群'],
] as const)('a link to %s names nobody: the service tells who it is', async (page, query, name) => {
  const app = await openApp(pages.groups)
  const { id } = groupsOf(app.service.world).find((group) => group.name === '每日遛狗打卡群')!
  const link = new URLSearchParams({ groupId: String(id), ...query } as Record<string, string>)
  // Opened as an address, the way a link from outside comes: the name in it is ignored and the
  // service's own is shown.
  app.open(`${page}?${link}`)
  await app.see(name)
  await app.gone('官方客服')
  app.back()
  // Opened from within the app with the same values: a chat with one person now shows the name it
  // was given, while a group still takes its name from the service.
  app.open(page, { groupId: id, ...query })
  await app.see(page.includes('IM_group') ? name : '官方客服')
})
