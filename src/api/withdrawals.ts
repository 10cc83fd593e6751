import { ajax } from '@/common/ajax'
import type { Id } from '@/common/id'
import { codeOf, isYes } from '@/common/read'

declare module '@/common/events' {
  interface AppEvents {
    /** The reader's face and identity card belong together. */
    identityProven: []
  }
}

/** A person as his identity card names him. It goes to the service and to the next page, and nowhere else. */
export interface Identity {
  name: string
  idCard: string
}

/** Whether the reader has passed the real-name check. */
export const isVerified = () => ajax.post('/appUser/checkUserIsRale', {}, (passed: unknown) => isYes(passed))

/** Pays commission out to one of the reader's cards: as many yuan as somebody has typed. */
export const withdrawCommission = (amount: number | string, cardId?: Id) =>
  ajax.post('/appUser/userWithdrawal', { bankId: cardId, money: amount }, () => true as const)

/** Whether name and number belong together, so that the face can be checked. */
export const checkIdentity = ({ name, idCard }: Identity) =>
  ajax.post('/appUser/checkUserIdCard', { idCardNum: idCard, name }, (passed: unknown) => isYes(passed))

interface FoundFace {
  code: number
  faceToken?: string
}

/** Looks for a face in a picture from the camera. Gives the service's name for it, if there is one. */
export const findFace = (picture: string) =>
  ajax.upload('/appUser/checkUserFace', picture, 3, undefined, (found: FoundFace | null) =>
    found && codeOf(found.code) === 200 ? found.faceToken : undefined,
  )

/** Whether the face belongs to the identity card; if so, the reader is verified from now on. */
export const verify = (faceToken: string, { name, idCard }: Identity) =>
  ajax.postToUploads('/appUser/userRale', { faceToken, name, idCard }, (passed: unknown) => isYes(passed))
