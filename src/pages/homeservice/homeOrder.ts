import { computed, ref } from 'vue'
import { type ChosenTime, previewService, writeHomeOrder } from '@/api/homeServices'
import type { OrderLine } from '@/api/orderLines'
import { events } from '@/common/events'
import { type Submission, useSubmit } from '@/common/submit'
import { tellPlace, useChosenAddress } from '@/components/chosenAddress'
import { pages } from '@/components/pages'
import { useAgreement } from '@/components/payment/agreement'
import { usePayment } from '@/components/payment/usePayment'
import { leaveOutLostPets } from '@/components/pets/ownPets'
import { toast } from '@/platform/dialogs'
import { onShow, onUnload, open } from '@/platform/navigation'
import { type Cents, money } from '@/rules/money'
import type { Extras } from '@/rules/serviceExtras'
import { useVisitPrice } from './visitPrice'

/** Counties in which somebody comes to the pets. */
const servedCounties = ['510104', '510105', '510106', '510107', '510108', '510109', '510110']

interface Form {
  /** What the page says while something is missing, and what it calls the visit in its sum. */
  words: { address: string; time: string; visit: string }
  /** The pets of a visit that is paid. Only what is added to it costs something, and it goes where the visit goes. */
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
  const isAddition = givenPets !== undefined
  const {
    chosen: address,
    choose: chooseAddress,
    book: addressBook,
    isKnown,
  } = useChosenAddress({ isNeeded: () => !isAddition, own: line.addressId })
  const price = useVisitPrice({ line, name: words.visit, isPaid: isAddition, address })
  const { preview, service, extras, toPay, balance, due } = price

  const time = ref(knownTime)
  const pets = ref<number[]>([])
  const isAgreed = ref(false)
  const regionShown = ref(false)

  /** What is ordered and where it goes are known. */
  const isReady = computed(() => Boolean(service.value) && isKnown.value)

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
  const isSupplement = computed(() => visitId !== undefined && !price.isChanged.value)

  const payment = usePayment({
    kind: () => (isSupplement.value ? 'supplement' : 'homeService'),
    order: writeOrder,
    orderId,
    visitId,
    success: () => ({ of: 'service', time: time.value && tellTime(time.value), isFree: toPay.value <= 0 || undefined }),
  })

  const tellSum = () => tellPayment(balance.value, toPay.value)
  const agreement = useAgreement(payment, () => [tellPlace(address.value), tellSum(), pets.value])

  /** All of that may have changed since the page was opened: then the person is asked anew. */
  async function writeOrder(read: Submission['read']) {
    const [fresh, hasLostPets, isPlaceKnown] = await Promise.all([
      read(() => previewService(line)),
      leaveOutLostPets(pets, read),
      isAddition || addressBook.load(),
    ])
    if (!isPlaceKnown) return void toast('网络出错，请重试')
    preview.data.value = fresh
    const news = agreement.news('订单有变化，请重新确认。')
    if (news) return void (hasLostPets || askToPay(news))
    if (isSupplement.value) return { orderId: visitId, bgMoney: toPay.value / 100 }
    return writeHomeOrder({
      ...price.write(),
      addressId: isAddition ? line.addressId : address.value!.id,
      time: time.value,
      pets: givenPets ?? pets.value.join(),
    })
  }

  /** Checks what was chosen, tells what is left to pay beside the balance, and asks for the channel of that. */
  async function askToPay(news = '') {
    const notice = (text: string) => toast(text, { duration: 1000 })
    if (!isAddition) {
      if (!address.value) return notice(words.address)
      if (!time.value) return notice(words.time)
      if (!servedCounties.includes(address.value.regionCode)) return void (regionShown.value = true)
      if (!pets.value.length) return notice('请选择宠物')
    }
    const title = isAddition ? '确认补差' : '确认预约'
    const confirmText = toPay.value > 0 ? '去支付' : '确定'
    // A balance or a once card that covers everything leaves no channel to choose, and extras are paid by WeChat alone.
    await agreement.ask({ title, content: news + tellSum(), confirmText }, !due.value || isSupplement.value)
  }
  const book = useSubmit(() => askToPay(), { signedIn: true })

  return {
    ...price,
    /** What has to be there before anything can be shown. */
    needed: isAddition ? [preview] : [preview, addressBook],
    isReady,
    address,
    chooseAddress,
    time,
    chooseTime,
    pets,
    petLimit,
    change,
    isAgreed,
    regionShown,
    payment,
    book,
  }
}

export type HomeOrderForm = ReturnType<typeof useHomeOrder>

/** A time in words, as "2027-1-1 11:00". */
export const tellTime = ({ date, start }: ChosenTime) => `${date} ${start}`.trim()

/** What the question before the payment says of the balance. */
export function tellPayment(balance: Cents, toPay: Cents) {
  // As with a once card.
  if (toPay <= 0) return '本次预约无需付款'
  const known = balance > 0 ? `您当前的余额为${money(balance, { short: true })}元，` : ''
  return balance < toPay
    ? `${known}完成订单还需支付${money(toPay - balance)}元`
    : `${known}将使用余额支付${money(toPay)}元。`
}
