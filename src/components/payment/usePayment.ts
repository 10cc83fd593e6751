import { computed, onScopeDispose, ref, toValue, watch } from 'vue'
import { buy, type Channel, purchaseKind, type PurchaseName } from '@/api/payments'
import { aMinute } from '@/common/dates'
import type { Id } from '@/common/id'
import { pause } from '@/common/patience'
import { insist, inTime, isOffline } from '@/common/reply'
import { hear } from '@/common/sending'
import { isGuest } from '@/common/session'
import { leaveFrom, type Submission, useSubmit } from '@/common/submit'
import { type Paid, pages } from '@/components/pages'
import { toast } from '@/platform/dialogs'
import { onShow, open } from '@/platform/navigation'
import { usePage } from '@/platform/navigation/page'
import { topPage } from '@/platform/navigation/pages'
import type { Cents } from '@/rules/money'
import { useEarlierTries } from './earlierTries'
import {
  beingOrdered,
  closeVisits,
  endPurchase,
  followPurchase,
  noteUnpaid,
  sellers,
  tellIfPaid,
  tellIfWaiting,
} from './endings'
import { findElsewhere, hearFate } from './otherPhones'
import { usePaymentNotices } from './paymentNotices'
import { usePaymentSheet } from './paymentSheet'
import {
  beginPurchase,
  findPurchase,
  findPutOff,
  findTwins,
  notePurchase,
  payTime,
  type Purchase,
  purchaseOf,
  timeToPay,
} from './purchases'
import { isInDoubt, isLost } from './stages'
import { type Fields, hasOrder, isForSame, listBought, saysPaid } from './traces'
import { fates, doneNews } from './words'

interface Host {
  /** Some pages sell one or the other. */
  kind: PurchaseName | (() => PurchaseName)
  /** Nothing where the page holds the purchase back, as when it has asked again and the price isn't what was agreed to. */
  order: (read: Submission['read'], tryRead: Submission['tryRead']) => Fields | undefined | Promise<Fields | undefined>

  /**
   * How many more cans or how much more stored value it brings, or by how much its visit costs more. For memberships: their
   * days.
   */
  amounts?: () => Cents[] | undefined
  /** For all but orders: what follows a payment. `isSettled`: nothing was left to pay, so no payment sheet opened. */
  paid?: (leave: Submission['leave'], isSettled: boolean) => unknown
  /** For all but orders: a payment that failed or was cancelled says nothing, where nobody has waited to hear of it. */
  isFailureQuiet?: boolean

  /** The unpaid order that the page shows, and pays or replaces. */
  orderId?: Id
  /** The visit that something is added to. */
  visitId?: Id
  /** The goods that the page was opened for. */
  units?: Fields['units']
  /** The visit that is chosen just now, where somebody may order several on the same page. */
  chosen?: () => Fields
  /** Orders the same anew where that one can't be paid any more. */
  orderAnew?: () => unknown
  /** What an order's success page tells, where it is more than the kind. */
  success?: (isSettled: boolean) => Paid
  /** The order centre's list that the order stands in, where it isn't that of the kind. */
  list?: () => 'goods' | 'services'
}

/** 'told': the person knows how it went. 'again': its order is there, and is paid by another try. 'lost': nothing is. */
type Placed = 'told' | 'again' | 'lost'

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

  /** Its buyer has left the last one for later. */
  const isPutOff = ref(false)

  /** Another visit is one of its own, whatever becomes of the one before. An unpaid order's own page changes that order. */
  const isAbout = (known: Purchase) =>
    !host.chosen || host.orderId || isForSame(known, { brings: brings(), sent: host.chosen() })

  /** Until he leaves it for later, another service that is added to a visit takes its place. */
  const givesWay = (last: Purchase) =>
    host.visitId && last.kind === kind() && last.stage.name === 'waiting' && !isPutOff.value

  /** What this page has sold, the latest at the end. It is about what somebody has chosen there. */
  const sold = ref<string[]>([])
  const own = computed(() => {
    const all = sold.value.flatMap((id) => findPurchase(id) ?? [])
    return all.findLast(isAbout) ?? all.slice(-1).find(givesWay)
  })
  const ownId = computed({
    get: () => own.value?.id,
    set: (id) => (sold.value = sold.value.filter((one) => one !== ownId.value).concat(id ?? [])),
  })
  /** What this page sells is paid, here or elsewhere. */
  const isPaid = computed(() => own.value?.stage.name === 'paid')
  /** What it sells, until then. */
  const toPay = computed(() => (isPaid.value ? undefined : own.value))

  const notices = usePaymentNotices()
  const { sheetShown, failureShown, doubtShown, shownDoubt, fate } = notices
  watch(isPaid, (paid) => paid && notices.closeSheets())
  /** Whoever closes the choice of the channel once he has confirmed it isn't led to pay. */
  let hasChosen = false
  const isWanted = () => sheetShown.value || !hasChosen
  const earlier = useEarlierTries({ ...host, ownId, notices, wantAgain: () => (hasChosen = sheetShown.value) })
  const sheet = usePaymentSheet({ page, notices, isWanted, fail })

  const seller = { page, sells: () => ownId.value, tellPaid, tellUnpaid: fail, success: host.success }
  sellers.add(seller)
  onScopeDispose(() => sellers.delete(seller))

  const begin = (sent: Fields, orders: Id[] = []) =>
    beginPurchase({ kind: kind(), brings: brings(), sent, orders, closed: orders })

  if (host.orderId) ownId.value = (purchaseOf(kind(), host.orderId) ?? begin({}, [host.orderId])).id
  // What has become of one order isn't said of the next. A refused booking keeps its news until then.
  watch(ownId, (now) => (now || host.chosen) && (fate.value = undefined))

  /** For what has no success page of its own. */
  function tellPaid(isLate: boolean, isSettled: boolean) {
    // Some pages say nothing after a payment sheet.
    if (isLate) toast('支付成功', { duration: 2000 })
    // Who has waited already isn't left with a button that buys again.
    return host.paid?.(isLate ? (step) => leave(step) : leave, isSettled)
  }

  /** Who pays an order later has less than the whole time. */
  const minutesLeft = ref(payTime / aMinute)

  async function fail() {
    sheet.close()
    if (!facts().order) return host.isFailureQuiet || toast('支付失败')
    failureShown.value = true
    const order = latestOrder.value
    const left = order ? await timeToPay(kind(), order) : undefined
    minutesLeft.value = Math.ceil((left ?? payTime) / aMinute)
  }

  onShow(async () => {
    const purchase = toPay.value
    const opened = sheet.opened()
    if (!purchase || isGuest() || (confirm.busy.value && !opened)) return
    if (isLost(purchase)) return void followPurchase(purchase.id)
    // Of what is no order, the payment sheet tells first.
    if (opened && !purchase.orders.length) return
    const standing = await tellIfPaid(purchase)
    // That its list lacks it is no news as long as nobody wants to pay.
    const isTold = standing && !['untold', 'missing'].includes(standing.known)
    if (!isTold || saysPaid(standing) || !(opened || host.orderId)) return
    // Nobody is told to hurry for what is closed.
    const known = await hearFate(purchase)
    if (host.orderId) fate.value = known
    if (!known && opened && opened === sheet.opened()) fail()
  })

  const confirm = useSubmit(
    async (submission) => {
      hasChosen = sheetShown.value
      const known = toPay.value
      // Asked at once with its standing, unless that may tell of another order.
      const heard = known?.orders.length && !isInDoubt(known) ? hearFate(known) : undefined
      if (known && (await earlier.clearUp(known)) === 'stop') return
      if (toPay.value && (await earlier.clearOrder(toPay.value, heard)) === 'stop') return
      let placed = await place(submission, known)
      if (placed === 'again') placed = await place(submission, known)
      if (placed !== 'told') toast('网络出错，请重试')
    },
    { signedIn: true },
  )

  /**
   * What is ordered now, once nothing stands in its way: the purchase that it belongs to, and what is sent. `waiting`: what
   * its buyer was about to pay.
   */
  async function prepare({ read, tryRead }: Submission, waiting?: Purchase) {
    const look = (sent: Fields) => inTime(() => insist(() => listBought({ brings: brings(), sent })))
    // Goes out with all that the page asks: on a slow line, every question in turn costs its buyer seconds.
    const listed = look({ orderId: host.visitId })
    const written = await host.order(read, tryRead)
    if (!written) return
    const wanted = { brings: brings(), sent: { ...written, units: host.units } }
    const twins = findTwins(wanted, ownId.value)
    for (const twin of twins) if ((await earlier.clearUp(twin)) === 'stop') return
    // Those may have left something there meanwhile.
    const seen = await (twins.length ? look(written) : listed)
    if (isOffline(seen)) return void toast('网络出错，请重试')
    const rows = seen.end === 'done' ? seen.data : undefined
    const elsewhere = rows && (await findElsewhere(kind(), wanted, rows))
    if (elsewhere && (await earlier.clearUp(elsewhere)) === 'stop') return
    // An earlier payment has arrived meanwhile, and he has been told.
    if (waiting && isPaid.value) return
    if (!isWanted()) return

    const purchase = toPay.value ?? findPutOff(wanted) ?? begin(wanted.sent)
    ownId.value = purchase.id
    const fields = nameUnheard(purchase, written)
    /** Its order is paid again. Else the service places another one. */
    const named = purchase.orders.find((order) => hasOrder([order], fields.orderId))
    return { fields, purchase, named, before: named === undefined ? rows?.map(({ id }) => id) : undefined }
  }

  /** A booking whose answer was lost is paid by its name, unless another one is wanted by now. */
  const nameUnheard = ({ kind, sent, unheard }: Purchase, fields: Fields): Fields =>
    kind === 'booking' && unheard?.length && JSON.stringify(sent) === JSON.stringify(fields)
      ? { ...fields, orderId: unheard.at(-1) }
      : fields

  /** Hands it to the service, once, and goes on to its payment. */
  async function place(submission: Submission, waiting?: Purchase): Promise<Placed> {
    const prepared = await prepare(submission, waiting)
    if (!prepared) return 'told'
    const { fields, purchase, named, before } = prepared
    isPutOff.value = false
    const { channelField, refused } = facts()
    const sent = { ...fields, units: host.units }
    const tried = notePurchase(purchase, 'sent', { sent, amounts: host.amounts?.(), order: named, before })
    // The bill is made for this one, whatever is tapped until it comes.
    const chosen = channelField ? channel.value : 'wxpay'
    beingOrdered.add(tried.id)
    const reply = buy(kind(), fields, chosen)
    const outcome = await hear(reply.outcome, page)
    beingOrdered.delete(tried.id)
    if (outcome.end === 'lost') return findPlaced(tried)
    if (outcome.end === 'refused') {
      notePurchase(tried, 'begun')
      if (named && !outcome.signedOut) {
        await earlier.tellRefused(tried, named, outcome.reason)
        return 'told'
      }
    }

    const { orderId: order, isSettled, bill } = await submission.send(() => reply, { refused })
    const placed = notePurchase(tried, 'sent', { order, before, unheard: [] })
    if (kind() === 'homeService') closeVisits(tried.unheard ?? [])
    if (isSettled) await tellSettled(placed)
    else if (topPage() === page) await sheet.openFor(placed, chosen, bill)
    else {
      const unpaid = noteUnpaid(placed)
      if (order) await tellIfWaiting(unpaid)
    }
    return 'told'
  }

  /** The answer was lost, and with it what the payment sheet needs. */
  async function findPlaced(tried: Purchase): Promise<Placed> {
    if (!isInDoubt(tried)) return 'lost'
    if ((await earlier.clearUp(notePurchase(tried, 'lost'))) === 'stop') return 'told'
    const found = findPurchase(tried.id)!
    const isThere = found.orders.length > tried.orders.length
    if (!isThere) return tried.stage.before ? 'lost' : 'again'
    if (topPage() !== page) await tellIfWaiting(found)
    else if (isWanted()) return 'again'
    else fail()
    return 'told'
  }

  async function tellSettled(placed: Purchase) {
    if (facts().success) await pause(1000)
    await endPurchase(placed, { known: 'paid', order: placed.stage.order }, false)
  }

  /** Leads to the unpaid orders. */
  const payLater = useSubmit(async () => {
    await leave(() => open(pages.orderCentre(brings() === 'goods' ? 'goods' : 'services', 'toPay')), 1000)
    isPutOff.value = true
    notices.closeSheets()
  })

  /** The one that waits for its payment. */
  const latestOrder = computed(() => toPay.value?.orders.at(-1))

  return {
    channel,
    sheetShown,
    failureShown,
    minutesLeft,
    doubtShown,
    shownDoubt,
    isPaid,
    fate,
    /** For the head of the page. */
    news: computed(() => (isPaid.value ? doneNews : fate.value && fates[fate.value].news)),
    orderAnew: host.orderAnew,
    confirm,
    payLater,
    latestOrder,
    /** The same, also once it is paid. */
    order: computed(() => own.value?.orders.at(-1)),
  }
}

export type Payment = ReturnType<typeof usePayment>
