/*
 * Opens the app with an unfinished purchase and a token that no longer holds, and follows the
 * clock: still the splash after 3 seconds, the sign-in page after 4.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import type { Purchase } from '@/components/payment/purchases'
import { firstPages } from '@/routes'
import { openApp } from '@tests/kit'

test('where a purchase was cut short, an expired sign-in asks for the next one after the splash, not on it', async () => {
  const clock = '2026-05-13 10:20'
  const purchase: Purchase = {
    id: 'cut short',
    person: 1001,
    kind: 'goods',
    brings: 'goods',
    sent: {},
    orders: [1],
    stage: { name: 'waiting' },
    changed: Date.parse(clock),
  }
  const stored = { token: 'expired', salonBoot: true, purchases: [purchase] }
  const app = await openApp(firstPages.splash, { clock, stored })
  // The code of later pages comes meanwhile. With the network back, they ask for everything anew.
  await import('@/components/payment/endings')
  // Wakes the purchase's own requests while the splash is showing; their failure must not open the
  // sign-in early.
  dispatchEvent(new Event('online'))
  await app.wait(3000)
  expect(app.route).toBe(firstPages.splash)
  await app.wait(1000)
  await app.at(pages.signIn)
  // Five more seconds give a late redirect the chance to show itself.
  await app.wait(5000)
  await app.at(pages.signIn)
  app.back()
  await app.at(pages.salonTab)
})
