import { playwright } from '@vitest/browser-playwright'
import { defineConfig, mergeConfig } from 'vitest/config'
import { getChromium } from './tests/chromium.ts'
import app from './vite.config.ts'

const pages = mergeConfig(
  app,
  defineConfig({
    test: {
      name: 'pages',
      include: ['{src,service,tests}/**/*.test.ts'],
      testTimeout: 120_000,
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

export default defineConfig({
  test: {
    silent: 'passed-only',
    projects: [
      pages,
      {
        test: {
          name: 'roads',
          include: ['tests/roads/*.road.ts'],
          globalSetup: 'tests/roads/build.ts',
          testTimeout: 120_000,
          // After the others, who need every core of the machine, and few at a time: each has browsers of its own.
          sequence: { groupOrder: 1 },
          maxWorkers: 3,
        },
      },
    ],
    // A lost request rejects with these words, and most pages leave it at that.
    onUnhandledError: (error) => !String(error.message ?? error).includes('网络出错'),
  },
})
