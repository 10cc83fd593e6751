import type { Page } from 'playwright'
import { test } from 'vitest'
import { handsOn, hear, newNumber, open, passTime, photo, takePhoneOf } from './phone'

const tap = (phone: Page, name: string | RegExp) => handsOn(phone).tap(name)

async function choosePhoto(phone: Page, name: string) {
  const chooser = phone.waitForEvent('filechooser')
  await tap(phone, name)
  await (await chooser).setFiles(photo)
}

/** The Mine tab has to hear first how the owner's claim stands. */
async function openMyStore(owner: Page) {
  const heard = owner.waitForResponse('**/getUserMessage')
  await open(owner, '/pages/mine/mine')
  await heard
  await owner.getByRole('tab', { name: '商店' }).click()
  await tap(owner, '我的店铺')
}

test('a new owner adds a store, claims it and edits it; somebody else finds it by search', async () => {
  const number = newNumber()
  const name = `豆豆的小店${number}`
  const owner = await takePhoneOf(number)
  await open(owner, '/pages/dropService/dropService')
  await tap(owner, '新增店铺')
  await tap(owner, /^我是商家/)
  await owner.getByLabel('店铺名称').fill(name)
  await tap(owner, /^所在城市/)
  for (const region of ['浙江省', '杭州市', '西湖区']) await owner.getByText(region, { exact: true }).last().click()
  await owner.getByLabel('具体位置').fill('西湖区文三路 1 号')
  await owner.getByLabel('联系电话').fill('0571-12345678')
  await owner.getByLabel('营业时间').fill('每天 9:00-18:00')
  await tap(owner, '宠物洗护')
  await choosePhoto(owner, '添加营业执照')
  await choosePhoto(owner, '添加图片')
  await tap(owner, '提交审核')
  await hear(owner, '已成功提交')

  await openMyStore(owner)
  await tap(owner, '绑定店铺')
  await owner.getByPlaceholder('搜索需要绑定的店铺').fill(name)
  await tap(owner, new RegExp(`^${name}`))
  await choosePhoto(owner, '点击上传照片')
  await tap(owner, '提交审核')
  await hear(owner, '已成功提交审核')
  await handsOn(owner).button('我的店铺').waitFor()
  passTime(1)
  await openMyStore(owner)
  await owner.getByLabel('营业时间').fill('每天 8:00-22:00')
  await tap(owner, '保存')
  await hear(owner, '已成功提交')

  const other = await takePhoneOf('13800000009')
  await open(other, '/pages/dropService/dropService')
  await tap(other, '搜索门店、服务')
  await other.getByPlaceholder('搜索店铺或需要的服务').fill(name)
  await other.keyboard.press('Enter')
  await tap(other, new RegExp(`^新店.*${name}`))
  await other.getByText('每天 8:00-22:00').first().waitFor()
})
