import { recordOf } from '@/common/read'
import { type Cents, toCents } from '@/rules/money'
import { type OrderState, type ServiceState, serviceStates } from '@/rules/orderStates'
import { accountOf, type OrderAccount } from './orderAccount'

/** What orders of every kind have in the lists. */
export interface AnyOrder<State extends OrderState, Wire> {
  id: number
  /** Missing where the app doesn't know it. */
  state?: State
  /** Pieces, or bookings. */
  count: number
  /** What was really paid, or is to be. */
  account: OrderAccount
  /** The first application for an invoice. */
  invoiceId?: number
  refundId?: number
  /** Pages that show the order by itself are opened with it. */
  wire: Wire
}

/** What services of every kind have. */
export interface WireAnyService {
  id: number
  orderId: number
  state: number
  num: number
  totalNum: number
  totalPrice: number | string
  tickets: { id: number }[]
  orderNo: string
  time: string
  finshTime: string
  MailMoney: number
  storeId?: number
  storeName?: string
  storePhone?: string
  serviceTime: string
  serviceTimeId: number
  /** The address of the service, or of the store. */
  Detail: string
  addressId: number
  /** Ids, joined with commas. */
  petId: string
  refundId?: number
}

export interface AnyService<Wire> extends AnyOrder<ServiceState, Wire> {
  /** Of the service alone. */
  total: Cents
  /** When it takes place, as "2026-12-25 11:00"; "" where there is no appointment. */
  time: string
}

/** What a service costs, `extras` included, and the way of those who come to the pets. */
export const serviceAccount = (price: Cents, way: Cents) =>
  accountOf({ name: '服务费', amounts: { yuan: price } }, way > 0 && { name: '上门费', amounts: { yuan: way } })

export const readAnyService = <Wire extends WireAnyService>(wire: Wire): AnyService<Wire> => ({
  id: recordOf(wire, 'id', 'state').id,
  state: serviceStates[wire.state - 1],
  count: wire.num ?? 1,
  total: toCents(wire.totalPrice ?? 0),
  account: serviceAccount(toCents(wire.totalPrice ?? 0), toCents(wire.MailMoney || 0)),
  time: wire.serviceTime ?? '',
  invoiceId: wire.tickets?.[0]?.id,
  refundId: wire.refundId || undefined,
  wire,
})
