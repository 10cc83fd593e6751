import { expect, test } from 'vitest'
import { ask, handsOn, newNumber, newPet, open, takePhoneOf, tapOn } from './phone'

const day = (date: Date) => Number(date.toLocaleDateString('en', { day: 'numeric', timeZone: 'Asia/Shanghai' }))

test('a newcomer earns his first cans, becomes a member, and pays with a coupon and a once card', async () => {
  const phone = await takePhoneOf(newNumber())
  const { reachable, button, tap, see, hear } = handsOn(phone)
  const pet = { name: '团子', petType: '2', typeName: '布偶猫', birthTime: '2024-1-5', weight: 4 }
  await ask(phone, '/appPet/editMyPet', newPet(pet))
  await ask(phone, '/order/addUserAddress', {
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

  await open(phone, '/pages/salon/salon')
  await tap('每日签到')
  await tap('去撒狗粮，去完成')
  for (let post = 0; post < 5; post++) {
    const stored = phone.waitForResponse(/exitCircleGive/)
    await tapOn(
      phone
        .getByRole('button', { name: /人撒狗粮$/, pressed: false })
        .and(reachable)
        .first(),
    )
    await stored
  }
  await open(phone, '/pages/rectification_plan/rectification_plan')
  const field = phone.getByRole('textbox', { name: '写评论' })
  for (const text of ['多办几次领养日', '想要夜间遛狗路线', '希望有老年犬专区']) {
    await field.fill(text)
    await tap('发送')
    await see(text)
    await expect.poll(() => field.inputValue()).toBe('')
  }

  await open(phone, '/pages_mine/Sign_in/Sign_in')
  for (const task of ['去撒狗粮，领取2罐头', '发表一项建议，领取5罐头', '创建宠物档案，领取10罐头']) {
    await tap(task)
    await button(task).waitFor({ state: 'hidden' })
  }
  await see('17')

  await tap(/^每日签到/)
  await tap('签到')
  await see('已签到')
  const today = day(new Date())
  // On the first of a month no day of it is missed.
  if (today > 1) {
    await tap('1日')
    await tap('确定')
    await button('1日已签到').waitFor()
  }

  await open(phone, '/pages/shopping/product/product?id=603&isWednesday=2&list=2')
  await tap('加入粮仓')
  await phone.getByRole('dialog').getByRole('button', { name: '加入粮仓' }).click()
  await hear('已加入粮仓')
  await open(phone, '/pages/member/openMember')
  await tap(/^年卡/)
  await tap('立即开通')
  await tap('确认支付')
  await tap('确认付款')
  await see(/^有效期至/)
  await open(phone, '/pages/myShoppingCart/myShoppingCart')
  await see(/会员再减/)

  await tap('去结算')
  await tap(/^优惠券/)
  await tap(/^会员包邮券/)
  await tap('确定')
  await tap('确认兑换')
  await tap('确定')
  await see('付款成功')
  await open(phone, '/pages_mine/coupon/coupon')
  await tap('过期和用过的优惠券')
  await phone.getByRole('menuitem', { name: '已使用优惠券' }).click()
  await see(/有效期至2/)

  await open(phone, '/pages_mine/timeCard/timeCard')
  await phone.getByRole('checkbox').click()
  await tap('立即购买')
  await tap('确认购买')
  await tap('确认付款')
  await hear('已付款')
  await open(phone, '/pages_mine/onceCard/onceCard')
  await tap('立即预约')
  await tap('立即预约')
  await phone.getByRole('dialog').getByRole('button', { name: '立即预约' }).click()
  await see(/次卡抵扣/)
  await tap(/^团子/)
  await tap('选择服务时间')
  await tap('11:00')
  await tap('确认提交')
  await phone.getByRole('checkbox', { name: '我已阅读并同意' }).click()
  await tap('确认预约')
  await tap('去支付')
  await see('付款成功')
  await open(phone, '/pages_mine/invalid/invalid')
  await see('上门洗澡次卡（1次）')
})
