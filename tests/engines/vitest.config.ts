import { defineConfig } from 'vitest/config'

/** The road through the browsers that the other tests don't open: `npm run test:engines`. */
export default defineConfig({
  test: {
    include: ['tests/engines/*.road.ts'],
    globalSetup: ['tests/engines/install.ts', 'tests/roads/build.ts'],
    testTimeout: 600_000,
    hookTimeout: 300_000,
  },
})
