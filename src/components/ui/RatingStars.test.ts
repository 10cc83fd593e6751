/*
 * The score goes back in through `onUpdate:value`, as with `v-model:value`, so caption and score
 * can be checked together.
 */
import { expect, test, vi } from 'vitest'
import { h, ref } from 'vue'
import { openComponent } from '@tests/kit'
import RatingStars from './RatingStars.vue'

test('a tap rates, and the caption follows the score', async () => {
  const score = ref(0)
  const change = vi.fn()
  const app = await openComponent(() =>
    h(RatingStars, {
      heading: '店铺满意度',
      value: score.value,
      'onUpdate:value': (stars: number) => (score.value = stars),
      onChange: change,
    }),
  )
  await app.gone('满意 ')
  await app.tap('一般')
  await app.see('一般')
  await app.tap('一般')
  expect(score.value).toBe(3)
  // Tapping the chosen star again keeps 3 and still reports a change.
  expect(change.mock.calls).toEqual([[3], [3]])
})
