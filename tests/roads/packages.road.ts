/*
 * A doctor composes a package, a newly registered owner buys it, and the doctor redeems the code
 * read from the owner's phone. Both phones stay open throughout, and the code passes between them
 * as a plain string. The generated name links the steps: it finds the package for the purchase,
 * then the redeemed entry, then the used order.
 */
import { test } from 'vitest'
import { newNumber, takePhoneOf } from './phone'
import { readVoucher, redeemOnce } from './steps'

test('a package that a doctor has put together is bought by somebody else, and redeemed once', async () => {
  // The last six digits of the millisecond clock set the name apart: 1700000123456 gives 123456.
  const name = `老年犬关节检查${String(Date.now()).slice(-6)}`
  const doctor = await takePhoneOf('13800000005')
  // The doctor block of the Mine tab knows his hospital.
  await doctor.open('/pages/mine/mine')
  await doctor.tap('商店')
  await doctor.tap('套餐管理')
  await doctor.tap('新增套餐')
  await doctor.addPhoto('添加图片')
  // Both picture fields answer to the same label, so the first picture has to be counted before
  // the second is added.
  await doctor.see('(1/1)')
  await doctor.addPhoto('添加图片')
  await doctor.see('(1/9)')
  await doctor.type('套餐名称', name)
  await doctor.tap('汪星人专用')
  await doctor.type('组名', '检查')
  await doctor.type('服务内容', '触诊与步态')
  await doctor.type('单价', '200')
  await doctor.type('套餐价', '128')
  await doctor.tap('确认')
  await doctor.control(`编辑${name}`).waitFor()

  const owner = await takePhoneOf(newNumber())
  await owner.open('/pages/dropService/dropService')
  await owner.tap(/找医生/)
  await owner.tap(/^我要问诊：兽医小林/)
  await owner.tap(`马上抢${name}`)
  await owner.see('触诊与步态')
  await owner.tap('马上抢')
  await owner.tap('立即支付')
  await owner.tap('确认支付')
  await owner.tap('确认付款')
  await owner.see('付款成功，到店出示核销码即可使用')

  await owner.open('/pages/mine/mine')
  await owner.tap('商店')
  await owner.tap(/诊疗订单/)
  await owner.tap('查看核销码')
  const code = await readVoucher(owner)

  await doctor.open('/pages_mine/write_off/write_off')
  await redeemOnce(doctor, code)
  // The log shows the package price of 128 with two decimals, not the single price of 200.
  await doctor.see(`${name} ￥128.00`)

  await owner.open('/pages_order/treatment_order/treatment_order')
  await owner.tap('已使用')
  await owner.see(name)
})
