import { computed, ref, watch } from 'vue'
import { type ChosenTime, getPlaced, previewService, writeHomeOrder } from '@/api/homeServices'
import { whenStale } from '@/api/memory'
import type { OrderLine } from '@/api/orderLines'
import { plainDate } from '@/common/dates'
import { events } from '@/common/events'
import { together, useRecord } from '@/common/record'
import { unlessRefused } from '@/common/reply'
import { type Submission, useSubmit } from '@/common/submit'
import { tellPlace, useChosenAddress } from '@/components/chosenAddress'
import { pages } from '@/components/pages'
import { useAgreement } from '@/components/payment/agreement'
import { usePayment } from '@/components/payment/usePayment'
import { leaveOutLostPets } from '@/components/pets/ownPets'
import { toast } from '@/platform/dialogs'
import { onShow, onUnload, open } from '@/platform/navigation'
import type { Extras } from '@/rules/serviceExtras'
import { payForWay, useVisitPrice } from './visitPrice'

/** Counties in which somebody comes to the pets. */
const servedCounties = ['510104', '510105', '510106', '510107', '510108', '510109', '510110']

/** What the page of a visit says in its own way. */
export interface VisitWords {
  title: string
  /** Before the name in the address. */
  receiver?: string
  /** As "选择", before the address and the time that are missing. */
  choose: string
  address: string
  time: string
  pets: string
  /** In the sum, before the number. */
  visit: string
}

/**
 * A visit on its way to being paid: the service as it is priced, where and when, for which pets, and what is added. An unpaid
 * one comes back as it was ordered, but for its pets. Whatever was chosen stays while the page lives.
 */
export function useVisit(line: OrderLine, words: VisitWords) {
  const place = useChosenAddress({ own: line.addressId })
  const { chosen: address } = place
  const preview = useRecord(() => previewService(line))
  const placed = useRecord(() => getPlaced(line))
  const needed = line.orderId ? [preview, placed] : [preview]
  for (const record of needed) record.load()
  // The next visit may be paid with less, or without the coupon.
  whenStale('money', preview.load)
  const price = useVisitPrice(preview.data, {
    name: words.visit,
    way: () => (preview.data.value ? payForWay(preview.data.value, address.value?.postage) : 0),
  })
  const { extras, toPay, told } = price

  /** Nothing is paid before the extras that were ordered are in the sum. */
  const isReady = computed(() => place.isKnown.value && needed.every(({ data }) => data.value))
  watch(isReady, () => Object.assign(extras, placed.data.value?.extras), { once: true })

  const time = ref(readTime(line))
  const pets = ref<number[]>([])
  const isAgreed = ref(false)
  const regionShown = ref(false)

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

  const payment = usePayment({
    kind: 'homeService',
    order: writeOrder,
    orderId: line.orderId,
    chosen: () => ({ goodsId: line.goodsId, petId: pets.value.join(), startTime: time.value?.date }),
    success: () => ({ of: 'service', time: time.value && tellTime(time.value), isFree: toPay.value <= 0 || undefined }),
  })
  // Whoever believes that he has moved it would wait in vain.
  watch([() => address.value?.id, time], () => {
    if (payment.isPaid.value) toast('预约已付款，时间和地址不会再变', { duration: 3000 })
  })
  const agreement = useAgreement(payment, () => [tellPlace(address.value), told.value, pets.value])

  /** All of that may have changed since the page was opened: then the person is asked anew. */
  async function writeOrder(read: Submission['read']) {
    const [hasLostPets] = await Promise.all([
      leaveOutLostPets(pets, read),
      read(unlessRefused(preview.ask)),
      read(unlessRefused(place.book.ask)),
    ])
    const news = agreement.news('订单有变化，请重新确认。')
    if (news) return void (hasLostPets || askToPay(news))
    return writeHomeOrder({
      ...price.write(),
      addressId: address.value!.id,
      time: time.value,
      pets: pets.value.join(),
    })
  }

  /** Checks what was chosen, tells what is left to pay beside the balance, and asks for the channel of that. */
  async function askToPay(news = '') {
    const notice = (text: string) => toast(text, { duration: 1000 })
    if (!address.value) return notice(`请选择${words.address}`)
    if (!time.value) return notice(`请选择${words.time}`)
    if (!servedCounties.includes(address.value.regionCode)) return void (regionShown.value = true)
    if (!pets.value.length) return notice('请选择宠物')
    const confirmText = toPay.value > 0 ? '去支付' : '确定'
    await agreement.ask({ title: '确认预约', content: news + told.value, confirmText })
  }

  return {
    ...price,
    preview: preview.data,
    isReady,
    /** For another try. */
    state: together([...needed, place.book]),
    address,
    chooseAddress: place.choose,
    time: computed(() => time.value && tellTime(time.value)),
    chooseTime,
    pets,
    petLimit,
    change,
    isAgreed,
    regionShown,
    payment,
    book: useSubmit(() => askToPay(), { signedIn: true }),
  }
}

/** When somebody comes to an unpaid visit, until another time is chosen. */
function readTime({ serviceTime, slot }: OrderLine): ChosenTime | undefined {
  if (serviceTime && slot) return { date: plainDate(serviceTime), slot, start: serviceTime.split(' ')[1] ?? '' }
}

/** A time in words, as "2027-1-1 11:00". */
const tellTime = ({ date, start }: ChosenTime) => `${date} ${start}`.trim()
