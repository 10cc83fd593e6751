/*
 * Fetches what a video page shows of the content its video belongs to. While the reply is read,
 * its reactions and comment total are also noted under the caller's kind and id, so the returned
 * header carries the comment count but no reactions.
 */
import { ajax } from '@/common/ajax'
import { numberOf, recordOf, textOf } from '@/common/read'
import { userId } from '@/common/session'
import { noteCommentTotal } from './comments'
import { noteReactions, type WireReactions } from './content'
import { readPerson, type Person, type WirePerson } from './people'

export interface WireVideoHeader extends WireReactions {
  user: WirePerson
  title: string | null
  value: string | null
  giveCount: number
  replyCount: number
}

/** What the video page says of the content that the video belongs to. */
interface VideoHeader {
  author: Person
  title: string
  text: string
  comments: number
}

export const getVideoHeader = (id: string, kind: string) =>
  ajax.post(
    '/appCircle/getCircleMessage',
    { id, version: kind, userId: userId() },
    (wire: WireVideoHeader): VideoHeader => {
      const { user, title, value, replyCount, giveCount } = recordOf(wire)
      const comments = numberOf(replyCount)
      // The count arrives as giveCount but is handed on as giveTotal; written after the spread, it
      // wins over a giveTotal in the reply.
      noteReactions({ kind, id }, { ...wire, giveTotal: giveCount })
      noteCommentTotal({ kind, id }, comments)
      return { author: readPerson(user), title: textOf(title), text: textOf(value), comments }
    },
  )
