import { onMounted, ref } from 'vue'

/**
 * How many parts of a long page are drawn: at first those in view, then twice as many with each picture. A slow phone would
 * otherwise draw all of them before it answers the tap that opens the page.
 */
export function usePartByPart(inView: number, all: number) {
  const drawn = ref(inView)
  function drawMore() {
    drawn.value *= 2
    if (drawn.value < all) requestAnimationFrame(drawMore)
  }
  onMounted(() => requestAnimationFrame(() => requestAnimationFrame(drawMore)))
  return drawn
}
