import { computed, onScopeDispose, type Ref, ref, shallowRef, watch } from 'vue'
import { buy, type Channel, purchaseKind, type PurchaseName } from '@/api/payments'
import type { Id } from '@/common/id'
import { insist, isOffline, pause } from '@/common/reply'
import { isGuest, userId } from '@/common/session'
import { leaveFrom, type Submission, useSubmit } from '@/common/submit'
import { type Paid, pages } from '@/components/pages'
import { confirm as askPerson, toast } from '@/platform/dialogs'
import { onShow, open } from '@/platform/navigation'
import { usePage } from '@/platform/navigation/page'
import { topPage } from '@/platform/navigation/pages'
import { pay } from '@/platform/payment'
import { randomId } from '@/platform/randomId'
import type { Cents } from '@/rules/money'
import { contentToBuy, type Fields, look } from './belongings'
import {
  clearUp,
  end,
  type Ending,
  findPurchase,
  isUnderWay,
  isUnpaid,
  notePurchase,
  ownPurchases,
  type Purchase,
  purchaseOf,
  tellers,
} from './purchases'
import { askStanding, findOut, withOrder } from './standing'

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

  /** The unpaid order that the page shows. */
  orderId?: Id
  /** Orders the same anew where that one can't be paid any more. */
  orderAnew?: () => unknown
  /** What an order's success page tells, where it is more than the kind. */
  success?: (isSettled: boolean) => Paid
  /** The order centre's list that the order stands in, where it isn't that of the kind. */
  list?: () => 'goods' | 'services'
}

/** What people read while nobody knows what has become of their last try: of the order, until a payment sheet has opened. */
const doubts = {
  order: {
    title: '正在确认订单',
    text: '网络不稳定，还不知道订单有没有提交成功。请先不要重复提交，一有结果就告诉您。',
    nobodyKnows: '网络出错，还不知道订单有没有提交成功',
    question: { content: '还不知道上次的订单有没有提交成功，再提交可能会重复。', confirmText: '重新提交' },
  },
  payment: {
    title: '正在确认支付结果',
    text: '网络不稳定，结果会晚一点到。请先不要重复支付，一有结果就告诉您。',
    nobodyKnows: '网络出错，还不知道是否已付款',
    question: { content: '还不知道上次付款有没有成功。付过了就请再等等结果。', confirmText: '重新付款' },
  },
}
const doubtOf = ({ doubt }: Purchase) => doubts[doubt?.atSheet ? 'payment' : 'order']

/**
 * The one road of everything that is paid with money. How the kinds differ stands in the table of `api/payments.ts`.
 *
 *     const payment = usePayment({ kind: 'membership', order: () => ({ id }), paid: reload })
 *
 *     <PaymentSheets :payment="payment" :price="price" />
 *     <button @click="payment.sheetShown.value = true">购买</button>
 *
 * Where only WeChat Pay is taken, the button calls `payment.confirm()` at once. Orders tell by themselves how it went. What
 * is bought has a record of its own in `purchases.ts`; the service is asked about all that it holds before any money moves.
 */
export function usePayment(host: Host) {
  const { kind } = host
  const { channelField, order: ofOrders, brings: usually, refused } = purchaseKind(kind)
  const brings = () => host.list?.() ?? usually
  const page = usePage()
  const leave = leaveFrom(page)
  const channel: Ref<Channel> = ref(channelField ? 'alipay' : 'wxpay')
  const sheetShown = ref(false)
  const failureShown = ref(false)
  const doubtShown = ref(false)
  const shownDoubt = shallowRef(doubts.payment)

  const ownId = ref<string>()
  const own = computed(() => findPurchase(ownId.value))
  /** What this page sells is paid, here or elsewhere. */
  const isPaid = computed(() => Boolean(own.value?.isPaid))
  watch(isPaid, (paid) => {
    if (paid) sheetShown.value = failureShown.value = doubtShown.value = false
  })

  /** Gives up the payment sheet that was opened last, until its end has been told. */
  let openSheet: (() => void) | undefined

  function take(purchase: Purchase) {
    ownId.value = purchase.id
    tellers.set(purchase.id, tell)
    return purchase
  }
  onScopeDispose(() => tellers.get(ownId.value!) === tell && tellers.delete(ownId.value!))

  const begin = (orders: Id[] = []) =>
    notePurchase({ id: randomId(), person: userId()!, kind, brings: brings(), content: '', orders })

  /** What is counted can't be told apart, so there is one at a time of it that nobody knows the end of. */
  const findOpen = (content: string) =>
    ownPurchases().find(
      (one) => !one.isPaid && one.brings === brings() && (ofOrders ? one.content === content : one.doubt),
    )

  if (host.orderId) take(purchaseOf(kind, host.orderId) ?? begin([host.orderId]))

  /** How this page tells an end that has no page of its own. */
  function tell(ending: Ending, isLate: boolean) {
    doubtShown.value = false
    if (ending === 'missing') return toast('上次的订单没有成功，请重新提交', { duration: 2000 })
    if (ending === 'unpaid') return fail(isLate)
    // Some pages say nothing after a payment sheet.
    if (isLate) toast('支付成功', { duration: 2000 })
    // Who has waited already isn't left with a button that buys again.
    return host.paid?.(isLate ? (step) => leave(step) : leave, ending === 'settled')
  }

  function fail(isLate = false) {
    openSheet?.()
    openSheet = undefined
    if (ofOrders) failureShown.value = true
    // Another payment may have begun meanwhile.
    else if (isLate) toast('上次的付款没有成功', { duration: 2000 })
    else if (!host.isFailureQuiet) toast('支付失败')
  }

  function showDoubt(purchase: Purchase) {
    shownDoubt.value = doubtOf(purchase)
    doubtShown.value = true
  }

  /** Tells the person to wait, and the end wherever he is by then. */
  async function clearUpOwn(purchase: Purchase) {
    showDoubt(purchase)
    if (!(await clearUp(purchase.id))) toast(doubtOf(purchase).nobodyKnows, { duration: 3000 })
  }

  onShow(async () => {
    const purchase = own.value
    if (!purchase || purchase.isPaid || isGuest() || (confirm.busy.value && !openSheet)) return
    if (purchase.doubt?.isLost) return clearUpOwn(purchase)
    const sheet = openSheet
    if (purchase.orders.length && (await isUnpaid(purchase)) && sheet && sheet === openSheet) fail()
  })

  /** Asks what has become of earlier tries. Gives the purchase as it can be paid now; nothing where it can't. */
  async function checkEarlier(purchase: Purchase) {
    const { doubt, orders } = purchase
    if (!doubt && !orders.length) return purchase
    if (doubt?.isLost) showDoubt(purchase)
    let standing = await findOut(purchase)
    if (!standing) return void (doubt ? await clearUpOwn(purchase) : toast('网络出错，请重试'))
    doubtShown.value = false
    const isUnsure = standing.isUnsure || (isUnderWay(purchase) && !ofOrders?.canBeNamed)
    const question = standing.isClosed
      ? { content: '这个订单已经关闭，没有付款。要重新下单吗？', confirmText: '重新下单' }
      : isUnsure && doubtOf(purchase).question
    if (question && !standing.isPaid) {
      if (!(await askPerson(question))) return
      // It may have been paid while he was thinking.
      standing = (await askStanding(purchase)) ?? standing
    }
    if (standing.isPaid) {
      toast('付款已经成功')
      return void (await end(purchase, standing))
    }
    const left = standing.isClosed ? [] : withOrder(orders, standing.order)
    return notePurchase(purchase, { doubt: undefined, orders: left })
  }

  const confirm = useSubmit(
    async ({ send }) => {
      if (own.value?.doubt && !(await checkEarlier(own.value))) return
      const fields = await host.order(send)
      if (!fields) return
      const content = ofOrders ? contentToBuy(fields) : String(host.amount?.() ?? '')
      const found = (own.value?.isPaid ? undefined : own.value) ?? findOpen(content) ?? begin()
      const purchase = await checkEarlier(take(found))
      if (purchase) await place(notePurchase(purchase, { content, success: host.success?.(false) }), fields, send)
    },
    { members: true },
  )

  /** Hands it to the service, once. After a lost answer it goes on with what is there. */
  async function place(purchase: Purchase, fields: Fields, send: Submission['send'], isAgain = false): Promise<void> {
    const waiting = ofOrders?.canBeNamed ? purchase.orders.at(-1) : undefined
    const seen = await insist(() => look(brings()))
    if (isOffline(seen)) return toast('网络出错，请重试')
    const before = seen.end === 'done' ? seen.data.map(({ id }) => id) : undefined

    notePurchase(purchase, { doubt: { before } })
    // The bill is made for this one, whatever is tapped until it comes.
    const chosen = channel.value
    const reply = buy(kind, waiting ? { ...fields, orderId: waiting } : fields, chosen)
    const outcome = await reply.outcome
    if (outcome.end === 'lost') {
      const known = await checkEarlier(notePurchase(purchase, { doubt: { before, isLost: true } }))
      if (!known) return
      // It is there, but what the payment sheet needs was lost with the answer.
      const isThere = !before || waiting || known.orders.length > purchase.orders.length
      return isThere && !isAgain ? place(known, fields, send, true) : toast('网络出错，请重试')
    }
    if (outcome.end === 'refused') notePurchase(purchase, { doubt: undefined })
    if (outcome.end === 'refused' && waiting && !outcome.signedOut) return refuse(purchase, outcome.reason)

    const { orderId: order, isSettled, bill } = await send(() => reply, { refused })
    const placed = notePurchase(purchase, { orders: withOrder(purchase.orders, order) })
    if (isSettled) {
      if (ofOrders) await pause(1000)
      return end({ ...placed, success: host.success?.(true) }, { isPaid: true, order }, false)
    }
    // Who has gone on meanwhile isn't asked to pay there.
    if (topPage() === page) return openPaymentSheet(placed, order, chosen, bill)
    notePurchase(placed, { doubt: undefined })
    if (ofOrders) toast('订单已提交，还没付款，可以到订单中心查看', { duration: 3000 })
  }

  /** The service takes no money for the order that waited. */
  async function refuse(purchase: Purchase, reason: string) {
    const standing = await askStanding({ ...purchase, doubt: {} })
    // Its price or the person's cans have changed. Of a booking, the hour is gone.
    if (kind === 'goods' && !standing?.isClosed) return toast(reason || refused!)
    notePurchase(purchase, { orders: [] })
    sheetShown.value = failureShown.value = false
    if (!host.orderAnew) return toast(reason || refused!, { duration: 3000 })
    if (await askPerson({ content: reason || refused!, confirmText: '重新下单' })) host.orderAnew()
  }

  async function openPaymentSheet(placed: Purchase, order: Id | undefined, by: Channel, bill: unknown) {
    const doubt = { ...placed.doubt, atSheet: true }
    const open = notePurchase(placed, { doubt })
    const givenUp = new Promise<void>((resolve) => (openSheet = resolve))
    const sheet = openSheet
    const told = pay(by, bill).then(async (result) => {
      if (result === 'unknown') return clearUpOwn(notePurchase(open, { doubt: { ...doubt, isLost: true } }))
      if (result === 'paid') {
        openSheet = undefined
        if (kind === 'goods') await pause(1000)
        return end(open, { isPaid: true, order }, false)
      }
      const unpaid = notePurchase(open, { doubt: undefined })
      // The payment sheet has said why. Nobody is told to hurry for what is closed.
      if (result === 'failed' && (await askStanding({ ...unpaid, doubt: {} }))?.isClosed)
        return void (openSheet = undefined)
      // The phone may know nothing of a payment that went through all the same.
      if ((!ofOrders || (await isUnpaid(unpaid))) && sheet === openSheet) fail()
    })
    await Promise.race([told, givenUp])
  }

  /** Leads to the unpaid orders. */
  const payLater = useSubmit(async () => {
    await leave(() => open(pages.orderCentre(brings() === 'goods' ? 'goods' : 'services', 'toPay')), 1000)
    sheetShown.value = failureShown.value = false
  })

  const latestOrder = computed(() => own.value?.orders.at(-1))
  /** The order that waits for its payment. Another try pays the same. */
  const waitingOrder = () => (ofOrders?.canBeNamed && !isPaid.value ? latestOrder.value : undefined)

  return {
    channel,
    sheetShown,
    failureShown,
    doubtShown,
    shownDoubt,
    isPaid,
    confirm,
    payLater,
    latestOrder,
    waitingOrder,
  }
}

export type Payment = ReturnType<typeof usePayment>
