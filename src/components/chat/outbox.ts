import { reactive } from 'vue'
import { uploadToChat, type Words } from '@/api/chats'
import { lookOut, type Outcome, type Reply } from '@/common/reply'
import { untilSaved } from '@/common/unsaved'
import { dropFile } from '@/platform/files'
import { compressImage } from '@/platform/picture'
import { toMp3 } from '@/platform/recorder'

/** One message on its way into a chat: each press of "send" makes one. */
export interface OutgoingMessage {
  id: number
  /** Of a picture or a recording: its local address, until the service has stored it. */
  words: Words
  /** What stands for it on the page: the local file stays until it has arrived. */
  shown: Words
  state: 'uploading' | 'waiting' | 'sending' | 'failed'
  /** Why it failed, in words for people. */
  reason: string
  isStored: boolean
  /** Of one that was sent without an answer: whether the chat holds it by now. */
  hasArrived?: () => boolean
}

interface Road {
  send: (words: Words) => Reply<unknown>
  /** They are about to be sent. Gives what tells from then on whether the chat holds them, if anything can. */
  expect: (words: Words) => (() => boolean) | undefined
  /** Reads what the chat holds by now, or at least once; tells whether the service can be reached. */
  read: (anew: boolean) => Promise<boolean>
  /** They have arrived. `isShown`: the chat holds them already. */
  arrived: (words: Words, isShown: boolean) => void
  /** Something hasn't gone out. Where the chat is shown, it tells that by itself. */
  failed: (reason: string) => void
  /** A text travels in the address of its request, which the service takes only up to some length. */
  tooLong: (text: string) => void
  /** Nothing is on its way any more. */
  rested: () => void
}

const lostNetwork = '网络出错，没有发出去'
const inDoubt = '网络出错，还不知道有没有发出去'

function whyNot(outcome: Exclude<Outcome, { end: 'done' }>) {
  if (outcome.end === 'lost') return lostNetwork
  return outcome.signedOut ? '登录后才能发送' : outcome.reason || '没有发出去'
}

const isFile = ({ kind }: Words) => kind === 'picture' || kind === 'voice'

let lastId = 0

/** Gives the address of a file for others: a lighter copy of a picture, or a sound that every phone plays. */
const toStore = ({ kind, content }: Words) =>
  (kind === 'picture' ? compressImage(content, 25) : toMp3(content)).catch(() => undefined)

/**
 * Sends what a person writes in the order in which he has sent it, one after the other. Pictures and recordings are uploaded
 * side by side, and what follows waits for them. What fails stays, to be sent again or thrown away, and holds nothing up.
 */
export function useOutbox({ send, expect, read, arrived, failed, tooLong, rested }: Road) {
  const messages = reactive<OutgoingMessage[]>([])
  let isWorking = false

  function fail(message: OutgoingMessage, reason: string) {
    message.state = 'failed'
    message.reason = reason
    // Nobody hears of what he has thrown away, or another person has left.
    if (messages.includes(message)) failed(reason)
  }

  function drop(message: OutgoingMessage) {
    const at = messages.indexOf(message)
    if (at < 0) return
    messages.splice(at, 1)
    if (isFile(message.shown)) dropFile(message.shown.content)
  }

  function finish(message: OutgoingMessage, isShown: boolean) {
    drop(message)
    arrived(message.words, isShown)
  }

  async function upload(message: OutgoingMessage) {
    message.state = 'uploading'
    const file = await toStore(message.words)
    const stored = file && (await uploadToChat(file).outcome)
    if (file && file !== message.words.content) dropFile(file)
    if (!stored) fail(message, message.words.kind === 'picture' ? '这张图片无法打开' : '没有发出去')
    else if (stored.end !== 'done') fail(message, whyNot(stored))
    else {
      const [content = ''] = stored.data
      message.words = { ...message.words, content }
      message.isStored = true
      message.state = 'waiting'
    }
    work()
  }

  const isInDoubt = () => messages.some(({ hasArrived }) => hasArrived)

  async function deliver(message: OutgoingMessage) {
    message.state = 'sending'
    // Nothing goes out until it is known what has become of those before: none of them may go out twice.
    const isRead = await read(isInDoubt())
    if (!messages.includes(message)) return
    if (!isRead) return fail(message, message.hasArrived ? inDoubt : lostNetwork)
    if (message.hasArrived?.()) return finish(message, true)

    const hasArrived = expect(message.words)
    message.hasArrived = hasArrived
    const sent = await send(message.words).outcome
    if (!messages.includes(message)) return
    if (sent.end === 'done') return finish(message, Boolean(hasArrived?.()))
    if (sent.end === 'lost' && [414, 431].includes(Number(sent.status))) {
      drop(message)
      return tooLong(message.words.content)
    }
    if (sent.end === 'refused') {
      message.hasArrived = undefined
      return fail(message, whyNot(sent))
    }
    const known = hasArrived && (await lookOut(() => ({ outcome: lookFor(hasArrived) })))
    if (!messages.includes(message)) return
    if (known?.end !== 'done') return fail(message, inDoubt)
    if (known.data) finish(message, true)
    else fail(message, lostNetwork)
  }

  async function lookFor(hasArrived: () => boolean): Promise<Outcome<true | undefined>> {
    return (await read(true)) ? { end: 'done', data: hasArrived() || undefined } : { end: 'lost' }
  }

  /** The chat has been read anew: what it holds by now needs no second try, and nobody doubts about the rest. */
  function settle() {
    for (const message of [...messages]) {
      if (message.hasArrived?.()) finish(message, true)
      else if (message.hasArrived && message.reason === inDoubt) message.reason = lostNetwork
    }
  }

  function work() {
    if (isWorking) return
    isWorking = true
    untilSaved(deliverAll())
  }

  async function deliverAll() {
    for (;;) {
      const next = messages.find(({ state }) => state !== 'failed')
      if (next?.state !== 'waiting') break
      await deliver(next)
    }
    isWorking = false
    if (!messages.length) rested()
    return messages.every(({ state }) => state !== 'failed')
  }

  function again(message: OutgoingMessage) {
    message.reason = ''
    if (!message.isStored) return untilSaved(upload(message).then(() => message.state !== 'failed'))
    message.state = 'waiting'
    work()
  }

  return {
    messages,
    post(words: Words) {
      const id = ++lastId
      const message = reactive<OutgoingMessage>({
        id,
        words,
        shown: words,
        state: 'waiting',
        reason: '',
        isStored: !isFile(words),
      })
      messages.push(message)
      return again(message)
    },
    again,
    drop,
    /** Nothing of it goes out any more. */
    empty: () => [...messages].forEach(drop),
    isInDoubt,
    settle,
  }
}
