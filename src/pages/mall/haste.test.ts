/*
 * Describes deeds on the shop's pages as data and hands them to `outliveHaste`. A deed names the
 * page it starts on, how it is done with one of two values, the path of its request and, in
 * `held`, how to ask the service what it has now. `held` answers in the same words as `values`, so
 * the two can be compared. The helpers above the table read the service's lists and fix the names
 * that the deeds rely on.
 */
import { pages } from '@/components/pages'
import type { Destination } from '@/platform/navigation/route'
import { found } from '@service/common/endpoint'
import { ordersOf } from '@service/subjects/orders'
import { type Deed, outliveHaste } from '@tests/haste'
import type { askAs } from '@tests/service'

type Ask = ReturnType<typeof askAs>

const linesOf = async (ask: Ask): Promise<{ name: string; des: string; num: number; checked: number }[]> =>
  (await ask('/user/getMyShopping', { type: 1, pageNo: 1, pageSize: 100 })).data.data

/**
 * The first name has to be the first line of the cart: its tick is tapped by this name but read
 * back from the line at place 0.
 */
const inCart = ['咪语 无谷幼猫奶糕', '团团 四季通用宠物窝', '团团 羊奶棒']

/** In the order of their list. */
const wished = ['北岸 循环饮水机', '白昼 内外同驱滴剂']
const wishedGroups = async (ask: Ask): Promise<{ name: string; defaultV: { userCheck: boolean } }[]> =>
  (await ask('/appGoods/appGoodsSpell', { type: 2 })).data.data

/** The reader's reviews of these goods, the newest first. */
const bones = 632
/**
 * A text's place in this list also picks its delete button, so the order must be that of the page.
 */
const ownReviews = ['啃了一下午', '分量比想象中少一点，味道没得说。']

/** What is done to the lines of either cart. */
const linesIn = (cart: string, on: Destination): Deed[] => [
  {
    name: `the count of a line in ${cart}`,
    on,
    // The value isn't used, as each tap adds one piece: a count of 1 becomes 2, then 3.
    write: (app) => app.tap('增加'),
    values: ['2', '3'],
    path: '/goods/editNumberShop',
    held: async (ask) => String((await linesOf(ask))[0]?.num),
  },
  {
    name: `the tick of a line in ${cart}`,
    on,
    // The same box is tapped for both values, so a ticked line goes to 0 and then back to 1.
    write: (app) => app.tap(`选择${inCart[0]}`),
    values: ['0', '1'],
    path: '/goods/editCheckShop',
    held: async (ask) => String((await linesOf(ask))[0]?.checked),
  },
  {
    name: `a line taken out of ${cart}`,
    on,
    write: (app, name) => app.tap(`删除${name}`),
    values: [inCart[0]!, inCart[2]!],
    path: '/goods/delUserShopPing',
    // A deleted line can't be read back, so this tells which of the known names are no longer in
    // the cart.
    async held(ask) {
      const left = await linesOf(ask)
      return inCart.filter((name) => left.every((line) => line.name !== name))
    },
    creates: true,
  },
]

outliveHaste([
  ...linesIn('the cart', pages.cart),
  ...linesIn('the older cart', pages.secondCart),
  {
    name: 'goods put into the cart',
    on: pages.goods(601),
    async write(app, size) {
      await app.tap('加入粮仓')
      await app.tap(size)
    },
    send: '加入粮仓',
    values: ['1.5kg', '3kg'],
    path: '/goods/addUserShopPing',
    held: async (ask) => (await linesOf(ask)).map(({ des }) => des),
    creates: true,
  },
  {
    name: 'goods for a coupon',
    on: '/pages/shopping/single/single?coupId=41',
    write: (app, name) => app.tap(`选择${name}`),
    send: '加入粮仓',
    values: ['团团 老年犬低脂粮', '团团 生日小蛋糕'],
    path: '/goods/addBatchUserShopPing',
    held: async (ask) => (await linesOf(ask)).map(({ name }) => name),
    creates: true,
  },
  {
    name: 'a vote for a group buy',
    on: pages.groupBuys,
    async write(app, name) {
      await app.tap('期望拼单')
      // The vote buttons share their words, so the goods are found by their place in `wished`.
      await app.tap(/投掷/, wished.indexOf(name))
    },
    values: [wished[0]!, wished[1]!],
    path: '/appGoods/appGoodsSpellCheck',
    held: async (ask) => (await wishedGroups(ask)).filter(({ defaultV }) => defaultV.userCheck).map(({ name }) => name),
    creates: true,
  },
  {
    name: 'the claim of a group buy',
    on: pages.groupGoods(4017, 2),
    write: (app) => app.tap('我要认领'),
    values: ['claimed', ''],
    path: '/appGoods/spellReceive',
    // Turns whoever leads the group buy into the word in `values`; without a leader there is
    // nothing to tell.
    held: async (ask) =>
      (await ask('/goods/getGoodsSpell', { id: 4017 })).data.spellMap.leaderId ? 'claimed' : undefined,
    once: true,
  },
  {
    name: 'a deleted review',
    // Doubles the order's first line so that it has two to review. Each review is dated a
    // millisecond before the last, which keeps them in the order of `ownReviews`.
    async on(_, { service: { world } }) {
      const order = found(ordersOf(world, world.people[0]).find(({ lines }) => lines[0].goodsId === bones))
      order.lines.push({ ...order.lines[0] })
      order.reviews = order.lines.map((line, place) => {
        return { line, text: ownReviews[place] ?? '', staffText: '', score: 5, pictures: [], time: Date.now() - place }
      })
      return pages.goodsReviews(bones)
    },
    write: (app, text) => app.tap('删除评价', ownReviews.indexOf(text)),
    values: [ownReviews[0]!, ownReviews[1]!],
    path: '/goods/editGoodsAppraise',
    // As with the cart, a deletion shows in the texts that the service no longer lists.
    async held(ask) {
      const { data } = await ask('/goods/getGoodsAppraise', { id: bones, pageNo: 1, pageSize: 10, type: 0, state: 0 })
      return ownReviews.filter((text) => data.detail.every(({ des }: { des: string }) => des !== text))
    },
    creates: true,
  },
])
