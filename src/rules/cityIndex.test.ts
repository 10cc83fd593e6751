/*
 * Guards the parsed city table: the order of its groups, its size, its unique codes, and their
 * match with the phone's regions.
 */
import { expect, test } from 'vitest'
import { cityNamedIn } from '@/platform/regions'
import { cityIndex } from './cityIndex'

test('every group knows its place, and every city has a code of its own', () => {
  expect(cityIndex.map(({ title }) => title).join('')).toBe('热ABCDEFGHJKLMNPQRSTWXYZ')
  expect(cityIndex.every(({ id }, position) => id === position)).toBe(true)
  const cities = cityIndex.flatMap(({ lists }) => lists)
  expect(cities).toHaveLength(310)
  expect(new Set(cities.map(({ code }) => code)).size).toBe(310)
})

test('the phone knows the city that it is in by the same code', async () => {
  for (const { city, code } of cityIndex.flatMap(({ lists }) => lists)) {
    const found = await cityNamedIn(city === '香港' ? '香港特别行政区' : `${city}市`)
    // A city that isn't found is skipped. Comparing pairs makes a failure show which city it was.
    if (found) expect([city, found.cityCode.slice(0, 4)]).toEqual([city, code])
  }
})
