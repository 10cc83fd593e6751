import { reactive } from 'vue'
import { uploadToChat, type Words } from '@/api/chats'
import type { Outcome, Reply } from '@/common/reply'
import { dropFile } from '@/platform/files'

/** One message on its way into a conversation: each press of "send" makes one. */
export interface Parcel {
  id: number
  /** Of a picture or a recording: its local address, until the service has stored it. */
  words: Words
  /** What stands for it on the page: the local file stays until it has arrived. */
  shown: Words
  state: 'uploading' | 'waiting' | 'sending' | 'failed'
  /** Why it failed, in words for people. */
  reason: string
  isStored: boolean
  /** Of one that was sent without an answer: whether the conversation holds it by now. */
  hasArrived?: () => boolean
}

interface Road {
  send: (words: Words) => Reply<unknown>
  /** They are about to be sent. Gives what tells from then on whether the conversation holds them. */
  expect: (words: Words) => () => boolean
  /** Reads what the conversation holds by now, or at least once; tells whether the service can be reached. */
  read: (anew: boolean) => Promise<boolean>
  /** They have arrived. `isShown`: the conversation holds them already. */
  arrived: (words: Words, isShown: boolean) => void
  /** Nothing is on its way any more. */
  rested: () => void
}

const lostNetwork = '网络出错，没有发出去'

function whyNot(outcome: Exclude<Outcome, { end: 'done' }>) {
  if (outcome.end === 'lost') return lostNetwork
  return outcome.signedOut ? '登录后才能发送' : outcome.reason || '没有发出去'
}

const isFile = ({ kind }: Words) => kind === 'picture' || kind === 'voice'

let lastParcel = 0

/**
 * Sends what a person writes in the order in which he has sent it, one after the other. Pictures and recordings join as
 * soon as they are uploaded. What fails stays, to be sent again or thrown away.
 */
export function useOutbox({ send, expect, read, arrived, rested }: Road) {
  const parcels = reactive<Parcel[]>([])
  let isWorking = false

  function fail(parcel: Parcel, reason: string) {
    parcel.state = 'failed'
    parcel.reason = reason
  }

  function drop(parcel: Parcel) {
    const at = parcels.indexOf(parcel)
    if (at < 0) return
    parcels.splice(at, 1)
    if (isFile(parcel.shown)) dropFile(parcel.shown.content)
  }

  function finish(parcel: Parcel, isShown: boolean) {
    drop(parcel)
    arrived(parcel.words, isShown)
  }

  async function upload(parcel: Parcel) {
    parcel.state = 'uploading'
    const stored = await uploadToChat(parcel.words.content).outcome
    if (stored.end !== 'done') return fail(parcel, whyNot(stored))
    const [content = ''] = stored.data
    parcel.words = { ...parcel.words, content }
    parcel.isStored = true
    parcel.state = 'waiting'
    work()
  }

  const isInDoubt = () => parcels.some(({ hasArrived }) => hasArrived)

  async function deliver(parcel: Parcel) {
    parcel.state = 'sending'
    // Nothing goes out until it is known what has become of those before: none of them may go out twice.
    const isRead = await read(isInDoubt())
    if (!parcels.includes(parcel)) return
    if (!isRead) return fail(parcel, lostNetwork)
    if (parcel.hasArrived?.()) return finish(parcel, true)

    const hasArrived = expect(parcel.words)
    parcel.hasArrived = hasArrived
    const sent = await send(parcel.words).outcome
    if (sent.end === 'done') return finish(parcel, false)
    if (sent.end === 'refused') parcel.hasArrived = undefined
    else if ((await read(true)) && hasArrived()) return finish(parcel, true)
    fail(parcel, whyNot(sent))
  }

  /** The conversation has been read anew: what it holds by now needs no second try. */
  function settle() {
    for (const parcel of parcels.filter(({ state }) => state === 'failed'))
      if (parcel.hasArrived?.()) finish(parcel, true)
  }

  async function work() {
    if (isWorking) return
    isWorking = true
    for (;;) {
      const next = parcels.find(({ state }) => state === 'waiting')
      if (!next) break
      await deliver(next)
    }
    isWorking = false
    if (!parcels.length) rested()
  }

  function again(parcel: Parcel) {
    parcel.reason = ''
    if (!parcel.isStored) return upload(parcel)
    parcel.state = 'waiting'
    return work()
  }

  return {
    parcels,
    post(words: Words) {
      const id = ++lastParcel
      const parcel = reactive<Parcel>({
        id,
        words,
        shown: words,
        state: 'waiting',
        reason: '',
        isStored: !isFile(words),
      })
      parcels.push(parcel)
      return again(parcel)
    },
    again,
    drop,
    /** Nothing of it goes out any more. */
    empty: () => [...parcels].forEach(drop),
    isInDoubt,
    settle,
  }
}
