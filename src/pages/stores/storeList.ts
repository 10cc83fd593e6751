import { computed, ref, watch } from 'vue'
import { usePagedList } from '@/common/pagedList'
import { getStores, type StoreQuery, type StoreSummary, getStoreLabels, type StoreLabel } from '@/api/stores'

import { type Choice, type Choices, effects, type Filters, groupLabels, noFilters, requestFor } from './filters'

type Place = Pick<StoreQuery, 'cityCode' | 'lat' | 'lng'>

/** The stores of a city, narrowed by what was chosen last. `where` tells the city and the place of the moment. */
export function useStoreList(where: () => Place) {
  const filters = ref<Filters>(noFilters)
  const query = ref<StoreQuery>()
  let latest: Choice = 'plain'
  const list = usePagedList<StoreSummary>((page) => getStores(query.value!, page))

  function ask(choice: Choice) {
    latest = choice
    query.value = { ...requestFor(choice, filters.value), ...where() }
  }

  /** The rows of another category take the place of the old ones when they arrive; any other choice empties the list. */
  function choose<Name extends Choice>(choice: Name, ...value: Choices[Name]) {
    filters.value = { ...filters.value, ...effects[choice](filters.value, ...value) }
    ask(choice)
    return choice === 'category' ? list.reload() : list.restart()
  }

  /** The same choice, for a place that is known better now. */
  function refresh() {
    ask(latest)
    list.reload()
  }

  /** Waits for the next choice. */
  function clear() {
    query.value = undefined
    filters.value = { ...filters.value, ...effects.plain(filters.value) }
    list.clear()
  }

  const known = ref<{ type: number; date: StoreLabel[] }[]>([])
  watch(
    () => filters.value.category,
    async () => (known.value = await getStoreLabels()),
    { immediate: true },
  )

  return {
    filters,
    labels: computed(() => groupLabels(known.value, filters.value.category)),
    choose,
    refresh,
    clear,
    list: {
      ...list,
      loading: computed(() => !query.value || list.loading.value),
      more: () => query.value && list.more(),
    },
  }
}
