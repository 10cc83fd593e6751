import { ajax } from '@/common/ajax'
import { type Id, isSameId } from '@/common/id'
import { codeOf, listOf, numberOf, readRows, recordOf, Refused, textOf, withDefaults } from '@/common/read'
import { answered, askOn, readAs } from '@/common/reply'
import { type Cents, toCents } from '@/rules/money'
import { latest, noteChange, noteRecord, noteStale } from './memory'

declare module '@/common/events' {
  interface AppEvents {
    /** For the order from which somebody has opened the address book: he has tapped this one, or saved a new default one. */
    addressChosen: [id?: Id]
  }
}

/** An address as the service keeps it. It goes back whole. */
export interface WireAddress {
  /** Null until the service has stored the address. */
  id: number | null
  name: string | null
  phone: string | null
  /** Province, city and county in one. */
  updateBy: string | null
  /** The county's code. */
  reginCode: string | null
  /** Street, house and door. */
  detail: string | null
  /** 1 on the default one. */
  isActive: number
  /** The postage to this address; only the service sets it. */
  remarks: number | string | null
  createBy: number | null
}

/** An address for parcels and services at home. */
export interface Address {
  /** Missing until the service has stored the address. */
  id?: number
  name: string
  phone: string
  /** Province, city and county in one, as "浙江省杭州市西湖区". */
  region: string
  /** The county's code. */
  regionCode: string
  /** Street, house and door. */
  street: string
  /** The one that checkouts choose. */
  isDefault: boolean
  /** To this address. It goes back to the service as it came. */
  postage: Cents
  wirePostage: WireAddress['remarks']
  /** The service's own bookkeeping. */
  owner: number | null
}

/** Where something goes, and to whom. */
export type Place = Pick<Address, 'name' | 'phone' | 'region' | 'street'>

/** Of an order, which keeps it whatever becomes of the address book. */
export const readPlace = (
  wire?: Partial<Pick<WireAddress, 'name' | 'phone' | 'updateBy' | 'detail'>> | null,
): Place => ({
  name: textOf(wire?.name),
  phone: textOf(wire?.phone),
  region: textOf(wire?.updateBy),
  street: textOf(wire?.detail),
})

export const emptyAddress = (): Address => ({
  name: '',
  phone: '',
  region: '',
  regionCode: '',
  street: '',
  isDefault: false,
  postage: 0,
  wirePostage: null,
  owner: null,
})

const addressThing = (id: Id) => ({ kind: 'address', id })

/** The address as it has been changed since it was loaded. */
export const latestAddress = (address: Address) => latest(addressThing(address.id!), address)

/** What its owner writes. */
const writtenIn = ({ name, phone, region, regionCode, street }: Address) => ({
  name,
  phone,
  region,
  regionCode,
  street,
})

function readAddress(wire: WireAddress): Address {
  const known = withDefaults(recordOf(wire, 'id'), { name: '', phone: '', updateBy: '', reginCode: '', detail: '' })
  const address = {
    id: known.id!,
    name: known.name,
    phone: known.phone,
    region: known.updateBy,
    regionCode: known.reginCode,
    street: known.detail,
    isDefault: codeOf(wire.isActive) === 1,
    postage: toCents(numberOf(wire.remarks)),
    wirePostage: wire.remarks,
    owner: wire.createBy,
  }
  return { ...address, ...noteRecord(addressThing(address.id), writtenIn(address)) }
}

const writeAddress = (address: Address): WireAddress => ({
  id: address.id ?? null,
  name: address.name,
  phone: address.phone,
  updateBy: address.region,
  reginCode: address.regionCode,
  detail: address.street,
  isActive: Number(address.isDefault),
  remarks: address.wirePostage,
  createBy: address.owner,
})

/** The signed-in person's addresses. The address book also shows those that no parcel can reach. */
export const getAddresses = (of: 'checkout' | 'book' = 'checkout') =>
  ajax.post('/order/getAddressList', of === 'book' ? { addressManage: 1 } : {}, ({ data }: { data: WireAddress[] }) =>
    readRows(listOf(data), readAddress),
  )

/** One that is gone may also come as nothing. */
export const getAddress = (addressId: Id) =>
  ajax.post('/order/getAddressById', { addressId }, (reply: { data: WireAddress } | null) => {
    if (!reply?.data) throw new Refused('这个地址已经删除')
    return readAddress({ ...reply.data, id: reply.data.id ?? Number(addressId) })
  })

/** Creates an address without an id, else replaces it. A new default takes the mark from the one before. */
export const saveAddress = (address: Address) =>
  ajax.post('/order/addUserAddress', writeAddress(address), (): unknown => {
    noteStale('addresses')
    return address.id && noteChange(addressThing(address.id), writtenIn(address))
  })

/** As it is by now; nothing where it has been deleted. Where nobody tells, as it is shown. */
const getNewest = (address: Address) =>
  askOn<Address[], Address | undefined>(
    getAddresses('book'),
    (all) => answered(all.find(({ id }) => isSameId(id, address.id))),
    () => answered(address),
  )

/**
 * Everything else stays as it is by now. What was deleted on another phone is kept by whoever still writes in it: as a new
 * one, unless it is an order that goes there.
 */
export const changeAddress = (address: Address, changes: Partial<Address>, { isOrders = false } = {}) =>
  askOn(getNewest(address), (newest = { ...address, id: isOrders ? address.id : undefined }) =>
    saveAddress({ ...newest, ...changes }),
  )

/** One that has been deleted meanwhile doesn't come back by being chosen. */
export const makeDefault = (address: Address) =>
  askOn(
    readAs(getNewest(address), (newest) => {
      if (!newest) throw new Refused('这个地址已经删除')
      return newest
    }),
    (newest) => saveAddress({ ...newest, isDefault: true }),
  )

export const deleteAddress = (id: number) => ajax.post('/order/deleteUserAddress', { id }, () => noteStale('addresses'))
