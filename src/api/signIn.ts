import { ajax } from '@/common/ajax'
import { recordOf, Refused } from '@/common/read'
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

interface WireLogin {
  code: number
  token: string
  id: string | number
  firstLogin: boolean
  /** The WeChat or Apple account that a phone is to be bound to. */
  openid?: string
  isIOS?: boolean
}

export interface SignedIn {
  token: string
  id: string | number
  /** He has just registered. */
  isNew: boolean
}

/** A WeChat or Apple account that has proved itself and wants a phone number. */
export interface UnboundAccount {
  openid?: string
  isIOS?: boolean
}

function readSignedIn(wire: WireLogin): SignedIn {
  const { token, id, firstLogin } = recordOf(wire, 'token', 'id')
  return { token, id, isNew: Boolean(firstLogin) }
}

const login = <Value>(body: object, read: (wire: WireLogin) => Value) => ajax.post('/appUser/appLogin', body, read)

const cid = () => storage.get('cid')

/** Reads the answer of a road on which every code but "done" means the same fault. */
const doneOr = (fault: string) => (wire: WireLogin) => {
  if (recordOf(wire).code !== outcome.done) throw new Refused(fault)
  return readSignedIn(wire)
}

export const loginByPassword = (phone: string, password: string) =>
  login({ type: 1, cid: cid(), phone, password }, doneOr('手机号或密码错误'))

export const loginBySmsCode = (phone: string, telCode: string) =>
  login({ phone, type: 3, telCode }, doneOr('验证码错误'))

export const loginByOneClick = (phone: string) =>
  login({ phone, type: 4, cid: cid() }, doneOr('登录失败，请换一种方式'))

export const loginByWeixin = (wxCode: string) =>
  login({ wxCode, cid: cid(), type: 2 }, (wire): SignedIn | UnboundAccount => {
    const { code, openid } = recordOf(wire)
    return code === outcome.done ? readSignedIn(wire) : { openid }
  })

/** Nothing: Apple's proof doesn't hold. */
export const loginByApple = ({ identityToken, openId }: { identityToken: string; openId: string }) =>
  login({ identityToken, openId, cid: cid(), type: 5 }, (wire): SignedIn | UnboundAccount | undefined => {
    const { code, openid, isIOS } = recordOf(wire)
    if (code === outcome.done) return readSignedIn(wire)
    if (code === outcome.appleNeedsPhone) return { isIOS }
    if (code === outcome.appleAccountNeedsPhone) return { openid, isIOS }
  })

export const bindPhone = (phone: string, telCode: string, { openid = '', isIOS }: UnboundAccount) =>
  login({ phone, cid: cid(), type: 3, openid, telCode, isIOS: isIOS || null }, doneOr('验证码错误'))

export const resetPassword = (phone: string, telCode: string, password: string) =>
  ajax.post(
    '/appUser/updatePass',
    { phone, password, telCode, type: 2, userId: userId() },
    (answer: { code: number }) => {
      const { code } = recordOf(answer)
      if (code === outcome.wrongCode) throw new Refused('验证码错误')
      if (code !== outcome.done) throw new Refused('没有修改成功，请检查手机号和密码')
    },
  )

/** The answers of the tour for newcomers. */
export const saveInterests = (choices: { gender: number; type: number; interests: string }) =>
  ajax.post('/appUser/userSelected', choices)

/** Somebody who has come by a promotion page or a friend's invitation. He has a token, but no user id yet. */
export interface Visitor {
  token: string
  phone?: string
  isNew: boolean
}

/** Registers a visitor by WeChat profile; `promote` where a promotion page has brought him. */
export const registerVisitor = ({ code, nickName, avatarUrl }: WeixinProfile, promote?: 1) =>
  ajax.post(
    '/user/register',
    { code, nickName, headUrl: avatarUrl, promote },
    (wire: { token: string; phone?: string; isnew?: boolean }): Visitor => {
      const { token, phone, isnew } = recordOf(wire, 'token')
      if (!token) throw new Refused('登录失败，请重试')
      return { token, phone, isNew: Boolean(isnew) }
    },
  )

/** Binds the phone number of the reader's WeChat account, which only the service can read. */
export const bindWeixinPhone = ({ encryptedData, iv }: { encryptedData: string; iv: string }) =>
  ajax.post('/user/getUserPhone', { data: encryptedData, iv })
