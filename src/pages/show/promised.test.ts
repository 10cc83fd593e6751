/*
 * Opens pages on replies written by hand that carry few fields, and checks that the pages still
 * show what matters. The small objects at the top are spread into the replies, and each entry
 * overrides what its case needs. An entry may act on the page first and may also name what has to
 * be sent.
 */
import { pages } from '@/components/pages'
import { doWithLittle } from '@tests/promised'

const author = { userId: 1002, name: '阿布今天洗澡了吗', portraitImage: '/content/heads/dog-face.png' }
const post = { title: '第一次出海', value: '浪有点大', urls: [], labels: '', address: '', createTime: '3分钟前' }
const detail = { ...post, patUser: author }
const thread = { data: [], allTotal: 0, page: { totalPage: 1 } }
/**
 * A top comment names itself in `relayId`. The reply in the unfolding case overrides it with 1,
 * the comment that it belongs to.
 */
const comment = (id: number, content: string) => ({ id, relayId: id, userMessage: author, content, createTime: '刚刚' })

/**
 * The shared post is spread first, so that the row's own title wins over it. `checkGive` and
 * `checkCollection` are numbers here, not booleans.
 */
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

/** What the service says of a video. */
const video = { user: author, replyCount: 7 }

doWithLittle([
  {
    name: "a post's page",
    open: pages.post(7001),
    replies: { '/appCircle/getAppPatById': detail, '/appCircle/getCircleReplay': thread },
    sees: ['第一次出海', '浪有点大', author.name],
  },
  {
    name: 'replies that unfold under a post',
    open: pages.post(7001),
    replies: {
      '/appCircle/getAppPatById': detail,
      '/appCircle/getCircleReplay': { ...thread, data: [{ ...comment(1, '等你回来'), sonTotal: 3, sonList: [] }] },
      '/appCircle/getCircleSonReplay': { data: [{ ...comment(2, '回来啦'), relayId: 1, type: 2 }] },
    },
    // The label counts by `sonTotal`, which is 3, although `sonList` is empty; the replies
    // themselves come with the tap.
    does: (app) => app.tap('展开3条评论'),
    sees: ['回来啦'],
  },
  {
    name: 'a comment over a video, which the list does not know yet',
    open: pages.video('', { kind: 2, id: 7001 }, true),
    replies: {
      '/appCircle/getCircleMessage': video,
      '/appCircle/getCircleReplay': { data: [comment(1, '等你回来')] },
      '/appCircle/appUserReplay': { ...comment(2, '已经到家'), code: 200 },
    },
    // The thread's reply knows only the first comment, so the new one can only come from the
    // answer to sending it.
    async does(app) {
      await app.see('等你回来')
      // Waits for the 7 before the number is changed below; otherwise the later check could pass
      // with a number that was read only once.
      await app.find(`评论 ${video.replyCount}`)
      // Others write, too.
      video.replyCount += 2
      await app.tap('说点什么', 1)
      await app.type('写评论', '已经到家')
      await app.tap('发表')
      // The object in `replies` is the one that was changed, so this is 9. Adding his own comment
      // to the 7 would give 8: the page has to ask the service again.
      await app.find(`评论 ${video.replyCount}`)
    },
    sees: [/已经到家.*等你回来/],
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
    name: 'a sheet of all answers, whose rows name their writers themselves',
    open: pages.item({ id: 1, kind: 'question' }),
    replies: {
      '/appCircle/getAppCircle': { id: 1, titleName: '狗狗怕打雷', value: '躲在床底', time: '昨天', user: author },
      '/appCircle/getCircleReplay': { ...thread, data: [{ ...comment(1, '放点音乐'), sonTotal: 3, sonList: [] }] },
      '/appCircle/getCircleSonReplay': {
        data: [{ ...comment(2, '好多了'), userId: 1003, userMessage: { name: '刺猬先生' }, replyId: 1, type: 1 }],
        page: { totalPage: 1, totalNum: 1 },
      },
    },
    // In the sheet `userMessage` holds just a name, and the writer's id stands beside it. The
    // parent is named by `replyId` in place of `relayId`, which still carries the row's own id.
    does: (app) => app.tap('查看全部评论'),
    sees: [/刺猬先生.*好多了/],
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
    // The answer brings a code and the score but not the comment, so the page must manage without
    // its text and writer.
    async does(app) {
      await app.type('写评论', '想再去一次')
      await app.tap('发送')
    },
    sees: [/评论\+2成长值/],
    sent: { '/appCircle/appUserReplay': { content: '想再去一次' } },
  },
])
