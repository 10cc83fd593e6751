/*
 * Two phones take one store through its life: the owner submits it, claims it and changes its
 * hours, then a second account finds it and books a trim. The random number in the store's name
 * ties the searches to the store of this run. The order carries the road, because the claim picks
 * the submitted store, the edit follows the claim, and the booking looks for the edited hours. At
 * the end the owner's notices must show both the claim and the booking.
 */
import { test } from 'vitest'
import { type Phone, tapOn } from './hands'
import { newNumber, takePhoneOf } from './phone'
import { passTime } from './server'
import { chooseTrimHour } from './steps'

/** The Mine tab has to hear first how the owner's claim stands. */
async function openMyStore(owner: Phone) {
  // Listening starts before the page opens, since a quick answer would otherwise be missed and the
  // wait would time out.
  const heard = owner.page.waitForResponse('**/getUserMessage')
  await owner.open('/pages/mine/mine')
  await heard
  await owner.tap('商店')
  await owner.tap('我的店铺')
}

test('a new owner adds a store, signs, claims it and edits it; somebody else finds and books it', async () => {
  const number = newNumber()
  const name = `豆豆的小店${number}`
  const owner = await takePhoneOf(number)
  await owner.open('/pages/dropService/dropService')
  await owner.tap('新增店铺')
  await owner.tap(/^我是商家/)
  await owner.type('店铺名称', name)
  await owner.tap(/^所在城市/)
  // The last exact match gets the tap, in case the same region name also stands earlier on the
  // page.
  for (const region of ['浙江省', '杭州市', '西湖区']) await tapOn(owner.page.getByText(region, { exact: true }).last())
  await owner.type('具体位置', '西湖区文三路 1 号')
  await owner.type('联系电话', '0571-12345678')
  await owner.type('营业时间', '每天 9:00-18:00')
  await owner.tap('宠物洗护')
  await owner.addPhoto('添加营业执照')
  await owner.addPhoto('添加图片')
  await owner.tap(/^加入平台合作/)
  await owner.tap(/我已阅读并同意/)
  await owner.tap('确认，获取商户ID')
  await owner.tap('提交审核')
  await owner.hear('已成功提交')

  await openMyStore(owner)
  await owner.tap('绑定店铺')
  await owner.type('搜索需要绑定的店铺', name)
  await owner.tap(new RegExp(`^${name}`))
  await owner.addPhoto('点击上传照片')
  await owner.tap('提交审核')
  await owner.hear('已成功提交审核')
  await owner.control('我的店铺').waitFor()
  passTime(1)
  // Opening the Mine tab once more fetches the state of the claim again, now that the minute has
  // passed on the service.
  await openMyStore(owner)
  await owner.type('营业时间', '每天 8:00-22:00')
  await owner.tap('保存')
  await owner.hear('已成功提交')

  const other = await takePhoneOf('13800000001')
  await other.open('/pages/dropService/dropService')
  await other.tap('搜索门店、服务')
  await other.type('搜索店铺或需要的服务', `${name}\n`)
  await other.tap(new RegExp(`^新店.*${name}`))
  await other.see('每天 8:00-22:00')
  await chooseTrimHour(other)
  await other.tap(/^豆豆/)
  await other.tap('我已阅读并同意')
  await other.tap('确认预约')
  await other.tap('去支付')
  await other.tap('确认支付')
  await other.tap('确认付款')
  await other.see('付款成功')

  await owner.open('/pages/shopping/msgreminder/msgreminder')
  await owner.tap(/^系统通知/)
  await owner.see('店铺认领已通过')
  await owner.see(/^新预约 .*造型修剪/)
  await owner.see(/豆豆（柯基/)
  await owner.see(/13800000001/)
})
