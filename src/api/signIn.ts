import { ajax } from '@/common/ajax'
import type { Id } from '@/common/id'
import { codeOf, isYes, recordOf, Refused } from '@/common/read'
import type { Reply } from '@/common/reply'
import { userId } from '@/common/session'
import { storage } from '@/common/storage'
import type { WeixinProfile } from '@/platform/signInProviders'

/** What the service tells of a sign-in, beside the code of the reply itself. */
const outcome = {
  done: 200,
  wrongCode: 203,
  appleNeedsPhone: 207,
  appleAccountNeedsPhone: 208,
  appleUnproven: 209,
}

interface WireSignIn {
  code: number
  token: string
  id: Id
  firstLogin: boolean
  /** The WeChat or Apple account that a phone is to be bound to. */
  openid?: string
  isIOS?: boolean
}

export interface SignedIn {
  token: string
  id: Id
  /** He has just registered. */
  isNew: boolean
}

/** A WeChat or Apple account that has proved itself and wants a phone number. */
export interface UnboundAccount {
  openid?: string
  isIOS?: boolean
}

function readSignedIn(wire: WireSignIn): SignedIn {
  const { token, id, firstLogin } = recordOf(wire, 'token', 'id')
  return { token, id, isNew: isYes(firstLogin) }
}

/** What proves who signs in. */
interface SmsProof {
  type: 3
  phone: string
  telCode: string
  /** The WeChat or Apple account that the phone is bound to from now on. */
  openid?: string
  isIOS?: true | null
  cid?: string
}

export type SignInWay =
  | { type: 1; phone: string; password: string; cid?: string }
  | { type: 2; wxCode: string; cid?: string }
  | SmsProof
  | { type: 4; phone: string; cid?: string }
  | { type: 5; identityToken: string; openId: string; cid?: string }

const signIn = <Value>(body: SignInWay, read: (wire: WireSignIn) => Value) => ajax.post('/appUser/appLogin', body, read)

const cid = () => storage.get('cid')

/** `fault`: what every other code means on this road. */
const doneOr =
  (fault: string) =>
  (wire: WireSignIn): SignedIn => {
    if (codeOf(recordOf(wire).code) !== outcome.done) throw new Refused(fault)
    return readSignedIn(wire)
  }

/** The last code that went out and got no answer. The service may have taken it, and takes none twice. */
let unanswered = ''

/** Signs in with a code that counts once. `isSpent`: an earlier try may have used it up, and nobody has heard of it. */
function proveWith<Value>(code: string, ask: (isSpent: boolean) => Reply<Value>) {
  const isSpent = unanswered === code
  unanswered = code
  const reply = ask(isSpent)
  reply.outcome.then(({ end }) => {
    if (end === 'done' || (end === 'refused' && !isSpent)) unanswered = ''
  })
  return reply
}

/** Nothing: it isn't the code that is wrong, and nobody knows what. */
export const signInBySmsCode = (phone: string, telCode: string, more: Partial<SmsProof> = {}) =>
  proveWith(`${phone}/${telCode}`, (isSpent) =>
    signIn({ phone, type: 3, telCode, ...more }, (wire): SignedIn | undefined => {
      const code = codeOf(recordOf(wire).code)
      if (code === outcome.wrongCode) throw new Refused(isSpent ? '验证码已失效，请重新获取' : '验证码错误')
      if (code === outcome.done) return readSignedIn(wire)
    }),
  )

export const signInByPassword = (phone: string, password: string) =>
  signIn({ type: 1, cid: cid(), phone, password }, doneOr('手机号或密码错误'))

export const signInByOneClick = (phone: string) =>
  signIn({ phone, type: 4, cid: cid() }, doneOr('登录失败，请换一种方式'))

export const signInByWeixin = (wxCode: string) =>
  proveWith(wxCode, (isSpent) =>
    signIn({ wxCode, cid: cid(), type: 2 }, (wire): SignedIn | UnboundAccount => {
      const { code, openid } = recordOf(wire)
      if (codeOf(code) === outcome.done) return readSignedIn(wire)
      if (isSpent && !openid) throw new Refused('微信授权已失效，请重试')
      return { openid }
    }),
  )

/** Nothing: Apple's proof doesn't hold. */
export const signInByApple = ({ identityToken, openId }: { identityToken: string; openId: string }) =>
  signIn({ identityToken, openId, cid: cid(), type: 5 }, (wire): SignedIn | UnboundAccount | undefined => {
    const { openid, isIOS } = recordOf(wire)
    const code = codeOf(wire.code)
    if (code === outcome.done) return readSignedIn(wire)
    if (code === outcome.appleNeedsPhone) return { isIOS }
    if (code === outcome.appleAccountNeedsPhone) return { openid, isIOS }
  })

export const bindPhone = (phone: string, telCode: string, { openid = '', isIOS }: UnboundAccount) =>
  signInBySmsCode(phone, telCode, { cid: cid(), openid, isIOS: isIOS || null })

export const resetPassword = (phone: string, telCode: string, password: string) =>
  ajax.post(
    '/appUser/updatePass',
    { phone, password, telCode, type: 2 as const, userId: userId() },
    (answer: { code: number }) => {
      const code = codeOf(recordOf(answer).code)
      if (code === outcome.wrongCode) throw new Refused('验证码错误')
      if (code !== outcome.done) throw new Refused('没有修改成功，请检查手机号和密码')
    },
  )

/** The answers of the tour for newcomers. */
export const saveInterests = (choices: { gender: number; type: number; interests: string }) =>
  ajax.post('/appUser/userSelected', choices)

interface WireVisitor {
  token: string
  phone?: string | null
  isnew?: boolean
}

/** Registers somebody by his WeChat profile; `promote` where a promotion page has brought him. */
export const registerVisitor = ({ code, nickName, avatarUrl }: WeixinProfile, promote?: 1) =>
  ajax.post('/user/register', { code, nickName, headUrl: avatarUrl, promote }, (wire: WireVisitor) => {
    const { token, phone, isnew } = recordOf(wire, 'token')
    if (!token) throw new Refused('登录失败，请重试')
    return { token, phone, isNew: isYes(isnew) }
  })

/** Whose token this is: the answer to a registration doesn't tell. */
export const getIdOf = (token: string) =>
  ajax.post('/appUser/getAppUserMessage', {}, (wire: { userId: Id }) => recordOf(wire, 'userId').userId, token)

/** Binds the phone number of the reader's WeChat account, which only the service can read. */
export const bindWeixinPhone = ({ encryptedData, iv }: { encryptedData: string; iv: string }) =>
  ajax.post('/user/getUserPhone', { data: encryptedData, iv })
