import { petClasses } from '@/rules/categories'

/** The numbers, from 1, of what was chosen in a class; the numbers of classes begin with 1 too. */
export const kindNumbers = (petClass: number, names: string[]) =>
  names.filter(Boolean).map((name) => petClasses[petClass - 1].kinds.indexOf(name) + 1)

/** "犬类-中型犬、工作犬"; nothing while no class is chosen. */
export function classText(petClass: number, kinds: number[]) {
  const chosen = petClasses[petClass - 1]
  return chosen ? `${chosen.name}-${kinds.map((number) => chosen.kinds[number - 1]).join('、')}` : ''
}
