/*
 * Types into a limited field and checks what is left of it.
 */
import { expect, test } from 'vitest'
import { openComponent } from '@tests/kit'
import FormField from './FormField.vue'

/**
 * One character to the eye, but eleven UTF-16 units.
 */
const family = '👨‍👩‍👧‍👦'

test('a limit counts characters as people see them, and takes back only what was typed', async () => {
  const app = await openComponent(FormField, { label: '昵称', modelValue: '', maxlength: 3, counter: true })
  await app.type('昵称', family.repeat(4))
  await app.see('3/3')
  await app.see('最多3个字，多出的1个字放不下')
  const field = app.screen.querySelector('input')!
  expect(field.value).toBe(family.repeat(3))

  // Five characters, with the cursor before the last two. These stay, which leaves room for one in
  // front: the first 豆.
  field.value = `豆${family}${family}豆豆`
  field.setSelectionRange(1 + family.length * 2, 1 + family.length * 2)
  field.dispatchEvent(new InputEvent('input', { bubbles: true }))
  expect(field.value).toBe('豆豆豆')
})
