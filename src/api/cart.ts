import { ajax } from '@/common/ajax'
import { codeOf, isYes, listOrNone, numberOf, pageOf, readRows, recordOf, textOf } from '@/common/read'
import { isGoneFrom, readAs, type Reply } from '@/common/reply'
import { type Cents, money, toCents } from '@/rules/money'
import { hasDiscount, piecePrice, type PricedLine } from '@/rules/prices'
import { askCartLines } from './badges'
import {
  type Animal,
  type Picked,
  readAnimals,
  readOffer,
  noteFavourite,
  type Shelf,
  type WireOffer,
  writePicked,
} from './goods'
import { noteThere } from './memory'
import type { WireOrderLine } from './orderLines'

/** A line of the cart or a favourite. */
export interface WireCartLine extends WireOrderLine, WireOffer {
  id: number
  goodsId: number
  tasteId: number
  sukuId: number
  name: string
  tasteName: string
  des: string
  sukuName: string
  goodsUrl: string
  createBy: number
  /** 0 can't be bought. */
  num: number
  /** How many of the unit are in stock. */
  inventory: number
  checked: 0 | 1
  orderType: 1 | 2
  /** Among the favourites: 2 a service, 3 goods, 4 a doctor's package. */
  goodsType: number
  /** What a piece costs just now, by itself, and with the discount for many. */
  price: number | string
  ordPrice: number | string
  preferentialPrice: number | string
  petPrice: number
  /** 1 where it belongs to a full-reduction coupon. */
  marketing: 0 | 1
  couponId: number
  /** 1 on the last line under a coupon, which carries how far they all have come. */
  baseLine: 0 | 1
  /** What is missing to the coupon's threshold; below 0 once it is passed. */
  needEnough: number | string
  getFull: boolean | number
  resMoney: number
  sukuList: WireCartUnit[]
}

interface WireCartUnit {
  sukuId: number
  sukuPrice: number
  sukuNum: number
  sukuName: string
  sukuPicture: string
  tasteId: number
  tasteName: string
}

export interface CartLine extends PricedLine {
  id: number
  goodsId: number
  variantId: number
  unitId: number
  name: string
  variantName: string
  spec: string
  picture: string
  animals: Animal[]
  stock: number
  isTicked: boolean
  /** Food stamps on top of a piece of pet food. */
  stamps: number
  /** On the last line under a coupon: what is missing to its threshold. */
  missing: Cents
  units: CartUnit[]
  /** As the service sent it: it goes on to the checkout whole. */
  wire: WireCartLine
}

/** What a line can be changed to. */
export interface CartUnit {
  id: number
  variantId: number
  variantName: string
  spec: string
  picture: string
  price: Cents
  stock: number
}

const readUnit = (wire: WireCartUnit): CartUnit => ({
  id: recordOf(wire, 'sukuId', 'sukuPrice').sukuId,
  variantId: wire.tasteId,
  variantName: textOf(wire.tasteName),
  spec: textOf(wire.sukuName),
  picture: textOf(wire.sukuPicture),
  price: toCents(wire.sukuPrice),
  stock: numberOf(wire.sukuNum),
})

export const cartLineThing = (id: CartLine['id']) => ({ kind: 'cart line', id })

function readLine(wire: WireCartLine): CartLine {
  const { id, goodsId, price } = recordOf(wire, 'id', 'goodsId', 'price')
  noteThere(cartLineThing(id))
  const isPetFood = codeOf(wire.orderType) === 2
  const isLast = codeOf(wire.baseLine) === 1
  const isReached = isYes(wire.getFull)
  const offer = readOffer(wire)
  return {
    id,
    goodsId,
    variantId: wire.tasteId,
    unitId: wire.sukuId,
    name: textOf(wire.name),
    variantName: textOf(wire.tasteName),
    spec: textOf(wire.des),
    picture: textOf(wire.sukuName),
    animals: readAnimals(wire.createBy),
    stock: numberOf(wire.inventory),
    isTicked: codeOf(wire.checked) === 1,
    isPetFood,
    count: numberOf(wire.num),
    // With a discount for many, `price` is what a piece costs by the count that is stored.
    price: toCents((hasDiscount({ isPetFood, offer }) && wire.ordPrice) || price),
    discounted: toCents(wire.preferentialPrice ?? price),
    offer,
    coupon:
      isYes(wire.couponId) && !isPetFood
        ? { id: wire.couponId, off: toCents(wire.resMoney), isLast, isReached }
        : undefined,
    missing: toCents(wire.needEnough),
    stamps: numberOf(wire.petPrice),
    units: readRows(listOrNone(wire.sukuList), readUnit),
    wire,
  }
}

export const getCart = (page: number, pageSize = 10) =>
  ajax.post('/user/getMyShopping', { type: 1, pageNo: page, pageSize }, pageOf(readLine))

/** The first hundred lines of the cart. */
export const getWholeCart = () => readAs(getCart(1, 100), ({ rows }) => rows)

/** A line on its way to the checkout, as it is by now. */
export const cartLineToBuy = (line: CartLine): WireOrderLine => ({
  ...line.wire,
  tasteId: line.variantId,
  tasteName: line.variantName,
  sukuId: line.unitId,
  des: line.spec,
  sukuName: line.picture,
  goodsUrl: line.unitId === line.wire.sukuId ? line.wire.goodsUrl : line.picture,
  num: line.count,
  ...{ inventory: line.stock, price: money(piecePrice(line)), checked: 1 },
  ...(line.coupon?.isLast && { needEnough: money(line.missing), getFull: line.coupon.isReached }),
  ...(line.unitId !== line.wire.sukuId && {
    oldPrice: money(line.price),
    ordPrice: money(line.price),
    preferentialPrice: money(line.discounted),
  }),
  isServicesGoods: 2,
})

/** The older cart names what a piece costs before any discount, whatever was changed. */
export const olderCartLineToBuy = (line: CartLine): WireOrderLine => ({
  ...cartLineToBuy(line),
  ...{ oldPrice: money(line.price) },
})

export const tickCartLine = ({ id, isTicked }: Pick<CartLine, 'id' | 'isTicked'>) =>
  ajax.post('/goods/editCheckShop', { id, ischeck: Number(isTicked) })

export const setCartCount = ({ id, count }: Pick<CartLine, 'id' | 'count'>) =>
  ajax.post('/goods/editNumberShop', { id, goodsNum: count })

const idsOf = (lines: { id: number }[]) => ({ remarks: lines.map(({ id }) => id).join(',') })

/** Whatever changes the cart by itself changes the badges too. */
function counted<Asked extends Reply<unknown>>(reply: Asked) {
  reply.outcome.then(() => void askCartLines())
  return reply
}

export const deleteCartLines = (lines: CartLine[]) => counted(ajax.post('/goods/delUserShopPing', idsOf(lines)))

/** Copies lines of the cart into the favourites. */
export const copyToFavourites = (lines: CartLine[]) =>
  ajax.post('/goods/addCollection', idsOf(lines), () => lines.forEach(({ goodsId }) => noteFavourite(goodsId, true)))

export const addToCart = (picked: Picked) => counted(ajax.post('/goods/addUserShopPing', writePicked(picked, 1)))

export const addAllToCart = (picked: Picked[]) =>
  counted(
    ajax.post(
      '/goods/addBatchUserShopPing',
      picked.map((each) => ({ ...writePicked(each, 1), ischeck: 1 })),
    ),
  )

/** Goods are priced in cans, pet food in food stamps too, a service at home in yuan. A doctor's package is priced on its page. */
export interface FavouriteGoods {
  kind: Shelf | 'service' | 'package'
  id: number
  goodsId: number
  name: string
  spec: string
  picture: string
  animals: Animal[]
  price: Cents
  /** Food stamps on top. */
  stamps: number
}

const favouriteKinds: Record<number, FavouriteGoods['kind']> = { 2: 'service', 4: 'package' }

export const favouriteThing = (id: FavouriteGoods['id']) => ({ kind: 'favourite goods', id })

function readFavourite(wire: WireCartLine): FavouriteGoods {
  const { id, goodsId } = recordOf(wire, 'id', 'goodsId')
  noteThere(favouriteThing(id))
  noteFavourite(goodsId, true)
  return {
    kind: favouriteKinds[wire.goodsType] ?? (codeOf(wire.orderType) === 2 ? 'petFood' : 'online'),
    id,
    goodsId,
    name: `${textOf(wire.name)} ${textOf(wire.tasteName)}`.trim(),
    spec: textOf(wire.des),
    picture: textOf(wire.sukuName),
    animals: readAnimals(wire.createBy),
    price: toCents(wire.price),
    stamps: numberOf(wire.petPrice),
  }
}

/** As many as the service keeps at most. */
export const getFavouriteGoods = () =>
  ajax.post('/user/getMyShopping', { type: 2, pageNo: 1, pageSize: 100 }, pageOf(readFavourite))

export const deleteFavouriteGoods = (goods: FavouriteGoods) =>
  ajax.post('/goods/delUserShopPing', idsOf([goods]), () => noteFavourite(goods.goodsId, false))

/** Whether it is one no more, whichever phone has removed it. */
export function findRemovedFavourite({ id, goodsId }: FavouriteGoods) {
  const left = readAs(getFavouriteGoods(), ({ rows }) => rows)
  return readAs(isGoneFrom(left, id), (isGone) => {
    if (isGone) noteFavourite(goodsId, false)
    return isGone
  })
}
