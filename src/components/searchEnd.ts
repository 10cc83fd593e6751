import type { PagedList } from '@/common/pagedList'

/** What stands under the results of a search that gives the best ones alone. */
export const searchEnd = ({ rows, total }: Pick<PagedList, 'rows' | 'total'>) =>
  (total.value ?? 0) > rows.value.length
    ? `先列出最合适的 ${rows.value.length} 个，换个更具体的词能找到更多`
    : undefined
