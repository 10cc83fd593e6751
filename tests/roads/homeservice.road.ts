/*
 * Books a bath at home from the page of the service, pays for it, and checks hour and pet in the
 * order that comes of it.
 */
import { test } from 'vitest'
import { takePhoneOf } from './phone'
import { bookBath } from './steps'

test('a person books a bath at home for the dog and pays for it', async () => {
  const phone = await takePhoneOf('13800000001')

  await phone.open('/pages/dropService/subscribe/subscribe?id=1111111&isWednesday=2&list=2')
  await phone.tap('立即预约')
  await phone.dialog().tap('立即预约')
  await bookBath(phone, /^豆豆 DD/)
  await phone.tap('确认付款')
  await phone.see('付款成功')

  await phone.open('/pages_order/myOrder/myOrder?selectId=2&dowmItem=1')
  // The latest order comes first.
  await phone.tap(/上门洗澡/)
  // Whatever the day is, the hour must be 11:00.
  await phone.see(/^20\d\d-\d+-\d+ 11:00$/)
  await phone.see(/^豆豆$/)
})
