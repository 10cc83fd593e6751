import { computed, reactive, ref, shallowRef, watch } from 'vue'
import { eventBus } from '@/common/events'
import { oneAtATime } from '@/common/oneAtATime'
import { type Cents, money, toCents } from '@/common/prices'
import { useRecord } from '@/common/record'
import type { OrderLine } from '@/common/shopArray'
import { useChosenAddress } from '@/components/chosenAddress'
import { usePayment } from '@/components/payment/handOff'
import { confirm, toast } from '@/platform/dialogs'
import { onShow, onUnload, open } from '@/platform/navigation'
import { previewOrder, type CheckoutLine } from '@/api/checkout'
import type { ChosenTime } from '@/api/homeServices'

import { type Extras, isSameForEach, noExtras, priceExtras, writeExtras } from '@/common/serviceExtras'

/** Counties in which somebody comes to the pets. */
const servedCounties = ['510104', '510105', '510106', '510107', '510108', '510109', '510110']

interface Form {
  /** What the page says while something is missing. */
  words: { address: string; time: string }
  /** The pets of an order that exists, where nobody chooses them. */
  givenPets?: () => string | undefined
}

/**
 * A service at home on its way to being paid: the service as it is priced, where and when, for which pets, and what is
 * added. Whatever was chosen stays while the page lives.
 */
export function useHomeOrder({ words, givenPets = () => undefined }: Form) {
  const lines = shallowRef<OrderLine[]>([])
  const preview = useRecord(() => previewOrder(lines.value))
  /** The service that is ordered, and what it costs without extras. */
  const line = ref<CheckoutLine>()
  const price = ref<Cents>(0)
  /** The total that decides whether the way is free. */
  const compared = ref<number>()

  const { chosen: address, addresses, isAsked } = useChosenAddress()
  const time = ref<ChosenTime>({ startTime: '', timeId: 0, getHour: '' })
  const chosenPets = ref<number[]>([])
  const extras = reactive(noExtras())
  const isAgreed = ref(false)
  const regionShown = ref(false)

  const factor = computed(() => Number(preview.data.value?.discount ?? 1))
  const added = computed(() => (line.value ? priceExtras(line.value, extras, factor.value) : undefined))
  const total = computed(() => price.value + (added.value?.total ?? 0))
  const postage = computed((): Cents => {
    const { isVip, freeMailMoney = 0, totalMoney = 0 } = preview.data.value ?? {}
    const isFree = Boolean(isVip) || (compared.value ?? Number(totalMoney)) > Number(freeMailMoney)
    return isFree ? 0 : toCents(address.value?.postage ?? 0)
  })
  const toPay = computed(() => total.value + postage.value)
  const balance = computed(() => toCents(preview.data.value?.userMoney ?? 0))
  /** What the balance doesn't cover. */
  const due = computed(() => Math.max(0, toPay.value - balance.value))

  /** What is ordered and where it goes are known. */
  const isReady = computed(() => Boolean(line.value) && !isAsked.value)

  /** Tells whether the service has answered. */
  async function load() {
    const hasArrived = await preview.load()
    const answer = preview.data.value
    if (answer) {
      line.value = { ...answer.data[0] }
      price.value = toCents(answer.totalMoney)
    }
    return hasArrived
  }

  /** What comes back by the service's rates; the whole part of the total once that has changed. */
  const hasChanged = ref(false)
  watch([() => added.value?.total, price], (_, [before]) => (hasChanged.value ||= before !== undefined))
  const reward = (rate: 'getPoint' | 'getPetFood') =>
    hasChanged.value
      ? Math.floor(total.value / 100)
      : (preview.data.value?.data ?? []).reduce(
          (sum, each) => sum + Math.floor(Number((Number(each.price) * each[rate] * 0.01 * each.num).toFixed(6))),
          0,
        )

  /** How many pets the customer may choose: one, and one more for each that he adds. */
  const petLimit = computed(() => (extras.first ? extras.firstCount + 1 : 1))

  function change(wanted: Partial<Extras>) {
    if (wanted.first === false) {
      if (chosenPets.value.length > 2) extras.firstCount = 1
      chosenPets.value = chosenPets.value.slice(0, 1)
    }
    if (wanted.firstCount && wanted.firstCount < extras.firstCount) chosenPets.value = chosenPets.value.slice(0, -1)
    Object.assign(extras, wanted)
  }

  /** Another service in place of this one. Its price counts without the member's discount. */
  function changeService(chosen: CheckoutLine) {
    line.value = chosen
    price.value = toCents(chosen.price)
    Object.assign(extras, noExtras())
  }

  let stopListening = () => {}
  function chooseTime() {
    stopListening()
    stopListening = eventBus.once('chooseTime', (chosen) => {
      if (chosen.timeId) time.value = chosen
    })
    open('/pages_shoppingCart/selectTime/selectTime')
  }
  // Whoever comes back without a choice keeps the earlier one.
  onShow(() => stopListening())
  onUnload(() => stopListening())

  const payment = usePayment({ kind: 'homeService', order: writeOrder })

  function writeOrder() {
    const petId = givenPets() ?? chosenPets.value.join()
    if (!petId) {
      toast('请选择服务的宠物')
      return
    }
    const { goodsId, tasteId, sukuId, num } = line.value!
    return {
      payType: 2,
      addressId: address.value!.id,
      startTime: time.value.startTime,
      timeId: time.value.timeId,
      petId,
      goodsId,
      tasteId,
      sukuId,
      reMark: '',
      couponId: null,
      foodDikou: '2',
      cardId: '',
      goodsNum: num,
      getPoint: reward('getPoint'),
      getPetFoodNum: reward('getPetFood'),
      foodMoney: 0,
      ...writeExtras(line.value!, extras, factor.value),
      isOneself: Number(isSameForEach(line.value!)),
    }
  }

  /** Checks what was chosen, tells what is left to pay beside the balance, and asks for the channel. */
  const book = oneAtATime(async (_, hasTime: boolean = time.value.timeId > 0) => {
    const notice = (text: string) => toast(text, { duration: 1000 })
    if (!address.value) return notice(words.address)
    if (!hasTime) return notice(words.time)
    if (!servedCounties.includes(address.value.regionCode)) return void (regionShown.value = true)
    if (!givenPets() && !chosenPets.value.length) return notice('请选择宠物')
    const content = tellPayment(balance.value, toPay.value, total.value)
    if (await confirm({ title: '确认预约', content, confirmText: '去支付' })) payment.sheetShown.value = true
  })

  return {
    lines,
    preview,
    load,
    line,
    isReady,
    changeService,
    compared,
    address,
    addresses,
    time,
    chooseTime,
    chosenPets,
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

/** What the question before the payment says of the balance. */
export function tellPayment(balance: Cents, toPay: Cents, total: Cents) {
  const known = balance > 0 ? `您当前的余额为${balance / 100}元，` : ''
  if (total <= 0) return known
  return balance < toPay
    ? `${known}完成订单还需支付${money(toPay - balance)}元`
    : `${known}将使用余额支付${money(toPay)}元。`
}
