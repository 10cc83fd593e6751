/*
 * Changes made on one page must reach the others, be it another person's phone or a tab opened
 * earlier. The first road compares follower counts before and after a follow, reports a comment
 * and hides a post from its reader. The second renames an account and looks for leftovers of the
 * old name and head. Both wait for a positive sign before they check that something is absent.
 */
import { expect, test } from 'vitest'
import type { Phone } from './hands'
import { takePhoneOf } from './phone'

/** The number over a counter's name, once the record has come. */
const count = async (phone: Phone, name: string) =>
  parseInt((await phone.control(new RegExp(`^[1-9]\\d*${name}$`)).textContent())!)

test('a follow counts on both sides, a comment is reported, a private post vanishes for others', async () => {
  const reader = await takePhoneOf('13800000012')
  const author = await takePhoneOf('13800000010')
  const profile = '/pages/mine/Other_users/Other_users?id=1010'
  const title = '老黄十三岁了'
  await author.open('/pages/mine/mine')
  await reader.open('/pages/mine/mine')
  // Both counts are taken before the follow, so the road checks a step of one and not fixed
  // totals. `count` matches no zero, so both people need at least one to begin with.
  const [fans, follows] = [await count(author, '粉丝'), await count(reader, '关注')]

  await reader.open(profile)
  await reader.tap(new RegExp(`^${title}`))
  await reader.page.getByPlaceholder('说点什么').waitFor()
  await reader.tap('关注')
  await reader.control('已关注').waitFor()

  await reader.tap(/的评论的更多操作$/)
  await reader.tap('举报')
  await reader.tap(/^谩骂攻击/)
  await reader.addPhoto('添加图片')
  await reader.page.getByAltText('已选图片').waitFor()
  await reader.tap('提交')
  await reader.hear('举报成功')

  await reader.open('/pages/mine/mine')
  await expect.poll(() => count(reader, '关注')).toBe(follows + 1)
  // The author's phone has stayed on Mine all the while; leaving the tab and coming back makes it
  // show the new count.
  await author.tap(/^线上商店/)
  await author.tap(/^Mine/)
  await expect.poll(() => count(author, '粉丝')).toBe(fans + 1)

  await author.tap('设置这条Show')
  await author.tap('私密')
  await author.see('仅自己可见')
  await reader.open(profile)
  // Some post has to be there first, or the count of zero below would also pass on a page that is
  // still empty.
  await reader.page.getByRole('article').first().waitFor()
  expect(await reader.page.getByText(title).count()).toBe(0)
})

test('a new name, city and head show on every tab at once', async () => {
  const phone = await takePhoneOf('13800000001')
  const { page } = phone
  // A locator searches anew at each use, so this one can first wait for the old name and later
  // prove that it is gone.
  const oldName = page.getByText('豆豆的铲屎官')
  await phone.open('/pages/share/share')
  await oldName.first().waitFor()
  // Visiting these tabs before the edit leaves pages behind that were drawn with the old name.
  await phone.tap('园区')
  await phone.tap(/^Mine/)
  await phone.tap('编辑资料')
  await phone.type('昵称', '柯基队长')
  await phone.tap(/^来自哪里/)
  await phone.tap('杭州')
  await phone.tap('点击更换头像和挂件')
  await phone.tap('头像3')
  await phone.tap('立即更换')
  await phone.hear('更换成功')
  await phone.tap('返回')
  await phone.tap('保存')
  await phone.control('编辑资料').waitFor()
  // The editor, which names the city too, is still on its way out.
  await phone.see(/^杭州$/)

  // The tabs visited before live on under this one.
  await expect.poll(() => page.getByText('柯基队长').count()).toBeGreaterThan(1)
  expect(await oldName.count()).toBe(0)
  // The heads of those who like a post stay as they came.
  expect(await page.locator('header img[src*="dog-face-0"]').count()).toBe(0)
})
