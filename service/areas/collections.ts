/*
 * Answers the requests for what one person has shared, asked or collected, from the world's posts
 * and items. The lists by owner start in listOf, which settles whose list it is and whether the
 * reader may open it; the collection starts in collected, which reads for the signed-in person
 * alone. Each handler then filters, cuts out one page and only after that builds wire rows, so the
 * row builders run for the rows of that page and no others.
 */
import type {
  getCollectedItems,
  getItemsOf,
  getPostsOf,
  getQuestionsOf,
  WireCollectedItem,
  WireOwnItem,
  WireOwnPost,
} from '@/api/collections'
import type { SentBy } from '@/common/ajax'
import { collectedCategory } from '@/rules/categories'
import { itemKindNumber } from '@/rules/itemKinds'
import { commentsOf } from '../subjects/comments.ts'
import { likeCount } from '../subjects/contents.ts'
import { type Area, forSignedIn, paged, refuse } from '../common/endpoint.ts'
import { brief, personById } from '../subjects/people.ts'
import { feedRow } from '../subjects/posts.ts'
import { isOpenTo, maySee } from '../subjects/privacy.ts'
import { timeOnWire, timeText } from '../common/time.ts'
import type { Content, Item, Person, Post, World } from '../common/world.ts'

/**
 * Sorts a copy, so the world's own arrays keep their order. Rows of the same time stay as they
 * stood.
 */
const newestFirst = <Row extends Content>(rows: Row[]) => rows.toSorted((one, other) => other.time - one.time)

function showRow(world: World, post: Post, me?: Person): WireOwnPost {
  const row = feedRow(world, post, me)
  // The spread comes first, so that the fields below win over any of the same name in the feed
  // row.
  return {
    ...row,
    createTime: timeOnWire(post.time),
    showType: post.isPrivate ? 2 : 1,
    isGive: row.checkGive,
    isCollection: row.checkCollection,
  }
}

/**
 * The common part of own and collected items. The author's fields go in first, so that id and the
 * rest are those of the item. An item without text shows its guide as value, and a reader who
 * isn't signed in gets isGive 0.
 */
const itemRow = (world: World, item: Item, me?: Person) => ({
  ...brief(world, item.author),
  id: item.id,
  circleTypeId: itemKindNumber(item.kind),
  titleName: item.title,
  contentGuide: item.guide,
  value: item.text || item.guide,
  coverPhoto: item.cover,
  pictures: item.media,
  labels: item.labels,
  time: timeText(item.time),
  totalReply: commentsOf(world, 1, item.id, me).length,
  give: { isGive: Number(!!me && item.likes.has(me.id)), total: likeCount(item) },
  sendPrice: item.bounty,
  helpStatus: item.adopted ? 2 : 1,
})

const ownRow = (world: World, item: Item, me?: Person): WireOwnItem => ({
  ...itemRow(world, item, me),
  content: item.html,
})

/** Which kinds of circle item each filter of a collection shows, by its number: park posts stand among the news. */
const collectedKinds: Record<number, Item['kind'][]> = {
  1: ['parkPost', 'news'],
  2: ['seeding'],
  3: ['article'],
  4: ['atlas'],
}

const collections: Area = (world) => {
  /** Whose list is asked for, and what of it the reader may see. */
  function listOf<Row extends Content>(
    contents: Row[],
    { otherId }: SentBy<typeof getItemsOf>,
    me: Person | undefined,
    field?: 'myShare' | 'openMyCircle',
  ) {
    // An otherId in the request wins, even for a signed-in reader. Without one the reader asks for
    // his own list, and without a reader either the request is refused.
    const owner = otherId ? personById(world, otherId) : (me ?? refuse('token不存在'))
    // A closed list reads as an empty one, not as an error.
    if (!isOpenTo(world, owner, me, field)) return []
    return newestFirst(contents.filter(({ author }) => author === owner.id))
  }

  // Whether content may be seen is asked at each reading: what is hidden later drops out of the
  // list although the person still stands among its collectors. The order is by the time of the
  // content, not of the collecting.
  const collected = <Row extends Content>(contents: Row[], me: Person) =>
    newestFirst(contents.filter((content) => content.collectors.has(me.id) && maySee(world, me, content)))

  return {
    '/appUser/getMyShare'(body: SentBy<typeof getPostsOf>, me) {
      // Hidden posts go before the paging, so that pages are cut from visible posts only.
      const posts = listOf(world.posts, body, me, 'myShare').filter((post) => maySee(world, me, post))
      const { rows, page } = paged(posts, body)
      return { date: rows.map((post) => showRow(world, post, me)), page }
    },

    '/appUser/getMyCircleShare'(body: SentBy<typeof getItemsOf>, me) {
      const items = listOf(world.items, body, me, 'openMyCircle').filter(({ kind }) => kind !== 'question')
      const { rows, page } = paged(items, body)
      return { date: rows.map((item) => ownRow(world, item, me)), page }
    },

    '/appUser/getMyHelp'(body: SentBy<typeof getQuestionsOf>, me) {
      const { rows, page } = paged(
        listOf(world.items, body, me).filter(({ kind }) => kind === 'question'),
        body,
      )
      return { date: rows.map((item) => ownRow(world, item, me)), page }
    },

    /** `type` 0 Show posts, 1 circle items of the kind `sonType`, 2 help questions. */
    '/appUser/getMyCollection': forSignedIn((body: SentBy<typeof getCollectedItems>, me) => {
      if (Number(body.type) === 0) {
        const posts = collected(world.posts, me)
        const { rows, page } = paged(posts, body)
        const date = rows.map((post) => ({ ...brief(world, post.author), ...feedRow(world, post, me) }))
        return { date, page }
      }
      const items = collected(world.items, me)
      // Type 2 ignores sonType. A sonType that the table doesn't know gives no kinds, and the
      // filter below then keeps nothing: the answer is an empty page.
      const kinds = Number(body.type) === 2 ? ['question' as const] : collectedKinds[body.sonType]
      const { rows, page } = paged(
        items.filter(({ kind }) => kinds?.includes(kind)),
        body,
      )
      const date = rows.map((item): WireCollectedItem => ({
        ...itemRow(world, item, me),
        showLabels: item.sort ?? '',
        sonType: collectedCategory(item.category),
      }))
      // The total spans the circle items of every kind but questions, whatever type or sonType was
      // asked for: 3 news, 2 articles and 4 questions give 5.
      return { date, page, totalSon: items.filter(({ kind }) => kind !== 'question').length }
    }),
  }
}

export default collections
