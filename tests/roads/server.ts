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
  await build({ logLevel: 'warn', build: { outDir, emptyOutDir: true } })
  const server = await preview({ logLevel: 'warn', preview: { port: 4300 }, build: { outDir } })
  project.provide('address', server.resolvedUrls!.local[0])
  return () => server.close()
}
