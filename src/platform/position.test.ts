/*
 * Compares shifted points with known results to six decimals, about 5 cm, and checks that a
 * refusal gives undefined instead of an error.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { openApp } from '@tests/kit'
import { getPosition, toChineseMap } from './position'

// The last point lies west of the 72.004° limit, so it comes back unchanged. Beijing's latitude
// grows by about 0.0014°, some 150 m.
test.each([
  ['Shanghai', [31.1774276, 121.5272106], [31.17530398364597, 121.531541859215]],
  ['Shenzhen', [22.543847, 113.912316], [22.540796131694766, 113.9171764808363]],
  ['Beijing', [39.911954, 116.377817], [39.91334545536069, 116.38404722455657]],
  ['outside China', [48.8566, 2.3522], [48.8566, 2.3522]],
] as const)('moves a point of %s onto the Chinese map', (_, [latitude, longitude], expected) => {
  const point = toChineseMap({ latitude, longitude })
  expect(point.latitude).toBeCloseTo(expected[0], 6)
  expect(point.longitude).toBeCloseTo(expected[1], 6)
})

test('a refused position is no position', async () => {
  await openApp(pages.signIn)
  expect(await getPosition()).toBeUndefined()
})
