import { spawn } from 'node:child_process'
import { createInterface } from 'node:readline'
import { PassThrough } from 'node:stream'

/** A real browser, and what its own driver can do with the page in it. */
export interface Engine {
  open(address: string): Promise<void>
  /** The browser's own key. */
  back(): Promise<void>
  /** The value of a JavaScript expression on the page; a promise is awaited. */
  read(expression: string): Promise<unknown>
  /** Fingers and keys, as the WebDriver standard writes them. */
  act(sources: object[]): Promise<void>
  close(): Promise<void>
}

/** All times in the app mean China's, wherever its people are. */
const abroad = { TZ: 'America/New_York' }

/** Starts a program and waits for the line in which it says that it is ready, if it does. Gives what is found there. */
export async function start(
  command: string,
  args: string[],
  ready?: RegExp,
  env: NodeJS.ProcessEnv = {},
): Promise<{ said: string; stop(): Promise<void> }> {
  const program = spawn(command, args, {
    env: { ...process.env, ...abroad, ...env },
    stdio: ['ignore', 'pipe', 'pipe'],
  })
  const ended = new Promise<void>((resolve) => program.once('close', () => resolve()))
  const stop = () => {
    program.kill()
    return ended
  }
  const output = new PassThrough()
  program.stdout.pipe(output, { end: false })
  program.stderr.pipe(output, { end: false })
  program.once('error', (error) => output.destroy(error))
  void ended.then(() => output.end())
  if (!ready) {
    output.resume()
    return { said: '', stop }
  }
  const lines: string[] = []
  for await (const line of createInterface(output)) {
    lines.push(line)
    const said = ready.exec(line)
    if (!said) continue
    // Whatever else it writes is of no interest, but must go somewhere.
    output.resume()
    return { said: said[1] ?? '', stop }
  }
  throw new Error(`${command} didn't start: ${lines.join('\n')}`)
}
