/*
 * Checks the banner that opens the app: the app's own address is tried first, and the store
 * follows after two seconds unless the page's visibility changes meanwhile. Both tests start from
 * `tapBanner`, which has already used up the first call of `opened`.
 */
import { expect, test, vi } from 'vitest'
import { openAddress } from '@/platform/apps'
import { notices } from '@/platform/dialogs'
import { openComponent } from '@tests/kit'
import H5Page from './H5Page.vue'

async function tapBanner() {
  const opened = vi.fn()
  const app = await openComponent(H5Page, {}, { on: 'web', clock: '2026-05-01' })
  openAddress.answer(opened)
  await app.tap('APP内打开')
  expect(opened.mock.calls).toEqual([['quillmoor://']])
  return { app, opened }
}

test('the store opens where the app is not installed', async () => {
  const { app, opened } = await tapBanner()
  // One millisecond short of 2000, nothing more has been opened.
  await app.wait(1999)
  expect(opened).toHaveBeenCalledTimes(1)
  await app.wait(1)
  expect(opened.mock.lastCall).toEqual([expect.stringContaining('/cn/app/id')])
  expect(notices.loading).toBeUndefined()
})

test('whoever comes back from the app finds the shared page', async () => {
  const { app, opened } = await tapBanner()
  document.dispatchEvent(new Event('visibilitychange'))
  await app.wait(5000)
  expect(opened).toHaveBeenCalledTimes(1)
})
