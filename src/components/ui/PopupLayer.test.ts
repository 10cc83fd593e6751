/*
 * Opens and closes the panel on a set clock and records each event in `told`, so both the order
 * and the moment of events can be compared. Panels are opened through `show` or from the start by
 * `showPop`, and closed by mask, method or back key.
 */
import { h } from 'vue'
import { beforeEach, expect, test } from 'vitest'
import { motion } from '@/platform/navigation/pages'
import { openComponent } from '@tests/kit'
import PopupLayer from './PopupLayer.vue'

beforeEach(() => {
  // The waits below are measured against this duration, which the pages share; another value would
  // shift every moment checked.
  motion.duration = 260
})

async function openPanel(props = {}) {
  const told: unknown[][] = []
  let panel!: InstanceType<typeof PopupLayer>
  const app = await openComponent(
    () =>
      h(
        PopupLayer,
        {
          ...props,
          // Vue calls the ref with null when the panel goes, which must not replace the instance.
          ref: (instance: unknown) => instance && (panel = instance as typeof panel),
          onColseEm: (...values) => told.push(['colseEm', ...values]),
          onIsClose: (...values) => told.push(['isClose', ...values]),
          onCloseCallBack: (...values) => told.push(['closeCallBack', ...values]),
          onChange: (...values) => told.push(['change', ...values]),
        },
        () => '分享给朋友',
      ),
    {},
    { clock: '2026-05-01' },
  )
  // A mask that is fading out is still in the document but counts as gone.
  const mask = () => app.screen.querySelector<HTMLElement>('.bg-black\\/50:not(.mask-leave-active)')
  const isOpen = () => !app.screen.querySelector('[role=dialog]')!.hasAttribute('inert')
  return { app, panel, told, mask, isOpen }
}

test('a tap on the mask slides the panel out and tells each step in order', async () => {
  const { app, panel, told, mask, isOpen } = await openPanel()
  panel.show()
  await app.wait(99)
  // Shortly after `show` neither the panel nor the mask is there to be tapped.
  expect([isOpen(), mask()]).toEqual([false, null])
  await app.wait(201)
  expect(isOpen()).toBe(true)
  mask()!.click()
  // These two come with the tap itself, the other two only when the panel has slid out.
  expect(told).toEqual([
    ['colseEm', true],
    ['isClose', '1123123123'],
  ])
  await app.wait(300)
  expect(told.slice(2)).toEqual([
    ['closeCallBack', null],
    ['change', false],
  ])
  expect([isOpen(), mask()]).toEqual([false, null])
})

test.each([50, 200])('a close asked for %i ms after the opening follows once the panel is there', async (moment) => {
  const { app, panel, told, mask, isOpen } = await openPanel()
  panel.show()
  await app.wait(moment)
  panel.close()
  await app.wait(299 - moment)
  // 299 ms after the opening the panel is there, but the close has told nothing yet and the mask
  // is already unwanted.
  expect([isOpen(), mask(), told]).toEqual([true, null, []])
  await app.wait(301)
  expect([isOpen(), told]).toEqual([
    false,
    [
      ['colseEm', true],
      ['closeCallBack', null],
      ['change', false],
    ],
  ])
})

test('a panel asked for again before an early close follows stays', async () => {
  const { app, panel, told, mask, isOpen } = await openPanel()
  panel.show()
  await app.wait(150)
  panel.close()
  // The second `show` takes back the close that was waiting, so no event comes at all.
  panel.show()
  await app.wait(600)
  expect([isOpen(), !!mask(), told]).toEqual([true, true, []])
})

test('the back key closes an open panel instead of the page', async () => {
  const { app, isOpen } = await openPanel({ showPop: true })
  await app.wait(300)
  expect(app.back()).toBe(true)
  // Lets Vue bring the document up to date.
  await app.wait(0)
  expect(isOpen()).toBe(false)
  // With the panel closed, the back key finds nothing more to close.
  expect(app.back()).toBe(false)
})

test('a panel asked for again on its way out comes back', async () => {
  const { app, panel, told, isOpen } = await openPanel({ showPop: true })
  await app.wait(300)
  panel.close()
  await app.wait(100)
  panel.show()
  await app.wait(300)
  // The start of the close was told, but its end isn't, since the panel never got out.
  expect([isOpen(), told]).toEqual([true, [['colseEm', true]]])
})

test('a panel can stay open when its mask is tapped', async () => {
  const { app, told, mask, isOpen } = await openPanel({ showPop: true, autoClose: false })
  await app.wait(300)
  mask()!.click()
  await app.wait(300)
  expect([isOpen(), told]).toEqual([true, []])
})

test('a panel without mask leaves the page in use', async () => {
  const { app, mask, isOpen } = await openPanel({ showPop: true, isMaskShow: false })
  await app.wait(300)
  expect([isOpen(), mask()]).toEqual([true, null])
})
