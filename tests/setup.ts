import { afterEach, beforeEach, expect, vi } from 'vitest'
import { render } from 'vue'
import { personChanges } from '@/common/changes'
import { patience } from '@/common/reply'
import { resetAbilities } from '@/platform/ability'
import { notices } from '@/platform/dialogs'
import { motion } from '@/platform/navigation/pages'
import { send } from '@/platform/network'
import { settings } from '@/platform/settings'
import { removeAll } from '@/platform/storage'
import { opened } from './opened'
// It takes hold of the clock when it is loaded: of the real one, as long as no test has stopped it.
import 'virtua/vue'

// Vue too: when it first draws, it sets the timer that ends its wait for the browser's tools. Until then it keeps every page.
render(null, document.createElement('div'))

/** Around every test: all of them share a few pages, and what one leaves behind would meet the next. */

beforeEach(() => {
  resetAbilities()
  motion.duration = 0
  patience.waits = [10, 10, 10]
})

afterEach(async () => {
  await opened.close?.()
  opened.close = undefined
  document.body.replaceChildren()
  notices.toast = notices.loading = undefined
  // An app that is closed may still ask for something: refused, it would lead the next test to the login page.
  send.answer(() => new Promise(() => {}))
  removeAll()
  // Nobody remembers what the person of this test has done.
  personChanges.value++
  settings.buildKind = 'app'
  vi.useRealTimers()
  const faults = opened.services.splice(0).flatMap((service) => service.faults)
  expect(faults, 'The app has sent what the remote service knows nothing of').toEqual([])
})
