/*
 * Hands four cases to the shared check for hasty sending: a withdrawal, commission for a card, a
 * voucher and a new bank card. Each case fills in its form with one of two values, names the
 * button and the path, and reads from the service or its world which values have arrived.
 */
import { pages } from '@/components/pages'
import { found } from '@service/common/endpoint'
import { allOrders } from '@service/subjects/orders'
import { outliveHaste } from '@tests/haste'
import type { TestApp } from '@tests/kit'
import type { askAs } from '@tests/service'

/** Works for a store, and has withdrawn money before. */
const doctor = 4

interface WireRow {
  food: number
}

/** The amounts of commission that have gone. */
async function exits(ask: ReturnType<typeof askAs>) {
  // Rows come in groups, each with a log of its own, and are flattened into one list. What goes
  // out is negative, so -11 becomes "11" and can be compared with the typed values.
  const { data } = await ask('/user/myMoneyDetail', { type: 5, pageSize: 100, menu: '全部支出' })
  return data.log.flatMap(({ log }: { log: WireRow[] }) => log.map(({ food }) => String(-food)))
}

/** The packages of his store that two customers have come for. */
const treatments = ({ service: { world } }: TestApp) => allOrders(world).filter(({ voucher }) => voucher)

outliveHaste([
  {
    name: 'a withdrawal',
    as: doctor,
    on: pages.withdraw,
    async write(app, amount) {
      // Waits for an amount that starts with a digit other than 0: the balance must have arrived
      // before something is taken from it.
      await app.see(/招商银行.*可提现￥ [1-9]/)
      await app.type('提现金额', amount)
    },
    send: '提现',
    values: ['11', '12'],
    path: '/appUser/userWithdrawal',
    held: exits,
    creates: true,
  },
  {
    name: 'commission for a card',
    as: doctor,
    on: '/pages_mine/commission/commission',
    async write(app, amount) {
      await app.see(/佣金余额 ￥[1-9]/)
      await app.tap('提现')
      await app.tap(/^到账银行卡/)
      await app.type('自定义金额', amount)
      // The card has to be there before the form is sent, since the commission goes to it.
      await app.see('招商银行(')
    },
    send: '确认提现',
    values: ['11', '12'],
    path: '/order/commitRebate',
    held: exits,
    creates: true,
  },
  {
    name: 'a voucher',
    as: doctor,
    on: pages.redeem,
    async write(app, place) {
      // The value is a place in the list of treatments, not a code: "0" is the first order with a
      // voucher.
      const order = found(treatments(app)[Number(place)])
      // One has had his a week ago.
      order.state = 'waiting'
      await app.type('核销码', found(order.voucher))
      await app.tap('核销')
      await app.see(`核销项目：${order.lines[0].name}`)
    },
    send: '确认核销',
    values: ['0', '1'],
    path: '/appStore/editCancelStore',
    // Of the requests to this path, those with type 1 are the ones that count.
    asks: ({ type }) => type === 1,
    // Gives the places of the orders that no longer wait, in the same form as the values: if just
    // the second has been redeemed, that is ["1"].
    held: async (_, app) => treatments(app).flatMap(({ state }, place) => (state === 'waiting' ? [] : [`${place}`])),
    creates: true,
  },
  {
    name: 'a bank card',
    on: pages.addBankCard,
    async write(app, number) {
      await app.type('持卡人', '苏禾')
      // The first digits are enough for the bank to be recognised. The full number of 16 digits
      // follows once its name is shown.
      await app.type('卡号', '622588')
      await app.see('招商银行')
      await app.type('卡号', `622588021234${number}`)
    },
    send: '完成',
    values: ['0001', '0002'],
    path: '/appUser/addUserBank',
    held: async (ask) =>
      (await ask('/user/getMyBankCard')).data.date.map(
        ({ userBank }: { userBank: { cardName: string } }) => userBank.cardName,
      ),
    creates: true,
  },
])
