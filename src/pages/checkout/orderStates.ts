/** The states of goods orders and of their lines, 1 to 8. */
export const state = { toPay: 1, done: 5, closed: 6, refunding: 7, refunded: 8 } as const

/** What the head of an order's page says once it has ended. */
export const endings: Record<number, [title: string, text: string] | undefined> = {
  [state.done]: ['交易成功', '感谢您对Lunoria的信任，期待您再次选择'],
  [state.closed]: ['交易已关闭', '再逛逛，下一件一定是有缘分的宝贝~'],
  [state.refunding]: ['您的退货申请正在处理中', '请等待平台处理'],
  [state.refunded]: ['您的退款申请已完成', '退回的罐头请到钱包内查看'],
}

const { toPay, done, closed, refunding, refunded } = state

/** What can be done with an order, by the state of its first line. */
export const allows = (lineState: number) => ({
  delete: ([toPay, done, closed, refunded] as number[]).includes(lineState),
  revoke: lineState === refunding,
  afterSale: !([closed, refunding, refunded] as number[]).includes(lineState),
  parcels: lineState !== closed,
})
