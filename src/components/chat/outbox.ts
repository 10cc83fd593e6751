import { reactive } from 'vue'
import type { Reply } from '@/common/ajax'
import { dropFile } from '@/platform/files'
import { uploadToChat, type Words } from '@/api/chats'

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
  /**
   * How often the conversation held these words before. It stands here when the answer was lost, and it isn't known
   * whether they have arrived.
   */
  before?: number
}

interface Road {
  send: (words: Words) => Reply<unknown>
  /** How often the conversation holds these words. */
  count: (words: Words) => number
  /** Reads what the conversation holds by now, or at least once; tells whether it could. */
  read: (anew: boolean) => Promise<boolean>
  /** They have arrived. `isShown`: the conversation holds them already. */
  arrived: (words: Words, isShown: boolean) => void
  /** Nothing is on its way any more. */
  rested: () => void
}

const lostNetwork = '网络出错，没有发出去'
const mustSignIn = '登录后才能发送'

const isFile = ({ kind }: Words) => kind === 'picture' || kind === 'voice'

let lastParcel = 0

/**
 * Sends what a person writes in the order in which he has sent it, one after the other. Pictures and recordings join as
 * soon as they are uploaded. What fails stays, to be sent again or thrown away.
 */
export function useOutbox({ send, count, read, arrived, rested }: Road) {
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
    const reply = uploadToChat(parcel.words.content)
    reply.catch(() => {})
    const { accepted, reason, signedOut } = await reply.outcome
    if (!accepted) return fail(parcel, signedOut ? mustSignIn : reason || lostNetwork)
    parcel.words = { ...parcel.words, content: (await reply)[0] }
    parcel.isStored = true
    parcel.state = 'waiting'
    work()
  }

  /** After a lost answer the conversation itself shows whether the words have arrived: nothing goes out twice. */
  const hasArrived = ({ words, before }: Parcel) => before !== undefined && count(words) > before

  async function deliver(parcel: Parcel) {
    parcel.state = 'sending'
    const isRead = await read(parcel.before !== undefined)
    if (!parcels.includes(parcel)) return
    if (!isRead) return fail(parcel, lostNetwork)
    if (hasArrived(parcel)) return finish(parcel, true)

    parcel.before = count(parcel.words)
    const reply = send(parcel.words)
    reply.catch(() => {})
    const { accepted, unclear, reason, signedOut } = await reply.outcome
    if (accepted) return finish(parcel, false)
    if (!unclear) {
      parcel.before = undefined
      return fail(parcel, signedOut ? mustSignIn : reason || '没有发出去')
    }
    if ((await read(true)) && hasArrived(parcel)) finish(parcel, true)
    else fail(parcel, lostNetwork)
  }

  /** The conversation has been read anew: what it holds by now needs no second try. */
  function settle() {
    for (const parcel of parcels.filter(({ state }) => state === 'failed')) if (hasArrived(parcel)) finish(parcel, true)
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
      parcels.push({ id: ++lastParcel, words, shown: words, state: 'waiting', reason: '', isStored: !isFile(words) })
      return again(parcels.at(-1)!)
    },
    again,
    drop,
    /** Nothing of it goes out any more. */
    empty: () => [...parcels].forEach(drop),
    settle,
  }
}
