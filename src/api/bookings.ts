import { textOf } from '@/common/read'
import { readHandedOver } from '@/common/handedOver'
import type { Id } from '@/common/id'
import type { Query } from '@/platform/navigation/route'
import { type BookingOrder, readBookingOrder, type WireBookingOrder } from './storeOrders'
import { serviceModes, type ServiceMode } from './stores'

/** An hour with a store, as its own page shows it. */
interface Booking extends Omit<BookingOrder, 'wire'> {
  addressId: number
  /** The store's. */
  phone: string
  /** Where the service takes place. */
  place: string
  /** The half hour, 1 to 30. */
  slot: number
  itemId: number
  /** Separated by commas. */
  pets: string
  number: string
  created: string
  finished: string
}

/** The booking that a page was opened with; nothing where there is none or it can't be read. */
export function readBooking({ serviceOrder }: Query): Booking | undefined {
  const wire = readHandedOver<WireBookingOrder>(serviceOrder)
  if (!wire?.id) return
  return {
    ...readBookingOrder(wire),
    addressId: wire.addressId,
    phone: textOf(wire.storePhone).replaceAll(',', '，'),
    place: textOf(wire.Detail),
    slot: wire.serviceTimeId,
    itemId: wire.itemId,
    pets: textOf(wire.petId),
    number: textOf(wire.orderNo),
    created: textOf(wire.time),
    finished: textOf(wire.finshTime),
  }
}

interface Booked {
  /** Of a booking that is paid later. */
  orderId?: Id
  itemId: Id
  mode: ServiceMode
  time: string
  slot: Id
  /** Separated by commas. */
  pets: string
  addressId?: Id
  count: number
}

/** What a booking is placed with. */
export const writeBooking = ({ orderId, itemId, mode, time, slot, pets, addressId, count }: Booked) => ({
  serverTime: time,
  itemId,
  timeId: slot,
  petId: pets,
  serviceType: serviceModes.indexOf(mode) + 1,
  addressId,
  goodsNum: count,
  orderId,
})

/** The query that leads from a service of a store to its half hours, and on to the booking. */
export const writeMode = (mode: ServiceMode) => serviceModes.indexOf(mode) + 1
export const readMode = (code?: string): ServiceMode => serviceModes[Number(code) - 1] ?? 'store'
