import type { Cents } from '@/rules/money'
import { give } from './purse.ts'
import { clock } from '../common/time.ts'
import { kept, type Person, type World } from '../common/world.ts'

/** A package that somebody has come for. */
interface Redemption {
  store: number
  name: string
  price: Cents
  time: number
}

/** Every store's redeemed vouchers, the latest first. */
export const redemptionsOf = kept((): Redemption[] => [])

/** Whoever redeems a voucher earns what it has cost. */
export function redeem(world: World, doctor: Person, redeemed: Omit<Redemption, 'time'>) {
  redemptionsOf(world).unshift({ ...redeemed, time: clock() })
  give(world, doctor, { commission: redeemed.price }, redeemed.name)
}
