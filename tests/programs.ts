import { execFileSync } from 'node:child_process'
import { accessSync, constants } from 'node:fs'
import { delimiter, join } from 'node:path'

function isProgram(file: string) {
  try {
    accessSync(file, constants.X_OK)
    return true
  } catch {
    return false
  }
}

/** The first of these programs that this machine has; each is a name to look for on the PATH, or a file. */
export function findProgram(...names: string[]) {
  const folders = (process.env.PATH ?? '').split(delimiter)
  return names
    .flatMap((name) => (name.includes('/') ? name : folders.map((folder) => join(folder, name))))
    .find((file) => isProgram(file))
}

/** Tells whether it ended well. */
export function run(command: string, ...args: string[]) {
  try {
    execFileSync(command, args, { stdio: 'inherit', env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } })
    return true
  } catch {
    // Whoever needs what this would have brought looks for it, and says so in a clear sentence.
    return false
  }
}

/** Installs packages of Debian, where that is allowed. It waits for other programs that install, but not for ever. */
export function install(...packages: string[]) {
  if (process.getuid?.() !== 0) return
  const command = `apt-get install -y --no-install-recommends -o DPkg::Lock::Timeout=120 ${packages.join(' ')}`
  const load = `for again in 1 2 3 4 5; do apt-get update; ${command} --download-only && exit; sleep 10; done; exit 1`
  // Only what is safe to break off has a limit: half an installation would be in everybody's way.
  if (run('timeout', '10m', 'sh', '-c', load)) run('sh', '-c', command)
}
