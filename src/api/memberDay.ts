import { ajax } from '@/common/ajax'
import type { Id } from '@/common/id'
import { numberOf, readRows, recordOf, Refused, rowsOf, textOf, type WireList } from '@/common/read'
import { answered, readAs, type Reply } from '@/common/reply'
import { type Cents, toCents } from '@/rules/money'
import { getPetFoodList } from './goods'

export interface WireMemberDayGoods {
  /** Not every service tells it. */
  id?: number
  picture: string
  name: string
  oldPrice: number | string
  newPrice: number | string
  /** Food stamps on top. */
  petPrice?: number
  saleNum: number
}

export interface MemberDayGoods {
  id?: number
  picture: string
  name: string
  price: Cents
  oldPrice: Cents
  stamps: number
  sold: number
  /** The goods page is handed the record as it came. */
  asSent: WireMemberDayGoods
}

const periods = { next: 1, present: 2, past: 3 }

export type MemberDayPeriod = keyof typeof periods

const readGoods = (goods: WireMemberDayGoods): MemberDayGoods => ({
  id: goods.id,
  picture: textOf(goods.picture),
  name: textOf(recordOf(goods, 'name').name),
  price: toCents(goods.newPrice),
  oldPrice: toCents(goods.oldPrice),
  stamps: numberOf(goods.petPrice),
  sold: numberOf(goods.saleNum),
  asSent: goods,
})

/** The ten goods that a member day makes cheaper: all of them pet food. */
export const getMemberDayGoods = (period: MemberDayPeriod) =>
  ajax.post(
    '/goods/getWenShop',
    { type: periods[period], pageNo: 1, pageSize: 10 },
    (wire: WireList<WireMemberDayGoods>) => readRows(rowsOf(wire), readGoods),
  )

/** The id under which the goods stand on their shelf. */
export const findGoodsId = ({ id, name }: MemberDayGoods): Reply<Id> =>
  id
    ? answered(id)
    : readAs(getPetFoodList({ sort: 'mixed', kind: 0, words: name, page: 1 }), ({ rows }) => {
        const goods = rows.find((row) => row.name === name)
        if (!goods) throw new Refused('没有找到这件商品')
        return goods.id
      })
