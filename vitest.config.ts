import { playwright } from '@vitest/browser-playwright'
import { defineConfig, mergeConfig } from 'vitest/config'
import { BaseSequencer, type TestSpecification } from 'vitest/node'
import { getChromium } from './tests/chromium.ts'
import app from './vite.config.ts'

/** What opens every page of the app takes longest, so it begins. */
class LongestFirst extends BaseSequencer {
  async sort(files: TestSpecification[]) {
    const isLong = ({ moduleId }: TestSpecification) => moduleId.includes('/tests/')
    return (await super.sort(files)).sort((one, other) => Number(isLong(other)) - Number(isLong(one)))
  }
}

/** What a busy machine has made fail passes the second time. */
const retry = 1

const pages = mergeConfig(
  app,
  defineConfig({
    test: {
      name: 'pages',
      include: ['{src,service,tests}/**/*.test.ts'],
      // All files share a few pages, each of which loads the app once.
      isolate: false,
      setupFiles: 'tests/setup.ts',
      restoreMocks: true,
      testTimeout: 300_000,
      retry,
      browser: {
        enabled: true,
        headless: true,
        screenshotFailures: false,
        viewport: { width: 375, height: 812 },
        provider: playwright({
          launchOptions: {
            executablePath: getChromium(),
            args: ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream', '--js-flags=--expose-gc'],
          },
          contextOptions: { hasTouch: true, locale: 'zh-CN', timezoneId: 'Asia/Shanghai' },
        }),
        instances: [{ browser: 'chromium' }],
      },
    },
  }),
)

export default defineConfig(({ mode }) => {
  // The projects have a mode of their own.
  if (mode === 'walks') process.env.VITE_WALK_MINUTES ??= '30'
  return {
    test: {
      silent: 'passed-only',
      // A busy machine starts a browser slowly.
      browser: { connectTimeout: 300_000 },
      sequence: { sequencer: LongestFirst },
      projects: [
        pages,
        {
          test: {
            name: 'roads',
            include: ['tests/roads/*.road.ts'],
            globalSetup: 'tests/roads/build.ts',
            // Long enough for a machine that is busy with much else.
            testTimeout: 600_000,
            retry,
            hookTimeout: 300_000,
            expect: { poll: { timeout: 60_000 } },
            // After the others, who need every core of the machine, and few at a time: each has browsers of its own.
            sequence: { groupOrder: 1 },
            maxWorkers: 3,
          },
        },
      ],
    },
  }
})
