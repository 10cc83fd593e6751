import { ref, type Ref, watch } from 'vue'
import { storage } from '@/common/storage'
import { getSuggestions, searchKinds } from '@/api/search'
import { getPopularLabels } from '@/api/writing'

export const mostLabels = 5

/** What the label panel offers, and how a tap on it changes the chosen labels. */
export function useLabels(chosen: Ref<string[]>) {
  const words = ref('')
  const suggestions = ref<string[]>([])
  const recommended = ref<string[]>([])
  const history = ref(storage.get('postLabelHistory') ?? [])

  getPopularLabels().then(
    (labels) => (recommended.value = labels),
    () => {},
  )

  watch(words, (typed) => {
    suggestions.value = []
    if (!typed) return
    getSuggestions(searchKinds.postLabels, typed).then(
      (found) => {
        if (words.value === typed) suggestions.value = found
      },
      () => {},
    )
  })

  function remember(labels: string[]) {
    history.value = labels
    storage.set('postLabelHistory', labels)
  }

  /** With five chosen, the label only moves to the front of the history. */
  function add(label: string) {
    if (chosen.value.length < mostLabels) chosen.value = [...chosen.value, label]
    words.value = ''
    remember([label, ...history.value.filter((known) => known !== label)])
  }

  /** Labels that are offered without a search are chosen only once. */
  function pick(label: string) {
    if (chosen.value.includes(label)) remember([label, ...history.value.filter((known) => known !== label)])
    else add(label)
  }

  return { words, suggestions, recommended, history, add, pick, clearHistory: () => remember([]) }
}
