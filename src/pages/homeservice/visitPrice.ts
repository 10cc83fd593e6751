import { computed, reactive, ref, type Ref, watch } from 'vue'
import type { Address } from '@/api/addresses'
import { type HomeService, previewService, type Reduction } from '@/api/homeServices'
import { accountOf } from '@/api/orderAccount'
import type { OrderLine } from '@/api/orderLines'
import { useRecord } from '@/common/record'
import type { Cents } from '@/rules/money'
import { type Extras, noExtras, priceExtras, writeExtras } from '@/rules/serviceExtras'

interface Visit {
  line: OrderLine
  /** What the sum calls it. */
  name: string
  /** It is paid already: only what is added to it costs something. */
  isPaid: boolean
  address: Ref<Address | undefined>
}

/** What a service at home costs there, with what is added to it, and what it earns. */
export function useVisitPrice({ line, name, isPaid, address }: Visit) {
  const preview = useRecord(() => previewService(line))
  const answer = preview.data
  preview.load()

  /** Another service in place of the one that was ordered. Its price counts without the member's discount. */
  const changed = ref<HomeService>()
  const service = computed(() => changed.value ?? answer.value?.service)
  const isOnTop = computed(() => isPaid && !changed.value)
  /** Of an unpaid addition: what it costs beside its extras, where it was another service. */
  const addedPrice = ref<Cents>(0)
  const price = computed(
    (): Cents => changed.value?.price ?? (isOnTop.value ? addedPrice.value : (answer.value?.total ?? 0)),
  )

  const extras = reactive(noExtras())
  const factor = computed(() => answer.value?.factor ?? 1)
  const added = computed(() => (service.value ? priceExtras(service.value, extras, factor.value) : undefined))
  const postage = computed((): Cents => {
    const { isMember, freeWayFrom = 0 } = answer.value ?? {}
    return isMember || isPaid || price.value > freeWayFrom ? 0 : (address.value?.postage ?? 0)
  })

  /** Only a visit has any, not what is added to it. */
  const reduction = computed(() => (isPaid ? undefined : answer.value?.reduction))

  /** Everything stands there at full price; what the person saves has its own rows. */
  const account = computed(() => {
    const { original = 0 } = answer.value ?? {}
    const full = isOnTop.value ? addedPrice.value : (changed.value?.price ?? original)
    const { total = 0, full: fullExtras = 0, count = 0 } = added.value ?? {}
    const reduced = reduction.value?.off ?? 0
    const off = full - price.value - reduced + fullExtras - total
    return accountOf(
      { name: `${name}${service.value?.count ?? 1}`, amounts: { yuan: full } },
      count > 0 && { name: `增加服务x${count}`, amounts: { yuan: fullExtras } },
      off > 0 && { name: '会员折扣', amounts: { yuan: -off } },
      reduction.value && { name: tellReduction(reduction.value), amounts: { yuan: -reduced } },
      postage.value > 0 && { name: '上门费', amounts: { yuan: postage.value } },
    )
  })
  const toPay = computed((): Cents => account.value.sum.yuan ?? 0)
  const balance = computed(() => answer.value?.balance ?? 0)

  /** What earns something. That goes by the service's rates; once it has been another sum, it is its whole part. */
  const total = computed(() => toPay.value - postage.value)
  const hasChanged = ref(false)
  watch(total, (now) => (hasChanged.value ||= now !== answer.value?.total))

  function changeService(chosen: HomeService) {
    changed.value = chosen
    Object.assign(extras, noExtras())
  }

  /** Takes what an unpaid order has ordered. */
  function restore({ total: sum, extras: ordered }: { total: Cents; extras: Extras }) {
    Object.assign(extras, ordered)
    if (isOnTop.value) addedPrice.value = Math.max(0, sum - (added.value?.total ?? 0))
  }

  /** What is ordered, and what that earns, for the service. */
  function write() {
    const chosen = service.value!
    const back = Math.floor(total.value / 100)
    const { points, grain } = hasChanged.value ? { points: back, grain: back } : answer.value!
    return { service: chosen, extras: writeExtras(chosen, extras, factor.value), points, grain }
  }

  return {
    preview,
    service,
    isChanged: computed(() => Boolean(changed.value)),
    changeService,
    extras,
    restore,
    reduction,
    account,
    toPay,
    balance,
    /** What the balance doesn't cover. */
    due: computed(() => Math.max(0, toPay.value - balance.value)),
    write,
  }
}

const tellReduction = ({ visitsLeft, name }: Reduction) =>
  visitsLeft ? `次卡抵扣（剩余${visitsLeft}次）` : `优惠券（${name}）`
