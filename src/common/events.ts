import { createChannel } from '@/platform/channel'

/**
 * The app-wide events, each with the values it carries. They are declared where they belong, as a rule in their subject's
 * file in `api/`: `declare module '@/common/events' { interface AppEvents { … } }`.
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type -- other files fill it
export interface AppEvents {}

export interface BusEvents {
  /** Another page leads to a column of the salon. */
  salontype: [column: number]
}

export const events = createChannel<AppEvents>()

/** The app's second channel. What is sent on one is not heard on the other. */
export const eventBus = createChannel<BusEvents>()
