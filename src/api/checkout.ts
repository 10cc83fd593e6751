import { ajax } from '@/common/ajax'
import type { Id } from '@/common/id'
import { codeOf, isYes, listOf, listOrNone, numberOf, readRows, recordOf, textOf } from '@/common/read'
import { type Cents, type Currency, toCents } from '@/rules/money'
import { type Animal, readAnimals } from './goods'
import { fullSpec } from './goodsOrders'
import type { OrderLine, WireOrderLine } from './orderLines'

/** A line of goods as the checkout shows it. It goes back whole, with what tells the service again what was bought. */
export interface WireCheckoutGoods extends WireOrderLine {
  name: string
  tasteName: string
  des: string
  goodsUrl: string
  /** Of the whole line; in yuan for a doctor's package and a group buy, else in cans. */
  price: number | string
  /** The line's food stamps. */
  petPrice: number | string
  talMoney?: number
}

/** A line as the service prices it. */
interface WirePricedLine {
  goodsId: number
  tasteId: number
  sukuId: number
  goodsName: string
  goodsUrl: string
  des: string
  num: number
  /** Of one piece, in yuan. */
  price: number
  orderType?: number
  /** What comes back, in percent of the price. */
  getPoint: number
  getPetFood: number
}

interface WireCoupon {
  id: number
  dikou: number
  remarks: string
}

/** What a list of lines costs this person, and what he has to pay with. */
export interface WireOrderPreview {
  /** A service at home is the first of these. */
  data: WirePricedLine[]
  gslist: WireCheckoutGoods[]
  /** Due for the list, before anything that is chosen at the checkout. */
  totalMoney: number
  /** After promotions, before a member's discount. */
  totalOriginalPrice: number
  totalDiscountPrice: number
  /** The member's part of a full price. */
  discount: number
  isVip: boolean
  /** Others pay the postage up to this total. */
  freeMailMoney: number
  /** Stored value in yuan. */
  userMoney: number
  /** Cans. */
  userFood: number
  activeMoney: number
  totalPetMoney: number
  petCount: number
  serviceCoupon: WireCoupon[]
  coupon: WireCoupon[]
  timeCard: { id: number; balance: number }[]
  /** Seconds since the unpaid order that the list names was placed. */
  orderEndTime?: number
  isHospital: boolean
}

/** Goods as the checkout shows them. */
export interface CheckoutGoods {
  name: string
  spec: string
  picture: string
  animals: Animal[]
  count: number
  /** Of one piece. */
  price: Cents
  stamps: number
  currency: Currency
  /** Shown to the fraction. */
  isExact: boolean
  isPetFood: boolean
  /** Goes back whole when the order is placed. */
  wire: WireCheckoutGoods
}

/** What goods cost this person, and what he has to pay with. */
export interface GoodsPreview {
  goods: CheckoutGoods[]
  isGroupBuy: boolean
  /** What the pieces cost, pet food apart, what a member saves, and what is left of all. */
  original: Cents
  memberDiscount: Cents
  total: Cents
  count: number
  /** Pet food, which costs food stamps too. */
  petFood: { count: number; price: Cents; stamps: number }
  isMember: boolean
  /** How many the person has. */
  cans: Cents
  /** Ids of the coupons that send an order free of postage. */
  freePostage: number[]
  /** The order centre lists the order among the services. */
  isHospital: boolean
  /** Both go back as they came. */
  activeMoney: number
  totalMoney: number
}

function readGoods(wire: WireCheckoutGoods): CheckoutGoods {
  const count = numberOf(wire.num) || 1
  const isPetFood = codeOf(wire.orderType) === 2
  const stamps = numberOf(wire.petPrice)
  const groupPrice = numberOf(wire.spellPrice)
  const isPackage = codeOf(wire.goodsType) === 4
  return {
    name: [recordOf(wire).name, isPetFood && wire.tasteName].filter(Boolean).join('  '),
    spec: isPetFood || isPackage ? textOf(wire.des) : fullSpec(wire.tasteName, wire.des),
    picture: textOf(wire.goodsUrl),
    animals: readAnimals(wire.createBy),
    count,
    price: toCents(groupPrice || Number(wire.price) / count),
    stamps: isPetFood ? stamps / count : stamps,
    currency: groupPrice || isPackage ? 'yuan' : 'cans',
    isExact: isPetFood || stamps > 0,
    isPetFood,
    wire,
  }
}

function readPreview(wire: WireOrderPreview): GoodsPreview {
  const { gslist, totalMoney } = recordOf(wire, 'totalMoney')
  const goods = readRows(listOf(gslist, { atLeast: 1 }), readGoods)
  const petFoodPrice = toCents(wire.totalPetMoney)
  return {
    goods,
    isGroupBuy: Number(wire.data?.[0]?.orderType) === 3,
    original: toCents(wire.totalOriginalPrice ?? totalMoney) - petFoodPrice,
    memberDiscount: toCents(wire.totalDiscountPrice),
    total: toCents(totalMoney),
    count: goods.reduce((sum, { count }) => sum + count, 0),
    petFood: {
      count: numberOf(wire.petCount),
      price: petFoodPrice,
      stamps: goods.reduce((sum, { isPetFood, stamps, count }) => sum + (isPetFood ? stamps * count : 0), 0),
    },
    isMember: isYes(wire.isVip),
    cans: toCents(wire.userFood),
    freePostage: listOrNone(wire.coupon).map(({ id }) => id),
    isHospital: isYes(wire.isHospital),
    activeMoney: numberOf(wire.activeMoney),
    totalMoney,
  }
}

/**
 * Lines of an order, for another one of the same. An order doesn't tell whether it was a bundle, whose two lines have no
 * `orderType`: by two such lines the service sees whether they make up one.
 */
export function linesAnew(lines: OrderLine[]): WireOrderLine[] {
  const mayBeBundle =
    lines.length === 2 && lines.every(({ wire }) => numberOf(wire.num) === 1 && codeOf(wire.orderType) === 1)
  return lines.map(({ wire }) => ({ ...wire, orderId: undefined, ...(mayBeBundle && { orderType: undefined }) }))
}

export const priceGoods = (shopArray: WireOrderLine[]) => ajax.post('/order/gotoAppOrder', { shopArray }, readPreview)

/** `order`: the one that was placed for these goods. It is paid as it stands. */
export const previewGoods = (lines: OrderLine[], order?: Id) =>
  priceGoods(lines.map(({ wire }) => (order === undefined ? wire : { ...wire, orderId: Number(order) })))

/** What an order of goods is placed with. */
export const orderOfGoods = (
  { goods, activeMoney, totalMoney }: GoodsPreview,
  delivery: { addressId: Id; couponId?: number; postage: number | string; orderId?: Id },
) => ({
  addressId: delivery.addressId,
  couponId: delivery.couponId ?? null,
  foodDikou: activeMoney,
  goods: goods.map(({ wire }) => ({ ...wire, RealPrice: wire.price })),
  remark: '备注',
  getPoint: totalMoney,
  getPetFoodNum: totalMoney,
  foodMoney: 0,
  orderId: delivery.orderId ?? null,
  postage: delivery.postage,
})
