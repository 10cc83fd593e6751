/*
 * Runs one deletion over plain, emoji, mixed and empty texts.
 */
import { expect, test } from 'vitest'
import { deleteLast } from './emoji'

// '😀好' has three units: cutting two would halve the emoji, so one goes.
test.each([
  ['你好😀', '你好'],
  ['😀😁', '😀'],
  ['你好吗', '你'],
  ['😀好', '😀'],
  ['好', ''],
  ['', ''],
])('"%s" becomes "%s"', (text, left) => {
  expect(deleteLast(text)).toBe(left)
})
