/*
 * Runs texts and terms through the marking: case is ignored but kept in the mark, signs like `.`
 * and `(` stand for themselves, tags are plain text, and a blank term marks nothing.
 */
import { expect, test } from 'vitest'
import { openComponent } from '@tests/kit'
import MarkedText from './MarkedText.vue'

test.each([
  ['Cat food for cats', 'cat', ['Cat', 'cat']],
  ['a.b, not axb', 'a.b', ['a.b']],
  ['(见图) & 更多', '(', ['(']],
  ['<b>粗</b>', 'b', ['b', 'b']],
  ['没有要找的', ' ', []],
  ['我的 柯基 爱散步', '柯基 爱', ['柯基 爱']],
])('in "%s" "%s" is marked as it is written', async (text, term, marked) => {
  const app = await openComponent(MarkedText, { text, term })
  await app.see(text)
  expect(Array.from(app.screen.querySelectorAll('mark'), (mark) => mark.textContent)).toEqual(marked)
})
