import { ajax } from '@/common/ajax'
import type { Id } from '@/common/id'
import { codeOf, isYes, listOf, listOrNone, type ListPage, numberOf, readRows, recordOf, textOf } from '@/common/read'
import { type Cents, toCents } from '@/rules/money'
import { type Offer } from '@/rules/prices'
import { type Animal, readAnimals, readOffer, type WireOffer } from './goods'
import type { WireOrderLine } from './orderLines'

/** Two goods at one price, in cans. `oldPrice` is what they cost apart. */
export interface WireBundleEntry {
  id: number
  picture: string
  name: string
  price: number
  oldPrice: number
}

export const getBundlesWith = (id: Id) =>
  ajax.post('/goods/getCollocationList', { pageNo: 1, pageSize: 6, id }, ({ data }: { data: WireBundleEntry[] }) =>
    readRows(listOf(data), (wire) => {
      const { price, oldPrice, ...bundle } = recordOf(wire, 'id', 'name', 'price', 'oldPrice')
      return { ...bundle, price: toCents(price), oldPrice: toCents(oldPrice) }
    }),
  )

export interface WireBundle {
  name: string
  price: number
  num?: number
  collocationImageList: { url: string }[]
  goodsId: number
  goodsName: string
  tasteIdOne: number
  sukuIdOne: number
  goodsIdTwo: number
  goodsNameTwo: string
  tasteIdTwo: number
  sukuIdTwo: number
}

export interface WireBundleUnit {
  /** The address of its picture. */
  name: string
  description: string
  price: number
}

export interface Bundle {
  name: string
  price: Cents
  isSoldOut: boolean
  pictures: string[]
  parts: [BundlePart, BundlePart]
}

interface BundlePart {
  goodsId: number
  variantId: number
  unitId: number
  name: string
  picture: string
  spec: string
  /** What it costs by itself. */
  price: Cents
}

export const getBundle = (id: Id) =>
  ajax.get(
    '/goods/queryCollocation',
    { id },
    ({ data, suku1, suku2 }: { data: WireBundle; suku1: WireBundleUnit; suku2: WireBundleUnit }): Bundle => {
      const wire = recordOf(data, 'price', 'goodsId', 'goodsIdTwo')
      const unit = (of: WireBundleUnit) => ({
        picture: textOf(recordOf(of).name),
        spec: textOf(of.description),
        price: toCents(of.price),
      })
      return {
        name: textOf(wire.name),
        price: toCents(wire.price),
        isSoldOut: codeOf(wire.num) === 0,
        pictures: listOrNone(wire.collocationImageList).map(({ url }) => url),
        parts: [
          {
            goodsId: wire.goodsId,
            variantId: wire.tasteIdOne,
            unitId: wire.sukuIdOne,
            name: textOf(wire.goodsName),
            ...unit(suku1),
          },
          {
            goodsId: wire.goodsIdTwo,
            variantId: wire.tasteIdTwo,
            unitId: wire.sukuIdTwo,
            name: textOf(wire.goodsNameTwo),
            ...unit(suku2),
          },
        ],
      }
    },
  )

/** For the checkout. Nothing names the bundle: its two lines together do. */
export const bundleLines = ({ parts }: Bundle) =>
  parts.map((part): WireOrderLine => ({
    goodsId: part.goodsId,
    tasteId: part.variantId,
    sukuId: part.unitId,
    goodsName: part.name,
    goodsUrl: part.picture,
    shoppingType: 1,
    num: 1,
    isServicesGoods: 2,
    picture: part.picture,
    des: part.spec,
  }))

/** Goods that count toward a full-reduction coupon. */
export interface WireCouponGoods extends WireOffer {
  goodsId: number
  goodsName: string
  createBy: number
  checked: number
  /** The chosen one of `sukuList`. */
  sukuIndex: number
  sukuList: WireCouponUnit[]
  /** The digits of the discount behind its point. */
  goodsDiscountLength: number
  /** The coupon's notice stands under goods that have this. */
  talMoney?: number
  getFull?: boolean | number
  couponRemake?: string
  needEnough?: number
  resMoney?: number
}

interface WireCouponUnit {
  sukuId: number
  tasteId: number
  name: string
  sukuPicture: string
  price: number
  num: number
  /** How many are chosen. */
  checkNum: number
}

export interface CouponGoods {
  goodsId: number
  name: string
  animals: Animal[]
  isTicked: boolean
  units: CouponUnit[]
  /** The chosen one. */
  unit: CouponUnit
  offer: Offer
  /** The coupon in its own words, what the cart still lacks for it, and what it takes off. Not all goods tell it. */
  coupon?: { text: string; missing: Cents; off: Cents; isReached: boolean }
}

interface CouponUnit {
  id: number
  variantId: number
  spec: string
  picture: string
  price: Cents
  stock: number
  /** How many are chosen, 0 only of what is sold out. Each unit keeps its own count. */
  count: number
}

function readUnit(wire: WireCouponUnit): CouponUnit {
  const stock = numberOf(wire.num)
  return {
    id: recordOf(wire, 'sukuId', 'price').sukuId,
    variantId: wire.tasteId,
    spec: textOf(wire.name),
    picture: textOf(wire.sukuPicture),
    price: toCents(wire.price),
    stock,
    count: Math.min(numberOf(wire.checkNum) || 1, stock),
  }
}

function readCouponGoods(wire: WireCouponGoods): CouponGoods {
  const units = readRows(listOf(wire.sukuList), readUnit)
  return {
    goodsId: recordOf(wire, 'goodsId').goodsId,
    name: textOf(wire.goodsName),
    animals: readAnimals(wire.createBy),
    isTicked: codeOf(wire.checked) === 1,
    units,
    unit: recordOf(units[wire.sukuIndex] ?? units[0]),
    offer: readOffer(wire),
    coupon: Number(wire.talMoney)
      ? {
          text: textOf(wire.couponRemake),
          missing: toCents(wire.needEnough),
          off: toCents(wire.resMoney),
          isReached: isYes(wire.getFull),
        }
      : undefined,
  }
}

/** The service doesn't tell which page is the last. */
export const getCouponGoods = (couponId: Id, page: number) =>
  ajax.post(
    '/goods/checkCoup',
    { coupId: couponId, pageNum: page, pageSize: 10 },
    ({ data }: { data: WireCouponGoods[] }): ListPage<CouponGoods> => ({
      rows: readRows(listOf(data), readCouponGoods),
    }),
  )
