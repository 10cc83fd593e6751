/*
 * Drives the service through its endpoints and checks what chats, groups and the help desk give
 * back. Requests go out as people chosen by their position in the world, while a chat socket
 * gathers what reaches them. Each test starts on a fresh service, so letters, blocks and groups
 * don't leak from one into the next. Tests about answers that come by themselves fake the timer
 * and move it on after each message. A response code of 0 stands for success, and refusals are
 * checked only as some other code.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { askAs } from '@tests/service'
import { chatBetween, chatsOf, helpDesk } from './chats'
import { signInAs } from '../areas/signIn'
import { deskGuide, deskReminder } from '../demo/answers'
import { found } from '../common/endpoint'
import { createService, type LocalService } from '../index'
import { groupsOf } from './groups'
import { personById } from './people'
import { blockedBy } from './privacy'

/**
 * The helpers read this at the moment they are called, so whoever replaces it within a test has to
 * do so before calling them.
 */
let service: LocalService
beforeEach(() => {
  service = createService()
})

/** What a person's open chat hears. */
function listen(position: number) {
  // The array is live: frames that arrive later are still added to it after it was returned. The
  // position counts from 0 and ids from 1001, so position 10 is person 1011.
  const heard: { message?: string; groupId?: number; name?: string }[] = []
  const { world } = service
  const [token, person] = [...world.tokens].find(([, { id }]) => id === found(world.people[position]).id)!
  service.connect(`/ws/asset/${person.id}`, token, { send: (text) => heard.push(JSON.parse(text)), close() {} })
  // Takes off the first frame if one came on connecting, so that tests see only what follows.
  heard.shift()
  return heard
}

/**
 * With type 1 and no repostId, wordsOf takes the message as the person's own words.
 */
const text = (otherId: number, message: string) => ({ otherId, message, type: 1, version: 1, repostId: 0 })

test('a letter reaches its reader alone, counts until it was read, and comes back when he deletes the chat', async () => {
  const [writer, reader, other] = [askAs(service, 10), askAs(service, 11), askAs(service, 12)]
  const [atWriter, atReader, atOther] = [listen(10), listen(11), listen(12)]
  const unread = async (ask: typeof reader) =>
    (await ask('/appUser/getAppMessage')).data.date.find(({ type }: { type: number }) => type === 7).num
  const list = async () => (await reader('/appUser/getAppChatList', { userId: 1012, version: 1 })).data.date

  await writer('/exchange/sendOne', text(1012, '在吗'))
  expect([atWriter, atReader, atOther]).toMatchObject([[], [{ message: '在吗', userId: 1011 }], []])
  // The writer stays at 0 because unreadIn skips a person's own letters.
  expect([await unread(writer), await unread(reader)]).toEqual([0, 1])
  const [{ roomId, unreadCount }] = await list()
  expect(unreadCount).toBe(1)
  await reader('/exchange/checkMessage', { otherId: 1011 })
  expect(await unread(reader)).toBe(0)

  // Type 2 deletes the chat for the reader alone. The next letter brings it back, but the history
  // then starts behind the deletion and holds one letter instead of two.
  await reader('/appUser/editAppChat', { version: 1, roomId, type: 2 })
  expect(await list()).toEqual([])
  await writer('/exchange/sendOne', text(1012, '还在吗'))
  const history = { userId: 1012, sendUserId: 1011, pageNo: 1, pageSize: 10, version: 1 }
  const rows = (await reader('/appUser/getAppChatBySendUser', history)).data.date
  expect(rows.flatMap(({ chatLogs }: { chatLogs: unknown[] }) => chatLogs)).toMatchObject([{ message: '还在吗' }])
  // A third person sends the very same query, with the reader's userId in it, and must be refused:
  // the asker counts, not the id in the body.
  expect((await other('/appUser/getAppChatBySendUser', history)).code).not.toBe(0)
})

test('who takes letters only from people he follows gets the answers to his own', async () => {
  const [writer, other] = [askAs(service, 10), askAs(service, 11)]
  // Without this, a follow could let the letters through and hide whether an answer did.
  found(service.world.people[10]).follows.clear()
  // Sent while letters are still let in, so a chat exists before the setting changes. It holds
  // only the sender's own letter, which opens nothing: mayChat looks for one by the person written
  // to.
  await other('/exchange/sendOne', text(1011, '在吗'))
  await writer('/appUser/editUserSettings', { setting: 6, num: 2 })
  // Asks beforehand and then really sends, and both must agree, so the check can't promise
  // something that sending refuses.
  async function reachesWriter() {
    const { data } = await other('/appUser/checkUserHashChat', { otherId: 1011 })
    const isSent = (await other('/exchange/sendOne', text(1011, '在'))).code === 0
    expect(isSent).toBe(data.code === 200)
    return isSent
  }
  expect(await reachesWriter()).toBe(false)
  await writer('/exchange/sendOne', text(1012, '在吗'))
  expect(await reachesWriter()).toBe(true)
  // The same call blocks and unblocks, so the order of calls matters. A block outweighs the
  // earlier answer, and since the letters stay, lifting it opens the way again.
  const turnBlock = () => writer('/appRules/editUserDarkRoom', { otherId: 1012 })
  await turnBlock()
  expect(await reachesWriter()).toBe(false)
  await turnBlock()
  expect(await reachesWriter()).toBe(true)
})

test('the help desk names only pages and buttons that the app has', () => {
  // Raw source text, not modules: names are looked for in the files as written.
  const answers = import.meta.glob<string>(['../demo/answers.ts', './invitations.ts'], {
    query: '?raw',
    import: 'default',
    eager: true,
  })
  // Tests are left out, or a name that stands only in a test would count as part of the app.
  const app = Object.values(
    import.meta.glob<string>(['/src/**/*.{ts,vue}', '!/src/**/*.test.ts'], {
      query: '?raw',
      import: 'default',
      eager: true,
    }),
  ).join()
  // Names with a $ are skipped, since a template fills them in only at run time.
  const named = Object.values(answers).flatMap((text) =>
    [...text.matchAll(/「([^「」$]+)」/g)].map(([, name = '']) => name),
  )
  // Guards the next check, which would also pass if the pattern found no names at all.
  expect(named.length).toBeGreaterThan(12)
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
/**
 * Needs as many messages as the list above, ten each, because the answers to both are compared as
 * whole lists.
 */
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
  // Only setTimeout is faked. The clock behind Date.now goes on as usual, so letters keep real
  // times.
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  onTestFinished(() => void vi.useRealTimers())
  const [ask, heard] = [askAs(service, 0), listen(0)]
  const hear = async (path: string, body: object) => {
    await ask(path, body)
    // Goes well past the 1500 ms that answerLater waits. The request has to be awaited first, or
    // there would be no timer yet to run.
    vi.advanceTimersByTime(5000)
    // Empties the shared array, so each call returns only the answers to its own message.
    return heard.splice(0)
  }
  const group = found(groupsOf(service.world)[0])
  return {
    ask,
    tell: (person: number, message: string, version = 1) =>
      hear('/exchange/sendOne', { ...text(person, message), version }),
    tellGroup: (message: string, type = 1) => hear('/exchange/sendGroupMessage', { groupId: group.id, message, type }),
  }
}

// An id of 0 marks the group, which has no single person to write to. The pattern must match every
// answer, not just one of them.
test.each([
  ['a friend', 1002, 1, /急/],
  ['a doctor whom somebody knows', 1005, 1, /急/],
  ['a group', 0, 1, /急/],
  ['a doctor', 302, 2, /现在就?去|填写病宠信息/],
  ['the help desk', helpDesk, 1, /现在就去最近的医院/],
])(
  '%s says the same whatever he is told, and puts no guess in the place of a doctor',
  async (_, id, version, sends) => {
    // Each run gets its own service, because nextOf goes by what was said before: on a used one
    // the second list would begin further on in the lines.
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
    // Silence would pass the checks below, so at least one answer per message is required.
    expect(answers.length).toBeGreaterThanOrEqual(ill.length)
    expect(answers.filter((answer) => !answer?.match(sends))).toEqual([])
    // Compares each answer with its follower. Only the reminder of the help desk may come twice in
    // a row.
    const repeated = answers.filter((answer, place) => answer === answers[place + 1])
    expect(repeated.filter((answer) => answer !== deskReminder)).toEqual([])
  },
)

test('the help desk shows the ways once a day, and again to whoever has deleted the chat', async () => {
  const { tell, ask } = talks()
  const { id } = chatBetween(service.world, 1, 1001, helpDesk)
  // Both rounds begin with a deletion, so the second shows that the guide returns on the same day,
  // followed by reminders again.
  for (let time = 0; time < 2; time++) {
    await ask('/appUser/editAppChat', { version: 1, roomId: id, type: 2 })
    for (const answer of [deskGuide, deskReminder, deskReminder])
      expect(await tell(helpDesk, '我的订单到哪了')).toMatchObject([{ message: answer }])
  }
})

test('friends don’t all say the same', async () => {
  const { tell } = talks()
  const answers = []
  // Takes the last thing heard from each friend; three different texts make a set of 3.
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
  // The name counts with or without the @, and exactly one answer comes for each message.
  expect(await speakersOn(named)).toEqual(named.map(() => '三花大王'))
  for (const id of groupsOf(service.world)[0]!.members) {
    const person = personById(service.world, id)
    // Whoever is signed in no longer counts as played, which leaves one member to answer.
    if (person.name !== '海边的贵宾犬') signInAs(service.world, person)
  }
  // Seven messages give four answers: the three that name a signed-in member stay without one.
  expect(await speakersOn([...named, ...others])).toEqual(others.map(() => '海边的贵宾犬'))
})

test('whom somebody has blocked writes no letters; only the owner changes a group', async () => {
  const [blocked, owner] = [askAs(service, 1), askAs(service, 0)]
  blockedBy(service.world, service.world.people[0]).add(1002)
  // The block must hold for either kind of chat and also when the version is missing.
  for (const version of [1, 2, undefined])
    expect((await blocked('/exchange/sendOne', { ...text(1001, '喂'), version })).code, String(version)).not.toBe(0)

  const [group] = (await owner('/appUser/getChatGroupList')).data.data
  const change = { id: group.id, name: '改名', img: '' }
  expect((await blocked('/appUser/editChatGroup', change)).code).not.toBe(0)
  expect((await owner('/appUser/editChatGroup', change)).code).toBe(0)
  // Once removed, the guest can't read the log any more, but his messages still show the group,
  // under its new name.
  await owner('/appUser/removedChatGroup', { groupId: group.id, removeUserIds: [1002] })
  expect((await blocked('/appUser/getChatGroupLog', { groupId: group.id, pageNo: 1 })).code).not.toBe(0)
  expect((await blocked('/appUser/getUserGroupMessage')).data.data).toMatchObject([{ groupName: '改名' }])
})

test('a group takes each guest once, no stranger, and nobody who has blocked the one who invites', async () => {
  const ask = askAs(service, 0)
  const { people } = service.world
  // Makes 1003 somebody the inviter follows, so that he is no stranger further down.
  people[0].follows.add(1003)
  const invite = (userIds: number[], groupId?: number) =>
    ask('/appUser/inviteChatGroup', { userIds, groupId, name: '遛狗', img: '' })
  const group = async () =>
    (await ask('/appUser/getChatGroupList')).data.data.find(({ name }: { name: string }) => name === '遛狗')
  const members = async () =>
    (await ask('/appUser/getAllGroupMembers', { groupId: (await group()).id })).data.data.map(
      ({ userId }: { userId: number }) => userId,
    )

  // The inviter and one guest named twice are only two people, too few for a group. With 1003
  // added it works, and the doubled id still gives one member.
  expect((await invite([1001, 1002, 1002])).code).not.toBe(0)
  expect(await group()).toBeUndefined()
  await invite([1001, 1002, 1002, 1003])
  expect(await members()).toEqual([1001, 1002, 1003])
  const { id } = await group()
  // 1003 is in the group already and 1004 is named twice, yet the list grows by one.
  await invite([1003, 1004, 1004], id)
  expect(await members()).toEqual([1001, 1002, 1003, 1004])

  blockedBy(service.world, people[4]).add(1001)
  // Secures the precondition: 1006 must be refused as a stranger, while 1005 is refused for the
  // block. Each is invited alone, so neither refusal can hide the other.
  expect(people[0].follows.has(1006)).toBe(false)
  for (const guest of [1005, 1006]) expect((await invite([guest], id)).code, String(guest)).not.toBe(0)
  expect(await members()).toEqual([1001, 1002, 1003, 1004])
})

test('there is no chat with oneself or with nobody', async () => {
  const ask = askAs(service, 0)
  const before = chatsOf(service.world).length
  // Oneself, an id that nobody has, and no id at all.
  for (const sendUserId of [1001, 999_999, undefined])
    expect(
      (await ask('/appUser/getAppChatBySendUser', { userId: 1001, sendUserId, pageNo: 1, version: 1 })).code,
      String(sendUserId),
    ).not.toBe(0)
  // chatBetween adds a chat when it finds none, so a refusal that came after it would leave an
  // empty one behind.
  expect(chatsOf(service.world)).toHaveLength(before)
})
