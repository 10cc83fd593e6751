import { chromium } from 'playwright'
import { findProgram, install, run } from './programs.ts'

const findChromium = () =>
  findProgram(
    process.env.CHROMIUM || 'chromium',
    'chromium-browser',
    'google-chrome',
    'google-chrome-stable',
    chromium.executablePath(),
  )

/** The browser that the tests run in: the one named by CHROMIUM or on the PATH; where there is none, one is installed. */
export function getChromium() {
  if (!findChromium()) install('chromium', 'fonts-noto-cjk')
  if (!findChromium()) run('npx', 'playwright', 'install', 'chromium')
  const found = findChromium()
  if (!found) throw new Error('The tests need Chromium: install it, or name its program in the variable CHROMIUM.')
  return found
}
