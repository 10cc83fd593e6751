import { expect, test } from 'vitest'
import { open, takePhoneOf, tapOn } from './phone'

test('from the service tab to a paid booking; closing the payment first books nothing twice', async () => {
  const phone = await takePhoneOf('13800000001')
  const created: string[] = []
  phone.on('request', (request) => request.url().endsWith('createAppStoreItemOrder') && created.push(request.url()))
  /** Covered pages are still there, but out of reach. */
  const reachable = phone.locator(':not([inert] *)')
  const tap = (name: string | RegExp) => tapOn(phone.getByRole('button', { name, exact: true }).and(reachable).first())

  await open(phone, '/pages/dropService/dropService')
  await tap(/^城市/)
  await tap('杭州')
  await tap('宠物洗护')
  await tap(/^泡泡宠物生活馆/)
  await tap('立即预约造型修剪')

  await phone.getByRole('tab').and(reachable).nth(1).click()
  // All half hours look free until the answer of this day arrives. The store is never open this late.
  await phone.getByRole('button', { name: '23:30', disabled: true }).waitFor()
  await phone
    .locator('button:enabled', { hasText: /^1\d:\d0$/ })
    .first()
    .click()
  await tap('确认预约时间')
  await tap(/^豆豆/)
  await phone.getByRole('checkbox').click()
  await tap('确认预约')
  await tap('去支付')
  await phone.getByRole('button', { name: '确认支付' }).dblclick()
  await phone.getByRole('button', { name: '确认付款' }).waitFor()
  await phone.getByRole('button', { name: '关闭' }).last().click()
  expect(created).toHaveLength(1)

  await tap('继续支付')
  await tap('确认支付')
  await tap('确认付款')
  await phone.getByText('付款成功').waitFor()
  expect(created).toHaveLength(2)
})
