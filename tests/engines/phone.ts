import { build } from 'vite'
import { vi } from 'vitest'
import type { Name } from '../person'
import { serverAddress } from '../roads/server'
import type { Engine } from './engine'

/** The eyes of the other tests, as one script for the built app. */
async function packEyes() {
  const lib = { entry: 'tests/person.ts', name: 'person', formats: ['iife' as const] }
  const packed = await build({ configFile: false, logLevel: 'warn', build: { write: false, minify: false, lib } })
  if (!Array.isArray(packed)) throw new Error('Vite watches in place of building')
  return packed.flatMap(({ output }) => output).find((file) => file.type === 'chunk')!.code
}

/**
 * What the page gets beside the eyes: a list of what went wrong, and an album with one picture in place of the system's
 * window, which no driver can reach.
 */
const equipment = `(() => {
  window.complaints = []
  const complain = (problem) => complaints.push(String(problem?.stack ?? problem))
  console.error = (...words) => words.forEach(complain)
  addEventListener('error', ({ error }) => error && complain(error))
  addEventListener('unhandledrejection', ({ reason }) => complain(reason))
  HTMLInputElement.prototype.showPicker = async function () {
    const canvas = Object.assign(document.createElement('canvas'), { width: 300, height: 200 })
    canvas.getContext('2d').fillRect(0, 0, 200, 100)
    const picture = await new Promise((resolve) => canvas.toBlob(resolve))
    const album = new DataTransfer()
    album.items.add(new File([picture], 'photo.png', { type: picture.type }))
    this.files = album.files
    this.dispatchEvent(new Event('change'))
  }
})()`

const screen = `document.querySelector('.phone')`

/** The middle of a control, once it has come to rest. */
const middleOf = (name: string) => `(async () => {
  for (let last; ; await new Promise(requestAnimationFrame)) {
    const { left, top, width, height } = person.reach(${screen}, ${name}).hit.getBoundingClientRect()
    const now = [left + width / 2, top + height / 2].map(Math.round)
    if (String(now) === String(last)) return now
    last = now
  }
})()`

/** Opens the built app. A person there sees, taps and types by the engine's own events. */
export async function takePhone(engine: Engine) {
  await engine.open(serverAddress())
  await engine.read(`(${equipment}, (0, eval)(${JSON.stringify(await packEyes())}), true)`)

  const until = <Value>(check: () => Promise<Value>) => vi.waitFor(check, { timeout: 20_000, interval: 50 })
  const written = (name: Name) => (typeof name === 'string' ? JSON.stringify(name) : String(name))

  async function tap(name: Name) {
    const [x, y] = (await until(() => engine.read(middleOf(written(name))))) as number[]
    const actions = [
      { type: 'pointerMove', x, y },
      { type: 'pointerDown', button: 0 },
      { type: 'pointerUp', button: 0 },
    ]
    await engine.act([{ type: 'pointer', id: 'finger', actions }])
  }

  return {
    tap,
    /** Types into the field with this name. "\n" is the Enter key. */
    async type(name: Name, text: string) {
      await tap(name)
      const keys = [...text.replaceAll('\n', '\uE007')]
      const actions = keys.flatMap((value) => [
        { type: 'keyDown', value },
        { type: 'keyUp', value },
      ])
      await engine.act([{ type: 'key', id: 'keyboard', actions }])
    },
    see: (text: Name) =>
      until(async () => {
        const shown = await engine.read(`person.readText(${screen})`)
        const isSeen = typeof text === 'string' ? String(shown).includes(text) : text.test(String(shown))
        if (!isSeen) throw new Error(`"${text}" can't be seen. On the screen: ${shown}`)
      }),
    /** Leads the app to another page, as a link does. */
    complaints: () => engine.read('complaints'),
  }
}
