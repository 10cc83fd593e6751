import { expect, test } from 'vitest'
import { patience } from '@/common/reply'
import { pages } from '@/components/pages'
import { confirm, notices } from '@/platform/dialogs'
import { allOrders } from '@service/subjects/orders'
import { openApp, type TestApp, until } from '@tests/kit'
import { lose, outliveLosses } from '@tests/lost'
import { readText } from '@tests/person'
import { askAs } from '@tests/service'

/** Works for a store, and has withdrawn money before. */
const doctor = 4

/** How often commission has gone. */
const exits = async (ask: ReturnType<typeof askAs>) =>
  (await ask('/user/myMoneyDetail', { type: 5, pageSize: 100, menu: '全部支出' })).data.log.flatMap(
    ({ log }: { log: unknown[] }) => log,
  ).length

const isGone =
  (text: string) =>
  ({ screen }: TestApp) =>
    !readText(screen).includes(text)

let cards = 0

outliveLosses([
  {
    name: 'a withdrawal',
    as: doctor,
    async open(app) {
      app.open(pages.withdraw)
      await app.see(/招商银行.*可提现￥ [1-9]/)
      await app.type('提现金额', '10')
    },
    send: '提现',
    path: '/appUser/userWithdrawal',
    other: { money: '20' },
    count: exits,
    done: ({ screen }) => screen.querySelector<HTMLInputElement>('#withdrawn')?.value === '',
  },
  {
    name: 'commission for a card',
    as: doctor,
    async open(app) {
      app.open('/pages_mine/commission/commission')
      await app.see(/佣金余额 ￥[1-9]/)
      await app.tap('提现')
      await app.tap(/^到账银行卡/)
      await app.type('自定义金额', '10')
      await app.see('招商银行(')
      await app.tap('确认提现')
      await app.see('您本次将提现10元')
    },
    send: (app) => app.tap('确认提现', 1),
    path: '/order/commitRebate',
    other: { money: '20' },
    count: exits,
    done: isGone('到帐银行卡'),
  },
  {
    name: 'commission for the balance',
    async open(app) {
      app.open(pages.commissionTopUp)
      await app.see('当前佣金 1')
      await app.type('储值金额', '10')
      await app.tap('我已阅读并同意')
      await app.tap('立即兑换')
      await app.see('确认提现到余额')
    },
    send: '确定',
    path: '/order/commitRebate',
    other: { money: '20' },
    count: exits,
    done: isGone('确认提现到余额'),
  },
  {
    name: 'a voucher',
    as: doctor,
    async open(app) {
      app.open(pages.redeem)
      const { voucher } = allOrders(app.service.world).find((order) => order.state === 'waiting' && order.voucher)!
      await app.type('核销码', voucher!)
      await app.tap('核销')
      await app.see('确认核销这张券？')
    },
    send: '确认核销',
    path: '/appStore/editCancelStore',
    count: async (ask) => (await ask('/appStore/getCancelLog')).data.page.totalNum,
    done: '核销成功',
    once: true,
  },
  {
    name: 'a bank card',
    async open(app) {
      app.open(pages.bankCards())
      await app.tap('使用新卡提现')
      await app.type('持卡人', '苏禾')
      await app.type('卡号', '622588')
      await app.see('招商银行')
      await app.type('卡号', `62258802123400${10 + (++cards % 90)}`)
    },
    send: '完成',
    path: '/appUser/addUserBank',
    other: { cardNum: '6225880212349999' },
    count: async (ask) => (await ask('/user/getMyBankCard')).data.date.length,
    done: ({ route }) => route === pages.threePartyAgreement,
  },
])

test('commission that has gone in the last minute of a month doesn’t go again in the next', async () => {
  const app = await openApp(pages.commissionTopUp, { clock: '2026-01-31 23:59' })
  const before = await exits(askAs(app.service, 0))
  confirm.answer(async ({ action }) => Boolean(await action?.()))
  await app.see('当前佣金 1')
  await app.type('请输入金额', '10')
  await app.tap('我已阅读并同意')
  patience.waits = [120_000, 10, 10]
  app.service.lose('/order/commitRebate')
  await app.tap('立即兑换')
  await until(() => expect(app.sent('/order/commitRebate')).toHaveLength(1))
  await app.wait(120_000)
  await app.gone('正在确认')
  expect(notices.toast?.text).toBe('已转入余额')
  expect(app.sent('/order/commitRebate')).toHaveLength(1)
  expect(await exits(askAs(app.service, 0))).toBe(before + 1)
})

test.each([
  ['the month in which it was paid', true],
  ['the next one', 'late'],
] as const)('stored value that is paid for in the last minute of a month is found in %s', async (_, arrives) => {
  const app = await openApp(pages.topUp, { clock: '2026-01-31 23:59' })
  await app.tap('我已阅读并同意')
  await app.tap('立即储值')
  patience.waits = [120_000, 10, 10]
  const network = lose(app, '/pay/settle', { arrives, lasts: true })
  await app.tap('确认付款')
  await app.see('正在确认支付结果')
  network.heal()
  await app.wait(120_100)
  await app.see('储值成功')
  expect(app.sent('/vip/chongZhi')).toHaveLength(1)
})
