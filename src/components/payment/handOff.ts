import { type Ref, ref, watch } from 'vue'
import type { Reply } from '@/common/ajax'
import { type Submission, useSubmit } from '@/common/submit'
import { openOrders, openPaymentSuccess } from '@/components/links'
import { toast } from '@/platform/dialogs'
import { onShow } from '@/platform/navigation'
import { usePage } from '@/platform/navigation/page'
import { topPage } from '@/platform/navigation/pages'
import { pay } from '@/platform/payment'
import { type Channel, isOrderPaid, type Purchase, purchaseKind, type PurchaseName } from '@/api/payments'
import { usePlacing } from './placing'

interface Host {
  kind: PurchaseName
  /** What is sent, without the channel; nothing where the page holds the purchase back. */
  order: () => object | undefined

  /** For all but orders: what follows a payment. `isSettled`: nothing was left to pay, so no payment sheet opened. */
  paid?: (leave: Submission['leave'], isSettled: boolean) => unknown
  /** For all but orders: what follows a payment that failed or was cancelled, in place of "支付失败". */
  unpaid?: () => unknown
  /** For all but orders: asks whether the balance has paid, after an answer was lost. */
  find?: () => Reply<Purchase | undefined>

  /** The query of an order's success page, where it says more than the kind. */
  success?: (isSettled: boolean) => Parameters<typeof openPaymentSuccess>[0]
  /** The order centre's list that the order stands in, where it isn't that of the kind. */
  list?: () => 'goods' | 'services'
  /** An unpaid order in whose place this one stands. */
  replaces?: () => number | string | undefined
}

/** One try to pay. Its result is told once, whether the payment sheet or the service says it first. */
interface Try extends Purchase {
  result?: 'paid' | 'unpaid'
  isTold?: boolean
  /** Lets the person try again though the payment sheet has said nothing. */
  giveUp?: () => void
}

/**
 * The one road of everything that is paid with money. How the kinds differ stands in the table of `api/payments.ts`.
 *
 *     const payment = usePayment({ kind: 'cans', order: () => ({ id }), paid: reload })
 *
 *     <PaymentSheets :payment="payment" :price="price" />
 *     <button @click="payment.sheetShown.value = true">购买</button>
 *
 * Where only WeChat Pay is taken, the button calls `payment.confirm()` at once. Orders tell by themselves how it went. A
 * page has one at a time that waits for its payment: the service is asked about it each time the page shows and before
 * another try, until its success page has opened.
 */
export function usePayment(host: Host) {
  const { kind } = host
  const { channelField, order: ofOrders, lookAt } = purchaseKind(kind)
  const list = () => host.list?.() ?? ofOrders?.list ?? 'goods'
  const page = usePage()
  const { prepare, place, settle } = usePlacing(kind, list, host.find)
  const channel: Ref<Channel> = ref(channelField ? 'alipay' : 'wxpay')
  const sheetShown = ref(false)
  const failureShown = ref(false)
  /** The last purchase of this page is paid. */
  const isPaid = ref(false)
  let latest: Try | undefined

  watch(sheetShown, (shown) => shown && prepare())

  function tell(paid: Try) {
    if (paid.isTold) return
    paid.isTold = true
    sheetShown.value = false
    if (latest === paid) latest = undefined
    openPaymentSuccess(host.success?.(paid.isSettled) ?? { type: ofOrders!.success })
  }

  async function succeed(paid: Try, leave: Submission['leave'], delay = 0) {
    if (paid.result !== 'paid') settle(paid.orderId, host.replaces?.())
    paid.result = 'paid'
    isPaid.value = true
    failureShown.value = false
    sheetShown.value &&= paid.isSettled
    if (ofOrders) await leave(() => tell(paid), delay)
    else await host.paid?.(leave, paid.isSettled)
  }

  function fail(unpaid: Try) {
    if (latest !== unpaid || unpaid.result) return
    unpaid.result = 'unpaid'
    unpaid.giveUp?.()
    if (ofOrders) failureShown.value = true
    else if (host.unpaid) host.unpaid()
    else toast('支付失败')
  }

  /** Asks about the order that waits. Tells whether it is known now how it stands. */
  async function check(waiting: Try, leave: Submission['leave']) {
    const reply = isOrderPaid(kind, waiting.orderId!)
    reply.catch(() => {})
    const { accepted, unclear } = await reply.outcome
    if (accepted && (await reply)) await succeed(waiting, leave)
    else if (accepted) fail(waiting)
    return !unclear
  }
  const onTop: Submission['leave'] = async (step) => void (topPage() === page && step())
  onShow(() => void (latest?.orderId && check(latest, onTop)))

  const confirm = useSubmit(
    async ({ send, leave }) => {
      const fields = host.order()
      if (!fields) return
      // The phone may know nothing of a payment that went through all the same.
      if (latest?.orderId) {
        const before = latest
        const isKnown = await check(before, leave)
        if (before.result === 'paid') return
        if (!isKnown) return toast(`网络出错，还不知道是否已付款，请先到${lookAt}查看`, { duration: 3000 })
      }
      const named = ofOrders?.isKept ? latest?.orderId : undefined
      // If the service refuses it by now, the next try is for a new one.
      latest = undefined
      const current: Try = await place(send, named ? { ...fields, orderId: named } : fields, channel.value)
      latest = current
      isPaid.value = false
      // Who has gone on meanwhile isn't asked to pay there.
      if (topPage() !== page && ofOrders) {
        const state = current.isSettled ? '已付款' : '还没付款'
        toast(`订单已提交，${state}，可以到${lookAt}查看`, { duration: 3000 })
      }
      if (current.isSettled) return succeed(current, leave, 1000)
      if (topPage() !== page) return
      const told = pay(channel.value, current.bill).then(async (result) => {
        if (result === 'paid') return succeed(current, leave, kind === 'goods' ? 1000 : 0)
        if (result === 'failed' && current.orderId) await check(current, leave)
        fail(current)
      })
      await Promise.race([told, new Promise<void>((resolve) => (current.giveUp = resolve))])
    },
    { members: true },
  )

  /** Leads to the unpaid orders. */
  const payLater = useSubmit(({ leave }) => leave(() => openOrders(list(), 'toPay'), 1000))

  return { channel, sheetShown, failureShown, isPaid, confirm, payLater }
}

export type Payment = ReturnType<typeof usePayment>
