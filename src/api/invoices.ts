import { ajax } from '@/common/ajax'
import type { Invoice } from '@/common/invoice'

type Id = string | number

export interface InvoiceRequest extends Omit<Invoice, 'createTime' | 'pdfUrl' | 'imageUrl'> {
  orderId: string
  /** 1 goods, 2 services. */
  orderType: string
}

export const askForInvoice = (request: InvoiceRequest) => ajax.post<{ id: number }>('/order/addTicket', request)

export interface InvoiceState {
  /** `status`: 1 and 2 under way, 4 issued. */
  applicationTicket: { id: number; status: number }
  ticket: Invoice
  order: { realPrice: number; createTime: string }
}

export const getInvoice = (id: Id) => ajax.post<InvoiceState>('/order/getTicket', { id })

export const withdrawInvoice = (id: Id) => ajax.post('/order/deleteTicket', { id })
