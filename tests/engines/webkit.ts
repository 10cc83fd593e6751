/*
 * Starts a virtual screen and WebKit's driver on it, and drives a browser window as an Engine over
 * HTTP. The order matters: the driver needs the number of the screen in its environment, and
 * commands for the page need the session's id in their path. Closing goes the other way round.
 */
import { createServer } from 'node:net'
import type { AddressInfo } from 'node:net'
import { type Engine, start } from './engine'

async function findFreePort() {
  const server = createServer()
  // Port 0 makes the system pick a free one. The server is closed again before the number is
  // returned, so that the driver can listen there.
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve))
  const { port } = server.address() as AddressInfo
  await new Promise((resolve) => server.close(resolve))
  return port
}

/** WebKit, the engine of Safari and of every browser on an iPhone, in a window on a screen that nobody sees. */
export async function startWebKit(width: number, height: number): Promise<Engine> {
  // Xvfb picks a display and writes its number to descriptor 1, its standard output. If it says
  // 99, DISPLAY becomes ":99".
  const screen = await start('Xvfb', ['-displayfd', '1', '-screen', '0', `${width}x${height}x24`], /^(\d+)$/)
  const port = await findFreePort()
  const driver = await start('WebKitWebDriver', [`--port=${port}`], undefined, {
    DISPLAY: `:${screen.said}`,
    GDK_BACKEND: 'x11',
    // Neither root's containers nor machines without a graphics card have what these want.
    WEBKIT_DISABLE_SANDBOX_THIS_IS_DANGEROUS: '1',
    WEBKIT_DISABLE_DMABUF_RENDERER: '1',
    LIBGL_ALWAYS_SOFTWARE: '1',
  })

  async function ask<Value>(method: string, path: string, body?: object) {
    const response = await fetch(`http://127.0.0.1:${port}${path}`, { method, body: body && JSON.stringify(body) })
    const { value } = (await response.json()) as { value: Value & { error?: string; message?: string } }
    // A command without a result answers with null, hence the question mark.
    if (value?.error) throw new Error(`${path}: ${value.message}`)
    return value
  }
  // It doesn't say when it is ready.
  while (!(await ask('GET', '/status').catch(() => undefined))) await new Promise((resolve) => setTimeout(resolve, 20))

  const { sessionId } = await ask<{ sessionId: string }>('POST', '/session', { capabilities: {} })
  const session = `/session/${sessionId}`
  await ask('POST', `${session}/window/rect`, { x: 0, y: 0, width, height })

  return {
    async open(url) {
      await ask('POST', `${session}/url`, { url })
    },
    async back() {
      await ask('POST', `${session}/back`, {})
    },
    // No arguments are passed, so arguments[0] is the callback that the driver adds. A failed
    // expression is handed over in the shape of a driver's error, and ask() throws for both alike.
    read: (expression) =>
      ask('POST', `${session}/execute/async`, {
        script: `const end = arguments[0]; (async () => ${expression})().then(end, (problem) => end({ error: 'script', message: String(problem) }))`,
        args: [],
      }),
    async act(actions) {
      await ask('POST', `${session}/actions`, { actions })
    },
    async close() {
      // Even if the session can't be ended, both programs must be stopped.
      await ask('DELETE', session).catch(() => {})
      await driver.stop()
      await screen.stop()
    },
  }
}
