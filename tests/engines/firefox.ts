/*
 * Starts a headless Firefox on a fresh profile and drives it as an Engine over one WebSocket. Each
 * command carries its own number, and the answer with the same number settles the promise that
 * waits for it. The session has to exist before the window is made, and the later commands for the
 * page name that window's context.
 */
import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { WebSocket } from 'ws'
import { type Engine, start } from './engine'

interface Answer {
  id?: number
  type: string
  message?: string
  result?: unknown
}

/** Firefox speaks the newer, two-way WebDriver by itself. */
export async function startFirefox(width: number, height: number): Promise<Engine> {
  const profile = await mkdtemp(join(tmpdir(), 'firefox-'))
  // Port 0 leaves the choice to the system, so the address has to be read from what Firefox
  // prints.
  const program = await start(
    'firefox-esr',
    ['--headless', '--no-remote', '--profile', profile, '--remote-debugging-port=0'],
    /BiDi listening on (ws:\S+)/,
  )
  const socket = new WebSocket(`${program.said}/session`)
  await new Promise((resolve, reject) => socket.once('open', resolve).once('error', reject))

  const waiting = new Map<number, (answer: Answer) => void>()
  socket.on('message', (data) => {
    const answer: Answer = JSON.parse(String(data))
    if (answer.id) waiting.get(answer.id)?.(answer)
  })
  // Counted up before use, so the first id is 1. An id of 0 would count as none when its answer
  // arrives.
  let last = 0
  async function ask<Result>(method: string, params: object) {
    const id = ++last
    const answer = await new Promise<Answer>((resolve) => {
      waiting.set(id, resolve)
      socket.send(JSON.stringify({ id, method, params }))
    })
    waiting.delete(id)
    if (answer.type === 'error') throw new Error(`${method}: ${answer.message}`)
    return answer.result as Result
  }

  await ask('session.new', { capabilities: {} })
  // The window that is there already never has the focus.
  const { context } = await ask<{ context: string }>('browsingContext.create', { type: 'window' })
  await ask('browsingContext.setViewport', { context, viewport: { width, height } })

  return {
    async open(url) {
      await ask('browsingContext.navigate', { context, url, wait: 'complete' })
    },
    async back() {
      await ask('browsingContext.traverseHistory', { context, delta: -1 })
    },
    async read(expression) {
      // The value travels as JSON text: a point comes as "[225,40]" and is parsed below. An
      // expression that gives undefined has no text, and read() gives undefined too.
      const answer = await ask<{ result?: { value?: string }; exceptionDetails?: { text: string } }>(
        'script.evaluate',
        {
          expression: `(async () => JSON.stringify(await (${expression})))()`,
          awaitPromise: true,
          target: { context },
        },
      )
      if (answer.exceptionDetails) throw new Error(answer.exceptionDetails.text)
      return answer.result?.value && JSON.parse(answer.result.value)
    },
    async act(actions) {
      await ask('input.performActions', { context, actions })
    },
    async close() {
      // An error here must not keep the rest from being cleared away. The profile goes last, when
      // the program has ended and writes to it no more.
      await ask('browser.close', {}).catch(() => {})
      await program.stop()
      await rm(profile, { recursive: true, force: true })
    },
  }
}
