import { ajax } from '@/common/ajax'
import { codeOf } from '@/common/read'
import { askOn, isSignedOut, readAs, type Reply } from '@/common/reply'
import { userId } from '@/common/session'
import { getOwnProfile, noteAccount } from './people'

/** The outcome that the service tells in its data. */
interface Told {
  code: number
}

const isDone = ({ code }: Told) => codeOf(code) === 200

/** For the question whether a change whose answer was lost has come about. */
const orNothing = (is: boolean) => is || undefined

/** Proves with the code sent to the bound phone that the account is one's own. */
export const checkPhoneCode = (phone: string, telCode: string) =>
  ajax.post('/appUser/checkPhoneCode', { phone, telCode }, isDone)

/** Proves the same with the password. */
export const checkPassword = (phone: string, password: string) =>
  ajax.post('/appUser/checkPassword', { phone, password }, isDone)

/** Tells whether the account has changed so. Then every page shows it as it is now. */
const changing = (change: Parameters<typeof noteAccount>[0], isChanged: (told: Told) => boolean) => (told: Told) => {
  const hasChanged = isChanged(told)
  if (hasChanged) noteAccount(change)
  return hasChanged
}

/** False: the code isn't the one sent to the new number. */
export const changePhone = (phone: string, telCode: string) =>
  ajax.post('/appUser/updateUserPhone', { phone, telCode }, changing({ phone }, isDone))

/** Sets a password without asking for the one before. */
export const setPassword = (phone: string, password: string) =>
  ajax.post('/appUser/appRegister', { password, phone }, changing({ hasPassword: true }, isDone))

/** False: the password until now is another one. */
export const changePassword = (oldPassword: string, password: string) =>
  ajax.post('/appUser/updatePass', { oldPassword, password, type: 1 as const, userId: userId() }, isDone)

/** False: somebody else has this owner ID. */
export const changeOwnerId = (ownerId: string) =>
  ajax.post(
    '/appUser/updateMasterId',
    { masterId: ownerId },
    changing({ ownerId, ownerIdChange: 'recent' }, (told: Told | null) => codeOf(told?.code) !== 201),
  )

export const findPhone = (phone: string) => readAs(getOwnProfile(), (profile) => orNothing(profile.phone === phone))

export const findOwnerId = (id: string) => readAs(getOwnProfile(), ({ ownerId }) => orNothing(ownerId === id))

export const findPassword = (password: string) =>
  askOn(getOwnProfile(), ({ phone }) => readAs(checkPassword(phone, password), orNothing))

export const bindWeixin = (wxCode: string) => ajax.post('/appUser/bindWx', { wxCode })

/** Closes the account for good. Signing out is something else: it sends nothing. */
export const cancelAccount = () => ajax.post('/appUser/logout')

/** After a lost answer: closes the account if it is still there. Whose account is gone is signed out. */
export const isCancelled = (): Reply<true> => ({
  outcome: cancelAccount().outcome.then((ended) =>
    ended.end === 'done' || isSignedOut(ended) ? { end: 'done', data: true } : ended,
  ),
})

/** The person went to the app's page in the phone's store, to rate it. */
export const reportRating = () => ajax.post('/appUser/appComment')

interface Feedback {
  /** The place of its kind: an opinion, a fault, something else. */
  kind: number
  text: string
  pictures: string[]
  phone: string
}

export const sendFeedback = ({ kind, text, pictures, phone }: Feedback) =>
  ajax.post('/appRules/editAppOpinion', { type: kind + 1, des: text, images: pictures, phone })
