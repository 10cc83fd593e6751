/*
 * Checks what becomes of withdrawals, a voucher and a bank card when the service's answer is lost.
 * The table describes each form to `outliveLosses`: `open` fills it in, `send` is the label of its
 * button, `count` asks the service how often the thing has really happened, and `done` tells a
 * success from the screen. The tests after it play losses of their own, where the list of cards or
 * the log is no proof.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { confirm } from '@/platform/dialogs'
import { found } from '@service/common/endpoint'
import { allOrders } from '@service/subjects/orders'
import { purseOf } from '@service/subjects/purse'
import { openApp, type TestApp } from '@tests/kit'
import { outliveLosses } from '@tests/lost'
import { readText } from '@tests/person'
import { askAs } from '@tests/service'

/** Works for a store, and has withdrawn money before. */
const doctor = 4

/** How often commission has gone. */
const exits = async (ask: ReturnType<typeof askAs>) =>
  (await ask('/user/myMoneyDetail', { type: 5, pageSize: 100, menu: '全部支出' })).data.log.flatMap(
    ({ log }: { log: unknown[] }) => log,
  ).length

/**
 * Gives a predicate that reads the screen anew at each call, as `done` needs.
 */
const isGone =
  (text: string) =>
  ({ screen }: TestApp) =>
    !readText(screen).includes(text)

/** Who reads that nobody knows what has become of it looks, and sends it again. */
const agree = () => confirm.answer(async ({ action }) => (action ? action() : true))

/**
 * Shared by all openings of the card form, so that each types another number.
 */
let cards = 0

outliveLosses([
  {
    name: 'a withdrawal',
    as: doctor,
    async open(app) {
      agree()
      app.open(pages.withdraw)
      // A digit from 1 to 9 after the sign means that the commission has been loaded and isn't 0.
      await app.see(/招商银行.*可提现￥ [1-9]/)
      await app.type('提现金额', '10')
    },
    send: '提现',
    path: '/appUser/userWithdrawal',
    other: { money: '20' },
    count: exits,
    // The field is emptied by a success. If it isn't on the screen, the value is undefined, which
    // doesn't count as done.
    done: ({ screen }) => screen.querySelector<HTMLInputElement>('#withdrawn')?.value === '',
  },
  {
    name: 'commission for a card',
    as: doctor,
    async open(app) {
      agree()
      app.open('/pages_mine/commission/commission')
      await app.see(/佣金余额 ￥[1-9]/)
      await app.tap('提现')
      await app.tap(/^到账银行卡/)
      await app.type('自定义金额', '10')
      // The card has to be there before the form is sent, as the money goes to it.
      await app.see('招商银行(')
    },
    send: '确认提现',
    path: '/order/commitRebate',
    other: { money: '20' },
    count: exits,
    done: isGone('到帐银行卡'),
  },
  {
    name: 'commission for the balance',
    async open(app) {
      agree()
      app.open(pages.commissionTopUp)
      await app.see('当前佣金 1')
      await app.type('储值金额', '10')
      await app.tap('我已阅读并同意')
    },
    send: '立即兑换',
    path: '/order/commitRebate',
    other: { money: '20' },
    count: exits,
    done: ({ screen }) => readText(screen).includes('总价：￥0'),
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
    // Takes the total that the service tells, since the rows of one answer may be a single page.
    count: async (ask) => (await ask('/appStore/getCancelLog')).data.page.totalNum,
    done: '核销成功',
    once: true,
  },
  {
    name: 'a bank card',
    async open(app) {
      agree()
      app.open(pages.bankCards())
      await app.tap('使用新卡提现')
      await app.type('持卡人', '苏禾')
      await app.type('卡号', '622588')
      await app.see('招商银行')
      // The first card ends in 11, the 89th in 99 and the 90th in 10. The remainder keeps the
      // ending at two digits, and so the number at sixteen.
      await app.type('卡号', `62258802123400${10 + (++cards % 90)}`)
    },
    send: '完成',
    path: '/appUser/addUserBank',
    other: { cardNum: '6225880212349999' },
    count: async (ask) => (await ask('/user/getMyBankCard')).data.date.length,
    done: ({ route }) => route === pages.threePartyAgreement,
  },
])

test('a bank card that is listed by another label isn’t added a second time without a question', async () => {
  const app = await openApp(pages.threePartyAgreement)
  const [list, add] = ['/user/getMyBankCard', '/appUser/addUserBank']
  app.open(pages.bankCards())
  await app.tap('使用新卡提现')
  await app.type('持卡人', '苏禾')
  await app.type('卡号', '6225880212340001')
  await app.see('招商银行')
  const { data } = await askAs(app.service, 0)(list)
  // The list as it is comes first, for the look before the card is added. The lasting answer below
  // has one card more, labelled 卡2, which doesn't tell whether it is the one ending in 0001.
  app.service.answer(list, data)
  const userBank = { id: 99, bankName: '招商银行', cardName: '卡2' }
  app.service.answer(list, { date: [...data.date, { userBank }] }, { always: true })
  app.service.lose(add)
  await app.tap('完成')
  await app.see('请查看后再决定是否重新提交')
  // The second tap leads to a question instead of a request, so the count below stays at one.
  await app.tap('完成')
  await app.see('再提交可能会重复')
  expect(app.sent(add)).toHaveLength(1)
})

// Ten yuan are withdrawn each time. A balance lower by exactly 10 means that they have gone, an
// unchanged one that they haven't. With 5 earned meanwhile it falls by 5 only, and with 10 earned
// and nothing gone it rises by 10; neither proves anything, so the person is asked to look.
test.each([
  ['has gone, and its log tells times such as “1分钟前”', { arrives: true }, '提现成功'],
  ['hasn’t gone, and its log tells times such as “1分钟前”', { arrives: false }, '网络出错，请重试'],
  ['has gone while more was earned', { arrives: true, earned: 5_00 }, '请查看后再决定是否重新提交'],
  ['hasn’t gone while more was earned', { arrives: false, earned: 10_00 }, '请查看后再决定是否重新提交'],
] as const)(
  'after a lost answer only the balance tells whether commission %s',
  async (_, { arrives, ...other }, told) => {
    const app = await openApp(pages.withdraw, { as: doctor })
    const { world } = app.service
    const purse = purseOf(world, found(world.people[doctor]))
    await app.see(/招商银行.*可提现￥ [1-9]/)
    await app.type('提现金额', '10')
    let looks = 0
    app.answerAll(async (request) => {
      const { pathname } = new URL(request.url)
      if (pathname.endsWith('/appUser/userWithdrawal')) {
        // The service works before the answer is thrown away. That makes the difference between a
        // lost answer and a lost request, which look alike to the page.
        if (arrives) await app.service.fetch(request)
        // Only two of the rows have `earned`; the check also tells TypeScript so.
        if ('earned' in other) purse.commission += other.earned
        throw new TypeError('Failed to fetch')
      }
      const reply = await app.service.fetch(request)
      if (!pathname.endsWith('/user/myMoneyDetail')) return reply
      const { data, ...rest } = await reply.json()
      // The time reads differently at every look, first 1分钟前, then 2分钟前. Whoever compared entries
      // would find a new one each time, though nothing has gone.
      const log = [{ year: '', log: [{ time: `${++looks}分钟前`, name: '提现', food: -10, foodType: 1 }] }]
      return Response.json({ ...rest, data: { ...data, log } })
    })
    await app.tap('提现')
    await app.see(told)
  },
)
