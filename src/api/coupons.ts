import { ajax } from '@/common/ajax'
import { readRows, rowsOf, textOf, type WireList } from '@/common/read'

export interface WireCoupon {
  url: string
  overTime: string
  /** Of those that can't be used any more: 0 it has expired, 1 it was used. */
  used?: number | string
}

export interface Coupon {
  /** Says what it is worth, and for what. */
  picture: string
  /** The last day on which it can be used. */
  lastDay: string
}

const readCoupon = ({ url, overTime }: WireCoupon): Coupon => ({
  picture: textOf(url),
  lastDay: textOf(overTime).replace(/ .*/, ''),
})

export const getUsableCoupons = () =>
  ajax.post('/user/getMyCoupon', { type: 0, state: 1 }, (wire: WireList<WireCoupon>) =>
    readRows(rowsOf(wire), readCoupon),
  )

/** Those that can't be used any more. */
export const getPastCoupons = () =>
  ajax.post('/user/getMyCoupon', { type: 3, state: 1 }, (wire: WireList<WireCoupon>) => {
    const which = (used: string) =>
      readRows(
        rowsOf(wire).filter((coupon) => String(coupon.used) === used),
        readCoupon,
      )
    return { expired: which('0'), used: which('1') }
  })
