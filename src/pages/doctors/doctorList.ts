import { computed, ref } from 'vue'
import { type DoctorQuery, getDoctors } from '@/api/doctors'
import { usePagedList } from '@/common/pagedList'
import { useCityInForce } from '@/components/stores/cityInForce'
import { anyDoctor, choiceOf, type DoctorFilters } from './filters'

/** The doctors of the city in force, by what was chosen last. Every page of the list answers one and the same query. */
export function useDoctorList() {
  const filters = ref(anyDoctor)
  /** Missing until the city is known. */
  const query = ref<DoctorQuery>()
  const list = usePagedList((page) => getDoctors(query.value!, page))

  function ask() {
    const { latitude, longitude } = city.place
    query.value = { choice: choiceOf(filters.value), city: city.cityCode(), from: { latitude, longitude } }
  }

  function choose(change: Partial<DoctorFilters>) {
    filters.value = { ...filters.value, ...change }
    if (!query.value) return
    ask()
    list.restart()
  }

  function left() {
    query.value = undefined
    filters.value = anyDoctor
    list.clear()
  }
  const city = useCityInForce(arrived, { left, around: { latitude: 30, longitude: 104 }, quiet: true })

  function arrived(late: boolean) {
    const isElsewhere = query.value && query.value.city !== city.cityCode()
    // The districts of another city are none to choose here.
    if (isElsewhere && filters.value.area && 'county' in filters.value.area) filters.value = anyDoctor
    ask()
    if (late) list.reload()
    else list.restart()
  }

  return {
    city,
    filters,
    choose,
    list: {
      ...list,
      loading: computed(() => !query.value || list.loading.value),
      more: () => query.value && list.more(),
    },
  }
}
