import { ajax } from '@/common/ajax'
import { readHandedOver } from '@/common/handedOver'
import type { Id } from '@/common/id'
import { isYes, listOf, listOrNone, readRows, recordOf, textOf } from '@/common/read'

/** One parcel of a goods order. */
export interface WireParcel {
  company: string
  logisticsNo: string
  state: number
  sukuList: { picture: string; name: string; sukuName: string }[]
}

export interface Parcel {
  company: string
  number: string
  /** Its place in the names of parcel states. */
  state: number
  goods: { picture: string; name: string; spec: string }[]
}

const readParcel = (wire: WireParcel): Parcel => ({
  company: textOf(wire.company),
  number: textOf(recordOf(wire, 'logisticsNo').logisticsNo),
  state: wire.state,
  goods: listOrNone(wire.sukuList).map(({ picture, name, sukuName }) => ({ picture, name, spec: textOf(sukuName) })),
})

/** A parcel that the opening page has handed over whole; nothing where there is none. */
export function readHandedParcel(list?: string) {
  const wire = readHandedOver<WireParcel>(list)
  return wire && readRows([wire], readParcel)[0]
}

export const getParcels = (orderId: Id) =>
  ajax.post('/order/getGoodsOrderLogistics', { orderId }, ({ data }: { data: WireParcel[] }) =>
    readRows(listOf(data), readParcel),
  )

interface WireTrackEvent {
  state?: number
  createTime?: string
  message?: string
  /** The first event of a stage, whose state may be its name, as "派件". */
  isFirstNode?: boolean
}

export interface WireTracking {
  /** The order, the dispatch, and then what the courier did. */
  data: WireTrackEvent[]
  areaApi: string
}

export interface TrackEvent {
  /** Its place in the timeline's own list of states; -1 sent, -2 ordered. */
  state?: number
  time?: string
  text?: string
  /** The stage that begins with it. */
  head?: number | string
}

interface Tracking {
  /** The order, the dispatch, and then what the courier did. */
  events: TrackEvent[]
  /** A web page with the parcel on a map, or "". */
  map: string
}

export const getTracking = (id: Id, number: string) =>
  ajax.post('/wuliu/getLogistics', { id, logisticsNo: number }, ({ data, areaApi }: WireTracking): Tracking => ({
    events: listOf(data).map(({ state, createTime, message, isFirstNode }) => ({
      state,
      time: createTime,
      text: message,
      head: isYes(isFirstNode) ? state : undefined,
    })),
    map: textOf(areaApi),
  }))
