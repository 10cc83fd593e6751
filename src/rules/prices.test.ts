/*
 * Checks what carts, single pieces and a member's factor come to, and how offers are worded. Each
 * cart row names only what differs from a plain line; `line` fills in the rest, `totalOf` adds it
 * up in cents, and the result is compared as `money` writes it.
 */
import { describe, expect, test } from 'vitest'
import { money, toCents } from './money'
import { memberReduction, noOffer, type Offer, offerLabels, type PricedLine, shownPrice, totalOf } from './prices'

/**
 * `values` come last and replace an `offer` whole, so the offers below start from `noOffer`.
 */
const line = (values: Partial<PricedLine>): PricedLine => ({
  isPetFood: false,
  count: 1,
  price: 1000,
  discounted: 800,
  offer: noOffer,
  ...values,
})

/**
 * Three pieces cost 3 × 800: carts take `discounted`, and the 0.8 only has to differ from 1.
 */
const from3 = { ...noOffer, discount: 0.8, discountFrom: 3 }
/**
 * For two pieces, 900 / 100 / 2 = 4.5 is rounded to 5, and 5 × 2 × 50 takes 500 off 1800.
 */
const half = { price: 900, offer: { ...noOffer, promotion: 'half', promotionPieces: 2 } } satisfies Partial<PricedLine>
const free = { ...noOffer, promotion: 'free', promotionPieces: 2 } satisfies Offer
/**
 * Without `isReached` the lines with this id are summed: 4000 + 1000 just reaches 5000, and the
 * last line alone takes off the 600.
 */
const coupon = (isLast: boolean) => ({ coupon: { id: 1, from: 5000, off: 600, isLast } })

test.each<[string, Partial<PricedLine>[], string]>([
  ['nothing', [], '0.00'],
  [
    'cents that binary fractions miss',
    [
      { price: 10, count: 3 },
      { price: 1999, count: 7 },
    ],
    '140.23',
  ],
  ['a discount that starts later', [{ offer: from3, count: 2 }], '20.00'],
  ['the same from its third piece', [{ offer: from3, count: 3 }], '24.00'],
  ['no such discount on pet food', [{ offer: from3, count: 3, isPetFood: true }], '30.00'],
  ['the second piece at half price, a third of the price rounded first', [{ ...half, count: 2 }], '13.00'],
  ['one piece of it', [half], '9.00'],
  ['buy two, get one free', [{ offer: free, count: 2 }], '20.00'],
  ['a full reduction that is reached', [{ count: 4, ...coupon(false) }, coupon(true)], '44.00'],
  ['one that is not', [{ count: 3, ...coupon(false) }, coupon(true)], '40.00'],
  ['one without its last line', [{ count: 5, ...coupon(false) }], '50.00'],
  ['goods beside it that do not count', [{ count: 5 }, coupon(true)], '60.00'],
  ['pet food among other goods', [{ count: 2 }, { isPetFood: true, price: 1250, count: 2 }], '45.00'],
])('a cart with %s', (_, lines, total) => {
  expect(money(totalOf(lines.map(line)).amount)).toBe(total)
})

describe('single prices', () => {
  test.each([
    [99, { ...noOffer, discount: 0.85 }, '84.15'],
    [99, { ...from3, discount: 0.85 }, '99.00'],
    [84.999, noOffer, '85.00'],
  ])('%s on its own page', (price, offer, shown) => {
    expect(money(shownPrice(toCents(price), offer))).toBe(shown)
  })

  // 12890 × 0.88 = 11343.2 is rounded to 11343, which leaves 1547 cents.
  test("a member's factor takes off", () => {
    expect(money(memberReduction(12_890, 0.88))).toBe('15.47')
  })
})

// A discount from the first piece on gets no label, so the last list is empty.
test('offers in words', () => {
  const texts = (offer: Partial<Offer>) => offerLabels({ ...noOffer, ...offer }).map(({ text }) => text)
  const two = { promotionPieces: 2 }
  expect([
    texts({ discount: 0.85, discountFrom: 2, promotion: 'half', ...two }),
    texts({ discount: 0.9, discountFrom: 3, promotion: 'free', ...two }),
    texts({ discount: 0.9 }),
  ]).toEqual([['2件85折', '第2件半价'], ['3件9折', '买2送1'], []])
})
