/*
 * Plays the person's part on the sheets for WeChat and for the carrier, with the service's answers
 * held back or dropped where the timing or a failure matters.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { openApp } from '@tests/kit'
import { closeOneClick, oneClickLogin, weixinCode } from './signInProviders'

test('WeChat gives a code for the chosen account, and none when the person declines or has gone on', async () => {
  const app = await openApp(pages.threePartyAgreement)
  const chosen = weixinCode()
  await app.tap(/已绑定手机号/)
  expect(await chosen).toBe('wechat-doudou')

  await app.gone('请选择账号')
  const declined = weixinCode()
  await app.tap('关闭')
  expect(await declined).toBeUndefined()

  // The page is noted before the accounts are asked for. When they arrive, another page is on top,
  // so the sheet closes unopened and the answer is undefined.
  const release = app.service.hold('/provider/accounts')
  const late = weixinCode()
  app.open(pages.about)
  await app.at(pages.about)
  release()
  expect(await late).toBeUndefined()
})

test("the carrier's page wants the tick first, and stays after the sign-in until it is closed", async () => {
  const app = await openApp(pages.threePartyAgreement)
  const texts = { button: '本机号码一键登录', terms: ['登录即代表同意'] }
  // Without an account the loader throws, which shows the notice and settles the answer with
  // nothing.
  app.service.drop('/provider/accounts')
  expect(await oneClickLogin(texts)).toBeUndefined()
  await app.see('网络出错，请重试')
  const proof = oneClickLogin(texts)
  await app.tap('本机号码一键登录')
  await app.see('请先勾选协议')
  await app.tap('同意协议')
  await app.tap('本机号码一键登录')
  expect(await proof).toHaveProperty('access_token')
  await app.see(/0001/)
  closeOneClick()
  await app.gone(/0001/)
})
