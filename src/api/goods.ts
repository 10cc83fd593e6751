import { ajax } from '@/common/ajax'
import type { Id } from '@/common/id'
import {
  codeOf,
  isYes,
  listOf,
  listOrNone,
  numberOf,
  pageOf,
  readRows,
  recordOf,
  textOf,
  withDefaults,
} from '@/common/read'
import { userId } from '@/common/session'
import { type Cents, money, toCents } from '@/rules/money'
import type { Offer } from '@/rules/prices'
import { markOf, noteMark, turnMark } from './memory'
import type { WireOrderLine } from './orderLines'

declare module '@/common/storage' {
  interface StoredValues {
    /** The first visitor has seen the tour of the mall. */
    shopBoot: boolean
    /** A promotion page has brought somebody new, whom the mall still has to welcome. */
    newUser: boolean
    /** What the link that opened the mall carried along. */
    sceneId: string
  }
}

/** For whom something is made. */
export type Animal = 'cat' | 'dog'

const animals: Record<number, Animal[]> = { 1: ['dog'], 2: ['cat'], 3: ['cat', 'dog'] }

/** 1 stands for dogs, 2 for cats, 3 for both. */
export const readAnimals = (code?: number | null) => animals[numberOf(code)] ?? []
export const writeAnimals = (of: Animal[]) => Number(of.includes('dog')) + 2 * Number(of.includes('cat'))

/** Goods cost cans. Pet food costs food stamps as well, and has ids of its own. */
export type Shelf = 'online' | 'petFood'

/** A kind of goods, as "猫粮". Id 0 stands for all. */
export interface GoodsKind {
  id: number
  name: string
  picture: string
}

export const getGoodsKinds = () =>
  ajax.post('/goods/getGoodsKinds', { type: 1 }, ({ data }: { data: GoodsKind[] }) =>
    readRows(listOf(data), (kind) => recordOf(kind, 'id', 'name')),
  )

export interface MallBanner {
  image: string
  /** Names the brands that a tap asks for; goes back as it came. */
  brandIds: string
}

export const getMallBanners = () =>
  ajax.post('/goods/getBannerList', { type: 1 }, ({ date }: { date: MallBanner[] }) =>
    readRows(listOf(date), (banner) => recordOf(banner, 'image')),
  )

/** In the order of their numbers on the wire, which begin with 1. */
const sorts = ['mixed', 'sold', 'new', 'cheap', 'dear'] as const

export type GoodsSort = (typeof sorts)[number]

export interface GoodsChoice {
  sort: GoodsSort
  /** The id of a kind. */
  kind: number
  words: string
  page: number
}

const writeChoice = ({ sort, kind, words, page }: GoodsChoice) => ({
  state: sorts.indexOf(sort) + 1,
  type: kind,
  condition: words,
  pageNo: page,
  pageSize: 10,
})

/** Goods, or a service at home, among others. */
export interface WireGoodsSummary {
  id: number
  name: string
  goodsImage: string
  price: number | string
  catOrDog?: number
  sellNum: number
  isNew?: number
  /** Of pet food: the food stamps on top, and what it cost before, or 0. */
  petPrice?: number
  oldPrice?: number
}

export interface GoodsSummary {
  id: number
  name: string
  picture: string
  price: Cents
  animals: Animal[]
  sold: number
  isNew: boolean
  stamps: number
  /** 0 where it never cost more. */
  oldPrice: Cents
}

function readSummary(wire: WireGoodsSummary): GoodsSummary {
  const { id, name, price } = recordOf(wire, 'id', 'name', 'price')
  return {
    id,
    name,
    picture: textOf(wire.goodsImage),
    price: toCents(price),
    animals: readAnimals(wire.catOrDog),
    sold: numberOf(wire.sellNum),
    isNew: codeOf(wire.isNew) === 1,
    stamps: numberOf(wire.petPrice),
    oldPrice: toCents(wire.oldPrice),
  }
}

export const getGoodsList = (choice: GoodsChoice & { brandIds: string }) =>
  ajax.post(
    '/goods/getNormalGoods',
    { ...writeChoice(choice), brandIds: choice.brandIds, goodsType: 3 },
    pageOf(readSummary),
  )

export const getPetFoodList = (choice: GoodsChoice) =>
  ajax.post('/goods/selectPetGoodsList', writeChoice(choice), pageOf(readSummary))

/** Goods that go with the one named, or with nothing in particular. */
export const getRecommendedGoods = (count: number, id?: Id) =>
  ajax.post('/goods/getGoodsRecommend', { pageNo: 1, pageSize: count, id }, ({ data }: { data: WireGoodsSummary[] }) =>
    readRows(listOf(data), readSummary),
  )

/** What comes off the price of goods. */
export interface WireOffer {
  /** The part of the price that is left; 1 where nothing comes off. */
  goodsDiscount: number
  /** From how many pieces on. */
  discountNumber: number
  /** 0 none, 1 the Nth piece at half price, 2 buy N and get one free. */
  marketingTool: number
  /** The N. */
  marketingNumber: number
}

const promotions: Record<number, Offer['promotion']> = { 1: 'half', 2: 'free' }

export const readOffer = (wire: Partial<WireOffer>): Offer => ({
  discount: numberOf(wire.goodsDiscount) || 1,
  discountFrom: numberOf(wire.discountNumber),
  promotion: promotions[numberOf(wire.marketingTool)],
  promotionPieces: numberOf(wire.marketingNumber),
})

interface WireAnyGoods {
  id: number
  name: string
  des: string | null
  sellNum: number
  createBy: number
}

export interface WireGoods extends WireAnyGoods, WireOffer {
  detailPicture: string[]
  price: number
  oldPrice: number
  num: number
  storeId?: number
}

/** Pet food names the goods of the online store behind it. */
export type WirePetFood = WireAnyGoods & { goodsId: number }

export interface Goods {
  id: number
  /** Bundles and reviews stand under this one; pet food has no others. */
  onlineId: number
  name: string
  text: string
  sold: number
  animals: Animal[]
  /** The same as the service has written it: it goes back so. */
  animalCode: number
  /** Shown one below the other. */
  pictures: string[]
  /** Pet food has none. */
  offer?: Offer
  /** What a doctor's package costs, and cost; all other goods are priced by their units. */
  price: Cents
  oldPrice: Cents
  /** Without end where the service tells no number. */
  stock: number
  /** The store that sells a doctor's package. */
  storeId?: number
}

function readGoods(wire: WireAnyGoods & Partial<WireGoods>): Goods {
  const { id, name } = recordOf(wire, 'id', 'name')
  return {
    id,
    onlineId: id,
    name,
    text: textOf(wire.des),
    sold: numberOf(wire.sellNum),
    animals: readAnimals(wire.createBy),
    animalCode: wire.createBy,
    pictures: listOrNone(wire.detailPicture),
    offer: readOffer(wire),
    price: toCents(wire.price),
    oldPrice: toCents(wire.oldPrice),
    stock: numberOf(wire.num ?? Infinity),
    storeId: wire.storeId,
  }
}

export const getGoods = (id: Id, shelf: Shelf = 'online') =>
  shelf === 'online'
    ? ajax.post('/goods/getGoodsDetail', { id, userId: userId() }, readGoods)
    : ajax.post(
        '/goods/getPetGoodsById',
        { id },
        ({ data, detailPicture }: { data: WirePetFood; detailPicture: string[] }): Goods => {
          const { goodsId: onlineId } = recordOf(data, 'goodsId')
          return { ...readGoods({ ...data, detailPicture }), onlineId, offer: undefined }
        },
      )

/** A row of the member day's list, as its page has handed it on. */
export interface MemberDayRow {
  id: number
}

/** The goods of such a row, which goes to the service as it came. */
export const getMemberDayDetail = (row: MemberDayRow) =>
  ajax.post('/goods/getWenShopDetail', row, (wire: WireGoods & { picture: string }) => readGoods(wire))

/** A variant group, with what can be bought of it. */
export interface WireTaste {
  id: number
  tasteName: string
  mainPicture: string[]
  miniPicture: string
  param: { name: string; value: string }[]
  suku: WireUnit[]
}

interface WireUnit {
  sukuId: number
  /** The address of its picture. */
  sukuName: string
  des: string
  price: number
  petPrice: number
  oldPrice: number
  num: number
}

/** A flavour or a colour. */
export interface Variant {
  id: number
  name: string
  pictures: string[]
  thumbnail: string
  facts: { name: string; value: string }[]
  units: Unit[]
}

/** What can be bought: one size of one flavour. */
export interface Unit {
  id: number
  picture: string
  /** As "2kg". */
  spec: string
  /** Of a can, or for services of a yuan. */
  price: Cents
  /** Food stamps on top. */
  stamps: number
  oldPrice: Cents
  stock: number
}

function readVariant(wire: WireTaste): Variant {
  const known = withDefaults(recordOf(wire, 'id'), { tasteName: '', miniPicture: '' })
  return {
    id: wire.id,
    name: known.tasteName,
    pictures: listOrNone(wire.mainPicture),
    thumbnail: known.miniPicture,
    facts: listOrNone(wire.param),
    units: readRows(listOrNone(wire.suku), (unit) => ({
      id: recordOf(unit, 'sukuId', 'price').sukuId,
      picture: textOf(unit.sukuName),
      spec: textOf(unit.des),
      price: toCents(unit.price),
      stamps: numberOf(unit.petPrice),
      oldPrice: toCents(unit.oldPrice),
      stock: numberOf(unit.num),
    })),
  }
}

/** The flavours of goods, or of a service at home. */
export const getVariants = (id: Id, shelf: Shelf = 'online') =>
  ajax.post(
    shelf === 'online' ? '/goods/getGoodsSuku' : '/goods/getPetGoodsSukuById',
    { id },
    ({ data }: { data: WireTaste[] }) => readRows(listOf(data), readVariant),
  )

const goodsMark = (id: Id) => ({ kind: 'goods', id })

/** Whether the goods is one of the reader's favourites. */
export const isFavourite = (id: Id) => markOf('collect', goodsMark(id)).on

export const noteFavourite = (id: Id, on: boolean) => noteMark('collect', goodsMark(id), on)

/** Asks whether the goods is one of the reader's favourites. */
export const askFavourite = (goodsId: Id) =>
  ajax.post('/user/checkShopping', { goodsId, userId: userId() }, (known: boolean) =>
    noteFavourite(goodsId, isYes(known)),
  )

/** What somebody picks from the shelf, for the cart or to remember it. */
export interface Picked {
  goodsId: Id
  /** Services at home stand on none. */
  shelf?: Shelf | 'package'
  variantId: number
  unitId: number
  name: string
  picture?: string
  count: number
}

/** `shoppingType`: 1 for the cart, 2 for the favourites. */
export const writePicked = (
  { goodsId, shelf, variantId, unitId, name, picture, count }: Picked,
  shoppingType: 1 | 2,
) => ({
  shoppingType,
  goodsId,
  version: shelf && (shelf === 'online' ? 1 : 2),
  tasteId: variantId,
  sukuId: unitId,
  goodsName: name,
  goodsUrl: picture,
  goodsNum: count,
})

export type WirePicked = ReturnType<typeof writePicked>

/** Takes the goods into the favourites, or out of them. `price` is that of the picked unit. */
export const turnFavourite = (picked: Picked, price: Cents) =>
  turnMark(
    'collect',
    goodsMark(picked.goodsId),
    () => ajax.post('/goods/addUserShopPing', { ...writePicked(picked, 2), price: money(price) }),
    () => askFavourite(picked.goodsId),
  )

/** Goods that are bought right away. */
export const lineToBuy = (
  goods: Goods,
  variant: Variant,
  unit: Unit,
  { count, shelf }: { count: number; shelf: Shelf },
): WireOrderLine => ({
  goodsId: goods.id,
  tasteId: variant.id,
  sukuId: unit.id,
  name: goods.name,
  goodsUrl: unit.picture,
  shoppingType: 1,
  num: count,
  isServicesGoods: 2,
  createBy: goods.animalCode,
  picture: goods.pictures,
  tasteName: variant.name.replace('&', ','),
  des: unit.spec,
  orderType: shelf === 'online' ? 1 : 2,
  goodsType: 1,
})

/** A service at home that is booked right away. Its id travels as the page has received it. */
export const serviceToBook = (goodsId: Id, goods: Goods, variant: Variant, unit: Unit): WireOrderLine => ({
  goodsId,
  tasteId: variant.id,
  sukuId: unit.id,
  goodsName: goods.name,
  goodsUrl: variant.thumbnail,
  shoppingType: 1,
  num: 1,
  picture: goods.pictures,
  isServicesGoods: 1,
  orderType: 1,
  des: unit.spec,
})
