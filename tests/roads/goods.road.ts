/*
 * Follows an order from the cart through payment to the parcel and the invoice. `passTime` moves
 * things on before the two looks at what isn't there at once: the parcel on its way and the
 * finished invoice.
 */
import { readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { takePhoneOf } from './phone'
import { passTime } from './server'
import { addToCart, payForGoods } from './steps'

test('a person buys two goods, follows their parcel and downloads the invoice', async () => {
  const phone = await takePhoneOf('13800000005')

  await addToCart(phone, 603)
  await addToCart(phone, 607)
  await phone.open('/pages/myShoppingCart/myShoppingCart')
  await phone.tap('去结算')
  await payForGoods(phone)

  passTime(2)
  await phone.open('/pages_order/myOrder/myOrder?selectId=3&dowmItem=0')
  await phone.tap(/幼犬奶糕粮/)
  await phone.tap('查看物流')
  await phone.see('商家已发货')

  // Cards of goods offer no way to the form.
  const latest = { type: 2, state: 1, pageNo: 1, pageSize: 10, condition: '' }
  // The first entry is taken for the order just paid, so this relies on the latest coming first.
  const { goodOrder } = await phone.ask('/user/getMyOrder', latest)
  await phone.open(`/pages_shoppingCart/invoice/invoice?type=1&orderId=${goodOrder[0].orderId}`)
  await phone.type('发票抬头', '兽医小林')
  await phone.tap('提交申请')
  await phone.tap('确认提交')
  await phone.see('申请中')
  passTime(2)
  await phone.open('/pages_order/myOrder/myOrder?selectId=0&dowmItem=0')
  await phone.tap('查看发票')
  await phone.tap(/兽医小林/)
  await phone.page.evaluate(() => Object.defineProperty(navigator, 'pdfViewerEnabled', { value: false }))
  // The wait begins before the tap, because a download that started in between would be missed.
  const [file] = await Promise.all([phone.page.waitForEvent('download'), phone.tap('下载电子发票')])
  // In latin1 each byte is one character, so a binary file can be matched as text.
  expect(readFileSync(await file.path(), 'latin1')).toMatch(/^%PDF-/)
})
