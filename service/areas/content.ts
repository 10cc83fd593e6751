/*
 * Switches a person's like or collecting of some content on and off. Both handlers find the
 * content through contentOf and toggle the person in one of its sets; only switching on tells the
 * author, and only a like also counts as a deed.
 */
import type { WireContent } from '@/api/content'
import { threadName } from '../subjects/comments.ts'
import { findContent, toggle } from '../subjects/contents.ts'
import { countDeed } from '../subjects/deeds.ts'
import { type Area, forSignedIn, found } from '../common/endpoint.ts'
import { notify } from '../subjects/notices.ts'
import { storeReviewsOf } from '../subjects/stores.ts'
import type { Person } from '../common/world.ts'

const content: Area = (world) => {
  /** People also like what others say about a store. */
  const contentOf = ({ version, id }: WireContent, me: Person) =>
    found(
      Number(version) === 4
        ? storeReviewsOf(world).find((comment) => comment.id === Number(id))
        : findContent(world, { version, id }, me),
    )
  const notifyAuthor = ({ version, id }: WireContent, from: Person, collected: boolean) =>
    notify(world, {
      to: contentOf({ version, id }, from).author,
      kind: 'reactions',
      from: from.id,
      about: `${version}/${id}`,
      collected,
    })

  return {
    '/appCircle/exitCircleGive': forSignedIn((body: WireContent, me) => {
      // Taking a like back ends here, with neither a notice nor points.
      if (!toggle(contentOf(body, me).likes, me)) return { getScore: 0 }
      notifyAuthor(body, me, false)
      // The thread's name identifies the liked content to the count of deeds.
      return { getScore: countDeed(world, me, 'like', threadName(body.version, body.id)) }
    }),

    '/appCircle/editAppCollection': forSignedIn((body: WireContent, me) => {
      if (toggle(contentOf(body, me).collectors, me)) notifyAuthor(body, me, true)
    }),
  }
}

export default content
