import { ajax } from '@/common/ajax'
import { recordOf, Refused } from '@/common/read'

type Id = number | string

declare module '@/common/events' {
  interface AppEvents {
    /** The reader's face and identity card belong together. */
    Authentication: [passed: true]
  }
}

/** A person as his identity card names him. It goes to the service and to the next page, and nowhere else. */
export interface Identity {
  name: string
  idCard: string
}

/** Whether the reader has passed the real-name check. */
export const isVerified = () => ajax.post('/appUser/checkUserIsRale', {}, (passed: unknown) => passed === true)

/** Pays commission out to one of the reader's cards. */
export const withdraw = (cardId: Id, amount: number | string) =>
  ajax.post('/appUser/userWithdrawal', { bankId: cardId, money: amount }, () => true as const)

/** Whether name and number belong together, so that the face can be checked. */
export const checkIdentity = ({ name, idCard }: Identity) =>
  ajax.post('/appUser/checkUserIdCard', { idCardNum: idCard, name }, (passed: unknown) => passed === true)

interface FoundFace {
  code: number
  faceToken?: string
}

/** Looks for a face in a picture from the camera, and gives the service's name for it. */
export const findFace = (picture: string) =>
  ajax.upLoad('/appUser/checkUserFace', picture, 3, undefined, (found: FoundFace | null) => {
    if (found?.code !== 200) throw new Refused('人脸核验失败，请正对摄像头')
    return recordOf(found, 'faceToken').faceToken!
  })

/** Matches the face with the identity card; afterwards the reader is verified. */
export const verify = (faceToken: string, { name, idCard }: Identity) =>
  ajax.postToUploads('/appUser/userRale', { faceToken, name, idCard }, (passed: unknown) => {
    if (passed !== true) throw new Refused('人脸与身份信息验证失败，请使用真实身份信息')
    return true as const
  })
