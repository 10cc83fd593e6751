/*
 * Checks the text shown for a deed and its points, and that `onClosePop` is called once, with 1,
 * after 2000 ms.
 */
import { expect, test, vi } from 'vitest'
import { openComponent } from '@tests/kit'
import PopType from './PopType.vue'

// Type 2 with 0 points reads 发布成功, while type 1 names even 0 points.
test.each([
  [1, 1, '撒狗粮+1成长值'],
  [1, 0, '撒狗粮+0成长值'],
  [2, 2, '评论+2成长值'],
  [2, 0, '发布成功'],
  [3, 10, '发布+10成长值'],
])('a deed of type %i with %i points reads %s', async (type, score, text) => {
  const onClosePop = vi.fn()
  const app = await openComponent(PopType, { type, score, onClosePop }, { clock: '2026-05-01' })
  expect(app.screen.innerText).toContain(text)
  await app.wait(1999)
  expect(onClosePop).not.toHaveBeenCalled()
  await app.wait(1)
  expect(onClosePop).toHaveBeenCalledExactlyOnceWith(1)
})
