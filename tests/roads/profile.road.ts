import type { Page } from 'playwright'
import { expect, test } from 'vitest'
import { handsOn, hear, open, photo, takePhoneOf } from './phone'

const button = (phone: Page, name: string | RegExp) => handsOn(phone).button(name)
const tap = (phone: Page, name: string | RegExp) => handsOn(phone).tap(name)

/** The number over a counter's name, once the record has come. */
async function count(phone: Page, name: string) {
  return parseInt((await button(phone, new RegExp(`^[1-9]\\d*${name}$`)).textContent())!)
}

test('a follow counts on both sides, a comment is reported, a private post vanishes for others', async () => {
  const reader = await takePhoneOf('13800000012')
  const author = await takePhoneOf('13800000010')
  const profile = '/pages/mine/Other_users/Other_users?id=1010'
  const title = '老黄十三岁了'
  await open(author, '/pages/mine/mine')
  await open(reader, '/pages/mine/mine')
  const [fans, follows] = [await count(author, '粉丝'), await count(reader, '关注')]

  await open(reader, profile)
  await tap(reader, new RegExp(`^${title}`))
  await reader.getByPlaceholder('说点什么').waitFor()
  await tap(reader, '关注')
  await button(reader, '已关注').waitFor()

  await tap(reader, /的评论的更多操作$/)
  await tap(reader, '举报')
  await tap(reader, /^谩骂攻击/)
  const chooser = reader.waitForEvent('filechooser')
  await tap(reader, '添加图片')
  await (await chooser).setFiles(photo)
  await reader.getByAltText('已选图片').waitFor()
  await tap(reader, '提交')
  await hear(reader, '举报成功')

  await open(reader, '/pages/mine/mine')
  await expect.poll(() => count(reader, '关注')).toBe(follows + 1)
  await tap(author, /^线上商店/)
  await tap(author, /^Mine/)
  await expect.poll(() => count(author, '粉丝')).toBe(fans + 1)

  await tap(author, '设置这条Show')
  await tap(author, '私密')
  await author.getByText('仅自己可见').waitFor()
  await open(reader, profile)
  await reader.getByRole('article').first().waitFor()
  expect(await reader.getByText(title).count()).toBe(0)
})

test('a new name, city and head show on every tab at once', async () => {
  const phone = await takePhoneOf('13800000001')
  const oldName = phone.getByText('豆豆的铲屎官')
  await open(phone, '/pages/share/share')
  await oldName.first().waitFor()
  await tap(phone, '园区')
  await tap(phone, /^Mine/)
  await tap(phone, '编辑资料')
  await phone.getByLabel('昵称').fill('柯基队长')
  await tap(phone, /^来自哪里/)
  await tap(phone, '杭州')
  await tap(phone, '点击更换头像和挂件')
  await tap(phone, '头像3')
  await tap(phone, '立即更换')
  await hear(phone, '更换成功')
  await tap(phone, '返回')
  await tap(phone, '保存')
  await button(phone, '编辑资料').waitFor()
  // The editor, which names the city too, is still on its way out.
  await phone.getByText('杭州', { exact: true }).and(phone.locator(':not([inert] *)')).first().waitFor()

  // The tabs visited before live on under this one.
  await expect.poll(() => phone.getByText('柯基队长').count()).toBeGreaterThan(1)
  expect(await oldName.count()).toBe(0)
  expect(await phone.locator('img[src*="dog-face-0"]').count()).toBe(0)
})
