import { ajax } from '@/common/ajax'
import type { Ticket } from './ticket'

type Id = string | number

/** A company that the person has invoices written to. */
export interface Company {
  id: number
  name: string
  /** The tax number. */
  remake: string
  address: string
  /** 1 on the one that is taken first. */
  isActive: number
}

export const getMyCompany = () => ajax.post<{ date: Company[] }>('/user/getMyCompany')

export interface TicketRequest extends Omit<Ticket, 'createTime' | 'pdfUrl' | 'imageUrl'> {
  orderId: string
  /** 1 goods, 2 services. */
  orderType: string
}

export const addTicket = (request: TicketRequest) => ajax.post<{ id: number }>('/order/addTicket', request)

export interface TicketState {
  /** `status`: 1 and 2 under way, 4 issued. */
  applicationTicket: { id: number; status: number }
  ticket: Ticket
  order: { realPrice: number; createTime: string }
}

export const getTicket = (id: Id) => ajax.post<TicketState>('/order/getTicket', { id })

export const deleteTicket = (id: Id) => ajax.post('/order/deleteTicket', { id })
