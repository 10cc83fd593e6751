/*
 * Signs people in by password, Weixin, SMS code, carrier or Apple, and registers those it doesn't
 * know. Each way ends in signInAs, which stores a fresh token in world.tokens, or in a code that
 * tells what is lacking. When a Weixin or Apple id is unknown, the answer asks for a phone, and a
 * later sign-in by SMS code can bring the id along to be linked. The newcomers map, shared by both
 * ways to register, decides who still counts as new until the tour is saved.
 */
import type { changePassword } from '@/api/account'
import type { bindWeixinPhone, SignInWay, registerVisitor, resetPassword, saveInterests } from '@/api/signIn'
import type { SmsRequest } from '@/api/smsCode'
import type { SentBy } from '@/common/ajax'
import { aMinute } from '@/common/dates'
import { isProven, provenPhone } from '../subjects/carrier.ts'
import { createPerson } from '../demo/people.ts'
import { type Area, forSignedIn, refuse } from '../common/endpoint.ts'
import { noteNewcomer } from '../subjects/invitations.ts'
import { give, promoted } from '../subjects/purse.ts'
import { countTry, devicesOf, hasPassword, hasSmsCode, renewPassword, triedBy } from '../subjects/tries.ts'
import type { Person, World } from '../common/world.ts'

const phonePattern = /^1[3-9]\d{9}$/
const passwordPattern = /^[0-9a-zA-Z]{6,16}$/

const codes = {
  accepted: 200,
  wrongPassword: 201,
  wrongCode: 203,
  needsPhone: 207,
  needsPhoneForAccount: 208,
  unproven: 209,
}

/**
 * Each call adds a token and leaves the person's earlier ones in place, so several sessions can
 * exist side by side.
 */
export function signInAs(world: World, person: Person, firstLogin = false) {
  const token = crypto.randomUUID()
  world.tokens.set(token, person)
  return { code: codes.accepted, token, id: person.id, firstLogin }
}

/**
 * Measures how long a newcomer stays new, counted from registration and not from the latest
 * sign-in.
 */
const codeLasts = 10 * aMinute

/** Whoever signs in may still hold an expired token. */
export const isDoor = true

const signIn: Area = (world) => {
  /** What each newcomer has registered with. Whoever never got the answer asks again with the same, and is still new. */
  const newcomers = new Map<Person, { proof: string; time: number }>()

  function register(known: Partial<Person>, proof: string) {
    const person = createPerson({ id: ++world.lastId, ...known })
    world.people.push(person)
    noteNewcomer(world, person)
    give(world, person, { stamps: 50 }, '新人粮票')
    newcomers.set(person, { proof, time: Date.now() })
    return person
  }

  // Needs the same proof within the time limit. Someone registered at 12:00 is still new at 12:09
  // with the same code, but not at 12:10, and not with another code.
  function isNew(person: Person, proof: string) {
    const newcomer = newcomers.get(person)
    return newcomer?.proof === proof && Date.now() < newcomer.time + codeLasts
  }

  // An empty phone must find nobody; otherwise it would match the first person whose phone is
  // empty too.
  const byPhone = (phone: string) => world.people.find((person) => phone && person.phone === phone)
  const byWeixin = (id: string) => world.people.find(({ weixinIds }) => weixinIds.has(id))
  const byApple = (id: string) => world.people.find(({ appleIds }) => appleIds.has(id))

  function signInByPhone(phone: string, { telCode = '', openid, isIOS }: Partial<SignInWay & { type: 3 }> = {}) {
    if (!phonePattern.test(phone)) refuse('手机号码有误')
    const person = byPhone(phone) ?? register({ phone }, telCode)
    // Links the Apple or Weixin id to the person, so that byApple or byWeixin finds them next time
    // without the phone.
    if (openid) (isIOS ? person.appleIds : person.weixinIds).add(openid)
    return signInAs(world, person, isNew(person, telCode))
  }

  function signInByApple(openId: string) {
    const person = byApple(openId)
    if (person) return signInAs(world, person)
    // With an id, the answer hands it back so that the phone sign-in can link it; without one
    // there is nothing to link.
    return openId
      ? { code: codes.needsPhoneForAccount, openid: openId, isIOS: true }
      : { code: codes.needsPhone, isIOS: true }
  }

  function logIn(by: SignInWay, device?: string) {
    switch (by.type) {
      case 1: {
        const person = byPhone(by.phone) ?? { phone: by.phone, password: '' }
        // A phone that nobody has still goes through hasPassword, as an object without an id. The
        // 'id' test then denies it a token whatever hasPassword says, and the answer is the same
        // as for a wrong password.
        return hasPassword(world, person, by.password, device) && 'id' in person
          ? signInAs(world, person)
          : { code: codes.wrongPassword }
      }
      case 2: {
        const person = byWeixin(by.wxCode)
        return person ? signInAs(world, person) : { code: codes.needsPhone, openid: by.wxCode }
      }
      case 3:
        return hasSmsCode(world, by.phone, by.telCode, device) ? signInByPhone(by.phone, by) : { code: codes.wrongCode }
      case 4:
        return isProven(world, by.phone, device) ? signInByPhone(by.phone) : { code: codes.unproven }
      case 5:
        return by.identityToken ? signInByApple(by.openId) : { code: codes.unproven }
      default:
        return refuse('登录方式有误')
    }
  }

  return {
    '/appUser/getPhoneCode'({ phone }: SmsRequest, _, device) {
      if (!phonePattern.test(phone)) refuse('手机号码有误')
      countTry(world, `codes for ${triedBy(world, phone, device)}`)
      return { code: codes.accepted }
    },

    '/appUser/appLogin'(by: SignInWay, _, device) {
      const answer = logIn(by, device)
      // The answer carries a token but no person, so the person is read back from world.tokens. A
      // failed sign-in has no token and adds no device.
      const person = 'token' in answer && world.tokens.get(answer.token)
      if (person && device) devicesOf(world, person).add(device)
      return answer
    },

    '/appUser/updatePass'(sent: SentBy<typeof changePassword> | SentBy<typeof resetPassword>, me, device, token) {
      // Who doesn't show the old password needs the code that was sent to the phone.
      const knowsPassword = sent.type === 1
      if (!knowsPassword && !hasSmsCode(world, sent.phone, sent.telCode, device)) return { code: codes.wrongCode }
      // With the old password the change applies to whoever is signed in; with a code, to whoever
      // holds the phone it was sent to, signed in or not.
      const person = knowsPassword ? me : byPhone(sent.phone)
      // The new password's form is checked before the old password, and both failures give the
      // same code.
      if (!person || !passwordPattern.test(sent.password)) return { code: codes.wrongPassword }
      if (knowsPassword && !hasPassword(world, person, sent.oldPassword, token)) return { code: codes.wrongPassword }
      renewPassword(world, person, sent.password, token)
      return { code: codes.accepted }
    },

    /** The first-visit tour. */
    '/appUser/userSelected': forSignedIn(({ gender, interests }: SentBy<typeof saveInterests>, me) => {
      // Ends the newcomer state at once, so signing in again with the same code no longer reports
      // a first login.
      newcomers.delete(me)
      // Splitting an empty text would give one empty interest, hence the separate empty list;
      // 'a,b' becomes two.
      Object.assign(me, { gender, interests: interests ? interests.split(',') : [] })
    }),

    '/user/register'({ code, nickName, headUrl, promote }: SentBy<typeof registerVisitor>) {
      if (!code || !nickName) refuse('授权失败')
      const known = byWeixin(code)
      // The code is stored as a Weixin id, so a repeated request finds this person instead of
      // registering a second one.
      const person = known ?? register({ name: nickName, head: headUrl, weixinIds: new Set([code]) }, code)
      // Someone already known is never marked as promoted, even when the link says so.
      if (!known && Number(promote) === 1) promoted(world).add(person.id)
      return { token: signInAs(world, person).token, phone: person.phone, isnew: isNew(person, code) }
    },

    '/user/getUserPhone': forSignedIn(({ data }: SentBy<typeof bindWeixinPhone>, me) => {
      const phone = provenPhone(world, data)
      const owner = byPhone(phone)
      // Binding one's own number again is allowed; a number held by someone else is refused,
      // because byPhone returns just the first match.
      if (owner && owner !== me) refuse('该手机号已绑定其他账号')
      me.phone = phone
    }),
  }
}

export default signIn
