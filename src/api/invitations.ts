import { ajax } from '@/common/ajax'
import type { Id } from '@/common/id'
import { listOrNone, recordOf, textOf } from '@/common/read'
import { insist } from '@/common/reply'
import { isGuest } from '@/common/session'
import { storage } from '@/common/storage'
import { send } from '@/platform/network'
import { settings } from '@/platform/settings'

declare module '@/common/storage' {
  interface StoredValues {
    /** The code of the reader's last invitation, as a data address. */
    shareImage: string
    /** Whose invitation a guest has opened last. */
    invitedBy: Id
  }
}

/** An invitation to help its owner to a coupon, as the service sends it. */
export interface WireInvitation {
  /** Nobody can help without it. */
  id?: number
  /** The owner. */
  userid: number
  head: string
  /** Who has helped so far. */
  help?: { headUrl: string }[] | null
  overTime?: string
}

export interface Invitation {
  id?: number
  ownerId: number
  ownerHead: string
  /** The head pictures of those who have helped so far. */
  helpers: string[]
  /** YYYY-MM-DD HH:mm:ss */
  ends?: string
}

/** The invitation of this person; 0 for one's own. */
export const getInvitation = (ownerId: Id) =>
  ajax.get('/vip/getMyShare', { helPId: ownerId }, (wire: WireInvitation): Invitation => {
    const { id, userid, head, help, overTime } = recordOf(wire)
    return {
      id,
      ownerId: userid,
      ownerHead: textOf(head),
      helpers: listOrNone(help).map(({ headUrl }) => headUrl),
      ends: overTime,
    }
  })

/** A guest may register on any page. Whoever has invited him counts for it only once the service hears of both. */
export async function tellInviter() {
  const owner = storage.get('invitedBy')
  if (!owner || isGuest()) return
  const { end } = await insist(() => getInvitation(owner))
  if (end !== 'lost') storage.remove('invitedBy')
}

export const helpInvitation = (id: number) => ajax.get('/vip/shareHelp', { helPId: id })

/** Tells that the owner shares the invitation. */
export const reportSharedInvitation = () => ajax.get('/vip/share')

const pngSignature = [0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a]

/**
 * The picture of the code that invites people in the reader's name. The service sends the file itself; a refusal comes as a
 * text, which is no picture.
 */
export async function getInviteCode(): Promise<Blob | undefined> {
  try {
    const request = new Request(`${settings.serviceRoot}/user/getWechatqr`, {
      method: 'POST',
      headers: { 'content-type': 'application/json', token: storage.get('token') ?? '' },
      body: '{}',
    })
    const bytes = new Uint8Array(await (await send(request)).arrayBuffer())
    const isPicture = pngSignature.every((byte, place) => bytes[place] === byte)
    return isPicture ? new Blob([bytes], { type: 'image/png' }) : undefined
  } catch {
    return undefined
  }
}
