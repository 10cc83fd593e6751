import { rm } from 'node:fs/promises'
import { build, type Plugin, preview } from 'vite'
import type { TestProject } from 'vitest/node'

declare module 'vitest' {
  interface ProvidedContext {
    address: string
  }
}

/** Lets a road move the time of the local service on, which runs in this process: `POST /clock?minutes=30`. */
const clock: Plugin = {
  name: 'clock',
  configurePreviewServer({ middlewares }) {
    let ahead = 0
    const now = Date.now
    const real = Date
    Date.now = () => now() + ahead
    globalThis.Date = new Proxy(real, {
      construct: (_, given) => (given.length ? Reflect.construct(real, given) : new real(Date.now())),
    })
    middlewares.use('/clock', (request, response) => {
      ahead += Number(new URL(request.url!, 'http://clock').searchParams.get('minutes')) * 60_000
      response.end()
    })
  },
}

/** Builds the app and serves it with its local service, as `npm start` does. */
export default async function serve(project: TestProject) {
  // Several runs at once each have their own.
  const outDir = `node_modules/.roads/${process.pid}`
  // The test runner's own value would bring the libraries' checks for developers into the build.
  const { NODE_ENV } = process.env
  process.env.NODE_ENV = 'production'
  await build({ logLevel: 'warn', build: { outDir, emptyOutDir: true } })
  process.env.NODE_ENV = NODE_ENV
  const server = await preview({ logLevel: 'warn', preview: { port: 4300 }, build: { outDir }, plugins: [clock] })
  project.provide('address', server.resolvedUrls!.local[0])
  return async () => {
    await server.close()
    await rm(outDir, { recursive: true })
  }
}
