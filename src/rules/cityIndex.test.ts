import { expect, test } from 'vitest'
import { cityIndex } from './cityIndex'

test('every group knows its place, and every city has a code of its own', () => {
  expect(cityIndex.map(({ title }) => title).join('')).toBe('热ABCDEFGHJKLMNPQRSTWXYZ')
  expect(cityIndex.every(({ id }, position) => id === position)).toBe(true)
  const cities = cityIndex.flatMap(({ lists }) => lists)
  expect(cities).toHaveLength(310)
  expect(new Set(cities.map(({ code }) => code)).size).toBe(310)
})
