import { pages } from '@/components/pages'
import { outliveHaste } from '@tests/haste'

const id = 8008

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
    held: async (ask) =>
      (await ask('/appCircle/getCircleReplay', { circleId: id, version: 1, pageNo: 1, pageSize: 10 })).data.data.map(
        ({ content }: { content: string }) => content,
      ),
    creates: true,
  },
])
