import { build, preview } from 'vite'
import type { TestProject } from 'vitest/node'

declare module 'vitest' {
  interface ProvidedContext {
    address: string
  }
}

/** Builds the app and serves it with its local service, as `npm start` does. */
export default async function serve(project: TestProject) {
  const outDir = 'node_modules/.roads'
  // The test runner's own value would bring the libraries' checks for developers into the build.
  const { NODE_ENV } = process.env
  process.env.NODE_ENV = 'production'
  await build({ logLevel: 'warn', build: { outDir, emptyOutDir: true } })
  process.env.NODE_ENV = NODE_ENV
  const server = await preview({ logLevel: 'warn', preview: { port: 4300 }, build: { outDir } })
  project.provide('address', server.resolvedUrls!.local[0])
  return () => server.close()
}
