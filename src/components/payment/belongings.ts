import { getCansLog } from '@/api/cans'
import { getOnceCards } from '@/api/onceCards'
import { getOrders } from '@/api/orders'
import type { Belonging } from '@/api/payments'
import { getOwnProfile } from '@/api/people'
import { getChanges, withIds } from '@/api/purse'
import type { Id } from '@/common/id'
import { readAs, type Reply } from '@/common/reply'
import type { Cents } from '@/rules/money'

/** Something that somebody has bought. */
export interface Bought {
  id: Id
  /** Only orders can be there without being paid. */
  orderId?: Id
  isUnpaid?: boolean
}

const listOrders = (list: 'goods' | 'services') =>
  readAs(getOrders({ list, tab: 'all', words: '', page: 1 }), ({ rows }) =>
    rows.map(({ id, order }): Bought => ({
      id,
      orderId: order.id,
      isUnpaid: order.state === 'toPay' || order.state === 'cancelled',
    })),
  )

/** Where a purchase shows up, the newest first. Of what is counted, only lines with this amount. */
const looks: Record<Belonging, (amount?: Cents) => Reply<Bought[]>> = {
  goods: () => listOrders('goods'),
  services: () => listOrders('services'),
  money: (amount) =>
    readAs(getChanges('money', { page: 1, size: 100 }), ({ rows }) =>
      withIds(rows.flatMap((month) => month.rows).filter((change) => change.kind === 'in' && change.amount === amount)),
    ),
  cans: (amount) =>
    readAs(getCansLog(1, { month: '', direction: 'gains' }), ({ rows }) =>
      withIds(rows.flatMap((month) => month.rows).filter((change) => change.amount === amount)),
    ),
  // Each one ends later than the one before.
  membership: () => readAs(getOwnProfile(), ({ vipTime }) => (vipTime ? [{ id: vipTime }] : [])),
  cards: () => readAs(getOnceCards({ inForce: true }), (cards) => cards.map(({ id }) => ({ id }))),
}

export const look = (at: Belonging, amount?: Cents) => looks[at](amount)
