/*
 * Checks the time limits of `send` on a faked clock, and against a running service that a socket's
 * token cookie arrives in time.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { connect, send } from './network'

test('a request has its minute; where all connections hang, the oldest gives way before that', async () => {
  // These are the clocks that `answered`, `makeRoom` and the time-out of `sendPlain` go by, so
  // they move together.
  vi.useFakeTimers({ toFake: ['Date', 'setTimeout', 'clearTimeout', 'requestAnimationFrame'] })
  const hanging = vi.spyOn(globalThis, 'fetch').mockImplementation(
    (_, { signal } = {}) =>
      new Promise((_resolve, reject) => {
        signal!.onabort = () => reject(new TypeError('aborted'))
      }),
  )
  onTestFinished(() => hanging.mockRestore())

  const lost: number[] = []
  async function ask(number: number) {
    send(new Request('/slow')).catch(() => lost.push(number))
    await vi.advanceTimersByTimeAsync(1000)
  }
  for (const number of [1, 2, 3, 4, 5, 6, 7]) await ask(number)
  expect(lost).toEqual([])
  // The seventh found six hanging, but the oldest was just 6 seconds old, under the 30 that
  // `makeRoom` asks for. When the eighth goes out, the first has hung for 32 seconds and gives
  // way.
  await vi.advanceTimersByTimeAsync(25_000)
  await ask(8)
  expect(lost).toEqual([1])
  // The clock now stands at 61.5 seconds: the second request, sent just after 1, has had its
  // minute, the third has half a second left.
  await vi.advanceTimersByTimeAsync(28_500)
  expect(lost).toEqual([1, 2])
  await vi.advanceTimersByTimeAsync(60_000)
  expect(lost).toHaveLength(8)
})

test('a socket tells who opens it, also when the browser has much to store', async () => {
  const headers = { 'content-type': 'application/json' }
  const body = JSON.stringify({ type: 3, phone: '13800000011', telCode: '123456' })
  const signedIn = await (await fetch('/vmk/appUser/appLogin', { method: 'POST', headers, body })).json()
  const { token, id } = signedIn.data

  /** How much waits for the person. The service tells it to whoever connects; to a guest, it is "0". */
  const hearTotal = () =>
    new Promise<string>((resolve) => {
      // Keeps the browser's cookie store busy just before the token is written. The path keeps
      // these cookies out of the socket's own request.
      for (let round = 0; round < 50; round++) document.cookie = `round=${round}${'.'.repeat(3000)}; path=/store`
      const socket = connect(`ws://${location.host}/ws/assetTwo/${id}`, token, {
        received(text) {
          socket.close()
          resolve(text)
        },
      })
    })
  // A late cookie is a matter of timing, so one round proves little. Once a socket is open the
  // token is wiped, so each round depends on a fresh one.
  for (let times = 0; times < 10; times++) expect(await hearTotal()).not.toBe('0')
})
