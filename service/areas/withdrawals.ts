/*
 * Verifies who somebody is and pays out his commission. A picture gives a face token, and
 * `userRale` trades that token, a name and an id number for a stored identity. Payouts are left to
 * `payOut`.
 */
import type { checkIdentity, verify, withdrawCommission } from '@/api/withdrawals'
import type { SentBy } from '@/common/ajax'
import { identityOf, payOut } from '../subjects/bankCards.ts'
import { type Area, forSignedIn, type Received, refuse } from '../common/endpoint.ts'
import { kept } from '../common/world.ts'

const namePattern = /^[\u4e00-\u9fa5]{2,13}$/
/**
 * Takes 15 digits, or 18 characters whose last may be a capital X; callers therefore turn the
 * number into capitals first. Only the form is tested, no check digit is computed.
 */
const idCardPattern = /^[1-9]\d{14}(\d{2}[\dX])?$/
const isReal = (name: unknown, idCard: string) => namePattern.test(String(name)) && idCardPattern.test(idCard)

/** Faces that were found in pictures, each for one match by the person who has sent it. The pictures aren't kept. */
const faces = kept(() => new Map<unknown, number>())

const withdrawals: Area = (world) => {
  /** An identity belongs to one account. */
  const isTaken = (idCard: string, myId: number) =>
    world.people.some((person) => person.id !== myId && identityOf(world, person).idCard === idCard)

  return {
    '/appUser/checkUserIsRale': forSignedIn((_, me) => Boolean(identityOf(world, me).idCard)),

    '/appUser/checkUserIdCard': forSignedIn(({ idCardNum, name }: SentBy<typeof checkIdentity>, me) => {
      const idCard = String(idCardNum).toUpperCase()
      if (isTaken(idCard, me.id)) refuse('这个身份证号已经认证过其他账号')
      return isReal(name, idCard)
    }),

    '/appUser/checkUserFace': forSignedIn((form: Received, me) => {
      const file = form instanceof FormData && form.get('file')
      if (!(file instanceof File) || !file.type.startsWith('image/')) return { code: 201 }
      const faceToken = crypto.randomUUID()
      faces(world).set(faceToken, me.id)
      return { code: 200, faceToken }
    }),

    '/appUser/userRale': forSignedIn(({ faceToken, name, idCard }: SentBy<typeof verify>, me) => {
      // The token is used up here, even when the name or number then fails, so another try needs a
      // new picture. Somebody else's token isn't deleted.
      const isOwnFace = faces(world).get(faceToken) === me.id && faces(world).delete(faceToken)
      const person = { name: String(name), idCard: String(idCard).toUpperCase() }
      if (!isOwnFace || !isReal(name, person.idCard) || isTaken(person.idCard, me.id)) return false
      const known = identityOf(world, me)
      // A verified number can't be exchanged for another. Sending the same number again passes and
      // may change the name.
      if (known.idCard && known.idCard !== person.idCard) refuse('已经完成实名认证')
      Object.assign(known, person)
      return true
    }),

    '/appUser/userWithdrawal': forSignedIn(({ bankId, money }: SentBy<typeof withdrawCommission>, me) =>
      payOut(world, me, bankId, money),
    ),
  }
}

export default withdrawals
