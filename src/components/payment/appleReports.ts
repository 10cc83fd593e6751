import { noteStale } from '@/api/memory'
import { type AppleKind, reportApplePurchase } from '@/api/payments'
import type { Id } from '@/common/id'
import { mayPass } from '@/common/reply'
import { isMe } from '@/common/session'
import { storage } from '@/common/storage'
import { toast } from '@/platform/dialogs'
import { askPurchase, type ProductRequest } from '@/platform/payment'
import type { Cents } from '@/rules/money'
import { keepAsking } from './keepAsking'
import { mayStillCome } from './purchases'
import { listBought, lookForEnd, saysPaid } from './traces'

declare module '@/common/storage' {
  interface StoredValues {
    /** What people have bought from Apple, until the service has heard of it. */
    unreportedPurchases: ApplePurchase[]
  }
}

interface ApplePurchase {
  userId: Id
  kind: AppleKind
  /** Of the offer. */
  id: Id
  /** How many cans or days of membership it brings. */
  amount?: Cents
  /** What Apple was asked for. By its mark, the time of that, Apple tells whether it was paid. */
  request?: ProductRequest
  /** The phone hasn't heard that Apple was paid. */
  isUnsure?: boolean
  /** Its buyer has agreed to pay, and may well have: he is asked before he buys again. */
  isAgreed?: boolean
  /** When he has. How long Apple may still take the money counts from then on, and until then from its mark. */
  agreedAt?: number
  /**
   * What was there when the first report went out whose answer was lost. It names no payment and would count twice, so its
   * trace is looked for before the next one.
   */
  before?: Id[]
}

const all = () => storage.get('unreportedPurchases') ?? []
const ownPurchases = (of: AppleKind) => all().filter(({ kind, userId }) => kind === of && isMe(userId))

/** Apple may have been paid for these, or may still be. */
export const unsurePurchases = (of: AppleKind) => ownPurchases(of).filter(({ isUnsure }) => isUnsure)

/** Paid, and the service hasn't heard of it. The next has to wait for it, so that their traces can be told apart. */
export function waitingPurchase(of: AppleKind) {
  const paid = ownPurchases(of).filter(({ isUnsure }) => !isUnsure)
  return paid.find(({ before }) => before) ?? paid[0]
}

/** The same for each of its stages. */
const nameOf = ({ kind, userId, request }: ApplePurchase) => `${kind}/${userId}/${request}`

/** Once more as its buyer agrees to pay: while its sheet was open, it may have been forgotten. Nothing was paid before. */
export const beginApplePurchase = (purchase: ApplePurchase) =>
  storage.set('unreportedPurchases', [...all().filter((one) => nameOf(one) !== nameOf(purchase)), purchase])

/** Keeps what has become of it, unless it is over already. Without news it is. */
export const noteApplePurchase = (purchase: ApplePurchase, news?: Partial<ApplePurchase>) =>
  storage.set(
    'unreportedPurchases',
    all().flatMap((one) => (nameOf(one) !== nameOf(purchase) ? one : news ? { ...one, ...news } : [])),
  )

/** Apple may take the money minutes after the line was cut, or after the app was closed over its sheet. */
const followPayment = (purchase: ApplePurchase) =>
  keepAsking(nameOf(purchase), async () => {
    const { kind, request } = purchase
    if (!request) return true
    const result = await askPurchase(...request)
    // Its buyer may have agreed to pay since that was asked.
    const known = unsurePurchases(kind).find((one) => nameOf(one) === nameOf(purchase))
    // Its sheet was closed, or its buyer has signed out.
    if (!known) return true
    const changed = known.agreedAt ?? Number(request[2])
    if (result === 'unknown' || (result === 'failed' && mayStillCome({ changed }))) return false
    noteApplePurchase(purchase, result === 'paid' ? { isUnsure: false } : undefined)
    if (result !== 'paid' && known.isAgreed) toast('上次的购买没有成功，没有扣款', { duration: 3000 })
    deliver(kind)
    return true
  })

/** Asks about all of them, and goes on until Apple was paid, or can't be any more. */
export const hearFromApple = (kind: AppleKind) => Promise.all(unsurePurchases(kind).map(followPayment))

/** Whether a report has arrived whose answer was lost; nothing where nobody knows. `isRefused`: another one was refused since. */
async function hasArrived({ kind, amount, before }: ApplePurchase, isRefused = false) {
  if (!before) return false
  const trace = { kind, brings: kind, sent: {}, amounts: amount === undefined ? undefined : [amount] }
  const standing = await lookForEnd({ ...trace, orders: [], stage: { name: 'ordering', before, isLost: true } })
  return standing && (isRefused ? standing.known !== 'missing' : saysPaid(standing))
}

/** Reports it, unless it has arrived. Tells whether it has by now; nothing where nobody knows. */
async function tellService(purchase: ApplePurchase) {
  const { kind, id, before } = purchase
  const seen = await listBought({ brings: kind, sent: {} }).outcome
  // Until the service can tell what is there, nothing goes out that it may have already.
  if (before ? seen.end !== 'done' : mayPass(seen)) return
  const isThere = await hasArrived(purchase)
  if (isThere !== false) return isThere
  if (!before && seen.end === 'done') noteApplePurchase(purchase, { before: seen.data.map((one) => one.id) })
  const { end } = await reportApplePurchase(kind, id).outcome
  if (end !== 'refused') return end === 'done' || undefined
  return hasArrived(purchase, true)
}

function arrive(purchase: ApplePurchase, isLate: boolean) {
  noteApplePurchase(purchase)
  if (isLate) toast(purchase.kind === 'cans' ? '购买的罐头已到账' : '购买的会员已生效', { duration: 3000 })
  noteStale('money')
}

async function report(kind: AppleKind, isLate: boolean) {
  for (let purchase = waitingPurchase(kind); purchase; purchase = waitingPurchase(kind)) {
    const { request, before } = purchase
    const hasHeard = await tellService(purchase)
    if (hasHeard === undefined) return false
    if (!hasHeard) {
      // It goes out again when its page next shows, unless Apple knows nothing of it either. What is earned by then isn't its.
      const isUnknown = request && (await askPurchase(...request)) === 'failed'
      noteApplePurchase(purchase, isUnknown ? undefined : { before: undefined })
      return true
    }
    arrive(purchase, isLate || Boolean(before))
  }
  return true
}

/**
 * Tells the service of what Apple was paid for, once at a time, until it has heard. Gives false where the network was lost.
 * `isLate`: the person isn't buying at this moment, so he is told.
 */
export function deliver(kind: AppleKind, isLate = true) {
  hearFromApple(kind)
  return keepAsking(`apple/${kind}`, () => report(kind, isLate))
}
