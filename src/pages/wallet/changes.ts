/*
 * Gives each kind of change in a log its icon and its colours. The table is typed by the kinds
 * themselves, so a new kind doesn't compile until it has an entry. One string holds both the
 * background and the text colour, and the two are meant to be set together.
 */
import type { Component } from 'vue'
import ExpiryIcon from '~icons/solar/clock-circle-bold-duotone'
import ServiceIcon from '~icons/solar/hand-heart-bold-duotone'
import BagIcon from '~icons/solar/gift-bold-duotone'
import OutIcon from '~icons/solar/bag-4-bold-duotone'
import RefundIcon from '~icons/solar/card-recive-bold-duotone'
import ExchangeIcon from '~icons/solar/round-transfer-horizontal-bold-duotone'
import InIcon from '~icons/solar/wallet-money-bold-duotone'
import type { ChangeKind } from '@/api/purse'

/** How a line of a log is marked, by what has happened. */
export const changeLooks: Record<ChangeKind, { icon: Component; tone: string }> = {
  in: { icon: InIcon, tone: 'bg-[#fff3d6] text-reward' },
  out: { icon: OutIcon, tone: 'bg-lilac text-indigo' },
  service: { icon: ServiceIcon, tone: 'bg-[#f7eddd] text-[#85602a]' },
  refund: { icon: RefundIcon, tone: 'bg-[#e1f0fa] text-[#1f6591]' },
  exchange: { icon: ExchangeIcon, tone: 'bg-[#f7eddd] text-[#85602a]' },
  expiry: { icon: ExpiryIcon, tone: 'bg-field text-quiet' },
  bag: { icon: BagIcon, tone: 'bg-[#e1f0fa] text-[#1f6591]' },
}

/**
 * Knows a gain from a loss and nothing finer, so refunds or expiries have to be looked up in the
 * table by their kind.
 */
export const lookOf = (isGain: boolean) => changeLooks[isGain ? 'in' : 'out']
