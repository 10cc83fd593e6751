import type { Page } from 'playwright'
import { expect, test } from 'vitest'
import { ask, hear, open, passTime, takePhoneOf, tapOn } from './phone'

const wallet = {
  money: '/pages_mine/myWallet/myWallet',
  commission: '/pages_mine/commission/commission',
}

function walk(phone: Page) {
  const onTop = phone.locator(':not([inert] *)')
  return {
    open: (route: string) => open(phone, route),
    tap: (name: string | RegExp) =>
      tapOn(
        phone
          .getByRole('button', { name, exact: typeof name === 'string' })
          .and(onTop)
          .last(),
      ),
    tick: (name = /同意/) => tapOn(phone.getByRole('checkbox', { name }).and(onTop)),
    see: (text: string | RegExp) => phone.getByText(text).and(onTop).first().waitFor(),
  }
}

test('stored, spent, refunded, exchanged and withdrawn: every balance agrees with its log', async () => {
  const phone = await takePhoneOf('13800000001')
  const { open, tap, tick, see } = walk(phone)

  /** Opens a log and gives its balance with its latest line. There is none yet when the month has just begun. */
  async function look(of: keyof typeof wallet) {
    await open(wallet[of])
    const onTop = phone.locator(':not([inert] *)')
    const line = phone.getByRole('listitem').and(onTop).first()
    await line.or(phone.getByText(/^暂无/).and(onTop).first()).waitFor()
    const balance = await phone.getByText(/^￥\d/).and(onTop).first().innerText()
    const [name, amount] = await line.locator('b').allTextContents()
    return { balance: Number(balance.replace(/[^\d.]/g, '')), name, amount: Number(amount) }
  }
  const before = { money: await look('money'), commission: await look('commission') }

  await open('/pages_mine/recharge/recharge')
  await tick()
  await tap('立即储值')
  await tap('确认付款')
  await hear(phone, '储值成功')
  const stored = await look('money')
  expect(stored).toEqual({ balance: before.money.balance + 500, name: '储值', amount: 500 })

  // The balance pays it all: no payment sheet opens.
  await open('/pages/dropService/subscribe/subscribe?id=1111111&isWednesday=2&list=2')
  await tap('立即预约')
  await tapOn(phone.getByRole('dialog').getByRole('button', { name: '立即预约' }))
  await tap(/^豆豆 DD/)
  await tap('选择服务时间')
  await tap('11:00')
  await tap('确认提交')
  await tick()
  await tap('确认预约')
  await tap('去支付')
  await see('付款成功')
  const spent = await look('money')
  expect(spent.name).toBe('上门洗澡')
  expect(spent.balance).toBeCloseTo(stored.balance + spent.amount, 2)

  await open('/pages_order/myOrder/myOrder?selectId=2&dowmItem=1')
  // The latest order comes first.
  await tapOn(phone.getByRole('button', { name: /上门洗澡/ }).first())
  await tap('申请售后')
  await phone.getByLabel('退款原因').fill('狗狗感冒了')
  await tap('提交申请')
  await see('退款中')
  passTime(5)
  expect(await look('money')).toEqual({ balance: stored.balance, name: '上门洗澡退款', amount: -spent.amount })

  await open('/pages_mine/recharge/recharge?menuIndex=1')
  await phone.getByLabel('储值金额').fill('100.5')
  await tick()
  await tap('立即兑换')
  await tap('确定')
  await see(`当前佣金 ${before.commission.balance - 100.5} 元`)
  expect(await look('money')).toEqual({ balance: stored.balance + 100.5, name: '佣金转入', amount: 100.5 })

  await open('/pages_mine/liftRealMoney/liftRealMoney')
  await tap('去认证')
  await phone.getByLabel('姓名').fill('苏禾')
  await phone.getByLabel('身份证号').fill('330106199403121234')
  await tick()
  await tap('下一步')
  await tick(/^勾选后/)
  await tap('同意授权并继续')
  await see('秒之后开始识别')
  await hear(phone, '认证成功')
  await tap(/尚未绑定银行卡/)
  await tap('使用新卡提现')
  await phone.getByLabel('持卡人').fill('苏禾')
  await phone.getByLabel('卡号').pressSequentially('6225880212345678')
  await see('招商银行')
  await tap('完成')
  await see('招商银行(5678)')
  await phone.getByLabel('提现金额').fill('50')
  await tap('提现')
  const left = before.commission.balance - 150.5
  await see(`可提现￥ ${left.toFixed(2)} 元`)
  expect(await look('commission')).toEqual({ balance: left, name: '提现到招商银行(5678)', amount: -50 })
})

test('a top-up that outlives the app and a sign-out is paid once, and its buyer hears of it once', async () => {
  const number = '13800000003'
  const phone = await takePhoneOf(number)
  const { open, tap, tick, see } = walk(phone)
  const { money } = await ask(phone, '/user/getUserBalance')
  const topUp = async () => {
    await open('/pages_mine/recharge/recharge')
    await tick()
    await tap('立即储值')
  }
  const placed = phone.waitForResponse(/chongZhi/)
  await topUp()
  await see('确认付款')
  const { data: order } = await (await placed).json()

  // Each opens the app anew.
  await open('/pages_mine/Settings/Settings')
  await tap('退出登录')
  await open('/pages/login/Login?pageType=0')
  await tap('其他方式登录')
  await tap(/手机/)
  await phone.getByPlaceholder('请输入您的手机号').fill(number)
  await tap('获取验证码')
  await phone.getByPlaceholder('请输入验证码').fill('123456')
  await phone.getByText('注册即代表同意').click()
  await tap('登录')
  await see('宠界服务')

  await topUp()
  await see('还不知道上次付款有没有成功')
  expect(await phone.getByText('确认付款').count()).toBe(0)
  await tap('取消')

  // The payment company has had the sheet open all the time.
  await ask(phone, '/pay/settle', { channel: 'wxpay', order })
  await phone.evaluate(() => dispatchEvent(new Event('online')))
  await hear(phone, '付款已经成功')
  expect((await ask(phone, '/user/getUserBalance')).money).toBe(money + 500)
  await open('/pages/mine/mine')
  await see('我的宠物')
  await phone.waitForTimeout(1000)
  expect(await phone.getByText(/成功/).count()).toBe(0)
})

test('the voucher of a package is redeemed once and never again', async () => {
  const [buyer, doctor] = [await takePhoneOf('13800000001'), await takePhoneOf('13800000005')]
  const orders = walk(buyer)
  await orders.open('/pages_order/treatment_order/treatment_order')
  await orders.tap(/套餐/)
  await orders.see('到店后出示给医生')
  const code = (await buyer.getByText(/^(\d ?){4}$/).innerText()).replaceAll(' ', '')

  const { open, tap } = walk(doctor)
  await open('/pages/mine/mine')
  await tapOn(doctor.getByRole('tab', { name: '商店' }))
  await tap('核销')
  await doctor.getByLabel('核销码').fill(code)
  await tap('核销')
  await tap('确认核销')
  await hear(doctor, '核销成功')
  await tap('核销')
  await hear(doctor, '该核销码已被使用')
})
