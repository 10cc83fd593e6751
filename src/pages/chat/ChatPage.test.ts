import { expect, test } from 'vitest'
import { chooseImage } from '@/platform/album'
import { startRecording, stopRecording } from '@/platform/recorder'
import { talkBetween } from '@service/chats'
import type { LocalService } from '@service/index'
import { openApp, type TestApp, until } from '@tests/kit'
import { samplePicture, sampleSound } from '@tests/samples'

const route = '/pages/instantMSG2/instantMSG2?id=1002&name=三花大王'
const clock = '2026-05-13 10:20'

/** The conversation of the first two demo people holds these texts, a minute apart, the last just now. */
function write({ world }: LocalService, texts: string[]) {
  talkBetween(world, 1, 1001, 1002).letters = texts.map((message, index) => ({
    message,
    type: 1,
    userId: index % 2 ? 1001 : 1002,
    time: Date.now() - (texts.length - 1 - index) * 60_000,
  }))
}

async function openChat(texts = ['在吗']) {
  const before = (service: LocalService) => write(service, texts)
  const app = await openApp('/pages/shopping/msgreminder/msgreminder', { clock, before })
  app.open(route)
  return app
}

const log = (app: TestApp) => [...app.screen.querySelectorAll<HTMLElement>('[role=log]')].at(-1)!
const messages = (app: TestApp) => [...log(app).querySelectorAll('.bubble')].map((bubble) => bubble.textContent!.trim())
const field = async (app: TestApp) => (await app.find('输入消息')) as HTMLTextAreaElement

/** Somebody writes to the person who holds the phone. */
const hear = (app: TestApp, message: string, userId = 1002) =>
  app.sockets.at(-1)!.send(JSON.stringify({ message, type: 1, userId }))

test('a text goes out once and as it was typed, and stands in the conversation when it has arrived', async () => {
  const app = await openChat()
  await app.see('在吗')
  const text = ' 100% & #1 + 2? '
  const release = app.service.hold('/exchange/sendOne')
  await app.type('输入消息', `${text}\n`)
  await app.type('输入消息', `${text}然后呢`)
  expect(messages(app)).toEqual(['在吗'])
  release()
  await until(() => expect(messages(app)).toEqual(['在吗', text.trim()]))
  expect(app.sent('/exchange/sendOne')).toMatchObject([{ otherId: '1002', message: text, type: '1', version: '1' }])
  expect((await field(app)).value).toBe('然后呢')

  const second = app.service.hold('/exchange/sendOne')
  await app.type('输入消息', '然后呢\n')
  await app.type('输入消息', '然后呢说呀\n')
  await app.type('输入消息', '然后呢说呀嗯')
  second()
  await until(() => expect(messages(app)).toEqual(['在吗', text.trim(), '然后呢', '说呀']))
  expect((await field(app)).value).toBe('嗯')

  await app.type('输入消息', '   \n')
  expect([(await field(app)).value, app.sent('/exchange/sendOne').length]).toEqual(['   ', 3])
})

test('a refused text stays in the field; after a lost answer no text goes out twice', async () => {
  const app = await openChat()
  await app.see('在吗')
  app.service.refuse('/exchange/sendOne')
  await app.type('输入消息', '周六见\n')
  await app.see('没有发出去')
  expect([messages(app), (await field(app)).value]).toEqual([['在吗'], '周六见'])

  // The message arrives, the answer doesn't.
  const { letters } = talkBetween(app.service.world, 1, 1001, 1002)
  app.service.drop('/exchange/sendOne')
  const release = app.service.hold('/exchange/sendOne')
  await app.type('输入消息', '周六见\n')
  letters.push({ message: '周六见', type: 1, userId: 1001, time: Date.now() })
  release()
  await until(() => expect(messages(app)).toEqual(['在吗', '周六见']))
  await until(() => expect(app.screen.querySelector('textarea')!.value).toBe(''))
  expect(app.sent('/exchange/sendOne')).toHaveLength(2)
})

test('without a network a text stays in the field; what was missed comes with the next message', async () => {
  const app = await openChat()
  await app.see('在吗')
  app.service.drop('/exchange/sendOne')
  app.service.drop('/appUser/getAppChatBySendUser')
  await app.type('输入消息', '周六见\n')
  await app.see('没有发出去')
  await app.gone('没有加载出来')
  const { letters } = talkBetween(app.service.world, 1, 1001, 1002)
  for (const message of ['漏了一句', '又一句']) letters.push({ message, type: 1, userId: 1002, time: Date.now() })
  hear(app, '又一句')
  await until(() => expect(messages(app)).toEqual(['在吗', '漏了一句', '又一句']))
  expect((await field(app)).value).toBe('周六见')
})

test('whoever leaves while a text is on its way finds it in the conversation, or still in the field', async () => {
  const app = await openChat()
  for (const outcome of ['arrives', 'fails']) {
    await app.see('在吗')
    const release = app.service.hold('/exchange/sendOne')
    if (outcome === 'fails') app.service.refuse('/exchange/sendOne')
    await app.type('输入消息', `${outcome}\n`)
    app.back()
    app.open(route)
    await app.see('在吗')
    release()
    if (outcome === 'arrives') await until(() => expect(messages(app)).toEqual(['在吗', 'arrives']))
    else await app.see('没有发出去')
  }
  expect((await field(app)).value).toBe('fails')
})

test('live messages of the partner are shown and marked as read; the greeting and others are not', async () => {
  const app = await openChat()
  await app.see('在吗')
  hear(app, '别的事', 1003)
  app.sockets.at(-1)!.send('{"broken')
  hear(app, '<b>到了</b>')
  await until(() => expect(messages(app)).toEqual(['在吗', '<b>到了</b>']))
  expect(app.sent('/exchange/checkMessage')).toHaveLength(1)
  await app.wait(500)
  await until(() => expect(app.sent('/exchange/checkMessage')).toHaveLength(2))
})

test('a lost connection comes back by itself and brings what came meanwhile, once', async () => {
  const app = await openChat()
  await app.see('在吗')
  const { letters } = talkBetween(app.service.world, 1, 1001, 1002)
  app.sockets[0].fail()
  app.service.refuse('/ws/asset')
  letters.push({ message: '你掉线了？', type: 1, userId: 1002, time: Date.now() })
  await app.wait(1000)
  expect(app.sockets.map(({ open }) => open)).toEqual([false, false])
  await app.wait(2000)
  await until(() => expect(messages(app)).toEqual(['在吗', '你掉线了？']))
  hear(app, '回来啦')
  await until(() => expect(messages(app)).toEqual(['在吗', '你掉线了？', '回来啦']))
  app.back()
  await until(() => expect(app.sockets.filter(({ open }) => open)).toEqual([]))
})

test('a chat opened without a network fills itself once the network is back', async () => {
  const app = await openApp(route, {
    clock,
    before(service) {
      write(service, ['在吗'])
      service.drop('/appUser/getAppChatBySendUser')
      service.refuse('/ws/asset')
    },
  })
  await app.see('没有加载出来')
  await app.wait(1000)
  await app.see('在吗')
  await app.gone('没有加载出来')
})

test('what comes while the history is on its way is neither lost nor doubled', async () => {
  let release = () => {}
  const app = await openApp(route, {
    clock,
    before(service) {
      write(service, ['在吗'])
      release = service.hold('/appUser/getAppChatBySendUser')
    },
  })
  await until(() => expect(app.sockets).toHaveLength(1))
  await until(() => expect(app.sent('/exchange/checkMessage')).toHaveLength(1))
  hear(app, '快回我')
  talkBetween(app.service.world, 1, 1001, 1002).letters.push({
    message: '快回我',
    type: 1,
    userId: 1002,
    time: Date.now(),
  })
  await until(() => expect(messages(app)).toEqual(['快回我']))
  release()
  await until(() => expect(messages(app)).toEqual(['在吗', '快回我']))
})

test('a conversation of 5,000 messages opens at its end, and scrolls back without a jump', async () => {
  const app = await openChat(Array.from({ length: 5000 }, (_, index) => `第${index + 1}句`))
  await app.see('第5000句')
  const list = log(app)
  const last = () => [...list.querySelectorAll('.bubble')].at(-1)!.getBoundingClientRect()
  expect(last().bottom).toBeLessThanOrEqual(list.getBoundingClientRect().bottom)
  expect(messages(app).length).toBeLessThan(200)

  const before = messages(app).length
  const release = app.service.hold('/appUser/getAppChatBySendUser')
  list.scrollTop = -list.scrollHeight
  await until(() => expect(app.sent('/appUser/getAppChatBySendUser')).toHaveLength(2))
  // Rows get their real height when they come near the screen.
  await app.wait(0)
  const [first] = list.querySelectorAll('.bubble')
  const { top } = first.getBoundingClientRect()
  release()
  await until(() => expect(messages(app).length).toBeGreaterThan(before))
  expect(first.getBoundingClientRect().top).toBeCloseTo(top, 0)
  const shown = messages(app).map((words) => Number(words.slice(1, -1)))
  expect(shown).toEqual(shown.map((_, index) => 5000 - shown.length + 1 + index))
})

test('a picture that fails stays in view and is sent again with a tap', async () => {
  const app = await openChat()
  chooseImage.answer(async () => [await samplePicture()])
  app.service.refuse('/user/upImg')
  await app.tap('图片')
  await app.tap('相册')
  await app.tap('没有发出去，重新发送')
  await until(() => expect(app.sent('/exchange/sendOne')).toHaveLength(1))
  expect(app.sent('/exchange/sendOne')[0]).toMatchObject({
    type: '2',
    message: expect.stringMatching(/^\/content\/uploads/),
  })
  await until(() => expect(log(app).querySelectorAll('[aria-label=查看图片]')).toHaveLength(1))
})

test.each([
  { held: 900, up: 0, said: '发送时间过短' },
  { held: 3400, up: 70, said: '取消发送' },
  { held: 3400, up: 30, seconds: 3 },
  { held: 3600, up: 0, seconds: 4 },
])('holding to talk: %o', async ({ held, up, said, seconds }) => {
  const app = await openChat()
  startRecording.answer(async () => {})
  stopRecording.answer(async () => ({ file: sampleSound(1), seconds: 9 }))
  await app.tap('说话')
  const finger = await app.press('按住 说话')
  await app.see('手指上滑 取消发送')
  await app.wait(held)
  finger.move(0, -up)
  finger.lift()
  if (said) {
    await app.see(said)
    expect(app.sent('/user/upImg')).toEqual([])
  } else {
    await app.find(`语音${seconds}秒`)
    await until(() => expect(app.sent('/exchange/sendOne')).toHaveLength(1))
    expect(app.sent('/exchange/sendOne')[0].message).toMatch(new RegExp(`^/content/uploads/.*\\?${seconds}$`))
  }
})
