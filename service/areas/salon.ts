/*
 * Answers requests for salon lists, banners, news and the vote. A list starts in ofKind, which
 * drops authors who are apart from the reader and puts the newest first; listItems then filters,
 * searches and may sort by heat, and wireRow gives each item its wire form with the reader's own
 * like. The vote takes another path: editAppVote writes into ballots, which are kept with the
 * world, and readVote counts them.
 */
import type { WireBanner } from '@/api/banners'
import type { getHotSeedingPosts, searchItems, WireItemRow } from '@/api/items'
import type { getArticles } from '@/api/teaching'
import type { sendVote, WireVote } from '@/api/vote'
import type { SentBy } from '@/common/ajax'
import { seedingCategories } from '@/rules/categories'
import { type ItemKind, itemKindNumber, readItemKind } from '@/rules/itemKinds'
import { commentsOf } from '../subjects/comments.ts'
import { heat, likeCount, readItem } from '../subjects/contents.ts'
import { banners, voteOptions } from '../demo/salon.ts'
import { search } from '../common/search.ts'
import { type Area, forMembers, paged, refuse } from '../common/endpoint.ts'
import { brief, personById } from '../subjects/people.ts'
import { areApart } from '../subjects/privacy.ts'
import { timeOnWire, timeText } from '../common/time.ts'
import { type Item, kept, type Person } from '../common/world.ts'

/** Each page asks by some of the fields. */
type Asked = Partial<SentBy<typeof searchItems> & Pick<SentBy<typeof getArticles>, 'petId'>>

/** The ballots of the one vote: what each person has chosen. */
const ballots = kept(() => new Map<number, number[]>())

const salon: Area = (world) => {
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
    coverPhoto: item.cover || null,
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

  // A filter that wasn't sent lets every item through. Number() makes '3' and 3 ask for the same
  // category or pet.
  function listItems({ type, petId, sonMenu, sonTypeId, condition, sort }: Asked, me?: Person) {
    const kind = readItemKind(type)
    // An atlas request with sonMenu 2 lists articles instead, so the kind must be settled before
    // ofKind picks the items.
    const chosen = ofKind(kind === 'atlas' && Number(sonMenu) === 2 ? 'article' : kind, me).filter(
      (item) => (!sonTypeId || item.category === Number(sonTypeId)) && (!petId || item.petId === Number(petId)),
    )
    const found = search(chosen, condition ?? '', readItem)
    // Sort 2 puts the greatest heat first; with other values the order that search gave stands.
    return Number(sort) === 2 ? found.sort((one, other) => heat(other) - heat(one)) : found
  }

  function readVote(me?: Person): WireVote {
    const all = [...ballots(world).values()].flat()
    // Visitors and people who haven't voted both end up with an empty list, so hasCheck is false
    // for them.
    const own = (me && ballots(world).get(me.id)) ?? []
    // Ids are places counted from 1. An option that starts with 120 others and is named on two
    // ballots shows 122.
    const date = voteOptions.map(([name, others], index) => ({
      id: index + 1,
      name,
      count: others + all.filter((id) => id === index + 1).length,
      isCheck: own.includes(index + 1),
    }))
    return { date, hasCheck: own.length > 0 }
  }

  return {
    '/appCircle/getAppCircleList'(body: Asked, me) {
      // Paging comes before wireRow, so comments are counted for the rows of this page alone.
      const { rows, page } = paged(listItems(body, me), body)
      return { data: rows.map((item) => wireRow(item, me)), page }
    },

    '/appCircle/getGrassCircleList': ({ sonTypeId }: SentBy<typeof getHotSeedingPosts>, me) => ({
      date: listItems({ type: itemKindNumber('seeding'), sonTypeId, sort: 2 }, me)
        .slice(0, 6)
        .map((item) => wireRow(item, me)),
    }),

    '/appCircle/getMarketingList': (): WireBanner[] => banners,

    '/appCircle/getNews': (_, me) =>
      ofKind('news', me)
        .filter(({ media }) => media.length)
        .slice(0, 4)
        .map((item) => wireRow(item, me)),

    '/appRules/getVoteById': (_, me) => readVote(me),

    '/appRules/editAppVote': forMembers(({ sonIds }: SentBy<typeof sendVote>, me) => {
      // Repeats go first, then ids without an option. With four options, [2, 2, 9] becomes [2],
      // which still passes as one choice.
      const chosen = [...new Set(sonIds)].filter((id) => voteOptions[id - 1])
      if (!chosen.length || chosen.length > 2) refuse('请选择一到两项')
      // Ballots are keyed by person, so without this check a second vote would replace the first.
      if (ballots(world).has(me.id)) refuse('您已经投过票了')
      ballots(world).set(me.id, chosen)
    }),
  }
}

export default salon
