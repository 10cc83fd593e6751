import { ajax } from '@/common/ajax'
import type { Id } from '@/common/id'
import { recordOf, Refused } from '@/common/read'
import { settings } from '@/platform/settings'
import type { OrderType } from '@/rules/orderStates'
import { askCartLines } from './badges'
import { noteStale } from './memory'

export type Channel = 'alipay' | 'wxpay'

/** What people buy, by the service's list or log of it. */
export type Belonging = 'goods' | 'services' | 'money' | 'cans' | 'membership' | 'cards'

/** How a kind of purchase differs from the others. */
interface PurchaseKind {
  path: string
  brings: Belonging
  /** What tells this kind from others of the same path. */
  fields?: object
  /** Where the channel goes. Without it there is only WeChat Pay. */
  channelField?: 'isPayment' | 'payType'
  /** What only orders have: they can be asked about, and stay to be paid later. */
  order?: {
    /** Its number in the status check. */
    status: 1 | 2 | 3
    /** What the success page calls it. */
    success: OrderType
    /** Another try names the unpaid order and pays the same. Without that, a new one is placed and takes its place. */
    canBeNamed?: boolean
  }
  /** The code by which the service refuses within an accepted reply. */
  refusal?: number
  /** Said after a refusal without a reason. */
  refused?: string
}

const slotRefused = '没有预约成功，请重试或换个时间'

/** Everything that is paid with money. */
const purchaseKinds = {
  goods: {
    path: '/order/createAppOrder',
    brings: 'goods',
    channelField: 'isPayment',
    order: { status: 1, success: 'goods', canBeNamed: true },
    refused: '没有下单成功，请重试',
  },
  homeService: {
    path: '/order/createAppServerOrder',
    brings: 'services',
    channelField: 'isPayment',
    order: { status: 2, success: 'service' },
    refused: slotRefused,
  },
  booking: {
    path: '/order/createAppStoreItemOrder',
    brings: 'services',
    channelField: 'payType',
    order: { status: 3, success: 'service', canBeNamed: true },
    refused: slotRefused,
  },
  /** Stored value. */
  topUp: { path: '/vip/chongZhi', brings: 'money', fields: { version: 1 } },
  cans: { path: '/vip/appChongZhi', brings: 'cans', channelField: 'isPayment' },
  membership: {
    path: '/vip/buyAppVip',
    brings: 'membership',
    channelField: 'isPayment',
    refusal: 201,
    refused: '支付异常',
  },
  /** The membership that stored value pays too. */
  membershipPlan: { path: '/vip/buyVip', brings: 'membership', fields: { type: 2 } },
  onceCard: { path: '/vip/buyVip', brings: 'cards', fields: { type: 1 } },
} satisfies Record<string, PurchaseKind>

export type PurchaseName = keyof typeof purchaseKinds
export const purchaseKind = (name: PurchaseName): PurchaseKind => purchaseKinds[name]

/** What has become of a purchase that the service has taken. */
interface TakenPurchase {
  /** Only orders have one. */
  orderId?: Id
  /** Nothing is left to pay. */
  isSettled: boolean
  /** What the payment sheet takes, made by the service for the chosen channel. */
  bill?: unknown
}

type WireBill = { data?: string }
type WirePurchase = WireBill & { orderId?: Id; code?: number; pay?: WireBill }

export function buy(name: PurchaseName, fields: object, channel: Channel) {
  const { path, fields: ofKind, channelField, order, refusal, refused } = purchaseKind(name)
  const chosen = channelField && { [channelField]: channel === 'alipay' ? 1 : 2 }

  const bought = ajax.post(path, { ...fields, ...ofKind, ...chosen }, (reply: WirePurchase): TakenPurchase => {
    const { orderId, code, pay } = recordOf(reply)
    if (refusal && code === refusal) throw new Refused(refused)
    if (code === 20) return { orderId, isSettled: true }
    const bill = recordOf(order ? pay : reply)
    if (!channelField) return { isSettled: false, bill: { ...bill, signType: 'MD5' } }
    return { orderId, isSettled: false, bill: channel === 'alipay' ? recordOf(bill, 'data').data : bill }
  })
  // Goods leave the cart with their order. Where they can't be had, the cart knows by now what is left.
  if (name === 'goods')
    bought.outcome.then(({ end }) => {
      askCartLines()
      if (end === 'refused') noteStale('cart')
    })
  return bought
}

/** Only the number 2 means paid. */
export const isOrderPaid = (name: PurchaseName, orderId: Id) =>
  ajax.post(
    '/order/checkOrderStatus',
    { orderId, type: purchaseKind(name).order?.status },
    (reply: { status: unknown }) => recordOf(reply).status === 2,
  )

/** What Apple sells: the ids of its products, and where the service hears of a purchase. */
export const appleProducts = {
  cans: { path: '/vip/appChongZhiIos', ids: settings.cansProducts },
  membership: { path: '/vip/buyAppAppleVip', ids: settings.memberProducts },
}

export type AppleKind = keyof typeof appleProducts

/** Tells the service that an offer was paid to Apple. */
export const reportApplePurchase = (kind: AppleKind, id: Id) => ajax.post(appleProducts[kind].path, { id })
