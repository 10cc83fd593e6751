/*
 * Scrolls an input into view from above, past a 3000px paragraph, then back from the end, and
 * checks that neither the foot nor the head of the page covers it.
 */
import { expect, test } from 'vitest'
import { h } from 'vue'
import { openComponent, until } from '@tests/kit'
import AppPage from './AppPage.vue'

test('a field that comes into view stands clear of the bars', async () => {
  const app = await openComponent(() =>
    h(AppPage, null, {
      default: () => [
        h('p', { style: 'height: 3000px' }),
        h('input', { placeholder: '备注' }),
        h('p', '末尾'.repeat(999)),
      ],
      head: () => h('button', '全部'),
      foot: () => h('button', '提交'),
    }),
  )
  const field = await app.find('备注')
  const bar = (await app.find('提交')).closest('footer')!
  await until(() => {
    field.scrollIntoView({ block: 'nearest' })
    expect(field.getBoundingClientRect().bottom).toBeLessThanOrEqual(bar.getBoundingClientRect().top + 1)
  })
  const head = (await app.find('全部')).closest('header')!
  app.scroll('end')
  // `nearest` moves no further than it must: coming from the end, the field stops at the upper
  // edge, where the head could cover it.
  field.scrollIntoView({ block: 'nearest' })
  expect(field.getBoundingClientRect().top).toBeGreaterThanOrEqual(head.getBoundingClientRect().bottom - 1)
})
