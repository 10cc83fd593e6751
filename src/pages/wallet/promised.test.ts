import { pages } from '@/components/pages'
import { doWithLittle } from '@tests/promised'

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
])
