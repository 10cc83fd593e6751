import { computed, watch } from 'vue'
import { getGroupBuy } from '@/api/groupBuys'
import type { Id } from '@/common/id'
import { useRecord } from '@/common/record'
import { isIn, type OrderState } from '@/rules/orderStates'
import type { News } from './pageStates'

/** The group in which goods were bought: they leave once enough have joined, or the money comes back. */
export function useGroup(groupId: () => Id | undefined) {
  const record = useRecord(() => getGroupBuy(groupId()!))
  const load = () => void (groupId() && record.load())
  watch(groupId, load, { immediate: true })
  /** So many have yet to join. */
  const missing = computed(() => {
    const { needed = 0, bought = 0 } = record.data.value ?? {}
    return Math.max(0, needed - bought)
  })
  const hasFailed = computed(() => missing.value > 0 && record.data.value?.state === 'ended')

  /** What an order in this state has to do with the group; nothing where it goes the way of all others. */
  function newsFor(state?: OrderState): News | undefined {
    if (hasFailed.value && isIn(state, 'toSend', 'refunding')) return { title: failed, text: '款项正在原路退回' }
    if (hasFailed.value && state === 'refunded') return { title: failed, text: '款项已原路退回' }
    if (missing.value && state === 'toSend')
      return { title: '等待成团', text: `还差${missing.value}人，凑齐后马上发货` }
  }

  return {
    load,
    isKnown: computed(() => !groupId() || Boolean(record.data.value || record.missing.value)),
    hasFailed,
    newsFor,
  }
}

const failed = '拼单没有成功'
