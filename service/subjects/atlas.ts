import type { SubClass, WireAtlasEntry, WireEntryPage } from '@/api/atlas'
import { petClasses } from '@/rules/categories'
import { brief } from './people.ts'
import type { Item, World } from '../common/world.ts'

/** The sub-classes of an entry by number. */
export const subClassesOf = ({ petSonId }: Item) =>
  String(petSonId ?? '')
    .split(',')
    .filter(Boolean)
    .map(Number)

/** The sub-classes of an atlas class, both numbered from 1. */
export const subClasses = (petId: number): SubClass[] =>
  (petClasses[petId - 1]?.kinds ?? []).map((name, index) => ({ id: index + 1, name }))

function marksOf(item: Item) {
  const all = subClasses(item.petId ?? 0)
  return subClassesOf(item).flatMap((id) => all[id - 1]?.name ?? [])
}

export const wireEntry = (item: Item): WireAtlasEntry => ({
  id: item.id,
  titleName: item.title,
  petLabel: marksOf(item),
  value: item.text || item.guide,
  pictures: item.media.filter(({ type }) => type === 1),
})

/** What the page of an entry shows besides what all circle items have. */
export const entryDetails = (world: World, item: Item): Partial<WireEntryPage> => ({
  petLabel: marksOf(item),
  petTypeId: item.petId ?? 0,
  // A video stands before the picture that the lists show.
  pictures: item.media.toSorted((one, other) => other.type - one.type),
  contributionUser: [...new Set([item.author, ...(item.contributors ?? [])])].map((id) => brief(world, id)),
  contentList: (item.sections ?? []).map(({ type, oneContent, twoContent, threeContent, fourContent }) => ({
    type,
    oneNews: oneContent,
    twoNews: twoContent,
    threeNews: threeContent,
    fourNews: fourContent,
  })),
})
