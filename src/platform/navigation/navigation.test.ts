import { expect, test } from 'vitest'
import { openApp } from '@tests/kit'
import { back, open, switchTab } from '.'

test('routes resolve against the page on top', async () => {
  const app = await openApp('/pages/shopping/shopping')
  open('../login/Login?pageType=1')
  expect(app.route).toBe('/pages/login/Login?pageType=1')
  back()
  switchTab('/pages/salon/salon')
  expect(app.route).toBe('/pages/salon/salon')
})
