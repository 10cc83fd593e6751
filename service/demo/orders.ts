/*
 * Writes the past of the demo's buyer as timed events, each of which places an order, moves one on
 * or lets the service do its part. A sketch says what is ordered, how long ago, and which steps
 * follow; the shop turns its names into the goods, stores and pets that createOrder takes. No
 * order is placed while the list is made: the closures run when `happen` is called, and read the
 * world as it is by then. The events of one order share a variable, so its purchase has to run
 * before its steps.
 */
import { aDay, aMinute, dateFields, plainDate } from '@/common/dates'
import { partOf } from '@/rules/prices'
import { addressesOf } from '../subjects/addresses.ts'
import { boughtLine } from '../subjects/bought.ts'
import { serviceCoupons } from '../subjects/coupons.ts'
import { found } from '../common/endpoint.ts'
import { findByName, findUnit, goodsOf } from '../subjects/goods.ts'
import { factorOf } from '../subjects/membership.ts'
import { groupBuysOf, isFull } from '../subjects/offers.ts'
import { cardFor, useCard } from '../subjects/onceCards.ts'
import { dueOf } from '../subjects/orderAccounts.ts'
import { moveOrders, sendParcel } from '../subjects/orderProgress.ts'
import { rewardReview } from '../subjects/orderRewards.ts'
import {
  addReview,
  createOrder,
  finishOrder,
  type Order,
  type OrderLine,
  type OrderLines,
  settle,
} from '../subjects/orders.ts'
import { petsOf } from '../subjects/pets.ts'
import { balanceOf } from '../subjects/purse.ts'
import { requestRefund } from '../subjects/refunds.ts'
import { boughtLines, charge } from '../subjects/sales.ts'
import { findStore, storeOfOrder, storesOf } from '../subjects/stores.ts'
import { clock } from '../common/time.ts'
import type { Person, World } from '../common/world.ts'
import { ago } from './ago.ts'
import { lastVisits } from './homeServices.ts'
import type { PastEvent } from './past.ts'
import { demoDoctor } from './redemptions.ts'
import { itemsOf } from './stores.ts'

/**
 * What createOrder takes as its third argument, with the fourth packed in as `hooks`. The purchase
 * separates the two again.
 */
type Placed = Parameters<typeof createOrder>[2] & { hooks?: Parameters<typeof createOrder>[3] }
type Slot = Order['slot']

/** What the buyer can order, as the app would order it for him. */
function createShop(world: World, buyer: Person, takesCoupon: boolean) {
  // The first address serves for everything: goods go there, visits take place there, and its city
  // and district choose the stores near by.
  const home = found(addressesOf(world, buyer)[0])
  // A name that none of his pets has is passed over without an error, so a misspelt one leaves the
  // order without that pet.
  const petIds = (...names: string[]) =>
    petsOf(world, buyer)
      .filter(({ name }) => names.includes(name))
      .map(({ id }) => id)
  /** Those of his city, the ones of his own district first. */
  const nearby = (category: number) =>
    storesOf(world)
      .filter(({ city, categories: [known] }) => known === category && home.updateBy?.includes(city))
      .sort((one, other) => Number(other.countyCode === home.reginCode) - Number(one.countyCode === home.reginCode))
  /** Whoever orders, orders something. */
  const linesOf = ([first, ...others]: OrderLine[]): OrderLines => [found(first), ...others]

  function goods(names: [name: string, num?: number, size?: string][], shelf: 'online' | 'petFood' = 'online'): Placed {
    const wanted = names.map(([name, num = 1, size = '']) => {
      const { goods, variant } = findByName(world, name, shelf)
      // The first unit whose spec begins with the size wins, so '中号' is enough for a longer spec,
      // and the order of the units matters where several begin alike.
      const unit = found(variant.units.find(({ spec }) => spec.startsWith(size)))
      return { goodsId: goods.id, sukuId: unit.id, num, orderType: shelf === 'online' ? 1 : 2 }
    })
    // The sums come from charge and aren't worked out here, so the lines, the total and the food
    // stamps of an order agree with each other.
    const { lines, original, total, stamps, isInCans } = charge(world, buyer, wanted)
    return {
      kind: 'goods',
      lines: linesOf(boughtLines(total, lines, isInCans)),
      original,
      total,
      foodStamps: stamps,
      postage: home.postage,
      address: home,
    }
  }

  return {
    goods,

    groupBuy(): Placed {
      // Only a group that is already full will do, and its own price replaces that of the unit.
      const group = found(groupBuysOf(world).find(isFull))
      const line = boughtLine(group, { num: 1, price: group.price })
      return {
        kind: 'goods',
        isGroupBuy: true,
        lines: [line],
        total: group.price,
        address: home,
        extra: { spellId: group.id },
      }
    },

    /** Somebody comes to the pet. A card pays for it before the balance does. */
    visit(service: string, spec: string, slot: Slot, pet = '豆豆'): Placed {
      const of = found(goodsOf(world).find(({ name, shelf }) => shelf === 'service' && name === service))
      const unit = found(of.variants[0]?.units.find((each) => each.spec.startsWith(spec)))
      const place = findUnit(world, { goodsId: of.id, sukuId: unit.id })
      const card = cardFor(world, buyer, place, 1)
      // A card makes the price 0, and then no coupon is sought and nothing is taken from the
      // balance. Without a card, 56_00 after the member's factor and a coupon of 20_00 leave
      // 36_00; a balance of 10_00 would give all it has.
      const price = card ? 0 : partOf(unit.price, factorOf(world, buyer))
      const [best] = takesCoupon && price ? serviceCoupons(world, buyer, price) : []
      const total = price - (best?.off ?? 0)
      // Does nothing until the payment puts the real undoing in its place. A refund can therefore
      // call it at any time, also where no card was used.
      let giveVisitBack = () => {}
      return {
        kind: 'home',
        lines: [boughtLine(place, { num: 1, price: total })],
        total,
        fromBalance: Math.min(balanceOf(world, buyer, 'money'), total),
        couponId: best?.coupon.id,
        address: home,
        atHome: true,
        pets: petIds(pet),
        slot,
        extra: { cardId: card?.id },
        hooks: {
          // The visit is taken off the card in this hook and not while the order is drawn up, so
          // that drawing it up alone costs nothing. What useCard returns is kept for the refund.
          paid: () => card && (giveVisitBack = useCard(world, buyer, card, 1, of.name)),
          refunded: () => giveVisitBack(),
        },
      }
    },

    /** An hour with one of the stores near by that wash pets, there or at home. */
    booking(place: number, slot: Slot, { pet = '豆豆', atHome = false } = {}): Placed {
      // `place` counts through the stores in the order of nearby, so 0 is one of the buyer's own
      // district if there is any.
      const store = found(nearby(1)[place])
      // 三花 is the one name that asks for a cat's wash. Any other gets an item without 猫 in its
      // name, so a second cat would need a change here.
      const isForCat = pet === '三花'
      const { id, name, remark, price } = found(
        itemsOf(store).find((item) => item.name.includes('洗护') && item.name.includes('猫') === isForCat),
      )
      const address = atHome ? home : undefined
      // Pictures exist under names that end in their proportions. This one counts on a square one
      // beside the store's cover.
      const picture = store.cover.replace('4x3', '1x1')
      // Built by hand, since this is an item of the store and not goods with variants and units.
      // Its one id stands in all three places.
      const line: OrderLine = {
        goodsId: id,
        unitId: id,
        variantId: id,
        variantName: '',
        name,
        spec: remark,
        picture,
        num: 1,
        price,
        foodStamps: 0,
        pets: 3,
      }
      return {
        kind: 'booking',
        lines: [line],
        total: price,
        store: storeOfOrder(store),
        slot,
        atHome,
        address,
        pets: petIds(pet),
      }
    },

    /** What a hospital sells: one near by, where none is named. */
    treatment(name: string, hospital?: number): Placed {
      const hospitals = hospital ? [findStore(world, hospital)] : nearby(3)
      // Takes the first match in the order of the goods, not of the hospitals: where two near by
      // sell the same, the nearer one isn't preferred. The store is then looked up again from what
      // was found.
      const of = found(
        goodsOf(world).find((each) => each.name === name && hospitals.some(({ id }) => id === each.store)),
      )
      const store = found(hospitals.find(({ id }) => id === of.store))
      const { price } = found(of.whole)
      const line = boughtLine(findUnit(world, { goodsId: of.id }), { num: 1, price })
      return { kind: 'package', lines: [line], total: price, store: storeOfOrder(store) }
    },
  }
}

type Step = (world: World, order: Order) => void

/**
 * Something may be left to pay or not. A visit that a card covers has a total of 0, so nothing is
 * due and it is settled from the balance.
 */
const paid: Step = (world, order) => settle(world, order, dueOf(order) > 0 ? 'alipay' : 'balance')
const received: Step = finishOrder
const begun: Step = (_, order) => void (order.state = 'serving')
/** Of goods only the last review closes the order, or its buyer without any. */
const closed: Step = (_, order) => void (order.state = 'done')
const invoiced: Step = (_, { invoices }) => void invoices.push({ id: 1 })
/**
 * Makes a parcel of each line. It has to come before the service sends everything itself, which is
 * why its sketch puts it 0.6 minutes after the order: the first turn of the service follows after
 * one.
 */
const sentApart: Step = (_, order) => order.lines.forEach((line) => sendParcel(order, clock(), [line]))

/**
 * Reviews the first line only and then closes the whole order, so it suits orders of a single
 * line. The picture is the line's own in another format, '-4x3' instead of '-1x1'.
 */
const reviewed =
  (text: string, staffText = ''): Step =>
  (world, order) => {
    const [line] = order.lines
    addReview(order, { line, score: 5, text, staffText, pictures: [line.picture.replace('-1x1', '-4x3')] })
    rewardReview(world, order, line)
    closed(world, order)
  }

const askedBack =
  (reason: string): Step =>
  (world, order) => {
    // Of goods a single line is asked back, for the price of that line. Any other kind has no line
    // here, and the refund is about the order's whole total.
    const line = order.kind === 'goods' ? order.lines[0] : undefined
    requestRefund(world, order, { line, reason, pictures: [], price: line?.price ?? order.total })
  }

/**
 * Fills in the first refund, so it can only follow askedBack in a sketch.
 */
const sentBack: Step = (_, { refunds }) =>
  void (found(refunds[0]).returned = { company: '中通快递', number: '75893120466021', time: clock() })

interface Sketch {
  /** So many minutes ago. */
  placed: number
  /**
   * Called when the purchase happens, not when the sketch is written. The shop it gets is made at
   * that moment, with the cards, the balance and the address of then.
   */
  order: (shop: ReturnType<typeof createShop>) => Placed
  isUnpaid?: true
  /**
   * Counted back from the present like `placed`, not onward from the order. Each number must be
   * smaller than the one before it: placed 21 days ago, received 19, reviewed 5.
   */
  then?: [minutesAgo: number, step: Step][]
}

const hours = (count: number) => count * 60
const days = (count: number) => count * 24 * 60
/**
 * A negative count lies in the past.
 */
const slotIn = (count: number, half: number) => ({ date: plainDate(Date.now() + count * aDay), half })
/** The latest half hour in which somebody has set out. */
function slotNow() {
  // Half hours are counted from 9:00, which is 1, so 14:40 gives 10 + 1 + 1 = 12. Before nine the
  // result is below 1, and the last slot of yesterday is taken; from 21:00 on it would be 25 or
  // more and is held at 24.
  const { hour, minute } = dateFields(Date.now())
  const half = (hour - 9) * 2 + Math.floor(minute / 30) + 1
  return half < 1 ? slotIn(-1, lastVisits.pet) : slotIn(0, Math.min(half, lastVisits.pet))
}

/** One order of every kind in every state, and a refund at each of its steps. The dog is in one place at a time. */
const sketches = (): Sketch[] => [
  { placed: 3, isUnpaid: true, order: ({ goods }) => goods([['松果 冻干双拼犬粮'], ['咪语 深海鱼成猫粮', 2]]) },
  { placed: 0.5, order: ({ goods }) => goods([['小岛 折叠随行水杯']]) },
  { placed: hours(30), order: ({ groupBuy }) => groupBuy() },
  {
    placed: hours(9),
    order: ({ goods }) => goods([['咪语 鸡肉主食罐'], ['小岛 反光胸背带', 1, '中号']]),
    then: [[hours(9) - 0.6, sentApart]],
  },
  {
    placed: days(4),
    order: ({ goods }) => goods([['松果 手工牛骨磨牙棒']]),
    then: [
      [days(2), received],
      [days(1.9), invoiced],
    ],
  },
  {
    placed: days(6),
    order: ({ goods }) => goods([['小岛 温和香波'], ['咪语 逗猫水母玩具']]),
    then: [[days(4), received]],
  },
  {
    placed: days(21),
    order: ({ goods }) => goods([['麦田 豆腐猫砂', 2]]),
    then: [
      [days(19), received],
      [days(5), reviewed('几乎没有粉尘，三花用了半个月没有跑砂。绿茶味淡淡的，会回购！')],
    ],
  },
  {
    placed: days(28),
    order: ({ goods }) => goods([['团团 鲜炖鸡肉餐']], 'petFood'),
    then: [
      [days(26), received],
      [days(25), reviewed('三花和豆豆都舔了碗，拌一点在干粮里正好。')],
    ],
  },
  {
    placed: days(45),
    order: ({ goods }) => goods([['团团 保暖绒毯']]),
    then: [
      [days(43), received],
      [days(30), closed],
    ],
  },
  {
    placed: days(88),
    order: ({ goods }) => goods([['小岛 柯基柴犬专用粮']]),
    then: [
      [days(86), received],
      [days(80), reviewed('颗粒大小刚好，豆豆换粮一周，便便很成形。')],
    ],
  },
  { placed: days(12), isUnpaid: true, order: ({ goods }) => goods([['小岛 反光胸背带', 1, '中号']]) },
  {
    placed: days(3),
    order: ({ goods }) => goods([['小岛 蓬松护毛素']]),
    then: [
      [days(1), received],
      [hours(5), askedBack('拍错了香味，还没有拆封')],
    ],
  },
  {
    placed: 0.8,
    // Asked back 0.6 minutes after the purchase, before the service's first turn could send it.
    // This shows a refund of goods that never left.
    order: ({ goods }) => goods([['咪语 羽毛逗猫棒']]),
    then: [[0.2, askedBack('家里已经有一根了')]],
  },
  {
    placed: days(16),
    order: ({ goods }) => goods([['团团 四季通用宠物窝']]),
    then: [
      [days(13), received],
      [days(9), askedBack('尺寸偏小，豆豆躺不下')],
      [days(8), sentBack],
    ],
  },

  { placed: 5, isUnpaid: true, order: ({ visit }) => visit('上门遛狗', '60分钟', slotIn(2, 5)) },
  // Whoever orders the same within half an hour is asked whether he wants it twice.
  {
    placed: 29,
    isUnpaid: true,
    // Paid long after it was placed, by a step of its own. As it has such a step, it is drawn up
    // without the coupon, although it counts as unpaid.
    order: ({ visit }) => visit('宠物喂养', '30分钟', slotIn(3, 9), '三花'),
    then: [[0.4, paid]],
  },
  { placed: hours(20), order: ({ visit }) => visit('上门遛狗', '60分钟', slotIn(1, 2)) },
  { placed: days(1), order: ({ visit }) => visit('上门遛狗', '30分钟', slotNow()), then: [[2, begun]] },
  {
    placed: days(5),
    order: ({ visit }) => visit('宠物洁齿', '中型犬', slotIn(-3, 7)),
    then: [[days(1), received]],
  },
  {
    placed: days(10),
    order: ({ visit }) => visit('宠物喂养', '30分钟', slotIn(-9, 11), '三花'),
    then: [
      [days(7), received],
      [days(6), reviewed('出差一天，三花在视频里吃得很香。', '进门先洗手，还陪它玩了一会儿')],
    ],
  },
  {
    placed: days(18),
    // Asked back 16 days ago for a visit 15 days ago, so the buyer cancels before anybody comes.
    order: ({ visit }) => visit('宠物喂养', '30分钟', slotIn(-15, 11), '三花'),
    then: [[days(16), askedBack('临时不出差了')]],
  },
  {
    placed: days(30),
    order: ({ visit }) => visit('上门美容', '中型犬', slotIn(-28, 13)),
    then: [
      [days(26), received],
      [
        days(25),
        reviewed('屁股剪得圆滚滚，像只刚出炉的面包，路上好几个人问在哪里剪的。', '准时、细心，还教我怎么梳毛'),
      ],
    ],
  },
  {
    placed: days(42),
    order: ({ visit }) => visit('上门遛狗', '30分钟', slotIn(-40, 19)),
    then: [
      [days(38), received],
      [days(37), reviewed('加班到九点，回家它已经睡着了。', '发了路线和照片')],
    ],
  },
  {
    placed: days(84),
    order: ({ visit }) => visit('上门洗澡', '中型犬', slotIn(-82, 9)),
    then: [
      [days(80), received],
      [days(79), reviewed('第一次在家洗澡，豆豆全程没有躲。', '自带吹水机，走之前把浴室擦干了')],
    ],
  },
  { placed: days(8), isUnpaid: true, order: ({ visit }) => visit('上门遛狗', '60分钟', slotIn(-6, 15)) },
  {
    placed: days(2),
    // Only half a minute old: the turns that follow this request still lie ahead and are left out,
    // so they don't answer it.
    order: ({ visit }) => visit('日常除菌', '100m²以内', slotIn(2, 17)),
    then: [[0.5, askedBack('临时要出差，改天再约')]],
  },

  { placed: 8, isUnpaid: true, order: ({ booking }) => booking(0, slotIn(4, 4), { pet: '三花' }) },
  { placed: hours(6), order: ({ booking }) => booking(1, slotIn(1, 12)) },
  {
    placed: days(16),
    order: ({ booking }) => booking(0, slotIn(-14, 6), { atHome: true }),
    then: [[days(12), received]],
  },
  {
    placed: days(10),
    order: ({ booking }) => booking(1, slotIn(-7, 12)),
    then: [[days(8), askedBack('买家申请退款')]],
  },
  { placed: days(15), isUnpaid: true, order: ({ booking }) => booking(0, slotIn(-13, 8)) },

  { placed: 11, isUnpaid: true, order: ({ treatment }) => treatment('成犬年度体检套餐') },
  // These are for the demo's doctor to redeem: his hospital is near the buyer's mother.
  { placed: days(1), order: ({ treatment }) => treatment('猫三联疫苗套餐', demoDoctor.store) },
  {
    placed: days(7),
    order: ({ treatment }) => treatment('口腔检查与洁牙', demoDoctor.store),
    then: [[days(5), received]],
  },
  { placed: days(14), isUnpaid: true, order: ({ treatment }) => treatment('口腔检查与洁牙') },
]

/** The orders of the person whom the demo signs in, so that each tab of the order centre has something to show. */
export function demoOrders(world: World): PastEvent[] {
  // The buyer is simply the first of the world's people, so their order matters.
  const [buyer] = world.people
  return sketches().flatMap(({ placed, order: draw, isUnpaid, then = [] }, place) => {
    // Set by buy and read by the steps only when they happen. A step that ran first would find no
    // order.
    let order: Order
    function buy() {
      // He still has his coupon: only what nobody has paid takes it off.
      const { hooks, ...given } = draw(createShop(world, buyer, Boolean(isUnpaid) && !then.length))
      order = createOrder(world, buyer, given, hooks)
      if (!isUnpaid) paid(world, order)
    }
    const events = [
      { time: ago(placed, place), happen: buy },
      ...then.map(([minutes, step]) => ({ time: ago(minutes, place), happen: () => step(world, order) })),
    ]
    // In between, the service does its part: it sends what was paid, closes what wasn't, and pays back what it has agreed to.
    const turns = events
      .flatMap(({ time }) =>
        [1, 3, 30].map((minutes) => ({ time: time + minutes * aMinute, happen: () => moveOrders(world) })),
      )
      .filter(({ time }) => time < Date.now())
    // The turns stand behind the events, so the list isn't in the order of time and has to be
    // sorted before it is played. An event five minutes old brings turns after one and three
    // minutes; the one after thirty is still to come and is dropped.
    return [...events, ...turns]
  })
}
