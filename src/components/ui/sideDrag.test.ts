/*
 * Drags with a real mouse through the browser, as both the scrolling and the click that follows a
 * drag matter here.
 */
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { pages } from '@/components/pages'
import { openApp } from '@tests/kit'

test('a mouse drags a row that is wider than its page, and chooses nothing by that', async () => {
  const app = await openApp(pages.visitTime)
  await app.see('约满')
  const days = app.screen.querySelector<HTMLElement>('[role=tablist]')!
  const [chosen, , , other] = days.children
  // Pulling the fourth day onto the first moves the row to the left.
  await userEvent.dragAndDrop(other!, chosen!)
  expect(days.scrollLeft).toBeGreaterThan(100)
  expect(chosen!.ariaSelected).toBe('true')
})
