import { ajax } from '@/common/ajax'
import { listOf, numberOf, readRows, recordOf, textOf } from '@/common/read'
import { type Cents, toCents } from '@/rules/money'
import { type Animal, readAnimals } from './goods'

export interface WireGrainGoods {
  picture: string
  name: string
  price: number | string
  /** 1 dogs, 2 cats, 3 both. */
  catOrDog: number
  saleNum: number
}

/** What pet grain is exchanged for. */
interface GrainGoods {
  picture: string
  name: string
  /** In hundredths of pet grain. */
  price: Cents
  animals: Animal[]
  /** How many have been exchanged. */
  sold: number
}

/** The service sells ten kinds at a time. */
export const getGrainGoods = () =>
  ajax.post('/goods/getFoodShop', { pageNo: 1, pageSize: 10 }, ({ goods }: { goods: WireGrainGoods[] }) =>
    readRows(listOf(goods), (wire): GrainGoods => ({
      picture: textOf(recordOf(wire).picture),
      name: textOf(wire.name),
      price: toCents(wire.price),
      animals: readAnimals(wire.catOrDog),
      sold: numberOf(wire.saleNum),
    })),
  )

export interface WireGrainExchange {
  picture: string
  name: string
  price: number | string
  state: number
  time: string
}

const states = ['待支付', '待发货', '待收货', '待评价', '已完成', '已取消', '待退款']

interface GrainExchange {
  picture: string
  name: string
  price: Cents
  /** "" for one that this app doesn't know. */
  state: string
  day: string
}

/** The last three exchanges. */
export const getGrainExchanges = () =>
  ajax.post('/user/foodExchangeLog', { pageNo: 1, pageSize: 3 }, ({ data }: { data: WireGrainExchange[] }) =>
    readRows(listOf(data), ({ picture, name, price, state, time }): GrainExchange => ({
      picture: textOf(picture),
      name: textOf(name),
      price: toCents(price),
      state: states[state] ?? '',
      day: textOf(time).replace(/ .*/, ''),
    })),
  )
