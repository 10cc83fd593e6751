/** The states of goods orders and of their lines, in the order of their numbers on the wire, which begin with 1. */
export const goodsStates = [
  'toPay',
  'toSend',
  'toReceive',
  'toReview',
  'done',
  'cancelled',
  'refunding',
  'refunded',
] as const

/** The same of services: at home, in a store, from a doctor. */
export const serviceStates = [
  'toPay',
  'waiting',
  'accepted',
  'serving',
  'toReview',
  'done',
  'cancelled',
  'refunding',
  'refunded',
] as const

export type GoodsState = (typeof goodsStates)[number]
export type ServiceState = (typeof serviceStates)[number]
export type OrderState = GoodsState | ServiceState

/** Whether something is in one of these states. One that the app doesn't know is in none. */
export const isIn = <State extends OrderState>(state: State | undefined, ...states: NoInfer<State>[]) =>
  states.some((each) => each === state)

/** Its money comes back, or has come. */
export const isGivenBack = (state?: OrderState) => isIn(state, 'refunding', 'refunded')

/** Nothing comes of it any more. */
export const isCalledOff = (state?: OrderState) => state === 'cancelled' || isGivenBack(state)

/** Most requests and pages only tell these two apart. */
export type OrderType = 'goods' | 'service'
export const writeOrderType = (type: OrderType) => (type === 'goods' ? 1 : 2)
export const readOrderType = (code?: string): OrderType => (Number(code) === 1 ? 'goods' : 'service')

/** The two lists of the order centre, and what each can be narrowed to. */
export const orderTabs = {
  goods: ['all', 'toPay', 'toSend', 'toReceive', 'toReview'],
  services: ['all', 'toPay', 'toServe', 'toReview'],
} as const

export type OrderTab<List extends keyof typeof orderTabs = keyof typeof orderTabs> = (typeof orderTabs)[List][number]
