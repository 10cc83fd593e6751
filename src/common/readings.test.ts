/*
 * Checks what typed or pasted text is taken to mean for each kind of field, and which words answer
 * an amount that can't be used. Text that a reading can't make sense of is expected back rather
 * than guessed at.
 */
import { expect, test } from 'vitest'
import { amountFault, type Reading, readings } from './readings'

// A known unit is multiplied in: 9斤 is 9 × 0.5 = 4.5, and 180G is 180 × 0.001 = 0.18. An unknown
// one, as in 1k, leaves the text alone.
test.each<[as: Reading, typed: string, meant: string]>([
  ['amount', '１２．５', '12.5'],
  ['amount', '12。5', '12.5'],
  ['amount', ' 约￥1,234.50 元', '1234.50'],
  ['amount', '12,5', '12,5'],
  ['amount', '10-12', '10-12'],
  ['amount', '-5', '-5'],
  ['amount', '20+30', '20+30'],
  ['amount', '3元5', '3元5'],
  ['amount', '五十', '五十'],
  ['amount', '12 块', '12'],
  ['amount', '1.5万', '15000'],
  ['amount', '1k', '1k'],
  ['amount', '1.2w', '1.2w'],
  ['amount', '12 5', '12 5'],
  ['amount', '2公斤', '2公斤'],
  ['weight', '9斤', '4.5'],
  ['weight', '9.5公斤', '9.5'],
  ['weight', '9斤半', '9斤半'],
  ['weight', '180G', '0.18'],
  ['weight', '10磅', '10磅'],
  ['place', ' \n　', ''],
  ['place', '1 号\n2 栋 ', '1 号\n2 栋 '],
  ['name', ' 　', ''],
  ['name', ' Mr. ', 'Mr. '],
  ['digits', '6222 0212-3456', '622202123456'],
  ['digits', '验证码：１２３４５６', '123456'],
  ['digits', '您的验证码是123456，5分钟内有效', '123456'],
  ['code', ' 9133 0106ＭＡ2 ', '91330106MA2'],
  ['taxNumber', '9133 0106ma2', '91330106MA2'],
  ['mobile', '+86 138-0013-8000', '13800138000'],
  ['mobile', '86 138 0013 8000', '13800138000'],
  ['phone', '138 0013 8000', '13800138000'],
  ['phone', '\u202a138–0013–8000\u202c', '13800138000'],
  ['phone', '+86 0571-8765 4321', '0571-8765 4321'],
  ['phone', '13800138000，13900139000', '13800138000,13900139000'],
])('%s: "%s" means "%s"', (as, typed, meant) => expect(readings[as](typed)).toBe(meant))

test('what is no amount is refused in words', () => {
  // -5 has the form of a number, so it is refused for its size, unlike 12,5 or 1.2.3.
  const faults = ['.', '12,5', '1.2.3', '-5', '0', '5', '12.5'].map((typed) => amountFault('体重', typed))
  const unread = '体重请填数字，比如3.5'
  expect(faults).toEqual([unread, unread, unread, '体重要大于0', '体重要大于0', undefined, undefined])
  // 12.5 leaves 0.5 when divided by 1, so it counts no things.
  expect(amountFault('数量', '12.5', { isWhole: true })).toBe('数量只能填整数')
  expect(amountFault('花费', '0', { from0: true })).toBeUndefined()
})
