import { tellReactions } from './content'
import { readPerson, type UserBrief } from './people'
import { ajax } from '@/common/ajax'
import { userId } from '@/common/session'

/** What the video page says of the content that the video belongs to. */
export interface VideoHeader {
  user: UserBrief
  title: string
  value: string
  checkGive: boolean | number
  giveCount: number
  checkCollection: boolean | number
  collectionTotal: number
  replyCount: number
}

export const getVideoHeader = (id: string, version: string) =>
  ajax.post('/appCircle/getCircleMessage', { id, version, userId: userId() }, (header: VideoHeader) => {
    tellReactions({ kind: version, id }, { ...header, giveTotal: header.giveCount })
    return { ...header, user: readPerson(header.user) }
  })
