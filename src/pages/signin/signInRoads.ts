import { events } from '@/common/events'
import type { Step } from '@/common/oneAtATime'
import { enter, leaveSignIn } from '@/common/session'
import { storage } from '@/common/storage'
import { confirm, hideLoading, showLoading, toast } from '@/platform/dialogs'
import { open } from '@/platform/navigation'
import { settings } from '@/platform/settings'
import {
  appleIdentity,
  callCloud,
  closeOneClick,
  oneClickLogin,
  prepareOneClick,
  signInProviders,
  weixinCode,
} from '@/platform/signInProviders'
import {
  loginByApple,
  loginByOneClick,
  loginByPassword,
  loginBySmsCode,
  loginByWeixin,
  type LoginResult,
  outcome,
} from '@/api/signIn'
import { notice } from './notice'

function complete({ token, id, firstLogin }: LoginResult, { byPhone = false } = {}) {
  enter(token, id)
  if (byPhone) storage.set('isLonginPhone', true)
  events.emit('loginRefresh', true)
  if (firstLogin) open('/pages/salon/fristLogin/fristLogin')
  else leaveSignIn()
}

export async function signInBySmsCode(step: Step, phone: string, code: string) {
  const result = await step(loginBySmsCode(phone, code))
  if (result.code === outcome.done) complete(result, { byPhone: true })
  else if (result.code === outcome.wrongCode) notice('验证码错误')
}

export async function signInByPassword(step: Step, phone: string, password: string) {
  const result = await step(loginByPassword(phone, password))
  if (result.code === outcome.done) complete(result)
  else notice('手机号或密码错误')
}

export async function signInByWeixin(step: Step) {
  if (!signInProviders().includes('weixin')) return
  const code = await weixinCode()
  if (!code) return
  const result = await step(loginByWeixin(code))
  if (result.code === outcome.done) complete(result)
  else open('/pages/login/Bind_phone/Bind_phone', { openid: result.openid })
}

export async function signInByApple(step: Step) {
  const identity = await appleIdentity()
  if (!identity) return
  const result = await step(loginByApple(identity))
  const { openid, isIOS } = result
  if (result.code === outcome.done) complete(result)
  else if (result.code === outcome.appleNeedsPhone) open('/pages/login/Bind_phone/Bind_phone', { isIOS })
  else if (result.code === outcome.appleAccountNeedsPhone) open('/pages/login/Bind_phone/Bind_phone', { openid, isIOS })
  else if (result.code === outcome.appleUnproven) confirm({ content: '登录验证失败，请重试或选择其他方式登录' })
}

const carrierTexts = () => ({
  button: '本机号码一键登录',
  terms: [
    '登录即代表同意',
    { title: '<用户协议>', address: `${settings.shareHost}/#/m/userPolicy` },
    { title: '<隐私协议>', address: `${settings.shareHost}/#/m/privacyPolicy` },
    '并使用本机号码登录',
  ],
})

/** The carrier's page stays open when the service doesn't let the person in; its close button leads back. */
export async function signInByOneClick(step: Step) {
  showLoading('加载中', { mask: true })
  try {
    await prepareOneClick()
  } catch (problem) {
    const { message } = problem as Error
    if (message !== 'login:ok') toast(message)
    return
  } finally {
    hideLoading()
  }
  const proof = await oneClickLogin(carrierTexts())
  if (!proof) return closeOneClick()
  showLoading('登录中', { mask: true })
  const answer = await callCloud('getMeble', proof)
  if (!answer) return hideLoading()
  const result = await step(loginByOneClick(answer.result.phoneNumber))
  if (result.code !== outcome.done) return
  complete(result, { byPhone: true })
  closeOneClick()
}
