import { ref, watch } from 'vue'
import { getBalances } from '@/api/purse'
import { useRecord } from '@/common/record'
import { inTime } from '@/common/reply'
import { isGuest } from '@/common/session'
import { storage } from '@/common/storage'
import { toast } from '@/platform/dialogs'
import { type Cents, toCents } from '@/rules/money'

/** The balance as its owner reads it before it pays something. */
export function useStoredValue() {
  const record = useRecord(getBalances)
  /** As the phone remembers it, until the service has told. */
  const balance = ref(toCents((!isGuest() && storage.get('userCard')?.money) || 0))
  watch(record.data, (known) => keep(known!.money))

  function keep(money: Cents) {
    balance.value = money
    storage.set('userCard', { money: money / 100 })
  }

  /** Asks once more before anything is bought, and says so where it isn't what he has agreed to. */
  async function hasChanged() {
    const asked = await inTime(() => getBalances().outcome)
    // Where nobody tells of another balance, he has agreed to this one.
    if (asked.end !== 'done' || asked.data.money === balance.value) return false
    keep(asked.data.money)
    toast('余额有变化，请重新确认')
    return true
  }

  return { balance, load: () => void (isGuest() || record.load()), hasChanged }
}
