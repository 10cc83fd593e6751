import { type Ref, ref } from 'vue'
import { moveServiceOrder } from '@/api/orders'
import { type Channel, isOrderPaid, type Purchase, purchaseKind, type PurchaseName } from '@/api/payments'
import type { Id } from '@/common/id'
import { insist } from '@/common/reply'
import { isGuest } from '@/common/session'
import { type Submission, useSubmit } from '@/common/submit'
import { pages } from '@/components/pages'
import { toast } from '@/platform/dialogs'
import { onShow, open } from '@/platform/navigation'
import { usePage } from '@/platform/navigation/page'
import { topPage } from '@/platform/navigation/pages'
import { pay } from '@/platform/payment'
import type { Cents } from '@/rules/money'
import { useAskingOn } from './askingOn'
import { look } from './belongings'
import { followWhenLeft } from './following'
import { clearUpLeft, tellEnd } from './leftPayments'
import { closePayment, during, findOut, isUnderWay, keepOpen, type OpenPayment, openPayment } from './openPayments'
import { type Fields, place } from './placing'

interface Host {
  kind: PurchaseName
  /** Nothing where the page holds the purchase back, as when it has asked again and the price isn't what was agreed to. */
  order: (send: Submission['send']) => Fields | undefined | Promise<Fields | undefined>

  /** For cans and stored value: how much of it is bought. */
  amount?: () => Cents
  /** For all but orders: what follows a payment. `isSettled`: nothing was left to pay, so no payment sheet opened. */
  paid?: (leave: Submission['leave'], isSettled: boolean) => unknown
  /** For all but orders: a payment that failed or was cancelled says nothing, where nobody has waited to hear of it. */
  isFailureQuiet?: boolean

  /** The query of an order's success page, where it says more than the kind. */
  success?: (isSettled: boolean) => Parameters<typeof pages.success>[0]
  /** The order centre's list that the order stands in, where it isn't that of the kind. */
  list?: () => 'goods' | 'services'
  /** An unpaid order in whose place this one stands. */
  replaces?: () => Id | undefined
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
 *     const payment = usePayment({ kind: 'membership', order: () => ({ id }), paid: reload })
 *
 *     <PaymentSheets :payment="payment" :price="price" />
 *     <button @click="payment.sheetShown.value = true">购买</button>
 *
 * Where only WeChat Pay is taken, the button calls `payment.confirm()` at once. Orders tell by themselves how it went. A
 * page has one at a time that waits for its payment: the service is asked about it each time the page shows and before
 * another try, until its success page has opened.
 *
 * Where nobody can tell whether a payment has gone through, the page says so and goes on asking. Until it is known, nothing
 * else of its kind can be paid, on no page.
 */
export function usePayment(host: Host) {
  const { kind } = host
  const { channelField, order: ofOrders, brings: usually } = purchaseKind(kind)
  const brings = () => host.list?.() ?? usually
  followWhenLeft(brings, () => clearUpLeft(brings()))
  const page = usePage()
  const route = JSON.stringify([page.path, page.query])
  const channel: Ref<Channel> = ref(channelField ? 'alipay' : 'wxpay')
  const sheetShown = ref(false)
  const failureShown = ref(false)
  const doubtShown = ref(false)
  /** The last purchase of this page is paid. */
  const isPaid = ref(false)
  let latest: Try | undefined
  /** The orders of this page that aren't paid. */
  const unpaidOrders = new Set<Id>()

  function tell(paid: Try) {
    if (paid.isTold) return
    paid.isTold = true
    sheetShown.value = false
    if (latest === paid) latest = undefined
    open(pages.success(host.success?.(paid.isSettled) ?? { type: ofOrders!.success }))
  }

  /** What can't be named stands in the place of earlier orders. One that can't be cancelled closes by itself. */
  function cancelOthers(paid?: Id) {
    const others = [...unpaidOrders, host.replaces?.()].filter((id) => id && id !== paid)
    if (ofOrders && !ofOrders.canBeNamed)
      for (const id of others) moveServiceOrder({ id: Number(id), kind: 'home' }, 'cancelled')
    unpaidOrders.clear()
  }

  async function succeed(paid: Try, leave: Submission['leave'], delay = 0) {
    closePayment(brings())
    if (paid.result !== 'paid') cancelOthers(paid.orderId)
    paid.result = 'paid'
    isPaid.value = true
    failureShown.value = false
    sheetShown.value &&= paid.isSettled
    if (ofOrders) await leave(() => tell(paid), delay)
    else await host.paid?.(leave, paid.isSettled)
  }

  function fail(unpaid: Try, wasInDoubt = false) {
    if (latest !== unpaid || unpaid.result) return
    closePayment(brings())
    unpaid.result = 'unpaid'
    unpaid.giveUp?.()
    if (ofOrders) failureShown.value = true
    // Another payment may have begun meanwhile.
    else if (wasInDoubt) toast('上次的付款没有成功', { duration: 2000 })
    else if (!host.isFailureQuiet) toast('支付失败')
  }

  const onTop: Submission['leave'] = async (step) => void (topPage() === page && step())

  /** Asks about the order that waits. */
  async function check(waiting: Try) {
    const known = await isOrderPaid(kind, waiting.orderId!).outcome
    if (known.end !== 'done') return
    if (known.data) await succeed(waiting, onTop)
    else fail(waiting)
  }

  /** Asks what has become of the payment that is open, and tells it. */
  const clearUp = useAskingOn(async () => {
    const open = openPayment(brings())
    const known = open && (await findOut(open))
    // Nobody answers a guest.
    if (open && !known && !isGuest()) return false
    doubtShown.value = false
    if (!open || !known) return true
    const isOwn = open.route === route || (open.order && String(open.order.id) === String(host.replaces?.()))
    if (ofOrders && !isOwn) {
      closePayment(brings())
      tellEnd(open, known.isPaid)
      return true
    }
    latest = { orderId: known.orderId, isSettled: !open.isAtSheet }
    if (known.orderId) unpaidOrders.add(known.orderId)
    if (!known.isPaid) fail(latest, true)
    else {
      sheetShown.value = false
      // Some pages say nothing after a payment sheet.
      if (!ofOrders) toast('支付成功', { duration: 2000 })
      await succeed(latest, onTop)
    }
    return true
  })

  const sayLost = () => toast('网络出错，还不知道是否已付款', { duration: 3000 })

  async function askAfterIt() {
    doubtShown.value = true
    if (!(await clearUp())) sayLost()
  }

  onShow(() => {
    const isLeftOpen = openPayment(brings()) && !isUnderWay(brings()) && !confirm.busy.value
    if (isLeftOpen && !isGuest()) askAfterIt()
    else if (latest?.orderId) check(latest)
  })

  const confirm = useSubmit(
    async (submission) => {
      if (isUnderWay(brings())) return toast('上一笔支付还没有结束，请稍后再试')
      if (openPayment(brings())) return askAfterIt()
      const fields = await host.order(submission.send)
      if (fields) await purchase(fields, submission)
    },
    { members: true },
  )

  async function purchase(fields: Fields, { send, leave }: Submission) {
    // The phone may know nothing of a payment that went through all the same.
    const earlier = latest
    if (earlier?.orderId) {
      const known = await insist(() => isOrderPaid(kind, earlier.orderId!))
      if (known.end === 'lost') return toast('网络出错，请重试')
      if (known.end === 'done' && known.data) return succeed(earlier, leave)
    }
    const named = (ofOrders?.isKept && earlier?.orderId) || fields.orderId
    const amount = host.amount?.()
    const open: OpenPayment = {
      brings: brings(),
      amount,
      route,
      before: await send(() => look(brings(), amount)),
      order: named ? { kind, id: named } : undefined,
    }
    // If the service refuses it by now, the next try is for a new one.
    latest = undefined
    const wanted = named ? { ...fields, orderId: named } : fields
    const order = { kind, fields: wanted, channel: channel.value, open }
    const current: Try | 'unknown' | undefined = await during(brings(), () =>
      place(send, order, { doubtShown, unpaidOrders }),
    )
    if (!current) return
    if (current === 'unknown') {
      clearUp()
      return sayLost()
    }
    latest = current
    isPaid.value = false
    if (current.orderId) unpaidOrders.add(current.orderId)
    // Who has gone on meanwhile isn't asked to pay there.
    if (topPage() !== page && ofOrders) {
      const state = current.isSettled ? '已付款' : '还没付款'
      toast(`订单已提交，${state}，可以到订单中心查看`, { duration: 3000 })
    }
    if (current.isSettled) return succeed(current, leave, 1000)
    if (topPage() !== page) return
    keepOpen({ ...open, order: current.orderId ? { kind, id: current.orderId } : undefined, isAtSheet: true })
    const told = pay(channel.value, current.bill).then((result) => {
      if (result === 'unknown') return askAfterIt()
      if (result === 'paid') return succeed(current, leave, kind === 'goods' ? 1000 : 0)
      closePayment(open.brings)
      fail(current)
    })
    await Promise.race([told, new Promise<void>((resolve) => (current.giveUp = resolve))])
  }

  /** Leads to the unpaid orders. */
  const payLater = useSubmit(({ leave }) =>
    leave(() => open(pages.orderCentre(brings() === 'goods' ? 'goods' : 'services', 'toPay')), 1000),
  )

  /** The order that the last try has placed, as long as it waits for its payment. Another try pays the same. */
  const waitingOrder = () => (ofOrders?.isKept ? latest?.orderId : undefined)

  return { channel, sheetShown, failureShown, doubtShown, isPaid, confirm, payLater, waitingOrder }
}

export type Payment = ReturnType<typeof usePayment>
