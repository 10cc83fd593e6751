import { noteStale } from '@/api/memory'
import { type AppleKind, reportApplePurchase } from '@/api/payments'
import type { Id } from '@/common/id'
import { lastUserId } from '@/common/person'
import { isOffline, patience, pause } from '@/common/reply'
import { isMe } from '@/common/session'
import { storage } from '@/common/storage'
import { toast } from '@/platform/dialogs'
import { askPurchase, type ProductRequest } from '@/platform/payment'
import type { Cents } from '@/rules/money'
import { keepAsking } from './keepAsking'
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
  /** What Apple was asked for, by which it tells whether it was paid. */
  request?: ProductRequest
  /** The phone hasn't heard that Apple was paid. */
  isUnsure?: boolean
  /**
   * What was there when the first report went out whose answer was lost. It names no payment and would count twice, so its
   * trace is looked for before the next one.
   */
  before?: Id[]
}

const all = () => storage.get('unreportedPurchases') ?? []
const isOwn = (of: AppleKind) => (purchase: ApplePurchase) => purchase.kind === of && isMe(purchase.userId)

/** The person's oldest one. The next has to wait for it, so that their traces can be told apart. */
export const waitingPurchase = (of: AppleKind) => all().find(isOwn(of))

/** Keeps what has become of it, or forgets it. */
export function noteApplePurchase(of: AppleKind, changed?: ApplePurchase) {
  const purchases = all()
  // His sign-in may have expired while he was paying.
  const buyer = String(changed?.userId ?? lastUserId())
  const place = purchases.findIndex(({ kind, userId }) => kind === of && String(userId) === buyer)
  purchases.splice(place < 0 ? purchases.length : place, 1, ...(changed ? [changed] : []))
  storage.set('unreportedPurchases', purchases)
}

function arrive(kind: AppleKind, isLate: boolean) {
  noteApplePurchase(kind)
  if (isLate) toast(kind === 'cans' ? '购买的罐头已到账' : '购买的会员已生效', { duration: 3000 })
  noteStale('money')
}

/** Whether Apple was paid; nothing where it doesn't answer. "No" counts after some six seconds, as the line may have been cut. */
async function wasPaid(request: ProductRequest) {
  let result = await askPurchase(...request)
  for (const wait of patience.waits) {
    if (result !== 'failed') break
    await pause(wait)
    result = await askPurchase(...request)
  }
  return result === 'unknown' ? undefined : result === 'paid'
}

/** Whether a report has arrived whose answer was lost; nothing where nobody knows. `isRefused`: another one was refused since. */
async function hasArrived({ kind, amount, before }: ApplePurchase, isRefused = false) {
  if (!before) return false
  const trace = { kind, brings: kind, sent: {}, amounts: amount === undefined ? undefined : [amount], isRefused }
  const standing = await lookForEnd({ ...trace, orders: [], stage: { name: 'ordering', before, isLost: true } })
  return standing && (isRefused ? standing.known !== 'missing' : saysPaid(standing))
}

/** Reports it, unless it has arrived. Tells whether it has by now; nothing where nobody knows. */
async function tellService(purchase: ApplePurchase) {
  const { kind, id, before } = purchase
  const isThere = await hasArrived(purchase)
  if (isThere !== false) return isThere
  const seen = before ? undefined : await listBought({ brings: kind, sent: {} }).outcome
  if (seen && isOffline(seen)) return
  if (seen?.end === 'done') noteApplePurchase(kind, { ...purchase, before: seen.data.map((one) => one.id) })
  const { end } = await reportApplePurchase(kind, id).outcome
  if (end !== 'refused') return end === 'done' || undefined
  return hasArrived(purchase, true)
}

async function report(kind: AppleKind, isLate: boolean) {
  for (let purchase = waitingPurchase(kind); purchase; purchase = waitingPurchase(kind)) {
    const { request, isUnsure, before } = purchase
    if (request && isUnsure) {
      const isPaid = await wasPaid(request)
      if (isPaid === undefined) return false
      noteApplePurchase(kind, isPaid ? { ...purchase, isUnsure: false } : undefined)
      if (!isPaid) toast('上次的购买没有付款成功', { duration: 3000 })
      continue
    }
    const hasHeard = await tellService(purchase)
    if (hasHeard === undefined) return false
    if (!hasHeard) {
      // It goes out again when its page next shows, unless Apple knows nothing of it either.
      const isUnknown = request && (await askPurchase(...request)) === 'failed'
      noteApplePurchase(kind, isUnknown ? undefined : purchase)
      return true
    }
    arrive(kind, isLate || Boolean(before))
  }
  return true
}

/**
 * Tells the service of what Apple was paid for, once at a time, until it has heard. Gives false where the network was lost.
 * `isLate`: the person isn't buying at this moment, so he is told.
 */
export const deliver = (kind: AppleKind, isLate = true) => keepAsking(`apple/${kind}`, () => report(kind, isLate))
