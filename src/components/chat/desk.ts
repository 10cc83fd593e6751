import { reactive } from 'vue'
import { createChannel } from '@/platform/channel'
import { userId } from '@/common/session'
import type { ChatMessage } from '@/api/chats'

/** Something on its way into a conversation. */
export interface Letter {
  type: number
  /** What is sent; of a file, once it has been uploaded. */
  message: string
  /**
   * How often the conversation held this message before. It stands here when the answer was lost, and it isn't known
   * whether the message has arrived.
   */
  before?: number
}

/** A picture or a recording that is being sent. */
export interface Parcel extends Letter {
  id: number
  /** Its local address. */
  file: string
  seconds?: number
  failed: boolean
}

/** What a person is writing and sending in one conversation. */
export interface Desk {
  text: string
  letter?: Letter
  sending: boolean
  /** The text as it stood when the person sent on while a part of it was on its way. */
  next?: string
  parcels: Parcel[]
}

const desks = new Map<string, Desk>()

/** It outlives the page: whoever comes back finds the text again, and what is still on its way. */
export function deskOf(conversation: string) {
  const key = `${userId()}/${conversation}`
  const desk = desks.get(key) ?? reactive<Desk>({ text: '', sending: false, parcels: [] })
  desks.set(key, desk)
  return desk
}

/** A message of one's own has arrived; the conversation may have been left and opened again since it was sent. */
export const deliveries = createChannel<{ delivered: [desk: Desk, message?: ChatMessage] }>()
