import type { Id } from '@/common/id'
import { found, refuse } from '../common/endpoint.ts'
import { type Item, kept, type Person, type World } from '../common/world.ts'

/** Unfinished items, which no list of readers ever meets. */
export const draftsOf = kept(() => new Map<number, Item>())

/** What people have sent in for the atlas, until somebody has looked at it. */
export const reviewsOf = kept(() => new Map<number, { item: Item; time: number }>())

export const findItem = (world: World, id?: Id | null) => world.items.find((item) => item.id === Number(id))

/** One of the person's own items, published or not yet; refuses any other. */
export function ownItem(world: World, id: Id, me: Person) {
  const unpublished = draftsOf(world).get(Number(id)) ?? reviewsOf(world).get(Number(id))?.item
  const item = found(unpublished ?? findItem(world, id))
  return item.author === me.id ? item : refuse('只能修改自己的内容')
}
