import { readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { ask, open, passTime, takePhoneOf } from './phone'

test('a person buys two goods, follows their parcel and downloads the invoice', async () => {
  const phone = await takePhoneOf('13800000005')
  const tap = (name: string | RegExp) => phone.getByRole('button', { name, exact: typeof name === 'string' }).click()

  for (const id of [603, 607]) {
    await open(phone, `/pages/shopping/product/product?id=${id}&isWednesday=2&list=2`)
    await tap('加入粮仓')
    const chosen = phone.getByRole('dialog').getByRole('button', { name: '加入粮仓' })
    await chosen.click()
    await chosen.waitFor({ state: 'hidden' })
  }
  await open(phone, '/pages/myShoppingCart/myShoppingCart')
  await tap('去结算')
  await tap('确认兑换')
  await tap('确定')
  await tap('确认支付')
  await tap('确认付款')
  await phone.getByText('付款成功').waitFor()

  passTime(2)
  await open(phone, '/pages_order/myOrder/myOrder?selectId=3&dowmItem=0')
  await tap(/幼犬奶糕粮/)
  await tap('查看物流')
  await phone.getByText('商家已发货').waitFor()

  // Cards of goods offer no way to the form.
  const latest = { type: 2, state: 1, pageNo: 1, pageSize: 10, condition: '' }
  const { goodOrder } = await ask(phone, '/user/getMyOrder', latest)
  await open(phone, `/pages_shoppingCart/invoice/invoice?type=1&orderId=${goodOrder[0].orderId}`)
  await phone.getByLabel('发票抬头').fill('兽医小林')
  await tap('提交申请')
  await tap('确认提交')
  await phone.getByText('申请中').waitFor()
  passTime(2)
  await open(phone, '/pages_order/myOrder/myOrder?selectId=0&dowmItem=0')
  await tap('查看发票')
  await tap(/兽医小林/)
  await phone.evaluate(() => Object.defineProperty(navigator, 'pdfViewerEnabled', { value: false }))
  const [file] = await Promise.all([phone.waitForEvent('download'), tap('下载电子发票')])
  expect(readFileSync(await file.path(), 'latin1')).toMatch(/^%PDF-/)
})
