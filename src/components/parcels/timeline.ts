import type { Parcel, TrackEvent } from '@/api/parcels'

/** What the shop does before the courier comes. */
const steps: Record<number, string> = { [-1]: '已发货', [-2]: '已下单' }

/** Parcels and their events name their states apart. */
const parcelStates: Record<number, string> = {
  ...steps,
  ...['在途中', '已揽收', '疑难', '已签收', '退签', '派件中', '已退回', '转单', '待清关', '清关中', '已清关'],
  11: '清关异常',
  12: '收件人拒签',
}
const eventStates: Record<number, string> = {
  ...steps,
  ...['在途中', '已揽收', '疑难', '已签收', '已退签', '派件中', '已退回', '转投', '清关'],
  14: '拒签',
}

/** The names of stages that stand beside their first event. */
export const stages = ['在途', '揽收', '疑难', '签收', '退签', '派件', '退回']

const nameIn = (names: Record<number, string>, state?: number) => (state === undefined ? undefined : names[state])

export const parcelState = (state?: number) => nameIn(parcelStates, state) ?? ''
export const eventState = (state?: number) => nameIn(eventStates, state) ?? ''

/** The courier's events, then the dispatch and the order, which are there even when nothing is known of them. */
export const shownTimeline = ([ordered, sent, ...events]: TrackEvent[]): TrackEvent[] => [
  ...events,
  { ...sent, state: -1 },
  { ...ordered, state: -2 },
]

/** How far a parcel is: its own state once the courier has reported, until then the last step of the shop. */
export function progressOf(parcel: Parcel | undefined, [latest]: TrackEvent[]) {
  if (!parcel || !latest) return parcelState(-2)
  return nameIn(steps, latest.state) ?? parcelState(parcel.state)
}
