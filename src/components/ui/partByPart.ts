import { ref, watch } from 'vue'
import { usePage } from '@/platform/navigation/page'

/**
 * How many parts of a long page are drawn: at first those in view and, once the page has slid in, twice as many with each
 * picture. A slow phone would otherwise draw all of them before it answers the tap that opens the page.
 */
export function usePartByPart(inView: number, all: number) {
  const page = usePage()
  const drawn = ref(inView)
  function drawMore() {
    drawn.value *= 2
    if (drawn.value < all) requestAnimationFrame(drawMore)
  }
  watch(
    () => page.motion,
    (motion) => {
      if (!motion && drawn.value < all) requestAnimationFrame(() => requestAnimationFrame(drawMore))
    },
    { immediate: true },
  )
  return drawn
}
