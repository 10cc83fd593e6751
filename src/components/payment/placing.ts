import type { Ref } from 'vue'
import { buy, type Channel, type Purchase, purchaseKind, type PurchaseName } from '@/api/payments'
import type { Id } from '@/common/id'
import { patience, pause } from '@/common/reply'
import type { Submission } from '@/common/submit'
import { toast } from '@/platform/dialogs'
import { closePayment, findOut, keepOpen, type OpenPayment } from './openPayments'

/** What is sent, without the channel. An `orderId` names the order that is to be paid. */
export type Fields = object & { orderId?: Id | null }

interface Placing {
  kind: PurchaseName
  fields: Fields
  channel: Channel
  open: OpenPayment
}

interface Page {
  /** Says that the page asks what has become of it. */
  doubtShown: Ref<boolean>
  /** Orders that are there without being paid. */
  unpaidOrders: Set<Id>
}

/**
 * Hands a purchase to the service, once. After a lost answer it goes on with what is there. Gives 'unknown' where nobody can
 * tell, and nothing where the person has been told that it isn't there.
 */
export async function place(
  send: Submission['send'],
  { kind, fields, channel, open }: Placing,
  page: Page,
  isSecond = false,
): Promise<Purchase | 'unknown' | undefined> {
  const { order: ofOrders, refused, isOnlyBilled } = purchaseKind(kind)
  const request = () => buy(kind, fields, channel)
  if (isOnlyBilled) return send(request, { refused })
  keepOpen(open)
  const reply = request()
  if ((await reply.outcome).end !== 'lost') {
    closePayment(open.brings)
    return send(() => reply, { refused })
  }

  page.doubtShown.value = true
  await pause(Math.min(...patience.waits))
  const known = await findOut(open)
  if (!known) return 'unknown'
  page.doubtShown.value = false
  closePayment(open.brings)
  const { isPaid, orderId } = known
  if (isPaid) return { orderId, isSettled: true }
  if (!orderId || isSecond) return void toast('网络出错，请重试')

  // It is there, but what the payment sheet needs was lost with the answer.
  page.unpaidOrders.add(orderId)
  const again = ofOrders?.canBeNamed
    ? { fields: { ...fields, orderId }, open: { ...open, order: { kind, id: orderId } } }
    : { fields, open }
  return place(send, { kind, channel, ...again }, page, true)
}
