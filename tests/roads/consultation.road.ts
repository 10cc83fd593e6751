/*
 * An owner and a doctor work on the same case from two phones. The case goes to the doctor, his
 * report comes back in their talk, and both later find it again elsewhere: the owner at his pet,
 * the doctor in his list of reports. The steps of the two depend on each other, so their order
 * can't be changed.
 */
import { expect, test } from 'vitest'
import { takePhoneOf } from './phone'
import { seePicture, talk } from './steps'

test('an owner finds a doctor, tells and shows him what is wrong, and finds his report at the pet', async () => {
  const [owner, doctor] = [await takePhoneOf('13800000021'), await takePhoneOf('13800000005')]

  await owner.open('/pages/dropService/dropService')
  await owner.tap(/找医生/)
  await owner.tap(/^我要问诊：兽医小林/)
  await owner.tap('立即问诊')
  await owner.tap('选择宠物')
  await owner.tap(/^团子/)
  // An unescaped `&` would end a value in an address, and a bare `%` can't be decoded. The doctor
  // has to see both as they were typed.
  await owner.type(/^病况主诉/, '昨晚吐了三次 & 100% 没胃口')
  await owner.addPhoto('添加图片')
  await owner.tap('开始问诊')
  await owner.tap('确认')
  await owner.see('团子的病宠信息')

  await doctor.open('/pages/mine/mine')
  await doctor.tap('商店')
  await doctor.tap('宠医消息')
  await doctor.tap(/柴犬不想走/)
  await doctor.tap(/^团子的病宠信息/)
  await doctor.see('昨晚吐了三次 & 100% 没胃口')
  await doctor.control('查看病例图片1').waitFor()
  await doctor.page.goBack()
  await doctor.type('输入消息', '吐的是什么？拍给我看看\n')

  await owner.see('吐的是什么？拍给我看看')
  await owner.tap('图片')
  await owner.addPhoto('相册')
  await talk(owner)

  await doctor.control(/^语音\d+秒$/).waitFor()
  await seePicture(doctor)
  await doctor.tap('图片')
  await doctor.tap('开具诊疗报告')
  await doctor.type('诊断结果', '急性肠胃炎，禁食半天')
  await doctor.addPhoto('添加图片')
  await doctor.tap('提交')
  await doctor.control('病宠信息').waitFor()

  await owner.tap(/^团子的诊疗报告/)
  await owner.see('急性肠胃炎，禁食半天')
  await owner.tap('添加备注')
  await owner.type('备注', '药要拌罐头才肯吃')
  await owner.tap('完成')
  await owner.see('药要拌罐头才肯吃')

  await owner.open('/pages/mine/mine')
  await owner.tap(/^团子/)
  await owner.tap('诊疗')
  await owner.tap('查看详情')
  await owner.see('急性肠胃炎，禁食半天')
  await owner.see('药要拌罐头才肯吃')

  await doctor.open('/pages_order/treatment_order/treatment_report')
  await doctor.tap(/^团子\s*柴犬不想走/)
  await doctor.see('急性肠胃炎，禁食半天')
  // The owner's note is not for the doctor. `count` doesn't wait, so the report must be on the
  // screen before, or zero would prove nothing.
  expect(await doctor.page.getByText('药要拌罐头才肯吃').count()).toBe(0)
})
