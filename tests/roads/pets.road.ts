/*
 * The first road creates a pet in the middle of a booking and then keeps records for it. The
 * second joins the pets of two new accounts in one family tree. It sets up its people through
 * `takePhoneWithPet`, which sends the pet straight to the service and adds the user's id to the
 * phone, because the friends need each other's ids. Fresh numbers give both roads accounts without
 * earlier pets.
 */
import { expect, test } from 'vitest'
import { newNumber, takePhoneOf } from './phone'
import { addPet, chooseTrim } from './steps'

test('a newcomer adds a pet from a booking, comes back to it, and keeps its records', async () => {
  const phone = await takePhoneOf(newNumber())

  await chooseTrim(phone)
  await phone.tap(/^添加宠物/)
  await phone.type(/^昵称/, '团子')
  await phone.type(/^体重/, '4.2')
  await phone.tap('MM')
  await phone.tap(/^品种/)
  await phone.tap(/^猫猫/)
  await phone.tap('布偶猫')
  await phone.tap(/^生日/)
  await phone.tap('确定')
  await phone.tap('未绝育')
  await phone.tap('正常')
  await phone.tap('保存')
  // Back at the booking, which is for the new pet.
  await expect.poll(() => phone.control(/^团子/).getAttribute('aria-pressed')).toBe('true')
  await phone.tap('我已阅读并同意')
  await phone.tap('确认预约')
  await phone.tap('去支付')
  await phone.see('确认支付')

  await phone.open('/pages/mine/mine')
  await phone.tap(/^团子/)
  // Each row holds the kind of record, the field to fill, the value typed and the text that proves
  // it was saved.
  for (const [kind, label, value, shown] of [
    ['体重', /^体重/, '4.3', '体重 4.3kg'],
    ['洁牙', /^花费/, '320.5', '洁牙'],
  ] as const) {
    await phone.tap('添加记录/提醒')
    await phone.tap(kind)
    await phone.type(label, value)
    await phone.tap('保存')
    await phone.see(shown)
  }
  await phone.tap(/体重 4.3kg/)
  await phone.control(/4.3kg$/).waitFor()

  await phone.open('/pages_mine/expenseRecord/expenseRecord')
  // The cost typed as 320.5 comes back as an expense with two decimals.
  await phone.see('—￥320.50')
})

/** Somebody who registered a minute ago, with one pet. */
async function takePhoneWithPet(name: string) {
  const phone = await takePhoneOf(newNumber())
  await addPet(phone, { name, petType: '1', typeName: '柴犬', birthTime: '2024-01-01', weight: 8 })
  // `enterAs` stored the id as JSON, so it is parsed here. The spread keeps the phone's own
  // functions beside it.
  return { ...phone, id: await phone.page.evaluate(() => JSON.parse(localStorage.userId)) }
}

test('two friends join their pets in one family, and each finds the other’s in his tree', async () => {
  const asker = await takePhoneWithPet('阿福')
  const friend = await takePhoneWithPet('来旺')
  // The following goes both ways, one request from each phone, before either tree exists.
  await asker.ask('/appUser/updateUserFocus', { id: friend.id })
  await friend.ask('/appUser/updateUserFocus', { id: asker.id })

  for (const phone of [asker, friend]) {
    await phone.open('/pages/familyTree/familyTree')
    await phone.tap('创建家族树')
    await phone.tap('确认创建')
    // Waiting for the head of the tree makes sure that it exists before anybody is added to it.
    await phone.control(/，族长$/).waitFor()
  }

  await asker.tap('添加亲属')
  // The friend never chose a name, so he is found by the last four digits of his id: 1234567 would
  // give 新朋友4567.
  await asker.tap(new RegExp(`新朋友${String(friend.id).slice(-4)}$`))
  await asker.tap(/^关联对象/)
  await asker.tap(/^阿福/)
  await asker.type(/^族谱关系/, '阿福的师父')
  await asker.tap('添加')
  await asker.hear('添加请求已发送')

  await friend.open('/pages/shopping/mesgTree/mesgTree')
  await friend.see(/作阿福的师父/)
  await friend.tap('同意')
  await friend.see('已加入族谱')
  await friend.open('/pages/familyTree/familyTree')
  // The relation is turned round for the friend: he was added as 阿福's 师父, so his own tree calls 阿福
  // the 徒弟 of 来旺. The asker's tree below keeps the wording as typed.
  await friend.control('阿福，来旺的徒弟').waitFor()

  await asker.open('/pages/mine/mine')
  await asker.tap('家族树')
  await asker.control('来旺，阿福的师父').waitFor()
})
