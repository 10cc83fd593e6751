/*
 * Applies for an invoice, reads it back with its order, and deletes it, each by a POST through
 * `ajax`. A request leaves out the ticket's creation time and file addresses, which come only with
 * the answer.
 */
import { ajax } from '@/common/ajax'
import type { Ticket } from './ticket'

type Id = string | number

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
