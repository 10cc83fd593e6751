/*
 * Serves the entries of the pet atlas: the eight most liked, those of a class filtered and
 * searched, and those of a class by likes or age. Each answer starts from the items that this
 * reader may see, narrows them to the kind 'atlas', sorts them and turns them into their wire
 * form. The two lists by class are also cut into pages, after sorting.
 */
import type { getEntries, getEntriesBy, WireAtlasEntry } from '@/api/atlas'
import type { SentBy } from '@/common/ajax'
import { plainText } from '@/common/plainText'
import { subClasses, subClassesOf, wireEntry } from '../subjects/atlas.ts'
import { likeCount, readItem } from '../subjects/contents.ts'
import { search } from '../common/search.ts'
import { type Area, paged } from '../common/endpoint.ts'
import { readableFor } from '../subjects/privacy.ts'
import type { Item, Person } from '../common/world.ts'

/**
 * Both comparators put the larger value first, so the most liked or the latest leads.
 */
const popular = (one: Item, other: Item) => likeCount(other) - likeCount(one)
const newest = (one: Item, other: Item) => other.time - one.time

/** The words of an entry's section, "" where it has none. */
function textOf(item: Item, section: number) {
  const {
    oneContent = '',
    twoContent = '',
    threeContent = '',
    fourContent = '',
  } = item.sections?.find(({ type }) => type === section) ?? {}
  return plainText(oneContent + twoContent + threeContent + fourContent)
}

const atlas: Area = (world) => {
  // The filter makes a new array, so the sorting in the handlers leaves the order of world.items
  // alone.
  const entries = (me?: Person) => readableFor(world, me, world.items).filter(({ kind }) => kind === 'atlas')
  const ofClass = (type: unknown, me?: Person) => entries(me).filter(({ petId }) => petId === Number(type))
  const list = (items: Item[], body: Parameters<typeof paged>[1]) => {
    const { rows, page } = paged(items, body)
    return { date: rows.map(wireEntry), page }
  }

  return {
    '/appCircle/getPetCircleType': (_, me?: Person): WireAtlasEntry[][] => [
      entries(me).sort(popular).slice(0, 8).map(wireEntry),
    ],

    /** `petList` keeps the entries that belong to all of these sub-classes, `sonId` those with this section. */
    '/appCircle/getPetCircleTypeList'(body: SentBy<typeof getEntries>, me?: Person) {
      const { type, sonId = 0 } = body
      const condition = String(body.condition ?? '')
      // A petList that is missing or no array becomes an empty one, and `every` on that is true:
      // no entry is dropped.
      const wanted = (Array.isArray(body.petList) ? body.petList : []).map(Number)
      // An entry must have each wanted sub-class: with [3, 5], one that has just 3 is left out. A
      // sonId of 0 skips the section filter, any other number drops entries whose section has no
      // text.
      const chosen = ofClass(type, me)
        .filter((item) => wanted.every((id) => subClassesOf(item).includes(id)))
        .filter((item) => !Number(sonId) || textOf(item, Number(sonId)))
      // Searches the words of section 1 along with the item's own texts. Likes decide the order
      // afterwards, not how well an entry matched.
      const found = search(chosen, condition, (item) => {
        const { name, texts } = readItem(item)
        return { name, texts: [...texts, textOf(item, 1)] }
      }).sort(popular)
      return { ...list(found, body), petTypeList: subClasses(Number(type)) }
    },

    /** `state` 1 what most people like, 2 the newest, 3 all. */
    '/appCircle/getPetCircleTypeByType': (body: SentBy<typeof getEntriesBy>, me?: Person) =>
      list(ofClass(body.type, me).sort(Number(body.state) === 2 ? newest : popular), body),
  }
}

export default atlas
