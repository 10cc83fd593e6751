/*
 * Makes the invoice of an order twice: as a PDF and as an SVG picture. Both take their rows from
 * the same function, so a row added there shows up in each, and the picture grows with the number
 * of rows.
 */
import type { WireInvoice } from '@/api/invoices'
import { yuan } from '@/rules/money'
import { moneyKept } from './orderAccounts.ts'
import type { Order } from './orders.ts'
import { lineState } from './refunds.ts'
import { letters } from '../common/letters.ts'
import { writePdf } from '../common/pdf.ts'

/**
 * Lines that are refunded drop out of the items, and the total is what moneyKept gives for the
 * order, not a sum of the rows. The tax number gets a row only where heardType is 1.
 */
const facts = (order: Order, ticket: WireInvoice, date: string): [string, string][] => [
  ['发票号码', order.number.slice(-8)],
  ['开票日期', date],
  ['购买方', ticket.invoiceTutle],
  ...(ticket.heardType === 1 ? [['纳税人识别号', ticket.invoiceNum] as [string, string]] : []),
  ['订单编号', order.number],
  ...order.lines
    .filter((line) => lineState(order, line) !== 'refunded')
    .map(({ name, spec, num }): [string, string] => ['项目', `${name} ${spec} x ${num}`]),
  ['价税合计', yuan(moneyKept(order))],
  ['销售方', 'Lunoria的运营公司'],
]

export const writeInvoice = (order: Order, ticket: WireInvoice, date: string) =>
  writePdf(
    [ticket.invoiceType, '', ...facts(order, ticket, date).map(([name, value]) => `${name}：${value}`)],
    `${order.number}.pdf`,
  )

/**
 * Enough for text between tags, where "<" becomes "&#60;". Quotes stay as they are, so the result
 * doesn't belong inside an attribute.
 */
const escape = (text: string) => text.replace(/[<&]/g, (sign) => `&#${sign.charCodeAt(0)};`)

/** The same on a sheet as people know it, to look at before the document is opened. */
export function drawInvoice(order: Order, ticket: WireInvoice, date: string) {
  const rows = facts(order, ticket, date)
  // Seven rows give 210 + 7 * 56 = 602. The last text then stands at 190 + 6 * 56 = 526 with its
  // rule at 544, and the frame, 432 high from 140, closes at 572. Whoever changes the 56 has to
  // change it for the rows below too.
  const height = 210 + rows.length * 56
  const text = rows
    .map(([name, value], place) => {
      const y = 190 + place * 56
      return `<path d="M40 ${y + 18}h720" stroke="#e8c9b8"/><text x="56" y="${y}" fill="#9a5b3c">${name}</text><text x="250" y="${y}" fill="#272d65">${escape(value)}</text>`
    })
    .join('')
  const picture = `<svg xmlns="http://www.w3.org/2000/svg" width="800" height="${height}" viewBox="0 0 800 ${height}" font-family="${letters}" font-size="24"><path fill="#fffdf8" d="M0 0h800v${height}H0z"/><path fill="none" stroke="#c98a6b" stroke-width="2" d="M40 140h720v${height - 170}H40z"/><text x="400" y="72" text-anchor="middle" font-size="34" fill="#9a5b3c">${escape(ticket.invoiceType)}</text><path stroke="#c98a6b" d="M220 88h360m-360 6h360"/><ellipse cx="660" cy="72" rx="78" ry="46" fill="none" stroke="#d63c25" stroke-width="4" opacity=".8"/><text x="660" y="80" text-anchor="middle" font-size="22" fill="#d63c25">发票专用章</text>${text}</svg>`
  return new File([picture], `${order.number}.svg`, { type: 'image/svg+xml' })
}
