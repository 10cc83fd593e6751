/*
 * Holds back the requests of a tab and lets them go one by one, newest first, measuring the
 * buttons and inputs after each. Where a control first came into view is the mark it is held to.
 * Requests set off by an answer join the end of the pile and go next, until none is left.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { switchTab } from '@/platform/navigation'
import { openApp, settled, toursSeen, until } from './kit'

const tabs = [pages.salonTab, pages.showTab, pages.serviceTab, pages.shoppingTab, pages.mineTab]

test.each(tabs)('nothing moves under the finger on %s while its answers come in, the last one first', async (tab) => {
  const app = await openApp(pages.threePartyAgreement, { stored: toursSeen })
  const held: (() => void)[] = []
  app.answerAll((request) => new Promise((answer) => held.push(() => answer(app.service.fetch(request)))))
  switchTab(tab)
  await until(() => expect(held).not.toEqual([]))

  /** Where each control stood when it came into view. */
  const places = new Map<Element, number>()
  const moved = new Set<string>()
  let next: (() => void) | undefined
  do {
    // Nothing is let go in the first round, so places are also taken before any answer.
    next?.()
    await settled(50)
    for (const control of app.screen.querySelectorAll('button, input')) {
      const { top, height } = control.getBoundingClientRect()
      // The foot of a list goes on with its rows.
      const isEnd = control.textContent.startsWith('加载更多')
      if (!height || isEnd || control.closest('[inert]')) continue
      if (!places.has(control) && top < innerHeight) places.set(control, top)
      // First seen at 300, a control may stand at 310 but not at 311.
      if (Math.abs(top - (places.get(control) ?? top)) > 10) moved.add(control.textContent || control.outerHTML)
    }
  } while ((next = held.pop()))
  expect(places.size).toBeGreaterThan(5)
  expect([...moved]).toEqual([])
})
