import { computed } from 'vue'
import { askCartLines } from '@/common/badges'
import { usePagedList } from '@/common/pagedList'
import { lineAmount, money, piecePrice, toCents, totalOf } from '@/common/prices'
import { askToSignIn, isGuest } from '@/common/session'
import { writeShopArray } from '@/common/shopArray'
import { toast } from '@/platform/dialogs'
import { open } from '@/platform/navigation'
import { type CartLine, type CartUnit, tickCartLine, setCartCount, getCart } from '@/api/cart'

/** A person's cart, and all that can be done to its lines. Its total is counted anew at every change. */
export function useCart() {
  const list = usePagedList((page) => {
    const reply = getCart(1, page)
    reply.then(
      ({ data }) => data.forEach(setPrice),
      () => {},
    )
    return reply
  })
  const lines = list.rows
  const ticked = computed(() => lines.value.filter(({ checked }) => checked === 1))
  const total = computed(() => totalOf(ticked.value))
  const isAllTicked = computed(() => ticked.value.length > 0 && ticked.value.length === lines.value.length)

  function tick(line: CartLine, checked: 0 | 1) {
    line.checked = checked
    tickCartLine(line.id, checked)
  }

  const turn = (line: CartLine) => tick(line, line.checked === 1 ? 0 : 1)

  function turnAll() {
    const checked = isAllTicked.value ? 0 : 1
    lines.value.forEach((line) => tick(line, checked))
  }

  /** Changes what a line costs, and with it how far its coupon has come. */
  function reprice(line: CartLine, change: () => void) {
    const before = lineAmount(line)
    change()
    setPrice(line)
    const base = lines.value.find(({ baseLine, couponId }) => baseLine === 1 && couponId === line.couponId)
    if (line.marketing !== 1 || !base) return
    const missing = toCents(base.needEnough) + before - lineAmount(line)
    base.needEnough = money(missing)
    base.getFull = missing <= 0
  }

  function more(line: CartLine) {
    if (line.num >= line.inventory) {
      toast('超过最大商品数')
      return reprice(line, () => (line.num = line.inventory))
    }
    reprice(line, () => line.num++)
    setCartCount(line.id, line.num)
  }

  function less(line: CartLine) {
    if (line.num < 2) return
    reprice(line, () => line.num--)
    setCartCount(line.id, line.num)
  }

  /** The service doesn't keep the choice; it goes to the checkout with the line. */
  function chooseUnit(line: CartLine, unit: CartUnit) {
    reprice(line, () =>
      Object.assign(line, {
        ordPrice: money(toCents(unit.sukuPrice)),
        preferentialPrice: money(toCents(unit.sukuPrice * line.goodsDiscount)),
        sukuId: unit.sukuId,
        tasteId: unit.tasteId,
        tasteName: unit.tasteName,
        inventory: unit.sukuNum,
        des: unit.sukuName,
        sukuName: unit.sukuPicture,
        goodsUrl: unit.sukuPicture,
        num: unit.sukuNum ? 1 : 0,
      }),
    )
    turn(line)
  }

  function checkOut() {
    if (!ticked.value.length) return toast('请先选择商品')
    for (const line of lines.value.filter(({ num, inventory }) => num > inventory)) {
      reprice(line, () => (line.num = line.inventory))
      setCartCount(line.id, line.num)
    }
    if (ticked.value.some(({ num }) => num === 0)) return toast('有商品库存不足', { duration: 1000 })
    if (isGuest()) return askToSignIn()
    const bought = ticked.value.map((line) => ({ ...line, isServicesGoods: 2 as const }))
    open('/pages_shoppingCart/order/order', writeShopArray(bought))
  }

  /** Takes deleted lines out. Where more pages wait, they have moved up, so the list begins anew. */
  function drop(gone: CartLine[]) {
    askCartLines()
    if (!list.finished.value) return list.reload()
    lines.value = lines.value.filter((line) => !gone.includes(line))
    list.total.value = Math.max(0, (list.total.value ?? 0) - gone.length)
  }

  return { list, lines, ticked, total, isAllTicked, turn, turnAll, more, less, chooseUnit, checkOut, drop }
}

export type Cart = ReturnType<typeof useCart>

function setPrice(line: CartLine) {
  line.price = money(piecePrice(line))
  line.oldPrice = money(toCents(line.ordPrice))
}

/** How far it is to what a full-reduction coupon takes off. */
export const couponNotice = (missing: number | string, off: number | string) =>
  Number(missing) > 0 ? `再购买${Number(missing).toFixed(2)}元再减${off}元` : `已优惠${off}元`

export interface CartGroup {
  id: number
  lines: CartLine[]
  /** The line that tells how far their coupon has come. */
  base?: CartLine
}

/** Lines under one coupon, which stand next to each other; every other line by itself. */
export function groupLines(lines: CartLine[]) {
  const groups: CartGroup[] = []
  for (const line of lines) {
    const last = groups.at(-1)
    if (last && line.couponId && last.lines[0].couponId === line.couponId) last.lines.push(line)
    else groups.push({ id: line.id, lines: [line] })
  }
  return groups.map((group) => ({ ...group, base: group.lines.find(({ baseLine }) => baseLine === 1) }))
}
