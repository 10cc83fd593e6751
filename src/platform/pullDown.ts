import { computed, onScopeDispose, ref, watch } from 'vue'

interface PullDown {
  /** How far in px the list must be pulled for a refresh; it rests there until the refresh ends. */
  distance?: () => number
  /** True while another gesture has the finger. */
  ignored?: () => boolean
  refresh: () => void
}

/** Follows a finger that pulls a scroll area down from its top. */
export function usePullDown(
  area: () => HTMLElement | null | undefined,
  { distance = () => 50, ignored = () => false, refresh }: PullDown,
) {
  const offset = ref(0)
  const held = ref(false)
  let refreshing = false
  let startY = 0
  let startOffset = 0
  let ending: ReturnType<typeof setTimeout>

  function start({ touches: [finger] }: TouchEvent) {
    if (!finger || ignored()) return
    held.value = true
    startY = finger.pageY
    startOffset = offset.value
  }

  function move(event: TouchEvent) {
    const [finger] = event.touches
    if (!finger || ignored()) return
    // Where something has just come up, the finger only counts once it moves.
    if (!held.value) return start(event)
    const y = finger.pageY
    // A finger that first scrolls back to the top pulls only from there on.
    if (area()!.scrollTop > 0) startY = y
    const pulled = (y - startY) / 2 + startOffset
    offset.value = pulled < 10 ? 0 : pulled
  }

  function release() {
    if (!held.value) return
    held.value = false
    setTimeout(() => {
      const far = offset.value >= distance()
      offset.value = far ? distance() : 0
      if (!far || refreshing) return
      refreshing = true
      refresh()
    }, 100)
  }

  function end(delay = 0) {
    clearTimeout(ending)
    ending = setTimeout(() => {
      refreshing = false
      offset.value = 0
    }, delay)
  }

  let listening = new AbortController()
  watch(
    area,
    (element) => {
      listening.abort()
      listening = new AbortController()
      const options = { passive: true, signal: listening.signal }
      element?.addEventListener('touchstart', start, options)
      element?.addEventListener('touchmove', move, options)
      element?.addEventListener('touchend', release, options)
      element?.addEventListener('touchcancel', release, options)
    },
    { immediate: true, flush: 'post' },
  )
  onScopeDispose(() => listening.abort())

  const isPulled = computed(() => offset.value > 0)

  /** Moves what the finger pulls: at once under the finger, gently without it. */
  const style = computed(() => ({
    transform: isPulled.value ? `translateY(${offset.value}px)` : 'none',
    transition: held.value ? 'none' : 'transform 0.3s',
  }))

  return { style, isPulled, end }
}
