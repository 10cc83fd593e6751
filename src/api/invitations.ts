import { ajax } from '@/common/ajax'
import { listOrNone, recordOf } from '@/common/read'

/** An invitation to help its owner to a coupon, as the service sends it. */
export interface WireInvitation {
  id: number
  /** The owner. */
  userid: number
  head: string
  /** Who has helped so far. */
  help?: { headUrl: string }[] | null
  overTime?: string
}

export interface Invitation {
  id: number
  ownerId: number
  ownerHead: string
  /** The head pictures of those who have helped so far. */
  helpers: string[]
  /** YYYY-MM-DD HH:mm:ss */
  ends?: string
}

/** The invitation of this person; 0 for one's own. */
export const getInvitation = (ownerId: string | number) =>
  ajax.get('/vip/getMyShare', { helPId: ownerId }, (wire: WireInvitation): Invitation => {
    const { id, userid, head, help, overTime } = recordOf(wire, 'id')
    return {
      id,
      ownerId: userid,
      ownerHead: head ?? '',
      helpers: listOrNone(help).map(({ headUrl }) => headUrl),
      ends: overTime,
    }
  })

export const helpInvitation = (id: number) => ajax.get('/vip/shareHelp', { helPId: id })

/** Tells that the owner shares the invitation. */
export const tellInvitationShared = () => ajax.get('/vip/share')
