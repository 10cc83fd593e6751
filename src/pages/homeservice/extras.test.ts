/*
 * Checks the sums and names of what can be added to a home service, and the words of the question
 * before payment. Extras are priced in cents, written to the fields of an order in yuan and read
 * back, and the price has to survive that way unchanged. splitTotal goes the other way and takes a
 * paid total apart again.
 */
import { expect, test } from 'vitest'
import { type Extras, noExtras, priceExtras, readExtras, splitTotal, writeExtras } from '@/rules/serviceExtras'
import { tellPayment } from './visitPrice'

const line = (goodsId: number, price = 8800) => ({ goodsId, price, spec: '小型犬' })

// The numbers are the member's factor, the reduced total, the full price and the count. For the
// dogs that is 20 + 3 × 30 = 110, times 0.9 is 99, and 1 + 3 = 4 extras. A count without its flag
// costs nothing.
test.each<[string, number, Partial<Extras>, number, number, number, number]>([
  ['nothing', 1111111, {}, 0.88, 0, 0, 0],
  ['two more pets at the same price', 1111111, { first: true, firstCount: 2 }, 0.88, 154.88, 176, 2],
  ['a cat for a member', 1111114, { first: true }, 0.8, 16, 20, 1],
  ['counts of what is not taken', 1111116, { firstCount: 3, bigDogCount: 4 }, 1, 0, 0, 0],
  ['small and big dogs', 1111116, { first: true, bigDog: true, bigDogCount: 3 }, 0.9, 99, 110, 4],
  ['a bath and a big home', 1111119, { first: true, bigHome: 1 }, 0.8, 208, 260, 2],
  ['an add-on that the service does not have', 1111117, { first: true }, 1, 0, 0, 1],
])('%s', (_, goodsId, taken, factor, total, full, count) => {
  const extras = { ...noExtras(), ...taken }
  const priced = priceExtras(line(goodsId), extras, factor)
  expect([priced.total / 100, priced.full / 100, priced.count]).toEqual([total, full, count])
  // Rounded yuan may differ in the last bits, so the sum is compared closely, but the cents after
  // reading back must match exactly.
  const sent = writeExtras(line(goodsId), extras, factor)
  expect(sent.serviceOnePrice + sent.serviceTwoPrice).toBeCloseTo(total)
  expect(priceExtras(line(goodsId), readExtras(line(goodsId), sent), factor).total / 100).toBe(total)
})

test('a member pays no cent more for three pets than three times his price', () => {
  const extras = { ...noExtras(), first: true, firstCount: 3 }
  // 3 × 119.50 × 0.85 = 304.725, rounded once to 304.73. Rounding each pet to 101.58 first would
  // make it 304.74.
  expect(priceExtras(line(1111111, 119_50), extras, 0.85).total).toBe(304_73)
})

test('an order names its extras, and the second number means a dog or a home by the service', () => {
  const two = { serviceOne: -1, serviceOneNum: 1, serviceTwo: 0, serviceTwoNum: 2 }
  // The same 0 means that big dogs are taken, two of them, for one service, and the first size of
  // home for the other.
  expect(readExtras(line(1111116), two)).toMatchObject({ bigDog: true, bigDogCount: 2, bigHome: -1 })
  expect(readExtras(line(1111119), two)).toMatchObject({ bigDog: false, bigHome: 0 })
  expect(writeExtras(line(1111119), { ...noExtras(), bigHome: 2 }, 1)).toMatchObject({
    serviceOne: -1,
    serviceOneName: '',
    serviceTwo: 2,
    serviceTwoName: '加大面积',
    serviceTwoPrice: 300,
  })
})

const none = { extraServiceOne: -1, extraServiceOneNum: 1, extraServiceOnePrice: 0 }
const noSecond = { extraServiceTwo: -1, extraServiceTwoNum: 1, extraServiceTwoName: '' }
const oneAddOn = { extraServiceOne: 0, extraServiceOneNum: 2 }

// For the cats, 139.92 − 52.80 leaves 87.12 for the service itself.
test.each([
  [
    1111119,
    258.5,
    { ...oneAddOn, extraServiceOnePrice: 20 },
    '加大面积',
    1,
    3850,
    ['我是大户人家', '增加一只宠物 x 2'],
  ],
  [1111114, 139.92, { ...oneAddOn, extraServiceOnePrice: 52.8 }, '', -1, 8712, ['增加一只猫 x 2']],
  [1111116, 90, none, '加一只大狗', 0, 9000, ['加一只大狗 x 1']],
  [1111115, 480, none, '', -1, 48000, []],
])('an order of service %s for %s splits its total', (id, totalPrice, first, name, index, service, labels) => {
  const second = { ...noSecond, extraServiceTwoName: name, extraServiceTwo: index }
  const split = splitTotal({ id, totalPrice, orderMessage: { ...first, ...second } })
  expect(split.service).toBe(service)
  expect(split.extras.map(({ label }) => label)).toEqual(labels)
})

// Balance and price are in cents. 50 yuan against 80 leave 30 to pay, an empty balance isn't
// mentioned, and a price of nothing wins over any balance.
test.each([
  [5000, 8000, '您当前的余额为50元，完成订单还需支付30.00元'],
  [10000, 8000, '您当前的余额为100元，将使用余额支付80.00元。'],
  [0, 8000, '完成订单还需支付80.00元'],
  [4000, 0, '本次预约无需付款'],
])('with a balance of %s the question reads', (balance, toPay, words) => {
  expect(tellPayment(balance, toPay)).toBe(words)
})
