/*
 * Answers requests about parks: listing and finding them, showing one with its posts, joining or
 * leaving, and telling which parks a person belongs to. The parks themselves come from a fixed
 * demo list, while membership is read from and changed in the shared `world`. Each answer is built
 * for the reader, who may be signed out, so `me` is passed down to the builders of rows and to the
 * privacy checks.
 */
import type {
  flipParkMembership,
  getPark,
  getParkPosts,
  getParks,
  WirePark,
  WireParkDetail,
  WireParkPost,
} from '@/api/parks'
import type { SentBy } from '@/common/ajax'
import type { Id } from '@/common/id'
import { commentsOf } from '../subjects/comments.ts'
import { heat, likeCount, readItem } from '../subjects/contents.ts'
import { type DemoPark, parks } from '../demo/parks.ts'
import { idOf } from '../demo/people.ts'
import { animalsIn, search } from '../common/search.ts'
import { type Area, forSignedIn, found, paged } from '../common/endpoint.ts'
import { parkMembersOf, togglePark } from '../subjects/parks.ts'
import { brief, personById } from '../subjects/people.ts'
import { areApart, isOpenTo } from '../subjects/privacy.ts'
import { inDays, timeOnWire, timeText } from '../common/time.ts'
import type { Item, Person } from '../common/world.ts'

/** Whose kind of dog or cat has no park of its own finds those for all of them. */
function findParks(words: string) {
  const find = (said: string) => search(parks, said, ({ name, about, labels }) => ({ name, texts: [about, ...labels] }))
  // Inside this function `found` is the list of hits and hides the imported helper of that name.
  const found = find(words)
  const animals = animalsIn(words)
  // The second search runs just when the first is empty and the words name an animal, so direct
  // hits win over parks for the kind.
  return found.length || !animals.length ? found : find(animals.join(' '))
}

const parkArea: Area = (world) => {
  const wirePark = (park: DemoPark, me?: Person): WirePark => ({
    id: park.id,
    name: park.name,
    des: park.about,
    image: park.picture,
    isJoin: !!me && parkMembersOf(world, park.id).has(me.id),
  })

  const wirePost = (item: Item, me?: Person): WireParkPost => ({
    circleId: item.id,
    user: brief(world, item.author),
    createTime: timeText(item.time),
    name: item.title,
    contentGuide: item.guide,
    picture: item.media,
    label: item.labels,
    totalReply: commentsOf(world, 1, item.id, me).length,
    totalGive: likeCount(item),
  })

  /** 1 the newest, 2 the hottest, 3 what many have liked. */
  function postsOf(parkId: number, type: number, words: string, me?: Person) {
    // The filter makes a new array, so the sorting below cannot reorder `world.items`.
    const shown = world.items.filter(
      ({ park, author }) => park?.id === parkId && !areApart(world, me, personById(world, author)),
    )
    const posts = search(shown, words, readItem).sort((one, other) => other.time - one.time)
    // Sorting is stable, so posts of equal heat stay newest first from the sort above.
    if (type === 2) return posts.sort((one, other) => heat(other) - heat(one))
    // 40 likes are enough and 39 are not. A type other than 2 or 3 gets the newest first.
    return type === 3 ? posts.filter((item) => likeCount(item) >= 40) : posts
  }

  return {
    '/appCircle/getSonCircleList'(body: SentBy<typeof getParks>, me) {
      const found = findParks(body.condition ?? '')
      const { rows, page } = paged(found, body)
      return { date: rows.map((park) => wirePark(park, me)), page }
    },

    '/appCircle/getSonCircleById'({ id }: SentBy<typeof getPark>, me): WireParkDetail {
      const park = found(parks.find((each) => each.id === Number(id)))
      return {
        ...wirePark(park, me),
        label: park.labels.join(),
        createTime: timeOnWire(inDays(-park.age)),
        createUser: brief(world, idOf(park.founder)),
      }
    },

    '/appCircle/getSonCircleByIdList'(body: SentBy<typeof getParkPosts>, me) {
      const { rows, page } = paged(postsOf(Number(body.id), Number(body.type), body.condition ?? '', me), body)
      return { circlesList: rows.map((item) => wirePost(item, me)), page }
    },

    '/appCircle/exitSonCircle': forSignedIn(({ id }: SentBy<typeof flipParkMembership>, me) => {
      togglePark(world, found(parks.find((park) => park.id === Number(id))).id, me)
    }),

    '/appCircle/getUserAppJoinType'({ otherId }: { otherId?: Id }, me) {
      const member = otherId ? personById(world, otherId) : me
      // The answer is the same empty list for a signed-out reader who names nobody and for a
      // member who hides his parks, so a caller cannot tell these apart.
      if (!member || !isOpenTo(world, member, me, 'openJoinPark')) return []
      return parks
        .filter(({ id }) => parkMembersOf(world, id).has(member.id))
        .map(({ id, name, picture }) => ({ id, name, image: picture }))
    },
  }
}

export default parkArea
