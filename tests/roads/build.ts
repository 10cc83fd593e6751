import { rm } from 'node:fs/promises'
import { build } from 'vite'
import type { TestProject } from 'vitest/node'

declare module 'vitest' {
  interface ProvidedContext {
    /** The folder of the built app. */
    built: string
  }
}

/** Builds the app as `npm start` does, once for all roads. */
export default async function buildApp(project: TestProject) {
  // Several runs at once each have their own.
  const outDir = `node_modules/.roads/${process.pid}`
  // The test runner's own value would bring the libraries' checks for developers into the build.
  const { NODE_ENV } = process.env
  process.env.NODE_ENV = 'production'
  await build({ logLevel: 'warn', build: { outDir, emptyOutDir: true } })
  process.env.NODE_ENV = NODE_ENV
  project.provide('built', outDir)
  return () => rm(outDir, { recursive: true })
}
