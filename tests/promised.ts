import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { relaunch } from '@/platform/navigation'
import type { Destination } from '@/platform/navigation/route'
import { answerInText } from './sayings'
import { openApp, type TestApp, until } from './kit'

/**
 * A page, or something that is sent from it, with replies that hold no more than the service must tell. Their codes and
 * flags come as text.
 */
interface Frugal {
  name: string
  as?: number
  open: Destination
  /** The data of each reply, whole. Every other request goes to the local service. */
  replies: Record<string, unknown>
  /** What only helps the app: it must do without. */
  refused?: string[]
  /** What the person does there. */
  does?: (app: TestApp) => unknown
  sees: (string | RegExp)[]
  /** What has been sent by then, by path: the last body holds at least this. */
  sent?: Record<string, object>
}

export function doWithLittle(cases: Frugal[]) {
  test.each(cases)('$name needs no more than it is promised', async ({ as, open, replies, refused, ...expected }) => {
    const start = pages.threePartyAgreement
    const app = await openApp(start, { as })
    app.answerAll((request) => {
      const path = new URL(request.url).pathname.replace('/vmk', '')
      if (refused?.includes(path)) return Response.json({ code: 1, msg: '服务繁忙', data: null })
      if (path in replies) app.service.answer(path, replies[path])
      return answerInText(app.service, request)
    })
    app.open(open)
    // Nothing opens a tab on top of a page.
    if (app.route === start) relaunch(open)
    await expected.does?.(app)
    for (const text of expected.sees) await app.see(text)
    for (const [path, body] of Object.entries(expected.sent ?? {}))
      await until(() => expect(app.sent(path).at(-1)).toMatchObject(body))
  })
}
