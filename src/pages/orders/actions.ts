import type { Component } from 'vue'
import type { Reply } from '@/common/reply'
import type { orderTabs, OrderTab } from '@/rules/orderStates'

/** What a list adds to its cards: some offer more than the order's state alone. */
export type Extra = 'cancel' | 'address' | 'pay' | 'receive' | 'review' | 'visit' | 'finish' | 'supplement' | 'invoice'

/** The page that shows the card: after some changes it goes on to the list where the order is now. */
export interface OrderHost {
  show(list: keyof typeof orderTabs, tab: OrderTab): void
  /** The order was cancelled or deleted, and leaves at once. */
  drop(order: object): void
  /** The order isn't what it was, where nothing could be changed: the list shows how it stands now. */
  renew(): void
}

/** A button of an order card. It leads somewhere, or asks first and then changes the order. */
export interface OrderAction<Order> {
  name: string
  /** What people come for. The last of them is filled. */
  isMain?: boolean
  /** Stands over the button. */
  reward?: string
  isOffered: (order: Order, extras: Extra[]) => boolean
  open?: (order: Order) => void
  change?: {
    question: string | ((order: Order) => string)
    send: (order: Order) => Reply<unknown>
    /** After a lost answer: gives something once the order has changed. A second time would be refused. */
    isDone: (order: Order) => Reply<true | undefined>
    /** What follows where the person waits for it. Without it the list shows the order as it is now. */
    next?: (host: OrderHost) => void
    /** The order leaves the list. */
    isLast?: boolean
  }
}

/** Changes an order. Where that can't be done, another phone or the store may have been faster: `renew` shows how it stands. */
export async function changeOrRenew(change: () => Promise<boolean>, renew: () => unknown) {
  const isDone = await change()
  if (!isDone) renew()
  return isDone
}

export interface OrderLook {
  name: string
  icon: Component
}
