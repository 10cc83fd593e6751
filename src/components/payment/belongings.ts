import { getCansLog } from '@/api/cans'
import { getOnceCards } from '@/api/onceCards'
import type { WireOrderLine } from '@/api/orderLines'
import { getOrders, type Order } from '@/api/orders'
import type { Belonging } from '@/api/payments'
import { getOwnProfile } from '@/api/people'
import { getChanges, withIds } from '@/api/purse'
import { plainDate } from '@/common/dates'
import type { Id } from '@/common/id'
import { readAs, type Reply } from '@/common/reply'
import type { Cents } from '@/rules/money'

/** Something that somebody has bought or ordered. */
export interface Bought {
  id: Id
  /** The goods and their units, the hour, or how much. */
  content: string
  /** Only orders can be there without being paid. */
  order?: { id: Id; state: 'waits' | 'closed' | 'paid' }
}

type GoodsUnit = Pick<WireOrderLine, 'goodsId' | 'sukuId' | 'num'>

/** What is sent to buy something: goods, a service and its hour, an offer, or how many yuan. */
export type Fields = { goods?: GoodsUnit[]; startTime?: string; serverTime?: string } & {
  [name in 'orderId' | 'goodsId' | 'sukuId' | 'itemId' | 'timeId' | 'id' | 'price']?: Id | null
}

const inWords = (...parts: unknown[]) => parts.join('/')
const hourInWords = (time?: string, slot?: Id | null) => (time && Number(slot) ? inWords(plainDate(time), slot) : '')
const goodsInWords = (goods: GoodsUnit[]) =>
  goods
    .map(({ goodsId, sukuId, num }) => inWords(goodsId, sukuId, num))
    .toSorted()
    .join()

/** The goods and their units, or the service and its hour: two orders with the same are for the same thing. */
export function contentToBuy({ goods, goodsId, sukuId, itemId, startTime, serverTime = startTime, timeId }: Fields) {
  if (goods) return goodsInWords(goods)
  return inWords(itemId ?? inWords(goodsId, sukuId), hourInWords(serverTime, timeId))
}

function contentOfOrder({ kind, wire }: Order) {
  if (kind === 'goods' || kind === 'package')
    return goodsInWords(wire.good.map(({ id, sukuId, num }) => ({ goodsId: id, sukuId, num })))
  const { serviceTime: startTime, serviceTimeId: timeId } = wire
  return kind === 'home'
    ? contentToBuy({ goodsId: wire.goodsId, sukuId: wire.sukuId, startTime, timeId })
    : contentToBuy({ itemId: wire.itemId, startTime, timeId })
}

const states: Partial<Record<string, 'waits' | 'closed'>> = { toPay: 'waits', cancelled: 'closed' }

const listOrders = (list: 'goods' | 'services') =>
  readAs(getOrders({ list, tab: 'all', words: '', page: 1 }), ({ rows }) =>
    rows.map(({ id, order }): Bought => ({
      id,
      content: contentOfOrder(order),
      order: { id: order.id, state: states[order.state ?? ''] ?? 'paid' },
    })),
  )

const readChanges = (changes: { amount: Cents }[]) =>
  withIds(changes).map(({ id }, place): Bought => ({ id, content: String(changes[place]!.amount) }))

/** Where a purchase shows up, the newest first. */
const looks: Record<Belonging, () => Reply<Bought[]>> = {
  goods: () => listOrders('goods'),
  services: () => listOrders('services'),
  money: () =>
    readAs(getChanges('money', { page: 1, size: 100, time: plainDate(new Date()), menu: '全部' }), ({ rows }) =>
      readChanges(rows.flatMap((month) => month.rows).filter(({ kind }) => kind === 'in')),
    ),
  cans: () =>
    readAs(getCansLog(1, { month: '', direction: 'gains' }), ({ rows }) =>
      readChanges(rows.flatMap((month) => month.rows)),
    ),
  // Each one ends later than the one before.
  membership: () => readAs(getOwnProfile(), ({ memberUntil: id }) => (id ? [{ id, content: '' }] : [])),
  cards: () => readAs(getOnceCards({ inForce: true }), (cards) => cards.map(({ id }) => ({ id, content: '' }))),
}

export const look = (at: Belonging) => looks[at]()
