/*
 * Walks through the company form from an invoice, and compares the requests that reach the service
 * with what was typed. One app lives through the whole test, so the change works on the company
 * that was added before it. A deletion is only tried here: the service refuses it.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { openApp, until } from '@tests/kit'

const invoice = pages.invoice({ of: 'service', orderId: 1 })

test('companies are added, changed and deleted from the invoice that needs them', async () => {
  const app = await openApp(invoice, { clock: '2026-12-24 10:00', as: 1 })
  await app.tap('企业')
  await app.tap(/^发票抬头/)
  await app.tap('新增企业')
  await app.type('公司名称', '100%宠物')
  await app.tap('保存')
  await app.see('请填写完整信息')
  await app.type('详细地址', '人民南路 1 号')
  const button = await app.find('保存')
  // Two clicks with no wait between them must still end in the single request expected below.
  button.click()
  button.click()
  await app.see('保存成功')
  await app.wait(1500)
  expect(app.sent('/user/addMyCompany')).toEqual([
    { name: '100%宠物', remake: '', address: '人民南路 1 号', default: 0 },
  ])

  await app.tap('编辑100%宠物')
  await app.see('编辑企业')
  app.service.refuse('/user/editMyCompany')
  await app.tap('删除企业')
  await app.tap(/^删除$/)
  await until(() => expect(app.sent('/user/editMyCompany')).toHaveLength(1))
  await app.see('确定要删除这个企业吗？')
  await app.tap('取消')
  await app.type('公司税号', 'T-1')
  await app.tap('保存')
  await app.see('保存成功')
  await app.wait(1500)
  // The refused deletion went to this same path and took index 0. The save that follows must not
  // carry its mark along.
  expect(app.sent('/user/editMyCompany')[1]).not.toHaveProperty('delFalg')
  await app.see('T-1')
})
