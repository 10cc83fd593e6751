import { computed, ref, watch } from 'vue'
import { getStoreLabels, getStores, type StoreQuery } from '@/api/stores'
import { usePagedList } from '@/common/pagedList'
import { useRecord } from '@/common/record'
import { anyStore, type Choice, type Choices, effects, offeredLabels, requestFor, type StoreFilters } from './filters'

/**
 * The stores of a city, narrowed by what was chosen last. `where` tells the city and the place of the moment; `shown` hears
 * that the stores of a chosen category are there.
 */
export function useStoreList(where: () => Pick<StoreQuery, 'city' | 'from'>, shown: () => unknown) {
  const filters = ref<StoreFilters>(anyStore)
  const query = ref<StoreQuery>()
  let latest: Choice = 'plain'
  const list = usePagedList((page) => getStores(query.value!, page))

  /** Somebody has tapped a category, and waits for its stores. */
  let isAwaited = false

  async function ask(load: () => Promise<boolean>) {
    query.value = { ...requestFor(latest, filters.value), ...where() }
    if (!(await load()) || !isAwaited) return
    isAwaited = false
    shown()
  }

  /** The rows of another category take the place of the old ones when they arrive; any other choice empties the list. */
  const load = () => ask(latest === 'category' ? list.replace : list.restart)

  /** What is chosen before the city is known waits for it. */
  function choose<Name extends Choice>(choice: Name, ...value: Choices[Name]) {
    filters.value = { ...filters.value, ...effects[choice](filters.value, ...value) }
    latest = choice
    isAwaited = choice === 'category'
    if (query.value) load()
  }

  /** The same choice, for a place that is known better now. The districts of another city are none to choose here. */
  function refresh() {
    const isElsewhere = where().city !== query.value?.city
    if (isElsewhere && latest === 'area' && query.value?.county) {
      filters.value = { ...filters.value, area: undefined }
      return choose('plain')
    }
    ask(isElsewhere ? list.replace : list.reload)
  }

  /** Waits for another city. */
  function clear() {
    query.value = undefined
    latest = 'plain'
    filters.value = { ...filters.value, ...effects.plain(filters.value) }
    list.clear()
  }

  const labels = useRecord(getStoreLabels)
  watch(() => filters.value.category, labels.load, { immediate: true })

  /** Somebody has narrowed what the city has. */
  const isNarrowed = computed(() => {
    const { by, category, label } = query.value ?? {}
    return Boolean(category || label || by === 'area')
  })

  return {
    filters,
    isNarrowed,
    labels: computed(() => offeredLabels(labels.data.value ?? [], filters.value.category)),
    load,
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
