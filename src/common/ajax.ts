import { hideLoading, toast } from '@/platform/dialogs'
import { stack } from '@/platform/navigation/pages'
import { type Progress, send } from '@/platform/network'
import { settings } from '@/platform/settings'
import { askToSignIn, expire } from './session'
import { storage } from './storage'

export const networkError = '网络出错'

const expired = ['登陆过期', '登陆失效', 'token不存在']

interface Envelope {
  code?: number
  msg?: string
  data?: unknown
}

/**
 * What a request gives: the data of an accepted reply. A refused reply never settles it, so the page stays as it is;
 * `ended` settles with every outcome and tells whether the service accepted.
 */
export interface Reply<T> extends Promise<T> {
  ended: Promise<boolean>
}

function ask<T>(
  request: Request | Promise<Request>,
  /** Gives nothing where an accepted reply lacks what the caller needs: that is as good as refused. */
  read: (envelope: Envelope) => { value: T } | undefined,
  refused: (envelope: Envelope) => void = () => {},
  progress?: Progress,
) {
  let end: (accepted: boolean) => void
  const ended = new Promise<boolean>((resolve) => (end = resolve))
  const reply = new Promise<T>((resolve, reject) => {
    Promise.resolve(request)
      .then((ready) => send(ready, progress))
      .then((response) => response.text())
      .then(
        (text) => {
          const envelope = parse(text)
          const result = envelope.code === 0 ? read(envelope) : undefined
          hideLoading()
          if (result) resolve(result.value)
          else refused(envelope)
          end(Boolean(result))
        },
        () => {
          hideLoading()
          reject(networkError)
          end(false)
        },
      )
  })
  return Object.assign(reply, { ended })
}

/** A body that is no envelope counts as refused. */
function parse(text: string): Envelope {
  try {
    return Object(JSON.parse(text))
  } catch {
    return {}
  }
}

const readData = <T>({ data }: Envelope) => ({ value: data as T })

function readAddresses({ data }: Envelope) {
  const value = (data as { url?: string[] } | null)?.url
  return value?.length ? { value } : undefined
}

const token = () => storage.get('token') ?? ''

/** How often an expired sign-in has led to the login page so far. */
let expiries = 0

const isSigningIn = () => stack.value.some(({ path }) => path.startsWith('pages/login/'))

/** One login page answers for all requests that were under way, and none opens over a form that somebody fills in. */
function signInAgain(expiriesBefore: number, askedWith: string) {
  if (expiriesBefore !== expiries || askedWith !== token() || isSigningIn()) return
  expiries++
  expire()
  askToSignIn()
}

function post<T = unknown>(path: string, data: object = {}) {
  const [expiriesBefore, askedWith] = [expiries, token()]
  const request = new Request(settings.serviceRoot + path, {
    method: 'POST',
    headers: { 'content-type': 'application/json', token: askedWith },
    body: JSON.stringify(data),
  })
  return ask(request, readData<T>, (envelope) => {
    console.info('请求失败', path, envelope.code, envelope.msg)
    if (!expired.includes(envelope.msg ?? '')) return
    if (settings.buildKind === 'h5') toast('请先下载app')
    else signInAgain(expiriesBefore, askedWith)
  })
}

function get<T = unknown>(path: string, data: Record<string, string | number> = {}) {
  const address = new URL(settings.serviceRoot + path)
  for (const [key, value] of Object.entries(data)) address.searchParams.set(key, String(value))
  const request = new Request(address, { headers: { 'content-type': 'application/json', token: token() } })
  return ask(request, readData<T>, ({ code, msg }) => console.info('请求失败', path, code, msg))
}

/** 1 the user's own head picture, 2 a pet's or a business licence, 3 every other picture or video. */
export type UploadKind = 1 | 2 | 3

const uploadTo =
  (host: () => string) =>
  (path: string, file: string, kind: UploadKind, progress?: Progress): Reply<string[]> => {
    const stored = fetch(file)
      .then((local) => local.blob())
      .then((content) => {
        const form = new FormData()
        form.append('file', content, `file.${content.type.split('/')[1] ?? 'bin'}`)
        form.append('type', String(kind))
        return new Request(host() + path, { method: 'POST', headers: { token: token() }, body: form })
      })
    return ask(stored, readAddresses, undefined, progress)
  }

/** The one way to the remote service. */
export const ajax = {
  post,
  get,
  upLoad: uploadTo(() => settings.uploadHost),
  upLoads: uploadTo(() => settings.serviceRoot),
}
