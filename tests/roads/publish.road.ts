import type { Page } from 'playwright'
import { expect, test } from 'vitest'
import { hear, open, photo, takePhoneOf, tapOn } from './phone'

/** Pages that lie under the one on top are inert. */
const control = (phone: Page, name: string | RegExp) =>
  phone.getByRole('button', { name, exact: true }).and(phone.locator(':not([inert] *)'))
const tap = (phone: Page, name: string | RegExp) => tapOn(control(phone, name).last())

test('a post with nine pictures, one of them refused at first, waits as a draft and then tops the salon tab', async () => {
  const phone = await takePhoneOf('13800000006')
  const title = `好吃的冻干 ${Date.now() % 100000}`
  await open(phone, '/pages/salon/salon')
  await tap(phone, '发布')
  await tap(phone, /^种个草/)
  await tap(phone, '跳过')
  await phone.getByPlaceholder('请输入标题').fill(title)
  await tap(phone, /^分类/)
  await tap(phone, '零食大全')

  const text = phone.getByRole('textbox', { name: /^种草内容/ })
  await text.click()
  await phone.keyboard.insertText('狗狗吃得很香，配料表也干净。'.repeat(16))
  // The browser would lose what it holds back at the moment when a route ends, so this one stays.
  let refusals = 1
  await phone.route('**/user/upImg', (route) =>
    refusals-- > 0 ? route.fulfill({ json: { code: 1, msg: '服务繁忙' } }) : route.continue(),
  )
  const chooser = phone.waitForEvent('filechooser')
  await tap(phone, '插入图片')
  const files = Array.from({ length: 9 }, (_, index) => ({ ...photo, name: `${index}.png` }))
  await (await chooser).setFiles(files)
  await tap(phone, '重试')
  await expect.poll(() => text.locator('img').count()).toBe(9)
  await tap(phone, '存草稿')
  await phone.getByRole('alertdialog').getByRole('button', { name: '存草稿' }).click()
  await hear(phone, '保存成功')
  await tap(phone, '关闭')

  await tap(phone, '发布')
  await tap(phone, /^种个草/)
  await tap(phone, '草稿箱')
  await tap(phone, new RegExp(`^${title}`))
  await expect.poll(() => text.last().locator('img').count()).toBe(9)
  await tap(phone, '发布')
  await hear(phone, '发布+10成长值')
  await tap(phone, '返回')
  await tap(phone, '关闭')
  await phone.getByRole('tab', { name: '种个草啦' }).click()
  await phone.getByText(title).first().waitFor()
})

test('a video from the feed is commented on and shared', async () => {
  const phone = await takePhoneOf('13800000007')
  const words = `好想养一只 ${Date.now() % 100000}`
  await open(phone, '/pages/share/shareSearch/shareSearch')
  await phone.getByRole('searchbox').or(phone.getByRole('textbox')).first().fill('奶茶准时上班')
  await phone.keyboard.press('Enter')
  await tap(phone, '播放视频')
  await control(phone, /^(播放|暂停)$/).waitFor()
  await tap(phone, /^评论 \d+$/)
  const comments = phone.getByRole('dialog', { name: '评论', exact: true })
  await comments.getByRole('button', { name: '说点什么' }).click()
  await phone.getByRole('textbox', { name: '写评论' }).fill(words)
  await tap(phone, '发表')
  await comments.getByText(words).waitFor()
  await tap(phone, '关闭')

  // The phone's own way to share, which a desktop browser lacks.
  await phone.evaluate(() => Object.assign(navigator, { canShare: () => true, share: async () => {} }))
  await tap(phone, '分享')
  await tap(phone, '微信好友')
  await hear(phone, '已分享')
})
