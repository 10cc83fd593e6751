/*
 * Checks the phone rules from both sides, with numbers they must take and near misses they must
 * turn down.
 */
import { expect, test } from 'vitest'
import { canBeCalled, firstNumber, phoneFault } from './phone'

/**
 * Eight digits follow each prefix, so 13 ends up too short and 1380 too long.
 */
const prefixes = (text: string) => text.split(' ').map((prefix) => `${prefix}00000000`)

test('knows the number ranges of the carriers', () => {
  const good = prefixes('130 139 140 141 144 149 150 153 155 159 162 165 167 170 178 180 189 190 193 195 199')
  const bad = prefixes('120 142 143 154 160 163 164 168 179 194 13 1380')
  // A good number yields undefined, so filtering by fault leaves nothing.
  expect(good.filter(phoneFault)).toEqual([])
  expect(bad.filter((phone) => phoneFault(phone) !== '请输入正确的手机号码')).toEqual([])
  expect(phoneFault('')).toBe('手机号码不能为空')
})

test('a courier can call mobile phones and landlines, however they are written', () => {
  expect(
    ['13800138000', '138 0013 8000', '0571-87654321', '(0571)87654321', '010 87654321', '87654321'].filter(canBeCalled),
  ).toHaveLength(6)
  expect(['1380013800', '138001380001', '0571', '23800138000', '12345'].filter(canBeCalled)).toEqual([])
})

// Ten or twelve digits dial nothing, as no run is cut to fit, and a landline needs at least seven
// digits after its area code.
test.each([
  ['0571-87654321 转 801', '0571-87654321'],
  ['0571-8123456-801', '0571-8123456'],
  ['138 0013 8000 / 13900139000', '138 0013 8000'],
  ['400-820-8820', '400-820-8820'],
  ['1380013800', undefined],
  ['138001380001', undefined],
  ['0571-876543', undefined],
])('who calls a store at "%s" dials %s', (written, dialled) => expect(firstNumber(written)).toBe(dialled))
