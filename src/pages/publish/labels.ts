import { computed, ref, type Ref, watch } from 'vue'
import { getSuggestions, searchKinds } from '@/api/search'
import { getPopularLabels } from '@/api/writing'
import { useRecord } from '@/common/record'
import { storage } from '@/common/storage'
import { useSheetChoice } from '@/components/ui/sheetChoice'

export const mostLabels = 5

/** What the label panel offers, and how a tap on it changes the chosen labels. */
export function useLabels(chosen: Ref<string[]>, shown: Ref<boolean>) {
  const words = ref('')
  /** The label that the words make. Some contents list theirs with commas, and one of its own would part it in two. */
  const typed = computed(() => words.value.trim().replaceAll(',', '，'))
  const suggestions = ref<string[]>([])
  const popular = useRecord(getPopularLabels)
  const known = () => storage.get('postLabelHistory') ?? []
  /** As it was when the panel opened: nothing that is offered moves while somebody chooses. */
  const history = useSheetChoice(shown, known)

  popular.load()

  watch(typed, async (asked) => {
    suggestions.value = []
    if (!asked) return
    const found = await getSuggestions(searchKinds.postLabels, asked).outcome
    if (found.end === 'done' && typed.value === asked) suggestions.value = found.data
  })

  const remember = (label: string) =>
    storage.set('postLabelHistory', [label, ...known().filter((each) => each !== label)])

  /** With five chosen, the label only moves to the front of the history. */
  function add(label: string) {
    if (chosen.value.length < mostLabels) chosen.value = [...chosen.value, label]
    words.value = ''
    remember(label)
  }

  /** Labels that are offered without a search are chosen only once. */
  function pick(label: string) {
    if (chosen.value.includes(label)) remember(label)
    else add(label)
  }

  return {
    words,
    typed,
    suggestions,
    recommended: computed(() => popular.data.value ?? []),
    history,
    add,
    pick,
    clearHistory: () => storage.set('postLabelHistory', (history.value = [])),
  }
}
