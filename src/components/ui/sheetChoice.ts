import { type Ref, ref, watch } from 'vue'

/** What is chosen in a sheet before it is taken. At each opening, what was taken last stands there again. */
export function useSheetChoice<Choice>(shown: Ref<boolean>, taken: () => Choice) {
  const choice = ref(taken()) as Ref<Choice>
  watch(shown, (opened) => {
    if (opened) choice.value = taken()
  })
  return choice
}
