import { confirm, type Question } from '@/platform/dialogs'
import type { Payment } from './usePayment'

/**
 * From the question before a payment to the payment itself. `terms`: all that its buyer agrees to, as the sum and the pets. It
 * may have changed by the time he pays: then he hears so, and is asked anew.
 */
export function useAgreement(payment: Payment, terms: () => [place: string, ...others: unknown[]]) {
  let agreed: unknown[] = []
  return {
    /** Without a question, his tap has said it. `isDirect`: there is no channel to choose. */
    async ask(question: Question | undefined, isDirect = false) {
      const asked = terms()
      if (question && !(await confirm(question))) return
      agreed = asked
      if (isDirect) payment.confirm()
      else payment.sheetShown.value = true
    },
    /** What he hears, behind these words; nothing where all is as it was. The place itself may be out of his sight. */
    news(words: string) {
      const now = terms()
      if (JSON.stringify(now) === JSON.stringify(agreed)) return
      payment.sheetShown.value = false
      const [place] = now
      return place && place !== agreed[0] ? `${words}地址改为${place}。\n` : words
    },
  }
}
