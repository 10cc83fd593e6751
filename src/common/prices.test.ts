/*
 * Pins the price rules to worked sums: whole carts through totalOf, single prices through
 * shownPrice and memberReduction, then the promotion labels. Amounts are counted in cents and
 * compared as money prints them.
 */
import { describe, expect, test } from 'vitest'
import { memberReduction, money, type PricedLine, promotionLabels, shownPrice, totalOf } from './prices'

/**
 * One piece at 10.00 without a promotion, so a case names only what differs. Once a later discount
 * applies, preferentialPrice is charged and the factor isn't multiplied in: three pieces of from3
 * cost 3 × 8 = 24.00.
 */
const line = (values: Partial<PricedLine>): PricedLine => ({
  orderType: 1,
  num: 1,
  ordPrice: 10,
  preferentialPrice: 8,
  goodsDiscount: 1,
  discountNumber: 1,
  marketingTool: 0,
  marketingNumber: 0,
  ...values,
})

const from3 = { goodsDiscount: 0.8, discountNumber: 3 }
/**
 * For two pieces, 900 / 100 / 2 = 4.5 is rounded to 5, and 5 × 2 × 50 takes off 500 cents: 18.00
 * becomes 13.00.
 */
const half = { marketingTool: 1, marketingNumber: 2, ordPrice: 9 }

test.each<[string, Partial<PricedLine>[], string]>([
  ['nothing', [], '0.00'],
  [
    'cents that binary fractions miss',
    [
      { ordPrice: 0.1, num: 3 },
      { ordPrice: '19.99', num: 7 },
    ],
    '140.23',
  ],
  ['a discount that starts later', [{ ...from3, num: 2 }], '20.00'],
  ['the same from its third piece', [{ ...from3, num: 3 }], '24.00'],
  ['no such discount on pet food', [{ ...from3, num: 3, orderType: 2 }], '30.00'],
  ['the second piece at half price, a third of the price rounded first', [{ ...half, num: 2 }], '13.00'],
  ['one piece of it', [{ ...half, num: 1 }], '9.00'],
  ['buy two, get one free', [{ marketingTool: 2, marketingNumber: 2, num: 2 }], '20.00'],
  ['a full reduction that is reached', [{ num: 5 }, { getFull: true, resMoney: 6 }], '54.00'],
  ['one that is not', [{ num: 5 }, { getFull: false, resMoney: 6 }], '60.00'],
  ['cans and yuan in one figure', [{ num: 2 }, { orderType: 2, ordPrice: 12.5, num: 2 }], '45.00'],
])('a cart with %s', (_, lines, total) => {
  expect(money(totalOf(lines.map(line)).amount)).toBe(total)
})

describe('single prices', () => {
  test.each([
    [99, { goodsDiscount: 0.85, discountNumber: 1 }, '84.15'],
    [99, { goodsDiscount: 0.85, discountNumber: 2 }, '99.00'],
    [84.999, { goodsDiscount: 1, discountNumber: 1 }, '85.00'],
  ])('%s on its own page', (price, discount, shown) => {
    expect(money(shownPrice(price, discount))).toBe(shown)
  })

  test("a member's factor takes off", () => {
    // 12890 × 0.88 = 11343.2 is rounded to 11343 cents, which leaves 1547.
    expect(money(memberReduction(12_890, 0.88))).toBe('15.47')
  })
})

test('promotions in words', () => {
  const texts = (goodsDiscount: number, discountNumber: number, marketingTool: number) =>
    promotionLabels({ goodsDiscount, discountNumber, marketingTool, marketingNumber: 2 }).map(({ text }) => text)
  // The digits behind the point make the label, so 0.9 reads 9 and 0.85 reads 85. A discount from
  // the first piece on gets no label.
  expect([texts(0.85, 2, 1), texts(0.9, 3, 2), texts(0.9, 1, 0)]).toEqual([
    ['2件85折', '第2件半价'],
    ['3件9折', '买2送1'],
    [],
  ])
})
