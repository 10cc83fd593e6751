import { expect, test } from 'vitest'
import { h } from 'vue'
import { openComponent } from '@tests/kit'
import { onKeyboardHeight } from './keyboard'

test('the field being typed in stays in view above the keyboard', async () => {
  let keyboard: (height: number) => void = () => {}
  const page = () => [h('p', { style: 'height: 700px' }), h('input', { 'aria-label': '备注', style: 'height: 40px' })]
  const app = await openComponent(page, {}, { before: () => onKeyboardHeight.answer((told) => (keyboard = told)) })
  const field = await app.find('备注')
  field.focus()
  keyboard(300)
  expect(field.getBoundingClientRect().bottom).toBeLessThanOrEqual(innerHeight - 300)
  keyboard(0)
  expect(app.screen.querySelector('.page')!.getBoundingClientRect().bottom).toBe(innerHeight)
})
