/*
 * Both roads test the browser's back button, once between pages and once over an open picture.
 * Each waits for the new state before going back, since an early step back would act on the page
 * before.
 */
import { expect, test } from 'vitest'
import { takePhone } from './phone'
import { enterAsGuest } from './steps'

test('a new person looks around as a guest, and the back button follows the pages', async () => {
  const phone = await takePhone()
  const { page } = phone
  await enterAsGuest(phone)
  await phone.tap('Mine')
  await phone.control('返回').waitFor()
  await page.goBack()
  await phone.control('宠界服务').waitFor()
  // Search and hash are joined, so one comparison shows that neither is left in the address.
  expect(new URL(page.url()).search + new URL(page.url()).hash).toBe('')
})

test('the back button first closes a picture that lies over a tab page', async () => {
  const phone = await takePhone()
  const preview = phone.page.locator('.van-image-preview')
  await phone.open('/pages/share/share')
  await phone.tap(/知道了$/)
  await phone.tap('查看图片')
  await preview.waitFor()
  await phone.page.goBack()
  await preview.waitFor({ state: 'detached' })
  await phone.control('搜索分享、用户').waitFor()
})
