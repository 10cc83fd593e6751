/*
 * Serves what people post: lists, single items, the adoption of an answer to a question, and
 * deletion. A list starts from the items of one kind that the reader may see, is narrowed by the
 * fields asked for, searched and perhaps ranked by heat, and ends as short rows; a single item has
 * its own, fuller shape. Adopting and deleting both settle a question's bounty, and `adopted` on
 * the item tells whether it has been paid out. All of it works on the shared `world.items`.
 */
import type {
  chooseSolution,
  deleteItem,
  getHotSeedingPosts,
  getItem,
  getSolution,
  searchItems,
  WireItemRow,
} from '@/api/items'
import type { getArticles } from '@/api/teaching'
import type { SentBy } from '@/common/ajax'
import type { Id } from '@/common/id'
import { seedingCategories } from '@/rules/categories'
import { type ItemKind, itemKindNumber, readItemKind } from '@/rules/itemKinds'
import { entryDetails } from '../subjects/atlas.ts'
import { commentsOf, readThreadName } from '../subjects/comments.ts'
import { heat, likeCount, readItem } from '../subjects/contents.ts'
import { takeBackPoints } from '../subjects/deeds.ts'
import { draftsOf, ownItem, reviewsOf } from '../subjects/drafts.ts'
import { search } from '../common/search.ts'
import { type Area, forSignedIn, found, paged, refuse } from '../common/endpoint.ts'
import { remember } from '../subjects/history.ts'
import { notify } from '../subjects/notices.ts'
import { brief, personById, ties } from '../subjects/people.ts'
import { areApart, maySee } from '../subjects/privacy.ts'
import { give } from '../subjects/purse.ts'
import { timeOnWire, timeText } from '../common/time.ts'
import type { Item, Person } from '../common/world.ts'

/** Each page asks by some of the fields. */
type Asked = Partial<SentBy<typeof searchItems> & Pick<SentBy<typeof getArticles>, 'petId'>>

const items: Area = (world) => {
  // Ids may come as text, hence the conversion. Nothing here asks whether the reader may see the
  // item, so a caller that shows content has to check that itself.
  const byId = (id: Id) => found(world.items.find((item) => item.id === Number(id)))

  // Without `me`, likes and collections read as false. The atlas details are spread last, so they
  // win over a field of the same name above; for other kinds the spread adds nothing.
  const wireItem = (item: Item, me?: Person) => ({
    id: item.id,
    titleName: item.title,
    content: item.html,
    value: item.text,
    contentGuide: item.guide,
    pictures: item.media,
    coverPhoto: item.cover,
    labels: item.labels,
    time: timeText(item.time),
    circleTypeId: itemKindNumber(item.kind),
    type: item.category,
    circleSonId: item.park?.id ?? null,
    circleSonName: item.park?.name ?? null,
    circleSonPicture: item.park?.picture ?? null,
    sendPrice: item.bounty,
    helpStatus: item.adopted ? 2 : 1,
    checkGive: !!me && item.likes.has(me.id),
    giveTotal: likeCount(item),
    checkCollection: !!me && item.collectors.has(me.id),
    collectionTotal: item.collectors.size,
    iSFocus: ties(world, item.author, me).myFocus,
    user: brief(world, item.author),
    showLabels: item.sort,
    ...(item.kind === 'atlas' && entryDetails(world, item)),
  })

  // The row of a list. Categories count from 1 while the array counts from 0, so category 1 takes
  // `seedingCategories[0]`; a category beyond the list gives an empty name. News has its first
  // label there instead. The replies are counted for this reader, so two people may see different
  // totals.
  const wireRow = (item: Item, me?: Person): WireItemRow => ({
    id: item.id,
    circleTypeId: itemKindNumber(item.kind),
    titleName: item.title,
    contentGuide: item.guide,
    content: item.html,
    value: item.text,
    showLabels: item.sort ?? '',
    labels: item.labels,
    pictures: item.media,
    createTime: timeText(item.time),
    realTime: timeOnWire(item.time),
    type: item.category,
    typeName: item.kind === 'news' ? (item.labels[0] ?? '') : (seedingCategories[item.category - 1] ?? ''),
    user: brief(world, item.author),
    replyTotal: commentsOf(world, 1, item.id, me).length,
    isGive: Number(!!me && item.likes.has(me.id)),
    giveTotal: likeCount(item),
    sendPrice: item.bounty,
    helpStatus: item.adopted ? 2 : 1,
  })

  /** What a reader may see of a kind, the newest first. */
  const ofKind = (kind?: ItemKind, me?: Person) =>
    world.items
      .filter((item) => item.kind === kind && !areApart(world, me, personById(world, item.author)))
      .sort((one, other) => other.time - one.time)

  // Narrows by kind, category and pet, then by the search words, and ranks last. A filter that is
  // missing, 0 or empty lets everything through.
  function listItems({ type, petId, sonMenu, sonTypeId, condition, sort }: Asked, me?: Person) {
    const kind = readItemKind(type)
    // The second sub-menu of the atlas lists articles, which are a kind of their own: an atlas
    // `type` with `sonMenu` 2 reads 'article' items, and with any other value the atlas entries.
    const chosen = ofKind(kind === 'atlas' && Number(sonMenu) === 2 ? 'article' : kind, me).filter(
      (item) => (!sonTypeId || item.category === Number(sonTypeId)) && (!petId || item.petId === Number(petId)),
    )
    // This `found` is the list of matches and hides the imported function of that name for the
    // rest of the method.
    const found = search(chosen, condition ?? '', readItem)
    // Sorting is stable, so items of equal heat stay in the order the search gave them.
    return Number(sort) === 2 ? found.sort((one, other) => heat(other) - heat(one)) : found
  }

  return {
    '/appCircle/getAppCircleList'(body: Asked, me) {
      const { rows, page } = paged(listItems(body, me), body)
      return { data: rows.map((item) => wireRow(item, me)), page }
    },

    '/appCircle/getGrassCircleList': ({ sonTypeId }: SentBy<typeof getHotSeedingPosts>, me) => ({
      date: listItems({ type: itemKindNumber('seeding'), sonTypeId, sort: 2 }, me)
        .slice(0, 6)
        .map((item) => wireRow(item, me)),
    }),

    '/appCircle/getNews': (_, me) =>
      ofKind('news', me)
        .filter(({ media }) => media.length)
        .slice(0, 4)
        .map((item) => wireRow(item, me)),

    '/appCircle/getAppCircle'({ id }: SentBy<typeof getItem>, me) {
      const item = byId(id)
      if (!maySee(world, me, item)) refuse('内容不存在')
      // Stands after the check, so that an item the reader may not see doesn't get into his
      // history.
      remember(world, me, false, item.id)
      return wireItem(item, me)
    },

    '/appCircle/getCircleSolve': ({ id }: SentBy<typeof getSolution>) => ({ replyId: byId(id).adopted ?? null }),

    '/appCircle/circleSolve': forSignedIn(({ replyId }: SentBy<typeof chooseSolution>, me) => {
      // A comment whose thread is its own id began that thread; replies further down can't be
      // adopted. The ids are compared without conversion, so `replyId` has to be a number.
      const answer = found(world.comments.find(({ id, thread }) => id === replyId && thread === id))
      const question = byId(readThreadName(answer.of).id)
      if (question.kind !== 'question' || question.author !== me.id) refuse('只有提问者可以采纳')
      // Whoever has closed his account can't be paid any more.
      if (areApart(world, me, personById(world, answer.author))) refuse('这条回答已经看不到了')
      // A question is settled once, which keeps its bounty from being paid twice. Nobody can win
      // back his own bounty by adopting his own answer.
      if (question.adopted || answer.author === me.id) refuse('不能采纳该回答')
      // From here on the bounty counts as spent: deleting the question later reads this mark and
      // returns nothing.
      question.adopted = answer.id
      const { bounty } = question
      give(world, personById(world, answer.author), { cans: bounty }, '回答被采纳')
      // The sum is told just where there is one: a bounty of 5 adds “，5个罐头已到账”, and 0 adds
      // nothing.
      const text = `采纳了你的回答${bounty ? `，${bounty}个罐头已到账` : ''}`
      notify(world, { to: answer.author, kind: 'comments', from: me.id, about: answer.of, text })
    }),

    '/appCircle/deleteMyCircle': forSignedIn(({ id }: SentBy<typeof deleteItem>, me) => {
      // Comes first, because the steps below take the item to be the caller's own.
      const item = ownItem(world, id, me)
      draftsOf(world).delete(item.id)
      reviewsOf(world).delete(item.id)
      takeBackPoints(world, ['parkPost', 'seeding', 'atlas'], item.id)
      // Puts a new array in place of the old one, so code must read `world.items` afresh and not
      // hold on to it. `item` itself lives on for the refund below.
      world.items = world.items.filter((each) => each !== item)
      // Nobody has earned it.
      if (item.bounty && !item.adopted) give(world, me, { cans: item.bounty }, '求助悬赏退回')
    }),
  }
}

export default items
