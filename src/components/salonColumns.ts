import { ref } from 'vue'
import { pages } from '@/components/pages'
import { switchTab } from '@/platform/navigation'

/** The columns of the salon tab by their place in its pager. */
export const salonColumns = { show: 0, news: 1, seeding: 2, research: 3, help: 4 } as const

/** The one in front. */
export const salonColumn = ref<number>(salonColumns.show)

export function openSalon(column: keyof typeof salonColumns) {
  salonColumn.value = salonColumns[column]
  switchTab(pages.salonTab)
}
