/*
 * Types into the code field and checks what it shows and when it tells the code.
 */
import { expect, test, vi } from 'vitest'
import { openComponent } from '@tests/kit'
import CodeInput from './CodeInput.vue'

test('the code is told each time it is complete', async () => {
  const onVerificationCode = vi.fn()
  const app = await openComponent(CodeInput, { onVerificationCode })
  await app.type('验证码', 'A7')
  await app.see('A 7')
  expect(onVerificationCode).not.toHaveBeenCalled()
  // Deleting the last character tells nothing; typing another completes the code a second time.
  for (const text of ['A7K2', 'A7K', 'A7K3']) await app.type('验证码', text)
  await app.see('A 7 K 3')
  expect(onVerificationCode.mock.calls).toEqual([['A7K2'], ['A7K3']])
})
