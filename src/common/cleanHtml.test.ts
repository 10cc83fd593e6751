/*
 * Compares the cleaned HTML with exact strings, so both what is removed and how the remaining
 * styles are rewritten count.
 */
import { expect, test } from 'vitest'
import { cleanHtml } from './cleanHtml'

// Styles are read back through the browser's parser, so a shorthand arrives as its single
// properties: background leaves a background-color, font leaves four entries. A line-height
// without a unit is bounded by 3, one with a unit by 3em, as min() can't mix the two.
test.each([
  ['a script', '<p>汪<script>alert(1)</script></p>', '<p>汪</p>'],
  ['a handler', '<img src="/cat.png" onerror="alert(1)">', '<img src="/cat.png">'],
  ['a drawing with code', '<svg><a xlink:href="javascript:alert(1)"><text>x</text></a></svg>', ''],
  [
    'a link that runs code',
    '<a href="java\tscript:alert(1)">喵</a>',
    '<a target="_blank" rel="noopener noreferrer">喵</a>',
  ],
  ['a frame', '<iframe src="https://example.com"></iframe>好', '好'],
  ['a form', '<form action="/pay"><input name="card"><button>付款</button></form>', '付款'],
  [
    'a cover over the page',
    '<div class="fixed inset-0" style="position:fixed;inset:0;color:red">x</div>',
    '<div style="color: red">x</div>',
  ],
  [
    'a style that loads',
    '<p style="background:url(https://example.com/seen)">x</p>',
    '<p style="background-color: initial">x</p>',
  ],
  [
    'a size that fills the screen',
    '<p style="font-size:9999px;line-height:99">x</p><p style="font:20px/calc(900px) serif">x</p>',
    '<p style="font-size: min(9999px, 48px); line-height: min(99, 3)">x</p><p style="font-size: min(20px, 48px); font-style: normal; font-weight: normal; line-height: min(calc(900px), 3em)">x</p>',
  ],
  [
    'a text or a table that grows without end',
    '<font style="font-size:larger"><font style="font-size:larger">x</font></font><table height="99999"></table>',
    '<font style="font-size: 1em"><font style="font-size: 1em">x</font></font><table></table>',
  ],
])('%s is taken out', (_, written, drawn) => {
  expect(cleanHtml(written)).toBe(drawn)
})

// The style is written just as the hook rebuilds it, with a blank after the colon and no closing
// semicolon; otherwise the texts would differ.
test('headings, lists, pictures and colours stay', () => {
  const article =
    '<h4>喂养</h4><ul><li><strong>早餐</strong></li></ul><p style="text-align: center"><img src="https://example.com/a.png" alt="猫"></p>'
  expect(cleanHtml(article)).toBe(article)
})
