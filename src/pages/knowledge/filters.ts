import type { SubClass } from '@/api/atlas'
import { dogSizes } from '@/rules/categories'

const dogs = 0

/** The sub-classes chosen after a tap on one of them. A dog may have a size and a use, everything else one sub-class. */
export function chooseSubClass(atlasClass: number, chosen: number[], tapped: number) {
  if (chosen.includes(tapped)) return chosen.filter((id) => id !== tapped)
  if (atlasClass !== dogs) return [tapped]
  const isSize = (id: number) => id <= dogSizes
  const others = chosen.filter((id) => isSize(id) !== isSize(tapped))
  return [...others, tapped].sort((one, other) => one - other)
}

export const subClassText = (subClasses: SubClass[], chosen: number[]) =>
  chosen.map((id) => subClasses.find((each) => each.id === id)?.name).join(' ') || '全部'
