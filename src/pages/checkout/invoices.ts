import { ajax } from '@/common/ajax'

type Id = string | number

/** What somebody wants on his invoice. It travels between the invoice pages and goes to the service. */
export interface Ticket {
  /** Null until it was applied for. */
  id: number | null
  invoiceType: string
  /** 1 a company's, 2 a person's. */
  heardType: number
  /** Whose name stands on it. */
  invoiceTutle: string
  /** The company's tax number. */
  invoiceNum: string
  bank: string
  bankUsername: string
  address: string
  iphone: string
  defaultTitle: number
  emali: string
  createTime?: string
  /** Of the issued invoice: the document and a picture of it. */
  pdfUrl?: string
  imageUrl?: string
}

export const invoiceType = '增值税电子普通发票'

export const emptyTicket = (): Ticket => ({
  id: null,
  invoiceType: '',
  heardType: 1,
  invoiceTutle: '',
  invoiceNum: '',
  bank: '',
  bankUsername: '',
  address: '',
  iphone: '',
  defaultTitle: 1,
  emali: '',
})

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
