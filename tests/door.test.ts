/*
 * Opens the pages of each area other than signin with an expired token, and goes back once
 * wherever that leads to the sign-in. Paths that still show the sign-in afterwards are gathered,
 * so a failure names all of an area together.
 */
import { expect, test } from 'vitest'
import { isSigningIn } from '@/common/session'
import { storage } from '@/common/storage'
import { pages } from '@/components/pages'
import { relaunch } from '@/platform/navigation'
import { topPage } from '@/platform/navigation/pages'
import { send } from '@/platform/network'
import { openApp } from './kit'
import { pagesByArea } from './pages'
import { wayTo } from './ways'

test.each(pagesByArea.filter(([area]) => area !== 'signin'))(
  'whoever has been signed out can decline to sign in again on the pages of %s',
  async (_, paths) => {
    const app = await openApp(pages.threePartyAgreement)
    let asked = 0
    send.answer((request) => {
      asked++
      return app.service.fetch(request)
    })

    /** The page is drawn, and its last answers have led to no further requests. */
    async function settled() {
      // Starting from -1 makes at least one round of waiting run, even if the page asks for
      // nothing.
      for (let before = -1; before !== asked || !topPage()?.component;) {
        before = asked
        for (let turn = 0; turn < 5; turn++) await new Promise((resolve) => setTimeout(resolve, 2))
      }
    }

    const traps: string[] = []
    for (const path of paths) {
      // Stored anew for each path, whatever the page before has left there.
      storage.set('token', 'expired')
      storage.set('userId', 1001)
      relaunch(wayTo(path, app.service.world))
      await settled()
      if (!isSigningIn()) continue
      app.back()
      await settled()
      if (isSigningIn()) traps.push(path)
    }
    expect(traps).toEqual([])
  },
)
