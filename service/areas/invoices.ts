import type { askForInvoice, getInvoice, WireApplication, WireInvoice, withdrawInvoice } from '@/api/invoices'
import type { SentBy } from '@/common/ajax'
import { aMinute, fullDate } from '@/common/dates'
import type { Id } from '@/common/id'
import { type Cents, fromCents } from '@/rules/money'
import { isGivenBack } from '@/rules/orderStates'
import { type Area, forSignedIn, found, refuse } from '../common/endpoint.ts'
import { drawInvoice, writeInvoice } from '../subjects/invoice.ts'
import { moneyKept } from '../subjects/orderAccounts.ts'
import { findOrder, type Order, ordersOf } from '../subjects/orders.ts'
import { timeOnWire } from '../common/time.ts'
import { storeFile } from '../subjects/uploads.ts'
import { kept, type Person, type World } from '../common/world.ts'

interface Application {
  ticket: WireInvoice
  time: number
  /** The sum on the invoice that is written. */
  amount?: Cents
}

/** What a person asks for who names nothing but himself. */
const plainInvoice = {
  invoiceType: '增值税电子普通发票',
  heardType: 2,
  invoiceNum: '',
  bank: '',
  bankUsername: '',
  address: '',
  iphone: '',
  defaultTitle: 1,
  emali: '',
}

/** Applications by their ids, which orders hold. */
const applicationsOf = kept(() => new Map<number, Application>())

/** The office takes a minute. */
const isIssued = ({ time }: Application) => Date.now() >= time + aMinute

/** One of the person's own applications, and its order. What a demo order names was applied for when it ended. */
function findApplication(world: World, me: Person, id: Id) {
  const order = found(ordersOf(world, me).find(({ invoices }) => invoices.some((each) => each.id === Number(id))))
  const applications = applicationsOf(world)
  const known = applications.get(Number(id))
  if (known) return { order, application: known }
  const ticket = { ...plainInvoice, id: ++world.lastId, invoiceTutle: me.name }
  const application = { ticket, time: order.finishedAt ?? order.created }
  applications.set(Number(id), application)
  return { order, application }
}

/** Writes the invoice when somebody looks at it, and anew where more was paid since, or something came back. */
function issue(world: World, me: Person, order: Order, application: Application) {
  const { ticket, time } = application
  const amount = moneyKept(order)
  if (application.amount === amount) return
  const date = fullDate(time)
  ticket.pdfUrl = storeFile(world, me, writeInvoice(order, ticket, date))
  ticket.imageUrl = storeFile(world, me, drawInvoice(order, ticket, date))
  application.amount = amount
}

const invoices: Area = (world) => ({
  /** With the `id` of what stands in it, an application that is still under way is changed. */
  '/order/addTicket': forSignedIn(({ orderId, ...wanted }: SentBy<typeof askForInvoice>, me) => {
    const order = findOrder(world, me, orderId)
    if (!order.paidAt) refuse('订单尚未支付')
    if (isGivenBack(order.state)) refuse('退款的订单不能开票')
    const [earlier] = order.invoices
    const known = earlier && findApplication(world, me, earlier.id).application
    if (known && isIssued(known)) refuse('发票已开具')
    if (known && known.ticket.id !== wanted.id) refuse('已申请过发票')
    const id = earlier?.id ?? ++world.lastId
    if (!earlier) order.invoices.push({ id })
    const time = Date.now()
    // The documents are the office's alone.
    const ticket = {
      ...wanted,
      id: known?.ticket.id ?? ++world.lastId,
      createTime: timeOnWire(time),
      pdfUrl: undefined,
      imageUrl: undefined,
    }
    applicationsOf(world).set(id, { ticket, time })
    return { id }
  }),

  '/order/getTicket': forSignedIn(({ id }: SentBy<typeof getInvoice>, me): WireApplication => {
    const { order, application } = findApplication(world, me, id)
    if (order.state === 'refunded' && !moneyKept(order)) refuse('订单已退款，发票已作废')
    if (isIssued(application)) issue(world, me, order, application)
    return {
      applicationTicket: { id: Number(id), status: isIssued(application) ? 4 : 1 },
      ticket: { ...application.ticket, createTime: timeOnWire(application.time) },
      order: { realPrice: fromCents(moneyKept(order)), createTime: timeOnWire(order.created) },
    }
  }),

  '/order/deleteTicket': forSignedIn(({ id }: SentBy<typeof withdrawInvoice>, me) => {
    const { order, application } = findApplication(world, me, id)
    if (isIssued(application)) refuse('发票已开具，不能撤销')
    order.invoices = order.invoices.filter((each) => each.id !== Number(id))
    applicationsOf(world).delete(Number(id))
  }),
})

export default invoices
