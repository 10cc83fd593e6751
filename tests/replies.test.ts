/*
 * Opens the pages of each area while every request gets the same unhelpful answer, and collects
 * what goes wrong instead of stopping at the first failure. The window listeners, the mocked
 * console and the check of the screen all push into one shared list, `faults`. The test empties it
 * after each page and notes path and answer beside each entry, so that one run names the failing
 * combinations together.
 */
import { afterAll, expect, test, vi } from 'vitest'
import { storage } from '@/common/storage'
import { pages } from '@/components/pages'
import { relaunch } from '@/platform/navigation'
import { openApp, settled, toursSeen, until } from './kit'
import { isForDoctors, pagesByArea } from './pages'
import { leaveTraces, wayTo } from './ways'

const reply = (body: object) => () => Response.json(body)

const answers: Record<string, () => Response> = {
  refused: reply({ code: 1, msg: '服务繁忙' }),
  'an error page of the gateway': () => new Response('<h1>Bad gateway</h1>', { status: 502 }),
  // It throws where the others return, because `fetch` gives no response at all when the network
  // fails.
  lost() {
    throw new TypeError('Failed to fetch')
  },
  'without data': reply({ code: 0, data: null }),
  'of empty data': reply({ code: 0, data: {} }),
  'of broken rows': reply({ code: 0, data: { data: [{}, null], date: [{}, null], page: {} } }),
}

const faults: string[] = []
const listening = new AbortController()

/** Before the test runner, which would stop at the first. Pictures that don't load tell it here too, and are no fault. */
function catchFault(event: Event) {
  if (!(event instanceof ErrorEvent || event instanceof PromiseRejectionEvent)) return
  event.preventDefault()
  event.stopImmediatePropagation()
  // An error event carries `error`, a rejection `reason`. Either may be something other than an
  // Error, or nothing at all: without a stack, the value itself becomes the text.
  const problem = 'reason' in event ? event.reason : event.error
  faults.push(String(problem?.stack ?? problem))
}
addEventListener('error', catchFault, { capture: true, signal: listening.signal })
addEventListener('unhandledrejection', catchFault, { capture: true, signal: listening.signal })
afterAll(() => listening.abort())

/**
 * Text counts for its direct parent only and must be more than white space, so a wrapper isn't
 * seen merely because it holds other elements.
 */
const isSeen = (part: Element) =>
  part.checkVisibility() &&
  (part.matches('svg, img, input, textarea, canvas') ||
    [...part.childNodes].some((node) => node instanceof Text && node.data.trim()))

/** Throws as long as the page under its title is empty, or waits for something. */
function checkShown(page: Element) {
  // What lies in a header is left out: the title alone would otherwise make a blank page pass.
  if (![...page.querySelectorAll('*')].some((part) => !part.closest('header') && isSeen(part)))
    throw new Error('It is blank')
  if (page.querySelector('[aria-label="正在加载"]')) throw new Error('It loads for ever')
}

test.each(pagesByArea)('the pages of %s stand, whatever their requests get', async (_, paths) => {
  for (const method of ['error', 'warn'] as const)
    vi.spyOn(console, method).mockImplementation((...texts) => faults.push(texts.map(String).join(' ')))
  const app = await openApp(pages.threePartyAgreement, { stored: toursSeen, before: leaveTraces })
  const broken: string[] = []
  for (const [name, answer] of Object.entries(answers)) {
    app.answerAll(answer)
    for (const path of paths) {
      // Set before the page opens, so that it finds the right role from its first moment on.
      storage.set('isDoctor', isForDoctors(path))
      relaunch(wayTo(path, app.service.world))
      await settled()
      await until(() => checkShown(app.screen.querySelector('.page')!)).catch(({ message }) => faults.push(message))
      // `splice(0)` empties the list while reading it, so that no fault is told again for the next
      // page.
      for (const fault of faults.splice(0)) broken.push(`${path}, where every answer is ${name}: ${fault}`)
    }
  }
  expect(broken).toEqual([])
})
