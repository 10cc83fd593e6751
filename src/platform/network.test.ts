import { expect, test } from 'vitest'
import { connect } from './network'

test('a socket tells who opens it, also when the browser has much to store', async () => {
  const headers = { 'content-type': 'application/json' }
  const body = JSON.stringify({ type: 3, phone: '13800000011', telCode: '123456' })
  const signedIn = await (await fetch('/vmk/appUser/appLogin', { method: 'POST', headers, body })).json()
  const { token, id } = signedIn.data

  /** How much waits for the person. The service tells it to whoever connects; to a guest, it is "0". */
  const hearTotal = () =>
    new Promise<string>((resolve) => {
      for (let round = 0; round < 50; round++) document.cookie = `round=${round}${'.'.repeat(3000)}; path=/store`
      const socket = connect(`ws://${location.host}/ws/assetTwo/${id}`, token, {
        received(text) {
          socket.close()
          resolve(text)
        },
      })
    })
  for (let times = 0; times < 10; times++) expect(await hearTotal()).not.toBe('0')
})
