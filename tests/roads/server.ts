import type { IncomingMessage } from 'node:http'
import { preview } from 'vite'
import { afterAll, beforeAll, beforeEach, inject } from 'vitest'
import { found } from '../../service/common/endpoint'

/** The built app and a local service of its own for each file of roads: none meets what another has left behind. */
let server: Awaited<ReturnType<typeof preview>>

async function start(port = 0) {
  const place = { port, strictPort: port > 0 }
  server = await preview({ logLevel: 'warn', preview: place, build: { outDir: inject('built') } })
}

beforeAll(() => start())
// A second try would meet what the first has bought.
beforeEach(({ task }) => (task.result?.retryCount ? startAnew() : undefined))
afterAll(() => server.close())

/** A new service on the same address, as after `npm start`: it knows nothing of what was done before. */
export async function startAnew() {
  const { port } = new URL(serverAddress())
  await server.close()
  await start(Number(port))
}

export const serverAddress = () => found(server.resolvedUrls?.local[0])

/** Loses the files of the app with such a name, until the function that it gives is called. */
export function loseFiles(name: RegExp) {
  const lose = ({ url, socket }: IncomingMessage) => void (name.test(url ?? '') && socket.destroy())
  server.httpServer.prependListener('request', lose)
  return () => void server.httpServer.off('request', lose)
}

// The service runs in this process, so its clock is the one here.
const RealDate = Date
let ahead = 0
globalThis.Date = new Proxy(RealDate, {
  construct: (_, given) => (given.length ? Reflect.construct(RealDate, given) : new RealDate(Date.now())),
  get: (_, name) => (name === 'now' ? () => RealDate.now() + ahead : Reflect.get(RealDate, name)),
})

/** Moves the time of the service on. The phones keep theirs. */
export function passTime(minutes: number) {
  ahead += minutes * 60_000
}
