import { either, numeric, type Requests, text } from '../common/wire.ts'

export default {
  // One for each of the goods ('1'), or for a service ('2') with a word about the people who came.
  '/order/orderAppraise': either(
    {
      appraiseType: '1',
      orderId: numeric,
      goodsId: numeric,
      sendScore: either(1, 2, 3, 4, 5),
      description: text,
      sendAppraise: '',
      picture: [text],
    },
    {
      appraiseType: '2',
      orderId: numeric,
      goodsId: numeric,
      sendScore: either(1, 2, 3, 4, 5),
      description: text,
      sendAppraise: text,
      picture: [text],
    },
  ),

  // 1 goods, 2 a service.
  '/order/getOrderAppar': { orderId: numeric, type: either('1', '2') },
} satisfies Requests
