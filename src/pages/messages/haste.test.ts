/*
 * Describes two deletions to outliveHaste, one of chats and one of notices, each done to two rows
 * in quick succession. Both share the same swipe, and both ask the service afterwards which rows
 * have gone, so the outcome is judged by its data and not by the screen.
 */
import { pages } from '@/components/pages'
import { outliveHaste } from '@tests/haste'
import type { TestApp } from '@tests/kit'

/** One after the other, without waiting. */
async function remove(app: TestApp, name: string) {
  // A row's name may begin with its unread count, as in 3条未读; the anchor keeps a name quoted
  // further on from matching.
  const row = await app.find(new RegExp(`^(\\d+ ?条未读 ?)?${name}`))
  await app.drag(row, -60, 0)
  const buttons = [...row.closest('li, .card')!.querySelectorAll('button')]
  buttons.find(({ textContent }) => textContent!.trim() === '删除')!.click()
}

/**
 * Turns the remaining names into the deleted ones: if only 三花大王 is left, the result is 阿布今天洗澡了吗.
 */
const missingIn = (names: string[], values: string[]) =>
  values.filter((value) => !names.some((name) => name.startsWith(value)))

const people: [string, string] = ['三花大王', '阿布今天洗澡了吗']
const notices: [string, string] = ['版本更新', '周三会员日']

outliveHaste([
  {
    name: 'the deletion of two chats',
    on: pages.letters,
    write: remove,
    values: people,
    path: '/appUser/editAppChat',
    async held(ask) {
      const { data } = await ask('/appUser/getAppChatList', { userId: 1001, version: 1 })
      return missingIn(
        data.date.map(({ OtherInfo }: { OtherInfo: { name: string } }) => OtherInfo.name),
        people,
      )
    },
    creates: true,
  },
  {
    name: 'the deletion of two notices',
    on: pages.systemNotices,
    write: remove,
    values: notices,
    path: '/appPet/deleteMessage',
    async held(ask) {
      // A page of 100 keeps a remaining notice from being taken for deleted because it stands on a
      // later page.
      const { data } = await ask('/appUser/getAppMessageByType', { type: 1, pageNo: 1, pageSize: 100 })
      return missingIn(
        data.data.map(({ title }: { title: string }) => title),
        notices,
      )
    },
    creates: true,
  },
])
