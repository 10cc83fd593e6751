import { ajax } from '@/common/ajax'

/** An invitation to help its owner to a coupon. */
export interface Invitation {
  id: number
  /** The owner. */
  userid: number
  head: string
  /** Who has helped so far. */
  help?: { headUrl: string }[]
  overTime?: string
}

/** The invitation of this person; 0 for one's own. */
export const getInvitation = (helPId: string | number) => ajax.get<Invitation>('/vip/getMyShare', { helPId })

/** Helps the invitation with this id. */
export const helpInvitation = (helPId: number) => ajax.get('/vip/shareHelp', { helPId })

/** Tells that the owner shares the invitation. */
export const tellInvitationShared = () => ajax.get('/vip/share')

/** Signs in with a WeChat account. */
export const registerByWeixin = (code: string, nickName: string, headUrl: string) =>
  ajax.post<{ token?: string }>('/user/register', { code, nickName, headUrl })
