/*
 * Takes one person through a booking and counts the requests that create an order. The listener
 * has to be there before the first tap that could send one. The count is one after the payment is
 * closed, and two once it has been continued and paid.
 */
import { expect, test } from 'vitest'
import { takePhoneOf } from './phone'
import { chooseTrim } from './steps'

test('from the service tab to a paid booking; closing the payment first books nothing twice', async () => {
  const phone = await takePhoneOf('13800000001')
  const created: string[] = []
  phone.page.on('request', (request) => {
    if (request.url().endsWith('createAppStoreItemOrder')) created.push(request.url())
  })

  await chooseTrim(phone)
  await phone.tap(/^豆豆/)
  await phone.tap('我已阅读并同意')
  await phone.tap('确认预约')
  await phone.tap('去支付')
  // Nobody has read the sum before.
  await phone.page.waitForTimeout(500)
  // Two quick clicks, of which only one may create an order.
  await phone.control('确认支付').dblclick()
  await phone.dialog('支付宝').tap('关闭')
  expect(created).toHaveLength(1)

  await phone.tap('继续支付')
  await phone.tap('确认支付')
  await phone.tap('确认付款')
  await phone.see('付款成功')
  expect(created).toHaveLength(2)
})
