/*
 * Takes payments through the sheet against a simulated service and checks how each one ends:
 * 'paid', 'unknown', 'cancelled', 'failed' or 'unopened'. The tests start `pay` without awaiting
 * it, because its promise settles after somebody has acted on the sheet. `paid` counts what the
 * service has really booked, apart from what the app believes.
 */
import { expect, test, vi } from 'vitest'
import { pages } from '@/components/pages'
import { createPayment } from '@service/subjects/payments'
import { openApp, until } from '@tests/kit'
import { showLoading } from './dialogs'
import { buyProduct, pay } from './payment'

async function openOrder() {
  const app = await openApp(pages.threePartyAgreement)
  const paid = vi.fn()
  const { world } = app.service
  // The amount is in hundredths: 128_00 appears on the sheet as 128.00.
  const bill = { title: '狗粮', amount: 128_00, payer: world.people[0].id, paid }
  return { app, paid, order: createPayment(world, bill) }
}

test.each(['alipay', 'wxpay'] as const)('an order is paid by %s once the person confirms', async (channel) => {
  const { app, paid, order } = await openOrder()
  const result = pay(channel, channel === 'alipay' ? order.data : order)
  await app.see('128.00')
  expect(paid).not.toHaveBeenCalled()
  await app.tap('确认付款')
  expect(await result).toBe('paid')
  expect(paid).toHaveBeenCalledOnce()
})

// Each row names what is lost, the result and how often the service booked the payment. With the
// answer lost, the order can still be asked about and turns out paid; with the network lost that
// fails too, so the result stays 'unknown' although the money was booked once.
test.each([
  ['the answer', 'paid', 1],
  ['the request', 'unknown', 0],
  ['the network', 'unknown', 1],
])('a payment that loses %s has ended as "%s"', async (lost, end, times) => {
  const { app, paid, order } = await openOrder()
  const result = pay('wxpay', order)
  // Opening the sheet needs '/pay/order' as well, so the network may break down after it is there.
  await app.find('确认付款')
  if (lost === 'the request') app.service.drop('/pay/settle')
  else app.service.lose('/pay/settle')
  if (lost === 'the network') app.service.drop('/pay/order')
  await app.tap('确认付款')
  expect(await result).toBe(end)
  expect(paid).toHaveBeenCalledTimes(times)
})

test('closing the sheet or pressing back cancels, and nothing is paid', async () => {
  const { app, paid, order } = await openOrder()
  const closed = pay('alipay', order.data)
  await app.tap('关闭')
  expect(await closed).toBe('cancelled')

  // Without this wait, the button of the first sheet could be taken for that of the second.
  await app.gone('确认付款')
  const { route } = app
  const leftByBack = pay('wxpay', order)
  await app.see('确认付款')
  app.back()
  expect(await leftByBack).toBe('cancelled')
  // Back has closed the sheet alone: the page beneath is still the same.
  await app.at(route)
  expect(paid).not.toHaveBeenCalled()
})

test('an unknown order opens no sheet, and a payment that the service refuses has failed', async () => {
  const { app, order } = await openOrder()
  expect(await pay('alipay', 'nonsense')).toBe('unopened')
  app.service.refuse('/pay/settle')
  const refused = pay('alipay', order.data)
  await app.tap('确认付款')
  expect(await refused).toBe('failed')
})

test('what can’t be paid any more opens no sheet or has failed, and its reason is told', async () => {
  const { app, order } = await openOrder()
  const taken = { msg: '该时段已被预约' }
  // This refusal is used up by the next request, so the second `pay` below opens its sheet for the
  // same order.
  app.service.refuse('/pay/order', taken)
  expect(await pay('alipay', order.data)).toBe('unopened')
  await app.see(taken.msg)

  const late = pay('alipay', order.data)
  await app.find('确认付款')
  app.service.refuse('/pay/settle', { msg: '订单已取消' })
  app.service.refuse('/pay/order', taken)
  await app.tap('确认付款')
  await app.see('订单已取消')
  expect(await late).toBe('failed')
})

test('an Apple purchase is paid while the app waits, and names its product and its buyer', async () => {
  const { app } = await openOrder()
  showLoading('苹果验证中', { mask: true })
  const result = buyProduct('LNCAN_02', 'userId:1001', '7')
  const button = await app.find('确认付款')
  // The sheet has to lie above the loading mask. `click()` reaches a covered button too, so the
  // test first asks what lies at a point inside it, until that is the button.
  await until(() => {
    const { x, y } = button.getBoundingClientRect()
    expect(document.elementFromPoint(x + 40, y + 10)).toBe(button)
  })
  button.click()
  expect(await result).toBe('paid')
  expect(app.sent('/pay/settle')).toEqual([
    { channel: 'appleiap', order: { productId: 'LNCAN_02', userTag: 'userId:1001', mark: '7' } },
  ])
})
