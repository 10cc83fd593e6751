/*
 * Decides how a line in a log of money looks and how its amount is written. The kind of change
 * picks an icon and two sets of classes from one table, which must have an entry for each kind or
 * it doesn't compile. Amounts share one short format: a gain can get a plus in front, a loss
 * brings its own minus, and zero has no sign.
 */
import type { Component } from 'vue'
import OutIcon from '~icons/solar/bag-4-bold-duotone'
import RefundIcon from '~icons/solar/card-recive-bold-duotone'
import ExpiryIcon from '~icons/solar/clock-circle-bold-duotone'
import BagIcon from '~icons/solar/gift-bold-duotone'
import ServiceIcon from '~icons/solar/hand-heart-bold-duotone'
import ExchangeIcon from '~icons/solar/round-transfer-horizontal-bold-duotone'
import InIcon from '~icons/solar/wallet-money-bold-duotone'
import type { ChangeKind } from '@/api/purse'
import { type Cents, money } from '@/rules/money'

export interface ChangeLook {
  icon: Component
  /** Of its icon. */
  tone: string
  /** Of its amount. */
  ink: string
}

/** How a line of a log is marked, by what has happened. */
export const changeLooks: Record<ChangeKind, ChangeLook> = {
  in: { icon: InIcon, tone: 'tone-review', ink: 'text-reward' },
  out: { icon: OutIcon, tone: 'tone-active', ink: 'text-indigo' },
  service: { icon: ServiceIcon, tone: 'tone-review', ink: 'text-reward' },
  refund: { icon: RefundIcon, tone: 'tone-given', ink: 'text-link' },
  exchange: { icon: ExchangeIcon, tone: 'tone-review', ink: 'text-reward' },
  expiry: { icon: ExpiryIcon, tone: 'tone-ended', ink: 'text-quiet' },
  bag: { icon: BagIcon, tone: 'tone-given', ink: 'text-link' },
}

/** As "12.5" or "-12.5". */
export const amountOf = (amount: Cents) => money(amount, { short: true })

/** Gains with their sign too: "+12.5". */
export const signedAmount = (amount: Cents) => (amount > 0 ? '+' : '') + amountOf(amount)

/**
 * For logs that know the direction of a change but not its kind: the result is the look of `in` or
 * of `out`, and none of the finer ones.
 */
export const changeLook = (isGain: boolean) => changeLooks[isGain ? 'in' : 'out']
