/*
 * Gives what stands around a video: its author, words, counts and whether the viewer has liked or
 * collected it. Guests get the same counts with both marks false.
 */
import type { WireContent } from '@/api/content'
import type { WireVideoHeader } from '@/api/videos'
import { commentsOf } from '../subjects/comments.ts'
import { findContent, likeCount } from '../subjects/contents.ts'
import { type Area, found } from '../common/endpoint.ts'
import { brief } from '../subjects/people.ts'

const videos: Area = (world) => ({
  '/appCircle/getCircleMessage'({ id, version }: WireContent, me): WireVideoHeader {
    // The viewer goes into the lookup, and a missing result ends here, before anything is read
    // from it.
    const content = found(findContent(world, { version, id }, me))
    const { author, title, text, likes, collectors } = content
    return {
      user: brief(world, author),
      title,
      value: text || ('guide' in content ? content.guide : ''),
      checkGive: !!me && likes.has(me.id),
      giveCount: likeCount(content),
      checkCollection: !!me && collectors.has(me.id),
      collectionTotal: collectors.size,
      replyCount: commentsOf(world, version, id, me).length,
    }
  },
})

export default videos
