import { computed, type Ref, ref } from 'vue'
import { joinMonths, type MonthGroup } from './monthGroups'
import { usePagedList } from './pagedList'
import type { ListPage } from './read'
import { readAs, type Reply } from './reply'

/**
 * A log that comes page by page under its months (or days): money, cans, expenses. `choose` narrows it to something else
 * and loads it anew; a late reply to an earlier choice is dropped.
 */
export function useMonthLog<Choice extends object, Page extends ListPage<MonthGroup>>(
  load: (page: number, choice: Choice) => Reply<Page>,
  first: Choice,
  { endless = false } = {},
) {
  type Month = Page['rows'][number]
  type Line = Month['rows'][number]
  const choice = ref(first) as Ref<Choice>
  /** What the last reply says beside its rows, such as a balance. */
  const latest = ref() as Ref<Page | undefined>
  const list = usePagedList<Month>(
    (page) => {
      const asked = choice.value
      return readAs(load(page, asked), (answer) => {
        if (asked === choice.value) latest.value = answer
        return answer
      })
    },
    { endless },
  )
  const months = computed(() => joinMonths(list.rows.value))
  /** Every line, without its month. */
  const lines = computed(() => months.value.flatMap(({ rows }) => rows as Line[]))

  function choose(change: Partial<Choice> = {}) {
    choice.value = { ...choice.value, ...change }
    return list.restart()
  }

  return { choice, latest, list, months, lines, choose }
}
