import { ajax } from '@/common/ajax'

/** An address for parcels and services at home. It goes back to the service whole. */
export interface Address {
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
  /** 1 on the one address that checkouts choose. */
  isActive: number
  /** The postage to this address; only the service sets it. */
  remarks: number | string | null
  createBy: number | null
}

/** The signed-in person's addresses. Choosing one means making it the default. */
export const getAddresses = (body: { addressManage?: 1 } = {}) =>
  ajax.post<{ data: Address[] }>('/order/getAddressList', body)

export const getAddress = (addressId: number | string) =>
  ajax.post<{ data: Address }>('/order/getAddressById', { addressId })

/** Creates an address without an id, else replaces it. With `isActive` 1 the others lose the mark. */
export const saveAddress = (address: Address) => ajax.post('/order/addUserAddress', address)

export const deleteAddress = (id: number) => ajax.post('/order/deleteUserAddress', { id })
