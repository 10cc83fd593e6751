import type { Component } from 'vue'
import type { Reply } from '@/common/ajax'

/** What a list adds to its cards: some offer more than the order's state alone. */
export type Extra = 'cancel' | 'address' | 'pay' | 'receive' | 'review' | 'visit' | 'finish' | 'supplement' | 'invoice'

/** The page that shows the card: after some changes it goes on to the list where the order is now. */
export interface OrderHost {
  show(menu: 0 | 1, tab: number): void
  /** The same menu, from this tab on. */
  refresh(tab: number): void
  /** What it shows has changed. */
  reload(): void
}

/** A button of an order card. It leads somewhere, or asks first and then changes the order. */
export interface OrderAction<Order> {
  name: string
  /** What people came for: filled, where it is the last button. */
  isMain?: boolean
  /** Stands over the button. */
  reward?: string
  isOffered: (order: Order, extras: Extra[]) => boolean
  open?: (order: Order) => void
  change?: {
    question: string
    send: (order: Order) => Reply<unknown>
    done: (order: Order, host: OrderHost) => void
    /** The page that follows, if the person is still there. */
    next?: () => void
  }
}

export interface OrderKind {
  name: string
  icon: Component
}
