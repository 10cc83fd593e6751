import { ajax } from '@/common/ajax'
import type { MonthGroup } from '@/common/monthGroups'
import { listOf, type ListPage, pageOf, readRows, recordOf, textOf, type WirePage } from '@/common/read'
import { type Cents, toCents } from '@/rules/money'
import { type Direction, directions } from './purse'

export interface WireRedemption {
  /** Names the day that the row opens. */
  createTime: string
  dayTime: number | string
  cancelName: string
  cancelPrice: number
  hourTime: string
}

export interface Redemption {
  name: string
  price: Cents
  /** The time of day. */
  time: string
}

/** The vouchers that a store has redeemed on one day. */
interface RedemptionDay extends MonthGroup<Redemption> {
  title: string
}

interface RedemptionPage extends ListPage<RedemptionDay> {
  /** What the store has earned and not yet withdrawn. */
  earnings: Cents
}

interface Range {
  words: string
  /** YYYY-MM-DD, or "" for no bound. */
  from: string
  to: string
}

const readRedemptions = pageOf(
  ({ dayTime, createTime, cancelName, cancelPrice, hourTime }: WireRedemption): RedemptionDay => ({
    key: dayTime,
    title: textOf(createTime),
    rows: [{ name: textOf(cancelName), price: toCents(cancelPrice), time: textOf(hourTime) }],
  }),
)

/** One page of the redeemed vouchers, each row as a day of its own: the log joins those of the same day. */
export const getRedemptions = (pageNo: number, { words, from, to }: Range) =>
  ajax.post(
    '/appStore/getCancelLog',
    { pageNo, pageSize: 10, condition: words, startTime: from, endTime: to },
    (wire: WirePage<WireRedemption> & { earningsRecord: number }): RedemptionPage => ({
      ...readRedemptions(wire),
      earnings: toCents(wire.earningsRecord),
    }),
  )

const refusals: Record<number, string> = { 201: '该核销码无效', 202: '该核销码已被使用' }

/** What a voucher pays for. */
export interface Voucher {
  /** As it was looked up: only this one is redeemed. */
  code: string
  name: string
  price: Cents
}

/** What the customer's code pays for, or why it pays for nothing; nothing where the service says neither. */
export const findVoucher = (code: string) =>
  ajax.post(
    '/appStore/editCancelStore',
    { cancelCode: code, type: 1 },
    (wire: { code?: number; name?: string; price?: number | string } | null): Voucher | string | undefined => {
      const told = Number(wire?.code)
      return told === 200 ? { code, name: textOf(wire?.name), price: toCents(wire?.price) } : refusals[told]
    },
  )

/** Gives the reason why the voucher is of no use any more, somebody having been faster; "" once it is redeemed. */
export const redeemVoucher = ({ code }: Voucher) =>
  ajax.post(
    '/appStore/editCancelStore',
    { cancelCode: code, type: 2 },
    (wire: { code?: number } | null) => refusals[Number(wire?.code)] ?? '',
  )

/** After a lost answer: a voucher that can't be redeemed any more has been. */
export const wasRedeemed = ({ code }: Voucher) =>
  ajax.post('/appStore/editCancelStore', { cancelCode: code, type: 1 }, (wire: { code?: number } | null) =>
    Number(recordOf(wire).code) === 202 ? '' : undefined,
  )

export interface WireEarningsMonth {
  timestamp: number | string
  month: number | string
  getPrice: number
  usePrice: number
  logList: {
    time: string
    type: number
    remake: string
    changeNum: number
    afterNum: number
  }[]
}

interface Earning {
  time: string
  isGain: boolean
  text: string
  amount: Cents
  /** The earnings afterwards. */
  left: Cents
}

interface EarningsMonth extends MonthGroup<Earning> {
  month: number | string
  earned: Cents
  withdrawn: Cents
}

/** One page of what the store has earned and spent; `month` as "2026-03", or "" for all. */
export const getEarnings = (pageNo: number, { month, direction }: { month: string; direction: Direction }) =>
  ajax.post(
    '/appStore/getEarningsLog',
    { pageNo, pageSize: 10, time: month, type: directions.indexOf(direction) },
    pageOf((wire: WireEarningsMonth): EarningsMonth => ({
      key: recordOf(wire, 'timestamp').timestamp,
      month: wire.month,
      earned: toCents(wire.getPrice),
      withdrawn: toCents(wire.usePrice),
      rows: readRows(listOf(wire.logList), ({ time, type, remake, changeNum, afterNum }) => ({
        time: textOf(time),
        isGain: Number(type) === 1,
        text: textOf(remake),
        amount: Math.abs(toCents(changeNum)),
        left: toCents(afterNum),
      })),
    })),
  )
