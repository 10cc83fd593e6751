import { ajax } from '@/common/ajax'
import type { Id } from '@/common/id'
import { codeOf, isYes, readRows, recordOf, Refused, rowsOf, textOf, type WireList } from '@/common/read'
import { readAs } from '@/common/reply'
import { type Cents, toCents } from '@/rules/money'

export interface WirePlan {
  id: Id
  name: string
  price: number | string
}

/** A membership that stored value can pay. */
export interface Plan {
  id: Id
  name: string
  price: Cents
}

export const getPlans = () =>
  ajax.post('/vip/getVipList', {}, (wire: WireList<WirePlan>) =>
    readRows(rowsOf(wire), (plan): Plan => ({
      id: recordOf(plan, 'id').id,
      name: textOf(plan.name),
      price: toCents(plan.price),
    })),
  )

const terms: Partial<Record<string, number>> = { 周: 7, 月: 30, 季: 90, 年: 365 }

/** How many days a membership brings, of which the service tells no more than its name; nothing where it isn't certain. */
export const daysOf = (name: string) => terms[/^(?:会员)?(.)卡$/.exec(name)?.[1] ?? '']

export interface WirePresent {
  id: Id
  url: string
  /** 0: it still waits. */
  state: number
}

export interface Present {
  id: Id
  picture: string
  isClaimed: boolean
}

/** The service tells a number from a text here. */
const presentKinds = { monthlyCoupons: 2, levelBags: '1' }

/** What the service keeps for the reader until he claims it. */
export const getPresents = (kind: keyof typeof presentKinds) =>
  ajax.post('/user/getMyPresent', { type: presentKinds[kind] }, (wire: WireList<WirePresent>) =>
    readRows(rowsOf(wire), (present): Present => ({
      id: recordOf(present, 'id').id,
      picture: textOf(present.url),
      isClaimed: Number(present.state) !== 0,
    })),
  )

export const claimPresent = (id: Id) => ajax.post('/user/activePresent', { id }, () => true as const)

/** After a lost answer. */
export const hasClaimedPresent = (kind: keyof typeof presentKinds, id: Id) =>
  readAs(getPresents(kind), (presents) =>
    presents.some((present) => present.id === id && present.isClaimed) ? (true as const) : undefined,
  )

export interface WireRenewal {
  id: Id
  automatic: number
  endTime: string
  membersName: string
  price: number | string
}

/** How the reader's membership renews itself. */
interface Renewal {
  id?: Id
  isOn: boolean
  /** Only the number 1 lets him end it in the app, not the text. */
  endsHere: boolean
  nextDay: string
  plan: string
  price?: Cents
}

/** Who has no membership that renews itself has a record without content. */
export const getRenewal = () =>
  ajax.post('/appUser/UserAppMembers', {}, (wire: Partial<WireRenewal> | null): Renewal => {
    const { id, automatic, endTime, membersName, price } = wire ?? {}
    return {
      id,
      isOn: codeOf(automatic) === 1,
      endsHere: automatic === 1,
      nextDay: textOf(endTime),
      plan: textOf(membersName),
      price: price === undefined || price === null ? undefined : toCents(price),
    }
  })

/** The membership ends by itself from now on. Where the service doesn't say so, it goes on taking money. */
export const endRenewal = (id?: Id) =>
  ajax.post('/appUser/editUserAppMembers', { id }, (isEnded) => {
    if (!isYes(isEnded)) throw new Refused('')
    return true as const
  })
