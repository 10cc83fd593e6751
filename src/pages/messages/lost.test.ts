/*
 * Describes three writes to outliveLosses: deleting a chat, deleting a notice and answering a
 * question. Each entry brings the app to the point where the button can be tapped, names the
 * request, and gives a number from the service and a sign on the screen by which the effect is
 * known.
 */
import { pages } from '@/components/pages'
import { notify } from '@service/subjects/notices'
import { isGone, outliveLosses } from '@tests/lost'

type Ask = Parameters<Parameters<typeof outliveLosses>[0][number]['count']>[0]

const getNotices = async (ask: Ask, type: number): Promise<{ title: string; status: number }[]> =>
  (await ask('/appUser/getAppMessageByType', { type, pageNo: 1, pageSize: 100 })).data.data

outliveLosses([
  {
    name: 'a deleted chat',
    async open(app) {
      app.open(pages.letters)
      await app.drag(await app.find(/三花大王/), -60, 0)
    },
    send: '删除',
    path: '/appUser/editAppChat',
    // Negated so that a deletion raises the number, as an answer does below: three chats give -3,
    // two give -2.
    count: async (ask) => -(await ask('/appUser/getAppChatList', { userId: 1001, version: 1 })).data.date.length,
    done: isGone('三花大王'),
    once: true,
  },
  {
    name: 'a deleted notice',
    async open(app) {
      app.open(pages.systemNotices)
      await app.drag(await app.find(/^版本更新/), -60, 0)
    },
    send: '删除',
    path: '/appPet/deleteMessage',
    count: async (ask) => -(await getNotices(ask, 1)).length,
    done: isGone('版本更新'),
    once: true,
  },
  {
    name: 'an answered question',
    async open(app) {
      // Put into the world before the page opens, so that its first list already holds the
      // question.
      notify(app.service.world, { to: 1001, kind: 'familyTree', title: '认亲', answer: () => '已加入族谱' })
      app.open(pages.familyNotices)
      await app.find(/^认亲/)
    },
    send: '同意',
    path: '/appPet/agreePetTree',
    count: async (ask) =>
      (await getNotices(ask, 3)).filter(({ title, status }) => title === '认亲' && status === 2).length,
    // Looks at the first strip alone; without a strip the result is false, not an error.
    done: ({ screen }) => Boolean(screen.querySelector('.strip')?.matches('.gone')),
    once: true,
  },
])
