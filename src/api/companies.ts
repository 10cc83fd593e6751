import { ajax } from '@/common/ajax'

/** A company that the person has invoices written to. */
export interface Company {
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

export const getCompanies = () => ajax.post<{ date: Company[] }>('/user/getMyCompany')

export const addCompany = (company: Company) => ajax.post('/user/addMyCompany', company)

export const saveCompany = (company: Company) => ajax.post('/user/editMyCompany', company)
