import { computed } from 'vue'
import { usePagedList } from '@/common/pagedList'
import { toCents } from '@/common/prices'
import { toast } from '@/platform/dialogs'
import { getCouponGoods, type CouponGoods, type CouponUnit } from '@/api/bundles'
import type { Picked } from '@/api/cart'

/** The unit of a goods that is chosen now. Each keeps its own count. */
export const unitOf = ({ sukuList, sukuIndex }: CouponGoods) => sukuList[sukuIndex]

/** More than there are can't be had at all. */
export const countOf = ({ checkNum, num }: CouponUnit) => (checkNum <= num ? checkNum : 0)

/** The goods under a full-reduction coupon, and those of them that are chosen. */
export function useCouponGoods(coupon: string) {
  const list = usePagedList((page) => getCouponGoods(coupon, page), { endless: true })
  const chosen = computed(() => list.rows.value.filter(({ checked }) => checked === 1))
  const isAllChosen = computed(() => chosen.value.length > 0 && chosen.value.length === list.rows.value.length)
  const amount = computed(() =>
    chosen.value.map(unitOf).reduce((sum, unit) => sum + toCents(unit.price) * countOf(unit), 0),
  )

  const turn = (goods: CouponGoods) => (goods.checked = goods.checked === 1 ? 0 : 1)

  function turnAll() {
    const checked = isAllChosen.value ? 0 : 1
    list.rows.value.forEach((goods) => (goods.checked = checked))
  }

  function more(goods: CouponGoods) {
    const unit = unitOf(goods)
    if (unit.checkNum < unit.num) unit.checkNum++
    else {
      toast('超过最大商品数')
      unit.checkNum = unit.num
    }
  }

  function less(goods: CouponGoods) {
    const unit = unitOf(goods)
    if (unit.checkNum >= 2) unit.checkNum--
  }

  const picked = () =>
    chosen.value.map((goods): Picked => {
      const unit = unitOf(goods)
      const { tasteId, sukuId, sukuPicture } = unit
      const { goodsId, goodsName } = goods
      return { goodsId, version: 1, tasteId, sukuId, goodsName, goodsUrl: sukuPicture, goodsNum: countOf(unit) }
    })

  return { list, chosen, isAllChosen, amount, turn, turnAll, more, less, picked }
}
