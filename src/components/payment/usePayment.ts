import { computed, onScopeDispose, ref, shallowRef, toValue, watch } from 'vue'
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
import {
  clearUp,
  close,
  end,
  type Ending,
  findInDoubt,
  findPurchase,
  isForSame,
  isUnderWay,
  isUnpaid,
  notePurchase,
  type Purchase,
  purchaseOf,
  sellers,
  stopWaitingFor,
} from './purchases'
import { askStanding, type Fields, findOut, hasOrder, isClosed, look } from './traces'

interface Host {
  /** Some pages sell one or the other. */
  kind: PurchaseName | (() => PurchaseName)
  /** Nothing where the page holds the purchase back, as when it has asked again and the price isn't what was agreed to. */
  order: (send: Submission['send']) => Fields | undefined | Promise<Fields | undefined>

  /** For cans and stored value: as how much it may stand in their log. */
  amounts?: () => Cents[]
  /** For all but orders: what follows a payment. `isSettled`: nothing was left to pay, so no payment sheet opened. */
  paid?: (leave: Submission['leave'], isSettled: boolean) => unknown
  /** For all but orders: a payment that failed or was cancelled says nothing, where nobody has waited to hear of it. */
  isFailureQuiet?: boolean

  /** The unpaid order that the page shows, and pays or replaces. */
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

/** Who has gone on while his order was placed isn't asked to pay it there. */
const tellWaiting = () => toast('订单已提交，还没付款，可以到订单中心查看', { duration: 3000 })

/** What people read who buy more on another page, while nobody knew how the last try has ended. */
const twins = {
  paid: { content: '刚才的付款已经成功。还要再买一份吗？', confirmText: '再买一份' },
  waits: {
    content: '刚才提交过同样的订单，还没付款，可以到订单中心付款。要另外再下一单吗？',
    confirmText: '再下一单',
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
 * a page sells has a record of its own in `purchases.ts`; the service is asked about all that it holds before any money
 * moves.
 */
export function usePayment(host: Host) {
  const kind = () => toValue(host.kind)
  const facts = () => purchaseKind(kind())
  const brings = () => host.list?.() ?? facts().brings
  const page = usePage()
  const leave = leaveFrom(page)
  const channel = ref<Channel>('alipay')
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

  const seller = { page, tell }
  function take(purchase: Purchase) {
    ownId.value = purchase.id
    sellers.set(purchase.id, seller)
    return purchase
  }
  onScopeDispose(() => sellers.forEach((one, id) => one === seller && sellers.delete(id)))

  const begin = (sent: Fields, orders: Id[] = []) =>
    take(notePurchase({ id: randomId(), person: userId()!, kind: kind(), brings: brings(), sent, orders }))

  if (host.orderId) {
    const known = purchaseOf(kind(), host.orderId)
    if (known) take(known)
    else begin({}, [host.orderId])
  }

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
    if (facts().order) failureShown.value = true
    // Another payment may have begun meanwhile.
    else if (isLate) toast('上次的付款没有成功', { duration: 2000 })
    else if (!host.isFailureQuiet) toast('支付失败')
  }

  function showDoubt(purchase: Purchase) {
    shownDoubt.value = doubtOf(purchase)
    doubtShown.value = true
  }

  /** Tells the person to wait, and the end wherever he is by then. */
  async function clearUpHere(purchase: Purchase) {
    showDoubt(purchase)
    if (!(await clearUp(purchase.id))) toast(doubtOf(purchase).nobodyKnows, { duration: 3000 })
  }

  onShow(async () => {
    const purchase = own.value
    if (!purchase || purchase.isPaid || isGuest() || (confirm.busy.value && !openSheet)) return
    if (purchase.doubt?.isLost) return clearUpHere(purchase)
    const sheet = openSheet
    // Of what is no order, the payment sheet tells first.
    if (sheet && !purchase.orders.length) return
    if ((await isUnpaid(purchase)) && sheet && sheet === openSheet) fail()
  })

  /** Asks what has become of earlier tries, on this page or another. Gives whether this one may go on. */
  async function isClear(purchase: Purchase) {
    // Whoever has signed out meanwhile hears of it when he is back.
    if (!findPurchase(purchase.id)) return
    const { doubt } = purchase
    const isOwn = purchase.id === ownId.value
    if (doubt?.isLost) showDoubt(purchase)
    let standing = await findOut(purchase)
    if (!standing) return void (doubt ? await clearUpHere(purchase) : toast('网络出错，请重试'))
    doubtShown.value = false
    if (!isOwn && standing.isPaid) {
      close(purchase, standing)
      return askPerson(twins.paid)
    }
    const isUnsure = standing.isUnsure || (isUnderWay(purchase) && !purchaseKind(purchase.kind).order?.isNamedAgain)
    const question = !isOwn && standing.order ? twins.waits : isUnsure && doubtOf(purchase).question
    if (question && !standing.isPaid) {
      if (!(await askPerson(question))) return
      // It may have been paid while he was thinking.
      standing = (await askStanding(purchase)) ?? standing
    }
    if (standing.isPaid) {
      toast('付款已经成功')
      return void (await end(purchase, standing))
    }
    close(purchase, standing)
    return true
  }

  const confirm = useSubmit(
    async ({ send }) => {
      if (own.value && !own.value.isPaid && !(await isClear(own.value))) return
      await place(send)
    },
    { members: true },
  )

  /** Hands it to the service, once. After a lost answer it goes on with what is there. */
  async function place(send: Submission['send'], isAgain = false): Promise<void> {
    const fields = await host.order(send)
    if (!fields) return
    const amounts = host.amounts?.()
    for (const twin of findInDoubt({ kind: kind(), brings: brings(), sent: fields }, ownId.value))
      if (!(await isClear(twin))) return
    const goesOn = own.value && !own.value.isPaid && (host.orderId || isForSame(own.value, fields))
    const purchase = goesOn ? own.value! : begin(fields)

    const { channelField, order: ofOrders, success, refused } = facts()
    const named = purchase.orders.find((order) => hasOrder([order], fields.orderId))
    const sent = named ? purchase.sent : fields
    if (!ofOrders) await stopWaitingFor(brings(), purchase.id)
    const seen = named ? undefined : await insist(() => look({ brings: brings(), sent }))
    if (seen && isOffline(seen)) return toast('网络出错，请重试')
    const before = seen?.end === 'done' ? seen.data.map(({ id }) => id) : undefined
    const tried = notePurchase(purchase, {
      sent,
      before,
      amounts,
      success: host.success?.(false),
      doubt: { order: named },
    })

    // The bill is made for this one, whatever is tapped until it comes.
    const chosen = channelField ? channel.value : 'wxpay'
    const reply = buy(kind(), fields, chosen)
    const outcome = await reply.outcome
    if (outcome.end === 'lost') {
      if (!(await isClear(notePurchase(tried, { doubt: { order: named, isLost: true } })))) return
      const isThere = findPurchase(tried.id)!.orders.length > tried.orders.length
      if (isThere && topPage() !== page) return tellWaiting()
      // What the payment sheet needs was lost with the answer.
      return (isThere || !before) && !isAgain ? place(send, true) : toast('网络出错，请重试')
    }
    if (outcome.end === 'refused') notePurchase(tried, { doubt: undefined, before: undefined })
    if (outcome.end === 'refused' && named && !outcome.signedOut) return refuse(tried, named, outcome.reason)

    const { orderId: order, isSettled, bill } = await send(() => reply, { refused })
    const placed = notePurchase(tried, { orders: order ? [order] : [], doubt: { order } })
    if (isSettled) {
      if (success) await pause(1000)
      return end({ ...placed, success: host.success?.(true) }, { isPaid: true, order }, false)
    }
    if (topPage() === page) return openPaymentSheet(placed, chosen, bill)
    notePurchase(placed, { doubt: undefined })
    if (ofOrders) tellWaiting()
  }

  /** The service takes no money for the order that was named. */
  async function refuse(purchase: Purchase, order: Id, reason: string) {
    const text = reason || facts().refused!
    // Its price or the person's cans have changed. Of a booking, the hour is gone.
    if (kind() === 'goods' && !(await isClosed(purchase, order))) return toast(text)
    sheetShown.value = failureShown.value = false
    if (!host.orderId) ownId.value = undefined
    if (!host.orderAnew) return toast(text, { duration: 3000 })
    if (await askPerson({ content: text, confirmText: '重新下单' })) host.orderAnew()
  }

  async function openPaymentSheet(placed: Purchase, by: Channel, bill: unknown) {
    const doubt = { ...placed.doubt, atSheet: true }
    const { order } = doubt
    const open = notePurchase(placed, { doubt })
    const givenUp = new Promise<void>((resolve) => (openSheet = resolve))
    const sheet = openSheet
    const told = pay(by, bill).then(async (result) => {
      if (result === 'unknown') return clearUpHere(notePurchase(open, { doubt: { ...doubt, isLost: true } }))
      if (result === 'paid') {
        openSheet = undefined
        if (open.kind === 'goods') await pause(1000)
        return end(open, { isPaid: true, order }, false)
      }
      const unpaid = notePurchase(open, { doubt: undefined })
      // The payment sheet has said why. Nobody is told to hurry for what is closed.
      if (result === 'failed' && order && (await isClosed(unpaid, order))) return void (openSheet = undefined)
      // The phone may know nothing of a payment that went through all the same.
      const isLeft = await isUnpaid(unpaid)
      if (isLeft && sheet === openSheet) fail()
      else if (isLeft === undefined && !order) toast(doubts.payment.nobodyKnows, { duration: 3000 })
    })
    await Promise.race([told, givenUp])
  }

  /** Leads to the unpaid orders. */
  const payLater = useSubmit(async () => {
    await leave(() => open(pages.orderCentre(brings() === 'goods' ? 'goods' : 'services', 'toPay')), 1000)
    sheetShown.value = failureShown.value = false
  })

  /** The one that waits for its payment. */
  const latestOrder = computed(() => (isPaid.value ? undefined : own.value?.orders.at(-1)))

  return { channel, sheetShown, failureShown, doubtShown, shownDoubt, isPaid, confirm, payLater, latestOrder }
}

export type Payment = ReturnType<typeof usePayment>
