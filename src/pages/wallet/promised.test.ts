/*
 * Gives two log pages replies with few fields and checks the signs of the amounts.
 */
import { pages } from '@/components/pages'
import { doWithLittle } from '@tests/promised'

// A spending of cans comes as a plain 5, so its minus has to follow from `type` 2. A withdrawal
// from the earnings comes as -30 and must be shown with one minus, though its `type` is 2 as well.
doWithLittle([
  {
    name: 'the log of cans, whose spendings have no sign,',
    open: pages.cansLog,
    replies: {
      '/appTask/getPetFoodLog': {
        page: { totalPage: 1 },
        date: [
          {
            timestamp: 1,
            month: 3,
            getFood: 8,
            useFood: 5,
            logList: [
              { time: '03月09日 08:30', type: 1, remake: '签到', changeNum: 8 },
              { time: '03月09日 08:31', type: 2, remake: '打赏', changeNum: 5 },
            ],
          },
        ],
      },
    },
    sees: ['+8', '-5'],
  },
  {
    name: 'the log of earnings, whose withdrawals have a sign of their own,',
    as: 4,
    open: pages.earnings,
    replies: {
      '/appStore/getEarningsLog': {
        page: { totalPage: 1 },
        date: [
          {
            timestamp: 1,
            month: 3,
            getPrice: 0,
            usePrice: 30,
            logList: [{ time: '03月09日 08:30', type: 2, remake: '提现', changeNum: -30, afterNum: 70 }],
          },
        ],
      },
    },
    sees: ['- 30'],
  },
])
