import type { Page } from 'playwright'
import { test } from 'vitest'
import { handsOn, hear, newNumber, open, photo, takePhoneOf } from './phone'

const tap = (phone: Page, name: string | RegExp) => handsOn(phone).tap(name)

async function addPhoto(phone: Page) {
  const chooser = phone.waitForEvent('filechooser')
  await tap(phone, '添加图片')
  await (await chooser).setFiles(photo)
}

/** The doctor block of the Mine tab knows his hospital. */
async function openPackages(doctor: Page) {
  await open(doctor, '/pages/mine/mine')
  await doctor.getByRole('tab', { name: '商店' }).click()
  await tap(doctor, '套餐管理')
}

test('a package that a doctor has put together is bought by somebody else, and redeemed once', async () => {
  const name = `老年犬关节检查${String(Date.now()).slice(-6)}`
  const doctor = await takePhoneOf('13800000005')
  await openPackages(doctor)
  await tap(doctor, '新增套餐')
  await addPhoto(doctor)
  await doctor.getByText('(1/1)').waitFor()
  await addPhoto(doctor)
  await doctor.getByText('(1/9)').waitFor()
  await doctor.getByLabel('套餐名称').fill(name)
  await doctor.getByRole('tab', { name: '汪星人专用' }).click()
  await doctor.getByLabel('组名').fill('检查')
  await doctor.getByLabel('服务内容').fill('触诊与步态')
  await doctor.getByLabel('单价').fill('200')
  await doctor.getByLabel('套餐价').fill('128')
  await tap(doctor, '确认')
  await handsOn(doctor).button(`编辑${name}`).waitFor()

  const owner = await takePhoneOf(newNumber())
  await open(owner, '/pages/dropService/dropService')
  await tap(owner, /找医生/)
  await tap(owner, /^我要问诊：兽医小林/)
  await tap(owner, `马上抢${name}`)
  await owner.getByText('触诊与步态').waitFor()
  await tap(owner, '马上抢')
  await tap(owner, '立即支付')
  await tap(owner, '确认支付')
  await tap(owner, '确认付款')
  await owner.getByText('付款成功，到店出示核销码即可使用').waitFor()

  await open(owner, '/pages/mine/mine')
  await owner.getByRole('tab', { name: '商店' }).click()
  await tap(owner, /诊疗订单/)
  await tap(owner, '查看核销码')
  const code = (await owner.getByText(/^\d( \d){3}$/).innerText()).replaceAll(' ', '')

  await open(doctor, '/pages_mine/write_off/write_off')
  const redeem = async () => {
    await doctor.getByLabel('核销码').fill(code)
    await tap(doctor, '核销')
  }
  await redeem()
  await tap(doctor, '确认核销')
  await hear(doctor, '核销成功')
  await doctor.getByText(`${name} ￥128.00`).waitFor()
  await redeem()
  await hear(doctor, '该核销码已被使用')

  await open(owner, '/pages_order/treatment_order/treatment_order')
  await owner.getByRole('tab', { name: '已使用' }).click()
  await owner.getByText(name).waitFor()
})
