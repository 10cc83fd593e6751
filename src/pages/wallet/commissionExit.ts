import { ref } from 'vue'
import { noteStale } from '@/api/memory'
import { getCommission } from '@/api/purse'
import type { Id } from '@/common/id'
import type { Reply } from '@/common/reply'
import { useSubmit } from '@/common/submit'
import { takenFrom } from '@/common/traces'

/** Takes commission out by this request: to a bank card, or into the balance. Tells whether it has gone. */
export function useCommissionExit(request: (amount: number | string, cardId?: Id) => Reply<true>, refused: string) {
  /**
   * An amount that may have gone already. It can be sent again whatever is left by now: the service is asked first what has
   * become of it.
   */
  const tried = ref<number | string>()

  const takeOut = useSubmit(async ({ sendOnce, rest }, amount: number | string, cardId?: Id) => {
    tried.value = amount
    function send() {
      const sent = request(amount, cardId)
      sent.outcome.then(({ end }) => end === 'lost' || (tried.value = undefined))
      return sent
    }
    try {
      await sendOnce(send, { refused, content: [amount, cardId], ...takenFrom(getCommission, Number(amount)) })
    } finally {
      noteStale('money')
    }
    tried.value = undefined
    rest()
  })

  return Object.assign(takeOut, { tried })
}
