/*
 * Compares the lines of a scale, from below, with those expected.
 */
import { expect, test } from 'vitest'
import { chartScale } from './chartScale'

// For 11.2 to 11.9 the room is 0.595, a quarter of 1.295 is about 0.32, and the step becomes 0.5:
// from 10.5 to 12.
test.each([
  [
    [0, 0],
    [0, 0.25],
  ],
  [
    [120, 0, 860],
    [0, 250, 500, 750, 1000],
  ],
  [
    [11.2, 11.5, 11.9],
    [10.5, 11, 11.5, 12],
  ],
  [
    [6.1, 11.6],
    [0, 5, 10, 15],
  ],
  [[0.2], [0.19, 0.1925, 0.195, 0.1975, 0.2]],
])('the scale over %j reads %j', (values, lines) => {
  expect(chartScale(values)).toEqual(lines)
})
