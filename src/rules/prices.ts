import type { Cents } from './money'

/** What goods cost. Every page that shows a total, and the service that charges it, counts by these rules. */

/** 0.85 leaves 85 % of the price. */
export const partOf = (price: Cents, factor: number): Cents => Math.round(Number((price * factor).toFixed(4)))

/** What comes off the price of goods. */
export interface Offer {
  /** The part of the price that is left; 1 where nothing comes off. */
  discount: number
  /** From how many pieces on it counts; with 0 it doesn't. */
  discountFrom: number
  /** One of so many pieces at half price, or one more for free. */
  promotion?: 'half' | 'free'
  promotionPieces: number
}

export const noOffer: Offer = { discount: 1, discountFrom: 1, promotionPieces: 0 }

/** A full-reduction coupon, as one of the lines under it knows it. */
interface CouponShare {
  id: number
  off: Cents
  /** What its lines must come to, or where nobody tells that, whether they do. */
  from?: Cents
  isReached?: boolean
  /** The coupon counts only together with its last line. */
  isLast: boolean
}

/** A line whose price depends on its count. */
export interface PricedLine {
  /** Food stamps pay for a part of it, and it has no offers. */
  isPetFood: boolean
  count: number
  /** What a piece costs by itself, and when enough are bought for a discount. */
  price: Cents
  discounted: Cents
  offer: Offer
  coupon?: CouponShare
}

/** A piece on its goods' own page: only a discount from the first piece on shows there. */
export const shownPrice = (price: Cents, { discount, discountFrom }: Offer) =>
  discountFrom === 1 ? partOf(price, discount) : price

/** It costs less from some count on. */
export const hasDiscount = ({
  isPetFood,
  offer: { discount, discountFrom },
}: Pick<PricedLine, 'isPetFood' | 'offer'>) => !isPetFood && discount !== 1 && discountFrom > 1

const isDiscounted = (line: PricedLine) => hasDiscount(line) && line.count >= line.offer.discountFrom

export const piecePrice = (line: PricedLine) => (isDiscounted(line) ? line.discounted : line.price)

export const lineAmount = (line: PricedLine) => piecePrice(line) * line.count

/** What every second, third … piece at half price takes off. One for free takes nothing off: it comes with the parcel. */
function halfPrice(line: PricedLine): Cents {
  const { promotion, promotionPieces } = line.offer
  if (line.isPetFood || promotion !== 'half' || line.count < promotionPieces) return 0
  return Math.round(piecePrice(line) / 100 / promotionPieces) * line.count * 50
}

/** How many pieces come on top for nothing. */
export const freePieces = ({ isPetFood, count, offer }: Pick<PricedLine, 'isPetFood' | 'count' | 'offer'>) =>
  !isPetFood && offer.promotion === 'free' ? Math.floor(count / offer.promotionPieces) : 0

const sumOf = <Row>(rows: Row[], read: (row: Row) => number) => rows.reduce((sum, row) => sum + read(row), 0)

/** How far the lines that are bought together have come toward their coupon; 0 and less once it is reached. */
export function missingTo({ id, from = Infinity }: CouponShare, lines: PricedLine[]): Cents {
  return (
    from -
    sumOf(
      lines.filter(({ coupon }) => coupon?.id === id),
      lineAmount,
    )
  )
}

const couponReduction = ({ coupon }: PricedLine, lines: PricedLine[]): Cents =>
  coupon?.isLast && (coupon.isReached ?? missingTo(coupon, lines) <= 0) ? coupon.off : 0

/** What lines that are bought together come to, after promotions have taken `off` something from their prices. */
export function totalOf(lines: PricedLine[]) {
  const off = sumOf(lines, (line) => halfPrice(line) + couponReduction(line, lines))
  return { amount: sumOf(lines, lineAmount) - off, off, pieces: sumOf(lines, ({ count }) => count) }
}

/**
 * What of that each line comes to, not yet rounded: half price is taken off its own line, a coupon off all lines under it.
 */
export function sharesOf(lines: PricedLine[]) {
  const own = (line: PricedLine) => lineAmount(line) - halfPrice(line)
  return lines.map((line) => {
    const under = lines.filter(({ coupon }) => coupon && coupon.id === line.coupon?.id)
    const off = sumOf(under, (each) => couponReduction(each, lines))
    return own(line) - (off && (off * own(line)) / sumOf(under, own))
  })
}

/** What a member saves by his factor. */
export const memberReduction = (price: Cents, factor: number): Cents => price - partOf(price, factor)

/** The words for what comes off, as "2件85折". */
export function offerLabels({ discount, discountFrom, promotion, promotionPieces }: Offer) {
  const digits = String(discount).slice(2)
  return [
    discount !== 1 && discountFrom > 1 && { badge: '折', text: `${discountFrom}件${Number(digits)}折` },
    promotion === 'half' && { badge: '半', text: `第${promotionPieces}件半价` },
    promotion === 'free' && { badge: '送', text: `买${promotionPieces}送1` },
  ].filter((label) => label !== false)
}
