import { ajax } from '@/common/ajax'
import { listOf, recordOf, readRows } from '@/common/read'
import { type Cents, toCents } from '@/rules/money'

export interface WireMemberDayGoods {
  id: number
  picture: string
  name: string
  oldPrice: number | string
  newPrice: number | string
  saleNum: number
}

export interface MemberDayGoods {
  id: number
  picture: string
  name: string
  price: Cents
  oldPrice: Cents
  sold: number
  /** The goods page is handed the record as it came. */
  asSent: WireMemberDayGoods
}

const periods = { next: 1, present: 2, past: 3 }

export type MemberDayPeriod = keyof typeof periods

/** The ten goods that a member day makes cheaper. */
export const getMemberDayGoods = (period: MemberDayPeriod) =>
  ajax.post('/goods/getWenShop', { type: periods[period], pageNo: 1, pageSize: 10 }, (wire: WireMemberDayGoods[]) =>
    readRows(listOf(wire), (goods): MemberDayGoods => ({
      id: recordOf(goods, 'id').id,
      picture: goods.picture ?? '',
      name: goods.name ?? '',
      price: toCents(goods.newPrice ?? 0),
      oldPrice: toCents(goods.oldPrice ?? 0),
      sold: Number(goods.saleNum ?? 0),
      asSent: goods,
    })),
  )
