import { watch } from 'vue'
import { noteStale } from '@/api/memory'
import { appleProducts, type Belonging } from '@/api/payments'
import { personChanges } from '@/common/changes'
import { keysOf } from '@/common/keysOf'
import { storage } from '@/common/storage'
import { toast } from '@/platform/dialogs'
import { deliver, nameOf, waitingPurchase } from './appleReports'
import { follow, hasPage } from './following'
import { closePayment, findOut, isUnderWay, type OpenPayment, openPayment } from './openPayments'

/** Says how a payment has ended, where its own page doesn't. */
export function tellEnd({ brings }: OpenPayment, isPaid: boolean) {
  const end = isPaid ? '已付款' : '没有付款成功'
  const isOrder = brings === 'goods' || brings === 'services'
  toast(isOrder ? `刚才的订单${end}，可以到订单中心查看` : `刚才的付款${isPaid ? '已经' : '没有'}成功`, {
    duration: 3000,
  })
}

/** Asks about a payment whose page is closed. */
export async function clearUpLeft(of: Belonging) {
  const open = openPayment(of)
  if (!open) return true
  const known = !isUnderWay(of) && (await findOut(open))
  if (!known) return false
  if (hasPage(of) || !openPayment(of)) return true
  closePayment(of)
  noteStale('money')
  tellEnd(open, known.isPaid)
  return true
}

/** The app may have been closed while nobody knew whether something was paid. */
export function followAll() {
  for (const of of keysOf(storage.get('openPayments') ?? {})) follow(of, () => clearUpLeft(of))
  for (const kind of keysOf(appleProducts).filter(waitingPurchase)) follow(nameOf(kind), () => deliver(kind))
}

// Whoever was signed out meanwhile still gets what he has paid for.
watch(personChanges, followAll)
