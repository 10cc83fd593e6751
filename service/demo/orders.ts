import { plainDate } from '@/common/dates'
import type { OrderState } from '@/rules/orderStates'
import { addressesOf } from '../addresses.ts'
import { boughtLine } from '../bought.ts'
import { found } from '../endpoint.ts'
import { findByName, findUnit, type Place } from '../goods.ts'
import { type GroupBuy, groupBuysOf, isFull } from '../offers.ts'
import {
  addReview,
  createOrder,
  newVoucher,
  type Order,
  type OrderKind,
  type OrderLine,
  type OrderLines,
  requestRefund,
  sendParcel,
} from '../orders.ts'
import { petsOf } from '../pets.ts'
import { cents, bookPast } from '../purse.ts'
import { findStore } from '../stores.ts'
import type { World } from '../world.ts'
import { memberFactor } from './membership.ts'
import { packageId } from './packages.ts'
import { itemsOf } from './stores.ts'

/** What the demo orders hold, at its price of today. */
function createShop(world: World) {
  const line = (place: Place, num = 1, price = place.unit.price) => boughtLine(place, { num, price: price * num })
  return {
    goods: (name: string, num?: number) => line(findByName(world, name), num),
    /** For a member, as the buyer is one. */
    service(goodsId: number, unit = 0) {
      const place = findUnit(world, { goodsId, sukuId: goodsId * 100 + unit })
      return line(place, 1, cents(place.unit.price * memberFactor))
    },
    group: ({ price, ...place }: GroupBuy) => line(place, 1, price),
    store(id: number) {
      const { name, phone, city, address } = findStore(world, id)
      const [number = ''] = phone.split(',')
      return { id, name, phone: number, address: city + address }
    },
    booking(store: number) {
      const { id, name, remark, price } = found(itemsOf(findStore(world, store))[0])
      return storeLine({ id, name, spec: remark, picture: '/content/pictures/soap_bathtub-3-1x1.png', price, pets: 3 })
    },
    doctorPackage(store: number, place: number) {
      const sold = findUnit(world, { goodsId: packageId(store, place) })
      return line(sold, 1, found(sold.goods.whole).price)
    },
  }
}

const storeLine = (
  line: Pick<OrderLine, 'name' | 'spec' | 'picture' | 'price' | 'pets'> & { id: number },
): OrderLine => ({
  ...line,
  goodsId: line.id,
  unitId: line.id,
  variantId: line.id,
  variantName: '',
  num: 1,
  foodStamps: 0,
})

const minute = 60_000
const day = 24 * 60 * minute

interface Sketch extends Partial<Order> {
  kind: OrderKind
  lines: OrderLines
  state: OrderState
  /** Minutes since it was placed. */
  age: number
  /** How far somebody has come who wants his money back. */
  refund?: { reason: string; age: number; sentBack?: boolean; isOver?: boolean }
  reviewed?: string
}

const hours = (count: number) => count * 60
const days = (count: number) => count * 24 * 60
const slotIn = (count: number, half: number) => ({ date: plainDate(Date.now() + count * day), half })

/** One order of every kind in every state, and a refund at each of its steps. */
const sketches = (
  { goods, service, group, store, booking, doctorPackage }: ReturnType<typeof createShop>,
  groupBuy: GroupBuy,
): Sketch[] => [
  { kind: 'goods', state: 'toPay', age: 3, lines: [goods('松果 冻干双拼犬粮'), goods('咪语 深海鱼成猫粮', 2)] },
  { kind: 'goods', state: 'toSend', age: 0.5, lines: [goods('小岛 折叠随行水杯')] },
  {
    kind: 'goods',
    state: 'toReceive',
    age: hours(30),
    type: 3,
    lines: [group(groupBuy)],
    extra: { spellId: groupBuy.id },
  },
  { kind: 'goods', state: 'toReceive', age: hours(9), lines: [goods('咪语 鸡肉主食罐'), goods('小岛 反光胸背带')] },
  { kind: 'goods', state: 'toReview', age: days(4), lines: [goods('松果 手工牛骨磨牙棒')], invoices: [{ id: 1 }] },
  { kind: 'goods', state: 'toReview', age: days(6), lines: [goods('小岛 温和香波'), goods('咪语 逗猫水母玩具')] },
  {
    kind: 'goods',
    state: 'done',
    age: days(21),
    lines: [goods('麦田 豆腐猫砂', 2)],
    reviewed: '结团很快，几乎没有粉尘，三花用了半个月没有跑砂。绿茶味淡淡的，会回购！',
  },
  { kind: 'goods', state: 'done', age: days(45), type: 6, lines: [goods('团团 四季通用宠物窝')] },
  { kind: 'goods', state: 'cancelled', age: days(12), lines: [goods('小岛 反光胸背带')] },
  {
    kind: 'goods',
    state: 'toReview',
    age: days(3),
    lines: [goods('小岛 温和香波')],
    refund: { reason: '拍错了香味，还没有拆封', age: hours(5) },
  },
  {
    kind: 'goods',
    state: 'toSend',
    age: days(1),
    lines: [goods('咪语 逗猫水母玩具')],
    refund: { reason: '家里已经有一只了', age: 0.2 },
  },
  {
    kind: 'goods',
    state: 'toReview',
    age: days(16),
    lines: [goods('团团 四季通用宠物窝')],
    refund: { reason: '尺寸偏小，豆豆躺不下', age: days(9), sentBack: true, isOver: true },
  },

  { kind: 'home', state: 'toPay', age: 5, lines: [service(1111113)], slot: slotIn(2, 5) },
  { kind: 'home', state: 'waiting', age: 0.5, lines: [service(1111114)], slot: slotIn(3, 9) },
  { kind: 'home', state: 'accepted', age: hours(20), lines: [service(1111111)], slot: slotIn(1, 11) },
  { kind: 'home', state: 'serving', age: days(1), lines: [service(1111116)], slot: slotIn(0, 3) },
  { kind: 'home', state: 'toReview', age: days(5), lines: [service(1111111, 1)], slot: slotIn(-3, 7) },
  {
    kind: 'home',
    state: 'done',
    age: days(30),
    lines: [service(1111112)],
    slot: slotIn(-28, 13),
    reviewed: '剪得圆滚滚，像只刚出炉的面包，路上好几个人问在哪里剪的。',
  },
  { kind: 'home', state: 'cancelled', age: days(8), lines: [service(1111115)], slot: slotIn(-6, 15) },
  {
    kind: 'home',
    state: 'accepted',
    age: days(2),
    lines: [service(1111117)],
    slot: slotIn(2, 17),
    refund: { reason: '临时要出差，改天再约', age: 0.5 },
  },

  {
    kind: 'booking',
    state: 'toPay',
    age: 8,
    lines: [booking(1)],
    store: store(1),
    slot: slotIn(1, 4),
  },
  {
    kind: 'booking',
    state: 'waiting',
    age: hours(6),
    lines: [booking(2)],
    store: store(2),
    slot: slotIn(1, 12),
  },
  {
    kind: 'booking',
    state: 'toReview',
    age: days(3),
    lines: [booking(1)],
    store: store(1),
    slot: slotIn(-2, 6),
    atHome: true,
  },
  {
    kind: 'booking',
    state: 'waiting',
    age: days(10),
    lines: [booking(2)],
    store: store(2),
    slot: slotIn(-7, 12),
    refund: { reason: '买家申请退款', age: days(8), isOver: true },
  },

  {
    kind: 'package',
    state: 'toPay',
    age: 11,
    lines: [doctorPackage(3, 0)],
    store: store(3),
  },
  {
    kind: 'package',
    state: 'waiting',
    age: days(1),
    lines: [doctorPackage(3, 1)],
    store: store(3),
  },
  {
    kind: 'package',
    state: 'toReview',
    age: days(7),
    lines: [doctorPackage(3, 2)],
    store: store(3),
  },
]

/** Orders of the person whom the demo signs in, so that each tab of the order centre has something to show. */
export function placeDemoOrders(world: World) {
  const [buyer] = world.people
  const [home, office] = addressesOf(world, buyer)
  const pet = found(petsOf(world, buyer)[0])
  const groupBuy = found(groupBuysOf(world).find(isFull))
  const now = Date.now()
  const bookCans = (amount: number, name: string, time: number) =>
    bookPast(world, buyer, { currency: 'cans', amount, name, time })

  for (const { age, refund, reviewed, state, ...sketch } of sketches(createShop(world), groupBuy)) {
    const { kind, lines, type } = sketch
    const created = now - age * minute
    const isPaid = state !== 'toPay' && state !== 'cancelled'
    const isFinished = state === 'toReview' || state === 'done'
    const paidAt = isPaid ? created + 20_000 : undefined
    const isGoods = kind === 'goods'
    const isInCans = isGoods && type !== 3
    const atHome = kind === 'home' || sketch.atHome
    const order = createOrder(world, buyer, {
      ...sketch,
      total: lines.reduce((sum, { price }) => sum + price, 0),
      postage: isInCans ? 8 : 0,
      foodStamps: lines.reduce((sum, { foodStamps }) => sum + foodStamps, 0),
      address: isGoods ? office : atHome ? home : undefined,
      atHome,
      pets: kind === 'home' || kind === 'booking' ? [pet.id] : [],
      created,
      paidAt,
      paidWith: isPaid ? 'alipay' : undefined,
      finishedAt: isFinished ? created + day + (now - created) / 4 : undefined,
    })
    if (isPaid && kind === 'package') order.voucher = newVoucher(world)
    if (paidAt && isInCans) bookCans(-order.total, '兑换商品', paidAt)
    if (isGoods && isPaid && state !== 'toSend') {
      const sent = created + Math.min(hours(3) * minute, (now - created) / 2)
      if (lines.length > 1 && state === 'toReceive') lines.forEach((line) => sendParcel(order, sent, [line]))
      else sendParcel(order, sent)
    }
    order.state = reviewed ? 'toReview' : state
    if (reviewed) {
      const review = {
        line: lines[0],
        score: 5,
        text: reviewed,
        staffText: isGoods ? '' : '准时、细心，还教我怎么梳毛',
        pictures: [lines[0].picture.replace('-1x1', '-4x3')],
      }
      addReview(order, review, created + day * 2)
      order.state = state
    }
    if (refund) {
      const asked = requestRefund(world, order, {
        line: isGoods ? lines[0] : undefined,
        reason: refund.reason,
        pictures: isGoods && refund.sentBack ? [lines[0].picture] : [],
        price: isGoods ? lines[0].price : order.total,
      })
      asked.time = now - refund.age * minute
      asked.isReturnAsked = true
      if (refund.sentBack) asked.returned = { company: '中通快递', number: '75893120466021', time: asked.time + day }
      if (refund.isOver) {
        asked.ended = 'refunded'
        order.state = 'refunded'
        if (isInCans) bookCans(lines[0].price, '商品退款', asked.time + 3 * minute)
      }
    }
  }
}
