import { petClasses } from '@/rules/categories'

/** "犬类-中型犬、工作犬"; nothing while no class is chosen. */
export function classText(petClass: number, kinds: number[]) {
  const chosen = petClasses[petClass - 1]
  return chosen ? `${chosen.name}-${kinds.map((number) => chosen.kinds[number - 1]).join('、')}` : ''
}
