import { ability } from './ability'

const timeout = 60000
/** As many connections has a browser to one host. */
const connections = 6

/** A tap is answered on the screen before anything goes out for it: each request holds up the picture for some time. */
const answered = () =>
  new Promise((resolve) => {
    requestAnimationFrame(() => setTimeout(resolve))
    // Out of sight, no pictures are drawn.
    setTimeout(resolve, 100)
  })

/** Is told how much of a request has left the phone, 0 to 1. */
export type Progress = (share: number) => void

/** An upload that somebody watches. Safari doesn't give the form of a request back, so it comes beside it. */
interface Watched {
  form: FormData
  progress: Progress
}

/** Every request of the app goes through here. A lost network or a time-out rejects. */
export const send = ability(async (request: Request, watched?: Watched): Promise<Response> => {
  await answered()
  return watched ? sendWatched(request, watched) : sendPlain(request)
})

/** Ends each request that nothing has answered yet, and when it was sent. The oldest stands first. */
const silent = new Map<() => void, number>()

/** Where all connections hang, nothing else would get through: so the oldest request gives way to the next. */
function makeRoom() {
  const [end, sent] = [...silent][0] ?? []
  if (!end || silent.size < connections || Date.now() - sent! < timeout / 2) return
  silent.delete(end)
  end()
}

/** A long answer has its time on the way in, too. */
async function sendPlain(request: Request) {
  const connection = new AbortController()
  const end = () => connection.abort()
  makeRoom()
  silent.set(end, Date.now())
  const limit = setTimeout(end, timeout)
  try {
    return await fetch(request, { signal: connection.signal })
  } finally {
    silent.delete(end)
    clearTimeout(limit)
    setTimeout(end, timeout)
  }
}

/** `fetch` doesn't tell how far an upload has come. The minute begins anew whenever more has left. */
function sendWatched(request: Request, { form, progress }: Watched) {
  const old = new XMLHttpRequest()
  old.open(request.method, request.url)
  // The form writes its own type, with the mark that parts its fields.
  request.headers.forEach((value, name) => name === 'content-type' || old.setRequestHeader(name, value))
  return new Promise<Response>((resolve, reject) => {
    let limit = setTimeout(() => old.abort(), timeout)
    old.upload.onprogress = ({ loaded, total }) => {
      clearTimeout(limit)
      limit = setTimeout(() => old.abort(), timeout)
      progress(total ? loaded / total : 0)
    }
    old.onloadend = () => {
      clearTimeout(limit)
      if (old.status) resolve(new Response(old.responseText, { status: old.status }))
      else reject(new TypeError('the upload was lost'))
    }
    old.send(form)
  })
}

/** A blank goes out as "%20": not every service takes "+" for one. */
export const writeQuery = (query: Record<string, string | number>) =>
  Object.entries(query)
    .map(([key, value]) => `${key}=${encodeURIComponent(value)}`)
    .join('&')

/** Listens for the moment when the phone is on a network again. Gives what ends that. */
export function onNetworkBack(listener: () => void) {
  addEventListener('online', listener)
  return () => removeEventListener('online', listener)
}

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

/** How many sockets are connecting. */
let handshakes = 0

/**
 * A browser's socket can't send headers. As long as it connects, a cookie holds the token for a service on the app's own
 * host: so it never stands in an address.
 */
function openSocket(address: string, token: string) {
  const write = (value: string, seconds: number) => {
    document.cookie = `token=${encodeURIComponent(value)}; path=/ws/; max-age=${seconds}; samesite=strict`
  }
  handshakes++
  write(token, timeout / 1000)
  // Chrome stores a cookie beside the script, on a busy phone later than the socket asks for it. Reading waits for it.
  void document.cookie
  const socket = new WebSocket(address)
  new Promise((end) => ['open', 'close'].forEach((event) => socket.addEventListener(event, end))).then(
    () => --handshakes || write('', 0),
  )
  return socket
}

/** Connects to the message host. */
export const connect = ability((address: string, token: string, events: SocketEvents): Socket => {
  let socket: WebSocket | undefined
  let isClosed = false
  answered().then(() => {
    if (isClosed) return
    socket = openSocket(address, token)
    socket.onopen = () => events.opened?.()
    socket.onmessage = ({ data }) => isClosed || events.received(String(data))
    socket.onerror = () => events.failed?.()
    socket.onclose = () => events.closed?.()
  })
  return {
    send: (text) => socket?.send(text),
    close() {
      isClosed = true
      answered().then(() => socket?.close())
    },
  }
})
