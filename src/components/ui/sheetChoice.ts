import { type Ref, ref, watch } from 'vue'

/** What is chosen in a sheet before it is taken. At each opening, what was taken last stands there again. */
export function useSheetChoice<Choice>(shown: Ref<boolean>, taken: () => Choice) {
  const choice = ref(taken()) as Ref<Choice>
  watch(shown, (opened) => {
    if (opened) choice.value = taken()
  })
  return choice
}

/** A key for wheels in a sheet: new ones stand on the choice at once, where those that are there would turn to it. */
export function useOpenings(shown: Ref<boolean>) {
  const count = ref(0)
  watch(shown, (opened) => {
    if (opened) count.value++
  })
  return count
}
