/**
 * What goods cost. Every page that shows a total, and the service that charges it, counts by these rules. Money is
 * counted in whole cents (of a yuan or of a can), so that no sum drifts.
 */
export type Cents = number

/** Prices may come as text. An exact half is rounded away from zero. */
export const toCents = (amount: number | string): Cents => Math.round(Number(Number(amount).toFixed(2)) * 100)

/** As "12.50". */
export const money = (cents: Cents) => (cents / 100).toFixed(2)

/** 0.85 leaves 85 % of the price. */
export const partOf = (price: Cents, factor: number): Cents => Math.round(Number((price * factor).toFixed(4)))

export interface Discount {
  /** The part of the price that is left; 1 where there is no discount. */
  goodsDiscount: number
  /** From how many pieces on. */
  discountNumber: number
}

export interface Promotion {
  /** 0 none, 1 the Nth piece at half price, 2 buy N and get one free. */
  marketingTool: number
  /** The N. */
  marketingNumber: number
}

/** A line whose price depends on its count. */
export interface PricedLine extends Discount, Promotion {
  /** 1 costs cans, 2 yuan and food stamps. */
  orderType: number
  num: number
  /** What a piece costs by itself, and from `discountNumber` pieces on. */
  ordPrice: number | string
  preferentialPrice: number | string
  /** On the last line of a full-reduction group: the threshold is reached, and what comes off then. */
  getFull?: boolean | number
  resMoney?: number | string
}

/** A piece on a goods' own page: only a discount from the first piece on shows there. */
export const shownPrice = (price: number | string, { goodsDiscount, discountNumber }: Discount) =>
  discountNumber === 1 ? partOf(toCents(price), goodsDiscount) : toCents(price)

const isDiscounted = ({ orderType, num, goodsDiscount, discountNumber }: PricedLine) =>
  orderType === 1 && goodsDiscount !== 1 && discountNumber > 1 && num >= discountNumber

export const piecePrice = (line: PricedLine) => toCents(isDiscounted(line) ? line.preferentialPrice : line.ordPrice)

export const lineAmount = (line: PricedLine) => piecePrice(line) * line.num

/** What promotions take off. Buying N to get one free takes nothing off: the free piece comes with the parcel. */
export function lineReduction(line: PricedLine): Cents {
  if (line.orderType !== 1) return 0
  const full = line.getFull ? toCents(line.resMoney ?? 0) : 0
  const hasHalf = line.marketingTool === 1 && line.num >= line.marketingNumber
  const half = hasHalf ? Math.round(piecePrice(line) / 100 / line.marketingNumber) * line.num * 50 : 0
  return full + half
}

export function totalOf(lines: PricedLine[]) {
  const amount = lines.reduce((sum, line) => sum + lineAmount(line) - lineReduction(line), 0)
  return { amount, pieces: lines.reduce((sum, { num }) => sum + num, 0) }
}

/** What a member saves by his factor. */
export const memberReduction = (price: Cents, factor: number): Cents => price - partOf(price, factor)

/** The words for a goods' promotions, as "2件85折". */
export function promotionLabels({
  goodsDiscount,
  discountNumber,
  marketingTool,
  marketingNumber,
}: Discount & Promotion) {
  const digits = String(goodsDiscount).slice(2)
  return [
    goodsDiscount !== 1 && discountNumber > 1 && { badge: '折', text: `${discountNumber}件${Number(digits)}折` },
    marketingTool === 1 && { badge: '半', text: `第${marketingNumber}件半价` },
    marketingTool === 2 && { badge: '送', text: `买${marketingNumber}送1` },
  ].filter((label) => label !== false)
}
