/*
 * Works out what a bundle shows: its price to a tenth, and the saving.
 */
import { money, toCents } from '@/rules/prices'

/** As "12.5" or "12". */
export const bundlePrice = (price: number) => String(Number(price.toFixed(1)))

/**
 * Subtracting in cents avoids binary fractions: 0.3 less 0.1 is 30 - 10 = 20 cents, so 0.2 and not
 * 0.19999999999999998.
 */
export const bundleSaving = ({ price, oldPrice }: { price: number; oldPrice: number }) =>
  Number(money(toCents(oldPrice) - toCents(price)))
