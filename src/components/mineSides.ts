import { ref } from 'vue'
import { pages } from '@/components/pages'
import { switchTab } from '@/platform/navigation'

/** The two sides of the Mine tab. */
export const mineSides = { park: 0, shop: 1 } as const

/** The one in front. */
export const mineSide = ref<number>(mineSides.park)

export function openMine(side: keyof typeof mineSides) {
  mineSide.value = mineSides[side]
  switchTab(pages.mineTab)
}
