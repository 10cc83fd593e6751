/*
 * Pulls a list down by finger and checks where it comes to rest and how often it asks for a
 * refresh. The handler gets an `end` function, and the list stays pulled until that is called, so
 * the tests decide how long a refresh lasts.
 */
import { expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { h } from 'vue'
import { comeUp, secondTap } from '@/platform/secondTap'
import { openComponent } from '@tests/kit'
import PullList from './PullList.vue'

async function openList(props = {}) {
  const onRefresh = vi.fn<(end: (delay?: number) => void) => void>()
  const app = await openComponent(
    () =>
      h('div', { style: 'height: 300px' }, [
        h(PullList, { ...props, onRefresh }, () => h('p', { style: 'height: 900px' }, '动态')),
      ]),
    {},
    { clock: '2026-05-01' },
  )
  const list = app.screen.querySelector('p')!.parentElement!
  // The vertical shift, read from the transform matrix.
  const offset = () => new DOMMatrix(list.style.transform).m42
  return { app, list, offset, refreshes: onRefresh }
}

// 98 px spring back, 100 px refresh, and a longer pull rests at the same 50 px. A larger
// `distance` asks for more than 120 px, and `swiping` turns the pull off.
test.each([
  { finger: 18, rest: 0, refreshes: 0 },
  { finger: 98, rest: 0, refreshes: 0 },
  { finger: 100, rest: 50, refreshes: 1 },
  { finger: 240, rest: 50, refreshes: 1 },
  { finger: 120, distance: 80, rest: 0, refreshes: 0 },
  { finger: 120, swiping: true, rest: 0, refreshes: 0 },
])('a pull: %o', async ({ finger, rest, refreshes: expected, ...props }) => {
  const { app, list, offset, refreshes } = await openList(props)
  await app.drag(list, 0, finger)
  await app.wait(100)
  expect([offset(), refreshes.mock.calls.length]).toEqual([rest, expected])
})

test('one refresh runs at a time and rests until it has ended', async () => {
  const { app, list, offset, refreshes } = await openList()
  await app.drag(list, 0, 120)
  // Time alone doesn't end a refresh, so the second pull asks for none.
  await app.wait(5000)
  await app.drag(list, 0, 120)
  await app.wait(100)
  expect([offset(), refreshes.mock.calls.length]).toEqual([50, 1])
  // Ends the refresh that is running; only then can another pull start one.
  refreshes.mock.lastCall?.[0]()
  await app.wait(0)
  expect(offset()).toBe(0)
  await app.drag(list, 0, 120)
  await app.wait(100)
  expect(refreshes).toHaveBeenCalledTimes(2)
})

test('a list that has just come up is pulled from where the finger begins to move', async () => {
  const { app, list, offset, refreshes } = await openList()
  // Long enough for the whole test to count as just after the list came up.
  secondTap.within = 100_000
  await userEvent.click(list)
  comeUp()
  await app.drag(list, 0, 100)
  await app.wait(100)
  // The same 100 px refresh a list that has been there for a while; here part of the way isn't
  // counted.
  expect([offset(), refreshes.mock.calls.length]).toEqual([0, 0])
  await app.drag(list, 0, 240)
  await app.wait(100)
  expect([offset(), refreshes.mock.calls.length]).toEqual([50, 1])
})

test('a finger in the middle of the list pulls nothing', async () => {
  const { app, list, offset, refreshes } = await openList()
  // Away from the top, a downward drag belongs to scrolling.
  list.scrollTop = 200
  await app.drag(list, 0, 240)
  await app.wait(100)
  expect([offset(), refreshes.mock.calls.length]).toEqual([0, 0])
})
