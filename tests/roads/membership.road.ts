/*
 * Leads a fresh account from its first tasks to membership, a coupon and a card for one bath. The
 * parts build on each other: cans are earned before goods are paid for, and the membership comes
 * before its coupon is used. The number has to be new, because the tasks and their sum count on a
 * person who has done nothing yet.
 */
import { expect, test } from 'vitest'
import { tapOn } from './hands'
import { newNumber, takePhoneOf } from './phone'
import { addPet, addToCart, bookBath } from './steps'

/**
 * The day of the month in Shanghai, wherever the test runs: at 17:00 UTC on the 31st it is 1
 * there.
 */
const day = (date: Date) => Number(date.toLocaleDateString('en', { day: 'numeric', timeZone: 'Asia/Shanghai' }))

test('a newcomer earns his first cans, becomes a member, and pays with a coupon and a once card', async () => {
  const phone = await takePhoneOf(newNumber())
  await addPet(phone, { name: '团子', petType: '2', typeName: '布偶猫', birthTime: '2024-1-5', weight: 4 })
  await phone.ask('/order/addUserAddress', {
    id: null,
    name: '小米',
    phone: '13900000000',
    updateBy: '四川省成都市锦江区',
    reginCode: '510104',
    detail: '春熙路1号',
    isActive: 1,
    remarks: null,
    createBy: null,
  })

  await phone.open('/pages/salon/salon')
  await phone.tap('每日签到')
  await phone.tap('去撒狗粮，去完成')
  for (let post = 0; post < 5; post++) {
    // Listening starts before the tap, or a quick answer would be missed.
    const stored = phone.page.waitForResponse(/exitCircleGive/)
    // A button that has been tapped counts as pressed and no longer matches, so `first` moves on
    // to the next post in each round.
    const unfed = phone.page.getByRole('button', { name: /人撒狗粮$/, pressed: false })
    await tapOn(unfed.and(phone.reachable).first())
    await stored
  }
  await phone.open('/pages/rectification_plan/rectification_plan')
  const field = phone.page.getByRole('textbox', { name: '写评论' })
  for (const text of ['多办几次领养日', '想要夜间遛狗路线', '希望有老年犬专区']) {
    await field.fill(text)
    await phone.tap('发送')
    await phone.see(text)
    // The field is emptied after sending. Text filled in before that could be wiped out with the
    // old one.
    await expect.poll(() => field.inputValue()).toBe('')
  }

  await phone.open('/pages_mine/Sign_in/Sign_in')
  for (const task of ['去撒狗粮，领取1罐头', '发表一项建议，领取5罐头', '创建宠物档案，领取10罐头']) {
    await phone.tap(task)
    await phone.control(task).waitFor({ state: 'hidden' })
  }
  // The three rewards together: 1 + 5 + 10.
  await phone.see('16')

  await phone.tap(/^每日签到/)
  await phone.tap('签到')
  await phone.see('已签到')
  const today = day(new Date())
  // On the first of a month no day of it is missed.
  if (today > 1) {
    await phone.tap('1日')
    await phone.tap('确定')
    await phone.control('1日已签到').waitFor()
  }

  // These goods wait in the cart while the membership is bought, and are then paid for with a
  // coupon for members.
  await addToCart(phone, 604)
  await phone.open('/pages/member/openMember')
  await phone.tap(/^年卡/)
  await phone.tap('立即开通')
  await phone.tap('确认支付')
  await phone.tap('确认付款')
  await phone.see(/^有效期至/)
  await phone.open('/pages/myShoppingCart/myShoppingCart')
  await phone.tap('去结算')
  await phone.tap(/^优惠券/)
  await phone.tap(/^会员包邮券/)
  await phone.tap('确定')
  await phone.tap('确认兑换')
  await phone.tap('确定')
  await phone.see('付款成功')
  await phone.open('/pages_mine/coupon/coupon')
  await phone.tap('过期和用过的优惠券')
  await phone.tap('已使用优惠券')
  await phone.see(/有效期至2/)

  await phone.open('/pages_mine/timeCard/timeCard')
  await phone.tap('我已阅读并同意')
  await phone.tap('立即购买')
  await phone.tap('确认购买')
  await phone.tap('确认付款')
  // This message passes quickly. `hear` also finds it when it has already left the screen.
  await phone.hear('已付款')
  await phone.open('/pages_mine/onceCard/onceCard')
  // The same name has to be tapped at three steps in a row, the last time within the dialog.
  await phone.tap('立即预约')
  await phone.tap('立即预约')
  await phone.dialog().tap('立即预约')
  await phone.see(/^优惠$/)
  // The card covers this bath, so the booking ends with a confirmation and no payment follows.
  await bookBath(phone, /^团子/, '确定')
  await phone.see('预约成功')
  await phone.open('/pages_mine/invalid/invalid')
  // Once used, the card must stand among the invalid ones.
  await phone.see(/洗澡次卡（1次）/)
})
