import { hideLoading } from '@/platform/dialogs'
import { topPage } from '@/platform/navigation/pages'
import { type Progress, send } from '@/platform/network'
import { settings } from '@/platform/settings'
import { nextMoment, since } from './moments'
import { listOf, Refused } from './read'
import { askToSignIn, comeBackTo, expire, guestToken, isSigningIn, userId } from './session'
import { storage } from './storage'

export const networkError = '网络出错'

const expired = ['登陆过期', '登陆失效', 'token不存在']

interface Envelope {
  code?: number
  msg?: string
  data?: unknown
}

/** How a request has ended. */
export interface Outcome {
  accepted: boolean
  /**
   * The answer was lost, or can't be read. Whatever the request was to change may have changed all the same: the service
   * has to be asked.
   */
  unclear?: boolean
  /** Why the service refused, in its own words for people; perhaps "". */
  reason?: string
  /**
   * It was refused for want of a valid sign-in. Whose sign-in has just expired is asked to sign in again; a guest only
   * where he has done something, not by what a page asks for by itself.
   */
  signedOut?: boolean
}

/**
 * What a request gives. A refused one never settles it, so the page stays as it is, and a lost one rejects; `outcome`
 * settles in every case.
 */
export interface Reply<T> extends Promise<T> {
  outcome: Promise<Outcome>
}

const currentToken = () => storage.get('token') ?? ''

/** How often an expired sign-in has led to the login page so far. */
let expiries = 0

/**
 * Tells whether the reply says that nobody is signed in. One login page answers for all requests that were under way, and
 * none opens over a form that somebody fills in.
 */
function tellExpired({ msg = '' }: Envelope, expiriesBefore: number, askedWith: string) {
  if (!expired.includes(msg)) return false
  const isNews = !['', guestToken].includes(askedWith) && askedWith === currentToken() && expiriesBefore === expiries
  if (isNews && !isSigningIn()) {
    expiries++
    // Whoever was signed in finds everything as he left it.
    if (userId()) comeBackTo(topPage())
    expire()
    askToSignIn()
  }
  return true
}

/** Brings the data of an accepted reply into the app's words. It throws where they lack what the caller needs. */
type Read<Wire, Value> = (data: Wire) => Value

function ask<Wire, Value>(
  path: string,
  write: (token: string) => Request | Promise<Request>,
  read: Read<Wire, Value>,
  progress?: Progress,
) {
  const [expiriesBefore, askedWith] = [expiries, currentToken()]
  const request = write(askedWith)
  let end: (outcome: Outcome) => void
  const outcome = new Promise<Outcome>((resolve) => (end = resolve))
  const asked = nextMoment()
  const reply = new Promise<Value>((resolve, reject) => {
    Promise.resolve(request)
      .then((ready) => send(ready, progress))
      .then((response) => response.text())
      .then(
        (text) => {
          const envelope = parse(text)
          hideLoading()
          if (envelope.code !== 0) {
            console.info('请求失败', path, envelope.code, envelope.msg)
            const signedOut = tellExpired(envelope, expiriesBefore, askedWith)
            return end({ accepted: false, unclear: !('code' in envelope), reason: envelope.msg ?? '', signedOut })
          }
          try {
            resolve(since(asked, () => read(envelope.data as Wire)))
            end({ accepted: true })
          } catch (problem) {
            if (problem instanceof Refused) return end({ accepted: false, reason: problem.message })
            console.info('请求失败', problem)
            end({ accepted: false, unclear: true })
          }
        },
        () => {
          hideLoading()
          reject(networkError)
          end({ accepted: false, unclear: true })
        },
      )
  })
  return Object.assign(reply, { outcome })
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

const postTo =
  (host: () => string) =>
  <Wire = unknown, Value = Wire>(path: string, data: object = {}, read: Read<Wire, Value> = asItCame) => {
    const write = (token: string) =>
      new Request(host() + path, {
        method: 'POST',
        headers: { 'content-type': 'application/json', token },
        body: JSON.stringify(data),
      })
    return ask(path, write, read)
  }

function get<Wire = unknown, Value = Wire>(
  path: string,
  data: Record<string, string | number> = {},
  read: Read<Wire, Value> = asItCame,
) {
  const address = new URL(settings.serviceRoot + path)
  for (const [key, value] of Object.entries(data)) address.searchParams.set(key, String(value))
  const write = (token: string) => new Request(address, { headers: { 'content-type': 'application/json', token } })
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
    const write = async (token: string) => {
      const content = await (await fetch(file)).blob()
      const form = new FormData()
      form.append('file', content, `file.${content.type.split('/')[1] ?? 'bin'}`)
      form.append('type', String(kind))
      return new Request(host() + path, { method: 'POST', headers: { token }, body: form })
    }
    return ask(path, write, read, progress)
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
