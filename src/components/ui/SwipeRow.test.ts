/*
 * Puts two rows with two buttons each on a page and drags them by px, negative to the left.
 * Whether a row is open is read from where its text stands on the screen, not from any state of
 * the component. As that position may change late, most checks wait with `until`.
 */
import { expect, test, vi } from 'vitest'
import { h } from 'vue'
import { topPage } from '@/platform/navigation/pages'
import { found } from '@service/common/endpoint'
import { openComponent, until } from '@tests/kit'
import SwipeRow from './SwipeRow.vue'

async function openRows() {
  const run = vi.fn<(name: string) => Promise<void> | undefined>()
  const open = vi.fn()
  const row = (name: string) =>
    h(SwipeRow, { buttons: ['取消\n置顶', '删除'].map((label) => ({ label, run: () => run(name) })) }, () =>
      h('p', { style: 'height: 60px', onClick: open }, name),
    )
  const app = await openComponent(() => [row('三花大王'), row('阿布')])
  const texts = [...app.screen.querySelectorAll('p')]
  // Counts as open once the text's left edge lies more than 60 px outside the window, so a row
  // that has only begun to move is not listed.
  const openNames = () => texts.filter((text) => text.getBoundingClientRect().left < -60).map((text) => text.innerText)
  const swipe = async (index: number, distance: number) => app.drag(found(texts[index]), distance, 0)
  return { app, run, open, swipe, openNames }
}

test('who hears the list hears what belongs to a row behind it', async () => {
  const { app } = await openRows()
  expect(app.screen.textContent).toMatch(/三花大王\s*取消\s*置顶\s*删除\s*阿布\s*取消\s*置顶\s*删除/)
})

test('a swipe beyond 40 px opens a row and closes the other; less than 20 px closes it', async () => {
  const { swipe, openNames } = await openRows()
  // 30 px stays short of the 40 that open a row; 45 is enough.
  await swipe(0, -30)
  expect(openNames()).toEqual([])
  await swipe(0, -45)
  await until(() => expect(openNames()).toEqual(['三花大王']))
  await swipe(1, -200)
  await until(() => expect(openNames()).toEqual(['阿布']))
  await swipe(1, -30)
  await swipe(1, 60)
  await until(() => expect(openNames()).toEqual([]))
})

test('an open row closes when something else is touched, or the page is scrolled', async () => {
  const { swipe, openNames } = await openRows()
  const scroller = topPage()!.scroller!
  // Without something tall on the page, `scrollTo` below would have nothing to scroll.
  scroller.firstElementChild!.append(Object.assign(document.createElement('div'), { style: 'height: 2000px' }))
  // A press without movement on the other row, then a scroll. Each round must end with the row
  // closed, since the next one opens it anew.
  for (const depart of [() => swipe(1, 0), () => scroller.scrollTo(0, 50)]) {
    await swipe(0, -60)
    await until(() => expect(openNames()).toEqual(['三花大王']))
    await depart()
    await until(() => expect(openNames()).toEqual([]))
  }
})

test('a tap on an open row only closes it', async () => {
  const { app, open, swipe, openNames } = await openRows()
  await swipe(0, -60)
  await until(() => expect(openNames()).toEqual(['三花大王']))
  const tap = async () => {
    await swipe(0, 0)
    // The click is sent by hand after the press. `detail: 1` marks it as coming from a pointer; a
    // click made by the keyboard has 0.
    app.screen.querySelector('p')!.dispatchEvent(new MouseEvent('click', { detail: 1, bubbles: true }))
  }
  await tap()
  await until(() => expect(openNames()).toEqual([]))
  // The first tap is used up by closing the row; only the second reaches the text's own handler.
  expect(open).not.toHaveBeenCalled()
  await tap()
  expect(open).toHaveBeenCalledOnce()
})

test('a row closes when what its button does has ended', async () => {
  const { app, run, swipe, openNames } = await openRows()
  let end = () => {}
  // The promise stays pending until `end()`, which gives time to see the row still open after
  // `run` was called. Its executor runs at once, so `end` is already the real `resolve` by then.
  run.mockReturnValueOnce(new Promise((resolve) => (end = resolve)))
  await swipe(1, -60)
  await app.tap('取消置顶', 1)
  await until(() => expect([run.mock.calls, openNames()]).toEqual([[['阿布']], ['阿布']]))
  end()
  await until(() => expect(openNames()).toEqual([]))
  // Its button would be focused again when the app comes back from the background, and open the row.
  expect(document.activeElement).toBe(document.body)
})
