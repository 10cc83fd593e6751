import type { Page } from 'playwright'
import { expect, test } from 'vitest'
import { ask, open, takePhoneOf, talk } from './phone'

const tap = (phone: Page, name: string | RegExp) => phone.getByRole('button', { name }).last().click()

/** How much waits for this person, as the service counts it. */
async function countUnread(phone: Page): Promise<number> {
  const userId = await phone.evaluate(() => JSON.parse(localStorage.userId))
  return (await ask(phone, '/appUser/getAppMessage', { userId })).count
}

/** The tab bar shows this number at the entry that leads to the person's own things. */
const seeBadge = (phone: Page, number: number) =>
  phone
    .getByRole('button', { name: new RegExp(`^(Mine\\s*${number}|${number}\\s*Mine)$`) })
    .last()
    .waitFor()

test('two people write, send a picture and talk to each other; both see what is new', async () => {
  const [anna, ben] = [await takePhoneOf('13800000011'), await takePhoneOf('13800000012')]
  const before = await countUnread(ben)
  await open(ben, '/pages/salon/salon')
  await seeBadge(ben, before)

  await open(anna, '/pages/instantMSG2/instantMSG2?id=1012&name=乌龟爱晒背')
  await anna.getByLabel('输入消息').fill('乌龟今天晒背了吗？')
  await anna.keyboard.press('Enter')
  await seeBadge(ben, before + 1)

  await tap(anna, '图片')
  const chooser = anna.waitForEvent('filechooser')
  await tap(anna, '相册')
  await (await chooser).setFiles({ name: 'tent.png', mimeType: 'image/png', buffer: await anna.screenshot() })
  await anna.getByRole('log').getByRole('button', { name: '查看图片' }).last().waitFor()
  await seeBadge(ben, before + 2)

  await talk(anna)
  await anna
    .getByRole('log')
    .getByRole('button', { name: /^语音\d+秒$/ })
    .waitFor()
  await seeBadge(ben, before + 3)

  await open(ben, '/pages/shopping/msgreminder/msgreminder')
  await tap(ben, /^私信\s*3$/)
  await tap(ben, /^3\s*条未读\s*布偶啊布偶.*\[语音\]/)
  await ben.getByText('乌龟今天晒背了吗？').waitFor()
  const picture = ben.getByRole('log').getByRole('button', { name: '查看图片' }).locator('img')
  await expect.poll(() => picture.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBeGreaterThan(0)
  await tap(ben, /^语音\d+秒$/)

  await ben.getByLabel('输入消息').fill('晒着呢，情绪稳定')
  await ben.keyboard.press('Enter')
  await anna.getByText('晒着呢，情绪稳定').waitFor()
  await anna.getByRole('button', { name: '打字' }).click()
  await anna.getByLabel('输入消息').fill('替我摸摸它')
  await anna.keyboard.press('Enter')
  await ben.getByText('替我摸摸它').waitFor()

  await ben.goBack()
  await ben
    .getByRole('button', { name: /^布偶啊布偶/ })
    .last()
    .waitFor()
  await expect.poll(() => countUnread(ben)).toBe(before)
  await open(ben, '/pages/salon/salon')
  await seeBadge(ben, before)
  await open(anna, '/pages/shopping/privateletter/privateletter')
  await anna
    .getByRole('button', { name: /^乌龟爱晒背.*替我摸摸它/ })
    .last()
    .waitFor()
})
