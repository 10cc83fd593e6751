import { computed, shallowRef, watch } from 'vue'
import type { Reply } from '@/common/ajax'
import { useRecord } from '@/common/record'
import { onShow } from '@/platform/navigation'

interface Kept {
  id: number | null
  /** 1 on the default address. */
  isActive: number
}

/**
 * Where an order goes: the person's default address. It is asked for each time the page shows, because a tap in the
 * address book makes another one the default. The chosen record itself is kept: what the page shows is what is sent.
 */
export function useChosenAddress<Address extends Kept>(
  ask: () => Reply<{ data: Address[] }>,
  /** Some orders go nowhere. */
  isNeeded = () => true,
) {
  const list = useRecord(ask)
  const chosen = shallowRef<Address>()

  onShow(() => void (isNeeded() && list.load()))
  watch(list.data, (answer) => {
    const addresses = answer?.data ?? []
    chosen.value =
      addresses.find(({ isActive }) => Number(isActive) === 1) ?? addresses.find(({ id }) => id === chosen.value?.id)
  })

  return {
    chosen,
    addresses: computed(() => list.data.value?.data ?? []),
    /** The person has none to choose from. */
    isEmpty: computed(() => list.data.value?.data.length === 0),
    /** Until it is known whether there is an address, nobody should be asked for one. */
    isAsked: computed(() => isNeeded() && !list.data.value && !list.missing.value),
  }
}
