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
  beingOrdered,
  end,
  type Ending,
  endingOf,
  findPurchase,
  findTwins,
  follow,
  isUnderWay,
  notePurchase,
  noteStanding,
  type Purchase,
  purchaseOf,
  sellers,
  tellIfPaid,
  waitingAfter,
} from './purchases'
import {
  askFate,
  askStanding,
  type Fate,
  type Fields,
  hasOrder,
  isForSame,
  isLost,
  look,
  lookForEnd,
  type Try,
} from './traces'
import { doubts, fates, twins } from './words'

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

/** Who has gone on while his order was placed isn't asked to pay it there. */
const tellWaiting = () => toast('订单已提交，还没付款，可以到订单中心查看', { duration: 3000 })

const doubtOf = (purchase?: Purchase) => doubts[purchase?.stage.name === 'ordering' ? 'ordering' : 'paying']

/**
 * The one road of everything that is paid with money. How the kinds differ stands in the table of `api/payments.ts`.
 *
 *     const payment = usePayment({ kind: 'membership', order: () => ({ id }), paid: reload })
 *
 *     <PaymentSheets :payment="payment" :price="price" />
 *     <button @click="payment.sheetShown.value = true">购买</button>
 *
 * Where only WeChat Pay is taken, the button calls `payment.confirm()` at once. Orders tell by themselves how it went.
 *
 * An answer may get lost, and the app may end: so each purchase is kept on the phone with the stage that it has reached,
 * before anything goes out for it. Before more does, the service is asked what has become of it, by its orders and by what
 * is there now and wasn't before.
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
  const doubted = shallowRef<Purchase>()

  const ownId = ref<string>()
  const own = computed(() => findPurchase(ownId.value))
  /** What this page sells is paid, here or elsewhere. */
  const isPaid = computed(() => own.value?.stage.name === 'paid')
  /** What it sells, until then. */
  const toPay = computed(() => (isPaid.value ? undefined : own.value))
  watch(isPaid, (paid) => {
    if (paid) sheetShown.value = failureShown.value = doubtShown.value = false
  })

  /** Nobody can pay the order any more that the page shows. */
  const fate = ref<Fate>()

  /** Gives up the payment sheet that was opened last, until its end has been told. */
  let openSheet: (() => void) | undefined

  const seller = { page, tell, success: host.success, sells: () => ownId.value }
  sellers.add(seller)
  onScopeDispose(() => sellers.delete(seller))

  function begin(sent: Fields, orders: Id[] = []) {
    const id = (ownId.value = randomId())
    const stage = { name: 'waiting' } as const
    return notePurchase({ id, person: userId()!, kind: kind(), brings: brings(), sent, orders, stage })
  }

  if (host.orderId) ownId.value = (purchaseOf(kind(), host.orderId) ?? begin({}, [host.orderId])).id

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
    doubted.value = purchase
    doubtShown.value = true
  }
  /** There is news of it, whichever page has told them. */
  const isCleared = computed(
    () => JSON.stringify(findPurchase(doubted.value?.id)?.stage) !== JSON.stringify(doubted.value?.stage),
  )
  watch(isCleared, (known) => known && (doubtShown.value = false))

  /** Tells the person to wait, and the end wherever he is by then. */
  async function followHere(purchase: Purchase) {
    showDoubt(purchase)
    if (!(await follow(purchase.id))) toast(doubtOf(purchase).nobodyKnows, { duration: 3000 })
  }

  onShow(async () => {
    const purchase = toPay.value
    if (!purchase || isGuest() || (confirm.busy.value && !openSheet)) return
    if (isLost(purchase)) return followHere(purchase)
    const sheet = openSheet
    // Of what is no order, the payment sheet tells first.
    if (sheet && !purchase.orders.length) return
    const standing = await tellIfPaid(purchase)
    if (!standing || standing.isPaid || !(sheet || host.orderId)) return
    // Nobody is told to hurry for what is closed.
    const known = await askFate(purchase)
    if (host.orderId) fate.value = known
    if (!known && sheet && sheet === openSheet) fail()
  })

  /**
   * Clears up what has become of an earlier try, on this page or another: with the service, and with the person where that
   * can't tell or he may not want more. Gives whether the next one may go on.
   */
  async function endEarlier(purchase: Purchase) {
    // Whoever has signed out meanwhile hears of it when he is back.
    if (!findPurchase(purchase.id)) return false
    if (isLost(purchase)) showDoubt(purchase)
    let standing = await lookForEnd(purchase)
    if (!standing) {
      if (purchase.stage.name === 'waiting') toast('网络出错，请重试')
      else await followHere(purchase)
      return false
    }
    doubtShown.value = false
    const isOwn = purchase.id === ownId.value
    if (!isOwn && standing.isPaid) {
      noteStanding(purchase, standing)
      return askPerson(endingOf(purchase, standing) === 'found' ? twins.found : twins.paid)
    }
    const { stage } = purchase
    // No payment sheet has opened for it, or the next one is for the same order.
    const isSafe =
      standing.order && (stage.name === 'ordering' || (isOwn && purchaseKind(purchase.kind).order?.isNamedAgain))
    const isUnsure = standing.isUnsure || (isUnderWay(purchase) && !isSafe)
    // Nobody has seen this order come about.
    const isNews = !isOwn && stage.name === 'ordering' && standing.order !== undefined
    const waits = isNews && !(await askFate(purchase, [standing.order!]))
    const question = waits ? twins.waits : isUnsure && doubtOf(purchase).question
    if (question && !standing.isPaid) {
      if (!(await askPerson(question))) return false
      // It may have been paid while he was thinking.
      standing = (await askStanding(purchase)) ?? standing
      if (!findPurchase(purchase.id)) return false
    }
    if (standing.isPaid) {
      toast('付款已经成功')
      await end(purchase, standing)
      return false
    }
    noteStanding(purchase, standing)
    // A log doesn't tell whose line is whose: what comes from now on belongs to the next one.
    if (!isOwn) notePurchase(purchase, { stage: { name: 'waiting' } })
    return true
  }

  const confirm = useSubmit(
    async ({ send }) => {
      if (toPay.value && !((await endEarlier(toPay.value)) && (await outlivesOrder()))) return
      let left = await place(send)
      if (left === 'again') left = await place(send)
      if (left) toast('网络出错，请重试')
    },
    { members: true },
  )

  /** Nothing is ordered anew without a word where the earlier order is over. Gives whether the payment goes on here. */
  async function outlivesOrder() {
    fate.value = toPay.value?.orders.length ? await askFate(toPay.value) : undefined
    return !fate.value || offerAnew(fates[fate.value].question)
  }

  /** Orders the same anew, where the person wants that. Gives whether it goes on on this page. */
  async function offerAnew(question: Parameters<typeof askPerson>[0]) {
    const isWanted = await askPerson(question)
    if (isWanted && !host.orderAnew) {
      ownId.value = fate.value = undefined
      return true
    }
    sheetShown.value = failureShown.value = false
    if (isWanted) host.orderAnew?.()
    return false
  }

  /** What is ordered now, once nothing stands in its way: the purchase that it belongs to, and what is sent. */
  async function prepare(send: Submission['send']) {
    const fields = await host.order(send)
    if (!fields) return
    const wanted = { brings: brings(), sent: fields }
    for (const twin of findTwins(wanted, ownId.value)) if (!(await endEarlier(twin))) return
    const known = toPay.value
    const purchase = known && (host.orderId || isForSame(known, wanted)) ? known : begin(fields)

    /** Its order is paid again. Else the service places another one. */
    const named = purchase.orders.find((order) => hasOrder([order], fields.orderId))
    if (named) return { fields, purchase, named }
    const seen = await insist(() => look(wanted))
    if (isOffline(seen)) return void toast('网络出错，请重试')
    const rows = seen.end === 'done' ? seen.data : undefined
    return { fields, purchase, before: rows?.map(({ id }) => id) }
  }

  /**
   * Hands it to the service, once. Where the answer was lost, it gives 'again' as soon as another try can go on with what is
   * there, and 'lost' where nothing is.
   */
  async function place(send: Submission['send']): Promise<'again' | 'lost' | undefined> {
    const prepared = await prepare(send)
    if (!prepared) return
    const { fields, purchase, named, before } = prepared
    const { id } = purchase
    const trying: Try = { order: named, before }
    const tried = notePurchase(purchase, {
      sent: fields,
      amounts: host.amounts?.(),
      stage: { name: 'ordering', ...trying },
    })
    const { channelField, order: ofOrders, success, refused } = facts()
    // The bill is made for this one, whatever is tapped until it comes.
    const chosen = channelField ? channel.value : 'wxpay'
    beingOrdered.add(id)
    const reply = buy(kind(), fields, chosen)
    const outcome = await reply.outcome
    beingOrdered.delete(id)
    if (outcome.end === 'lost') {
      if (!(await endEarlier(notePurchase(tried, { stage: { name: 'ordering', ...trying, isLost: true } })))) return
      const isThere = findPurchase(id)!.orders.length > tried.orders.length
      if (isThere && topPage() !== page) return void tellWaiting()
      // What the payment sheet needs was lost with the answer.
      return isThere || !before ? 'again' : 'lost'
    }
    if (outcome.end === 'refused') {
      notePurchase(tried, { stage: { name: 'waiting' } })
      if (named && !outcome.signedOut) return void (await refuse(tried, named, outcome.reason))
    }

    const { orderId: order, isSettled, bill } = await send(() => reply, { refused })
    const placed = notePurchase(tried, { orders: order ? [order] : [], stage: { name: 'ordering', before, order } })
    if (isSettled) {
      if (success) await pause(1000)
      await end(placed, { isPaid: true, order }, false)
    } else if (topPage() === page) await openPaymentSheet(placed, { order, before }, chosen, bill)
    else {
      notePurchase(placed, { stage: waitingAfter(placed) })
      if (ofOrders) tellWaiting()
    }
  }

  /** The service takes no money for the order that was named. */
  async function refuse(purchase: Purchase, order: Id, reason: string) {
    const text = reason || facts().refused!
    fate.value = await askFate(purchase, [order])
    // Its price or the person's cans have changed. Of a booking, the hour is gone.
    if (kind() === 'goods' && !fate.value) return toast(text)
    if (host.orderAnew) return offerAnew({ content: text, confirmText: '重新下单' })
    sheetShown.value = failureShown.value = false
    ownId.value = undefined
    toast(text, { duration: 3000 })
  }

  async function openPaymentSheet(placed: Purchase, trying: Try, by: Channel, bill: unknown) {
    const { order } = trying
    const paying = notePurchase(placed, { stage: { name: 'paying', ...trying } })
    const givenUp = new Promise<void>((resolve) => (openSheet = resolve))
    const sheet = openSheet
    const told = pay(by, bill).then(async (result) => {
      if (result === 'unknown')
        return followHere(notePurchase(paying, { stage: { name: 'paying', ...trying, isLost: true } }))
      if (result === 'paid') {
        openSheet = undefined
        if (paying.kind === 'goods') await pause(1000)
        return end(paying, { isPaid: true, order }, false)
      }
      const unpaid = notePurchase(paying, { stage: waitingAfter(paying) })
      // The phone may know nothing of a payment that went through all the same.
      const standing = await tellIfPaid(unpaid)
      if (standing?.isPaid) return
      fate.value = standing && order ? await askFate(unpaid, [order]) : undefined
      // Nobody is told to hurry for what is closed. Where the payment failed, its sheet has said why.
      if (fate.value) {
        openSheet = undefined
        if (result === 'cancelled') toast(fates[fate.value].news.title)
      } else if (standing && sheet === openSheet) fail()
      else if (!standing && !order) toast(doubts.paying.nobodyKnows, { duration: 3000 })
    })
    await Promise.race([told, givenUp])
  }

  /** Leads to the unpaid orders. */
  const payLater = useSubmit(async () => {
    await leave(() => open(pages.orderCentre(brings() === 'goods' ? 'goods' : 'services', 'toPay')), 1000)
    sheetShown.value = failureShown.value = false
  })

  /** The one that waits for its payment. */
  const latestOrder = computed(() => toPay.value?.orders.at(-1))

  return {
    channel,
    sheetShown,
    failureShown,
    doubtShown,
    shownDoubt: computed(() => doubtOf(doubted.value)),
    isPaid,
    fate,
    /** For the head of the page. */
    news: computed(() => fate.value && !isPaid.value && fates[fate.value].news),
    orderAnew: host.orderAnew,
    confirm,
    payLater,
    latestOrder,
  }
}

export type Payment = ReturnType<typeof usePayment>
