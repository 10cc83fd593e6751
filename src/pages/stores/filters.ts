import type { StoreLabel, StoreQuery } from '@/api/stores'
import { type Area, areaName } from '@/components/stores/areas'
import { categories } from '@/components/stores/categories'

export interface StoreFilters {
  category: number
  area?: Area
  label?: StoreLabel
  /** What the filter bar reads. */
  texts: [category: string, area: string, label: string]
}

/** What a person does to the filters. `plain` begins anew, as in another city. */
export interface Choices {
  plain: []
  category: [code: number]
  area: [area: Area]
  anywhere: []
  label: [label: StoreLabel]
}
export type Choice = keyof Choices

const [all, near, more] = ['全部', '附近', '筛选']

export const anyStore: StoreFilters = { category: 0, texts: [all, near, more] }

/** How each choice changes the filters. What a choice doesn't name stays, even where the next request leaves it out. */
export const effects: { [Name in Choice]: (before: StoreFilters, ...choice: Choices[Name]) => Partial<StoreFilters> } =
  {
    plain: () => anyStore,
    category: (_, code) => ({ category: code, texts: [categories[code]?.name ?? all, near, more] }),
    area: ({ texts }, area) => ({ area, texts: [texts[0], areaName(area), texts[2]] }),
    anywhere: ({ texts }) => ({ area: undefined, texts: [texts[0], near, texts[2]] }),
    label: ({ texts }, label) => ({ label, texts: [texts[0], near, label.name] }),
  }

type Request = Pick<StoreQuery, 'by' | 'category' | 'label'>

/** What the service is asked after each choice. */
const requests: Record<Choice, (filters: StoreFilters) => Request> = {
  plain: () => ({ by: 'category', category: 0 }),
  category: ({ category }) => ({ by: 'category', category }),
  area: ({ category }) => ({ by: 'area', category }),
  anywhere: () => ({ by: 'category', category: 0 }),
  // The label that takes every store has no id.
  label: ({ category, label }) => ({ by: 'label', category, label: label?.id ? label.name : undefined }),
}

export const requestFor = (choice: Choice, filters: StoreFilters) => ({
  ...requests[choice](filters),
  distance: filters.area && 'distance' in filters.area ? filters.area.distance : undefined,
  county: filters.area && 'county' in filters.area ? filters.area.county.countyCode : undefined,
})

export const labelGroups = ['全部', '功能', '售卖', '业态', '娱乐', '饮食']

/** The labels to choose from. A name that two categories use stands in its group once. */
export function offeredLabels(known: StoreLabel[], category: number): StoreLabel[] {
  const labels = known.filter((label) => !category || label.category === category)
  return labelGroups.flatMap((name, group) => {
    const ofGroup = labels.filter((label) => label.group === group)
    if (group === 0) return ofGroup.length && !category ? [{ name, group, category }] : []
    const names = ofGroup.map((label) => label.name.trim())
    return ofGroup.filter((label, place) => names.indexOf(label.name.trim()) === place)
  })
}
