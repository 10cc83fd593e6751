import { ajax } from '@/common/ajax'

/** One parcel of a goods order. */
export interface Package {
  company: string
  logisticsNo: string
  /** Its place in `parcelStates`. */
  state: number
  sukuList: { picture: string; name: string; sukuName: string }[]
}

export interface TrackEvent {
  /** Its place in the timeline's own list of states; -1 sent, -2 ordered. */
  state?: number
  createTime?: string
  message?: string
}

export interface Tracking {
  /** The order, the dispatch, and then what the courier did. */
  data: TrackEvent[]
  /** A web page with the parcel on a map, or "". */
  areaApi: string
}

export const getParcels = (orderId: string | number) =>
  ajax.post<{ data: Package[] }>('/order/getGoodsOrderLogistics', { orderId })

export const getTracking = (id: string | number, logisticsNo: string) =>
  ajax.post<Tracking>('/wuliu/getLogistics', { id, logisticsNo })
