import { expect, test } from 'vitest'
import { chartScale } from './chartScale'

test.each([
  [[0, 0], false, [0, 0.25]],
  [[120, 0, 860], false, [0, 250, 500, 750, 1000]],
  [[100], false, [0, 25, 50, 75, 100]],
  [[11.2, 11.5, 11.9], true, [10.5, 11, 11.5, 12]],
  [[6.1, 11.6], true, [0, 5, 10, 15]],
  [[0.2], true, [0.19, 0.1925, 0.195, 0.1975, 0.2]],
])('the scale over %j (near: %j) reads %j', (values, near, lines) => {
  expect(chartScale(values, near)).toEqual(lines)
})
