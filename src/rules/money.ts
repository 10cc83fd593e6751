/**
 * Money is counted in whole cents, of a yuan or of a can, so that no sum drifts. Whatever the service sends in another way
 * becomes cents where `api` reads it.
 */
export type Cents = number

/** What a price is paid in. */
export type Currency = 'yuan' | 'cans'

/** Amounts may come as text, or not at all for nothing. An exact half is rounded away from zero. */
export const toCents = (amount?: number | string | null): Cents =>
  Math.round(Number(Number(amount ?? 0).toFixed(2)) * 100)

/** The way back, for whoever counts in whole yuan or cans. */
export const fromCents = (cents: Cents) => cents / 100

/** As "12.50", or for a short one "12.5" and "12". Nothing is ever "-0.00". */
export function money(cents: Cents, { short = false, decimals = 2 } = {}) {
  const text = ((cents || 0) / 100).toFixed(decimals)
  return short ? String(Number(text)) : text
}

/** As "￥12.50", for sentences. On a page of its own it stands in `MoneyText`. */
export const yuan = (cents: Cents, { short = false } = {}) =>
  `${cents < 0 ? '-' : ''}￥${money(Math.abs(cents), { short })}`
