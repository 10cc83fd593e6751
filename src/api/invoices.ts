import { ajax } from '@/common/ajax'
import { readHandedOver } from '@/common/handedOver'
import type { Id } from '@/common/id'
import { dayOf, recordOf, textOf } from '@/common/read'
import { type Cents, toCents } from '@/rules/money'
import { type OrderType, writeOrderType } from '@/rules/orderStates'

declare module '@/common/events' {
  interface AppEvents {
    /** What stands on the form below has been applied for. */
    invoiceSent: []
  }
}

/** What somebody wants on his invoice. It travels between the invoice pages and goes to the service. */
export interface WireInvoice {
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

export interface Invoice {
  /** Missing until it was applied for. */
  id?: number
  isForCompany: boolean
  /** Whose name stands on it. */
  title: string
  taxNumber: string
  bank: string
  account: string
  address: string
  phone: string
  email: string
  /** Goes back as it came. */
  defaultTitle: number
  /** As "2026-12-24". */
  date: string
  /** Of the issued invoice: the document and a picture of it. */
  document: string
  picture: string
}

export const invoiceKind = '增值税电子普通发票'

const readInvoice = ({ defaultTitle = 1, ...wire }: Partial<WireInvoice>): Invoice => ({
  id: wire.id ?? undefined,
  isForCompany: Number(wire.heardType) === 1,
  title: textOf(wire.invoiceTutle),
  taxNumber: textOf(wire.invoiceNum),
  bank: textOf(wire.bank),
  account: textOf(wire.bankUsername),
  address: textOf(wire.address),
  phone: textOf(wire.iphone),
  email: textOf(wire.emali),
  defaultTitle,
  date: dayOf(wire.createTime),
  document: textOf(wire.pdfUrl),
  picture: textOf(wire.imageUrl),
})

export const emptyInvoice = () => readInvoice({})

/** An invoice for a person names no company, whatever was typed before. */
const companyOf = ({ isForCompany, taxNumber, bank, account, address, phone }: Invoice) =>
  isForCompany
    ? { invoiceNum: taxNumber, bank, bankUsername: account, address, iphone: phone }
    : { invoiceNum: '', bank: '', bankUsername: '', address: '', iphone: '' }

const writeInvoice = (invoice: Invoice): WireInvoice => ({
  id: invoice.id ?? null,
  invoiceType: invoiceKind,
  heardType: invoice.isForCompany ? 1 : 2,
  invoiceTutle: invoice.title,
  ...companyOf(invoice),
  defaultTitle: invoice.defaultTitle,
  emali: invoice.email,
})

/** The query that hands an invoice to the next of its pages. */
export const handInvoice = (invoice: Invoice) => ({ ticket: JSON.stringify(writeInvoice(invoice)) })

export function readHandedInvoice(ticket?: string) {
  const wire = readHandedOver<WireInvoice>(ticket)
  return wire && readInvoice(wire)
}

/** Gives the id of the application. One with an id is changed. */
export const askForInvoice = (invoice: Invoice, orderId: Id, of: OrderType) =>
  ajax.post(
    '/order/addTicket',
    { ...writeInvoice(invoice), orderId, orderType: String(writeOrderType(of)) },
    (reply: { id: number }) => recordOf(reply, 'id').id,
  )

export interface WireApplication {
  /** `status`: 1 and 2 under way, 4 issued. */
  applicationTicket: { id: number; status: number }
  ticket: WireInvoice
  order: { realPrice: number; createTime: string }
}

/** An application for an invoice, with the invoice once it is issued. */
export interface Application {
  id: number
  state?: 'underWay' | 'issued'
  invoice: Invoice
  amount: Cents
  /** The day of the order. */
  ordered: string
}

const states: Record<number, Application['state']> = { 1: 'underWay', 2: 'underWay', 4: 'issued' }

export const getInvoice = (id: Id) =>
  ajax.post('/order/getTicket', { id }, ({ applicationTicket, ticket, order }: WireApplication): Application => ({
    id: recordOf(applicationTicket, 'id').id,
    state: states[applicationTicket.status],
    invoice: readInvoice(recordOf(ticket)),
    amount: toCents(recordOf(order).realPrice),
    ordered: dayOf(order.createTime),
  }))

export const withdrawInvoice = (id: Id) => ajax.post('/order/deleteTicket', { id })
