/*
 * Swipes between columns and taps while the pager is still sliding, to see that the tap counts for
 * the column coming in.
 */
import { expect, test } from 'vitest'
import { h, ref } from 'vue'
import { openComponent, until } from '@tests/kit'
import { press } from '@tests/person'
import ColumnPager from './ColumnPager.vue'

test('a column that slides in after a swipe has the tap that comes meanwhile, and stays', async () => {
  const current = ref(0)
  const columns = ['一', '二', '三']
  const { screen } = await openComponent(() =>
    h(ColumnPager, { modelValue: current.value, 'onUpdate:modelValue': (column) => (current.value = column) }, () =>
      columns.map((name, column) => h('p', { inert: column !== current.value, style: 'height: 300px' }, name)),
    ),
  )
  const pager = screen.querySelector('p')!.parentElement!
  const width = pager.clientWidth
  // Both directions, and both ways in which a swipe can end for the page.
  for (const [from, to, end] of [
    [0, 1, 'cancel'],
    [1, 0, 'lift'],
  ] as const) {
    expect(current.value).toBe(from)
    const swipe = press(pager)
    // To a later column the finger goes left: (0 - 1) * 100 = -100.
    swipe.move((from - to) * 100, 0)
    swipe[end]()
    const ended = new Promise((resolve) => pager.addEventListener('scrollend', resolve, { once: true }))
    pager.scrollTo({ left: to * width, behavior: 'smooth' })
    // The tap has to fall into the slide, so it waits until a twentieth of the width is covered.
    await until(() => expect(Math.abs(pager.scrollLeft - from * width)).toBeGreaterThan(width / 20))
    const tap = press(pager)
    // The press alone makes the incoming column current, before the finger lifts.
    expect(current.value).toBe(to)
    tap.lift()
    await ended
    await until(() => expect([current.value, pager.scrollLeft]).toEqual([to, to * width]))
  }
})
