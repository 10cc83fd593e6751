import { ajax } from '@/common/ajax'
import { storage } from '@/common/storage'
import { userId } from '@/common/session'

/** The outcomes that `/appUser/appLogin` and `/appUser/updatePass` tell in their data. */
export const outcome = {
  done: 200,
  wrongCode: 203,
  appleNeedsPhone: 207,
  appleAccountNeedsPhone: 208,
  appleUnproven: 209,
}

export interface LoginResult {
  code: number
  token: string
  id: string | number
  firstLogin: boolean
  /** The WeChat or Apple account that a phone is to be bound to. */
  openid?: string
  isIOS?: boolean
}

const login = (body: object) => ajax.post<LoginResult>('/appUser/appLogin', body)

const cid = () => storage.get('cid')

export const loginByPassword = (phone: string, password: string) => login({ type: 1, cid: cid(), phone, password })

export const loginByWeixin = (wxCode: string) => login({ wxCode, cid: cid(), type: 2 })

export const loginBySmsCode = (phone: string, telCode: string) => login({ phone, type: 3, telCode })

export const loginByOneClick = (phone: string) => login({ phone, type: 4, cid: cid() })

export const loginByApple = ({ identityToken, openId }: { identityToken: string; openId: string }) =>
  login({ identityToken, openId, cid: cid(), type: 5 })

export const bindPhone = (phone: string, telCode: string, openid: string, isIOS: true | null) =>
  login({ phone, cid: cid(), type: 3, openid, telCode, isIOS })

export const resetPassword = (phone: string, telCode: string, password: string) =>
  ajax.post<{ code: number }>('/appUser/updatePass', { phone, password, telCode, type: 2, userId: userId() })

export const saveInterests = (choices: { gender: number; type: number; interests: string }) =>
  ajax.post('/appUser/userSelected', choices)
