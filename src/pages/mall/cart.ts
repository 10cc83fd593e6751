import { computed } from 'vue'
import {
  type CartLine,
  cartLineThing,
  cartLineToBuy,
  type CartUnit,
  deleteCartLines,
  getCart,
  getWholeCart,
  setCartCount,
  tickCartLine,
} from '@/api/cart'
import { isDeleted, takeOut } from '@/api/memory'
import { allPages } from '@/common/allPages'
import { readAs } from '@/common/reply'
import { type Submission, useSubmit } from '@/common/submit'
import { pages } from '@/components/pages'
import { toast } from '@/platform/dialogs'
import { open } from '@/platform/navigation'
import { type Cents, money } from '@/rules/money'
import { lineAmount, partOf, totalOf } from '@/rules/prices'
import { useCartList } from './cartList'

interface Host {
  /** What follows when lines were deleted. */
  removed?: (submission: Submission) => unknown
  /** How a line goes on to the checkout. */
  toBuy?: typeof cartLineToBuy
}

const without = (lines: CartLine[], gone: CartLine[]) => lines.filter(({ id }) => gone.every((line) => line.id !== id))

/** A person's cart, and all that can be done to its lines. Its total is counted anew at every change. */
export function useCart({ removed, toBuy = cartLineToBuy }: Host = {}) {
  const { list, lines: kept, current, set, tell, isTelling, whenTold } = useCartList(askCoupons)
  const lines = computed(() => kept.value.filter((line) => !isDeleted(cartLineThing(line.id))))
  const ticked = computed(() => lines.value.filter(({ isTicked }) => isTicked))
  const total = computed(() => totalOf(ticked.value))
  const isAllTicked = computed(() => ticked.value.length > 0 && ticked.value.length === lines.value.length)

  let latestQuestion = {}

  /** How far coupons have come is the service's to say, whatever was ticked, counted or deleted. */
  async function askCoupons() {
    if (isTelling() || !lines.value.some(({ coupon }) => coupon)) return
    const question = (latestQuestion = {})
    const known = await getWholeCart().outcome
    if (known.end !== 'done' || isTelling() || question !== latestQuestion) return
    for (const line of lines.value) {
      const { coupon, missing } = known.data.find(({ id }) => id === line.id) ?? line
      Object.assign(line, { coupon, missing })
    }
  }

  /** Until the service has said so, a line brings its coupon as much nearer as it costs more. */
  function change(line: CartLine, values: Partial<CartLine>) {
    const before = lineAmount(current(line))
    set(line, values)
    const { coupon } = current(line)
    const last = lines.value.find((each) => coupon && each.coupon?.id === coupon.id && each.coupon.isLast)
    if (!last?.coupon) return
    last.missing -= lineAmount(current(line)) - before
    if (last.missing) last.coupon.isReached = last.missing < 0
  }

  function count(line: CartLine, wanted: number) {
    change(line, { count: wanted })
    tell(line, 'count', () => setCartCount({ id: line.id, count: wanted }))
  }

  function tick(line: CartLine, isTicked: boolean) {
    set(line, { isTicked })
    tell(line, 'tick', () => tickCartLine({ id: line.id, isTicked }))
  }

  const turn = (line: CartLine) => tick(line, !current(line).isTicked)

  function turnAll() {
    const isTicked = !isAllTicked.value
    lines.value.forEach((line) => tick(line, isTicked))
  }

  function more(line: CartLine) {
    const { count: had, stock } = current(line)
    if (had < stock) return count(line, had + 1)
    toast('超过最大商品数')
    change(line, { count: stock })
  }

  function less(line: CartLine) {
    const { count: had } = current(line)
    if (had >= 2) count(line, had - 1)
  }

  /** The service doesn't keep the choice; it goes to the checkout with the line. */
  function chooseUnit(line: CartLine, { id, stock, ...unit }: CartUnit) {
    const discounted = partOf(unit.price, line.offer.discount)
    change(line, { ...unit, unitId: id, stock, discounted, count: stock ? 1 : 0 })
    turn(line)
  }

  /** What is still missing is known once the service has heard of every change. */
  const findMore = useSubmit(async ({ leave }, coupon: number) => {
    await whenTold()
    const state = couponState(lines.value.filter((line) => line.coupon?.id === coupon))
    if (state) await leave(() => open(pages.couponGoods(state)))
  })

  const goOn = useSubmit(() => open(pages.checkout(ticked.value.map(toBuy))), { signedIn: true })

  function checkOut() {
    if (!ticked.value.length) return toast('请先选择商品')
    for (const line of lines.value.filter((each) => each.count > each.stock)) count(line, line.stock)
    if (ticked.value.some((line) => line.count === 0)) return toast('有商品库存不足', { duration: 1000 })
    goOn()
  }

  const remove = useSubmit(
    async (submission, gone: CartLine[]) => {
      if (!gone.length) return
      // A count or tick that is still on its way would find no line any more.
      await whenTold()
      await submission.send(() => deleteCartLines(gone), {
        refused: '没有删除成功，请重试',
        isGone: () => readAs(allPages(getCart), (left) => without(left, gone).length === left.length || undefined),
      })
      toast('删除成功')
      // Where more pages wait, they have moved up.
      if (list.finished.value) askCoupons()
      else list.reload()
      removed?.(submission)
    },
    { lastOf: (gone) => gone.map(({ id }) => id).join() },
  )

  /** How many lines there are, also on pages that wait. */
  const length = computed(() => list.total.value && list.total.value - kept.value.length + lines.value.length)

  return {
    list: { ...list, rows: lines, total: length },
    lines,
    ticked,
    total,
    isAllTicked,
    turn,
    turnAll,
    more,
    less,
    chooseUnit,
    findMore,
    checkOut,
    remove: (gone: CartLine[]) =>
      takeOut(
        gone.map(({ id }) => cartLineThing(id)),
        remove(gone),
      ),
  }
}

export type Cart = ReturnType<typeof useCart>

const shortMoney = (amount: Cents) => money(amount, { short: true })

/** How far it is to what a full-reduction coupon takes off. */
export const couponNotice = (missing: Cents, off: Cents) =>
  missing > 0 ? `再购买${money(missing)}元再减${shortMoney(off)}元` : `已优惠${shortMoney(off)}元`

/** Where lines stand under their coupon: what is missing, and what to say of it. One of them tells. */
export function couponState(lines: CartLine[]) {
  const last = lines.find(({ coupon }) => coupon?.isLast)
  if (!last?.coupon) return
  const { missing, isTicked, name } = last
  const { id, off, isReached } = last.coupon
  const more = `${isReached ? '' : '凑够'}再减${shortMoney(off)}元`
  // That nothing is missing doesn't say so.
  const isTold = isReached || missing > 0
  const notice = isTicked ? (isTold ? couponNotice(isReached ? 0 : missing, off) : more) : `选上“${name}”，${more}`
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
