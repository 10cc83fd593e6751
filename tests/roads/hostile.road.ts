/*
 * Sends the running service what the app itself would not send, and expects it to go on answering.
 * The helpers go past the browser, straight to the server's address. All tests here use that same
 * server, so one that no longer answers would fail the later requests too.
 */
import { once } from 'node:events'
import { connect } from 'node:net'
import { expect, test } from 'vitest'
import { password } from '../../service/demo/people'
import { serverAddress } from './server'

/** On a connection of its own: one that rests while this process is busy is closed by the server. */
const post = (path: string, body: BodyInit, type = 'application/json') =>
  fetch(new URL(path, serverAddress()), {
    method: 'POST',
    headers: { 'content-type': type, connection: 'close' },
    body,
  })

/** Opens a socket as any web page can, and sends bytes that are no frame. */
async function sendBrokenFrame(path: string) {
  // The Host header needs name and port together, `connect` needs them apart.
  const { hostname, port, host } = new URL(serverAddress())
  const connection = connect(Number(port), hostname)
  connection.write(
    `GET ${path} HTTP/1.1\r\nHost: ${host}\r\nConnection: Upgrade\r\nUpgrade: websocket\r\nSec-WebSocket-Version: 13\r\nSec-WebSocket-Key: dGhlIHNhbXBsZSBub25jZQ==\r\n\r\n`,
  )
  // In a frame, a first byte of 255 sets all reserved bits and opcode 15, which the protocol
  // doesn't define.
  connection.end(new Uint8Array(12).fill(255))
  // Unread data would hold back the end of the stream, and `close` would not come.
  connection.resume()
  await once(connection, 'close')
}

test('the service stands, whatever somebody sends', async () => {
  for (const path of ['/ws/toString/1', '/ws/asset/', '/ws/assetTwo/1', '/ws/%']) await sendBrokenFrame(path)
  const feed = '/vmk/appCircle/getAppPatList'
  // Each body fails in another place: `1e999` is valid JSON but parses to Infinity, `__proto__`
  // becomes an ordinary key that does harm only when it is copied, and the brackets nest half a
  // million deep.
  for (const [body, type] of [
    ['{"type":'],
    ['"text"'],
    ['{"type":1e999}'],
    ['{"__proto__":{"id":1}}'],
    ['['.repeat(500_000)],
    [new Uint8Array(100_000_000)],
    ['no form', 'multipart/form-data; boundary=x'],
  ] as [BodyInit, string?][])
    expect(await (await post(feed, body, type)).json()).toMatchObject({ code: 1, data: null })
  // `%E0%A4%A` breaks off within an escape, so decoding it throws. `..%2f..` is a plain name to
  // `fetch` and leads upwards only once it is decoded. A refusal is fine, a failure of the server
  // is not.
  for (const path of ['/content/toString/1.png', '/content/uploads/%E0%A4%A', '/content/videos/..%2f..'])
    expect((await fetch(new URL(path, serverAddress()))).status, path).toBeLessThan(500)
  // An ordinary request at the end shows that the service still does its work.
  const asked = { pageNo: 1, pageSize: 10, condition: '', type: 1, state: 1, userId: null }
  expect(await (await post(feed, JSON.stringify(asked))).json()).toMatchObject({ code: 0 })
})

test('no name of a picture gets a script into it', async () => {
  // The quote and the bracket at its start would close an attribute and its tag if the name were
  // written into the picture as it is. Encoding also covers the slash, so the name stays one part
  // of the path, while `~` remains and still separates the pieces.
  const script = '"><script>alert(1)</script>'
  for (const name of [script, `bag~${script}~dog-face`, `bag~山野~dog-face~${script}`, `brown~cat~${script}`]) {
    for (const folder of ['pictures', 'heads', 'icons', 'frames', 'banners', 'banks', 'coupons', 'notes']) {
      const picture = await fetch(new URL(`/content/${folder}/${encodeURIComponent(name)}.png`, serverAddress()))
      expect(await picture.text(), `${folder}/${name}`).not.toContain('<script')
    }
  }
})

test('whatever others guess, the owner signs in on his phone', async () => {
  const owner = { phone: '13800000030', password }
  // Gives undefined where the answer brings no data, as for a refused sign-in.
  const signIn = async (device: string, told = owner.password) => {
    const answer = await fetch(new URL('/vmk/appUser/appLogin', serverAddress()), {
      method: 'POST',
      headers: { 'content-type': 'application/json', cookie: `device=${device}`, connection: 'close' },
      body: JSON.stringify({ type: 1, phone: owner.phone, password: told }),
    })
    return ((await answer.json()) as { data?: { code: number } }).data?.code
  }
  expect(await signIn('own')).toBe(200)
  for (let time = 0; time < 6; time++) await signIn(`other ${time}`, 'guess123')
  // After six wrong guesses from six devices, even the right password gets nothing on a new
  // device, but still 200 on the one that had signed in before.
  expect([await signIn('another'), await signIn('own')]).toEqual([undefined, 200])
})
