/*
 * Pins the addresses a number turns into, building the expected ones from the settings' content
 * store.
 */
import { expect, test } from 'vitest'
import { settings } from '@/platform/settings'
import { digitImages } from './digitImages'

test('a number is written with one picture a character', () => {
  const at = (name: string) => settings.contentStore + name
  const pictures = digitImages('10.05')
  expect(pictures.res).toEqual(['1', '0', 'dian', '0', '5'].map((name) => at(`fonts/${name}.png?3`)))
  // Place 2 of '10.05' is the dot.
  expect(pictures.newFont[2]).toBe(at('pages/mine/leavl/dian.png'))
  expect(digitImages(0).resShallow).toEqual([at('fonts/0shallow.png')])
})
