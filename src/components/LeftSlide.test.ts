/*
 * Swipes a row sideways and checks where it comes to rest, and what its delete button hands over.
 */
import { h } from 'vue'
import { expect, test, vi } from 'vitest'
import { openComponent } from '@tests/kit'
import LeftSlide from './LeftSlide.vue'

test.each([
  [-20, 0],
  [-30, -110],
  [-200, -110],
  [60, 0],
])('a swipe of %i px leaves the row at %i px', async (distance, offset) => {
  const onDelItem = vi.fn()
  const app = await openComponent(() =>
    h(LeftSlide, { item: { id: 7 }, dataTransit: 'notice', onDelItem }, () => h('p', '您的包裹已发货')),
  )
  const row = app.screen.querySelector('p')!.parentElement!
  await app.drag(row, distance, 0)
  // `m41` is the horizontal shift in pixels: swipes of -30 and -200 both end at -110, while -20
  // falls back to 0.
  await vi.waitFor(() => expect(new DOMMatrix(row.style.transform).m41).toBe(offset))
  if (!offset) return
  await app.tap('删除')
  expect(onDelItem).toHaveBeenCalledWith({ item: { id: 7 }, data: 'notice' })
})
