/*
 * Gives a signed-in person the parks joined, the comments written and the history of contents, and
 * deletes entries from that history. The type in the request picks one of three list makers;
 * replies and history share entry for their common fields. Contents are looked up when asked for,
 * so entries whose content cannot be found for this person drop out of the answer, while the
 * records stay stored.
 */
import type { deleteHistory, WireHistoryEntry, WireOwnReply } from '@/api/history'
import type { getJoinedParks, WireJoinedPark } from '@/api/parks'
import type { SentBy } from '@/common/ajax'
import { itemKindNumber } from '@/rules/itemKinds'
import { commentsOf, readThreadName } from '../subjects/comments.ts'
import { findContent } from '../subjects/contents.ts'
import { parks } from '../demo/parks.ts'
import { type Area, forSignedIn, paged, refuse } from '../common/endpoint.ts'
import { historyOf } from '../subjects/history.ts'
import { parkMembersOf } from '../subjects/parks.ts'
import { clockTime, longDate } from '../common/time.ts'
import type { Item, Person, Post } from '../common/world.ts'

const historyArea: Area = (world) => {
  /** A post names no kind; that tells it from a circle item. */
  const entry = (me: Person, content: Post | Item, time: number) => {
    const isPost = !('kind' in content)
    // An item's own cover comes first, then the first media of type 1; with neither, the photo is
    // null.
    return {
      id: content.id,
      name: content.title || content.text,
      createTime: `${longDate(time)} ${clockTime(time)}`,
      reply: commentsOf(world, isPost ? 2 : 1, content.id, me).length,
      coverPhoto: (!isPost && content.cover) || (content.media.find(({ type }) => type === 1)?.url ?? null),
      ...(!isPost && { circleTypeId: itemKindNumber(content.kind) }),
    }
  }

  const joined = (me: Person): WireJoinedPark[] =>
    parks
      .filter(({ id }) => parkMembersOf(world, id).has(me.id))
      .map(({ id, name, picture }) => ({ id, name, image: picture, joinCount: parkMembersOf(world, id).size }))

  const replies = (me: Person): WireOwnReply[] =>
    world.comments
      .filter(({ author }) => author === me.id)
      .sort((one, other) => other.time - one.time)
      .flatMap((comment) => {
        const content = findContent(world, readThreadName(comment.of), me)
        // An empty array makes flatMap leave the comment out.
        if (!content) return []
        return { ...entry(me, content, comment.time), replayValue: comment.text, circlePictures: content.media }
      })

  const history = (me: Person): WireHistoryEntry[] =>
    historyOf(world, me).flatMap(({ historyId, isPost, id, time }) => {
      // Versions 2 and 1 stand for post and item, the same numbers that entry uses to count
      // comments.
      const content = findContent(world, { version: isPost ? 2 : 1, id }, me)
      if (!content) return []
      const [first] = content.media
      return { ...entry(me, content, time), historyId, pictureType: first?.type, picture: first?.url }
    })

  // The handler below refuses a type that has no list here.
  const lists: Record<number, (me: Person) => object[]> = { 1: joined, 3: replies, 4: history }

  return {
    '/appUser/getMyCircleMessage': forSignedIn((body: SentBy<typeof getJoinedParks>, me) => {
      const { rows, page } = paged((lists[body.type] ?? refuse('参数错误'))(me), body)
      return { date: rows, page }
    }),

    '/appCircle/deleteMyHistory': forSignedIn(({ ids }: SentBy<typeof deleteHistory>, me) => {
      const kept = historyOf(world, me).filter(({ historyId }) => !ids.includes(historyId))
      // Empties and refills the same array, so the stored history itself changes. kept is a
      // separate array made by filter and survives the emptying.
      historyOf(world, me).splice(0, Infinity, ...kept)
    }),
  }
}

export default historyArea
