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

export function run(command: string, ...args: string[]) {
  try {
    execFileSync(command, args, { stdio: 'inherit', env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } })
  } catch {
    // Whoever needs what this would have brought looks for it, and says so in a clear sentence.
  }
}

/** Installs packages of Debian, where that is allowed. */
export function install(...packages: string[]) {
  if (process.getuid?.() !== 0) return
  run('apt-get', 'update')
  run('apt-get', 'install', '-y', ...packages)
}
