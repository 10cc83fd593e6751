/*
 * Lists six actions of the chat pages for outliveLosses, each with the way to its page, the tap or
 * steps that send it, its request, a count of its effect and a sign that it is done. The counts
 * are asked from the service, so they show what really happened there. Each is built to rise with
 * success.
 */
import { pages } from '@/components/pages'
import { notices } from '@/platform/dialogs'
import { groupsOf } from '@service/subjects/groups'
import type { TestApp } from '@tests/kit'
import { outliveLosses } from '@tests/lost'
import { readText } from '@tests/person'

/**
 * The type of the ask function is taken from the parameter of count, so it follows outliveLosses
 * when that changes.
 */
type Ask = Parameters<Parameters<typeof outliveLosses>[0][number]['count']>[0]

/** The reader is its owner. */
const groupIn = ({ service }: TestApp) => groupsOf(service.world).find(({ name }) => name === '每日遛狗打卡群')!

const getGroups = async (ask: Ask): Promise<{ id: number; name: string }[]> =>
  (await ask('/appUser/getChatGroupList')).data.data

/**
 * The group is found by name in the reader's own list, so this throws if she is no longer in it.
 */
async function countMembers(ask: Ask): Promise<number> {
  const { id } = (await getGroups(ask)).find(({ name }) => name === '每日遛狗打卡群')!
  return (await ask('/appUser/getAllGroupMembers', { groupId: id })).data.data.length
}

outliveLosses([
  {
    name: 'a new group',
    async open(app) {
      app.open(pages.memberChooser())
      await app.tap('橘子汽水')
      await app.tap('兽医小林')
      await app.tap('确定（2）')
      await app.type('名称', '周末搭子')
    },
    send: '保存',
    path: '/appUser/inviteChatGroup',
    other: { name: '' },
    count: async (ask) => (await getGroups(ask)).length,
    // The toast is read from the dialogs' own state and has to match exactly.
    done: () => notices.toast?.text === '新建群聊成功',
  },
  {
    name: 'a new member',
    async open(app) {
      app.open(pages.memberChooser('invite', groupIn(app).id))
      await app.tap('橘子汽水')
    },
    send: '确定（1）',
    path: '/appUser/inviteChatGroup',
    count: countMembers,
    done: '添加成员成功',
    once: true,
  },
  {
    name: 'a removed member',
    async open(app) {
      app.open(pages.memberChooser('remove', groupIn(app).id))
      await app.tap('三花大王')
    },
    send: '移出（1）',
    path: '/appUser/removedChatGroup',
    // Negated because a removal lowers the number: from 5 members to 4 the count goes from -5 to
    // -4, a rise of one like that of an addition.
    count: async (ask) => -(await countMembers(ask)),
    done: ({ screen }) => !readText(screen).includes('三花大王'),
    once: true,
  },
  {
    name: 'a new name of a group',
    open: (app) => app.open(pages.groupSettings(groupIn(app).id)),
    // The field has no button to tap, so sending means typing and then firing the change event.
    async send(app) {
      await app.type('请输入群聊名称', '遛猫小分队')
      ;(await app.find('请输入群聊名称')).dispatchEvent(new Event('change'))
    },
    path: '/appUser/editChatGroup',
    count: async (ask) => (await getGroups(ask)).filter(({ name }) => name === '遛猫小分队').length,
    done: '群聊名称已修改',
    once: true,
  },
  {
    name: 'leaving a group',
    open: (app) => app.open(pages.groupSettings(groupIn(app).id)),
    send: '退出群聊',
    path: '/appUser/exitChatGroup',
    // Negated like the members above: one group fewer raises the count by one.
    count: async (ask) => -(await getGroups(ask)).length,
    done: ({ route }) => route === pages.threePartyAgreement,
    once: true,
  },
  {
    name: 'a blocked person',
    open: (app) => app.open('/pages/instantMSG/instantMSG', { id: 1002, name: '三花大王' }),
    async send(app) {
      await app.tap('更多')
      await app.tap('关小黑屋')
    },
    path: '/appRules/editUserDarkRoom',
    count: async (ask) => (await ask('/appRules/getUserDarkRoomPerson', { pageNo: 1 })).data.date.length,
    done: /拉黑成功|已在你的小黑屋内/,
    once: true,
  },
])
