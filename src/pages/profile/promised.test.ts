/*
 * Gives `doWithLittle` pages whose replies carry only a few fields, and the words that have to
 * appear all the same. `replies` are keyed by path, and `does` taps its way to the list in
 * question before `sees` is looked for.
 */
import { pages } from '@/components/pages'
import { doWithLittle } from '@tests/promised'

const author = { name: '阿布今天洗澡了吗', portraitImage: '/content/heads/dog-face.png', decorationImage: '', isVip: 0 }
/**
 * One page in all, so a list has no reason to ask for another.
 */
const page = { totalPage: 1 }

doWithLittle([
  {
    name: "somebody's profile",
    open: pages.otherUser(1003),
    replies: { '/appUser/getUserMessage': { ...author, petMasterId: 'abu', fansCount: 2, petList: [] } },
    sees: [author.name, 'TA还没有添加宠物'],
  },
  {
    name: "somebody's help question",
    open: pages.otherUser(1003),
    replies: {
      '/appUser/getMyHelp': {
        date: [{ ...author, id: 1, circleTypeId: 5, titleName: '狗狗怕打雷', value: '躲床底', totalReply: 2 }],
        page,
      },
    },
    does: (app) => app.tap('求助'),
    sees: [new RegExp(`${author.name}.*狗狗怕打雷`)],
  },
  {
    name: 'the collection',
    open: pages.collection,
    replies: {
      '/appUser/getMyCollection': {
        date: [{ ...author, userId: 1003, id: 1, titleName: '冻干值得买', contentGuide: '一天三颗', sonType: 4 }],
        page,
        totalSon: 1,
      },
    },
    async does(app) {
      await app.tap(/^帖子/)
      await app.tap('种草')
    },
    sees: [/休闲娱乐.*冻干值得买/],
  },
])
