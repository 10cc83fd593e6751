/*
 * Tells where the parcels of an order are. Nothing is stored about the journey: each request works
 * it out from the time the parcel was sent, by comparing the hours in `road` with the clock. The
 * parcel list takes its state from the latest event, and the tracking shows the events together
 * with a small map page made for the occasion.
 */
import type { getParcels, getTracking, WireParcel, WireTracking } from '@/api/parcels'
import type { SentBy } from '@/common/ajax'
import { anHour } from '@/common/dates'
import { type Area, forSignedIn, found } from '../common/endpoint.ts'
import { fullSpec } from '../subjects/orderDetails.ts'
import { findOrder, type Order, type Parcel } from '../subjects/orders.ts'
import { timeOnWire } from '../common/time.ts'
import type { World } from '../common/world.ts'

/** What a courier reports, by the hours since the parcel left. */
const road: { after: number; state: number; message: (city: string) => string }[] = [
  { after: 0.03, state: 1, message: () => '【成都市】快件已被揽收，揽投员：小周' },
  { after: 3, state: 0, message: () => '【成都市】快件已到达成都双流转运中心' },
  { after: 8, state: 0, message: (city) => `【成都市】快件已发往${city}转运中心` },
  { after: 26, state: 0, message: (city) => `【${city}】快件已到达${city}转运中心` },
  { after: 32, state: 5, message: (city) => `【${city}】快件正在派送，请保持电话畅通` },
  { after: 35, state: 3, message: (city) => `【${city}】快件已由本人签收，感谢使用` },
]

/**
 * Takes the first city after a province or region, or at the very start: 四川省成都市武侯区 gives 成都市, and
 * 北京市朝阳区 gives 北京市. No address or no match falls back to 成都市. The signs <, > and & can't be part
 * of a city, because mapPage writes it into its markup.
 */
const cityOf = ({ address }: Order) =>
  /(?:^|[省区])([^省区<>&]{2,10}?市)/.exec(address?.updateBy ?? '')?.[1] ?? '成都市'

/** The latest first. */
const eventsOf = (order: Order, { sent }: Parcel) =>
  road
    .map(({ after, state, message }) => ({ time: sent + after * anHour, state, message: message(cityOf(order)) }))
    .filter(({ time }) => time <= Date.now())
    .reverse()

/** A page with the parcel on its road, as couriers offer one. */
function mapPage(world: World, order: Order, parcel: Parcel) {
  // The 35 hours are those of the last event in `road` and have to change with it. After 17.5
  // hours the share is 0.5; from 35 hours on it stays at 1, the end of the way.
  const share = Math.min(1, (Date.now() - parcel.sent) / (35 * anHour))
  // Made from the parcel number, so a later request replaces the page instead of adding another.
  const name = `parcel-${parcel.number}.html`
  // The van is placed by an animation along the path with the id `way`: it runs for 0.01 seconds
  // up to the share and freezes there. Thus no point on the curve has to be computed.
  const page = `<!doctype html><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>包裹位置</title><style>body{margin:0;background:#e8f0ea;font:600 13px system-ui;color:#272d65}svg{width:100vw;height:100vh}</style>
<svg viewBox="0 0 375 812" preserveAspectRatio="xMidYMin slice">
<g stroke="#fff" stroke-width="9" fill="none"><path d="M-10 90 390 170M-10 330 390 260M-10 470 390 520M70-10 130 820M250-10 300 820"/></g>
<path d="M0 200C90 170 120 260 210 240S330 190 375 220V250C320 225 260 275 200 270S90 205 0 235Z" fill="#bfdcf5"/>
<g fill="#cfe6cd"><circle cx="190" cy="110" r="34"/><circle cx="40" cy="400" r="46"/><circle cx="340" cy="390" r="38"/></g>
<path id="way" d="M60 380C110 300 150 330 190 250S270 170 320 130" fill="none" stroke="#48549e" stroke-width="5" stroke-dasharray="2 10" stroke-linecap="round"/>
<g font-size="13" text-anchor="middle"><circle cx="60" cy="380" r="8" fill="#48549e"/><text x="60" y="408">成都市</text>
<circle cx="320" cy="130" r="8" fill="#d63c25"/><text x="320" y="112">${cityOf(order)}</text></g>
<g><circle r="17" fill="#fec825"/><path d="M-10-6h11v10h-11zM2-3h5l3 4v3H2z" fill="#48549e"/><circle cx="-5" cy="5" r="2.5"/><circle cx="5" cy="5" r="2.5"/>
<animateMotion dur="0.01s" fill="freeze" keyPoints="0;${share.toFixed(2)}" keyTimes="0;1" calcMode="linear"><mpath href="#way"/></animateMotion></g></svg>`
  // Kept among the uploads under the same name that the returned path ends in; the two must agree
  // for the page to be found.
  world.uploads.set(name, { file: new File([page], name, { type: 'text/html' }), owner: 0 })
  return `/content/uploads/${name}`
}

const parcels: Area = (world) => ({
  '/order/getGoodsOrderLogistics': forSignedIn(({ orderId }: SentBy<typeof getParcels>, me): { data: WireParcel[] } => {
    const order = findOrder(world, me, orderId)
    // eventsOf puts the latest event first, so its first entry is the present state; this needs
    // `road` in rising order of hours. In the first 0.03 hours, 108 seconds, there is no event yet
    // and 1 stands in.
    return {
      data: order.parcels.map((parcel) => ({
        company: parcel.company,
        logisticsNo: parcel.number,
        state: eventsOf(order, parcel)[0]?.state ?? 1,
        sukuList: parcel.lines.map((line) => ({ picture: line.picture, name: line.name, sukuName: fullSpec(line) })),
      })),
    }
  }),

  '/wuliu/getLogistics': forSignedIn(({ id, logisticsNo }: SentBy<typeof getTracking>, me): WireTracking => {
    const order = findOrder(world, me, id)
    // Looked for within this order, so a parcel number from another order finds nothing. The
    // comparison is strict: the number must come as the same text.
    const parcel = found(order.parcels.find(({ number }) => number === logisticsNo))
    return {
      data: [
        { state: 0, createTime: timeOnWire(order.paidAt), message: '用户已下单' },
        { state: 0, createTime: timeOnWire(parcel.sent), message: '商家已发货，等待快递揽收' },
        ...eventsOf(order, parcel).map(({ state, time, message }) => ({
          state,
          createTime: timeOnWire(time),
          message,
        })),
      ],
      areaApi: mapPage(world, order, parcel),
    }
  }),
})

export default parcels
