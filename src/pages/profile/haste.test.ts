/*
 * Lists edits of the reader's own things for `outliveHaste`, each with two different values to
 * write. A row says which page to open, how a value is written, what sends it and to which path;
 * where `send` is absent, the last tap in `write` sends. `held` then asks the service what it
 * keeps and puts the answer into the same words as `values`. The names listed at the top must
 * match what the demo world holds, because positions and missing rows are worked out from them.
 */
import { pages } from '@/components/pages'
import { complaintsOf } from '@service/subjects/complaints'
import { outliveHaste } from '@tests/haste'
import type { askAs } from '@tests/service'

const person = '/appUser/getAppUserMessage'
/** By their places in the picker. */
const heads: Record<string, string> = { 头像2: 'cat-face', 头像3: 'dog-face' }

/** What the demo begins with, in the order of the lists. */
const favourites = ['松果 多层猫爬架', '山野 低温烘焙全价犬粮', '小岛 透气太空包']
const posts = ['第一次带豆豆去游泳，它居然会！', '豆豆的屁股上热搜了（在小区群里）']
const parks = ['柯基短腿俱乐部', '异宠研究小组', '布偶仙女下凡处']
const read = ['猫咪换粮七天对照表', '凌晨三点，奶茶准时上班']

interface Row {
  name?: string
  title?: string
  showType?: number
}

/**
 * Turns a list that got shorter into the names that went: if the rows left are the last two parks,
 * the result is the first park alone. An empty list makes every name count as missing.
 */
const missing = (names: string[], left: Row[]) =>
  names.filter((each) => left.every(({ name, title }) => name !== each && title !== each))
const ownPosts = async (ask: ReturnType<typeof askAs>): Promise<Row[]> =>
  (await ask('/appUser/getMyShare', { pageNo: 1, pageSize: 100 })).data.date

outliveHaste([
  {
    name: 'a new name',
    on: pages.profileForm,
    write: (app, name) => app.type('昵称', name),
    send: '保存',
    values: ['柯基队长', '柯基船长'],
    path: '/appUser/updateAppUserInfo',
    held: async (ask) => (await ask(person)).data.name,
  },
  {
    name: 'a new intro',
    on: pages.introForm,
    write: (app, intro) => app.type('介绍一下自己和毛孩子', intro),
    send: '保存',
    values: ['一家三口都是柯基', '一家四口都是柯基'],
    path: '/appUser/updateAppUserInfo',
    held: async (ask) => (await ask(person)).data.des,
  },
  {
    name: 'a new head',
    on: pages.headPicker,
    write: (app, head) => app.tap(head),
    send: '立即更换',
    values: ['头像2', '头像3'],
    path: '/appUser/updateUserHeader',
    // Translates back from the picture's address to the label in the picker; an address with
    // neither picture gives undefined.
    async held(ask) {
      const { portraitImage } = (await ask(person)).data
      return Object.keys(heads).find((head) => portraitImage.includes(heads[head]!))
    },
  },
  {
    name: 'a complaint',
    on: pages.complaint({ of: 'person', id: 1002 }, 7),
    write: (app, reason) => app.type('举报理由', reason),
    send: '提交',
    values: ['冒充我的狗', ''],
    path: '/appUser/appReport',
    // The words are not read back, only counted: exactly one complaint stands for the first value,
    // none or two for undefined.
    held: async (_, { service }) => (complaintsOf(service.world).size === 1 ? '冒充我的狗' : undefined),
    once: true,
  },
  {
    name: 'a favourite that is removed',
    on: pages.favourites,
    write: (app, name) => app.tap('移除收藏', favourites.indexOf(name)),
    // The row goes with the tap: those before it keep their places.
    values: [favourites[2]!, favourites[0]!],
    path: '/goods/delUserShopPing',
    held: async (ask) =>
      missing(favourites, (await ask('/user/getMyShopping', { type: 2, pageNo: 1, pageSize: 100 })).data.data),
    creates: true,
  },
  {
    name: 'who may see a post',
    on: pages.mineTab,
    async write(app, choice) {
      await app.tap('设置这条Show')
      await app.tap(choice)
    },
    values: ['私密', '公开'],
    path: '/appUser/editMyShareStatus',
    // Only the first own post is looked at, the one that `write` taps.
    held: async (ask) => ((await ownPosts(ask))[0]?.showType === 1 ? '公开' : '私密'),
  },
  {
    name: 'a deleted post',
    on: pages.mineTab,
    async write(app, title) {
      // The second post goes first, so the other is still at place 0 when its turn comes.
      await app.tap('设置这条Show', posts.indexOf(title))
      await app.tap('删除')
    },
    values: [posts[1]!, posts[0]!],
    path: '/appUser/editMyShareStatus',
    held: async (ask) => missing(posts, await ownPosts(ask)),
    creates: true,
  },
  {
    name: 'a park that is left',
    on: pages.myParks,
    write: (app, name) => app.tap(`退出${name}`),
    values: [parks[0]!, parks[2]!],
    path: '/appCircle/exitSonCircle',
    held: async (ask) =>
      missing(parks, (await ask('/appUser/getMyCircleMessage', { type: 1, pageNo: 1, pageSize: 100 })).data.date),
    creates: true,
  },
  {
    name: 'an entry taken out of the history',
    on: pages.myParks,
    async write(app, title) {
      await app.tap('浏览记录')
      await app.tap('删除浏览记录')
      await app.tap(`选择${title}`)
    },
    send: /^删除（/,
    values: [read[0]!, read[1]!],
    path: '/appCircle/deleteMyHistory',
    held: async (ask) =>
      missing(read, (await ask('/appUser/getMyCircleMessage', { type: 4, pageNo: 1, pageSize: 100 })).data.date),
    creates: true,
  },
])
