import { computed, ref, shallowRef, watch } from 'vue'
import { toast } from '@/platform/dialogs'
import { followPurchase } from './endings'
import { findPurchase, type Purchase } from './purchases'
import type { Fate } from './traces'
import { doubts, noResult } from './words'

export const doubtOf = (purchase?: Purchase) => doubts[purchase?.stage.name === 'ordering' ? 'ordering' : 'paying']

/** What a page shows of its payment, beside the sheet of the payment company. */
export function usePaymentNotices() {
  const sheetShown = ref(false)
  const failureShown = ref(false)
  const doubtShown = ref(false)
  /** Nobody can pay the order any more that the page shows. */
  const fate = ref<Fate>()

  /** What the question is about that nobody can answer yet. */
  const doubted = shallowRef<Purchase>()
  const stageOf = (purchase?: Purchase) => JSON.stringify(purchase?.stage)
  /** There is news of it, whichever page has told them. */
  const isCleared = computed(() => stageOf(findPurchase(doubted.value?.id)) !== stageOf(doubted.value))
  watch(isCleared, (known) => known && (doubtShown.value = false))

  function closeSheets() {
    sheetShown.value = failureShown.value = false
  }

  function showDoubt(purchase: Purchase) {
    doubted.value = purchase
    doubtShown.value = true
  }

  /** Tells the person to wait, and the end wherever he is by then. */
  async function followDoubt(purchase: Purchase) {
    showDoubt(purchase)
    if (!(await followPurchase(purchase.id))) toast(noResult, { duration: 3000 })
  }

  const shownDoubt = computed(() => doubtOf(doubted.value))
  return { sheetShown, failureShown, doubtShown, shownDoubt, fate, closeSheets, showDoubt, followDoubt }
}

export type PaymentNotices = ReturnType<typeof usePaymentNotices>
