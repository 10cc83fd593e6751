import type { Channel } from '@/api/payments'
import { pause } from '@/common/patience'
import { toast } from '@/platform/dialogs'
import { type Page, topPage } from '@/platform/navigation/pages'
import { pay, type PaymentResult } from '@/platform/payment'
import { endPurchase, noteUnpaid, tellIfPaid, tellIfWaiting } from './endings'
import { hearFate } from './otherPhones'
import type { PaymentNotices } from './paymentNotices'
import { findPurchase, notePurchase, type Purchase } from './purchases'
import { isPaid } from './stages'
import { saysPaid } from './traces'
import { fates, noResult } from './words'

interface Selling {
  page: Page
  notices: PaymentNotices
  /** Its buyer hasn't changed his mind since he confirmed. */
  isWanted: () => boolean
  /** Tells that nothing was paid, and closes the sheet. */
  fail: () => void
}

/** The sheet of the payment company. The company and the service may both tell how it ended: whoever is first, does. */
export function usePaymentSheet({ page, notices, isWanted, fail }: Selling) {
  /** Of the sheet that was opened last, until its end has been told: ends the wait for it. */
  let opened: (() => void) | undefined

  function close() {
    opened?.()
    opened = undefined
  }

  async function openFor(placed: Purchase, channel: Channel, bill: unknown) {
    const paying = notePurchase(placed, 'opened')
    const isClosed = new Promise<void>((resolve) => (opened = resolve))
    const sheet = opened
    const result = pay(channel, bill, isWanted)
    await Promise.race([result.then((known) => hear(paying, known, () => sheet === opened)), isClosed])
  }

  async function hear(paying: Purchase, result: PaymentResult, isOpen: () => boolean) {
    const { kind, stage } = paying
    const { order } = stage
    // The service was first.
    if (isPaid(findPurchase(paying.id) ?? paying)) return
    if (result === 'unknown') return notices.followDoubt(notePurchase(paying, 'lost'))
    if (result === 'paid') {
      opened = undefined
      if (kind === 'goods') await pause(1000)
      return endPurchase(paying, { known: 'paid', order }, false)
    }
    const unpaid = noteUnpaid(paying)
    const isUnopened = result === 'unopened'
    if (isUnopened && (!order || topPage() !== page)) {
      close()
      return order && tellIfWaiting(unpaid)
    }
    // The phone may know nothing of a payment that went through all the same.
    const standing = await tellIfPaid(unpaid)
    if (saysPaid(standing)) return
    const fate = standing && order ? await hearFate(unpaid, [order]) : undefined
    notices.fate.value = fate
    if (fate) {
      opened = undefined
      // Nobody is told to hurry for what is closed. Where the payment failed, its sheet has said why.
      if (result === 'cancelled') toast(fates[fate].news.title)
    } else if ((standing || isUnopened) && isOpen()) fail()
    else if (!standing) toast(noResult, { duration: 3000 })
  }

  return { openFor, close, opened: () => opened }
}
