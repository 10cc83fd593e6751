import { type Cents, fromCents } from './money'

/** What people can store at a time, in yuan. */
export const topUps = { from: 500, to: 99_900, step: 100 }

/** What storing an amount brings besides. An invitation or a promotion doubles the food stamps. */
export function bonusFor(amount: Cents, { isDoubled }: { isDoubled: boolean }) {
  const points = fromCents(amount)
  return {
    stamps: isDoubled ? points : points / 2,
    points,
    /** The worth of a coupon for a service at home. */
    coupon: amount / 10,
    /** What another one leaves of the price. */
    factor: 0.5,
  }
}
