import { execFileSync } from 'node:child_process'
import { accessSync, constants } from 'node:fs'
import { delimiter, join } from 'node:path'
import { chromium } from 'playwright'

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']

function isProgram(file: string) {
  try {
    accessSync(file, constants.X_OK)
    return true
  } catch {
    return false
  }
}

function findChromium() {
  const onPath = (process.env.PATH ?? '').split(delimiter).flatMap((folder) => names.map((name) => join(folder, name)))
  return [process.env.CHROMIUM ?? '', ...onPath, chromium.executablePath()].find((file) => file && isProgram(file))
}

function run(command: string, ...args: string[]) {
  try {
    execFileSync(command, args, { stdio: 'inherit', env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } })
  } catch {
    // The next way is tried, and a clear sentence ends them.
  }
}

/** The browser that the tests run in: the one named by CHROMIUM or on the PATH; where there is none, one is installed. */
export function getChromium() {
  if (!findChromium() && process.getuid?.() === 0) {
    run('apt-get', 'update')
    run('apt-get', 'install', '-y', 'chromium', 'fonts-noto-cjk')
  }
  if (!findChromium()) run('npx', 'playwright', 'install', 'chromium')
  const found = findChromium()
  if (!found) throw new Error('The tests need Chromium: install it, or name its program in the variable CHROMIUM.')
  return found
}
