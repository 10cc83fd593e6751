import { fileAt } from '@/platform/files'
import { type Progress, send, writeQuery } from '@/platform/network'
import { settings } from '@/platform/settings'
import { nextMoment, since } from './moments'
import { forThisPerson } from './person'
import { codeOf, listOf } from './read'
import { isSignedOut, type Outcome, outcomeOf, type Reply } from './reply'
import { askToSignIn, expire, guestToken, isSigningIn } from './session'
import { storage } from './storage'

const expired = ['登陆过期', '登陆失效', 'token不存在']

interface Envelope {
  code?: number
  msg?: string
  data?: unknown
}

const currentToken = () => storage.get('token') ?? ''

/** The token of the last sign-in that has expired. */
let expiredToken: string | undefined

/**
 * Tells whether the reply says that nobody is signed in. One sign-in page answers for all requests that were under way, and
 * none opens over a form that somebody fills in.
 */
function handleExpiry({ msg = '' }: Envelope, askedWith: string) {
  if (!expired.includes(msg)) return false
  const isNews = !['', guestToken].includes(askedWith) && askedWith === currentToken()
  if (isNews && !isSigningIn()) {
    expiredToken = askedWith
    expire()
    askToSignIn()
  }
  return true
}

/** Brings the data of an accepted reply into the app's words. It throws where they lack what the caller needs. */
type Read<Wire, Value> = (data: Wire) => Value

/** The request, and who watches it go out. */
type Outgoing = Parameters<typeof send>

function ask<Wire, Value>(
  path: string,
  write: (token: string) => Outgoing | Promise<Outgoing>,
  read: Read<Wire, Value>,
  askedWith = currentToken(),
) {
  const request = write(askedWith)
  const asked = nextMoment()
  const isSamePerson = forThisPerson()

  /** Whose sign-in has expired is a guest by now, who sees what guests may, or has signed in again. */
  async function askAnew() {
    const outcome = await ask(path, write, read).outcome
    return isSignedOut(outcome) ? { ...outcome, isTold: true } : outcome
  }

  async function end(): Promise<Outcome<Value>> {
    let text: string
    let status: number
    try {
      const answer = await send(...(await request))
      status = answer.status
      text = await answer.text()
    } catch {
      return { end: 'lost' }
    }
    // It was meant for somebody who has left.
    if (!isSamePerson()) return { end: 'lost' }
    const envelope = parse(text)
    // From 500 on, it comes from something before the service, which may still do its work.
    if (status >= 500 || !('code' in envelope)) return { end: 'lost', status }
    if (codeOf(envelope.code) !== 0) {
      console.info('请求失败', path, envelope.code, envelope.msg)
      const signedOut = handleExpiry(envelope, askedWith)
      const isOver = askedWith === expiredToken && askedWith !== currentToken()
      if (signedOut && isOver) return askAnew()
      return { end: 'refused', reason: envelope.msg ?? '', signedOut }
    }
    return outcomeOf(() => since(asked, () => read(envelope.data as Wire)))
  }
  return { outcome: end() }
}

/** A body that is no envelope comes from something between the app and the service. */
function parse(text: string): Envelope {
  try {
    return Object(JSON.parse(text))
  } catch {
    return {}
  }
}

const asItCame = <Value>(data: unknown) => data as Value

const readAddresses = ({ url }: { url: string[] }) => listOf(url, { atLeast: 1 })

/** `sent` is there for its type alone, by which the local service reads the request: `SentBy<typeof getAddress>`. */
interface Asking<Value, Sent> extends Reply<Value> {
  sent?: Sent
}

/** What a call of `api` sends. */
export type SentBy<Call extends (...args: never[]) => unknown> =
  ReturnType<Call> extends { sent?: infer Sent } ? NonNullable<Sent> : never

const postTo =
  (host: () => string) =>
  <Wire = unknown, Value = Wire, Sent extends object = object>(
    path: string,
    data: Sent = {} as Sent,
    read: Read<Wire, Value> = asItCame,
    /** Of somebody who hasn't entered yet. */
    token?: string,
  ): Asking<Value, Sent> => {
    const write = (token: string): Outgoing => [
      new Request(host() + path, {
        method: 'POST',
        headers: { 'content-type': 'application/json', token },
        body: JSON.stringify(data),
      }),
    ]
    return ask(path, write, read, token)
  }

function get<Wire = unknown, Value = Wire, Sent extends Record<string, string | number> = Record<string, never>>(
  path: string,
  data: Sent = {} as Sent,
  read: Read<Wire, Value> = asItCame,
): Asking<Value, Sent> {
  const query = writeQuery(data)
  const address = settings.serviceRoot + path + (query && `?${query}`)
  const write = (token: string): Outgoing => [
    new Request(address, { headers: { 'content-type': 'application/json', token } }),
  ]
  return ask(path, write, read)
}

/** 1 the user's own head picture, 2 a pet's or a business licence, 3 every other picture or video. */
export type UploadKind = 1 | 2 | 3

const uploadTo =
  (host: () => string) =>
  <Wire = { url: string[] }, Value = string[]>(
    path: string,
    file: string,
    kind: UploadKind,
    progress?: Progress,
    read: Read<Wire, Value> = readAddresses as never,
  ): Reply<Value> => {
    const write = async (token: string): Promise<Outgoing> => {
      const content = fileAt(file)
      const form = new FormData()
      // Its name may tell something about the person; its ending tells what it is.
      form.append('file', content, `file${/\.\w+$/.exec(content.name)?.[0] ?? ''}`)
      form.append('type', String(kind))
      const request = new Request(host() + path, { method: 'POST', headers: { token }, body: form })
      return [request, progress && { form, progress }]
    }
    return ask(path, write, read)
  }

/** The one way to the remote service. */
export const ajax = {
  post: postTo(() => settings.serviceRoot),
  /** To the host that takes the uploads. */
  postToUploads: postTo(() => settings.uploadHost),
  get,
  upload: uploadTo(() => settings.uploadHost),
  uploadToService: uploadTo(() => settings.serviceRoot),
}
