import { test } from 'vitest'
import { open, takePhoneOf } from './phone'

test('a person books a bath at home for the dog and pays for it', async () => {
  const phone = await takePhoneOf('13800000001')
  const tap = (name: string | RegExp) => phone.getByRole('button', { name, exact: typeof name === 'string' }).click()

  await open(phone, '/pages/dropService/subscribe/subscribe?id=1111111&isWednesday=2&list=2')
  await tap('立即预约')
  await phone.getByRole('dialog').getByRole('button', { name: '立即预约' }).click()
  await tap(/^豆豆 DD/)
  await tap('选择服务时间')
  await tap('11:00')
  await tap('确认提交')
  await phone.getByRole('checkbox', { name: '我已阅读并同意' }).click()
  await tap('确认预约')
  await tap('去支付')
  await tap('确认支付')
  await tap('确认付款')
  await phone.getByText('付款成功').waitFor()

  await open(phone, '/pages_order/myOrder/myOrder?selectId=2&dowmItem=1')
  // The latest order comes first.
  await phone
    .getByRole('button', { name: /上门洗澡/ })
    .first()
    .click()
  await phone.getByText(/^20\d\d-\d+-\d+ 11:00$/).waitFor()
  await phone.getByText('豆豆', { exact: true }).waitFor()
})
