import { type Context, Hono } from 'hono'
import { compress } from 'hono/compress'
import { getCookie, setCookie } from 'hono/cookie'
import { joined } from '@/common/joined'
import { byItself } from './common/byItself.ts'
import { scheduleReminders } from './subjects/careRecords.ts'
import { tellOfClaims } from './subjects/claims.ts'
import { tellOfComplaints } from './subjects/complaints.ts'
import { livePast } from './demo/past.ts'
import {
  type Area,
  type Endpoint,
  Refusal,
  type Received,
  refuse,
  type ServerSide,
  type SocketEndpoint,
} from './common/endpoint.ts'
import { readBody } from './common/entrance.ts'
import { renewMemberships } from './subjects/membership.ts'
import { moveOrders } from './subjects/orderProgress.ts'
import { reviewEntries } from './subjects/publishing.ts'
import { sendFile } from './common/ranges.ts'
import { findFaults, type Requests } from './common/wire.ts'
import { createWorld, type World } from './common/world.ts'

const areas = Object.values(
  import.meta.glob<{ default: Area; sockets?: Record<string, SocketEndpoint>; isDoor?: boolean }>('./areas/*.ts', {
    eager: true,
  }),
)

/** Tokens end with the service. Whoever still holds one hears it, also where guests are welcome. */
const heedExpiry = (area: Record<string, Endpoint>): Record<string, Endpoint> =>
  Object.fromEntries(
    Object.entries(area).map(([path, answer]) => [
      path,
      (body, me, device, token = '') =>
        me || ['', 'tourist'].includes(token) ? answer(body, me, device, token) : refuse('token不存在'),
    ]),
  )

/** By the second part of their path; the third names the person. */
const sockets = joined(areas.map((area) => area.sockets ?? {}))

/** What the app may send. */
const told = joined(Object.values(import.meta.glob<Requests>('./requests/*.ts', { eager: true, import: 'default' })))

/** So many requests are remembered, and so many faults. */
const memory = 1000

interface ServiceSocket {
  send(text: string): void
  close(): void
}

/** `always`: not the next request alone, but all from now on. */
interface Lasting {
  always?: boolean
}

export interface LocalService {
  /**
   * Answers a request: `/vmk/…` is the service root, `/content/…` the content store. What the app sends must keep to
   * `requests/`; anybody else may send what he likes.
   */
  fetch(request: Request, sender?: 'app' | 'anybody'): Promise<Response>
  /** From now on people hear of what happens by itself, also while nobody asks for anything. Gives what ends that. */
  run(): () => void
  /** What the app has sent against `requests/`. */
  faults: string[]
  /** Opens a socket of the service; nothing comes back when it is refused. */
  connect(path: string, token: string, socket: ServiceSocket): ServerSide | undefined
  /** What was sent lately, oldest first; an upload's body is `{ type, name, size }`. */
  requests: { path: string; body: Received; token: string }[]
  /** Refuses the next request on this path; also the next socket (`/ws/asset`) or file (`/content/…`). */
  refuse(path: string, reply?: { code?: number; msg?: string } & Lasting): void
  /** Answers the next request on this path with this data. */
  answer(path: string, data: unknown, lasting?: Lasting): void
  /** Keeps the next request on this path waiting until the returned function is called. */
  hold(path: string): () => void
  /** How many requests are kept waiting so. */
  held: number
  /** Loses the next request on this path as a broken network does. */
  drop(path: string, lasting?: Lasting): void
  /** Does what the next request on this path asks for, and loses the answer. */
  lose(path: string): void
  /** From now on the service answers on this path by itself again. */
  heal(path: string): void
  world: World
}

interface ServiceSettings {
  /** Where links that leave the app lead. Without it they lead to the address that the app is opened at. */
  shareHost?: string
  /** New things get higher ones. */
  lastId?: number
}

export function createService(
  openContent: (request: Request) => Response | Promise<Response> = fetch,
  { shareHost, lastId }: ServiceSettings = {},
): LocalService {
  const world = createWorld(lastId)
  livePast(world)
  const endpoints = joined(areas.map(({ default: open, isDoor }) => (isDoor ? open(world) : heedExpiry(open(world)))))
  const requests: LocalService['requests'] = []
  const faults: string[] = []
  const outcomes = createQueues<Endpoint>()
  const holds = createQueues<Promise<void>>()
  let held = 0

  async function waitFor(path: string) {
    const release = holds.take(path)
    if (!release) return
    held++
    await release
    held--
  }

  /** Refuses what the remote service isn't told so, also where a test answers. */
  function mustBeTold(method: string, path: string, sent: Received) {
    const request = method === 'GET' ? `GET ${path}` : path
    const rule = told.get(request)
    const found = rule === undefined ? ['requests/ 里没有这个请求'] : findFaults(rule, sent)
    if (!found.length) return
    const fault = `${request} 参数错误：${found.join('，')}`
    if (faults.length < memory) faults.push(fault)
    console.error(fault)
    refuse(fault)
  }

  async function reply(path: string, query: Record<string, string>, sent: Received, token: string, device?: string) {
    const body = isRecord(sent) ? { ...query, ...sent } : sent
    requests.push({ path, body: body instanceof FormData ? describeUpload(body) : body, token })
    if (requests.length > memory) requests.shift()
    const answer = outcomes.take(path) ?? endpoints.get(path) ?? (() => refuse(`没有这个接口：${path}`, 404))
    await waitFor(path)
    // Each endpoint names what the app sends it, and refuses whatever else comes.
    return answer(body as never, world.tokens.get(token), device, token)
  }

  /** What has become due since somebody asked last. */
  function catchUp() {
    renewMemberships(world)
    moveOrders(world)
    tellOfClaims(world)
    tellOfComplaints(world)
    reviewEntries(world)
  }

  const app = new Hono<{ Bindings: { sender: 'app' | 'anybody' } }>()
  app.use(compress())
  app.all('/vmk/*', async (context) => {
    const path = context.req.path.slice('/vmk'.length)
    world.address = shareHost || new URL(context.req.url).origin
    catchUp()
    const query = context.req.query()
    const { body, asSent } = await readBody(context.req.raw)
    if (context.env.sender === 'app')
      mustBeTold(context.req.method, path, isRecord(asSent) ? { ...query, ...asSent } : asSent)
    const data = await reply(path, query, body, context.req.header('token') ?? '', readDevice(context))
    // Some answers are files.
    if (data instanceof Response) return data
    return context.json(path.startsWith('/v3/') ? data : { code: 0, msg: 'success', data: data ?? null })
  })
  app.use('/content/*', async (context, next) => {
    await waitFor(context.req.path)
    await outcomes.take(context.req.path)?.({} as never)
    await next()
  })
  app.get('/content/uploads/:name', (context) => {
    const upload = world.uploads.get(context.req.param('name'))
    if (!upload) return openContent(context.req.raw)
    const { file } = upload
    // Nothing here can read videos: the app draws their first frame itself.
    if (file.type.startsWith('video/') && context.req.query('x-oss-process')) return context.body(null, 204)
    // Whatever people upload must not run as a page of the app.
    return sendFile(file, context.req.header('range') ?? null, { 'content-security-policy': 'sandbox' })
  })
  app.get('/content/*', (context) => openContent(context.req.raw))
  app.onError((error, context) => {
    if (error instanceof LostConnection) throw error
    if (!(error instanceof Refusal)) console.error(context.req.path, error)
    if (context.req.path.startsWith('/content/')) return context.body(null, 404)
    const { code, message } = error instanceof Refusal ? error : new Refusal('服务繁忙，请稍后再试')
    return context.json({ code, msg: message, data: null })
  })

  return {
    fetch: async (request, sender = 'app') => app.fetch(request, { sender }),
    connect(path, token, socket) {
      const [, , kind = '', id] = path.split('/')
      const me = world.tokens.get(token)
      const open = sockets.get(kind)
      if (outcomes.take(`/ws/${kind}`)) return
      if (!open || (me && id !== String(me.id))) return
      return open(world, me, (text) => socket.send(text))
    },
    run() {
      scheduleReminders(world)
      const timer = setInterval(() => byItself('what is due', catchUp), 10_000)
      // It alone doesn't keep the service running.
      if (typeof timer === 'object') timer.unref()
      return () => clearInterval(timer)
    },
    requests,
    faults,
    refuse: (path, { code = 1, msg = '', always } = {}) => outcomes.add(path, () => refuse(msg, code), always),
    answer: (path, data, { always } = {}) => outcomes.add(path, () => data, always),
    hold(path) {
      let release = () => {}
      holds.add(path, new Promise((resolve) => (release = resolve)))
      return release
    },
    get held() {
      return held
    },
    drop(path, { always } = {}) {
      const lose = () => {
        throw new LostConnection()
      }
      outcomes.add(path, lose, always)
    },
    lose: (path) =>
      outcomes.add(path, async (...asked) => {
        await endpoints.get(path)?.(...asked)
        throw new LostConnection()
      }),
    heal: outcomes.clear,
    world,
  }
}

/** All guests send the same token; a cookie tells their devices apart from the second request on. */
function readDevice(context: Context) {
  const device = getCookie(context, 'device')
  const aYear = 365 * 24 * 3600
  const options = { httpOnly: true, sameSite: 'Lax', path: '/vmk', maxAge: aYear } as const
  if (!device) setCookie(context, 'device', crypto.randomUUID(), options)
  return device
}

class LostConnection extends Error {}

/** Some bodies are lists or forms. */
const isRecord = (body: Received) => Object.getPrototypeOf(body) === Object.prototype

function describeUpload(form: FormData) {
  const file = form.get('file')
  return { type: form.get('type'), ...(file instanceof File && { name: file.name, size: file.size }) }
}

/** Answers put aside for the next requests, first in first out for each path; `always`: for all that follow. */
function createQueues<Item>() {
  const queues = new Map<string, Item[]>()
  const lasting = new Map<string, Item>()
  return {
    add(path: string, item: Item, always = false) {
      if (always) lasting.set(path, item)
      else queues.set(path, [...(queues.get(path) ?? []), item])
    },
    take: (path: string) => queues.get(path)?.shift() ?? lasting.get(path),
    clear(path: string) {
      queues.delete(path)
      lasting.delete(path)
    },
  }
}
