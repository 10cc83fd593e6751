import type { StoreQuery, StoreLabel } from '@/api/stores'
import { categories } from '@/components/stores/categories'
import type { County } from '@/platform/regions'

/** Near the person, in metres, or in a district. */
export type Area = { distance: string } | { county: County }

export interface Filters {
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

export const noFilters: Filters = { category: 0, texts: [all, near, more] }

export const distances = ['500', '1000', '2000', '5000']

export const areaName = (area: Area) => ('distance' in area ? `${area.distance}米` : area.county.countyName)

/** How each choice changes the filters. What a choice doesn't name stays, even where the next request leaves it out. */
export const effects: { [Name in Choice]: (before: Filters, ...choice: Choices[Name]) => Partial<Filters> } = {
  plain: () => noFilters,
  category: (_, code) => ({ category: code, texts: [categories[code].name, near, more] }),
  area: ({ texts }, area) => ({ area, texts: [texts[0], areaName(area), texts[2]] }),
  anywhere: ({ texts }) => ({ area: undefined, texts: [texts[0], near, texts[2]] }),
  label: ({ texts }, label) => ({ label, texts: [texts[0], near, label.name] }),
}

type Request = Pick<StoreQuery, 'state' | 'type' | 'condition'>

/** What the service is asked after each choice. */
const requests: Record<Choice, (filters: Filters) => Request> = {
  plain: () => ({ state: 1, type: 0, condition: null }),
  category: ({ category }) => ({ state: 1, type: category, condition: null }),
  area: ({ category }) => ({ state: 2, type: category, condition: null }),
  anywhere: () => ({ state: 1, type: 0, condition: null }),
  // The label that takes every store has no id.
  label: ({ category, label }) => ({ state: 3, type: category, condition: label?.id ? label.name : null }),
}

export const requestFor = (choice: Choice, filters: Filters) => ({
  ...requests[choice](filters),
  juli: filters.area && 'distance' in filters.area ? filters.area.distance : null,
  areaCode: filters.area && 'county' in filters.area ? filters.area.county.countyCode : null,
})

export const labelGroups = ['全部', '功能', '售卖', '业态', '娱乐', '饮食']

/** The labels to choose from, by group. A name that two categories use stands there once. */
export function groupLabels(byCategory: { type: number; date: StoreLabel[] }[], category: number) {
  const labels = byCategory.filter(({ type }) => !category || type === category).flatMap(({ date }) => date)
  return labelGroups.map((name, index) => {
    const group = labels.filter(({ type }) => type === index + 1)
    if (index === 0) return group.length && !category ? [{ name, type: 1 }] : []
    const names = group.map((label) => label.name.trim())
    return group.filter((_, place) => names.indexOf(names[place]) === place)
  })
}
