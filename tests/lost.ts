import { expect, test } from 'vitest'
import { isInDoubt } from '@/common/openTries'
import { patience, pause } from '@/common/patience'
import { pages } from '@/components/pages'
import { notices } from '@/platform/dialogs'
import { relaunch } from '@/platform/navigation'
import { topPage } from '@/platform/navigation/pages'
import { openApp, type TestApp, until } from './kit'
import { holds, type Name, readText } from './person'
import { askAs } from './service'

/** Something that people create, change, delete or pay. */
interface Deed {
  name: string
  as?: number
  /** Opens its form and fills it in, ready to be sent. */
  open: (app: TestApp) => unknown
  /** The button that sends it, or all taps that this takes. */
  send: Name | ((app: TestApp) => unknown)
  /** The path of the request that changes something. */
  path: string
  /** How many of it the service holds; of a change or a deletion, how often it has come about. */
  count: (ask: ReturnType<typeof askAs>) => Promise<number>
  /** Whether the screen tells of the success: by these words, or by something else. */
  done: Name | ((app: TestApp) => boolean)
  /** It can be done once only, such as a change or a deletion: no older twin is made before. */
  once?: boolean
  /** What another phone sends at the same moment, where it differs: it must never pass for what was lost. */
  other?: Other
}

type Other = object | ((app: TestApp) => object)
type Answer = Parameters<TestApp['answerAll']>[0]

/** What a weak network does to a request. */
interface Loss {
  /** Late: a gateway has given up, and the service does the work two seconds after that. */
  arrives: boolean | 'late'
  lasts: boolean
  /** Sent by another phone in its place, as far as it differs. */
  other?: Other
}

const losses: Record<string, Loss> = {
  'the request': { arrives: false, lasts: false },
  'the answer': { arrives: true, lasts: false },
  'the answer, and then the network': { arrives: true, lasts: true },
  'the patience of a gateway': { arrives: 'late', lasts: false },
}

/** What can befall a deed. */
const lossesOf = ({ other }: Deed): Record<string, Loss> => ({
  ...losses,
  ...(other && { 'the request, as another phone sends its own,': { arrives: false, lasts: false, other } }),
})

/** Two seconds where the app waits for as long as it does for people: between its last two looks. */
function lateness() {
  const [last = 0, ...before] = patience.waits.toReversed()
  return before.reduce((sum, wait) => sum + wait, last / 20)
}

/** `heal` ends it; `settled`: what was late has arrived. */
export function lose(app: TestApp, path: string, { arrives, lasts, other }: Loss) {
  const work: Answer = (request) => app.service.fetch(request)
  let isLost = false
  let late: Promise<unknown> | undefined
  app.answerAll(async (request) => {
    const isMeant = !isLost && new URL(request.url).pathname.endsWith(path)
    if (!isMeant && !(isLost && lasts)) return work(request)
    isLost = true
    if (isMeant && arrives === 'late') {
      late = pause(lateness()).then(() => work(request))
      return Response.json({ code: 504, msg: 'Gateway Timeout' }, { status: 504 })
    }
    const sent = isMeant && other && (await request.clone().json())
    if (isMeant && arrives) await work(request)
    if (sent) {
      const own = typeof other === 'function' ? other(app) : other
      await work(new Request(request, { body: JSON.stringify({ ...sent, ...own }) }))
    }
    throw new TypeError('Failed to fetch')
  })
  return { heal: () => app.answerAll(work), settled: async () => void (await late) }
}

/** What is deleted leaves with the tap, whatever becomes of it: this is so once the service has answered. */
export const isGone =
  (words: string) =>
  ({ screen }: TestApp) =>
    !isInDoubt(topPage()!) && !readText(screen).includes(words)

/**
 * Loses each deed in every way that a weak network can. However it goes, it ends with exactly one, and the person is told
 * the truth all along; neither a twin that was there before nor what another phone makes is ever taken for it.
 */
export function outliveLosses(deeds: Deed[]) {
  const cases = deeds.flatMap((deed) =>
    Object.entries(lossesOf(deed)).map(([lost, loss]) => [`${deed.name}: ${lost}`, deed, loss] as const),
  )
  test.each(cases)('%s is lost', async (_, { as, open, send, path, count, done, once }, loss) => {
    const app = await openApp(pages.threePartyAgreement, { as })
    const ask = askAs(app.service, as ?? 0)
    const sendIt = () => (typeof send === 'function' ? send(app) : app.tap(send))
    const said = () => readText(app.screen)
    const isDone = () => (typeof done === 'function' ? done(app) : holds(said(), done))
    const finished = () => until(() => expect(isDone(), said()).toBe(true))
    if (!once) {
      await open(app)
      await sendIt()
      await finished()
      notices.toast = undefined
      relaunch(pages.threePartyAgreement)
      // The words of the first success fade away; they must not stand for the second.
      if (typeof done !== 'function') await until(() => expect(holds(said(), done)).toBe(false))
    }
    const wanted = (await count(ask)) + (loss.other ? 2 : 1)
    await open(app)
    const network = lose(app, path, loss)
    // What tells of the success may be gone by the next look.
    let ended = false
    for (let tries = 0; tries < 3 && !ended; tries++) {
      await sendIt()
      await until(() => expect((ended = isDone()) || notices.toast?.text.includes('网络出错'), said()).toBe(true))
      if (ended) expect(await count(ask)).toBe(wanted)
      else notices.toast = undefined
      network.heal()
    }
    if (!ended) await finished()
    await network.settled()
    expect(await count(ask)).toBe(wanted)
  })
}
