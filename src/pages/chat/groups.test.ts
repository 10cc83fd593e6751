/*
 * Plays the group chat pages through a running app against a service whose world the tests read
 * and change directly. Taps and typed text go in through the screen, and the results are checked
 * on the page, in the requests sent and in the world itself. Other people act by socket messages,
 * by requests made in their name or by edits to the world, so the open page has to find out by
 * itself. Each test opens its own app, and the reader is person 1001 unless it says otherwise.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { found } from '@service/common/endpoint'
import { groupsOf } from '@service/subjects/groups'
import { blockedBy } from '@service/subjects/privacy'
import { openApp, settled, type TestApp, until } from '@tests/kit'
import { find } from '@tests/person'
import { answerLate, askAs } from '@tests/service'

const clock = '2026-05-13 10:20'
/**
 * Reads the titles in page order, so names(app)[0] is the top row. While the list is still loading
 * this is an empty array, which is why the checks on it are retried.
 */
const names = (app: TestApp) =>
  [...app.screen.querySelectorAll('li .text-30.font-semibold')].map((name) => name.textContent)

test('a group is made with two friends, used, muted and left', async () => {
  const app = await openApp(pages.groups, { clock })
  await until(() => expect(names(app)).toHaveLength(3))
  await app.tap('新建群聊')
  await app.tap('橘子汽水')
  await app.tap('确定（1）')
  // One friend and the reader make two, so the tap is turned down. The chooser keeps the tick, and
  // the next friend brings the button to 2.
  await app.see('群聊人数不得小于三人')
  await app.tap('兽医小林')
  await app.tap('确定（2）')
  // These are 18 characters, of which the first 15 are kept. The & and # are in the kept part
  // because both would break a name put unescaped into a URL.
  await app.type('名称', '橘猫 & 医生#1，名字长过十五个字')
  await app.tap('保存')
  await app.see('新建群聊成功')
  // The chooser is still on screen after the success message, and a button left enabled could make
  // the same group twice.
  expect((await app.find('确定（2）')).matches(':disabled')).toBe(true)
  await app.wait(2000)
  const name = '橘猫 & 医生#1，名字长过十'
  await until(() => expect(names(app)[0]).toBe(name))
  // A null groupId asks for a new group. The ids are those of the two friends, without the
  // reader's own.
  expect(app.sent('/appUser/inviteChatGroup')).toMatchObject([{ groupId: null, name, userIds: [1004, 1005] }])

  await app.tap(/橘猫/)
  await app.see(/豆豆的铲屎官 邀请 橘子汽水、兽医小林 加入了群聊/)
  // The line break at the end sends the message and isn't part of what is sent.
  await app.type('输入消息', '大家好\n')
  const group = found(groupsOf(app.service.world).find((group) => group.name === name))
  const groupId = group.id
  await until(() =>
    expect(app.sent('/exchange/sendGroupMessage')).toEqual([
      { groupId: String(groupId), message: '大家好', type: '1' },
    ]),
  )

  const { id, head } = app.service.world.people[3]
  const frame = { type: 1, userId: id, header: head, name: '橘子汽水' }
  // The message for another group goes first over the same socket. Once 喵 is on the page, the
  // other has had its turn, so its absence means that it was left out and not that it is late.
  app.sockets.at(-1)!.send(JSON.stringify({ ...frame, message: '别的群', groupId: groupId + 1 }))
  app.sockets.at(-1)!.send(JSON.stringify({ ...frame, message: '喵', groupId }))
  await app.see(/橘子汽水 喵/)
  await app.gone('别的群')

  // Two leftovers are made here, a message that failed and a draft that was never sent. Both are
  // looked for after the reader has left and come back.
  app.service.refuse('/exchange/sendGroupMessage')
  await app.type('输入消息', '没人听见\n')
  await app.see('重发')
  await app.type('输入消息', '没写完')
  await app.tap('群聊设置')
  await app.tap('消息免打扰')
  await until(async () => expect((await app.find('消息免打扰')).ariaChecked).toBe('true'))
  await app.tap('退出群聊')
  await app.at(pages.groups)
  await until(() => expect(names(app)).toHaveLength(3))

  // Somebody brings her back.
  group.members.push(1001)
  // The log of the group still tells that she left, but the failed message and the draft have to
  // be gone.
  app.open(pages.groupChat(group))
  await app.see('退出了群聊')
  await app.gone('没人听见')
  expect(((await app.find('输入消息')) as HTMLTextAreaElement).value).toBe('')
})

test('who can’t be invited any more is named, and doesn’t keep a group from being made', async () => {
  const app = await openApp(pages.groups, { clock })
  await app.tap('新建群聊')
  for (const name of ['橘子汽水', '兽医小林', '三花大王']) await app.tap(name)
  await app.tap('确定（3）')
  // The block comes after the ticks, so the chooser still offers 三花大王 and only the service can
  // object. Her tick is then dropped, the count falls from 3 to 2, and a second tap on 保存 sends
  // the two who remain.
  blockedBy(app.service.world, found(app.service.world.people[1])).add(1001)
  await app.tap('保存')
  await app.see('三花大王暂时不接受你的邀请')
  await app.see('确定（2）')
  await app.tap('保存')
  await app.see('新建群聊成功')
  expect(app.sent('/appUser/inviteChatGroup').at(-1)).toMatchObject({ userIds: [1004, 1005] })
})

// An owner sees 16 members at most and anybody else 17. The link to all members appears only when
// some are cut off: 18 of 17 shows it, 17 of 17 doesn't.
test.each([
  { isOwner: true, count: 20, shown: 16 },
  { isOwner: false, count: 17, shown: 17 },
  { isOwner: false, count: 18, shown: 17 },
])('the settings of a group: %o', async ({ isOwner, count, shown }) => {
  const app = await openApp(pages.groupSettings(5), {
    before({ world }) {
      const others = world.people.slice(1, count).map(({ id }) => id)
      // Whoever comes first in members is the owner. The slice yields count - 1 others, so that
      // the reader makes up the full count.
      const members = isOwner ? [1001, ...others] : [...others, 1001]
      groupsOf(world).push({ id: 5, name: '遛狗', img: 'a.png', members, log: [] })
    },
  })
  await app.see('群聊名称')
  expect(app.screen.querySelectorAll('.grid .truncate')).toHaveLength(shown)
  expect(app.screen.innerText.includes('查看全部成员')).toBe(count > shown)
  const name = (await app.find('请输入群聊名称')) as HTMLInputElement
  expect([name.readOnly, app.screen.innerText.includes('群聊头像')]).toEqual([!isOwner, isOwner])
  if (!isOwner) return
  app.open(pages.about)
  // Coming back makes the page ask for the group again, and that answer is kept until arrive(). It
  // still carries the old name and must not overwrite what has been typed meanwhile.
  const arrive = await answerLate(app.service, '/appUser/getChatGroupById', { groupId: 5 })
  app.back()
  await app.type('请输入群聊名称', '遛猫')
  arrive()
  await settled()
  expect(name.value).toBe('遛猫')

  const renamed = { id: 5, name: '遛猫', img: 'a.png' }
  app.service.refuse('/appUser/editChatGroup')
  // Typing alone saves nothing; the change event does. After a refusal the field falls back to 遛狗,
  // the last name that was saved.
  name.dispatchEvent(new Event('change'))
  await app.see('没有保存成功，请重试')
  expect(name.value).toBe('遛狗')
  await app.type('请输入群聊名称', '遛猫')
  name.dispatchEvent(new Event('change'))
  // The refused request counts as sent too, hence two equal ones.
  await until(() => expect(app.sent('/appUser/editChatGroup')).toEqual([renamed, renamed]))
  await app.see('群聊名称已修改')
})

test('whoever has the chat open sees how the group is called by now', async () => {
  const app = await openApp(pages.groups, { clock, as: 1 })
  await app.tap(/每日遛狗打卡群/)
  await app.see(/^每日遛狗打卡群/)
  const { id, img } = found(groupsOf(app.service.world).find(({ name }) => name === '每日遛狗打卡群'))
  // The owner renames the group while person 1002 has its chat open. No tap follows, so the new
  // title can only come from the page asking again by itself.
  await askAs(app.service, 0)('/appUser/editChatGroup', { id, name: '西湖遛猫小分队', img })
  await app.wait(10_000)
  await app.see(/^西湖遛猫小分队/)
})

test('whoever has left a group is told so in its chat, here or on another phone', async () => {
  const app = await openApp(pages.groups, { clock })
  const [here, there] = groupsOf(app.service.world).filter(({ members }) => members.includes(1001))
  const leaving = '/appUser/exitChatGroup'
  await app.tap(new RegExp(found(here).name))
  await app.tap('群聊设置')
  // The answer is held so that the reader is back in the chat before her leaving is confirmed. The
  // chat has to notice it when the answer comes in.
  const answer = app.service.hold(leaving)
  await app.tap('退出群聊')
  await until(() => expect(app.sent(leaving)).toHaveLength(1))
  app.back()
  await app.find('输入消息')
  answer()
  await app.see('你已不在这个群聊里')
  app.back()

  await app.tap(new RegExp(found(there).name))
  await app.find('输入消息')
  // The same person leaves by a request of her own, past the app, as a second phone would.
  await askAs(app.service, 0)(leaving, { groupId: found(there).id })
  await app.wait(10_000)
  await app.see('你已不在这个群聊里')
})

test('the owner removes members, but never herself; they are told until she invites them again', async () => {
  const app = await openApp(pages.groups, { clock })
  await app.tap(/每日遛狗打卡群/)
  await app.tap('群聊设置')
  await app.tap('移出成员')
  await app.see('三花大王')
  await app.gone('豆豆的铲屎官')
  await app.tap('移出')
  await app.see('请选择要移出的群成员')
  await app.tap('三花大王')
  // The search hides 三花大王, but her tick stays, as the 1 on the button shows.
  await app.type('搜索群成员', '阿布')
  await app.wait(500)
  await app.gone('三花大王')
  app.service.drop('/appUser/removedChatGroup')
  // The first request fails only when lose() is called. Until then the choice is frozen, and
  // afterwards the page repeats the same removal without another tap, which makes two equal
  // requests.
  const lose = app.service.hold('/appUser/removedChatGroup')
  await app.tap('移出（1）')
  await until(() => expect(app.sent('/appUser/removedChatGroup')).toHaveLength(1))
  // Nobody else can be ticked as if he were meant too.
  expect(() => find(app.screen, /^阿布/)).toThrow()
  lose()
  await app.see('删除成员成功')
  const removal = expect.objectContaining({ removeUserIds: [1002] })
  expect(app.sent('/appUser/removedChatGroup')).toEqual([removal, removal])
  // With the search emptied, a missing 三花大王 means that she has left the list and isn't just
  // filtered out.
  await app.type('搜索群成员', '')
  await app.wait(500)
  await app.see('阿布')
  await app.gone('三花大王')

  const group = found(groupsOf(app.service.world).find(({ name }) => name === '每日遛狗打卡群'))
  const [owner, removed] = [askAs(app.service, 0), askAs(app.service, 1)]
  const notices = async () => (await removed('/appUser/getUserGroupMessage')).data.data
  expect(await notices()).toMatchObject([{ groupName: group.name }])
  // An existing groupId adds people to that group, and the notice of the removal disappears with
  // it.
  await owner('/appUser/inviteChatGroup', { groupId: group.id, userIds: [1002], name: '', img: '' })
  expect(await notices()).toEqual([])
  for (const message of ['欢迎回来', '今天几公里？'])
    await owner('/exchange/sendGroupMessage', { groupId: group.id, message, type: 1 })
  // Both messages came after her return and count as unread. The empty object matches any second
  // group, but the length of the list is still checked.
  expect((await removed('/appUser/getChatGroupList')).data.data).toMatchObject([{ unread: 2 }, {}])
})
