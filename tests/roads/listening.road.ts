import type { Page } from 'playwright'
import { test } from 'vitest'
import { tapOn } from './hands'
import { newNumber, takePhoneOf } from './phone'
import { addPet } from './steps'

type Role = Parameters<Page['getByRole']>[0]

/** The phone of somebody who doesn't see the screen, with a dog called 阿福. */
async function takePhoneToListen() {
  const phone = await takePhoneOf(newNumber())
  await addPet(phone, { name: '阿福', petType: '1', typeName: '柴犬', birthTime: '2024-01-01', weight: 8 })
  /** All with this role and name. Two of them can't be told apart, and what is covered can't be found. */
  const hear = (role: Role, name: string | RegExp, state: { disabled?: boolean } = {}) =>
    phone.page.getByRole(role, { name, exact: true, ...state }).and(phone.reachable)
  return {
    ...phone,
    hear,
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
  await tapOn(hear('button', /^1\d:\d0$/, { disabled: false }).first())
  await press('button', '确认预约时间')
  await beginAt('heading', '确认预约')
  await press('button', /^阿福/)
  await press('checkbox', '我已阅读并同意')
  await press('button', '确认预约')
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
  await press('option', '2036年')
  await press('button', '确定')
  await beginAt('button', /^提醒时间 2036/)
  await press('button', '保存')
  await beginAt('button', '添加记录/提醒')
  await hear('button', /疫苗 六联疫苗 2036.*提醒/).waitFor()
})
