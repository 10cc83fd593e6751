/*
 * Sends small texts through `styleBody` and then `cleanHtml`, and checks the elements that come
 * out of it rather than the string.
 */
import { expect, test } from 'vitest'
import { cleanHtml } from '@/common/cleanHtml'
import { styleBody } from './body'

const draw = (html: string) => {
  const root = document.createElement('div')
  root.innerHTML = cleanHtml(styleBody(html))
  return root
}

test('bold words become headings and underlined ones stay so, whatever the case of the tags', () => {
  const body = draw('<P>先看<STRONG>配料表</STRONG></P><p><u>再看</u>价格</p>')
  expect(body.querySelector('h4')!.textContent).toBe('配料表')
  expect(body.querySelector('span')!.style.textDecoration).toBe('underline')
  expect(body.querySelector('p:last-child')!.textContent).toBe('再看价格')
})

test('what could harm readers is gone after the new look was given', () => {
  const body = draw(
    '<p onclick="steal()">好<script>steal()</scr' +
      'ipt></p><img src="x" onerror="steal()"><strong onmouseover=steal()>狗</strong>',
  )
  expect(body.innerHTML).not.toContain('steal')
  // The unquoted handler sits on a `strong` that becomes an `h4`, so cleaning has to come after
  // the renaming. Of the script not even its text stays.
  expect(body.textContent).toBe('好狗')
})
