import { reviewTime } from './claims.ts'
import { correct, entryParts } from './corrections.ts'
import { draftsOf, findItem, reviewsOf } from './drafts.ts'
import { notify } from './notices.ts'
import { at, clock } from '../common/time.ts'
import { type Item, kept, type Person, type World } from '../common/world.ts'

/** Where the drafts of published items have ended, by their ids: whoever sends one again means what it has become. */
export const endsOf = kept(() => new Map<number, number>())

/**
 * Brings something before its readers. A new version takes the place of the former, which keeps what others have made of
 * it; of an atlas entry, only what its writer has changed does. Tells whether that was possible.
 */
export function bringOut(world: World, item: Item) {
  const former = findItem(world, item.assists)
  if (former) {
    const { id, author, time, likes, otherLikes, collectors, contributors = [] } = former
    const kept = { id, author, time, likes, otherLikes, collectors, bounty: former.bounty + item.bounty }
    if (former.kind !== 'atlas') Object.assign(former, item, kept, { assists: undefined })
    else if (!correct(former, item)) return false
    former.contributors = [...new Set([...contributors, item.author])]
    endsOf(world).set(item.id, id)
  } else if (!findItem(world, item.id)) {
    item.time = clock()
    world.items.unshift(item)
  }
  draftsOf(world).delete(item.id)
  return true
}

/** An atlas entry as this person has left it: his last correction may still be looked at. */
export const entryAsLeft = (world: World, entry: Item, me: Person) =>
  [...reviewsOf(world).values()].findLast(({ item }) => item.assists === entry.id && item.author === me.id)?.item ??
  entry

/** Somebody looks at what was sent in for the atlas. */
function decide(world: World, item: Item) {
  const former = findItem(world, item.assists)
  const isGone = item.assists !== undefined && !former
  const isOut = !isGone && bringOut(world, item)
  const tell = (title: string, content: string) => notify(world, { to: item.author, kind: 'system', title, content })
  if (isOut) return tell('图鉴已通过审核', `你写的《${item.title}》已经收进图鉴，大家都能看到了。`)
  draftsOf(world).set(item.id, item)
  Object.assign(item, former ? { began: entryParts(former) } : { assists: undefined })
  tell(
    '图鉴需要你再看一下',
    former
      ? `《${item.title}》里你改的那一段，已经有了更新的内容。你写的还在草稿箱，看过现在的内容，可以再提交一次。`
      : `《${item.title}》原来那篇已经被作者删除。你写的还在草稿箱，再提交会成为新的一篇。`,
  )
}

export function reviewEntries(world: World) {
  for (const [id, { item, time }] of reviewsOf(world)) {
    if (Date.now() < time + reviewTime) continue
    reviewsOf(world).delete(id)
    at(time + reviewTime, () => decide(world, item))
  }
}
