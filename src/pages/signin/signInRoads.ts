/*
 * Holds the ways to sign in, each a function that collects its proof, sends it through the
 * submission and hands the answer to `enterBy`. `signInBy` runs one of them and lets its answer
 * through only while that attempt still counts. `complete` then stores the session and decides
 * which page comes next. A way that is broken off simply returns without calling `enterBy`.
 */
import {
  signInByApple,
  signInByOneClick,
  signInByPassword,
  signInBySmsCode,
  signInByWeixin,
  type SignedIn,
  type UnboundAccount,
} from '@/api/signIn'
import { beginToEnter, enter, isSigningIn, leaveSignIn } from '@/common/session'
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
import { isMeant } from './expiredAccount'

type Answer = SignedIn | UnboundAccount

/** One way to sign in. `enterBy` takes what the service says of it. */
export type Road = (submission: Submission, enterBy: (answer?: Answer, byPhone?: boolean) => void) => Promise<void>

function complete(answer: Answer, byPhone: boolean) {
  // No token means that the account still lacks a phone number. The page for binding one opens
  // only if he is still signing in.
  if (!('token' in answer)) return isSigningIn() && open(pages.bindPhone({ ...answer }))
  const isAnother = enter(answer.token, answer.id)
  if (byPhone) storage.set('isLonginPhone', true)
  // He may have gone back meanwhile, and stays where he is, unless the pages there are somebody else's.
  if (answer.isNew && isSigningIn()) open(pages.tour)
  else if (isAnother || isSigningIn()) leaveSignIn()
}

export function signInBy(submission: Submission, road: Road) {
  // Taken before the road starts, so that an attempt overtaken by a later one is dropped however
  // late its answer comes.
  const counts = beginToEnter()
  return road(submission, (answer, byPhone = false) => {
    if (answer && counts()) complete(answer, byPhone)
  })
}

export const bySmsCode =
  (phone: string, code: string): Road =>
  async ({ send }, enterBy) => {
    // Asked before sending, because the request itself can open a new account for that number.
    if (await isMeant(phone)) enterBy(await send(() => signInBySmsCode(phone, code)), true)
  }

export const byPassword =
  (phone: string, password: string): Road =>
  async ({ send }, enterBy) =>
    enterBy(await send(() => signInByPassword(phone, password)))

export const byWeixin: Road = async ({ send }, enterBy) => {
  if (!signInProviders().includes('weixin')) return
  const code = await weixinCode()
  if (code) enterBy(await send(() => signInByWeixin(code)))
}

export const byApple: Road = async ({ send }, enterBy) => {
  const identity = await appleIdentity()
  if (!identity) return
  // An empty answer here means a failed check, unlike the missing identity above, which ends the
  // attempt silently.
  const answer = await send(() => signInByApple(identity))
  if (answer) enterBy(answer)
  else confirm({ content: '登录验证失败，请重试或选择其他方式登录', showCancel: false })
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
export const byOneClick: Road = async ({ send }, enterBy) => {
  const endPreparing = showLoading('加载中')
  try {
    await prepareOneClick()
  } catch (problem) {
    const { message } = problem as Error
    // 'login:ok' is not shown as a problem, but the attempt ends here with it too.
    if (message !== 'login:ok') toast(message)
    return
  } finally {
    endPreparing()
  }
  const proof = await oneClickLogin(carrierTexts())
  if (!proof) return
  const endSigningIn = showLoading('登录中')
  // Can run twice: before the question of `isMeant`, which the carrier's page would cover, and
  // again in `finally`. Without a question the page stays until the sign-in is answered.
  const end = () => {
    endSigningIn()
    closeOneClick()
  }
  try {
    const answer = await callCloud('getMeble', proof)
    if (!answer) return void toast('网络出错，请重试')
    const { phoneNumber } = answer.result
    if (await isMeant(phoneNumber, end)) enterBy(await send(() => signInByOneClick(phoneNumber)), true)
  } finally {
    end()
  }
}
