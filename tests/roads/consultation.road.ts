import type { Page } from 'playwright'
import { expect, test } from 'vitest'
import { handsOn, open, takePhoneOf, talk } from './phone'

/** Chooses what the person photographs: his own screen. */
async function pick(phone: Page, tap: () => Promise<void>) {
  const chooser = phone.waitForEvent('filechooser')
  await tap()
  await (await chooser).setFiles({ name: 'photo.png', mimeType: 'image/png', buffer: await phone.screenshot() })
}

test('an owner finds a doctor, tells and shows him what is wrong, and finds his report at the pet', async () => {
  const [ownerPhone, doctorPhone] = [await takePhoneOf('13800000021'), await takePhoneOf('13800000005')]
  const [owner, doctor] = [handsOn(ownerPhone), handsOn(doctorPhone)]

  await open(ownerPhone, '/pages/dropService/dropService')
  await owner.tap(/找医生/)
  await owner.tap(/^我要问诊：兽医小林/)
  await owner.tap('立即问诊')
  await owner.tap('选择宠物')
  await owner.tap(/^来福/)
  await owner.type(/^病况主诉/, '昨晚吐了三次 & 100% 没胃口')
  await pick(ownerPhone, () => owner.tap('添加图片'))
  await owner.tap('开始问诊')
  await owner.tap('确认')
  await owner.see('来福的病宠信息')

  await open(doctorPhone, '/pages/mine/mine')
  await doctorPhone.getByRole('tab', { name: '商店' }).click()
  await doctor.tap('宠医消息')
  await doctor.tap(/柴犬不想走/)
  await doctor.tap(/^来福的病宠信息/)
  await doctor.see('昨晚吐了三次 & 100% 没胃口')
  await doctor.button('查看病例图片1').waitFor()
  await doctorPhone.goBack()
  await doctor.type('输入消息', '吐的是什么？拍给我看看')
  await doctorPhone.keyboard.press('Enter')

  await owner.see('吐的是什么？拍给我看看')
  await owner.tap('图片')
  await pick(ownerPhone, () => owner.tap('相册'))
  await talk(ownerPhone)

  await doctor.button(/^语音\d+秒$/).waitFor()
  const picture = doctorPhone.getByRole('log').getByRole('button', { name: '查看图片' }).last().locator('img')
  await expect.poll(() => picture.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBeGreaterThan(0)
  await doctor.tap('图片')
  await doctor.tap('开具诊疗报告')
  await doctor.type('诊断结果', '急性肠胃炎，禁食半天')
  await pick(doctorPhone, () => doctor.tap('添加图片'))
  await doctor.tap('提交')
  await doctor.button('病宠信息').waitFor()

  await owner.tap(/^来福的诊疗报告/)
  await owner.see('急性肠胃炎，禁食半天')
  await owner.tap('添加备注')
  await owner.type('备注', '药要拌罐头才肯吃')
  await owner.tap('完成')
  await owner.see('药要拌罐头才肯吃')

  await open(ownerPhone, '/pages/mine/mine')
  await owner.tap(/^来福/)
  await ownerPhone.getByRole('tab', { name: '诊疗' }).and(owner.reachable).click()
  await owner.tap('查看详情')
  await owner.see('急性肠胃炎，禁食半天')
  await owner.see('药要拌罐头才肯吃')

  await open(doctorPhone, '/pages_order/treatment_order/treatment_report')
  await doctor.tap(/^来福\s*柴犬不想走/)
  await doctor.see('急性肠胃炎，禁食半天')
  expect(await doctorPhone.getByText('药要拌罐头才肯吃').count()).toBe(0)
})
