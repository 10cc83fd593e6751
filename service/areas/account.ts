/*
 * Answers what people do with their own account: prove who they are, change phone, password or
 * owner ID, bind WeChat, close the account, send feedback. A right phone code or password stores
 * the time of that proof, and changing an existing phone or password asks for one that is recent
 * enough. The proofs and the given-up owner IDs are kept per world, beside the people themselves.
 * Failures take two ways: `refuse` with a message, or an ordinary answer that carries code 201.
 */
import type {
  bindWeixin,
  changeOwnerId,
  changePhone,
  checkPassword,
  checkPhoneCode,
  sendFeedback,
  setPassword,
} from '@/api/account'
import type { SentBy } from '@/common/ajax'
import { aMinute } from '@/common/dates'
import { newPasswordPattern, ownerIdPattern } from '@/rules/accounts'
import { dropClaims } from '../subjects/claims.ts'
import { countDeed } from '../subjects/deeds.ts'
import { createPerson } from '../demo/people.ts'
import { type Area, forSignedIn, refuse } from '../common/endpoint.ts'
import { forgetPet } from '../subjects/familyTree.ts'
import { groupsOf, leave } from '../subjects/groups.ts'
import { renewalOf } from '../subjects/membership.ts'
import { endSignIns, hasNewOwnerId } from '../subjects/people.ts'
import { petsOf } from '../subjects/pets.ts'
import { closedAccounts } from '../subjects/privacy.ts'
import { hasPassword, hasSmsCode, renewPassword } from '../subjects/tries.ts'
import { kept, keptForEach, type Person, type World } from '../common/world.ts'

const codes = { done: 200, refused: 201 }

/**
 * Eleven digits that begin with 13 to 19; one that begins with 12 fails.
 */
const phonePattern = /^1[3-9]\d{9}$/

/** When somebody has last proved that the account is his own. What he changes next must follow soon. */
const proofOf = keptForEach(() => ({ time: 0 }))
const proofLasts = 10 * aMinute

/**
 * The time starts at 0, so somebody who has proved nothing yet is refused. A proof isn't used up:
 * within the ten minutes it serves for several changes.
 */
function needProof(world: World, me: Person) {
  if (Date.now() > proofOf(world, me).time + proofLasts) refuse('请先验证身份')
}

/** Owner IDs that people gave up: nobody else gets them. */
const formerOwnerIds = kept(() => new Set<string>())

const account: Area = (world) => {
  const isTaken = (phone: string, me: Person) => world.people.some((person) => person !== me && person.phone === phone)

  // A wrong try leaves the time of an earlier proof as it was.
  function judge(me: Person, isRight: boolean) {
    if (!isRight) return { code: codes.refused }
    proofOf(world, me).time = Date.now()
    return { code: codes.done }
  }

  return {
    '/appUser/checkPhoneCode': forSignedIn(({ phone, telCode }: SentBy<typeof checkPhoneCode>, me, token) =>
      judge(me, phone === me.phone && hasSmsCode(world, phone, telCode, token)),
    ),

    '/appUser/checkPassword': forSignedIn(({ phone, password }: SentBy<typeof checkPassword>, me, token) =>
      judge(me, phone === me.phone && hasPassword(world, me, password, token)),
    ),

    '/appUser/updateUserPhone': forSignedIn(({ phone, telCode }: SentBy<typeof changePhone>, me, token) => {
      if (!phonePattern.test(phone)) refuse('手机号码有误')
      // The code belongs to the new phone, while the proof asked for below concerns the account as
      // it stands.
      if (!hasSmsCode(world, phone, telCode, token)) return { code: codes.refused }
      // An account without a phone has none to lose, so its first one needs no proof. The same
      // goes for the first password.
      if (me.phone) needProof(world, me)
      // Stands after the code check, so whoever can't show the code of a phone doesn't learn that
      // it is bound elsewhere.
      if (isTaken(phone, me)) refuse('该手机号已绑定其他账号')
      me.phone = phone
      return { code: codes.done }
    }),

    /** The account is that of the token, whatever phone is named. */
    '/appUser/appRegister': forSignedIn(({ password }: SentBy<typeof setPassword>, me, token) => {
      if (!newPasswordPattern.test(password)) return { code: codes.refused }
      if (me.password) needProof(world, me)
      renewPassword(world, me, password, token)
      return { code: codes.done }
    }),

    '/appUser/updateMasterId': forSignedIn(({ masterId }: SentBy<typeof changeOwnerId>, me) => {
      if (!ownerIdPattern.test(masterId)) refuse('ID不符合规则')
      if (hasNewOwnerId(me)) refuse('距您上次修改ID时间不足一年')
      const isUsed = world.people.some((person) => person !== me && person.masterId === masterId)
      // The set doesn't tell whose an ID was, so going back to an earlier one of one's own is
      // refused, too.
      if (isUsed || formerOwnerIds(world).has(masterId)) return { code: codes.refused }
      // Has to come before the assignment, which overwrites the old ID.
      formerOwnerIds(world).add(me.masterId)
      Object.assign(me, { masterId, masterIdChanged: Date.now() })
      return { code: codes.done }
    }),

    '/appUser/bindWx': forSignedIn(({ wxCode }: SentBy<typeof bindWeixin>, me) => {
      if (!wxCode) refuse('授权失败')
      // One's own WeChat passes, and adding it to the set again changes nothing.
      if (world.people.some((person) => person !== me && person.weixinIds.has(wxCode))) refuse('该微信已绑定其他账号')
      me.weixinIds.add(wxCode)
    }),

    /** Closes the account for good. What others have of it, such as old letters, stands under a neutral name. */
    '/appUser/logout': forSignedIn((_, me) => {
      dropClaims(world, me)
      renewalOf(world, me).isOn = false
      closedAccounts(world).add(me.id)
      for (const { follows } of world.people) follows.delete(me.id)
      for (const { id } of petsOf(world, me)) forgetPet(world, me, id)
      // Overwrites the person in place, so whoever holds this object sees the neutral name. The ID
      // stays, because the closed accounts and the member lists of groups go by it.
      Object.assign(me, createPerson({ id: me.id, name: '已注销用户' }))
      for (const group of groupsOf(world)) if (group.members.includes(me.id)) leave(group, me)
      endSignIns(world, me)
    }),

    '/appRules/editAppOpinion'({ type, des, phone }: SentBy<typeof sendFeedback>, me) {
      // Compares strictly: the number 2 passes, the text '2' doesn't. Feedback needs no sign-in,
      // but a deed is counted just for somebody signed in.
      if (![1, 2, 3].includes(type) || !des || !phonePattern.test(phone)) refuse('请填写完整信息')
      if (me) countDeed(world, me, 'advice')
    },

    /** Somebody went to rate the app. */
    '/appUser/appComment': (_, me) => void (me && countDeed(world, me, 'rating', 'app')),
  }
}

export default account
