import { expect, test } from 'vitest'
import { handsOn, open, takePhone } from './phone'

test('a new person looks around as a guest, and the back button follows the pages', async () => {
  const phone = await takePhone()
  // The splash goes by itself.
  await phone.getByRole('button', { name: '同意' }).first().click()
  await phone.getByRole('button', { name: '跳过' }).click()
  await phone.getByRole('dialog', { name: '新手引导' }).getByRole('button', { name: '跳过' }).click()
  await phone.getByRole('button', { name: 'Mine' }).click()
  await phone.getByRole('button', { name: '返回' }).waitFor()
  await phone.goBack()
  await phone.getByRole('button', { name: '宠界服务' }).waitFor()
  expect(new URL(phone.url()).search + new URL(phone.url()).hash).toBe('')
})

test('the back button first closes a picture that lies over a tab page', async () => {
  const phone = await takePhone()
  await open(phone, '/pages/share/share')
  await phone.getByRole('button', { name: '知道了' }).click()
  await handsOn(phone).tap('查看图片')
  await phone.locator('.van-image-preview').waitFor()
  await phone.goBack()
  await phone.locator('.van-image-preview').waitFor({ state: 'detached' })
  await phone.getByRole('button', { name: '搜索分享、用户' }).waitFor()
})
