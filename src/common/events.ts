import { createChannel } from '@/platform/channel'

/**
 * The app-wide events, each with the values it carries. An area declares its own in its `api.ts`:
 * `declare module '@/common/events' { interface AppEvents { … } }`.
 */
export interface AppEvents {
  loginRefresh: [signedIn: true]
  /**
   * A circle item was left: like state, like count, row in the opener's list, comment total. The item's id lets a list
   * tell its own rows from another's.
   */
  checkGive: [isGive: number, giveTotal: number, row: string, comments: number, id: string]
  /** An item left the reader's collection: row in the opener's list. */
  CollectionChange: [row: string]
  /** A Show post was deleted on the video page. */
  bankPages: [column: number]
  refresh: [column: number]
  /** A circle item was deleted on the video page. */
  deleteFuc: [id: number | string]
}

export interface BusEvents {
  salontype: [column: number]
}

export const events = createChannel<AppEvents>()

/** The app's second channel. What is sent on one is not heard on the other. */
export const eventBus = createChannel<BusEvents>()
