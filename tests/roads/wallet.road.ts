/*
 * Money is followed through the wallet pages, a bath order and its refund, and a top-up
 * interrupted by a sign-out; a last road redeems a voucher. In the first road `look` reads a
 * balance with its newest log line, and each result is the starting point for the next sum. Its
 * steps therefore cannot be reordered without changing the expected numbers.
 */
import { expect, test } from 'vitest'
import { takePhoneOf } from './phone'
import { passTime } from './server'
import { bookBath, readVoucher, redeemOnce, signIn } from './steps'

const wallet = {
  money: '/pages_mine/myWallet/myWallet',
  commission: '/pages_mine/commission/commission',
}

test('stored, spent, refunded, exchanged and withdrawn: every balance agrees with its log', async () => {
  const phone = await takePhoneOf('13800000001')
  const { page } = phone

  /** Opens a log and gives its balance with its latest line. There is none yet when the month has just begun. */
  async function look(of: keyof typeof wallet) {
    // Opening the log again before each reading avoids comparing a balance from an earlier visit.
    await phone.open(wallet[of])
    const line = page.getByRole('listitem').and(phone.reachable).first()
    // Either a line or the 暂无 text ends the wait, so an empty log does not run into the timeout.
    await line.or(page.getByText(/^暂无/).and(phone.reachable).first()).waitFor()
    const balance = await page.getByText(/^￥\d/).and(phone.reachable).first().innerText()
    // With an empty log there is nothing to unpack: `name` is undefined and `amount` becomes NaN.
    // For the first readings this does no harm, as only their balances are used.
    const [name, amount] = await line.locator('b').allTextContents()
    // All but digits and the point is removed from the balance, so ￥1,234.50 is read as 1234.5.
    // The amount keeps its sign, which the sums below rely on.
    return { balance: Number(balance.replace(/[^\d.]/g, '')), name, amount: Number(amount) }
  }
  const before = { money: await look('money'), commission: await look('commission') }

  await phone.open('/pages_mine/recharge/recharge')
  await phone.tap('我已阅读并同意')
  await phone.tap('立即储值')
  await phone.tap('确认付款')
  await phone.hear('储值成功')
  const stored = await look('money')
  expect(stored).toEqual({ balance: before.money.balance + 500, name: '储值', amount: 500 })

  // The balance pays it all: no payment sheet opens.
  await phone.open('/pages/dropService/subscribe/subscribe?id=1111111&isWednesday=2&list=2')
  await phone.tap('立即预约')
  await phone.dialog().tap('立即预约')
  await bookBath(phone, /^豆豆 DD/)
  await phone.see('付款成功')
  const spent = await look('money')
  expect(spent.name).toBe('上门洗澡')
  // A spending is logged as a negative amount, so it is added: 1000 and -80 must leave 920. The
  // comparison allows for floating-point remainders.
  expect(spent.balance).toBeCloseTo(stored.balance + spent.amount, 2)

  await phone.open('/pages_order/myOrder/myOrder?selectId=2&dowmItem=1')
  // The latest order comes first.
  await phone.tap(/上门洗澡/)
  await phone.tap('申请售后')
  await phone.type('退款原因', '狗狗感冒了')
  await phone.tap('提交申请')
  await phone.see('退款中')
  passTime(5)
  // The refund mirrors the payment: its amount is the same with the sign turned, and the balance
  // is back where it was before the bath.
  expect(await look('money')).toEqual({ balance: stored.balance, name: '上门洗澡退款', amount: -spent.amount })

  await phone.open('/pages_mine/recharge/recharge?menuIndex=1')
  await phone.type('储值金额', '100.5')
  await phone.tap('我已阅读并同意')
  await phone.tap('立即兑换')
  await phone.tap('确定')
  // The same 100.5 leaves the commission here and enters the money balance in the next check.
  await phone.see(`当前佣金 ${before.commission.balance - 100.5} 元`)
  expect(await look('money')).toEqual({ balance: stored.balance + 100.5, name: '佣金转入', amount: 100.5 })

  await phone.open('/pages_mine/liftRealMoney/liftRealMoney')
  await phone.tap('去认证')
  await phone.type('姓名', '苏禾')
  await phone.type('身份证号', '330106199403121234')
  await phone.tap('我已阅读并同意')
  await phone.tap('下一步')
  await phone.tap(/^勾选后/)
  await phone.tap('同意授权并继续')
  await phone.see('秒之后开始识别')
  await phone.hear('认证成功')
  await phone.tap(/尚未绑定银行卡/)
  await phone.tap('使用新卡提现')
  await phone.type('持卡人', '苏禾')
  // The number goes in key by key, as from a keyboard, and the bank's name must then appear. Its
  // last four digits come back in the card's label and in the log.
  await page.getByLabel('卡号').pressSequentially('6225880212345678')
  await phone.see('招商银行')
  await phone.tap('完成')
  await phone.see('招商银行(5678)')
  await phone.type('提现金额', '50')
  await phone.tap('提现')
  // The exchange took 100.5 and the withdrawal 50, so 150.5 is gone: 300 would leave 149.5, shown
  // as 149.50.
  const left = before.commission.balance - 150.5
  await phone.see(`可提现￥ ${left.toFixed(2)} 元`)
  expect(await look('commission')).toEqual({ balance: left, name: '提现到招商银行(5678)', amount: -50 })
})

test('a top-up that outlives the app and a sign-out is paid once, and its buyer hears of it once', async () => {
  const number = '13800000003'
  const phone = await takePhoneOf(number)
  const { page } = phone
  // The balance before the top-up is kept, so that the end can prove a gain of exactly one
  // payment.
  const { money } = await phone.ask('/user/getUserBalance')
  const topUp = async () => {
    await phone.open('/pages_mine/recharge/recharge')
    await phone.tap('我已阅读并同意')
    await phone.tap('立即储值')
  }
  // The wait is set up before the top-up, and the order is read from its answer, because the order
  // is needed after the app has been opened anew.
  const placed = page.waitForResponse(/chongZhi/)
  await topUp()
  await phone.see('确认付款')
  const { data: order } = await (await placed).json()

  // Each opens the app anew.
  await phone.open('/pages_mine/Settings/Settings')
  await phone.tap('退出登录')
  await phone.open('/pages/login/Login?pageType=0')
  await signIn(phone, number)

  await topUp()
  // While the outcome of the first payment is unknown, a second top-up leads to this question and
  // not to another payment sheet.
  await phone.see('还不知道上次付款有没有成功')
  expect(await page.getByText('确认付款').count()).toBe(0)
  await phone.tap('取消')

  // The payment company has had the sheet open all the time.
  await phone.ask('/pay/settle', { channel: 'wxpay', order })
  // The payment was settled by a direct request, not through the app's sheet; this event tells the
  // page that the network is back, and the notice is expected after it.
  await page.evaluate(() => dispatchEvent(new Event('online')))
  await phone.hear('付款已经成功')
  expect((await phone.ask('/user/getUserBalance')).money).toBe(money + 500)
  await phone.open('/pages/mine/mine')
  await phone.see('我的宠物')
  // A repeated notice would need a moment to show, so the count of zero is taken only after a
  // second has passed.
  await page.waitForTimeout(1000)
  expect(await page.getByText(/成功/).count()).toBe(0)
})

// The buyer's account already holds this voucher, so nothing is bought here. Redeeming uses it up,
// and a retry depends on the new service that server.ts starts before it.
test('the voucher of a package is redeemed once and never again', async () => {
  const [buyer, doctor] = [await takePhoneOf('13800000001'), await takePhoneOf('13800000005')]
  await buyer.open('/pages_order/treatment_order/treatment_order')
  await buyer.tap(/套餐/)
  const code = await readVoucher(buyer)

  await doctor.open('/pages/mine/mine')
  await doctor.tap('商店')
  await doctor.tap('核销')
  await redeemOnce(doctor, code)
})
