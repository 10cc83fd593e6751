import { shallowRef } from 'vue'

/** What earned the growth value: 1 a like, 2 a comment. */
type Reason = 1 | 2

/** The notice of growth value just earned, for `PopType`; each has its own id and so its own time on the screen. */
export function useAward() {
  const award = shallowRef<{ id: number; type: Reason; score: number }>()
  let id = 0
  const showAward = (type: Reason, score: number) => (award.value = { id: ++id, type, score })
  return { award, showAward }
}
