import { ajax } from '@/common/ajax'
import { allUncountedPages } from '@/common/allPages'
import { plainDate } from '@/common/dates'
import type { Id } from '@/common/id'
import type { MonthGroup } from '@/common/monthGroups'
import { listOrNone, type ListPage, numberOf, readRows, recordOf, textOf } from '@/common/read'
import { readAs } from '@/common/reply'
import { type Cents, toCents } from '@/rules/money'

/** How many food stamps the reader has. */
export const getFoodStamps = () =>
  ajax.post('/user/getMyWallet', {}, ({ date }: { date: { foodStamps: number | null } }) =>
    numberOf(recordOf(date).foodStamps),
  )

export interface WireBalances {
  money: number
  foodStamps: number
  rebate: number
  /** 1: he registered on a promotion page. */
  promote?: number
}

/** What the reader owns. */
interface Balances {
  /** Stored value. */
  money: Cents
  /** In yuan as it came: whoever takes all of it asks for just as much. */
  commission: number
  stamps: number
  /** Whoever came by a promotion gets more food stamps with what he stores. */
  isPromoted: boolean
}

export const getBalances = () =>
  ajax.post('/user/getUserBalance', {}, (wire: WireBalances): Balances => ({
    money: toCents(recordOf(wire).money),
    commission: numberOf(wire.rebate),
    stamps: numberOf(wire.foodStamps),
    isPromoted: Number(wire.promote) === 1,
  }))

export interface WireLogRow {
  time: string
  name: string
  /** Stored value. */
  money?: number
  type?: number
  /** Everything else. */
  food?: number
  foodType?: number
}

export interface WireMoneyLog {
  money?: number
  foodStamps?: number
  rebate?: number
  foodBalance?: number
  outFood?: number
  log: { year: string; log: WireLogRow[] }[]
}

/** Stores as much value as somebody has typed or chosen. */
export interface TopUp {
  price: number | string
}

/** The balances that have a log here, with their names on the wire. Its kinds of changes count from 1. */
const logs = {
  money: { type: 1, balance: 'money', kinds: ['in', 'out', 'service', 'refund'] },
  stamps: { type: 4, balance: 'foodStamps', kinds: ['out', 'in', 'refund'] },
  commission: { type: 5, balance: 'rebate', kinds: ['out', 'in'] },
  grain: { type: 3, balance: 'foodBalance', kinds: ['in', 'exchange', 'out', 'expiry', 'bag'] },
} as const

export type LogOf = keyof typeof logs
export type ChangeKind = (typeof logs)[LogOf]['kinds'][number]

export interface Change {
  time: string
  name: string
  /** Negative where it was spent. Food stamps and pet grain are counted in hundredths here too. */
  amount: Cents
  /** Missing where the service has a kind that this app doesn't know. */
  kind?: ChangeKind
}

/** The changes under one heading of the service. */
type ChangeGroup = MonthGroup<Change>

interface ChangeLog extends ListPage<ChangeGroup> {
  balance: Cents
}

interface Asked {
  page: number
  size?: number
  /** A month, or any day of it. */
  time?: string
  /** What the list is narrowed to, in the words of its filter. */
  menu?: string
}

const readChanges =
  (of: LogOf) =>
  ({ year, log }: WireMoneyLog['log'][number]): ChangeGroup => ({
    key: textOf(year),
    rows: readRows(listOrNone(log), ({ time, name, money, type, food, foodType }): Change => ({
      time: textOf(time),
      name: textOf(name),
      amount: toCents(of === 'money' ? money : food),
      kind: logs[of].kinds[Number(of === 'money' ? type : foodType) - 1],
    })),
  })

const askLog = <Value>(of: LogOf, { page, size = 10, time, menu }: Asked, read: (wire: WireMoneyLog) => Value) =>
  ajax.post('/user/myMoneyDetail', { type: logs[of].type, pageNo: page, pageSize: size, time, menu }, (wire) =>
    read(recordOf(wire as WireMoneyLog)),
  )

/** One page of a balance's log. Each heading may run on over the next page. */
export const getChanges = (of: LogOf, asked: Asked) =>
  askLog(of, asked, (wire): ChangeLog => {
    const rows = readRows(listOrNone(wire.log), readChanges(of))
    const count = rows.reduce((sum, group) => sum + group.rows.length, 0)
    return {
      rows,
      // The service doesn't tell; a page that isn't full is the last one.
      pages: count < (asked.size ?? 10) ? asked.page : undefined,
      balance: toCents(wire[logs[of].balance]),
    }
  })

/** One page of one month. */
export const getMonthChanges = (of: LogOf, asked: Asked) =>
  readAs(getChanges(of, asked), (log): ChangeLog => ({ ...log, rows: log.rows.slice(0, 1) }))

/** What has been stored this month, however much of it is spent by now. */
export const getStored = () =>
  readAs(
    allUncountedPages((page) =>
      readAs(getChanges('money', { page, size: 100, time: plainDate(new Date()), menu: '充值' }), ({ rows }) =>
        rows.flatMap((group) => group.rows),
      ),
    ),
    (changes) => changes.reduce((sum, { amount }) => sum + amount, 0),
  )

/** The reader's commission, in yuan as it came. The service wants a month, and the balance is the same in each. */
export const getCommission = () =>
  askLog('commission', { page: 1, time: '2022-5-6', menu: '全部' }, ({ rebate }) => numberOf(rebate))

/** What a log of gains and spendings is narrowed to, in the order of the wire. */
export const directions = ['all', 'gains', 'spendings'] as const
export type Direction = (typeof directions)[number]

/** What pet grain has come and gone, in all. */
interface GrainLog {
  earned: Cents
  spent: Cents
  groups: ChangeGroup[]
}

/** The first page of the pet grain's log. The month is a fixed one here too. */
const grainAsked: Asked = { page: 1, time: '2021-03-02' }

export const getGrain = () => readAs(getChanges('grain', grainAsked), ({ balance }) => balance)

export const getGrainLog = () =>
  askLog('grain', grainAsked, ({ money, outFood, log }): GrainLog => ({
    earned: toCents(money),
    spent: toCents(outFood),
    groups: readRows(listOrNone(log), readChanges('grain')),
  }))

/** Commission moves into the stored value, or onto a bank card: as many yuan as somebody has typed or chosen. */
export const moveCommission = (amount: number | string, cardId?: Id) =>
  ajax.post('/order/commitRebate', { type: cardId ? 2 : 1, money: amount, bankId: cardId }, () => true as const)
