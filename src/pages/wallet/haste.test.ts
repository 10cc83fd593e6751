import { pages } from '@/components/pages'
import { outliveHaste } from '@tests/haste'

interface WireRow {
  food: number
}

outliveHaste([
  {
    name: 'a withdrawal',
    // He works for a store, and has withdrawn money before.
    as: 4,
    on: pages.withdraw,
    async write(app, amount) {
      await app.see(/招商银行.*可提现￥ [1-9]/)
      await app.type('提现金额', amount)
    },
    send: '提现',
    values: ['11', '12'],
    path: '/appUser/userWithdrawal',
    async held(ask) {
      const { data } = await ask('/user/myMoneyDetail', { type: 5, pageSize: 100, menu: '全部支出' })
      return data.log.flatMap(({ log }: { log: WireRow[] }) => log.map(({ food }) => String(-food)))
    },
    creates: true,
  },
  {
    name: 'a bank card',
    on: pages.addBankCard,
    async write(app, number) {
      await app.type('持卡人', '苏禾')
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
