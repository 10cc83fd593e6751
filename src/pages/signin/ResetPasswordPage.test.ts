/*
 * Resets a password from the sign-in page and checks that one success sends one request and leads
 * back.
 */
import { expect, test } from 'vitest'
import { openApp } from '@tests/kit'

test('a new password is set with an SMS code, then the page leads back', async () => {
  const app = await openApp('/pages/login/Login?LoginType=1', {
    as: 'nobody',
    clock: '2026-03-01 10:00',
    stored: { Protocol_status: true },
  })
  await app.tap('忘记密码?')
  await app.see('重置密码')
  await app.type('请输入您的手机号', '13800000001')
  await app.tap('获取验证码')
  await app.see('20 S重新获取')
  await app.type('请设置密码', 'woof2026')
  await app.tap('完成')
  await app.see('验证码错误')
  await app.type('请输入验证码', '123456')
  const button = await app.find('完成')
  button.click()
  await app.see('密码修改成功')
  // The button is tapped again after the success, which must not send anything.
  button.click()
  await app.wait(2000)

  await app.at('/pages/login/Login?LoginType=1')
  // The first request, sent without a code, is left out; one remains despite two taps.
  expect(app.sent('/appUser/updatePass').slice(1)).toEqual([
    { phone: '13800000001', password: 'woof2026', telCode: '123456', type: 2, userId: null },
  ])
})
