import type { SlotState } from '@/common/slots'
import { ajax } from '@/common/ajax'

declare module '@/common/events' {
  interface BusEvents {
    chooseTime: [time: ChosenTime]
  }
}

/** The half hour chosen for a service. */
export interface ChosenTime {
  /** 2027-1-1 */
  startTime: string
  /** 1 to 30; 0 while none is chosen. */
  timeId: number
  /** 10:00 */
  getHour: string
}

type Id = string | number

/** A service order by itself. */
export interface ServiceOrderRecord {
  /** Of the service, not of the order. */
  id: number
  /** 1 to 9, on the scale of service orders. */
  state: number
  num: number
  totalPrice: number
  good: { sukuName: string; name: string; des: string }[]
  /** What was added; -1 stands for nothing. */
  orderMessage: {
    extraServiceOne: number
    extraServiceOneNum: number
    extraServiceOnePrice: number
    extraServiceTwo: number
    extraServiceTwoNum: number
    extraServiceTwoName: string
  }
  orderNo: string
  /** What an invoice is issued for. */
  orderPrice: number
  getScore: number
  getFood: number
  address: { name: string | null; phone: string | null; updateBy: string | null; detail: string | null }
}

export const getServiceOrder = (id: Id) =>
  ajax.post<{ serviceOrder: ServiceOrderRecord[] }>('/user/getServiceOrderById', { id })

/** How busy each half hour of a day is. */
export const getHomeServiceSlots = (startTime: string) =>
  ajax.post<{ timeList: SlotState[] }>('/order/getUseServiceTime', { startTime })

export interface ServiceGoods {
  id: number
  titleName: string
  name: string
  remarks: string
}

export interface ServiceGroup {
  wxGoods: ServiceGoods[]
}

/** The services that an order may change to. */
export const getHomeServices = () => ajax.post<{ data: ServiceGroup[] }>('/goods/getServicesGoods')

/** Whether services at the door can be booked just now. */
export const areHomeServicesOpen = () => ajax.post<unknown>('/appUser/openServiceShop')
