import { ajax } from '@/common/ajax'
import type { Id } from '@/common/id'
import type { MonthGroup } from '@/common/monthGroups'
import { isYes, listOf, pageOf, readRows, recordOf, textOf } from '@/common/read'
import { type Cents, toCents } from '@/rules/money'
import { type Direction, directions } from './purse'

export interface WireCansOffer {
  id: Id
  /** 1 Android, anything else an iPhone. */
  platform: number
  getFood: number
  sendFood?: number
  price: number | string
}

export interface CansOffer {
  id: Id
  cans: Cents
  /** Given on top. */
  bonus: Cents
  price: Cents
}

/** What cans cost on this kind of phone, in the service's order. */
export const getCansOffers = (onIphone: boolean) =>
  ajax.post('/appUser/AppMembersList', { type: 1 }, (wire: WireCansOffer[]) =>
    readRows(
      listOf(wire).filter(({ platform }) => (Number(platform) !== 1) === onIphone),
      (offer): CansOffer => ({
        id: recordOf(offer, 'id').id,
        cans: toCents(offer.getFood),
        bonus: toCents(offer.sendFood),
        price: toCents(offer.price),
      }),
    ),
  )

/** Whether pages that sell through Apple offer to restore purchases. */
export const offersRestore = () => ajax.post('/appUser/openReturn', {}, isYes)

export interface WireCansMonth {
  timestamp: number | string
  month: number | string
  getFood: number
  useFood: number
  logList: { time: string; type: number; remake: string; changeNum: number | string }[]
}

interface CansChange {
  /** As "03月09日 08:30": the day, and the time of day. */
  day: string
  time: string
  isGain: boolean
  text: string
  /** Negative where they were spent. */
  amount: Cents
}

interface CansMonth extends MonthGroup<CansChange> {
  month: number | string
  gained: Cents
  spent: Cents
}

function readChange({ time, type, remake, changeNum }: WireCansMonth['logList'][number]): CansChange {
  const isGain = Number(type) === 1
  // Not every service writes a sign.
  const amount = Math.abs(toCents(changeNum))
  return {
    day: textOf(time).slice(0, 6),
    time: textOf(time).slice(7, 12),
    isGain,
    text: textOf(remake),
    amount: isGain ? amount : -amount,
  }
}

/** One page of how the reader's cans came and went; `month` as "2026-03", or "" for all. */
export const getCansLog = (pageNo: number, { month, direction }: { month: string; direction: Direction }) =>
  ajax.post(
    '/appTask/getPetFoodLog',
    { time: month, state: directions.indexOf(direction) + 1, pageNo, pageSize: 15 },
    pageOf((wire: WireCansMonth): CansMonth => ({
      key: recordOf(wire, 'timestamp').timestamp,
      month: wire.month,
      gained: toCents(wire.getFood),
      spent: toCents(wire.useFood),
      rows: readRows(listOf(wire.logList), readChange),
    })),
  )
