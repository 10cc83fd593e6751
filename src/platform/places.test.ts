/*
 * Checks how points become addresses and how the two map requests differ when the service is lost.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { openApp } from '@tests/kit'
import { addressAt, findPlaces } from './places'

const chengdu = { latitude: 30.6598, longitude: 104.0633 }

// For Shanghai the city equals the province, which also fills in where the service names no city.
test.each([
  [chengdu, '四川省', '成都市'],
  [{ latitude: 31.23, longitude: 121.47 }, '上海市', '上海市'],
])('names the full city of a point', async (point, province, city) => {
  await openApp(pages.signIn)
  expect(await addressAt(point)).toMatchObject({ province, city })
})

test('a lost map service leaves the address empty, but fails a search', async () => {
  const { service } = await openApp(pages.signIn)
  service.drop('/v3/geocode/regeo')
  // `addressAt` catches the failure and gives empty texts; `findPlaces` lets it through.
  expect((await addressAt(chengdu)).city).toBe('')
  service.drop('/v3/assistant/inputtips')
  await expect(findPlaces('公园')).rejects.toThrow()
})
