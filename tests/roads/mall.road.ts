import { test } from 'vitest'
import { open, takePhoneOf } from './phone'

test('from a search to the checkout: two flavours are compared and taken, and each step shows the right total', async () => {
  const phone = await takePhoneOf('13800000009')
  const button = (name: string | RegExp) => phone.getByRole('button', { name, exact: true }).last()
  const chooser = phone.getByRole('dialog', { name: '选择规格' })
  const see = (text: string | RegExp) => phone.getByText(text).last().waitFor()
  await open(phone, '/pages/shopping/shopping')

  await phone.getByPlaceholder('搜索你想要的').fill('洁齿骨')
  await button(/^麦田 洁齿骨 25/).click()
  await see('3件8折')
  await button('加入粮仓').click()
  await chooser.getByRole('button', { name: '100g×3' }).click()
  await chooser.getByText('70').waitFor()
  await chooser.getByRole('button', { name: '100g', exact: true }).click()
  await chooser.getByRole('button', { name: '增加' }).click()
  await chooser.getByRole('button', { name: '加入粮仓' }).click()
  await button('粮仓，1件商品').waitFor()

  await button('绿茶').click()
  await button('加入粮仓').click()
  await chooser.getByText('已选：绿茶 100g').waitFor()
  await chooser.getByRole('button', { name: '减少' }).click()
  await chooser.getByRole('button', { name: '加入粮仓' }).click()
  await button('粮仓，2件商品').click()

  // Three of one flavour cost 20 % less.
  await see('总计 : 75.00')
  await button('增加').click()
  await see('总计 : 85.00')
  await button('增加').click()
  await see('总计 : 105.00')
  await button('去结算').click()
  await phone.getByText('线上商店商品 x5').locator('..').getByText('105').waitFor()
})
