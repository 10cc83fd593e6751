/** What people read while nobody knows what has become of their last try: of the order, until a payment sheet has opened. */
export const doubts = {
  ordering: {
    title: '正在确认订单',
    text: '网络不稳定，还不知道订单有没有提交成功。请先不要重复提交，一有结果就告诉您。',
    nobodyKnows: '网络出错，还不知道订单有没有提交成功',
    question: { content: '还不知道上次的订单有没有提交成功，再提交可能会重复。', confirmText: '重新提交' },
  },
  paying: {
    title: '正在确认支付结果',
    text: '网络不稳定，结果会晚一点到。请先不要重复支付，一有结果就告诉您。',
    nobodyKnows: '网络出错，还不知道是否已付款',
    question: { content: '还不知道上次付款有没有成功。付过了就请再等等结果。', confirmText: '重新付款' },
  },
}

/** Of a payment that has come through late. 'found': a log tells of it, and not whether it was made by this phone. */
export const paidNews = { paid: '刚才的付款已经成功', found: '刚刚有一笔同样的付款成功' }

/** What people read who buy the same again. */
export const twins = {
  paid: { content: `${paidNews.paid}。还要再买一份吗？`, confirmText: '再买一份' },
  found: { content: `${paidNews.found}。还要再买一份吗？`, confirmText: '再买一份' },
  waits: {
    content: '刚才提交过同样的订单，还没付款，可以到订单中心付款。要另外再下一单吗？',
    confirmText: '再下一单',
  },
  both: '同样的服务还有另一个订单也付了款。只需要一次的话，可以到订单中心退款。',
}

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
