import { computed, reactive, ref, watch } from 'vue'
import { type ChosenTime, type HomeService, previewService } from '@/api/homeServices'
import type { OrderLine } from '@/api/orderLines'
import { eventBus } from '@/common/events'
import { type Cents, money, toCents } from '@/rules/prices'
import { useRecord } from '@/common/record'
import { type Extras, isSameForEach, noExtras, priceExtras, writeExtras } from '@/rules/serviceExtras'
import { useSubmit } from '@/common/submit'
import { useChosenAddress } from '@/components/chosenAddress'
import { usePayment } from '@/components/payment/handOff'
import { confirm, toast } from '@/platform/dialogs'
import { onShow, onUnload, open } from '@/platform/navigation'

/** Counties in which somebody comes to the pets. */
const servedCounties = ['510104', '510105', '510106', '510107', '510108', '510109', '510110']

interface Form {
  /** What the page says while something is missing. */
  words: { address: string; time: string }
  /** The pets of an order that exists, where nobody chooses them. */
  givenPets?: string
  /** When somebody comes, until another time is chosen. */
  time?: ChosenTime
  /** An unpaid order in whose place this one stands. */
  replaces?: number
}

/**
 * A service at home on its way to being paid: the service as it is priced, where and when, for which pets, and what is
 * added. Whatever was chosen stays while the page lives.
 */
export function useHomeOrder(line: OrderLine, { words, givenPets, time: knownTime, replaces }: Form) {
  const preview = useRecord(() => previewService(line))
  const answer = preview.data
  preview.load()

  /** Another service in place of the one that was ordered. Its price counts without the member's discount. */
  const changed = ref<HomeService>()
  const service = computed(() => changed.value ?? answer.value?.service)
  const price = computed((): Cents => (changed.value ? toCents(changed.value.price) : (answer.value?.total ?? 0)))
  /** The total that decides whether the way is free. */
  const compared = ref<Cents>()

  const { chosen: address, addresses, isAsked } = useChosenAddress()
  const time = ref(knownTime)
  const pets = ref<number[]>([])
  const extras = reactive(noExtras())
  const isAgreed = ref(false)
  const regionShown = ref(false)

  const factor = computed(() => answer.value?.factor ?? 1)
  const added = computed(() => (service.value ? priceExtras(service.value, extras, factor.value) : undefined))
  const total = computed(() => price.value + (added.value?.total ?? 0))
  const postage = computed((): Cents => {
    const { isMember, freeWayFrom = 0, total: shown = 0 } = answer.value ?? {}
    return isMember || (compared.value ?? shown) > freeWayFrom ? 0 : toCents(address.value?.postage ?? 0)
  })
  const toPay = computed(() => total.value + postage.value)
  const balance = computed(() => answer.value?.balance ?? 0)
  /** What the balance doesn't cover. */
  const due = computed(() => Math.max(0, toPay.value - balance.value))

  /** What is ordered and where it goes are known. */
  const isReady = computed(() => Boolean(service.value) && !isAsked.value)

  /** What comes back goes by the service's rates; once the total has changed, it is its whole part. */
  const hasChanged = ref(false)
  watch([() => added.value?.total, changed], (_, [before]) => (hasChanged.value ||= before !== undefined))

  /** How many pets the customer may choose: one, and one more for each that he adds. */
  const petLimit = computed(() => (extras.first ? extras.firstCount + 1 : 1))

  function change(wanted: Partial<Extras>) {
    if (wanted.first === false) {
      if (pets.value.length > 2) extras.firstCount = 1
      pets.value = pets.value.slice(0, 1)
    }
    if (wanted.firstCount && wanted.firstCount < extras.firstCount) pets.value = pets.value.slice(0, -1)
    Object.assign(extras, wanted)
  }

  function changeService(chosen: HomeService) {
    changed.value = chosen
    Object.assign(extras, noExtras())
  }

  let stopListening = () => {}
  function chooseTime() {
    stopListening()
    stopListening = eventBus.once('chooseTime', (chosen) => (time.value = chosen))
    open('/pages_shoppingCart/selectTime/selectTime')
  }
  // Whoever comes back without a choice keeps the earlier one.
  onShow(() => stopListening())
  onUnload(() => stopListening())

  const payment = usePayment({ kind: 'homeService', order: writeOrder, replaces: () => replaces })

  function writeOrder() {
    const chosen = service.value!
    const back = Math.floor(total.value / 100)
    return {
      payType: 2,
      addressId: address.value!.id,
      startTime: time.value?.date ?? '',
      timeId: time.value?.slot ?? 0,
      petId: givenPets ?? pets.value.join(),
      goodsId: chosen.goodsId,
      tasteId: chosen.variantId,
      sukuId: chosen.unitId,
      reMark: '',
      couponId: null,
      foodDikou: '2',
      cardId: '',
      goodsNum: chosen.count,
      getPoint: hasChanged.value ? back : answer.value!.points,
      getPetFoodNum: hasChanged.value ? back : answer.value!.grain,
      foodMoney: 0,
      ...writeExtras(chosen, extras, factor.value),
      isOneself: Number(isSameForEach(chosen)),
    }
  }

  /** Checks what was chosen, tells what is left to pay beside the balance, and asks for the channel. */
  const book = useSubmit(
    async () => {
      const notice = (text: string) => toast(text, { duration: 1000 })
      if (!address.value) return notice(words.address)
      if (!time.value && !givenPets) return notice(words.time)
      if (!servedCounties.includes(address.value.regionCode)) return void (regionShown.value = true)
      if (!givenPets && !pets.value.length) return notice('请选择宠物')
      const content = tellPayment(balance.value, toPay.value, total.value)
      if (await confirm({ title: '确认预约', content, confirmText: '去支付' })) payment.sheetShown.value = true
    },
    { members: true },
  )

  return {
    preview,
    service,
    isReady,
    changeService,
    compared,
    address,
    addresses,
    time,
    chooseTime,
    pets,
    petLimit,
    extras,
    change,
    added,
    total,
    toPay,
    due,
    isAgreed,
    regionShown,
    payment,
    book,
  }
}

export type HomeOrder = ReturnType<typeof useHomeOrder>

/** A time in words, as "2027-1-1 11:00". */
export const tellTime = ({ date, start }: ChosenTime) => `${date} ${start}`.trim()

/** What the question before the payment says of the balance. */
export function tellPayment(balance: Cents, toPay: Cents, total: Cents) {
  const known = balance > 0 ? `您当前的余额为${balance / 100}元，` : ''
  if (total <= 0) return known
  return balance < toPay
    ? `${known}完成订单还需支付${money(toPay - balance)}元`
    : `${known}将使用余额支付${money(toPay)}元。`
}
