/*
 * Describes three saves of group data to outliveHaste: how to write one of two values, which
 * request carries it, and how to ask the service what it holds afterwards. Reading back goes
 * through the service and not the page.
 */
import { pages } from '@/components/pages'
import { outliveHaste } from '@tests/haste'
import type { askAs } from '@tests/service'

/** The reader is its owner. */
async function findOwnGroup(ask: ReturnType<typeof askAs>): Promise<{ id: number; name: string; img: string }> {
  // The list doesn't say who owns a group, so the details are asked for one by one until the first
  // own group turns up.
  const { data } = await ask('/appUser/getChatGroupList')
  for (const group of data.data)
    if ((await ask('/appUser/getChatGroupById', { groupId: group.id })).data.isOwner) return group
  throw new Error('The reader owns no group')
}

/** By their places on the page. */
const pictures: Record<string, string> = { 头像2: 'paw-prints', 头像3: 'hamster' }

outliveHaste([
  {
    name: 'a new group',
    on: pages.memberChooser(),
    async write(app, name) {
      await app.tap('橘子汽水')
      await app.tap('兽医小林')
      await app.tap('确定（2）')
      await app.type('名称', name)
    },
    send: '保存',
    values: ['周末搭子', '晨跑搭子'],
    path: '/appUser/inviteChatGroup',
    // A new group is added beside the others, so all names are returned and not a single value.
    held: async (ask) => (await ask('/appUser/getChatGroupList')).data.data.map(({ name }: { name: string }) => name),
    creates: true,
  },
  {
    name: 'the name of a group',
    on: async (ask) => pages.groupSettings((await findOwnGroup(ask)).id),
    async write(app, name) {
      await app.type('请输入群聊名称', name)
      ;(await app.find('请输入群聊名称')).dispatchEvent(new Event('change'))
    },
    values: ['遛猫小分队', '遛兔小分队'],
    path: '/appUser/editChatGroup',
    held: async (ask) => (await findOwnGroup(ask)).name,
  },
  {
    name: 'the picture of a group',
    on: async (ask) => pages.groupPicture((await findOwnGroup(ask)).id, {}),
    write: (app, picture) => app.tap(picture),
    values: ['头像2', '头像3'],
    path: '/appUser/editChatGroup',
    // Turns the stored address back into the label that was tapped: one containing hamster gives
    // 头像3.
    async held(ask) {
      const { img } = await findOwnGroup(ask)
      return Object.keys(pictures).find((picture) => img.includes(pictures[picture]!))
    },
  },
])
