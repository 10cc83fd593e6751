import { ajax } from '@/common/ajax'
import type { Id } from '@/common/id'
import { codeOf, recordOf, Refused } from '@/common/read'
import { settings } from '@/platform/settings'
import type { OrderType } from '@/rules/orderStates'
import { askCartLines } from './badges'
import { noteStale } from './memory'

export type Channel = 'alipay' | 'wxpay'

/** What people buy, by the service's list or log of it. */
export type Belonging = 'goods' | 'services' | 'supplements' | 'money' | 'cans' | 'membership' | 'cards'

/** How a kind of purchase differs from the others. */
interface PurchaseKind {
  path: string
  brings: Belonging
  /** What tells this kind from others of the same path. */
  fields?: object
  /** Where the channel goes. Without it there is only WeChat Pay. */
  channelField?: 'isPayment' | 'payType'
  /** What the success page calls it. Others tell their success by themselves. */
  success?: OrderType
  /** What only orders have: they can be asked about, and stay to be paid later. */
  order?: {
    /** Its number in the status check. */
    status: 1 | 2 | 3
    /** Another try pays the same order, which nobody can pay twice. */
    isNamedAgain?: boolean
  }
  /** Money always goes by a payment sheet here. Elsewhere the inner code 20 says that nothing is left to pay. */
  needsSheet?: boolean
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
    success: 'goods',
    order: { status: 1, isNamedAgain: true },
    refused: '没有下单成功，请重试',
  },
  homeService: {
    path: '/order/createAppServerOrder',
    brings: 'services',
    channelField: 'isPayment',
    success: 'service',
    order: { status: 2 },
    refused: slotRefused,
  },
  /** Extras alone, for a visit that is paid. */
  supplement: {
    path: '/order/FillingMoney',
    brings: 'supplements',
    fields: { remakes: '数量补差' },
    success: 'service',
  },
  booking: {
    path: '/order/createAppStoreItemOrder',
    brings: 'services',
    channelField: 'payType',
    success: 'service',
    order: { status: 3 },
    refused: slotRefused,
  },
  /** Stored value. */
  topUp: { path: '/vip/chongZhi', brings: 'money', fields: { version: 1 }, needsSheet: true },
  cans: { path: '/vip/appChongZhi', brings: 'cans', channelField: 'isPayment' },
  membership: {
    path: '/vip/buyAppVip',
    brings: 'membership',
    channelField: 'isPayment',
    needsSheet: true,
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
type WirePurchase = WireBill & { orderId?: Id; code?: number | string; pay?: WireBill }

export function buy(name: PurchaseName, fields: object, channel: Channel) {
  const { path, fields: ofKind, channelField, order, needsSheet, refusal, refused } = purchaseKind(name)
  const chosen = channelField && { [channelField]: channel === 'alipay' ? 1 : 2 }

  const bought = ajax.post(path, { ...fields, ...ofKind, ...chosen }, (reply: WirePurchase): TakenPurchase => {
    const { orderId, pay, ...rest } = recordOf(reply)
    const code = codeOf(rest.code)
    if (refusal && code === refusal) throw new Refused(refused)
    if (code === 20 && !needsSheet) return { orderId, isSettled: true }
    const bill = recordOf(order ? pay : reply)
    if (!channelField) return { isSettled: false, bill: { ...bill, signType: 'MD5' } }
    return { orderId, isSettled: false, bill: channel === 'alipay' ? recordOf(bill, 'data').data : bill }
  })
  // Goods leave the cart with their order. Where they can't be had, the cart knows by now what is left.
  if (name === 'goods')
    bought.outcome.then(() => {
      askCartLines()
      noteStale('cart')
    })
  return bought
}

/** Only the number 2 means paid, not the text. An empty reply tells as little as a refusal. */
export const isOrderPaid = (name: PurchaseName, orderId: Id) =>
  ajax.post(
    '/order/checkOrderStatus',
    { orderId, type: purchaseKind(name).order?.status },
    (reply: { status: unknown } | null) => {
      if (codeOf(reply?.status) === undefined) throw new Refused('')
      return reply?.status === 2
    },
  )

/** What Apple sells: the ids of its products, and where the service hears of a purchase. */
export const appleProducts = {
  cans: { path: '/vip/appChongZhiIos', ids: settings.cansProducts },
  membership: { path: '/vip/buyAppAppleVip', ids: settings.memberProducts },
}

export type AppleKind = keyof typeof appleProducts

/** Tells the service that an offer was paid to Apple. */
export const reportApplePurchase = (kind: AppleKind, id: Id) => ajax.post(appleProducts[kind].path, { id })
