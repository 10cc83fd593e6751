/*
 * Describes deeds for `outliveLosses`, each of which must reach the service by one request. `open`
 * brings the app to where only the tap on `send` is left, `count` reads a number from the service,
 * and `done` tells by a text or a check of the app that the deed has ended. The counts are shaped
 * so that a deed that took effect makes them larger, even where something is taken away.
 */
import { pages } from '@/components/pages'
import { found } from '@service/common/endpoint'
import { findByName } from '@service/subjects/goods'
import { ordersOf } from '@service/subjects/orders'
import { cartOf } from '@service/subjects/sales'
import { outliveLosses } from '@tests/lost'
import { readText } from '@tests/person'
import type { askAs } from '@tests/service'

type Ask = ReturnType<typeof askAs>

const cart = pages.cart

const linesOf = async (ask: Ask, type = 1): Promise<{ num: number }[]> =>
  (await ask('/user/getMyShopping', { type, pageNo: 1, pageSize: 100 })).data.data

const piecesIn = async (ask: Ask) => (await linesOf(ask)).reduce((sum, { num }) => sum + num, 0)

const groupOf = async (ask: Ask, id: number) => (await ask('/goods/getGoodsSpell', { id })).data.spellMap

outliveLosses([
  {
    name: 'goods in the cart',
    async open(app) {
      const { goods } = findByName(app.service.world, '北岸 鲣鱼花')
      app.open(pages.goods(goods.id))
      // This tap only opens the choice; the button that sends bears the same words.
      await app.tap('加入粮仓')
    },
    send: '加入粮仓',
    path: '/goods/addUserShopPing',
    count: piecesIn,
    done: '已加入粮仓',
  },
  {
    name: 'goods for a coupon',
    async open(app) {
      app.open('/pages/shopping/single/single', { coupId: 41 })
      await app.tap('选择团团 羊奶棒')
    },
    send: '加入粮仓',
    path: '/goods/addBatchUserShopPing',
    count: piecesIn,
    // Success shows by the move to the cart here, not by a message.
    done: ({ route }) => route === cart,
  },
  {
    name: 'a line taken out of the cart',
    async open(app) {
      const { world } = app.service
      // Ticks the line at place 0 and unticks the others, so that one line is deleted.
      cartOf(world, world.people[0]).forEach((line, place) => (line.checked = !place))
      app.open(cart)
      await app.tap('编辑')
    },
    send: /^删除$/,
    path: '/goods/delUserShopPing',
    // Negated, so that a deletion counts upwards: from 3 lines to 2 is from -3 to -2.
    count: async (ask) => -(await linesOf(ask)).length,
    done: '删除成功',
    once: true,
  },
  {
    name: 'a vote for a group buy',
    open: (app) => app.open(pages.groupGoods(4008, 1)),
    send: '投掷小鱼干',
    path: '/appGoods/appGoodsSpellCheck',
    count: async (ask) => (await groupOf(ask, 4008)).voteNum,
    done: '已投小鱼干',
    once: true,
  },
  {
    name: 'a claimed group buy',
    async open(app) {
      app.open(pages.groupGoods(4017, 2))
      await app.tap('我要认领')
    },
    send: '确认认领',
    path: '/appGoods/spellReceive',
    // A yes or no becomes 1 or 0, so a claim adds one.
    count: async (ask) => Number((await groupOf(ask, 4017)).defaultV.isReceive),
    done: '认领成功',
    once: true,
  },
  {
    name: 'a deleted review',
    async open(app) {
      const { world } = app.service
      const reviews = ordersOf(world, world.people[0]).flatMap((order) => (order.kind === 'goods' ? order.reviews : []))
      const review = found(reviews[0])
      // The list draws only what is near the screen.
      review.time = Date.now()
      app.open(pages.goodsReviews(review.line.goodsId))
      await app.tap('删除评价')
    },
    send: /^删除$/,
    path: '/goods/editGoodsAppraise',
    // Counts the orders without a review, which grow by one when an order loses its only one.
    async count(ask) {
      const { data } = await ask('/user/getMyOrder', { type: 2, state: 1, pageNo: 1, pageSize: 100 })
      return data.goodOrder.filter(({ appraiseCount }: { appraiseCount: number }) => !appraiseCount).length
    },
    // The review's own words must have left the screen.
    done: ({ screen }) => !readText(screen).includes('几乎没有粉尘'),
    once: true,
  },
])
