import { confirm } from '@/platform/dialogs'
import { outliveLosses } from '@tests/lost'

/** Of the first demo person. */
const post = 5200

outliveLosses([
  {
    name: 'a post that is deleted from its video',
    async open(app) {
      confirm.answer(async ({ action }) => action!())
      app.open('/pages/css3/index', { src: '/content/videos/hamster_wheel.webm', id: post, version: 2 })
      await app.find('分享')
    },
    async send(app) {
      await app.tap('分享')
      await app.tap('删除')
    },
    path: '/appUser/editMyShareStatus',
    count: async (ask) => (await ask('/appCircle/getAppPatById', { id: post })).code,
    done: ({ route }) => route === '/pages_mine/aaaa/aaaa',
    once: true,
  },
])
