import { afterAll, expect, test, vi } from 'vitest'
import { networkError } from '@/common/ajax'
import { relaunch } from '@/platform/navigation'
import { topPage } from '@/platform/navigation/pages'
import { send } from '@/platform/network'
import { openApp } from './kit'
import { allPages } from './pages'

const reply = (body: object) => () => Response.json(body)

const answers: [name: string, answer: () => Response][] = [
  ['a refusal', reply({ code: 1, msg: '服务繁忙' })],
  ['the error page of a gateway', () => new Response('<h1>Bad gateway</h1>', { status: 502 })],
  [
    'no answer',
    () => {
      throw new TypeError('Failed to fetch')
    },
  ],
  ['no data', reply({ code: 0, data: null })],
  ['empty data', reply({ code: 0, data: {} })],
  ['broken rows', reply({ code: 0, data: { data: [{}, null], date: [{}, null], page: {} } })],
]

const faults: string[] = []
const listening = new AbortController()

/** Before the test runner, which would stop at the first. Pictures that don't load tell it here too, and are no fault. */
function catchFault(event: Event) {
  if (!(event instanceof ErrorEvent || event instanceof PromiseRejectionEvent)) return
  event.preventDefault()
  event.stopImmediatePropagation()
  const problem = 'reason' in event ? event.reason : event.error
  if (problem !== networkError) faults.push(String(problem?.stack ?? problem))
}
addEventListener('error', catchFault, { capture: true, signal: listening.signal })
addEventListener('unhandledrejection', catchFault, { capture: true, signal: listening.signal })
afterAll(() => listening.abort())

const parts = 'svg, img, input, textarea, canvas'

/** Throws as long as the page under the title bar is empty, or waits for something. */
function checkShown(page: Element) {
  const shown = [...page.querySelectorAll<HTMLElement>('*')].filter((part) => !part.closest('header'))
  if (!shown.some((part) => part.matches(parts) || part.innerText?.trim())) throw new Error('It is blank')
  if (page.querySelector('[aria-label="正在加载"]')) throw new Error('It loads for ever')
}

test.each(answers)('every page stands when all that it asks for gets %s', async (_, answer) => {
  for (const method of ['error', 'warn'] as const)
    vi.spyOn(console, method).mockImplementation((...texts) => faults.push(texts.map(String).join(' ')))
  const app = await openApp('/pages_mine/aaaa/aaaa')
  let asked = 0
  send.answer(async () => {
    asked++
    return answer()
  })

  /** The page is drawn, and its last answers have led to no further requests. */
  async function settled() {
    for (let before = -1; before !== asked || !topPage()?.component;) {
      before = asked
      for (let turn = 0; turn < 3; turn++) await new Promise((resolve) => setTimeout(resolve))
    }
  }

  const broken: string[] = []
  for (const route of allPages) {
    relaunch(route)
    await settled()
    const page = app.screen.querySelector('.page')!
    await vi.waitFor(() => checkShown(page), 10_000).catch((problem) => faults.push(problem.message))
    for (const fault of faults.splice(0)) broken.push(`${route}: ${fault}`)
  }
  expect(broken).toEqual([])
})
