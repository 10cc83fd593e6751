import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { confirm, type Question } from '@/platform/dialogs'
import { relaunch } from '@/platform/navigation'
import type { Destination } from '@/platform/navigation/route'
import { enter } from '@/common/session'
import { signInAs } from '@service/areas/signIn'
import { found } from '@service/common/endpoint'
import { openApp, settled, type TestApp, toursSeen, until } from './kit'
import { type Name, readText } from './person'
import { askAs } from './service'

type Ask = ReturnType<typeof askAs>

/** Something that people write or choose, and go on at once while its answer takes its time. */
export interface Deed {
  name: string
  as?: number
  /** Where it is done; by a question, where that depends on what the service holds. */
  on: Destination | ((ask: Ask, app: TestApp) => Promise<Destination>)
  /** Writes this value into the form, or chooses it. */
  write: (app: TestApp, value: string) => unknown
  /** The button that sends a form. A choice is sent by its tap. */
  send?: Name
  values: [first: string, second: string]
  /** The path of the request that changes something. */
  path: string
  /** Whether a request on this path only asks. Such are answered at once. */
  asks?: (sent: { type?: number }) => boolean
  /** What the service holds of it: after a change the last value, of new things all. */
  held: (ask: Ask, app: TestApp) => Promise<unknown>
  /** It makes something new each time, so both are held in the end. */
  creates?: boolean
  /** It can be done once only, so the first value stays. */
  once?: boolean
}

const below = pages.threePartyAgreement

/** Keeps every request that changes something on this path waiting, until the returned function is called. */
function jam(app: TestApp, { path, asks }: Deed) {
  const releases: (() => void)[] = []
  let isOver = false
  app.answerAll(async (request) => {
    const isMeant = new URL(request.url).pathname.endsWith(path) && !asks?.(await request.clone().json())
    if (isMeant && !isOver) releases.push(app.service.hold(path))
    return app.service.fetch(request)
  })
  return () => {
    isOver = true
    releases.forEach((release) => release())
  }
}

/**
 * Each deed on a slow line, by somebody who doesn't wait. What he wanted last is what the service holds in the end, no
 * sentence on his way was false, and nothing of his goes out in the name of the next person.
 */
export function outliveHaste(deeds: Deed[]) {
  const named = (some: Deed[]) => some.map((deed) => [deed.name, deed] as const)
  const forms = deeds.filter(({ send }) => send)

  async function begin(deed: Deed) {
    const { as, on, send } = deed
    const app = await openApp(below, { as, stored: toursSeen })
    const questions: string[] = []
    confirm.answer(async ({ content, action }: Question) => {
      questions.push(content)
      return action ? action() : true
    })
    const ask = askAs(app.service, as ?? 0)
    const page = typeof on === 'function' ? await on(ask, app) : on
    // Forms lead back to where they were opened. Whatever else may be a tab.
    if (send) app.open(page)
    else relaunch(page)
    const arrived = () => until(() => expect(app.service.held).toBeGreaterThan(0))
    return { app, page, questions, release: jam(app, deed), arrived, ask }
  }

  const holdsIt = async ({ held, creates, once, values }: Deed, ask: Ask, app: TestApp) => {
    const now = await held(ask, app)
    if (creates) expect(now).toEqual(expect.arrayContaining(values))
    else expect(now).toEqual(values[once ? 0 : 1])
  }

  test.each(named(forms))('%s stands still while it is sent', async (_, deed) => {
    const { app, release, arrived } = await begin(deed)
    await deed.write(app, deed.values[0])
    await app.tap(deed.send!)
    await arrived()
    // A comment beside it is another thing, which its own key sends.
    const written = ':is(input, textarea:not([enterkeyhint=send]), [role=switch])'
    const fields = [...app.screen.querySelectorAll(`.page:not([inert]) ${written}`)]
    // Whatever lies under a popup is out of reach, too.
    const popup = app.screen.querySelector('[role=dialog]:not([inert])') ?? app.screen
    expect(fields.filter((field) => popup.contains(field) && !field.closest('[inert]'))).toEqual([])
    release()
    await until(() => expect(app.service.held).toBe(0))
  })

  test.each(named(deeds))('%s, and then on at once', async (_, deed) => {
    const { app, page, questions, release, arrived, ask } = await begin(deed)
    const { write, send, values, once } = deed
    await write(app, values[0])
    if (send) {
      await app.tap(send)
      await arrived()
      // He leaves without waiting, past whatever lies over the page, and opens it anew.
      await until(() => {
        if (app.route === below) return
        app.back()
        throw new Error('He is still there')
      })
      expect(questions.filter((question) => /还没有(提交|发布)/.test(question))).toEqual([])
      if (!once) app.open(page)
    }
    if (!once) {
      await write(app, values[1])
      if (send) await app.tap(send)
    }
    release()
    await until(() => holdsIt(deed, ask, app))
    await settled(200)
    await holdsIt(deed, ask, app)
    expect(readText(app.screen)).not.toContain('网络出错')
  })

  test.each(named(deeds))('%s never goes out for the next person', async (_, deed) => {
    const { as = 0, write, send, values, path } = deed
    const { app } = await begin(deed)
    await write(app, values[0])
    app.service.drop(path, { always: true })
    if (send) await app.tap(send)
    const next = found(app.service.world.people[as === 1 ? 2 : 1])
    const { token } = signInAs(app.service.world, next)
    enter(token, next.id)
    relaunch(below)
    app.service.heal(path)
    await settled(200)
    expect(app.service.requests.filter((request) => request.path === path && request.token === token)).toEqual([])
  })
}
