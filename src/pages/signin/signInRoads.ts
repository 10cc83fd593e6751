import {
  loginByApple,
  loginByOneClick,
  loginByPassword,
  loginBySmsCode,
  loginByWeixin,
  type SignedIn,
  type UnboundAccount,
} from '@/api/signIn'
import { enter, isSigningIn, leaveSignIn } from '@/common/session'
import { storage } from '@/common/storage'
import type { Submission } from '@/common/submit'
import { pages } from '@/components/pages'
import { confirm, showLoading, toast } from '@/platform/dialogs'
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

export type Road = (submission: Submission) => Promise<void>

function complete({ token, id, isNew }: SignedIn, { byPhone = false } = {}) {
  enter(token, id)
  if (byPhone) storage.set('isLonginPhone', true)
  // He may have gone back meanwhile, and stays where he is.
  if (!isSigningIn()) return
  if (isNew) open(pages.tour)
  else leaveSignIn()
}

function completeOrBind(answer: SignedIn | UnboundAccount) {
  if ('token' in answer) complete(answer)
  else if (isSigningIn()) open(pages.bindPhone({ ...answer }))
}

export const bySmsCode =
  (phone: string, code: string): Road =>
  async ({ send }) =>
    complete(await send(() => loginBySmsCode(phone, code)), { byPhone: true })

export const byPassword =
  (phone: string, password: string): Road =>
  async ({ send }) =>
    complete(await send(() => loginByPassword(phone, password)))

export const byWeixin: Road = async ({ send }) => {
  if (!signInProviders().includes('weixin')) return
  const code = await weixinCode()
  if (code) completeOrBind(await send(() => loginByWeixin(code)))
}

export const byApple: Road = async ({ send }) => {
  const identity = await appleIdentity()
  if (!identity) return
  const answer = await send(() => loginByApple(identity))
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

/** The carrier's page asks only once. It closes whatever becomes of that, so that another way can be tried. */
export const byOneClick: Road = async ({ send }) => {
  const endPreparing = showLoading('加载中', { mask: true })
  try {
    await prepareOneClick()
  } catch (problem) {
    const { message } = problem as Error
    if (message !== 'login:ok') toast(message)
    return
  } finally {
    endPreparing()
  }
  const proof = await oneClickLogin(carrierTexts())
  if (!proof) return closeOneClick()
  const endSigningIn = showLoading('登录中', { mask: true })
  try {
    const answer = await callCloud('getMeble', proof)
    if (answer) complete(await send(() => loginByOneClick(answer.result.phoneNumber)), { byPhone: true })
    else toast('网络出错，请重试')
  } finally {
    endSigningIn()
    closeOneClick()
  }
}
