import { type Ref, ref } from 'vue'
import { later } from '@/common/later'
import { oneAtATime } from '@/common/oneAtATime'
import { useOnTop } from '@/common/onTop'
import { onShow, open } from '@/platform/navigation'
import { pay } from '@/platform/payment'
import {
  type Channel,
  checkOrderStatus,
  createOrder,
  type OrderKind,
  orderKinds,
  type PaymentInfo,
} from '@/api/payments'

/** Opens the sheet of the chosen channel with what the service has made for it. */
const payOver = (channel: Channel, info?: PaymentInfo) =>
  channel === 1 ? pay('alipay', info?.data) : pay('wxpay', info)

type Query = Record<string, string | number>

interface Host {
  kind: OrderKind
  /** The order's fields without the channel; nothing where the page holds the order back. */
  order: () => object | undefined
  /** The query of the success page, where it says more than the kind of order. */
  success?: (nothingToPay: boolean) => Query
  /** The order centre's menu in which an unpaid order is found, where it isn't that of the kind. */
  menu?: () => 0 | 1
}

/** One try to pay. Its result is told once, whether the payment sheet or the service says it first. */
interface Try {
  orderId?: string | number
  result?: 'paid' | 'unpaid'
  /** Its success page has opened. */
  isTold?: boolean
  /** Lets the person try again. */
  giveUp: () => void
}

/**
 * Creates an order, has it paid and tells how it went. A page has one order at a time that waits for its payment: each
 * time the page shows, the service is asked about it, until its success page has opened.
 */
export function usePayment({ kind, order, success, menu }: Host) {
  const isOnTop = useOnTop()
  const channel: Ref<Channel> = ref(1)
  const sheetShown = ref(false)
  const failureShown = ref(false)
  /** The last order of this page is paid. */
  const isPaid = ref(false)
  let latest: Try | undefined

  async function succeed(paid: Try, { after = 0, nothingToPay = false } = {}) {
    paid.result = 'paid'
    isPaid.value = true
    sheetShown.value &&= nothingToPay
    failureShown.value = false
    const tell = () => {
      if (paid.isTold) return
      paid.isTold = true
      sheetShown.value = false
      if (latest === paid) latest = undefined
      open('/pages_mine/successPage/successPage', success?.(nothingToPay) ?? { type: orderKinds[kind].successType })
    }
    if (after) await later(after, tell)
    else tell()
  }

  function fail(unpaid: Try) {
    if (latest !== unpaid || unpaid.result) return
    unpaid.result = 'unpaid'
    failureShown.value = true
    unpaid.giveUp()
  }

  const confirm = oneAtATime(async (step) => {
    const fields = order()
    if (!fields) return
    const by = channel.value
    const again = kind === 'goods' && latest?.orderId ? { orderId: latest.orderId } : {}
    const { orderId, code, pay: info } = await step(createOrder(kind, { ...fields, ...again }, by))

    let giveUp = () => {}
    const givenUp = new Promise<void>((resolve) => (giveUp = resolve))
    const current: Try = { orderId, giveUp }
    latest = current
    isPaid.value = false
    if (code === 20) return succeed(current, { after: 1000, nothingToPay: true })
    // Who has gone on meanwhile isn't asked to pay there; the order is found in the order centre.
    if (!isOnTop()) return
    const told = payOver(by, info).then((result) =>
      result === 'paid' ? succeed(current, { after: kind === 'goods' ? 1000 : 0 }) : fail(current),
    )
    await Promise.race([told, givenUp])
  })

  onShow(async () => {
    const waiting = latest
    if (!waiting?.orderId) return
    const { status } = await checkOrderStatus(kind, waiting.orderId)
    if (status === 2) succeed(waiting)
    else fail(waiting)
  })

  /** Leads to the unpaid orders. */
  const payLater = () =>
    later(1000, () =>
      open('/pages_order/myOrder/myOrder', { selectId: 1, dowmItem: menu?.() ?? orderKinds[kind].menu }),
    )

  return { channel, sheetShown, failureShown, isPaid, confirm, payLater }
}

export type Payment = ReturnType<typeof usePayment>
