import { ability } from './ability'

const timeout = 60000

/** Every request of the app goes through here. A lost network or a time-out rejects. */
export const send = ability((request: Request): Promise<Response> =>
  fetch(request, { signal: AbortSignal.timeout(timeout) }),
)

export interface Socket {
  send(text: string): void
  close(): void
}

interface SocketEvents {
  opened?(): void
  received(text: string): void
  failed?(): void
  closed?(): void
}

/**
 * Connects to the message host. A browser's socket can't send headers, so the token travels as a sub-protocol:
 * it never stands in the address.
 */
export const connect = ability((address: string, token: string, events: SocketEvents): Socket => {
  const socket = new WebSocket(address, ['lunoria', encodeToken(token)].filter(Boolean))
  socket.onopen = () => events.opened?.()
  socket.onmessage = ({ data }) => events.received(String(data))
  socket.onerror = () => events.failed?.()
  socket.onclose = () => events.closed?.()
  return socket
})

function encodeToken(token: string) {
  const bytes = new TextEncoder().encode(token)
  return btoa(String.fromCharCode(...bytes))
    .replace(/\+/g, '-')
    .replace(/\//g, '_')
    .replace(/=+$/, '')
}
