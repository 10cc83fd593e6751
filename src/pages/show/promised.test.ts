import { pages } from '@/components/pages'
import { doWithLittle } from '@tests/promised'

const author = { userId: 1002, name: '阿布今天洗澡了吗', portraitImage: '/content/heads/dog-face.png' }
const post = { title: '第一次出海', value: '浪有点大', urls: [], labels: '', address: '', createTime: '3分钟前' }
const detail = { ...post, patUser: author }
const thread = { data: [], allTotal: 0, page: { totalPage: 1 } }

const row = (id: number, title: string) => ({
  ...post,
  id,
  title,
  createUser: author,
  checkGive: 0,
  giveList: { total: 0, userList: [] },
  checkCollection: 0,
  collectionList: { total: 0 },
  replyList: { total: 0, data: [] },
})

doWithLittle([
  {
    name: "a post's page",
    open: pages.post(7001),
    replies: { '/appCircle/getAppPatById': detail, '/appCircle/getCircleReplay': thread },
    sees: ['第一次出海', '浪有点大', author.name],
  },
  {
    name: "a help question's page",
    open: pages.item({ id: 1, kind: 'question' }),
    replies: {
      '/appCircle/getAppCircle': { id: 1, titleName: '狗狗怕打雷', value: '躲在床底', time: '昨天', user: author },
      '/appCircle/getCircleReplay': thread,
    },
    sees: ['狗狗怕打雷', '躲在床底'],
  },
  {
    name: 'the feed of followed people',
    open: '/pages/share/share?feed=followed',
    replies: { '/appCircle/getAppPatList': { data: [row(1, '先来'), row(2, '后到')], page: { totalPage: 1 } } },
    sees: [/先来.*后到/],
  },
  {
    name: 'a new comment',
    open: pages.post(7001),
    replies: {
      '/appCircle/getAppPatById': detail,
      '/appCircle/getCircleReplay': thread,
      '/appCircle/appUserReplay': { code: 200, getScore: 2 },
    },
    async does(app) {
      await app.type('写评论', '想再去一次')
      await app.tap('发送')
    },
    sees: [/评论\+2成长值/],
    sent: { '/appCircle/appUserReplay': { content: '想再去一次' } },
  },
])
