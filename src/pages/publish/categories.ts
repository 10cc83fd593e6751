import { petClasses } from '@/common/categories'

/** Dogs have a size, and behind the sizes a use. */
export const dogSizes = 5

/** The wire's sub-class: its number, or two joined by a comma for a dog with a use. */
export function subClassOf(petId: number, names: string[]) {
  const numbers = names.filter(Boolean).map((name) => petClasses[petId - 1].kinds.indexOf(name) + 1)
  return numbers.length > 1 ? numbers.join() : numbers[0]
}

/** "犬类-中型犬、工作犬"; nothing while no class is chosen. */
export function classText(petId: number, subClass: number | string) {
  const chosen = petClasses[petId - 1]
  if (!chosen) return ''
  const names = String(subClass)
    .split(',')
    .map((number) => chosen.kinds[Number(number) - 1])
  return `${chosen.name}-${names.join('、')}`
}
