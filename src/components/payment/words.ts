import type { Question } from '@/platform/dialogs'
import type { Known } from './traces'

const again = (news: string): Question => ({ content: `${news}。还要再买一份吗？`, confirmText: '再买一份' })
const [paid, found] = ['刚才的付款已经成功', '刚刚有同样的一笔到账']
const waits = '刚才的订单还没付款，可以到订单中心查看'

/**
 * What people read of their last try, by what is known of it: `news` wherever they are by then, and `question` before they
 * buy the same again. Without one, nothing stands in its way.
 */
export const told: Record<Known, { news?: string; question?: Question }> = {
  paid: { news: paid, question: again(paid) },
  found: { news: found, question: again(found) },
  waits: { news: waits },
  placed: {
    news: waits,
    question: {
      content: '刚才提交过同样的订单，还没付款，可以到订单中心付款。要另外再下一单吗？',
      confirmText: '再下一单',
    },
  },
  missing: { news: '上次的订单没有成功，请重新提交' },
  // `doubts` has the words.
  unheard: {},
  untold: {
    question: {
      content: '还不知道上次付款有没有成功。请先查看订单或余额，没有付过再重新付款。',
      confirmText: '重新付款',
    },
  },
}

/** What people read while nobody knows what has become of their last try: of the order, until a payment sheet has opened. */
export const doubts = {
  ordering: {
    title: '正在确认订单',
    text: '网络不稳定，还不知道订单有没有提交成功。请先不要重复提交，一有结果就告诉您。',
    question: { content: '还不知道上次的订单有没有提交成功，再提交可能会重复。', confirmText: '重新提交' },
  },
  paying: {
    title: '正在确认支付结果',
    text: '网络不稳定，结果会晚一点到。请先不要重复支付，一有结果就告诉您。',
    question: { content: '还不知道上次付款有没有成功。付过了就请再等等结果。', confirmText: '重新付款' },
  },
}

/** Where that takes longer than anybody looks at it. */
export const noResult = '网络出错，还没有收到结果'

export const paidTwice = '同样的服务还有另一个订单也付了款。只需要一次的话，可以到订单中心退款。'

/** What people read who come back to where they have paid, or had nothing to pay. */
export const doneNews = { title: '订单已提交成功', text: '不用再付款，可以到订单中心查看' }

/** What people read whose unpaid order is over: at the head of its page, and before they order the same again. */
export const fates = {
  closed: {
    news: { title: '订单已取消', text: '还需要的话，可以重新下单' },
    question: { content: '订单已取消，请重新下单', confirmText: '重新下单' },
  },
  replaced: {
    news: { title: '订单已关闭', text: '同样的服务已经另外下单付款了' },
    question: { content: '这个订单已关闭，同样的服务已经另外下单付款了。还要再下一单吗？', confirmText: '再下一单' },
  },
}
