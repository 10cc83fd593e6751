import type { Page } from 'playwright'
import { expect, test, vi } from 'vitest'
import { open, passTime, takePhoneOf, tapOn } from './phone'

/** Both roads are long. */
vi.setConfig({ testTimeout: 90_000 })

/** Taps the control with this name; pages that lie below are out of reach. */
const tapper = (phone: Page) => (name: string | RegExp) =>
  tapOn(
    phone
      .getByRole('button', { name, exact: typeof name === 'string' })
      .and(phone.locator(':not([inert] *)'))
      .last(),
  )

const openOrders = (phone: Page, tab: number) => open(phone, `/pages_order/myOrder/myOrder?selectId=${tab}&dowmItem=0`)

/** Chooses a goods in the mall, leaves it unpaid and pays for it from the order centre. */
async function buy(phone: Page, goodsId: number) {
  const tap = tapper(phone)
  await open(phone, `/pages/shopping/product/product?id=${goodsId}&list=2`)
  await tap('立即购买')
  await phone.getByRole('dialog').getByRole('button', { name: '立即购买' }).click()
  await tap('确认兑换')
  await tap('确定')
  await tap('确认支付')
  await phone.getByRole('button', { name: '确认付款' }).waitFor()
  await tap('关闭')
  await tap('稍后再付')

  await tap('付款')
  await tap('确认兑换')
  await tap('确定')
  await tap('确认支付')
  await tap('确认付款')
  await phone.getByText('付款成功').waitFor()
  await tap('查看订单')
  await phone.getByText('待发货').last().waitFor()
}

test('an unpaid order is paid, sent, received and reviewed', async () => {
  const phone = await takePhoneOf('13800000008')
  const tap = tapper(phone)
  await buy(phone, 636)

  passTime(2)
  await openOrders(phone, 3)
  await tap('确认收货')
  await tap('确定')
  await tap(/^评价/)
  await phone.getByRole('textbox', { name: /蔬菜饼干/ }).fill('咔嚓咔嚓，一口一个')
  await tap('一般')
  await tap('发表评价')
  await tap('查看评价')
  await phone.getByText('咔嚓咔嚓，一口一个').waitFor()
  await phone.getByRole('img', { name: '3 分' }).waitFor()
  await tap('返回')
  await phone.getByText('已完成').waitFor()
})

test('a sent order goes back to the store and is refunded', async () => {
  const phone = await takePhoneOf('13800000009')
  const tap = tapper(phone)
  await buy(phone, 636)

  passTime(2)
  await openOrders(phone, 3)
  await tap(/蔬菜饼干/)
  await tap('申请售后')
  await tap('确定')
  await phone.getByRole('textbox', { name: '退货原因' }).fill('狗狗不爱吃胡萝卜')
  await tap('提交申请')
  await tap('退款详情')
  await phone.getByText('您的退货申请正在处理中').waitFor()

  passTime(2)
  await tap('返回')
  await tap('退款详情')
  await phone.getByRole('textbox', { name: '物流公司' }).fill('顺丰速运')
  await phone.getByRole('textbox', { name: '快递单号' }).fill('SF0000000000001')
  // The list below the form reads 退款中 already.
  const taken = phone.waitForResponse('**/order/addRefundLogNum')
  await tap('确认提交')
  await taken
  await phone.getByText('退款中').last().waitFor()

  passTime(5)
  await openOrders(phone, 0)
  await phone.getByText('已退款').waitFor()
  expect(await phone.getByText('退款中').count()).toBe(0)
})
