/*
 * Feeds small wire orders to readGoodsOrder and checks the lines handed on to other pages and the
 * joining of equal units.
 */
import { expect, test } from 'vitest'
import { linesToPay, linesToShow, readGoodsOrder, type WireGoodsOrder } from './goodsOrders'

test('the lines of an order say what its next page needs', () => {
  const line = { id: 5, sukuId: 51, state: 3, foodStamps: 0 }
  const withStamps = { ...line, sukuId: 52, foodStamps: 2 }
  const wire = { orderId: 7, orderState: 1, orderType: 1, good: [line, withStamps] } as WireGoodsOrder
  const order = readGoodsOrder(wire)
  const shown = linesToShow(order, { unitId: 52 })
  // Unit 52 was asked for, so it moves to the front, and its 2 stamps give orderType 2. The 3 is
  // the line's own state, not the order's 1.
  expect(shown.map(({ orderType, state, orderId }) => [orderType, state, orderId])).toEqual([
    [2, 3, 7],
    [1, 3, 7],
  ])
  expect(linesToPay(order)[0]).not.toHaveProperty('spellId')
  const group = readGoodsOrder({ ...wire, orderType: 3, totalPrice: 29.9, MailMoney: 8, spellMessage: { id: 4001 } })
  expect(linesToPay(group)[0]).toMatchObject({ orderType: 3, spellId: 4001, goodsType: 1, spellPrice: 29.9 })
  // The 8 of MailMoney stays out of a group buy's sum.
  expect(group.account.sum).toEqual({ yuan: 29_90 })
})

test('what was ordered in two lines of one unit comes back together', () => {
  const line = { id: 5, sukuId: 51, num: 1, price: 30, foodStamps: 0, state: 5 }
  // Lines one and three share unit and state, so 1 + 2 pieces and 30 + 60 cans add up; state 8
  // keeps the last apart.
  const good = [line, { ...line, sukuId: 52 }, { ...line, num: 2, price: 60 }, { ...line, state: 8 }]
  const { goods } = readGoodsOrder({ orderId: 7, orderState: 5, orderType: 1, good } as WireGoodsOrder)
  expect(goods.map(({ unitId, count, paid, state }) => [unitId, count, paid.cans, state])).toEqual([
    [51, 3, 90_00, 'done'],
    [52, 1, 30_00, 'done'],
    [51, 1, 30_00, 'refunded'],
  ])
})
