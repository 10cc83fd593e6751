/*
 * Gives outliveHaste two cases, writing a comment and deleting one, each with its path, its two
 * values and a way to read back what the service holds.
 */
import { pages } from '@/components/pages'
import { outliveHaste } from '@tests/haste'
import type { askAs } from '@tests/service'

const id = 8008

const getWritten = async (ask: ReturnType<typeof askAs>): Promise<string[]> =>
  (await ask('/appCircle/getCircleReplay', { circleId: id, version: 1, pageNo: 1, pageSize: 10 })).data.data.map(
    ({ content }: { content: string }) => content,
  )

/** As they stand in the thread. */
const own = ['三号', '二号', '一号']

outliveHaste([
  {
    name: 'a comment',
    on: pages.item({ id, kind: 'parkPost' }),
    async write(app, words) {
      await app.type('写评论', words)
      await app.tap('发送')
    },
    values: ['第一句', '第二句'],
    path: '/appCircle/appUserReplay',
    held: getWritten,
    creates: true,
  },
  {
    name: 'a deleted comment',
    async on(ask) {
      // Written in reverse, so that 一号 is the oldest and stands last, as in `own`.
      for (const content of own.toReversed()) await ask('/appCircle/appUserReplay', { id, version: 1, content })
      return pages.item({ id, kind: 'parkPost' })
    },
    async write(app, words) {
      await app.see(words)
      // One author wrote all three, so the position picks the button: 2 for 一号, then still 0 for
      // 三号.
      await app.tap('豆豆的铲屎官的评论的更多操作', own.indexOf(words))
      await app.tap('删除')
      await app.tap('取消')
    },
    values: ['一号', '三号'],
    path: '/appCircle/delCircleReplay',
    // What counts as held here is what has gone from the thread.
    async held(ask) {
      const left = await getWritten(ask)
      return own.filter((words) => !left.includes(words))
    },
    creates: true,
  },
])
