/*
 * Packs the helpers for the page into one script, runs it in the opened app, and offers what a
 * person does there as calls through the engine. Taps and looks are tried again for up to a
 * minute. The script is lost with the document, so takePhone has to be called again after another
 * address is opened.
 */
import { build } from 'vite'
import { vi } from 'vitest'
import type { Name } from '../person'
import { serverAddress } from '../roads/server'
import type { Engine } from './engine'

/** `page.ts` as one script. */
async function packPage() {
  const lib = { entry: 'tests/engines/page.ts', name: 'page', formats: ['iife' as const] }
  const packed = await build({ configFile: false, logLevel: 'warn', build: { write: false, minify: false, lib } })
  if (!Array.isArray(packed)) throw new Error('Vite watches in place of building')
  return packed.flatMap(({ output }) => output).find((file) => file.type === 'chunk')!.code
}

/** Opens the built app. A person there sees, taps and types by the engine's own events. */
export async function takePhone(engine: Engine, link = '') {
  await engine.open(serverAddress() + link)
  // An indirect eval runs in the global scope, so the script's `page` is there for the later
  // expressions.
  await engine.read(`(0, eval)(${JSON.stringify(await packPage())})`)

  const until = <Value>(check: () => Promise<Value>) => vi.waitFor(check, { timeout: 60_000, interval: 50 })
  // Gives the name as JavaScript source: a string in quotes, a pattern between its slashes.
  const written = (name: Name) => (typeof name === 'string' ? JSON.stringify(name) : String(name))

  const tap = (name: Name) =>
    until(async () => {
      const [x, y] = (await engine.read(`page.aim(${written(name)})`)) as number[]
      const actions = [
        { type: 'pointerMove', x, y },
        { type: 'pointerDown', button: 0 },
        { type: 'pointerUp', button: 0 },
      ]
      await engine.act([{ type: 'pointer', id: 'finger', actions }])
      // The control may move between aim() and the click. The page then holds the click back, and
      // the error makes until() aim anew.
      if (!(await engine.read('page.wasHit()'))) throw new Error(`"${name}" moved away from the finger`)
    })

  return {
    tap,
    /** Types into the field with this name. "\n" is the Enter key. */
    async type(name: Name, text: string) {
      await tap(name)
      // Spreading splits the text by code points, so an emoji of two UTF-16 units stays one key.
      const actions = [...text.replaceAll('\n', '\uE007')].flatMap((value) => [
        { type: 'keyDown', value },
        { type: 'keyUp', value },
      ])
      await engine.act([{ type: 'key', id: 'keyboard', actions }])
    },
    see: (text: Name) => until(() => engine.read(`page.see(${written(text)})`)),
    seeCover: () => until(() => engine.read('page.seeCover()')),
    complaints: () => engine.read('page.complaints'),
  }
}
