/*
 * These roads take goods orders through payment, delivery, review and refund, and through a
 * restart of the service. They share `buy`, which leaves a paid order waiting to be sent. From
 * there `passTime` moves the service's clock on, and `openOrders` loads the order centre again to
 * show what has changed.
 */
import { expect, test } from 'vitest'
import type { Phone } from './hands'
import { enterAs, takePhoneOf } from './phone'
import { passTime, serverAddress, startAnew } from './server'
import { payForGoods } from './steps'

/**
 * The roads below use tab 3 to confirm a receipt and tab 0 to find the order afterwards.
 */
const openOrders = (phone: Phone, tab: number) => phone.open(`/pages_order/myOrder/myOrder?selectId=${tab}&dowmItem=0`)

/** Chooses a goods in the mall, leaves it unpaid and pays for it from the order centre. */
async function buy(phone: Phone, goodsId: number) {
  await phone.open(`/pages/shopping/product/product?id=${goodsId}&list=2`)
  await phone.tap('立即购买')
  // The page and the sheet over it both have a button of this name, so the second tap is limited
  // to the dialog.
  await phone.dialog().tap('立即购买')
  await phone.tap('确认兑换')
  await phone.tap('确定')
  await phone.tap('确认支付')
  await phone.dialog('支付宝').tap('关闭')
  await phone.tap('稍后再付')

  // This leads to a checkout again, so `payForGoods` repeats the confirmations above and this time
  // completes the payment.
  await phone.tap('付款')
  await payForGoods(phone)
  await phone.tap('查看订单')
  await phone.see('待发货')
}

test('an unpaid order is paid, sent, received and reviewed', async () => {
  const phone = await takePhoneOf('13800000008')
  await buy(phone, 636)

  passTime(2)
  await openOrders(phone, 3)
  await phone.tap('确认收货')
  await phone.tap('确定')
  await phone.tap(/^评价/)
  await phone.type(/蔬菜饼干/, '咔嚓咔嚓，一口一个')
  await phone.tap('一般')
  await phone.tap('发表评价')
  await phone.tap('查看评价')
  await phone.see('咔嚓咔嚓，一口一个')
  await phone.page.getByRole('img', { name: '3 分' }).waitFor()
  await phone.tap('返回')
  await phone.see('已完成')
})

test('an order that has arrived goes back to the store and is refunded', async () => {
  const phone = await takePhoneOf('13800000009')
  await buy(phone, 636)

  passTime(2)
  await openOrders(phone, 3)
  await phone.tap('确认收货')
  await phone.tap('确定')
  await phone.see(/得罐头/)
  await openOrders(phone, 0)
  await phone.tap(/蔬菜饼干/)
  await phone.tap('申请售后')
  await phone.tap('确定')
  await phone.type('退货原因', '狗狗不爱吃胡萝卜')
  await phone.tap('提交申请')
  await phone.tap('退款详情')
  await phone.see('您的退货申请正在处理中')

  passTime(2)
  await phone.tap('返回')
  await phone.tap('退款详情')
  await phone.type('物流公司', '顺丰速运')
  await phone.type('快递单号', 'SF0000000000001')
  // The list below the form reads 退款中 already.
  const taken = phone.page.waitForResponse('**/order/addRefundLogNum')
  await phone.tap('确认提交')
  await taken
  await phone.see('退款中')

  passTime(5)
  await openOrders(phone, 0)
  await phone.see('已退款')
  // `count()` does not wait, so it means something only after 已退款 has appeared; on a page still
  // loading, zero would prove nothing.
  expect(await phone.page.getByText('退款中').count()).toBe(0)
})

test('who has paid for something can do so again after the service was started anew', async () => {
  const number = '13800000010'
  const phone = await takePhoneOf(number)
  await buy(phone, 636)
  // What an open page still loads would be lost.
  await phone.page.goto('about:blank')
  await startAnew()
  // `startAnew` keeps the port, so this is the same origin as before. The page must be back on it
  // before `enterAs`, whose relative fetch and localStorage cannot work on about:blank.
  await phone.page.goto(serverAddress())
  await enterAs(phone, number)
  await buy(phone, 636)
})
