import { vi } from 'vitest'
import { watch } from 'vue'
import { plainDate } from '@/common/dates'
import { pages } from '@/components/pages'
import { told as news } from '@/components/payment/words'
import { confirm, notices } from '@/platform/dialogs'
import { relaunch } from '@/platform/navigation'
import { livingPages, type Page, stack, topPage } from '@/platform/navigation/pages'
import { pay, type PaymentResult } from '@/platform/payment'
import { fromCents } from '@/rules/money'
import { slots, type WireSlot } from '@/rules/slots'
import { addressesOf } from '@service/subjects/addresses'
import { found } from '@service/common/endpoint'
import { cancelOrder, createOrder, type Order, ordersOf, payOrder } from '@service/subjects/orders'
import { purseOf } from '@service/subjects/purse'
import { findStore, slotState } from '@service/subjects/stores'
import { inDays } from '@service/common/time'
import { openApp, settled } from '@tests/kit'
import { type Name, readText, tap } from '@tests/person'
import { askAs } from '@tests/service'

/** What the buyer of a walk does next. What can't be done where he is then is left out. */
export type Step =
  | { do: 'open'; what: Offer; count: 1 | 2 }
  | { do: 'pay'; channel: '支付宝支付' | '微信支付'; sheet: Sheet; lost?: 'request' | 'answer' }
  | { do: 'change pet' | 'change day' | 'change place' | 'open own page' | 'go back' | 'start anew' }
  | { do: `${'pay' | 'cancel' | 'move' | 'rewrite place'} on second phone` }

export type Offer = 'goods' | 'visit' | 'booking' | 'home booking' | 'value' | 'cans' | 'card'

/**
 * What becomes of a payment sheet. 'early': he comes back before the payment company knows that he has paid; 'late': before
 * he has been charged. 'unheard': the phone doesn't hear how it has ended.
 */
export type Sheet = 'paid' | 'cancelled' | 'early' | 'late' | 'unheard' | 'unheard, unpaid'

const creations = [
  '/order/createAppOrder',
  '/order/createAppServerOrder',
  '/order/createAppStoreItemOrder',
  '/vip/chongZhi',
  '/vip/appChongZhi',
  '/vip/buyVip',
]

const visit = { goodsId: 1111111, num: 1, isServicesGoods: 1, orderType: 1 } as const
const mainButtons: Record<Offer, Name[]> = {
  goods: ['确认兑换'],
  visit: ['确认预约'],
  booking: ['确认预约', /^付款$/],
  'home booking': ['确认预约', /^付款$/],
  value: ['立即储值'],
  cans: [/^18个罐头/],
  card: ['立即购买', '确认购买'],
}
const paidWords = [news.paid.news!, news.found.news!]
const pageSuccesses = ['支付成功', '储值成功', '购买成功']

/** What an order is for, whom it serves, where, when and for how much. */
const contentOf = ({ lines, pets, address, atHome, slot, total, postage }: Order) =>
  JSON.stringify([lines.map(({ unitId, num }) => [unitId, num]), pets, address?.id, atHome, slot, total, postage])

/** A page that sells, from its first payment to its last. Other pages of its orders belong to it. */
interface Checkout {
  what: Offer
  /** The screen, and the chosen pets, when its sum was agreed to last. */
  agreed?: { text: string; pets: string[] }
  /** Something was paid, and its buyer hasn't heard of it. */
  untold: number
  /** The visit, or whatever is sold here, that the second phone has ended, while its buyer hasn't heard of it. */
  over?: string
}

/** For which pets somebody comes, and on which day: that is a visit of its own. */
const visitOf = ({ kind, pets, slot }: Order) => (kind === 'home' ? `${pets} ${slot?.date}` : '')

/** Somebody with an empty order list, and either a full balance or none. */
export async function startBuying(isRich: boolean) {
  const app = await openApp(pages.threePartyAgreement, { clock: '2026-12-24 10:00' })
  // Nobody waits for a sheet to slide in.
  const still = document.createElement('style')
  still.textContent = '* { transition: none !important; animation: none !important }'
  document.body.append(still)
  const { service } = app
  const { world } = service
  const [me] = world.people
  const ask = askAs(service, 0)
  const purse = purseOf(world, me)
  me.cans = 50_000
  purse.money = isRich ? 50_000_00 : 0
  for (const address of addressesOf(world, me)) address.reginCode = '510104'
  for (const order of ordersOf(world, me)) if (order.state === 'toPay') cancelOrder(world, order)
  const before = new Set(ordersOf(world, me))
  const [tomorrow, later] = [1, 3].map((days) => plainDate(inDays(days)))

  const story: string[] = []
  const faults: string[] = []
  const checkouts = new Map<Page, Checkout>()
  /** The page that has placed an order, and what the order was then. */
  const placed = new Map<Order, { by: Checkout; content: string; visit: string }>()
  /** An unpaid order's own page changes that visit. */
  const ownPages = new Map<Page, string>()
  const paidElsewhere = new Set<Order>()
  const cancelledElsewhere = new Set<Order>()
  const current = () => checkouts.get(topPage()!)
  /** What the same page has placed for the same visit, or of whatever else it sells. */
  function sameAs(order: Order) {
    const { by, visit } = found(placed.get(order))
    const isSame = ([other, its]: [Order, { by: Checkout; visit: string }]) =>
      other !== order && its.by === by && its.visit === visit
    return [...placed].filter(isSame).map(([other]) => other)
  }
  const unpaid = () => ordersOf(world, me).find((order) => placed.has(order) && order.state === 'toPay')

  /** He reads that his order is over, before he orders the same again. */
  function hearEnd(text: string) {
    const checkout = current()
    if (checkout && /订单已(取消|关闭|自动取消)/.test(text)) checkout.over = undefined
  }

  // What he hears.
  let told = 0
  let pageTold = 0
  function hearToast(text = '') {
    hearEnd(text)
    if (paidWords.includes(text)) told++
    if (!pageSuccesses.includes(text)) return
    // A page may tell one success in two ways at once.
    if (Date.now() - pageTold > 1000) told++
    pageTold = Date.now()
  }
  const stop = watch(
    () => notices.toast,
    (toast) => hearToast(toast?.text),
    { flush: 'sync' },
  )
  const thanks = new WeakSet<Page>()
  const stopPages = watch(
    () => [...livingPages],
    (all) => {
      for (const page of all)
        if (page.path.includes('successPage') && !thanks.has(page)) {
          thanks.add(page)
          told++
        }
    },
    { flush: 'sync' },
  )

  /** The pets of an order that waits are only told. */
  const toldPets = () => /服务宠物 (.*?) (店铺预约|上门服务)/.exec(readText(app.screen))?.slice(1, 2) ?? []
  const chosenPets = () =>
    [...app.screen.querySelectorAll<HTMLElement>('[aria-pressed=true]')]
      .filter((tile) => !tile.closest('[inert]'))
      .map((tile) => tile.innerText)

  confirm.answer(async ({ content }) => {
    hearEnd(content)
    if (paidWords.some((words) => content.startsWith(words))) told++
    const checkout = current()
    if (checkout) {
      // While an order is on its way nothing can be chosen: he agrees to the pets of before.
      const pets = [chosenPets(), toldPets(), checkout.agreed?.pets ?? []].find(({ length }) => length) ?? []
      checkout.agreed = { text: readText(app.screen) + content, pets }
    }
    return true
  })

  /** Lets so much time pass, with all that it leads to. */
  async function rest(time: number) {
    for (let passed = 0; passed < time; passed += 500) {
      await vi.advanceTimersByTimeAsync(500)
      await new Promise(requestAnimationFrame)
      await settled(200)
    }
  }

  async function tryTap(name: Name) {
    try {
      tap(app.screen, name)
    } catch {
      return false
    }
    await rest(1000)
    return true
  }

  /** Nothing on a page can be changed under them. */
  async function closeSheets() {
    for (const name of ['继续支付', '知道了', '关闭']) await tryTap(name)
  }

  let losing: 'request' | 'answer' | undefined
  app.answerAll(async (request) => {
    const path = new URL(request.url).pathname.replace('/vmk', '')
    if (!creations.includes(path)) return service.fetch(request)
    const checkout = current()
    const lost = losing
    losing = undefined
    if (lost === 'request') throw new TypeError('Failed to fetch')
    const answer = await service.fetch(request)
    const { data } = await answer.clone().json()
    const order = ordersOf(world, me).find(({ id }) => id === data?.orderId)
    if (order && checkout) {
      const visit = ownPages.get(topPage()!) ?? visitOf(order)
      placed.set(order, { by: checkout, visit, ...placed.get(order), content: contentOf(order) })
    }
    if (lost) throw new TypeError('Failed to fetch')
    return answer
  })

  const money = () =>
    purse.movements.filter(({ name }) => ['储值', '罐头充值'].includes(name)).length + purse.onceCards.length
  const moneyBefore = money()
  const paidOrders = () => ordersOf(world, me).filter((order) => order.paidAt && !before.has(order))
  const countPaid = () => paidOrders().length + money() - moneyBefore

  const steps = {
    async open({ what, count }: Extract<Step, { do: 'open' }>) {
      // A card that isn't covered by the balance is paid without a word.
      if (what === 'card' && !isRich) return
      const isFree = ({ step }: { step: number }) => !slotState(world, findStore(world, 1), found(later), step)
      const { step: slot, startTime } = found(slots.filter(isFree)[count])
      const booking = { time: `${later} ${startTime}`, slot, itemId: 11 }
      app.open(
        {
          goods: pages.checkout([{ goodsId: 601, num: count, isServicesGoods: 2, orderType: 1 }]),
          visit: pages.homeCheckout([visit]),
          booking: pages.booking({ ...booking, mode: 'store' }),
          'home booking': pages.booking({ ...booking, mode: 'home' }),
          value: pages.topUp,
          cans: pages.cans,
          card: pages.cardShop,
        }[what],
      )
      checkouts.set(topPage()!, { what, untold: 0 })
      await rest(1000)
      if (what === 'visit') {
        const { data } = await ask('/order/getUseServiceTime', { startTime: tomorrow })
        const free = data.timeList.filter(({ isActive }: WireSlot) => !isActive)[count + 3].step
        await app.tap('选择服务时间')
        await app.tap(found(slots.find(({ step }) => step === free)).startTime)
        await app.tap('确认提交')
        await rest(500)
      }
      if (what.includes('booking') || what === 'visit') await app.tap(/^豆豆/)
      if (what !== 'goods' && what !== 'cans') await app.tap(/^我已阅读并同意/)
    },

    async pay({ channel, sheet, lost }: Extract<Step, { do: 'pay' }>) {
      // He goes back to the page that sells.
      while (!current() && stack.value.some((page) => checkouts.has(page))) {
        app.back()
        await rest(500)
      }
      const checkout = current()
      if (!checkout) return
      pay.answer(async (by, order): Promise<PaymentResult> => {
        const question = { channel: by, order }
        if ((await ask('/pay/order', question)).code) return 'failed'
        const charge = () => ask('/pay/settle', question)
        if (sheet === 'late') setTimeout(charge, 3000)
        else if (!['cancelled', 'unheard, unpaid'].includes(sheet)) await charge()
        return sheet === 'paid' ? 'paid' : sheet.startsWith('unheard') ? 'unknown' : 'cancelled'
      })
      losing = lost
      const { length } = service.requests
      const isSent = () =>
        service.requests.slice(length).some(({ path }) => creations.includes(path)) || !losing !== !lost
      for (const name of ['继续支付', '知道了']) await tryTap(name)
      // A sum that has changed is agreed to anew. Whoever hears that he has paid stops.
      for (let tries = 0; tries < 3 && !isSent() && !told; tries++) {
        if (!(await tryTap(channel))) for (const name of mainButtons[checkout.what]) await tryTap(name)
        await tryTap(channel)
        await tryTap('确认支付')
      }
      losing = undefined
      await rest(5000)
    },

    async 'change pet'() {
      await closeSheets()
      const [pet] = chosenPets()
      if (!pet || !current()) return
      await tryTap(new RegExp(`^${pet.slice(0, 2)}`))
      await tryTap(pet.startsWith('豆豆') ? /^三花/ : /^豆豆/)
    },

    async 'change day'() {
      await closeSheets()
      const [time, day, hour] = /2026-12-(\d+) (\d+:\d\d)/.exec(readText(app.screen)) ?? []
      if (!current() || !time || !hour || !(await tryTap(time))) return
      await app.tap(day === '25' ? /^12月26日/ : /^12月25日/)
      await rest(500)
      // It may be taken on that day.
      if (!(await tryTap(hour)) || !(await tryTap('确认提交'))) app.back()
      await rest(500)
    },

    async 'change place'() {
      if (!current()) return
      const { name = '' } = addressesOf(world, me).find(({ isActive }) => !isActive) ?? {}
      app.open(pages.addresses)
      await rest(500)
      await tryTap(new RegExp(`^${name}`))
      if (topPage()?.path.includes('address')) app.back()
      await rest(1000)
    },

    async 'open own page'() {
      const order = unpaid()
      if (!order) return
      relaunch(pages.orderCentre(order.kind === 'goods' ? 'goods' : 'services', 'toPay'))
      await rest(1000)
      if (!(await tryTap(/^付款$/)) || topPage()?.path.includes('myOrder')) return
      const { by, visit } = found(placed.get(order))
      checkouts.set(topPage()!, by)
      ownPages.set(topPage()!, visit)
      await tryTap(/^豆豆/)
      await tryTap(/^我已阅读并同意/)
    },

    async 'pay on second phone'() {
      const order = unpaid()
      if (!order) return
      try {
        const { pay: bill } = payOrder(world, order)
        if (bill) await ask('/pay/settle', { channel: 'alipay', order: bill })
      } catch {
        // Its hour is taken by now, or the like.
      }
      if (order.paidAt) paidElsewhere.add(order)
    },

    async 'cancel on second phone'() {
      const order = unpaid()
      if (!order) return
      cancelOrder(world, order)
      cancelledElsewhere.add(order)
      const { by, content, visit } = found(placed.get(order))
      // A visit that was put off at another checkout goes on here.
      const isSame = (other: Order) =>
        sameAs(order).includes(other) || (visit && found(placed.get(other)).content === content)
      by.over = [...placed.keys()].some((other) => other.state === 'toPay' && isSame(other)) ? undefined : visit
    },

    /** A visit is paid by another order, here for another hour. The one before is closed. */
    async 'move on second phone'() {
      const order = unpaid()
      if (order?.kind !== 'home' || !order.slot) return
      const { lines, total, address, pets, slot, extra } = order
      const moved = { ...slot, half: slot.half + 2 }
      const paid = { kind: 'home', state: 'waiting', paidAt: Date.now() } as const
      paidElsewhere.add(createOrder(world, me, { lines, total, address, pets, extra, slot: moved, ...paid }))
      await steps['cancel on second phone']()
    },

    async 'rewrite place on second phone'() {
      const place = addressesOf(world, me).find(({ isActive }) => isActive)
      if (place) place.detail = `${story.length}号楼`
    },

    async 'go back'() {
      app.back()
      await rest(1000)
    },

    async 'start anew'() {
      relaunch(pages.threePartyAgreement)
      await rest(1000)
    },
  }

  /** What he pays is what he has agreed to, in full. */
  function checkAgreed(order: Order) {
    const { by, content, visit } = placed.get(order) ?? {}
    if (!by && paidElsewhere.has(order)) return
    if (!by || !content) return faults.push(`${order.kind} was paid that no page has placed`)
    if (contentOf(order) !== content) faults.push(`${order.kind} was changed before it was paid`)
    if (paidElsewhere.has(order)) return
    if (by.over === visit) faults.push(`${order.kind} was ordered anew without a word`)
    const { text = '', pets = [] } = by.agreed ?? {}
    const names = order.pets.map((id) => found(found(petNames).get(id)))
    if (names.some((name) => !pets.some((pet) => pet.includes(name)))) faults.push(`${order.kind} for another pet`)
    const isFor = order.kind === 'booking' && !order.atHome ? '' : (order.address?.detail ?? '')
    if (!text.includes(isFor)) faults.push(`${order.kind} at another place: ${isFor}, not ${text}`)
    const yuan = fromCents(order.kind === 'goods' ? order.postage : order.total + order.postage)
    if (!text.includes(yuan ? yuan.toFixed(2) : ''))
      faults.push(`${order.kind} for another price: ${yuan}, not ${text}`)
  }

  const { data } = await ask('/user/userinfo')
  const petNames = new Map<number, string>(data.pet.map(({ id, name }: { id: number; name: string }) => [id, name]))
  const checked = new Set<Order>()
  let paid = 0
  /** Payments of which he hasn't heard yet. */
  let untold = 0

  async function take(step: Step) {
    const { do: name, ...how } = step
    const checkout = current()
    const untoldBefore = checkout?.untold ?? 0
    await (steps[name] as (step: Step) => Promise<void>)(step)
    const isElsewhere = name.endsWith('second phone')
    const news = countPaid() - paid
    paid += news
    for (const order of paidOrders())
      if (!checked.has(order)) {
        checked.add(order)
        checkAgreed(order)
      }
    untold += isElsewhere ? 0 : news
    story.push(
      `${name} ${Object.values(how).join(' ')}: ${news} paid, ${told} told, ${topPage()?.path.split('/').at(-1)}`,
    )
    if (news > 1) faults.push(`${news} payments at once`)
    // Of visits, the end tells which were paid twice: another pet's may follow at once.
    if (news && untoldBefore && !isElsewhere && checkout?.what !== 'visit')
      faults.push('paid again, though it had been paid')
    untold -= told
    if (checkout && !isElsewhere) checkout.untold += news
    // As he goes back, he may hear it on the page below.
    for (const page of isElsewhere ? [] : [checkout, current()]) {
      const heard = Math.min(page?.untold ?? 0, told)
      if (page) page.untold -= heard
      told -= heard
    }
    told = 0
    if (untold < -paidElsewhere.size) faults.push('a success was told that never was')
  }

  /** What must hold at the end, after he has had a look at his orders. */
  async function finish() {
    relaunch(pages.orderCentre('services', 'all'))
    await rest(5000)
    untold -= told
    if (untold > 0) faults.push(`${untold} payments were never told`)
    if (untold < -paidElsewhere.size) faults.push('a success was told that never was')
    for (const [place, [order, { content, visit }]] of [...placed].entries()) {
      const isReplaced = sameAs(order).some(({ paidAt }) => paidAt)
      if (order.paidAt) {
        if (isReplaced && order.kind !== 'goods') faults.push('one visit was paid twice')
        continue
      }
      if (contentOf(order) !== content) faults.push(`${order.kind} has changed by itself`)
      const isClosed = order.kind === 'booking' ? [...placed.keys()].some(isPaidFor(order)) : isReplaced
      // A visit stands once, as it was ordered last, from whatever page.
      const isOrderedAnew = [...placed]
        .slice(place + 1)
        .some(([other, its]) => other.kind === 'home' && (its.visit === visit || visitOf(other) === visitOf(order)))
      if (order.state === 'cancelled' && !isClosed && !isOrderedAnew && !cancelledElsewhere.has(order))
        faults.push(`${order.kind} was cancelled by itself`)
      if (order.state === 'toPay' && isClosed && order.kind !== 'goods')
        faults.push(`${order.kind} waits, though it was paid`)
    }
    stop()
    stopPages()
    return { faults, story }
  }

  return { take, finish }
}

const isPaidFor = (order: Order) => (other: Order) =>
  Boolean(other.paidAt) && other.kind === order.kind && other.slot?.half === order.slot?.half
