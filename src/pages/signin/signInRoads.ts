import type { Reply } from '@/common/ajax'
import { enter, leaveSignIn } from '@/common/session'
import { storage } from '@/common/storage'
import type { Submission } from '@/common/submit'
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
  type SignedIn,
  type UnboundAccount,
} from '@/api/signIn'

export type Road = (submission: Submission) => Promise<void>

/** Whoever signs in twice is signed in once. */
const signIn = <Answer>({ send }: Submission, reply: Reply<Answer>) => send(reply, { repeatable: true })

function complete({ token, id, isNew }: SignedIn, { byPhone = false } = {}) {
  enter(token, id)
  if (byPhone) storage.set('isLonginPhone', true)
  if (isNew) open('/pages/salon/fristLogin/fristLogin')
  else leaveSignIn()
}

function completeOrBind(answer: SignedIn | UnboundAccount) {
  if ('token' in answer) complete(answer)
  else open('/pages/login/Bind_phone/Bind_phone', { ...answer })
}

export const bySmsCode =
  (phone: string, code: string): Road =>
  async (submission) =>
    complete(await signIn(submission, loginBySmsCode(phone, code)), { byPhone: true })

export const byPassword =
  (phone: string, password: string): Road =>
  async (submission) =>
    complete(await signIn(submission, loginByPassword(phone, password)))

export const byWeixin: Road = async (submission) => {
  if (!signInProviders().includes('weixin')) return
  const code = await weixinCode()
  if (code) completeOrBind(await signIn(submission, loginByWeixin(code)))
}

export const byApple: Road = async (submission) => {
  const identity = await appleIdentity()
  if (!identity) return
  const answer = await signIn(submission, loginByApple(identity))
  if (answer) completeOrBind(answer)
  else confirm({ content: '登录验证失败，请重试或选择其他方式登录' })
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
export const byOneClick: Road = async (submission) => {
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
  complete(await signIn(submission, loginByOneClick(answer.result.phoneNumber)), { byPhone: true })
  closeOneClick()
}
