/*
 * Loads the goods under one coupon page by page and keeps ticks and counts in the loaded rows
 * themselves. What is chosen, its sum and the result of `picked` are derived from those rows, so
 * goods on a page that hasn't come yet count for nothing.
 */
import { computed } from 'vue'
import { type CouponGoods, getCouponGoods } from '@/api/bundles'
import type { Picked } from '@/api/goods'
import { usePagedList } from '@/common/pagedList'
import { toast } from '@/platform/dialogs'

/** The goods under a full-reduction coupon, and those of them that are chosen. */
export function useCouponGoods(coupon: string) {
  const list = usePagedList((page) => getCouponGoods(coupon, page), { endless: true })
  const chosen = computed(() => list.rows.value.filter(({ isTicked }) => isTicked))
  // Without the first check an empty list would count as wholly chosen, as 0 equals 0.
  const isAllChosen = computed(() => chosen.value.length > 0 && chosen.value.length === list.rows.value.length)
  const amount = computed(() => chosen.value.reduce((sum, { unit }) => sum + unit.price * unit.count, 0))

  function turnAll() {
    const isTicked = !isAllChosen.value
    list.rows.value.forEach((goods) => (goods.isTicked = isTicked))
  }

  function more({ unit }: CouponGoods) {
    if (unit.count < unit.stock) unit.count++
    else {
      toast('超过最大商品数')
      // A count above the stock comes down to it, to 0 where there is none.
      unit.count = unit.stock
    }
  }

  function less({ unit }: CouponGoods) {
    if (unit.count >= 2) unit.count--
  }

  const picked = () =>
    chosen.value.map(({ goodsId, name, unit }): Picked => ({
      goodsId,
      shelf: 'online',
      variantId: unit.variantId,
      unitId: unit.id,
      name,
      picture: unit.picture,
      count: unit.count,
    }))

  return { list, chosen, isAllChosen, amount, turnAll, more, less, picked }
}
