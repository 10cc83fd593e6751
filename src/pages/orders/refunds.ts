import type { Reply } from '@/common/ajax'
import { type OrderLine, writeShopArray } from '@/common/shopArray'
import { told } from '@/common/told'
import { showLoading } from '@/platform/dialogs'
import { open } from '@/platform/navigation'
import { topPage } from '@/platform/navigation/pages'
import type { OrderAction } from './actions'
import { getGoodsOrder, type GoodsOrderDetail, goodsState, serviceState } from '@/api/orders'
import { getRefund, type RefundEntry, type RefundRecord } from '@/api/refunds'

const isGoods = ({ orderType }: Pick<RefundEntry, 'orderType'>) => orderType === 1

const goodsLine = (entry: RefundEntry): OrderLine => ({
  goodsId: entry.goodsId,
  sukuId: entry.sukuId,
  num: entry.num,
  isServicesGoods: 2,
  orderType: entry.foodStamps === 0 ? 1 : 2,
  goodsUrl: entry.picture,
  sukuName: entry.sukuName,
  createBy: entry.creteBy,
  name: entry.name,
  des: entry.des,
  tasteName: entry.tasteName,
  tasteId: entry.tasteId,
  orderId: entry.orderId,
  state: entry.state,
  mailPrice: entry.MailMoney,
})

const serviceLine = (entry: RefundEntry): OrderLine => ({
  goodsId: entry.goodsId,
  tasteId: entry.tasteId,
  sukuId: entry.sukuId,
  goodsName: entry.goodsName,
  goodsUrl: entry.goodsUrl,
  shoppingType: 1,
  num: entry.num,
  refundId: entry.refundId,
  isServicesGoods: 1,
  serviceTime: entry.serviceTime,
  Detail: entry.Detail,
  addressId: entry.addressId,
  serviceTimeId: entry.serviceTimeId,
  orderId: entry.orderId,
  orderStatus: entry.state,
  mailPrice: entry.MailMoney,
  orderType: 1,
  petId: entry.petId,
})

/** Where the goods come from, as the order itself has it. */
export const placeOf = ({ address, data }: GoodsOrderDetail) => ({
  AddressDetail: `${address.updateBy} ${address.detail}`,
  addressId: data.addressId,
  orderStatus: data.orderStatus,
})

/** A tap that must ask the service before it leads anywhere shows that it does, and tells when it leads nowhere. */
export function waitFor<Data>(reply: Reply<Data>) {
  showLoading()
  return told(reply, '没有加载出来，请重试')
}

/** Opens the details as soon as their lines are known, unless the person has gone elsewhere meanwhile. */
export async function openRefundDetails(refundId: number, asked: Promise<OrderLine[] | undefined>) {
  const page = topPage()
  const lines = await asked
  if (lines && topPage() === page)
    open('/pages_mine/refundDetails/refundDetails', { refundId, ...writeShopArray(lines) })
}

/**
 * The line that the details of a refund are opened with; nothing where they can't be. While the request is being
 * examined, the order itself is asked.
 */
async function linesFor(entry: RefundEntry): Promise<OrderLine[] | undefined> {
  const { refundStatus, goodsOrder } = await waitFor(getRefund(entry.refundId))
  if (refundStatus === 1 && isGoods(entry)) {
    const order = await waitFor(getGoodsOrder(entry.orderId))
    const isUnderWay = goodsOrder?.sukuList[0]?.status === goodsState.refunding
    return isUnderWay ? [{ ...goodsLine(entry), ...placeOf(order) }] : undefined
  }
  if (entry.state !== goodsState.refunding) return [serviceLine(entry)]
  const { addressId, AddressDetail, orderState: orderStatus, logisticsCompany, logisticsNumber } = entry
  return [{ ...goodsLine(entry), addressId, AddressDetail, orderStatus, logisticsCompany, logisticsNumber }]
}

export const openRefund = (entry: RefundEntry) => openRefundDetails(entry.refundId, linesFor(entry))

export const refundActions: OrderAction<RefundEntry>[] = [{ name: '退款详情', isOffered: () => true, open: openRefund }]

/** How far a refund is: under way, paid back, or neither. Services are two states further than goods. */
export function refundStage({ orderType, goodsOrder, serverOrder }: RefundRecord) {
  const state = orderType === 1 ? goodsOrder?.data.orderStatus : serverOrder?.orderStatus
  const { refunding, refunded } = orderType === 1 ? goodsState : serviceState
  return state === refunding ? 'underWay' : state === refunded ? 'refunded' : undefined
}

/**
 * The parcel that goes back, as the opening page knows it. Empty texts: the store waits for it. Missing ones count as
 * recorded.
 */
export function returnStage({ logisticsCompany: company, logisticsNumber: number }: Partial<OrderLine>) {
  if (company === '' && number === '') return 'awaited'
  return company !== '' && number !== '' ? 'recorded' : undefined
}

export function refundNotice(refundStatus: number, returnParcel: ReturnType<typeof returnStage>) {
  if (refundStatus === 4 && returnParcel === 'awaited')
    return { title: '商店已同意退货', text: '请退回货品并填写快递单号' }
  if (refundStatus === 1) return { title: '您的退货申请正在处理中', text: '请等待平台处理' }
  return { title: '退款中', text: '平台确认后退款将在1-3个工作日内原路退回' }
}

/** The store has sent the goods. */
export const hasLeft = ({ data }: GoodsOrderDetail) => data.orderStatus > goodsState.toSend

/** What comes back for the first line. Postage is part of it until the goods have left. */
export const goodsRefundPrice = (order: GoodsOrderDetail) =>
  order.sukuList[0].price + (hasLeft(order) ? 0 : order.data.sendPrice)
