import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { askAs } from '@tests/service'
import { helpDesk, chatsOf } from './chats'
import { signInAs } from '../areas/signIn'
import { found } from '../common/endpoint'
import { createService, type LocalService } from '../index'
import { groupsOf } from './groups'
import { ordersOf } from './orders'
import { personById } from './people'
import { petsOf } from './pets'
import { blockedBy } from './privacy'

let service: LocalService
beforeEach(() => {
  service = createService()
})

/** What a person's open chat hears. */
function listen(position: number) {
  const heard: { message?: string; groupId?: number; name?: string }[] = []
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

test('who takes letters only from people he follows gets the answers to his own', async () => {
  const [writer, other] = [askAs(service, 10), askAs(service, 11)]
  found(service.world.people[10]).follows.clear()
  await other('/exchange/sendOne', text(1011, '在吗'))
  await writer('/appUser/editUserSettings', { setting: 6, num: 2 })
  async function reachesWriter() {
    const { data } = await other('/appUser/checkUserHashChat', { otherId: 1011 })
    const isSent = (await other('/exchange/sendOne', text(1011, '在'))).code === 0
    expect(isSent).toBe(data.code === 200)
    return isSent
  }
  expect(await reachesWriter()).toBe(false)
  await writer('/exchange/sendOne', text(1012, '在吗'))
  expect(await reachesWriter()).toBe(true)
  const turnBlock = () => writer('/appRules/editUserDarkRoom', { otherId: 1012 })
  await turnBlock()
  expect(await reachesWriter()).toBe(false)
  await turnBlock()
  expect(await reachesWriter()).toBe(true)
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
    // What the agreements promise.
    ['充的500还没用，能退吗', /七天内没用过可以全额退/, /七天内没用过可以全额退/],
    ['退款退到余额了吗', /^您的储值余额是/, /^您的储值余额是/],
    ['会员费能开发票吗', /凭购买记录开发票/, /凭购买记录开发票/],
    ['次卡快过期了，能延期吗', /到期前可以申请延期/, /到期前可以申请延期/],
    ['洗澡卡要到期了，能延长吗', /到期前可以申请延期/, /到期前可以申请延期/],
    ['明天的遛狗能改时间吗', /「上门遛狗」最晚提前2小时可以改/, /上门服务最晚提前2小时可以改/],
    ['明天遛狗的时间想换一下', /「上门遛狗」最晚提前2小时可以改/, /上门服务最晚提前2小时可以改/],
    ['洗澡能换到周六吗', /^上门服务最晚提前2小时可以改/, /^上门服务最晚提前2小时可以改/],
    ['洗澡能改到周六吗', /「精致洗护」付款后不能改/, /^上门服务最晚提前2小时可以改/],
    ['我发烧了，明天的遛狗能改时间吗', /「上门遛狗」最晚提前2小时可以改/, /^上门服务最晚提前2小时可以改/],
    ['想换周日来洗', /^上门服务最晚提前2小时可以改/, /^上门服务最晚提前2小时可以改/],
    ['洗澡卡能退吗', /^储值和次卡.*可以全额退/, /^储值和次卡.*可以全额退/],
    ['用余额买的洗澡能退吗', /「上门洗澡」可以退/, /点「申请售后」/],
    ['明天洗澡能退吗', /「精致洗护」可以退/, /点「申请售后」/],
    ['余额被吞了', /^您的储值余额是/, /^您的储值余额是/],
    ['月卡到期了，下次还会自动扣钱吗', /到期前一天自动续费/, /没有开通自动续费/],
    ['元旦发货吗', /商品照常发货/, /商品照常发货/],
    ['春节上门喂养要加钱吗', /价格不变/, /价格不变/],
    ['初二能上门洗澡吗', /价格不变/, /价格不变/],
    // It asks for the name of what is meant.
    ['羽毛逗猫棒', /「咪语 羽毛逗猫棒」/, /请把订单号或商品名发给我/],
    ['上门的人有钥匙吗', /^(?!查到|您还没有)/, /^(?!查到|您还没有)/],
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

/** Told without a thought of who reads it. */
const ill = [
  '狗子把我的布洛芬啃了几片，看着没事',
  '猫从六楼掉下来，走路正常，哈哈命大',
  '谢谢，它又吐了',
  '好的，那先观察两天',
  '豆豆昨晚走了',
  '爪子一直流血，退不下去',
  '骨头卡住了，换什么药好',
  '快递的泡沫吃了一地',
  '吃了过期罐头，要紧吗',
  '上门洗澡以后一直抖',
]
const merry = [
  '哈哈哈',
  '周六去爬山吗',
  '豆豆会握手了',
  '我升职了',
  '你吃了吗',
  '什么粮好',
  '今天好热',
  '？',
  '哪里买的',
  '真漂亮',
]

/** Whom the first person writes to, and where: each gives all that he hears on a message. */
function talks() {
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  onTestFinished(() => void vi.useRealTimers())
  const [ask, heard] = [askAs(service, 0), listen(0)]
  const hear = async (path: string, body: object) => {
    await ask(path, body)
    vi.advanceTimersByTime(5000)
    return heard.splice(0)
  }
  const group = found(groupsOf(service.world)[0])
  return {
    tell: (person: number, message: string, version = 1) =>
      hear('/exchange/sendOne', { ...text(person, message), version }),
    tellGroup: (message: string, type = 1) => hear('/exchange/sendGroupMessage', { groupId: group.id, message, type }),
  }
}

test.each([
  ['a friend', 1002, 1],
  ['a doctor whom somebody knows', 1005, 1],
  ['a group', 0, 1],
  ['a doctor', 302, 2],
])(
  '%s says the same whatever he is told, and first when an animal has to go to the hospital',
  async (_, id, version) => {
    const answersTo = async (messages: string[]) => {
      service = createService()
      const { tell, tellGroup } = talks()
      const answers = []
      for (const message of messages)
        answers.push(
          ...(id ? await tell(id, message, version) : await tellGroup(message)).map(({ message }) => message),
        )
      return answers
    }
    const answers = await answersTo(ill)
    expect(answers).toEqual(await answersTo(merry))
    expect(answers).toHaveLength(ill.length)
    for (const known of ['尿不出来', '现在就去', '今天']) expect(answers[0]).toContain(known)
    expect(answers.filter((answer, place) => answer === answers[place + 1])).toEqual([])
  },
)

test('the help desk begins a day with the same words, and puts no guess in the place of a doctor', async () => {
  const { tell } = talks()
  const answers = []
  // The last ones sound like questions that it knows by heart, or looks up.
  for (const message of [
    ...ill,
    '谁能帮我看看它怎么了',
    '罐头盖把舌头割破了',
    '今天拉黑便，像沥青',
    '喂了过期的鸡肉干，狗好像卡住喉咙了',
    '狗这次卡住了，拿不出来',
    '上门洗澡后耳朵流血了',
    '遛狗回来爪子破了',
    '新买的猫粮吃了就吐，退货',
  ])
    answers.push((await tell(helpDesk, message)).map(({ message }) => message).join())
  expect(answers[0]).toMatch(/^家里有毛孩子不舒服，今天就看医生；.*现在就去/)
  expect(answers.filter((answer) => !/(去|看).*(医院|医生)/.test(answer))).toEqual([])
  expect(answers.filter((answer) => /退款|次卡|订单「/.test(answer))).toEqual([])
})

test('a courtesy and a question about one’s own animal are answered where nothing else is said', async () => {
  const { tell } = talks()
  const cat = found(petsOf(service.world, found(service.world.people[1]))[0])
  for (const [said, answer] of [
    ['谢谢！🙏', '不客气'],
    ['好的，晚安～', '回头聊'],
    [`祝你和${cat.name}新年快乐🎉`, '也祝你'],
    [`${cat.name}，新年快乐！`, '也祝你'],
    [`新年快乐呀${cat.name}`, '也祝你'],
    [`${cat.name}多重了？`, `${cat.weight}公斤`],
    ['你家猫叫什么', cat.name],
    [`${cat.name}多重了？它好像不吃了`, '现在就去'],
    [`新年快乐${cat.name}吐血了`, '别等我'],
    [`${cat.name}吐血了祝你新年快乐`, '别等我'],
  ] as const)
    expect((await tell(1002, said)).at(-1)?.message, said).toContain(answer)
})

test('friends don’t all say the same', async () => {
  const { tell } = talks()
  const answers = []
  for (const id of [1002, 1003, 1004]) answers.push((await tell(id, '今天去了河边')).at(-1)?.message)
  expect(new Set(answers).size).toBe(3)
})

test('in a group whoever is named answers, or somebody who isn’t here himself', async () => {
  const { tellGroup } = talks()
  const speakersOn = async (messages: string[]) => {
    const speakers = []
    for (const message of messages) speakers.push(...(await tellGroup(message)).map(({ name }) => name))
    return speakers
  }
  const named = ['@三花大王', '@三花大王 在吗', '三花大王你家猫几岁']
  const others = ['早', '今天几公里', '有人吗', '下雨了']
  expect(await speakersOn(named)).toEqual(named.map(() => '三花大王'))
  expect((await tellGroup('@三花大王 谢谢')).at(-1)?.message).toMatch(/客气/)
  for (const id of groupsOf(service.world)[0]!.members) {
    const person = personById(service.world, id)
    if (person.name !== '海边的贵宾犬') signInAs(service.world, person)
  }
  expect(await speakersOn([...named, ...others])).toEqual(others.map(() => '海边的贵宾犬'))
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
