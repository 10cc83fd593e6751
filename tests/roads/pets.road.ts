import { expect, test } from 'vitest'
import { ask, handsOn, newNumber, newPet, open, takePhoneOf } from './phone'

test('a newcomer adds a pet from a booking, comes back to it, and keeps its records', async () => {
  const phone = await takePhoneOf(newNumber())
  const { reachable, button, tap, type, see } = handsOn(phone)

  await open(phone, '/pages/dropService/dropService')
  await tap(/^城市/)
  await tap('杭州')
  await tap('宠物洗护')
  await tap(/^泡泡宠物生活馆/)
  await tap('立即预约造型修剪')
  await phone.getByRole('tab').and(reachable).nth(1).click()
  // All half hours look free until the answer of this day arrives. The store is never open this late.
  await phone.getByRole('button', { name: '23:30', disabled: true }).waitFor()
  await phone
    .locator('button:enabled', { hasText: /^1\d:\d0$/ })
    .first()
    .click()
  await tap('确认预约时间')

  await tap(/^添加宠物/)
  await type(/^昵称/, '团子')
  await type(/^体重/, '4.2')
  await tap('MM')
  await tap(/^品种/)
  await tap(/^猫猫/)
  await tap('布偶猫')
  await tap(/^生日/)
  await tap('确定')
  await tap('未绝育')
  await tap('正常')
  await tap('保存')
  // Back at the booking, which is for the new pet.
  await expect.poll(() => button(/^团子/).getAttribute('aria-pressed')).toBe('true')
  await phone.getByRole('checkbox').and(reachable).click()
  await tap('确认预约')
  await tap('去支付')
  await see('确认支付')

  await open(phone, '/pages/mine/mine')
  await tap(/^团子/)
  for (const [kind, label, value, shown] of [
    ['体重', /^体重/, '4.3', '体重 4.3kg'],
    ['洁牙', /^花费/, '320.5', '洁牙'],
  ] as const) {
    await tap('添加记录/提醒')
    await tap(kind)
    await type(label, value)
    await tap('保存')
    await see(shown)
  }
  await tap(/体重 4.3kg/)
  await button(/4.3kg$/).waitFor()

  await open(phone, '/pages_mine/expenseRecord/expenseRecord')
  await see('—￥320.50')
  await button(/320.5元$/).waitFor()
})

/** Somebody who registered a minute ago, with one pet. */
async function takePhoneWithPet(name: string) {
  const phone = await takePhoneOf(newNumber())
  const pet = { name, petType: '1', typeName: '柴犬', birthTime: '2024-01-01', weight: 8 }
  await ask(phone, '/appPet/editMyPet', newPet(pet))
  return { phone, id: await phone.evaluate(() => JSON.parse(localStorage.userId)), ...handsOn(phone) }
}

test('two friends join their pets in one family, and each finds the other’s in his tree', async () => {
  const asker = await takePhoneWithPet('阿福')
  const friend = await takePhoneWithPet('来旺')
  await ask(asker.phone, '/appUser/updateUserFocus', { id: friend.id })
  await ask(friend.phone, '/appUser/updateUserFocus', { id: asker.id })

  for (const { phone, tap, button } of [asker, friend]) {
    await open(phone, '/pages/familyTree/familyTree')
    await tap('创建家族树')
    await tap('确认创建')
    await button(/，族长$/).waitFor()
  }

  await asker.tap('添加亲属')
  await asker.tap(new RegExp(`${friend.id}$`))
  await asker.tap(/^关联对象/)
  await asker.tap(/^阿福/)
  await asker.type(/^族谱关系/, '阿福的师父')
  await asker.tap('添加')
  await asker.hear('添加请求已发送')

  await open(friend.phone, '/pages/shopping/mesgTree/mesgTree')
  await friend.see(/作阿福的师父/)
  await friend.tap('同意')
  await friend.see('已加入族谱')
  await open(friend.phone, '/pages/familyTree/familyTree')
  await friend.button('阿福，亲家').waitFor()

  await open(asker.phone, '/pages/mine/mine')
  await asker.tap('家族树')
  await asker.button('来旺，阿福的师父').waitFor()
})
