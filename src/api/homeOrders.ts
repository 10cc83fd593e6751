import { ajax } from '@/common/ajax'
import type { Id } from '@/common/id'
import { isYes, numberOf, recordOf, textOf } from '@/common/read'
import { type Cents, toCents } from '@/rules/money'
import { type ServiceState, serviceStates } from '@/rules/orderStates'
import { type AnyService, readAppointment, serviceAccount, type WireAppointment } from './anyOrder'
import type { WireOrderLine } from './orderLines'

export interface WireHomeOrder extends WireAppointment {
  serviceOrderType: 1
  goodsId: number
  tasteId: number
  sukuId: number
  good: { name: string; des: string; sukuName: string; picture: string }
}

/** A service at home. */
export interface HomeOrder extends AnyService<WireHomeOrder> {
  kind: 'home'
  goodsId: number
  name: string
  spec: string
  picture: string
}

export function readHomeOrder(wire: WireHomeOrder): HomeOrder {
  const { name, des, sukuName } = recordOf(wire.good)
  const visit = readAppointment(wire)
  // Only those who come to the pets are paid for their way.
  const account = serviceAccount(visit.total, toCents(wire.MailMoney))
  return {
    ...visit,
    account,
    kind: 'home',
    goodsId: wire.goodsId,
    name: textOf(name),
    spec: textOf(des),
    picture: textOf(sukuName),
  }
}

/** The line of a service at home, for every page that shows, pays or refunds it. */
export const homeLine = ({ wire: order }: HomeOrder): WireOrderLine => ({
  goodsId: order.goodsId,
  tasteId: order.tasteId,
  sukuId: order.sukuId,
  goodsName: order.good.name,
  goodsUrl: order.good.sukuName,
  shoppingType: 1,
  num: order.num,
  picture: order.good.picture,
  isServicesGoods: 1,
  des: order.good.des,
  serviceTime: order.serviceTime,
  Detail: order.Detail,
  addressId: order.addressId,
  serviceTimeId: order.serviceTimeId,
  orderId: order.id,
  orderStatus: order.state,
  mailPrice: order.MailMoney,
  orderType: 1,
  petId: order.petId,
})

/** A service at home on the refund pages. */
export interface WireHomeOrderDetail {
  picture: string
  name: string
  tasteName: string
  sukuName: string
  realMoney: number
  /** 0 where it isn't told. */
  refundMoney: number
  orderStatus: number
  /** The once card that paid. */
  cardId: number | ''
}

export interface HomeOrderDetail {
  picture: string
  name: string
  spec: string
  /** All that was paid, and what comes back of it. */
  total: Cents
  refund: Cents
  state?: ServiceState
  isPaidByCard: boolean
}

export function readHomeDetail(wire?: WireHomeOrderDetail): HomeOrderDetail {
  const known = recordOf(wire, 'realMoney')
  return {
    picture: textOf(known.picture),
    name: `${textOf(known.name)} ${textOf(known.tasteName)}`.trim(),
    spec: textOf(known.sukuName),
    total: toCents(known.realMoney),
    refund: toCents(numberOf(known.refundMoney) || known.realMoney),
    state: serviceStates[known.orderStatus - 1],
    isPaidByCard: isYes(known.cardId),
  }
}

/** What was paid for it. `way`: the part of that for the way to the pets, which only the order's own record tells. */
export const paidAccount = ({ total }: HomeOrderDetail, way: Cents) => serviceAccount(total - way, way)

export const getHomeOrder = (orderId: Id) => ajax.post('/order/getServerOrder', { orderId }, readHomeDetail)
