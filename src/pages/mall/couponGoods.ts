import { computed } from 'vue'
import { type CouponGoods, type CouponUnit, getCouponGoods } from '@/api/bundles'
import type { Picked } from '@/api/goods'
import { usePagedList } from '@/common/pagedList'
import { toast } from '@/platform/dialogs'

/** The unit of the goods that is chosen now. Each keeps its own count. */
export const unitOf = ({ units, place }: CouponGoods) => units[place]

/** More than there are can't be had at all. */
export const countOf = ({ count, stock }: CouponUnit) => (count <= stock ? count : 0)

/** The goods under a full-reduction coupon, and those of them that are chosen. */
export function useCouponGoods(coupon: string) {
  const list = usePagedList((page) => getCouponGoods(coupon, page), { endless: true })
  const chosen = computed(() => list.rows.value.filter(({ isTicked }) => isTicked))
  const isAllChosen = computed(() => chosen.value.length > 0 && chosen.value.length === list.rows.value.length)
  const amount = computed(() => chosen.value.map(unitOf).reduce((sum, unit) => sum + unit.price * countOf(unit), 0))

  function turnAll() {
    const isTicked = !isAllChosen.value
    list.rows.value.forEach((goods) => (goods.isTicked = isTicked))
  }

  function more(goods: CouponGoods) {
    const unit = unitOf(goods)
    if (unit.count < unit.stock) unit.count++
    else {
      toast('超过最大商品数')
      unit.count = unit.stock
    }
  }

  function less(goods: CouponGoods) {
    const unit = unitOf(goods)
    if (unit.count >= 2) unit.count--
  }

  const picked = () =>
    chosen.value.map((goods): Picked => {
      const unit = unitOf(goods)
      const { id: unitId, variantId, picture } = unit
      return {
        goodsId: goods.goodsId,
        shelf: 'online',
        variantId,
        unitId,
        name: goods.name,
        picture,
        count: countOf(unit),
      }
    })

  return { list, chosen, isAllChosen, amount, turnAll, more, less, picked }
}
