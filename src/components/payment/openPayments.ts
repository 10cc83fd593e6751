import { watch } from 'vue'
import { type Belonging, isOrderPaid, type PurchaseName } from '@/api/payments'
import { personChanges } from '@/common/changes'
import type { Id } from '@/common/id'
import { patience, pause, readAs, type Reply } from '@/common/reply'
import { storage } from '@/common/storage'
import { newIn } from '@/common/submit'
import type { Cents } from '@/rules/money'
import { type Bought, look } from './belongings'

declare module '@/common/storage' {
  interface StoredValues {
    /** One for each thing that people buy: nobody pays for a second one before he knows of the first. */
    openPayments: Partial<Record<Belonging, OpenPayment>>
  }
}

/** A payment of which nobody knows yet whether it has gone through. It outlives its page and the app. */
export interface OpenPayment {
  brings: Belonging
  /** How much it brings, of cans or stored value. */
  amount?: Cents
  /** What was there already. */
  before: Bought[]
  /** Missing while nobody knows whether there is an order. */
  order?: { kind: PurchaseName; id: Id }
  /** It has come to the payment sheet. The service may hear of that payment a moment later than the phone. */
  isAtSheet?: boolean
  /** The page on which it was made, with its query. */
  route?: string
}

/** What the service is asked for at this moment. Whoever has asked hears of it. */
const underWay = new Set<Belonging>()
watch(personChanges, () => underWay.clear(), { flush: 'sync' })

export const isUnderWay = (of: Belonging) => underWay.has(of)

export async function during<Answer>(of: Belonging, request: () => Promise<Answer>) {
  underWay.add(of)
  try {
    return await request()
  } finally {
    underWay.delete(of)
  }
}

const all = () => storage.get('openPayments') ?? {}

export const openPayment = (of: Belonging) => all()[of]
export const keepOpen = (payment: OpenPayment) => storage.set('openPayments', { ...all(), [payment.brings]: payment })
export const closePayment = (of: Belonging) => storage.set('openPayments', { ...all(), [of]: undefined })

interface Result {
  isPaid: boolean
  orderId?: Id
}

function ask({ brings, amount, before, order }: OpenPayment): Reply<Result> {
  if (order) return readAs(isOrderPaid(order.kind, order.id), (isPaid) => ({ isPaid, orderId: order.id }))
  const trace = newIn(() => look(brings, amount))
  return readAs(trace.look(), (now) => {
    const found = trace.find(before, now)
    return { isPaid: Boolean(found && !found.isUnpaid), orderId: found?.orderId }
  })
}

/** Asks the service what has become of a payment. Gives nothing as long as nobody can tell. */
export async function findOut(payment: OpenPayment) {
  let result: Result | undefined
  for (const wait of [0, ...patience.waits]) {
    if (wait) await pause(wait)
    const outcome = await ask(payment).outcome
    // An order that was deleted meanwhile won't be paid any more.
    const isGone = outcome.end === 'refused' && !outcome.signedOut && payment.order
    result = outcome.end === 'done' ? outcome.data : isGone ? { isPaid: false } : undefined
    if (result && (result.isPaid || !payment.isAtSheet)) break
  }
  return result
}
