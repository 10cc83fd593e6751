import { ajax } from '@/common/ajax'
import { listOf, recordOf, readRows } from '@/common/read'

export interface WireMemberDayGoods {
  id: number
  picture: string
  name: string
  oldPrice: number | string
  newPrice: number | string
  saleNum: number
}

const periods = { next: 1, present: 2, past: 3 }

export type MemberDayPeriod = keyof typeof periods

/** The ten goods that a member day makes cheaper. The goods page is handed the record as it came. */
export const getMemberDayGoods = (period: MemberDayPeriod) =>
  ajax.post('/goods/getWenShop', { type: periods[period], pageNo: 1, pageSize: 10 }, (wire: WireMemberDayGoods[]) =>
    readRows(listOf(wire), (goods) => recordOf(goods, 'id')),
  )
