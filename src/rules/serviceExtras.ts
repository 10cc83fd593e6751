import type { Id } from '@/common/id'
import { type Cents, toCents } from './money'
import { partOf } from './prices'

/** The services at home by the ids of their goods. */
const ids = { bath: 1111111, grooming: 1111112, teeth: 1111113, feeding: 1111114, birth: 1111115, walk: 1111116 }
const fleas = 1111119
const germs = 1111120

interface Offer {
  label: string
  note: string
  /** What the order calls it. */
  name: string
  price: Cents
  /** Its price stands beside it. */
  isPriced: boolean
  /** More than one can be taken. */
  isCounted: boolean
}

const priced = { isPriced: true, isCounted: true }

const firstOffers: Record<number, Offer> = {
  [ids.feeding]: {
    label: '增加一只猫',
    note: '每增加一只猫，将额外收取20元。',
    name: '加一只猫',
    price: 2000,
    ...priced,
  },
  [ids.walk]: { label: '增加一只中小型犬', note: '增加的犬重量须≤20kg。', name: '加一只小狗', price: 2000, ...priced },
  [ids.birth]: {
    label: '购买一份陪产包',
    note: '包含一次性塑胶手套、剪刀、电热毯、推子、止血钳、止血粉。',
    name: '加陪产包',
    price: 10000,
    isPriced: true,
    isCounted: false,
  },
  [fleas]: {
    label: '额外增加一只宠物的洗澡服务',
    note: '每增加一只宠物，额外收取60元。',
    name: '洗澡服务',
    price: 6000,
    ...priced,
  },
}

/** The service that extras are added to. */
export interface ServiceLine {
  goodsId: Id
  /** Which one it is, as "小型犬". */
  spec: string
  price: Cents
}

/** Another pet has the same service at the same price. */
export const isSameForEach = ({ goodsId }: Pick<ServiceLine, 'goodsId'>) =>
  [ids.bath, ids.grooming, ids.teeth].includes(Number(goodsId))

export function firstOffer(line: ServiceLine): Offer | undefined {
  if (!isSameForEach(line)) return firstOffers[Number(line.goodsId)]
  return {
    label: '增加一只宠物',
    note: `增加宠物须为同规格（${line.spec}），其他体型的宠物请您另行下单。`,
    name: '增加宠物',
    price: line.price,
    isPriced: false,
    isCounted: true,
  }
}

export const bigDog = {
  label: '增加一只大型犬',
  note: '增加的犬重量须>20kg。',
  name: '加一只大狗',
  price: 3000,
  most: 10,
}
export const offersBigDog = ({ goodsId }: Pick<ServiceLine, 'goodsId'>) => Number(goodsId) === ids.walk

const bigHomeName = '加大面积'
export const bigHomes = [
  { name: '100m²-150m²', price: 10000 },
  { name: '150m²-200m²', price: 20000 },
  { name: '200m²-250m²', price: 30000 },
]
export const offersBigHome = ({ goodsId }: Pick<ServiceLine, 'goodsId'>) => [fleas, germs].includes(Number(goodsId))

/** What a customer adds to a service. Counts stay as they are while their extra isn't taken. */
export interface Extras {
  first: boolean
  firstCount: number
  bigDog: boolean
  bigDogCount: number
  /** The place in `bigHomes`, or -1. */
  bigHome: number
}

export const noExtras = (): Extras => ({ first: false, firstCount: 1, bigDog: false, bigDogCount: 1, bigHome: -1 })

/** What the extras cost: at full price as they are shown, and as the member's `factor` leaves them. */
export function priceExtras(line: ServiceLine, extras: Extras, factor: number) {
  const firstPrice = firstOffer(line)?.price ?? 0
  const home = bigHomes[extras.bigHome]
  const secondPrice = extras.bigDog ? bigDog.price : (home?.price ?? 0)
  const firstCount = extras.first ? extras.firstCount : 0
  const secondCount = extras.bigDog ? extras.bigDogCount : Number(Boolean(home))
  const first = partOf(firstPrice * firstCount, factor)
  const second = partOf(secondPrice * secondCount, factor)
  return {
    first,
    second,
    total: first + second,
    full: firstPrice * firstCount + secondPrice * secondCount,
    count: firstCount + secondCount,
  }
}

/** The extras as an order carries them; -1 stands for none. */
export interface OrderExtras {
  serviceOne: number
  serviceOneName: string
  /** In yuan, for all of them. */
  serviceOnePrice: number
  serviceOneNum: number
  serviceTwo: number
  serviceTwoName: string
  serviceTwoPrice: number
  serviceTwoNum: number
}

export function writeExtras(line: ServiceLine, extras: Extras, factor: number): OrderExtras {
  const { first, second } = priceExtras(line, extras, factor)
  const hasHome = extras.bigHome >= 0
  return {
    serviceOne: extras.first ? 0 : -1,
    serviceOneName: extras.first ? (firstOffer(line)?.name ?? '') : '',
    serviceOnePrice: first / 100,
    serviceOneNum: extras.firstCount,
    serviceTwo: extras.bigDog ? 0 : extras.bigHome,
    serviceTwoName: extras.bigDog ? bigDog.name : hasHome ? bigHomeName : '',
    serviceTwoPrice: second / 100,
    serviceTwoNum: extras.bigDogCount,
  }
}

/** Which extras an order carries. Its second number means a dog or a home by what the service offers. */
export function readExtras(
  line: Pick<ServiceLine, 'goodsId'>,
  order: Pick<OrderExtras, 'serviceOne' | 'serviceOneNum' | 'serviceTwo' | 'serviceTwoNum'>,
): Extras {
  const two = Number(order.serviceTwo)
  const hasDog = offersBigDog(line) && two !== -1
  return {
    first: Number(order.serviceOne) !== -1,
    firstCount: Number(order.serviceOneNum) || 1,
    bigDog: hasDog,
    bigDogCount: hasDog ? Number(order.serviceTwoNum) || 1 : 1,
    bigHome: offersBigHome(line) ? two : -1,
  }
}

/** What orders call the first extra; those that aren't named show its price alone. */
const boughtNames: Record<number, (count: number) => string> = {
  [ids.teeth]: (count) => `增加一只宠物 x ${count}`,
  [ids.feeding]: (count) => `增加一只猫 x ${count}`,
  [ids.birth]: () => '购买一份陪产包',
  [ids.walk]: (count) => `增加一只宠物 x ${count}`,
  [fleas]: (count) => `增加一只宠物 x ${count}`,
}

export interface BoughtExtra {
  label: string
  /** Missing where it stays in the price of the service. */
  price?: Cents
}

/** What has been bought; -1 stands for no extra. */
export interface BoughtService {
  /** Of the service, not of the order. */
  id: number
  totalPrice: number
  orderMessage: {
    extraServiceOne: number
    extraServiceOneNum: number
    extraServiceOnePrice: number
    extraServiceTwo: number
    extraServiceTwoNum: number
    extraServiceTwoName: string
  }
}

/**
 * What an order shows of its extras, and what is left of its total for the service. Big homes count in full, unless a card
 * has paid for the service and less than that is there.
 */
export function splitTotal({ id, totalPrice, orderMessage: of }: BoughtService) {
  const extras: BoughtExtra[] = []
  const hasFirst = Number(of.extraServiceOne) !== -1
  const firstPrice = hasFirst ? toCents(of.extraServiceOnePrice) : 0
  let service = toCents(totalPrice) - firstPrice
  const home = of.extraServiceTwoName === bigHomeName ? bigHomes[of.extraServiceTwo] : undefined
  if (home) {
    const price = Math.min(home.price, service)
    extras.push({ label: '我是大户人家', price })
    service -= price
  } else if (Number(of.extraServiceTwo) !== -1)
    extras.push({ label: `${of.extraServiceTwoName} x ${of.extraServiceTwoNum}` })
  if (hasFirst) extras.push({ label: boughtNames[id]?.(of.extraServiceOneNum) ?? '', price: firstPrice })
  return { extras, service }
}
