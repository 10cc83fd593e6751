import { computed, reactive, ref, type Ref, watch } from 'vue'
import type { ServicePreview } from '@/api/homeServices'
import { accountOf, type OrderAccount } from '@/api/orderAccount'
import { type Cents, money } from '@/rules/money'
import { noExtras, priceExtras, writeExtras } from '@/rules/serviceExtras'

/** What somebody pays for the way of those who come, by the price of the service alone. */
export const payForWay = ({ isMember, total, freeWayFrom }: ServicePreview, postage = 0): Cents =>
  isMember || total > freeWayFrom ? 0 : postage

interface Visit {
  /** What its sum calls it. */
  name?: string
  way: () => Cents
}

/** What a service at home costs with what is added to it, and what that earns. */
export function useVisitPrice(preview: Ref<ServicePreview | undefined>, { name = '', way }: Visit) {
  const extras = reactive(noExtras())
  const added = computed(() => preview.value && priceExtras(preview.value.service, extras, preview.value.factor))
  const postage = computed(way)

  /** The rows have full prices, and what comes off. What is paid is the service's total all the same. */
  const account = computed((): OrderAccount => {
    const { service, original = 0, total: price = 0, memberDiscount = 0 } = preview.value ?? {}
    const { total = 0, full = 0, count = 0 } = added.value ?? {}
    const discount = (original && memberDiscount) + full - total
    const off = original && original - memberDiscount - price
    const { rows } = accountOf(
      original > 0 && { name: `${name}${service?.count}`, amounts: { yuan: original } },
      count > 0 && { name: `增加服务x${count}`, amounts: { yuan: full } },
      discount > 0 && { name: '会员折扣', amounts: { yuan: -discount } },
      off > 0 && { name: '优惠', amounts: { yuan: -off } },
      postage.value > 0 && { name: '上门费', amounts: { yuan: postage.value } },
    )
    return { rows, sum: { yuan: price + total + postage.value } }
  })
  const toPay = computed((): Cents => account.value.sum.yuan ?? 0)
  const balance = computed(() => preview.value?.balance ?? 0)

  /** What earns something. That goes by the service's rates; once it has been another sum, it is its whole part. */
  const total = computed(() => toPay.value - postage.value)
  const hasChanged = ref(false)
  watch(total, (now) => (hasChanged.value ||= now !== preview.value?.total))

  /** What is ordered, and what that earns, for the service. */
  function write() {
    const { service, factor, ...rates } = preview.value!
    const back = Math.floor(total.value / 100)
    const { points, grain } = hasChanged.value ? { points: back, grain: back } : rates
    return { service, extras: writeExtras(service, extras, factor), points, grain }
  }

  return {
    extras,
    account,
    toPay,
    /** What the balance doesn't cover. */
    due: computed(() => Math.max(0, toPay.value - balance.value)),
    /** For the question before the payment. */
    told: computed(() => tellPayment(balance.value, toPay.value)),
    write,
  }
}

/** What the question before the payment says of the balance. */
export function tellPayment(balance: Cents, toPay: Cents) {
  if (toPay <= 0) return '本次预约无需付款'
  const known = balance > 0 ? `您当前的余额为${money(balance, { short: true })}元，` : ''
  return balance < toPay
    ? `${known}完成订单还需支付${money(toPay - balance)}元`
    : `${known}将使用余额支付${money(toPay)}元。`
}
