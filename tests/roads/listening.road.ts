/*
 * Uses the app by role, spoken name and focus, as somebody with a screen reader does.
 * `takePhoneToListen` prepares a person with a dog and gives the means for it: `hear` finds,
 * `press` taps what `hear` finds, and `beginAt` waits until the focus has moved there. A page that
 * looks right but names a control wrongly, or leaves the focus behind, fails here.
 */
import type { Page } from 'playwright'
import { test } from 'vitest'
import { tapOn } from './hands'
import { newNumber, takePhoneOf } from './phone'
import { addPet } from './steps'

type Role = Parameters<Page['getByRole']>[0]

/** The phone of somebody who doesn't see the screen, with a dog called 阿福. */
async function takePhoneToListen(number = newNumber()) {
  const phone = await takePhoneOf(number)
  await addPet(phone, { name: '阿福', petType: '1', typeName: '柴犬', birthTime: '2024-01-01', weight: 8 })
  /** All with this role and name. Two of them can't be told apart, and what is covered can't be found. */
  const hear = (role: Role, name: string | RegExp, state: { disabled?: boolean } = {}) =>
    phone.page.getByRole(role, { name, exact: true, ...state }).and(phone.reachable)
  // The order counts: this `hear` replaces the one of the phone, which waits for passing messages.
  // The other hands, such as `open`, stay as they are.
  return {
    ...phone,
    hear,
    // By way of `tapOn`, so that quick presses in a row keep their distance and don't pass for a
    // double tap.
    press: (role: Role, name: string | RegExp) => tapOn(hear(role, name)),
    /** Where he is taken to without looking for it. */
    beginAt: (role: Role, name: string | RegExp) => hear(role, name).and(phone.page.locator(':focus')).waitFor(),
  }
}

test('a store is booked for a day and an hour, and a vaccination noted with its reminder', async () => {
  const { open, press, hear, beginAt } = await takePhoneToListen()
  await open('/pages/dropService/dropService')
  await beginAt('heading', '宠界服务')
  await press('button', /^城市/)
  await press('button', '杭州市')
  await beginAt('button', '城市：杭州')
  await press('button', /^泡泡宠物生活馆/)
  await press('button', '立即预约造型修剪')
  await beginAt('heading', '选择预约时间')
  await tapOn(hear('tab', /月\d+日/).nth(1))
  // The answer of this day is there: the store is never open this late.
  await hear('button', '23:30', { disabled: true }).waitFor()
  // The first free time from 10:00 to 19:50. Hours that are already taken are disabled and passed
  // over, so the test needs just one that is left.
  await tapOn(hear('button', /^1\d:\d0$/, { disabled: false }).first())
  await press('button', '确认预约时间')
  await beginAt('heading', '确认预约')
  await press('button', /^阿福/)
  await press('checkbox', '我已阅读并同意')
  await press('button', '确认预约')
  // The sum must be told before the person agrees to pay.
  await hear('alertdialog', /需要支付168元/).waitFor()
  await press('button', '去支付')
  await press('button', '确认支付')
  await press('button', '确认付款')
  await beginAt('heading', '服务订单')
  await press('button', '返回首页')

  await press('button', /^Mine/)
  await press('button', /^阿福 /)
  await press('button', '添加记录/提醒')
  await press('button', '疫苗')
  await beginAt('heading', '疫苗记录')
  await press('radio', '六联疫苗')
  await press('switch', '提醒我')
  await press('button', /^提醒时间/)
  // Only the year is chosen. Month and day stay as the picker offers them, so the checks below go
  // by 2036 alone.
  await press('option', '2036年')
  await press('button', '确定')
  await beginAt('button', /^提醒时间 2036/)
  await press('button', '保存')
  await beginAt('button', '添加记录/提醒')
  await hear('button', /疫苗 六联疫苗 2036.*提醒/).waitFor()
})

test('two goods are bought after another one was taken out of the cart', async () => {
  const { open, press, hear, beginAt } = await takePhoneToListen('13800000009')
  const names = ['山野 营养膏', '麦田 益智漏食玩具', '咪语 猫薄荷棒棒糖']
  await open('/pages/shopping/shopping')
  for (const [index, name] of names.entries()) {
    // The spoken name goes on with the price, which may change: the pattern asks for some number
    // of cans, not for a certain one.
    await press('button', new RegExp(`^${name} \\d+罐头`))
    await press('button', '加入粮仓')
    // The dialog has a button of the same name as the page. Without this wait, the next press
    // could meet the one on the page again.
    await beginAt('dialog', '选择规格')
    await press('button', '加入粮仓')
    // Going back before the cart has counted the new item could leave too early. The number is 1,
    // 2 and 3 in turn.
    await hear('button', `粮仓，${index + 1}件商品`).waitFor()
    await press('button', '返回')
  }
  await press('button', '粮仓，3件商品')
  await press('button', '删除麦田 益智漏食玩具')
  await hear('heading', '粮仓(2)').waitFor()
  // One of the two remaining goods gets a second piece, so the order must say x 2 for it and x 1
  // for the other. A mix-up between them would show.
  await press('button', '增加山野 营养膏')
  await press('button', '去结算')
  await press('button', '确认兑换')
  await press('button', '确定')
  await press('button', '确认支付')
  await press('button', '确认付款')
  await press('button', '查看订单')
  await hear('button', /^山野 营养膏 .*罐头.* x 2$/).waitFor()
  await hear('button', /^咪语 猫薄荷棒棒糖 .*罐头.* x 1$/).waitFor()
})

test('a doctor is asked, and each message is heard with its writer', async () => {
  const { open, press, hear } = await takePhoneToListen()
  await open('/pages/dropService/dropService')
  await press('button', /找医生$/)
  await press('button', '我要问诊：兽医小林')
  await press('button', '立即问诊')
  await press('button', '选择宠物')
  await press('button', /^阿福/)
  await hear('textbox', /^病况主诉/).fill('昨晚吐了三次')
  await press('button', '开始问诊')
  await press('button', '确认')
  await hear('button', /^阿福的病宠信息/).waitFor()
  // `fill` puts the line break into the value and presses no key. The next steps rely on the app
  // sending the message all the same.
  await hear('textbox', '输入消息').fill('今天好一些\n')
  // The second picture with this name: the case sent at the start has one already, and the new
  // message must bring its own.
  await hear('img', '我').nth(1).waitFor()
  await hear('img', '兽医小林').first().waitFor()
})
