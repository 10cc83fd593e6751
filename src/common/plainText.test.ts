/*
 * Checks what plainText strips, what it keeps, and its speed on long input.
 */
import { expect, test } from 'vitest'
import { plainText } from './plainText'

test.each([
  ['<p>三花&nbsp;下水</p>\n<img src="a.png">啦', '三花下水啦'],
  ['3 < 5 & 猫', '3 < 5 & 猫'],
])('"%s" reads "%s"', (html, text) => {
  expect(plainText(html)).toBe(text)
})

test.each(['&', '<', '&;<', '<>&'])('a long text of "%s" takes no time', (mark) => {
  const begin = performance.now()
  // Searching onward from each unclosed mark would take quadratic time.
  plainText(mark.repeat(300_000))
  expect(performance.now() - begin).toBeLessThan(1000)
})
