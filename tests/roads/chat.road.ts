/*
 * Two phones with different people signed in exchange text, a picture and voice messages, and each
 * step on one waits for what the other has sent. Ben's unread count at the start, `before`, is the
 * measure: it rises by one with each of Anna's three messages and must come back to the same
 * number after he has read them.
 */
import { expect, test } from 'vitest'
import type { Phone } from './hands'
import { takePhoneOf } from './phone'
import { seePicture, talk } from './steps'

/** How much waits for this person, as the service counts it. */
async function countUnread(phone: Phone): Promise<number> {
  const userId = await phone.page.evaluate(() => JSON.parse(localStorage.userId))
  return (await phone.ask('/appUser/getAppMessage', { userId })).count
}

/** The tab bar shows this number at the entry that leads to the person's own things. */
const seeBadge = (phone: Phone, number: number) =>
  phone.control(new RegExp(`^(Mine\\s*${number}|${number}\\s*Mine)$`)).waitFor()

test('two people write, send a picture and talk to each other; both see what is new', async () => {
  const [anna, ben] = [await takePhoneOf('13800000011'), await takePhoneOf('13800000012')]
  const before = await countUnread(ben)
  // Ben stays on this page while Anna writes, so the badge has to change without a reload.
  await ben.open('/pages/salon/salon')
  await seeBadge(ben, before)

  await anna.open('/pages/instantMSG2/instantMSG2?id=1012&name=乌龟爱晒背')
  await anna.type('输入消息', '乌龟今天晒背了吗？\n')
  await seeBadge(ben, before + 1)

  await anna.tap('图片')
  await anna.addPhoto('相册')
  await anna.control('查看图片').waitFor()
  await seeBadge(ben, before + 2)

  await talk(anna)
  await anna.control(/^语音\d+秒$/).waitFor()
  await seeBadge(ben, before + 3)

  await ben.open('/pages/shopping/msgreminder/msgreminder')
  // These numbers are absolute, not counted from `before`: Ben must have no other unread private
  // messages when the test starts.
  await ben.tap(/^私信\s*3$/)
  await ben.tap(/^3\s*条未读\s*布偶啊布偶.*\[语音\]/)
  await ben.see('乌龟今天晒背了吗？')
  await seePicture(ben)
  await ben.tap(/^语音\d+秒$/)

  await ben.type('输入消息', '晒着呢，情绪稳定\n')
  await anna.see('晒着呢，情绪稳定')
  await anna.tap('打字')
  await anna.type('输入消息', '替我摸摸它\n')
  await ben.see('替我摸摸它')

  await ben.page.goBack()
  await ben.control(/^布偶啊布偶/).waitFor()
  // Anna's last message came while the talk was open, and must not count as unread either.
  await expect.poll(() => countUnread(ben)).toBe(before)
  await ben.open('/pages/salon/salon')
  await seeBadge(ben, before)
  await anna.open('/pages/shopping/privateletter/privateletter')
  await anna.control(/^乌龟爱晒背.*替我摸摸它/).waitFor()
})
