import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { askAs } from '@tests/service'
import { helpDesk, chatsOf } from './chats'
import { found } from '../common/endpoint'
import { createService, type LocalService } from '../index'
import { ordersOf } from './orders'
import { petsOf } from './pets'
import { blockedBy } from './privacy'

let service: LocalService
beforeEach(() => {
  service = createService()
})

/** What a person's open chat hears. */
function listen(position: number) {
  const heard: { message?: string; groupId?: number }[] = []
  const { world } = service
  const [token, person] = [...world.tokens].find(([, { id }]) => id === found(world.people[position]).id)!
  service.connect(`/ws/asset/${person.id}`, token, { send: (text) => heard.push(JSON.parse(text)), close() {} })
  heard.shift()
  return heard
}

const text = (otherId: number, message: string) => ({ otherId, message, type: 1, version: 1, repostId: 0 })

test('a letter reaches its reader alone, counts until it was read, and comes back when he deletes the chat', async () => {
  const [writer, reader, other] = [askAs(service, 10), askAs(service, 11), askAs(service, 12)]
  const [atWriter, atReader, atOther] = [listen(10), listen(11), listen(12)]
  const unread = async (ask: typeof reader) =>
    (await ask('/appUser/getAppMessage')).data.date.find(({ type }: { type: number }) => type === 7).num
  const list = async () => (await reader('/appUser/getAppChatList', { userId: 1012, version: 1 })).data.date

  await writer('/exchange/sendOne', text(1012, '在吗'))
  expect([atWriter, atReader, atOther]).toMatchObject([[], [{ message: '在吗', userId: 1011 }], []])
  expect([await unread(writer), await unread(reader)]).toEqual([0, 1])
  const [{ roomId, unreadCount }] = await list()
  expect(unreadCount).toBe(1)
  await reader('/exchange/checkMessage', { otherId: 1011 })
  expect(await unread(reader)).toBe(0)

  await reader('/appUser/editAppChat', { version: 1, roomId, type: 2 })
  expect(await list()).toEqual([])
  await writer('/exchange/sendOne', text(1012, '还在吗'))
  const history = { userId: 1012, sendUserId: 1011, pageNo: 1, pageSize: 10, version: 1 }
  const rows = (await reader('/appUser/getAppChatBySendUser', history)).data.date
  expect(rows.flatMap(({ chatLogs }: { chatLogs: unknown[] }) => chatLogs)).toMatchObject([{ message: '还在吗' }])
  expect((await other('/appUser/getAppChatBySendUser', history)).code).not.toBe(0)
})

/** Asks the help desk, and gives all that it says. */
async function askDesk(ask: ReturnType<typeof askAs>, heard: ReturnType<typeof listen>, question: string) {
  await ask('/exchange/sendOne', text(helpDesk, question))
  vi.advanceTimersByTime(5000)
  return heard.splice(0).map(({ message }) => message)
}

test('the help desk finds out what it says that it is looking for', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  onTestFinished(() => void vi.useRealTimers())
  const ask = askAs(service, 0)
  const heard = listen(0)
  const answersTo = (question: string) => askDesk(ask, heard, question)
  const orders = ordersOf(service.world, found(service.world.people[0]))
  const newestIn = (...states: string[]) =>
    found(orders.filter(({ state }) => states.includes(state)).toSorted((one, other) => other.created - one.created)[0])
  for (const [question, { lines }] of [
    ['我的东西到哪了', newestIn('toSend', 'toReceive')],
    // Whoever is on the way now is meant, not who was ordered last.
    ['上门的人几点到', newestIn('serving')],
  ] as const)
    expect(await answersTo(question)).toEqual([
      expect.stringContaining('正在为您查询'),
      expect.stringMatching(`^查到您最近的订单：「${lines[0].name}」(已经|正在)`),
    ])
  expect((await answersTo('反光胸背带什么时候到')).at(-1)).toMatch(/^查到了，您的订单「小岛 反光胸背带」已经发出，/)
  for (const other of ['怎么开发票', '页面闪退了']) expect(await answersTo(other), other).toHaveLength(1)
})

test('the help desk stays with a worry until it is asked about goods', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  onTestFinished(() => void vi.useRealTimers())
  const [ask, heard] = [askAs(service, 0), listen(0)]
  const answers: (string | undefined)[] = []
  for (const question of ['狗把降压药嚼了', '要不要先喂点什么', '医院好远，有没有药可以自己买', '猫砂能开发票吗'])
    answers.push((await askDesk(ask, heard, question)).at(-1))
  expect(answers.map((answer) => /今天就带它去医院.*现在就?去/.test(answer ?? ''))).toEqual([true, true, true, false])
})

test('the help desk speaks of what is meant, as it stands for whoever asks', async () => {
  await askAs(service)('/appUser/appLogin', { type: 3, phone: '13900000009', telCode: '123456' })
  const newcomer = service.world.people.findIndex(({ phone }) => phone === '13900000009')
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  onTestFinished(() => void vi.useRealTimers())
  const askers = [0, newcomer].map((position) => [askAs(service, position), listen(position)] as const)
  const none = /^您还没有订单/
  const questions: [question: string, buyer: RegExp, newcomer: RegExp][] = [
    // He has walked the dog often, and has paid for other walks or not.
    ['今天遛狗的师傅怎么还没到', /「上门遛狗」正在服务中/, none],
    ['明天上门遛狗的几点到', /「上门遛狗」已经接单.* 9:30/, none],
    ['逗猫棒退了吗', /「咪语 羽毛逗猫棒」的退款申请正在处理，.*撤销退款/, none],
    ['退货要寄到哪里', /「小岛 蓬松护毛素」可以退货了/, none],
    ['退款多久到账', /退款申请正在处理/, none],
    ['怎么申请退款', /^请在「我的订单」里打开那一单，点「申请售后」/, /点「申请售后」/],
    ['猫砂能开发票吗', /「麦田 豆腐猫砂」不能开发票/, /上门服务的订单可以开发票/],
    ['洗澡的发票', /「上门洗澡」可以开发票：.*「服务订单」.*「开具发票」/, /上门服务的订单可以开发票/],
    ['快递丢了', /申请售后.*未收到货/, none],
    ['收货地址写错了', /付款后不能改/, /「地址管理」/],
    ['我有哪些优惠券', /会员包邮券2张/, /没有能用的优惠券/],
    ['会员什么时候到期', /^您是会员，有效期到/, /^您还不是会员/],
    ['怎么关闭自动续费', /到期前一天自动续费/, /没有开通自动续费/],
    ['怎么预约洗澡', /点「立即预约」/, /点「立即预约」/],
    ['怎么退出群聊', /「退出群聊」/, /「退出群聊」/],
    ['提现多久到账', /不能提现/, /不能提现/],
    ['我还有多少罐头', /^您现在有[1-9]\d*个罐头/, /^您现在有0个罐头/],
  ]
  for (const [question, ...expected] of questions)
    for (const [place, [ask, heard]] of askers.entries())
      expect((await askDesk(ask, heard, question)).at(-1), question).toMatch(found(expected[place]))
})

test('the help desk names only pages and buttons that the app has', () => {
  const answers = import.meta.glob<string>(['../demo/deskAnswers.ts', './deskOrders.ts', './helpDesk.ts'], {
    query: '?raw',
    import: 'default',
    eager: true,
  })
  const app = Object.values(
    import.meta.glob<string>(['/src/**/*.{ts,vue}', '!/src/**/*.test.ts'], {
      query: '?raw',
      import: 'default',
      eager: true,
    }),
  ).join()
  const named = Object.values(answers).flatMap((text) =>
    [...text.matchAll(/「([^「」$]+)」/g)].map(([, name = '']) => name),
  )
  expect(named.length).toBeGreaterThan(30)
  expect(named.filter((name) => !app.includes(name))).toEqual([])
})

test('friends answer what they are asked, and a doctor among them as one', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  onTestFinished(() => void vi.useRealTimers())
  const ask = askAs(service, 0)
  const heard = listen(0)
  const answerOf = async (friend: number, message: string) => {
    await ask('/exchange/sendOne', text(friend, message))
    vi.advanceTimersByTime(1500)
    return heard.splice(0).at(-1)?.message
  }
  const cat = found(petsOf(service.world, found(service.world.people[1]))[0])
  expect(await answerOf(1002, `${cat.name}多重了？`)).toContain(`${cat.weight}公斤`)
  expect(await answerOf(1002, '豆豆有点拉肚子')).toContain('医生')
  expect(await answerOf(1005, '豆豆有点拉肚子')).toMatch(/^有一样，现在就去/)
  expect(await answerOf(1005, '豆豆的毛真漂亮')).not.toContain('医院')
  // Whoever names no animal may mean one.
  for (const friend of [1003, 1004])
    for (const unclear of ['今天没怎么吃饭，就躲床底下', '那我先观察两天行不'])
      expect(await answerOf(friend, unclear), unclear).toMatch(/今天就看医生/)

  const [{ id: groupId }] = (await ask('/appUser/getChatGroupList')).data.data
  const groupAnswers = []
  for (const message of ['豆豆吐了一地', '要等到明天吗？', '谢谢大家']) {
    await ask('/exchange/sendGroupMessage', { groupId, message, type: 1 })
    vi.advanceTimersByTime(1500)
    groupAnswers.push(heard.splice(0).at(-1)?.message?.includes('医院'))
  }
  expect(groupAnswers).toEqual([true, true, false])
})

test('whom somebody has blocked writes no letters; only the owner changes a group', async () => {
  const [blocked, owner] = [askAs(service, 1), askAs(service, 0)]
  blockedBy(service.world, service.world.people[0]).add(1002)
  for (const version of [1, 2, undefined])
    expect((await blocked('/exchange/sendOne', { ...text(1001, '喂'), version })).code, String(version)).not.toBe(0)

  const [group] = (await owner('/appUser/getChatGroupList')).data.data
  const change = { id: group.id, name: '改名', img: '' }
  expect((await blocked('/appUser/editChatGroup', change)).code).not.toBe(0)
  expect((await owner('/appUser/editChatGroup', change)).code).toBe(0)
  await owner('/appUser/removedChatGroup', { groupId: group.id, removeUserIds: [1002] })
  expect((await blocked('/appUser/getChatGroupLog', { groupId: group.id, pageNo: 1 })).code).not.toBe(0)
  expect((await blocked('/appUser/getUserGroupMessage')).data.data).toMatchObject([{ groupName: '改名' }])
})

test('a group takes each guest once, no stranger, and nobody who has blocked the one who invites', async () => {
  const ask = askAs(service, 0)
  const { people } = service.world
  people[0].follows.add(1003)
  const invite = (userIds: number[], groupId?: number) =>
    ask('/appUser/inviteChatGroup', { userIds, groupId, name: '遛狗', img: '' })
  const group = async () =>
    (await ask('/appUser/getChatGroupList')).data.data.find(({ name }: { name: string }) => name === '遛狗')
  const members = async () =>
    (await ask('/appUser/getAllGroupMembers', { groupId: (await group()).id })).data.data.map(
      ({ userId }: { userId: number }) => userId,
    )

  expect((await invite([1001, 1002, 1002])).code).not.toBe(0)
  expect(await group()).toBeUndefined()
  await invite([1001, 1002, 1002, 1003])
  expect(await members()).toEqual([1001, 1002, 1003])
  const { id } = await group()
  await invite([1003, 1004, 1004], id)
  expect(await members()).toEqual([1001, 1002, 1003, 1004])

  blockedBy(service.world, people[4]).add(1001)
  expect(people[0].follows.has(1006)).toBe(false)
  for (const guest of [1005, 1006]) expect((await invite([guest], id)).code, String(guest)).not.toBe(0)
  expect(await members()).toEqual([1001, 1002, 1003, 1004])
})

test('there is no chat with oneself or with nobody', async () => {
  const ask = askAs(service, 0)
  const before = chatsOf(service.world).length
  for (const sendUserId of [1001, 999_999, undefined])
    expect(
      (await ask('/appUser/getAppChatBySendUser', { userId: 1001, sendUserId, pageNo: 1, version: 1 })).code,
      String(sendUserId),
    ).not.toBe(0)
  expect(chatsOf(service.world)).toHaveLength(before)
})
