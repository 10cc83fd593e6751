import { computed } from 'vue'
import {
  type CartLine,
  cartLineToBuy,
  type CartUnit,
  getCart,
  getWholeCart,
  setCartCount,
  tickCartLine,
} from '@/api/cart'
import { getMemberFactor } from '@/api/goods'
import { usePagedList } from '@/common/pagedList'
import { useRecord } from '@/common/record'
import { insist, type Reply } from '@/common/reply'
import { useSubmit } from '@/common/submit'
import { pages } from '@/components/pages'
import { toast } from '@/platform/dialogs'
import { open } from '@/platform/navigation'
import { type Cents, money } from '@/rules/money'
import { lineAmount, memberReduction, partOf, totalOf } from '@/rules/prices'

/** A person's cart, and all that can be done to its lines. Its total is counted anew at every change. */
export function useCart() {
  const member = useRecord(getMemberFactor)
  member.load()
  const list = usePagedList((page) => getCart(page))
  const lines = list.rows
  const ticked = computed(() => lines.value.filter(({ isTicked }) => isTicked))
  const total = computed(() => totalOf(ticked.value))
  /** The whole cans that the checkout takes off for a member. */
  const saved = computed(() => {
    const { amount } = totalOf(ticked.value.filter(({ isPetFood }) => !isPetFood))
    return Math.ceil(memberReduction(amount, member.data.value ?? 1) / 100)
  })
  const isAllTicked = computed(() => ticked.value.length > 0 && ticked.value.length === lines.value.length)

  /** What the service is being told of each line. */
  const telling = new Map<string, () => Reply<unknown>>()

  /** One request at a time, so that quick taps end as the last one says. What wasn't stored doesn't stay on the screen. */
  async function store(what: string, request: () => Reply<unknown>) {
    list.noteChange()
    const isBusy = telling.has(what)
    telling.set(what, request)
    if (isBusy) return
    let sent, outcome
    do {
      sent = telling.get(what)!
      outcome = await insist(sent)
    } while (telling.get(what) !== sent)
    telling.delete(what)
    list.noteChange()
    if (outcome.end === 'done') return void askCoupons()
    toast(outcome.end === 'refused' ? outcome.reason || '刚才的改动没有保存' : '网络出错，刚才的改动没有保存')
    if (!telling.size) list.reload()
  }

  let latestQuestion = {}

  /** How far coupons have come is the service's to say, whatever was ticked, counted or deleted. */
  async function askCoupons() {
    if (telling.size || !lines.value.some(({ coupon }) => coupon)) return
    const question = (latestQuestion = {})
    const known = await getWholeCart().outcome
    if (known.end !== 'done' || telling.size || question !== latestQuestion) return
    for (const line of lines.value) {
      const { coupon, missing } = known.data.find(({ id }) => id === line.id) ?? line
      Object.assign(line, { coupon, missing })
    }
  }

  /** Until the service has said so, a line brings its coupon as much nearer as it costs more. */
  function change(line: CartLine, step: () => void) {
    const before = lineAmount(line)
    step()
    const { id } = line.coupon ?? {}
    const last = lines.value.find(({ coupon }) => coupon && coupon.id === id && coupon.isLast)
    if (!last?.coupon) return
    last.missing -= lineAmount(line) - before
    if (last.missing) last.coupon.isReached = last.missing < 0
  }

  const storeCount = (line: CartLine) => void store(`count/${line.id}`, () => setCartCount(line))

  function tick(line: CartLine, isTicked: boolean) {
    line.isTicked = isTicked
    store(`tick/${line.id}`, () => tickCartLine(line))
  }

  const turn = (line: CartLine) => tick(line, !line.isTicked)

  function turnAll() {
    const isTicked = !isAllTicked.value
    lines.value.forEach((line) => tick(line, isTicked))
  }

  function more(line: CartLine) {
    if (line.count >= line.stock) {
      toast('超过最大商品数')
      change(line, () => (line.count = line.stock))
      return
    }
    change(line, () => line.count++)
    storeCount(line)
  }

  function less(line: CartLine) {
    if (line.count < 2) return
    change(line, () => line.count--)
    storeCount(line)
  }

  /** The service doesn't keep the choice; it goes to the checkout with the line. */
  function chooseUnit(line: CartLine, { id, stock, ...unit }: CartUnit) {
    const discounted = partOf(unit.price, line.offer.discount)
    change(line, () => Object.assign(line, unit, { unitId: id, stock, discounted, count: stock ? 1 : 0 }))
    turn(line)
  }

  const goOn = useSubmit(() => open(pages.checkout(ticked.value.map(cartLineToBuy))), { members: true })

  function checkOut() {
    if (!ticked.value.length) return toast('请先选择商品')
    for (const line of lines.value.filter(({ count, stock }) => count > stock)) {
      line.count = line.stock
      storeCount(line)
    }
    if (ticked.value.some(({ count }) => count === 0)) return toast('有商品库存不足', { duration: 1000 })
    goOn()
  }

  /** Takes deleted lines out. Where more pages wait, they have moved up, so the list begins anew. */
  function drop(gone: CartLine[]) {
    if (!list.finished.value) return list.reload()
    lines.value = lines.value.filter(({ id }) => gone.every((line) => line.id !== id))
    list.total.value = Math.max(0, (list.total.value ?? 0) - gone.length)
    askCoupons()
  }

  return { list, lines, ticked, total, saved, isAllTicked, turn, turnAll, more, less, chooseUnit, checkOut, drop }
}

export type Cart = ReturnType<typeof useCart>

const shortMoney = (amount: Cents) => money(amount, { short: true })

/** How far it is to what a full-reduction coupon takes off. */
export const couponNotice = (missing: Cents, off: Cents) =>
  missing > 0 ? `再购买${money(missing)}元再减${shortMoney(off)}元` : `已优惠${shortMoney(off)}元`

/** Where lines stand under their coupon: what is missing, and what to say of it. The last of them tells. */
export function couponState(lines: CartLine[]) {
  const last = lines.at(-1)
  if (!last?.coupon?.isLast) return
  const { missing, isTicked, name } = last
  const { id, off, isReached } = last.coupon
  const notice = isTicked
    ? couponNotice(isReached ? 0 : missing, off)
    : `选上“${name}”，${isReached ? '' : '凑够'}再减${shortMoney(off)}元`
  return { id, off, missing, notice, isReached }
}

interface CartGroup {
  id: number
  /** The id of their coupon. */
  coupon?: number
  lines: CartLine[]
}

/** Lines under one coupon, which stand next to each other; every other line by itself. */
export function groupLines(lines: CartLine[]) {
  const groups: CartGroup[] = []
  for (const line of lines) {
    const last = groups.at(-1)
    if (last && line.coupon && last.coupon === line.coupon.id) last.lines.push(line)
    else groups.push({ id: line.id, coupon: line.coupon?.id, lines: [line] })
  }
  return groups
}
