import type { Id } from '@/common/id'
import { isYes, numberOf, recordOf, textOf } from '@/common/read'
import { type Cents, toCents } from '@/rules/money'
import { type OrderState, type ServiceState, serviceStates } from '@/rules/orderStates'
import { latest, noteChange, noteRecord } from './memory'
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

type Named = { kind: string; id: Id }

/** A package may have the same number as a visit, and either as goods. */
const orderThing = ({ kind, id }: Named) => ({ kind: `${kind} order`, id })

/** The reader has brought an order to this state: lists that were asked for before show it so. */
export const noteOrderState = (order: Named, state: OrderState) => noteChange(orderThing(order), { state })

/** A row of a list, as the reply has it. */
export function noteOrder<Row extends Named & { state?: OrderState }>(order: Row) {
  noteRecord(orderThing(order), { state: order.state })
  return order
}

/** An order in the state to which the reader has brought it since it was loaded. */
export const latestOrder = <Row extends Named>(order: Row) => latest(orderThing(order), order)

/** What services of every kind have. */
export interface WireAnyService {
  state: number
  totalPrice: number | string
  tickets: { id: number }[]
  MailMoney?: number
  refundId?: number
  orderNo?: string
}

/** What has an appointment. */
export interface WireAppointment extends WireAnyService {
  id: number
  num: number
  serviceTime: string
  serviceTimeId: number
  /** The address of the service, or of the store. */
  Detail: string
  addressId: number
  /** Ids, joined with commas. */
  petId: string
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

export const readAnyService = <Wire extends WireAnyService>(
  wire: Wire,
): Omit<AnyService<Wire>, 'id' | 'count' | 'time'> => ({
  state: serviceStates[recordOf(wire, 'state').state - 1],
  total: toCents(wire.totalPrice),
  account: serviceAccount(toCents(wire.totalPrice), 0),
  invoiceId: wire.tickets?.[0]?.id,
  refundId: isYes(wire.refundId) ? wire.refundId : undefined,
  wire,
})

export const readAppointment = <Wire extends WireAppointment>(wire: Wire): AnyService<Wire> => ({
  ...readAnyService(wire),
  id: recordOf(wire, 'id').id,
  count: numberOf(wire.num) || 1,
  time: textOf(wire.serviceTime),
})
