import { expect, test } from 'vitest'
import { takePhone } from './phone'

test('a person signs in by SMS code, follows a shared link and comments; another person reads it', async () => {
  const link = '/#/pages/share/sharearticles/sharearticles?id=5196'
  const words = `路过的柯基留言 ${Date.now()}`

  const phone = await takePhone()
  // The splash goes by itself.
  await phone.getByRole('button', { name: '同意' }).first().click()
  await phone.getByRole('button', { name: '其他方式登录' }).click()
  await phone.getByRole('button', { name: /手机/ }).last().click()
  await phone.getByPlaceholder('请输入您的手机号').fill('13800000002')
  await phone.getByRole('button', { name: '获取验证码' }).click()
  await phone.getByPlaceholder('请输入验证码').fill('123456')
  await phone.getByText('注册即代表同意').click()
  await phone.getByRole('button', { name: '登录', exact: true }).click()
  await phone.getByRole('button', { name: '宠界服务' }).waitFor()

  await phone.goto(new URL(link, phone.url()).href)
  await phone.getByPlaceholder('说点什么').fill(words)
  await phone.getByRole('button', { name: '发送' }).click()
  await phone.getByText(words).waitFor()

  const other = await takePhone()
  await other.goto(new URL(link, other.url()).href)
  await other.getByText(words).waitFor()
  expect(new URL(other.url()).hash).toBe(link.slice(1))
  await other.getByRole('button', { name: '返回' }).click()
  await other.waitForURL((url) => !url.hash)
})
