/*
 * Takes the sign-in page through its ways in: SMS code, password, one tap, WeChat, Apple and
 * guest. The tests check the request each way sends, the page it leads to and what it leaves in
 * storage. `signInPage` opens the page on a chosen form with consent already given. Providers
 * outside the app are replaced by prepared answers, and held requests show what happens when
 * somebody acts before an answer is there.
 */
import { expect, test, vi } from 'vitest'
import { storage, type StoredValues } from '@/common/storage'
import { pages } from '@/components/pages'
import { quitApp } from '@/platform/apps'
import { notices } from '@/platform/dialogs'
import { appleIdentity, closeOneClick, prepareOneClick, weixinCode } from '@/platform/signInProviders'
import { openApp, settled, until } from '@tests/kit'
import { confirmNumber } from '@tests/service'

type Setting = NonNullable<Parameters<typeof openApp>[1]>

/**
 * In these tests 0 starts with the one-tap form, 3 with the SMS code. `stored` is merged apart
 * from the other settings, so a test can add values without losing the consent, or override it.
 */
const signInPage = (form: number, setting: Setting = {}) =>
  openApp(`/pages/login/Login?pageType=0&LoginType=${form}`, {
    as: 'nobody',
    ...setting,
    stored: { Protocol_status: true, ...setting.stored },
  })

/**
 * Something in every key that a sign-in has to empty, so that a forgotten key is noticed.
 */
const searched: Partial<StoredValues> = {
  storeHistory: ['a'],
  doctorHistory: ['a'],
  showHistory: ['a'],
  parkHistory: ['a'],
  salonHistory: ['a'],
  postLabelHistory: ['a'],
  choiseCityCode: 310100,
}

/**
 * Lists become empty and the city code becomes 0. The key is passed as the message, so a failure
 * names it.
 */
function expectFreshStart() {
  for (const key of Object.keys(searched) as (keyof StoredValues)[]) {
    expect(storage.get(key), key).toEqual(key === 'choiseCityCode' ? 0 : [])
  }
}

const arrives = (app: { route: string }, route: string) => until(() => expect(app.route).toBe(route))

test('an SMS code signs in once, however often the button is tapped', async () => {
  const app = await signInPage(3, { stored: searched })

  await app.type('请输入您的手机号', '13800000001')
  await app.type('请输入验证码', '123456')
  await app.tap('注册即代表同意')
  const button = await app.find('登录')
  // Both clicks come before any answer, and the single request below shows that the second is
  // ignored.
  button.click()
  button.click()
  await arrives(app, pages.salonTab)

  expect(app.sent('/appUser/appLogin')).toEqual([{ phone: '13800000001', type: 3, telCode: '123456' }])
  expect(storage.get('userId')).toBe(1001)
  expect(storage.get('token')).toBeTruthy()
  expect(storage.get('isLonginPhone')).toBe(true)
  expectFreshStart()
})

test('a new number is registered and taken on the tour', async () => {
  const app = await signInPage(3)
  await app.type('请输入您的手机号', '19900000000')
  await app.type('请输入验证码', '000000')
  await app.tap('注册即代表同意')
  await app.tap('登录')
  await app.see('验证码错误')
  await app.type('请输入验证码', '123456')
  // The old notice has to be gone first, or the check for silence further down would find it.
  await until(() => expect(notices.toast).toBeUndefined())
  // Any other fault isn't told.
  app.service.answer('/appUser/appLogin', { code: 205 })
  await app.tap('登录')
  await until(() => expect(app.sent('/appUser/appLogin')).toHaveLength(2))
  // Waits until the button bears its label again, so that the silence is judged after the answer.
  await app.find('登录')
  expect(notices.toast).toBeUndefined()
  // The form has kept number and code. The number is unknown to the service, so this leads to the
  // tour instead of the community.
  await app.tap('登录')
  await arrives(app, pages.tour)
})

test('whoever signs in again after an expiry goes on where he was, with everything he wrote', async () => {
  const app = await openApp(pages.showTab, { stored: { shareBoot: true, Protocol_status: true } })
  app.open(pages.postEditor('post'))
  await app.type('添加标题会获得更多曝光～', '豆豆游泳')
  await app.type('分享你的养宠生活，记录和ta的点滴', '它学会了')
  // The expired session takes him from the editor to the sign-in page.
  app.service.refuse('/appCircle/createAppPat', { msg: '登陆过期' })
  await app.tap('发布')
  // Settles the carrier's part in advance, so one tap is enough below.
  confirmNumber(app.service)
  await app.tap('注册即代表同意')
  await app.tap('本机号码一键登录')
  await until(() => expect(app.route).toContain('/pages/share/post/post'))
  // A freshly opened editor would be empty, so the title proves that the old page was uncovered
  // again.
  expect(await app.find('添加标题会获得更多曝光～')).toHaveProperty('value', '豆豆游泳')
})

test('a password signs in and leaves the mark of phone logins alone', async () => {
  const app = await signInPage(3)
  await app.tap('密码登录')
  await app.type('请输入您的手机号', '13800000001')
  await app.type('请输入密码', 'wrong')
  await app.tap('注册即代表同意')
  await app.tap('登录')
  await app.see('手机号或密码错误')
  await app.type('请输入密码', 'lunoria1')
  await app.tap('登录')
  await arrives(app, pages.salonTab)
  // Index 0 is the attempt with the wrong password.
  expect(app.sent('/appUser/appLogin')[1]).toEqual({
    type: 1,
    cid: storage.get('cid'),
    phone: '13800000001',
    password: 'lunoria1',
  })
  // A phone number was typed here too, but only the SMS code and the one-tap way set this mark.
  expect(storage.get('isLonginPhone')).toBeUndefined()
})

test('faults of the form are told one after another, the tick first', async () => {
  const app = await signInPage(3)
  await app.tap('登录')
  await app.see('请认真阅读并且勾选协议')
  await app.tap('注册即代表同意')
  await app.tap('登录')
  await app.see('手机号码不能为空')
  // Eleven digits aren't enough; this number is still turned down before anything is sent.
  await app.type('请输入您的手机号', '14200000000')
  await app.tap('登录')
  await app.see('请输入正确的手机号码')
  expect(app.sent('/appUser/appLogin')).toEqual([])
})

test('the next code can be requested after 61 seconds, or at once where it was refused', async () => {
  const app = await signInPage(3, {
    clock: '2026-03-01 10:00',
    // The refusal must not start the countdown, since the button is needed again right away.
    before: (service) => service.refuse('/appUser/getPhoneCode', { msg: '今天的验证码已用完' }),
  })
  await app.type('请输入您的手机号', '13800000001')
  await app.tap('获取验证码')
  await app.see('今天的验证码已用完')
  // A lost answer doesn't tell that there is no code.
  app.service.drop('/appUser/getPhoneCode')
  await app.tap('获取验证码')
  await app.see('60 S重新获取')
  const asked = Date.now()
  // The phone sleeps meanwhile.
  vi.setSystemTime(Date.now() + 40_000)
  // 40 seconds asleep and 20 awake make 60. The countdown goes by the clock; if it counted its own
  // ticks, it would still show 40.
  await app.wait(20_000)
  // The lookbehind keeps 10, 20 or 40 from passing for 0.
  await app.see(/(?<!\d)0 S重新获取/)
  // The 0 stands for one more second, which makes 61 in all.
  await app.wait(1000)
  await app.see('获取验证码')
  expect(Date.now() - asked).toBeLessThan(90_000)
  // The refused request and the one without an answer; the countdown itself sent none.
  expect(app.sent('/appUser/getPhoneCode')).toHaveLength(2)
})

test('whoever corrects his number has another code at once; the service judges the one that he types', async () => {
  const app = await signInPage(3)
  await app.type('请输入您的手机号', '13800000002')
  await app.tap('获取验证码')
  await app.see(/\d+ S重新获取/)
  // Heard, not seen.
  await app.see('已发送验证码')
  // Another number ends the wait of the first one, so the button is free without any time passing.
  await app.type('请输入您的手机号', '13800000001')
  await app.find('获取验证码')
  await app.type('请输入验证码', '123456')
  await app.tap('注册即代表同意')
  await app.tap('登录')
  await app.at(pages.salonTab)
  // This is the account of the corrected number, although the code was requested for the other.
  expect(storage.get('userId')).toBe(1001)
})

test('a guest enters without the tick', async () => {
  const app = await signInPage(0, { stored: searched })
  await app.tap('跳过')
  await app.at(pages.salonTab)
  // A guest has a token of his own but no user id. The histories are emptied for him as for
  // anybody who signs in.
  expect([storage.get('token'), storage.get('userId')]).toEqual(['tourist', null])
  expectFreshStart()
})

test('the back arrow leaves the password form first, then the page', async () => {
  const app = await openApp(pages.salonTab, { as: 'guest', stored: { Protocol_status: true } })
  // Another page lies between the tab and the sign-in page, so the last check can tell one step
  // back from a return to the tab.
  app.open('/pages/share/share_post/share_post')
  app.open('/pages/login/Login?pageType=1&LoginType=1')
  await app.tap('返回')
  // The first step back only changes the form, from the password to the SMS code.
  await app.see('获取验证码')
  await app.tap('返回')
  await app.at('/pages/share/share_post/share_post')
})

test('the app asks for consent until it is given, and ends when it is refused', async () => {
  let ended = false
  const app = await signInPage(0, {
    stored: { Protocol_status: false },
    // Only notes that the app was told to end. The test goes on, so the question for consent is
    // still there to be accepted.
    before: () => quitApp.answer(async () => void (ended = true)),
  })
  await app.tap('不同意')
  expect(ended).toBe(true)
  await app.tap('同意并继续')
  await app.gone('同意并继续')
  expect(storage.get('Protocol_status')).toBe(true)

  await app.tap('注册即代表同意')
  await app.tap('《用户协议》')
  await app.at(pages.userAgreement)
  app.back()
  await app.tap('本机号码一键登录')
  // After the visit to the agreement the tick is asked for again.
  await app.see('请认真阅读并且勾选协议')
})

test.each([
  { account: 'wechat-doudou', to: pages.salonTab },
  { account: 'wechat-new', to: '/pages/login/Bind_phone/Bind_phone?openid=wechat-new' },
])('WeChat account $account leads to $to', async ({ account, to }) => {
  const app = await signInPage(0, { before: () => weixinCode.answer(async () => account) })
  await app.tap('其他方式登录')
  await app.tap('微信登录')
  // A known account goes straight to the community; an unknown one takes its `openid` along to the
  // page that binds a phone.
  await arrives(app, to)
  expect(app.sent('/appUser/appLogin')).toEqual([{ wxCode: account, cid: storage.get('cid'), type: 2 }])
  expect(storage.get('isLonginPhone')).toBeUndefined()
})

test.each([
  { identityToken: 'valid', openId: 'apple-doudou', to: pages.salonTab },
  { identityToken: 'valid', openId: '', to: '/pages/login/Bind_phone/Bind_phone?isIOS=true' },
  { identityToken: 'valid', openId: 'apple-new', to: '/pages/login/Bind_phone/Bind_phone?openid=apple-new&isIOS=true' },
  { identityToken: '', openId: 'apple-new', sees: '登录验证失败，请重试或选择其他方式登录' },
])('Apple account "$openId" with proof "$identityToken"', async ({ to, sees = '', ...identity }) => {
  // The rest of each row is what the provider answers and also what the request below must pass on
  // unchanged. The platform is set because Apple's button is missing without it.
  const app = await signInPage(0, { on: 'ios', before: () => appleIdentity.answer(async () => identity) })
  await app.tap('其他方式登录')
  await app.tap('Apple 登录')
  // A row has either a destination or a notice. With an empty `openId` the address carries no
  // `openid` at all.
  if (to) await arrives(app, to)
  else await app.see(sees)
  expect(app.sent('/appUser/appLogin')).toEqual([{ ...identity, cid: storage.get('cid'), type: 5 }])
})

test('one tap signs in with the number in the phone', async () => {
  // Notes the page at each moment the carrier's page is closed. The single entry shows that this
  // happens once, and only when the community is already open beneath it.
  const closedOn: string[] = []
  const app = await signInPage(0, {
    before(service) {
      confirmNumber(service)
      closeOneClick.answer(() => void closedOn.push(app.route))
    },
  })
  await app.tap('注册即代表同意')
  await app.tap('本机号码一键登录')
  await until(() => expect(closedOn).toEqual([pages.salonTab]))
  expect(app.sent('/appUser/appLogin')).toEqual([{ phone: '13800000001', type: 4, cid: storage.get('cid') }])
  expect(storage.get('isLonginPhone')).toBe(true)
})

test('who has agreed on the carrier’s page sees that he is being signed in, and can go back', async () => {
  const app = await signInPage(0)
  await app.tap('注册即代表同意')
  await app.tap('本机号码一键登录')
  await app.tap('同意协议')
  // Held before the tap, so that the page stays in the middle of signing in.
  const release = app.service.hold('/appUser/appLogin')
  await app.tap('本机号码一键登录')
  await app.see('登录中')
  await app.tap('关闭')
  // This tap works only if closing the carrier's page has uncovered the form.
  await app.tap('注册即代表同意')
  release()
  // Closing that page doesn't call the sign-in off; he gets in once the answer comes. Choosing
  // another way does, as the next test shows.
  await app.at(pages.salonTab)
})

test.each(['/provider/accounts', '/appUser/appLogin'])(
  'whoever turns to another way while the carrier or the service is slow (%s) is left alone there',
  async (path) => {
    const app = await signInPage(0)
    await app.tap('注册即代表同意')
    // One path holds up the carrier's accounts, the other the service's own sign-in.
    const release = app.service.hold(path)
    await app.tap('本机号码一键登录')
    await app.see('正在登录…')
    // Only in this case does the carrier's page come up, and it has to be agreed to and closed
    // before the form can be reached.
    if (path === '/appUser/appLogin') {
      await app.tap('同意协议')
      await app.tap('本机号码一键登录')
      await app.see('登录中')
      await app.tap('关闭')
    }
    await app.tap('其他方式登录')
    await app.tap('手机号登录')
    release()
    // Lets everything that the late answer sets off run its course; otherwise the checks below
    // would pass too early.
    await settled()
    await app.see('获取验证码')
    await app.gone('运营商认证')
    // The answer came, but nobody was signed in by it.
    expect(storage.get('userId')).toBeFalsy()
  },
)

test('without one-click sign-in the page starts with the SMS code', async () => {
  // The failed preparation turns the one-tap form, which 0 asks for, into that of the SMS code.
  const app = await signInPage(0, { before: () => prepareOneClick.answer(() => Promise.reject(new Error('无网络'))) })
  await app.see('获取验证码')
  await app.tap('其他方式登录')
  await app.see('微信登录')
  // The phone form is already open, so the other ways don't list it.
  await app.gone('手机号登录')
  await app.gone('Apple 登录')
})
