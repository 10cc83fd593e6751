import type { WireContent } from '@/api/content'
import { anHour } from '@/common/dates'
import { plainText } from '@/common/plainText'
import type { ItemKind } from '@/rules/itemKinds'
import { maySee } from './privacy.ts'
import type { Content, Item, Person, Post, World } from '../common/world.ts'

/**
 * The content that a like, favourite or comment of the wire is for, if the reader may see it: 2 Show posts; 1, 5 and 6
 * circle items.
 */
export function findContent(world: World, { version, id }: WireContent, reader?: Person): Post | Item | undefined {
  const contents: Record<number, (Post | Item)[]> = { 1: world.items, 2: world.posts, 5: world.items, 6: world.items }
  return contents[Number(version)]?.find((content) => content.id === Number(id) && maySee(world, reader, content))
}

/** Atlas entries and teaching articles have pages of their own. */
const versions: Partial<Record<ItemKind, number>> = { atlas: 5, article: 6 }

/** The wire's number for the page of a circle item. */
export const itemVersion = ({ kind }: Item) => versions[kind] ?? 1

/** Flips whether `me` is in the set. */
export function toggle(people: Set<number>, me: Person) {
  if (people.delete(me.id)) return false
  people.add(me.id)
  return true
}

export const likeCount = ({ likes, otherLikes }: Content) => likes.size + otherLikes

/** Fresh content needs fewer likes to rank high. */
export const heat = (content: Content) => likeCount(content) / (2 + (Date.now() - content.time) / anHour)

/** What a circle item is looked for by. */
export const readItem = ({ title, text, guide, html, labels }: Item) => ({
  name: title,
  texts: [text, guide, plainText(html), ...labels],
})

/** What begins with a publication. */
export const newContent = (world: World, me: Person) => ({
  id: ++world.lastId,
  author: me.id,
  time: Date.now(),
  likes: new Set<number>(),
  otherLikes: 0,
  collectors: new Set<number>(),
})
