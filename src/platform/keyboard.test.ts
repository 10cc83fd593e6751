/*
 * Plays a soft keyboard 300 px high and measures where the field, the written line and the tab bar
 * end up. Each test passes `before`, so that the app's handler is caught while it opens; calling
 * `keyboard` then does what a resized window would.
 */
import { expect, test } from 'vitest'
import { h } from 'vue'
import { pages } from '@/components/pages'
import { openApp, openComponent } from '@tests/kit'
import { onKeyboardHeight } from './keyboard'

/**
 * The handler that the app has registered last. Calling it with 0 puts the keyboard away.
 */
let keyboard: (height: number) => void
const before = () => onKeyboardHeight.answer((told) => (keyboard = told))

test('the field being typed in stays in view above the keyboard', async () => {
  const page = () => [h('p', { style: 'height: 700px' }), h('input', { 'aria-label': '备注', style: 'height: 40px' })]
  const app = await openComponent(page, {}, { before })
  const field = await app.find('备注')
  field.focus()
  keyboard(300)
  expect(field.getBoundingClientRect().bottom).toBeLessThanOrEqual(innerHeight - 300)
  keyboard(0)
  expect(app.screen.querySelector('.page')!.getBoundingClientRect().bottom).toBe(innerHeight)
})

test('so does the line that is written in a long text', async () => {
  const lines = Array.from({ length: 60 }, (_, place) => h('p', `第${place + 1}行`))
  const text = () => h('div', { role: 'textbox', 'aria-label': '正文', contenteditable: true }, lines)
  const app = await openComponent(text, {}, { before })
  const field = await app.find('正文')
  // The 26th of 60 lines, far enough down to lie where the keyboard will come.
  const line = field.children[25]!
  field.focus()
  getSelection()!.collapse(line.firstChild, 1)
  // Were the line higher up, the last check would hold without any scrolling.
  expect(line.getBoundingClientRect().bottom).toBeGreaterThan(innerHeight - 300)
  keyboard(300)
  expect(line.getBoundingClientRect().bottom).toBeLessThanOrEqual(innerHeight - 300)
})

test('the tab bar stays behind the keyboard', async () => {
  const app = await openApp(pages.shoppingTab, { stored: { shopBoot: true }, before })
  const entry = await app.find('园区')
  const { top } = entry.getBoundingClientRect()
  keyboard(300)
  expect(entry.getBoundingClientRect().top).toBe(top)
})
