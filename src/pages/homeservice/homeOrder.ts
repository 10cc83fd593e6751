import { computed, reactive, ref, watch } from 'vue'
import { type ChosenTime, type HomeService, previewService, type Voucher, writeHomeOrder } from '@/api/homeServices'
import { accountOf } from '@/api/orderAccount'
import type { OrderLine } from '@/api/orderLines'
import { events } from '@/common/events'
import { useRecord } from '@/common/record'
import { type Submission, useSubmit } from '@/common/submit'
import { tellNewPlace, tellPlace, useChosenAddress } from '@/components/chosenAddress'
import { pages } from '@/components/pages'
import { usePayment } from '@/components/payment/usePayment'
import { leaveOutLostPets } from '@/components/pets/ownPets'
import { confirm, toast } from '@/platform/dialogs'
import { onShow, onUnload, open } from '@/platform/navigation'
import { type Cents, money } from '@/rules/money'
import { type Extras, noExtras, priceExtras, writeExtras } from '@/rules/serviceExtras'

/** Counties in which somebody comes to the pets. */
const servedCounties = ['510104', '510105', '510106', '510107', '510108', '510109', '510110']

interface Form {
  /** What the page says while something is missing, and what it calls the visit in its sum. */
  words: { address: string; time: string; visit: string }
  /** The pets of a visit that is paid. Only what is added to it costs something. */
  givenPets?: string
  /** When somebody comes, until another time is chosen. */
  time?: ChosenTime
  /** The unpaid order that is paid. */
  orderId?: number
  /** The visit that something is added to. */
  visitId?: number
}

/**
 * A service at home on its way to being paid: the service as it is priced, where and when, for which pets, and what is
 * added. Whatever was chosen stays while the page lives.
 */
export function useHomeOrder(line: OrderLine, { words, givenPets, time: knownTime, orderId, visitId }: Form) {
  const preview = useRecord(() => previewService(line))
  const answer = preview.data
  preview.load()

  /** Another service in place of the one that was ordered. Its price counts without the member's discount. */
  const changed = ref<HomeService>()
  const service = computed(() => changed.value ?? answer.value?.service)
  /** The visit that was ordered is paid already. */
  const isOnTop = computed(() => givenPets !== undefined && !changed.value)
  /** Of an unpaid addition: what it costs beside its extras, where it was another service. */
  const addedPrice = ref<Cents>(0)
  const price = computed(
    (): Cents => changed.value?.price ?? (isOnTop.value ? addedPrice.value : (answer.value?.total ?? 0)),
  )

  const {
    chosen: address,
    choose: chooseAddress,
    book: addressBook,
    addresses,
    isKnown,
  } = useChosenAddress({ own: line.addressId })
  const time = ref(knownTime)
  const pets = ref<number[]>([])
  const extras = reactive(noExtras())
  const isAgreed = ref(false)
  const regionShown = ref(false)

  const factor = computed(() => answer.value?.factor ?? 1)
  const added = computed(() => (service.value ? priceExtras(service.value, extras, factor.value) : undefined))
  const postage = computed((): Cents => {
    const { isMember, freeWayFrom = 0 } = answer.value ?? {}
    return isMember || givenPets !== undefined || price.value > freeWayFrom ? 0 : (address.value?.postage ?? 0)
  })

  /** Only a visit has any, not what is added to it. */
  const voucher = computed(() => (givenPets === undefined ? answer.value?.voucher : undefined))

  /** Everything stands there at full price; what the person saves has its own rows. */
  const account = computed(() => {
    const { original = 0 } = answer.value ?? {}
    const full = isOnTop.value ? addedPrice.value : (changed.value?.price ?? original)
    const { total = 0, full: fullExtras = 0, count = 0 } = added.value ?? {}
    const offByVoucher = voucher.value?.off ?? 0
    const off = full - price.value - offByVoucher + fullExtras - total
    return accountOf(
      { name: `${words.visit}${service.value?.count ?? 1}`, amounts: { yuan: full } },
      count > 0 && { name: `增加服务x${count}`, amounts: { yuan: fullExtras } },
      off > 0 && { name: '会员折扣', amounts: { yuan: -off } },
      voucher.value && { name: tellVoucher(voucher.value), amounts: { yuan: -offByVoucher } },
      postage.value > 0 && { name: '上门费', amounts: { yuan: postage.value } },
    )
  })
  const toPay = computed((): Cents => account.value.sum.yuan ?? 0)
  /** What earns something. */
  const total = computed(() => toPay.value - postage.value)
  const balance = computed(() => answer.value?.balance ?? 0)
  /** What the balance doesn't cover. */
  const due = computed(() => Math.max(0, toPay.value - balance.value))

  /** What is ordered and where it goes are known. */
  const isReady = computed(() => Boolean(service.value) && isKnown.value)

  /** What comes back goes by the service's rates; once the total has been another one, it is its whole part. */
  const hasChanged = ref(false)
  watch(total, (now) => (hasChanged.value ||= now !== answer.value?.total))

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

  /** Takes what an unpaid order has ordered. */
  function restore({ total: sum, extras: ordered }: { total: Cents; extras: Extras }) {
    Object.assign(extras, ordered)
    if (isOnTop.value) addedPrice.value = Math.max(0, sum - (added.value?.total ?? 0))
  }

  let stopListening = () => {}
  function chooseTime() {
    stopListening()
    stopListening = events.once('visitTimeChosen', (chosen) => (time.value = chosen))
    open(pages.visitTime)
  }
  // Whoever comes back without a choice keeps the earlier one.
  onShow(() => stopListening())
  onUnload(() => stopListening())

  /** Extras alone belong to the visit; another service is an order of its own. */
  const isSupplement = computed(() => visitId !== undefined && !changed.value)

  const payment = usePayment({
    kind: () => (isSupplement.value ? 'supplement' : 'homeService'),
    order: writeOrder,
    orderId,
    success: () => ({ of: 'service', time: time.value && tellTime(time.value), isFree: toPay.value <= 0 || undefined }),
  })

  /** What the person was told of the sum and has agreed to, and where and for whom somebody is to come. */
  let agreed = ''
  const tellSum = () => tellPayment(balance.value, toPay.value)
  const tellAll = () => JSON.stringify([tellSum(), tellPlace(address.value), pets.value])

  /** All of that may have changed since the page was opened: then the person is asked anew. */
  async function writeOrder(read: Submission['read']) {
    const [fresh, hasLostPets, isPlaceKnown] = await Promise.all([
      read(() => previewService(line)),
      leaveOutLostPets(pets, read),
      addressBook.load(),
    ])
    if (!isPlaceKnown) return void toast('网络出错，请重试')
    answer.value = fresh
    if (tellAll() !== agreed) {
      payment.sheetShown.value = false
      return void (hasLostPets || askToPay(`订单有变化，请重新确认。${tellNewPlace(address.value, agreed)}`))
    }
    if (isSupplement.value) return { orderId: visitId, bgMoney: toPay.value / 100 }
    const chosen = service.value!
    const back = Math.floor(total.value / 100)
    const { points, grain } = hasChanged.value ? { points: back, grain: back } : answer.value!
    return writeHomeOrder({
      service: chosen,
      extras: writeExtras(chosen, extras, factor.value),
      addressId: address.value!.id,
      time: time.value,
      pets: givenPets ?? pets.value.join(),
      points,
      grain,
    })
  }

  /** Checks what was chosen, tells what is left to pay beside the balance, and asks for the channel of that. */
  async function askToPay(news = '') {
    const notice = (text: string) => toast(text, { duration: 1000 })
    if (!address.value) return notice(words.address)
    if (!time.value && !givenPets) return notice(words.time)
    if (!servedCounties.includes(address.value.regionCode)) return void (regionShown.value = true)
    if (!givenPets && !pets.value.length) return notice('请选择宠物')
    const [sum, all] = [tellSum(), tellAll()]
    const title = givenPets === undefined ? '确认预约' : '确认补差'
    const confirmText = toPay.value > 0 ? '去支付' : '确定'
    if (!(await confirm({ title, content: news + sum, confirmText }))) return
    agreed = all
    // A balance or a once card that covers everything leaves no channel to choose, and extras are paid by WeChat alone.
    if (due.value && !isSupplement.value) payment.sheetShown.value = true
    else payment.confirm()
  }
  const book = useSubmit(() => askToPay(), { members: true })

  return {
    preview,
    /** What has to be there before anything can be shown. */
    needed: [preview, addressBook],
    service,
    isReady,
    changeService,
    address,
    chooseAddress,
    addresses,
    time,
    chooseTime,
    pets,
    petLimit,
    extras,
    change,
    restore,
    voucher,
    account,
    toPay,
    due,
    isAgreed,
    regionShown,
    payment,
    book,
  }
}

export type HomeOrderForm = ReturnType<typeof useHomeOrder>

/** A time in words, as "2027-1-1 11:00". */
export const tellTime = ({ date, start }: ChosenTime) => `${date} ${start}`.trim()

const tellVoucher = ({ visitsLeft, name }: Voucher) =>
  visitsLeft ? `次卡抵扣（剩余${visitsLeft}次）` : `优惠券（${name}）`

/** What the question before the payment says of the balance. */
export function tellPayment(balance: Cents, toPay: Cents) {
  // As with a once card.
  if (toPay <= 0) return '本次预约无需付款'
  const known = balance > 0 ? `您当前的余额为${money(balance, { short: true })}元，` : ''
  return balance < toPay
    ? `${known}完成订单还需支付${money(toPay - balance)}元`
    : `${known}将使用余额支付${money(toPay)}元。`
}
