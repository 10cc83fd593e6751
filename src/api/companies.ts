import { ajax } from '@/common/ajax'
import { readHandedOver } from '@/common/handedOver'
import { listOf, readRows, recordOf, textOf } from '@/common/read'
import { askOn } from '@/common/reply'

declare module '@/common/events' {
  interface AppEvents {
    /** The invoice from which somebody has added a company is written to that one. */
    companyAdded: [company: Company]
  }
}

export interface WireCompany {
  id?: number
  name: string
  /** The tax number. */
  remake: string
  address: string
  default?: number
  /** 1 on the one that invoices take first. */
  isActive?: number
  /** 2 deletes the company when it is saved. */
  delFalg?: number
}

/** A company that the person has invoices written to. */
export interface Company {
  /** Missing until the service has stored the company. */
  id?: number
  name: string
  taxNumber: string
  address: string
  /** The one that invoices take first. */
  isDefault: boolean
  /** What else the service keeps of it; goes back as it came. */
  kept?: WireCompany
}

export const emptyCompany = (): Company => ({ name: '', taxNumber: '', address: '', isDefault: false })

const readCompany = (wire: WireCompany): Company => ({
  id: recordOf(wire, 'id').id,
  name: textOf(wire.name),
  taxNumber: textOf(wire.remake),
  address: textOf(wire.address),
  isDefault: Number(wire.isActive) === 1,
  kept: wire,
})

/** The query that hands a company to its form. */
export const handCompany = ({ kept }: Company) => ({ list: JSON.stringify(kept) })

export function readHandedCompany(list?: string) {
  const wire = readHandedOver<WireCompany>(list)
  return wire && readCompany(wire)
}

export const getCompanies = () =>
  ajax.post('/user/getMyCompany', {}, ({ date }: { date: WireCompany[] }) => readRows(listOf(date), readCompany))

const writeCompany = ({ name, taxNumber, address, kept }: Company): WireCompany => ({
  ...(kept ?? { default: 0 }),
  name,
  remake: taxNumber,
  address,
})

/** Creates a company without an id, else replaces it. */
export const saveCompany = (company: Company) =>
  ajax.post(company.id ? '/user/editMyCompany' : '/user/addMyCompany', writeCompany(company))

/** Everything else stays as it is by now. What was deleted on another phone is kept by whoever still writes in it. */
export const changeCompany = (company: Company, changes: Partial<Company>) =>
  askOn(
    getCompanies(),
    (all) => {
      const newest = all.find(({ id }) => id === company.id) ?? { ...company, id: undefined, kept: undefined }
      return saveCompany({ ...newest, ...changes })
    },
    () => saveCompany({ ...company, ...changes }),
  )

export const deleteCompany = ({ kept }: Company) => ajax.post('/user/editMyCompany', { ...kept, delFalg: 2 })
