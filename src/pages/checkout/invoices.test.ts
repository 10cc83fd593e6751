/*
 * Plays a buyer who applies for, changes, downloads and revokes invoices, and checks both the
 * pages and the requests that reach the service. Tests start from `openForm`, which opens the form
 * for a paid home service, and then go through the form, the list of companies and the page that
 * confirms. `app.sent(add)` holds the applications sent so far, where an `id` of null marks a new
 * one and a number a change. Several tests hold, refuse or lose answers to fix the order in which
 * things happen, so their lines can't be moved freely.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { openPdf } from '@/platform/document'
import { fileAt } from '@/platform/files'
import { pressBack } from '@/platform/navigation'
import { found } from '@service/common/endpoint'
import { ordersOf } from '@service/subjects/orders'
import { openApp, settled, until } from '@tests/kit'
import { answerLate, askAs } from '@tests/service'

const add = '/order/addTicket'

/** The form for a home service of the first person that has no invoice yet. */
async function openForm() {
  // `before` sets this while the app is being opened, so it may be read only after `openApp` has
  // resolved.
  let id = 0
  const app = await openApp(pages.threePartyAgreement, {
    clock: '2026-12-24 10:00',
    before: ({ world }) => {
      id = ordersOf(world, world.people[0]).find(({ kind, paidAt }) => kind === 'home' && paidAt)!.id
    },
  })
  app.open(pages.invoice({ of: 'service', orderId: id }))
  // Waits until a price shows, so that no test types into a page that is still loading.
  await app.see('￥')
  return { app, id }
}

test('an invoice is applied for once, changed, issued, and opened as a PDF', async () => {
  const { app, id } = await openForm()
  await app.type('发票抬头', '100%豆豆 & 三花')
  await app.tap('提交申请')
  // The hold has to be in place before the tap, or the answer could come before `release`.
  const release = app.service.hold(add)
  await app.tap('确认提交')
  release()
  await app.see('提交成功')
  await app.gone('确认提交')
  await app.wait(1000)
  await app.see('申请中')
  // The list must equal this one entry, so a second application sent by the same tap would fail
  // here. The null `id` says that no invoice exists yet.
  expect(app.sent(add)).toEqual([
    expect.objectContaining({ heardType: 2, id: null, invoiceNum: '', orderId: String(id), orderType: '2' }),
  ])

  await app.tap('修改申请')
  await app.see('设置为默认抬头')
  await app.tap('企业')
  await app.see('91510104MA6DOUDOU1')
  await app.tap('提交申请')
  await app.see('成都豆豆与朋友文化传媒有限公司')
  await app.tap('确认提交')
  await app.see('提交成功')
  await app.wait(61_000)
  // Opening another page and going back brings the invoice page up anew, after more than a minute
  // on which the service could issue the invoice.
  app.open(pages.threePartyAgreement)
  app.back()
  await app.see('已开票')
  expect(app.sent(add)[1]).toMatchObject({ heardType: 1, id: expect.any(Number) })

  const opened: string[] = []
  // Takes the place of the PDF viewer and keeps the address, so the file behind it can be read and
  // its opening `%PDF-` checked.
  openPdf.answer((address) => void opened.push(address))
  await app.tap(/^成都豆豆/)
  await app.tap('下载电子发票')
  await until(() => expect(opened).toHaveLength(1))
  expect(await fileAt(found(opened[0])).text()).toMatch(/^%PDF-/)
})

test('a private invoice carries no company, and a company keeps its own bank until another takes its place', async () => {
  const { app, id } = await openForm()
  await app.tap('企业')
  await app.type('开户银行', '成都银行')
  await app.tap('个人或事业单位')
  await app.type('发票抬头', '苏禾')
  // Leaving the form with something typed asks first. Cancelling stays on it with the entry kept,
  // as the title sent below shows.
  app.back()
  await app.tap('取消')
  await app.tap('提交申请')
  await app.tap('确认提交')
  await until(() => expect(app.sent(add)).toHaveLength(1))
  expect(app.sent(add)[0]).toMatchObject({ invoiceTutle: '苏禾', invoiceNum: '', bank: '' })
  await app.see('提交成功')
  await app.wait(1000)
  await app.see('申请中')
  pressBack()
  await app.see('申请日期')
  await app.gone('确认提交')

  const company = { id: 9, heardType: 1, invoiceTutle: '别家公司', invoiceNum: 'T-9', bank: '别家银行', emali: '' }
  // The form can also start from a ticket in its route, as JSON, here with a company that brings
  // its own bank.
  app.open('/pages_shoppingCart/invoice/invoice', { type: 2, orderId: id, ticket: JSON.stringify(company) })
  await app.see('别家公司')
  await app.tap('提交申请')
  await app.see('申请日期')
  await app.see('T-9')
  app.back()
  await app.see('别家公司')
  // The same input is read twice: it holds the ticket's bank at first, and must be empty once
  // another company is chosen, since that bank belongs to the old one.
  const bank = (await app.find('开户银行')).querySelector('input')
  expect(bank).toHaveProperty('value', '别家银行')
  await app.tap(/^发票抬头/)
  await app.tap(/^成都短腿/)
  await app.tap('确定')
  await until(() => expect(bank).toHaveProperty('value', ''))
})

test('a company that is chosen while their list comes anew isn’t given up for the default one', async () => {
  const { app } = await openForm()
  await app.tap('企业')
  await app.see('成都豆豆')
  await app.tap(/^发票抬头/)
  await app.tap('新增企业')
  await app.find('保存')
  // The list's answer waits for `arrive`, which comes after 成都短腿 is tapped. Arriving later, the
  // list must not put the default company back.
  const arrive = await answerLate(app.service, '/user/getMyCompany', {})
  app.back()
  await app.tap(/^成都短腿/)
  arrive()
  await settled()
  await app.tap('确定')
  await app.tap('提交申请')
  await app.see('申请日期')
  await app.see(/发票抬头\s*\S+短腿/)
})

test('an invoice goes to the company that was just added, or stays with the chosen one; a person keeps his name', async () => {
  const { app } = await openForm()
  await app.type('发票抬头', '苏禾')
  await app.tap('企业')
  await app.tap(/^发票抬头/)
  await app.tap('新增企业')
  await app.type('公司名称', '三花科技')
  await app.type('公司税号', 'T-3')
  await app.type('详细地址', '东大街 1 号')
  await app.tap('保存')
  await app.see('保存成功')
  await app.wait(1500)
  // Editing another company must not move the choice: 三花科技, added just before, is still the one
  // that `确定` takes to the form.
  await app.tap(/^编辑成都短腿/)
  await app.type('详细地址', '东大街 2 号')
  await app.tap('保存')
  await app.see('保存成功')
  await app.wait(1500)
  await app.tap('确定')
  await app.see('三花科技 税号 T-3')
  await app.tap('个人或事业单位')
  expect((await app.find('发票抬头')).querySelector('input')).toHaveProperty('value', '苏禾')
  await app.tap('企业')
  await app.tap('提交申请')
  await app.see(/发票抬头 三花科技 企业税号 T-3/)
})

test('a person’s invoice has the company’s name until he types his own; it is his to lose until he has applied', async () => {
  const { app, id } = await openForm()
  const title = async () => (await app.find('发票抬头')).querySelector('input')!.value
  // The third round returns to the first company, so the title has to follow each choice and not
  // just the first.
  for (const name of ['成都短腿', '成都豆豆', '成都短腿']) {
    await app.tap('企业')
    await app.tap(/^发票抬头/)
    // Fits a company's own entry, from its name to the one 楼 that ends it. The edit button's label
    // starts with 编辑 and so doesn't match.
    await app.tap(new RegExp(`^${name}[^楼]+楼$`))
    await app.tap('确定')
    await app.tap('个人或事业单位')
    await until(async () => expect(await title()).toContain(name))
  }

  const company = { id: 9, heardType: 1, invoiceTutle: '别家公司', invoiceNum: 'T-9', bank: '别家银行', emali: '' }
  app.open('/pages_shoppingCart/invoice/invoice', { type: 2, orderId: id, ticket: JSON.stringify(company) })
  await app.see('别家公司')
  await app.tap('个人或事业单位')
  await app.tap('提交申请')
  await app.see('发票抬头 别家公司')
  app.back()
  await until(async () => expect(await title()).toBe('别家公司'))
  app.back()
  await app.see('还没有提交')
  await app.tap('取消')
  await app.tap('提交申请')
  await app.tap('确认提交')
  await app.see('提交成功')
  expect(app.sent(add)).toMatchObject([{ heardType: 2, invoiceTutle: '别家公司', invoiceNum: '', bank: '' }])
  app.back()
  await app.find('提交申请')
  // Once applied, this form closes without a question. Beneath it lies the form opened first,
  // which still has the company from the loop's last round.
  app.back()
  await app.gone('还没有提交')
  expect(await title()).toContain('成都短腿')
})

test('a deleted company is on no invoice; what was typed before goes along', async () => {
  const { app, id } = await openForm()
  const next = () => Object.fromEntries(new URLSearchParams(app.route.split('?')[1]))
  // Reads the ticket that the form handed on in the route, so it tells what would be applied for
  // before anything is sent.
  const ticket = () => JSON.parse(next().ticket ?? '{}')
  await app.tap('企业')
  await app.type('开户银行', '豆豆银行')
  await app.tap(/^发票抬头/)
  await app.tap('确定')
  for (const change of ['保存', '删除企业'] as const) {
    await app.tap(/^发票抬头/)
    await app.tap(/^编辑成都豆豆/)
    // The new name still begins with 成都豆豆, so the second round finds the same company to delete.
    if (change === '保存') await app.type('公司名称', '成都豆豆二店')
    await app.tap(change)
    if (change === '删除企业') await app.tap(/^删除$/)
    await app.see(change === '保存' ? '保存成功' : '删除成功')
    // With the button disabled after saving or deleting, the change can't be sent twice while its
    // message stands.
    expect(await app.find('已完成')).toHaveProperty('disabled', true)
    await app.wait(1500)
    await app.tap('确定')
  }
  await app.tap('提交申请')
  await app.see('请填写发票抬头')
  await app.tap('个人或事业单位')
  await app.type('发票抬头', '苏禾')
  await app.tap('提交申请')
  await app.see('申请日期')
  // The company's name and the bank typed for it both contain 豆豆, so one check covers both.
  expect(JSON.stringify(ticket())).not.toContain('豆豆')

  const person = { id: 9, heardType: 2, invoiceTutle: '苏禾', emali: '' }
  app.open('/pages_shoppingCart/invoice/invoice', { type: 2, orderId: id, ticket: JSON.stringify(person) })
  // Switching to 企业 here must not bring in a company: the ticket keeps the title 苏禾 and has no
  // number.
  await app.tap('企业')
  await app.tap('提交申请')
  await app.see('申请日期')
  expect(ticket()).toMatchObject({ invoiceTutle: '苏禾', invoiceNum: '' })
})

test('a company’s invoice has the company as it is by now, however slow the line', async () => {
  const { app, id } = await openForm()
  const ask = askAs(app.service, 0)
  const companies = '/user/getMyCompany'
  const [known] = (await ask(companies)).data.date
  app.back()
  await settled()
  // Held before the form opens, the list is still on its way when the application is submitted.
  // The form has to wait for it and go on by itself after `release`.
  const release = app.service.hold(companies)
  app.open(pages.invoice({ of: 'service', orderId: id }))
  await app.tap('企业')
  await app.tap('提交申请')
  await app.see('正在提交…')
  release()
  await app.see('申请日期')
  await app.see(known.remake)

  // Another phone has changed it, and the list that would tell was lost.
  await ask('/user/editMyCompany', { ...known, remake: 'T-10' })
  app.service.refuse(companies)
  app.back()
  // The refused request must be the one made on coming back. Only then does the form still have
  // the old company, so that submitting has to ask again to learn of T-10.
  await until(() => expect(app.service.requests.at(-1)?.path).toBe(companies))
  await app.tap('提交申请')
  await app.see(/T-10.*申请日期/)

  // It has deleted it, and nobody applies in the name of nobody.
  app.back()
  await app.see('T-10')
  await settled()
  // Deletes each company by sending the known one's fields under its id, with `delFalg` 2.
  for (const { id } of (await ask(companies)).data.date) await ask('/user/editMyCompany', { ...known, id, delFalg: 2 })
  await app.tap('提交申请')
  await app.see('这家企业已经删除，请重新选择')
  await app.see('填写需要开具发票的企业名称')
  await app.at(pages.invoice({ of: 'service', orderId: id }))
})

test('whoever changes his mind while he applies has one invoice, with his last words', async () => {
  const { app } = await openForm()
  async function apply(title: string) {
    await app.type('发票抬头', title)
    await app.tap('提交申请')
    await app.tap('确认提交')
  }
  const release = app.service.hold(add)
  await apply('苏禾')
  // The first application must have reached the service before he goes back. The second can carry
  // a number as `id` only after the first is answered, so it changes that invoice instead of
  // adding another.
  await until(() => expect(app.service.held).toBe(1))
  app.back()
  await apply('苏妈妈')
  release()
  await app.see('提交成功')
  await app.wait(1000)
  await app.see('申请中')
  await app.see('苏妈妈')
  expect(app.sent(add)).toMatchObject([{ id: null }, { id: expect.any(Number) }])
})

test('an application is revoked only when the service has revoked it, though the answer is lost', async () => {
  const { app } = await openForm()
  await app.type('发票抬头', '苏禾')
  await app.tap('提交申请')
  await app.tap('确认提交')
  await app.see('提交成功')
  await app.wait(1000)
  await app.tap('撤销申请')
  // A refused request leaves the question open for another try. With `lose` below, the service
  // does revoke but its answer goes missing, and the page must still report success.
  app.service.refuse('/order/deleteTicket')
  await app.see('确定要撤销发票申请吗？')
  await app.tap('撤销')
  await until(() => expect(app.sent('/order/deleteTicket')).toHaveLength(1))
  await app.see('确定要撤销发票申请吗？')
  app.service.lose('/order/deleteTicket')
  await app.tap('撤销')
  await app.see('撤销成功')
  await app.wait(1500)
  await app.at(pages.anyOrders)
  app.back()
  await app.gone('申请中')
})
