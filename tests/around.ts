import { expect, vi } from 'vitest'
import { personChanges } from '@/common/changes'
import { patience } from '@/common/patience'
import { resetAbilities } from '@/platform/ability'
import { notices } from '@/platform/dialogs'
import { motion } from '@/platform/navigation/pages'
import { send } from '@/platform/network'
import { secondTap } from '@/platform/secondTap'
import { settings } from '@/platform/settings'
import { removeAll } from '@/platform/storage'
import { opened } from './opened'

/** Around every app that a test opens: all of them share a few pages, and what one leaves behind would meet the next. */

export function prepareApp() {
  resetAbilities()
  motion.duration = secondTap.within = 0
  // A busy machine isn't a connection that hangs.
  Object.assign(patience, { waits: [10, 10, 10], questions: 600_000, silence: 600_000 })
}

export async function closeApp() {
  await opened.close?.()
  opened.close = undefined
  document.body.replaceChildren()
  notices.toast = notices.loading = undefined
  notices.said = ''
  // An app that is closed may still ask for something: refused, it would lead the next test to the sign-in page.
  send.answer(() => new Promise(() => {}))
  removeAll()
  // Nobody remembers what the person of this test has done.
  personChanges.value++
  settings.buildKind = 'app'
  // What waits for its next try finds nobody whom it was for. The next test may begin as the same person. What waits by a
  // stopped clock waits for ever.
  if (!vi.isFakeTimers()) await new Promise((resolve) => setTimeout(resolve, patience.waits[0]! + 5))
  vi.useRealTimers()
  const faults = opened.services.splice(0).flatMap((service) => service.faults)
  expect(faults, 'The app has sent what the remote service knows nothing of').toEqual([])
}
