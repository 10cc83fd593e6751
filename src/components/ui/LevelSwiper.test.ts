/*
 * Drives the level cards and the card row beneath them by finger, keyboard, timer and page. The
 * durations are chosen for each test: short where a turn has to finish, very long where a card
 * must be caught on its way.
 */
import { expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { h, ref } from 'vue'
import { openComponent, until } from '@tests/kit'
import CardSwiper from './CardSwiper.vue'
import LevelSwiper from './LevelSwiper.vue'

/**
 * `num` is where a level ends. With 800 points the first two are done, the third runs to 3000 - 1
 * = 2999, and the fourth begins at 3000.
 */
const cards = [200, 800, 3000, 10000].map((num, id) => ({ id, num, imgUrl: '' }))

test('each level card tells how far the user is', async () => {
  const active = vi.fn()
  const app = await openComponent(() =>
    h(LevelSwiper, { list: cards, experience: 800, level: 3, duration: 50, onActive: active }),
  )
  const lines = [...app.screen.querySelectorAll('li')].map((card) => card.textContent!.trim())
  expect(lines).toEqual(['已完成升级', '已完成升级', '800/2999', '3000分时可升级'])

  const row = await app.find('第1张，共4张')
  // To the right there is no card before the first, and this row doesn't loop, so nothing is told.
  await app.drag(row, 200, 0)
  expect(active).not.toHaveBeenCalled()
  await app.drag(row, -200, 0)
  expect(active).toHaveBeenCalledExactlyOnceWith(1)
})

test('a row turns by itself, on older iPhones too, and stands still while somebody is at it', async () => {
  const change = vi.fn()
  const app = await openComponent(() =>
    h(CardSwiper<(typeof cards)[0]>, {
      list: cards,
      imgKey: 'imgUrl',
      loop: true,
      interval: 50,
      duration: 10,
      onChange: change,
    }),
  )
  const row = app.screen.querySelector('ul')!
  // Hides the method of the prototype, as in browsers that don't have it; the row has to turn
  // without it.
  Object.assign(row, { checkVisibility: undefined })
  change.mockClear()
  await until(() => expect(change).toHaveBeenCalled())
  // The focus goes to the element around the row, which counts as somebody being at it.
  while (document.activeElement !== row.parentElement) await userEvent.tab()
  change.mockClear()
  // Time for four turns at an interval of 50 ms.
  await new Promise((resolve) => setTimeout(resolve, 200))
  expect(change).not.toHaveBeenCalled()
  // Who goes on by finger isn't at it any more, though it keeps the focus.
  const point = (pointerType: string) =>
    document.body.dispatchEvent(new PointerEvent('pointerdown', { pointerType, bubbles: true }))
  point('touch')
  await until(() => expect(change).toHaveBeenCalled())
  // A screen reader presses without a pointer.
  point('mouse')
  document.body.click()
  change.mockClear()
  await new Promise((resolve) => setTimeout(resolve, 200))
  // The focus never moved, yet it holds the row again after a press that wasn't by finger.
  expect(change).not.toHaveBeenCalled()
})

test('a looping row follows its page and goes on from the first card to the last', async () => {
  const current = ref(2)
  const change = vi.fn()
  const app = await openComponent(() =>
    h(CardSwiper<(typeof cards)[0]>, {
      list: cards,
      imgKey: 'imgUrl',
      loop: true,
      dots: true,
      duration: 50,
      current: current.value,
      'onUpdate:current': (index: number) => (current.value = index),
      onChange: change,
    }),
  )
  // The page changes the index itself; the row must follow before the drag, or the drag would
  // start from the third card.
  current.value = 0
  const row = await app.find('第1张，共4张')
  await app.drag(row, 200, 0)
  expect(current.value).toBe(3)
  expect(change).toHaveBeenLastCalledWith(cards[3])
  // The dot is tapped only when the last card has arrived in its place.
  await until(() => expect(row.querySelectorAll('li')[3]?.style.transform).toContain('translateX(0%)'))
  await app.tap('第2张')
  expect(current.value).toBe(1)
})

test('a card can still be opened while it is leaving', async () => {
  const opened = vi.fn()
  const app = await openComponent(() =>
    h(
      CardSwiper<(typeof cards)[0]>,
      { list: cards, imgKey: 'imgUrl', dots: true, duration: 60_000 },
      { default: ({ index }: { index: number }) => h('button', { class: 'size-full', onClick: () => opened(index) }) },
    ),
  )
  // Measured before the turn, while the first card is at rest.
  const { x, y, width, height } = app.screen.querySelector('li')!.getBoundingClientRect()
  await app.tap('第2张')
  document.elementFromPoint(x + width / 2, y + height / 2)!.dispatchEvent(new MouseEvent('click', { bubbles: true }))
  expect(opened).toHaveBeenCalledWith(0)
})
