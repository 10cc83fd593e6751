import type {
  getHomeServiceSlots,
  getServiceOrder,
  WireServiceGroup,
  WireServiceDetail,
  writeHomeOrder,
} from '@/api/homeServices'
import type { SentBy } from '@/common/ajax'
import { dateFields, plainDate } from '@/common/dates'
import type { Id } from '@/common/id'
import { isVisited } from '@/rules/cancelling'
import { fromCents, toCents, yuan } from '@/rules/money'
import { bigHomes, noExtras, type OrderExtras, priceExtras, readExtras, writeExtras } from '@/rules/serviceExtras'
import { isGivenBack } from '@/rules/orderStates'
import { slots, type WireSlot } from '@/rules/slots'
import { ownAddress } from '../subjects/addresses.ts'
import { boughtLine } from '../subjects/bought.ts'
import { homeServices, lastVisits } from '../demo/homeServices.ts'
import { type Area, countOf, forSignedIn, found, refuse } from '../common/endpoint.ts'
import { findService, priceVisit } from '../subjects/homeServices.ts'
import { factorOf } from '../subjects/membership.ts'
import { covers, useCard } from '../subjects/onceCards.ts'
import { moneyKept } from '../subjects/orderAccounts.ts'
import { rewardBuyer, rewardFor } from '../subjects/orderRewards.ts'
import { createOrder, findOrder, isTaken, type Order, ordersOf, payOrder, stateOnWire } from '../subjects/orders.ts'
import { payFromBalance } from '../subjects/payments.ts'
import { isMember } from '../subjects/people.ts'
import { ownPets } from '../subjects/pets.ts'
import { balanceOf } from '../subjects/purse.ts'
import { giveBackMore } from '../subjects/refunds.ts'
import { daysUntil } from '../common/time.ts'
import type { Person, World } from '../common/world.ts'

interface Slot {
  date: string
  half: number
}

const isPaidFor = (world: World, slot: Slot) => isTaken(world, { kind: 'home', slot })

/** Whether everybody is on the way already: to regular customers, or to whoever has paid. */
const isFull = (world: World, slot: Slot) =>
  (slot.half * 5 + dateFields(slot.date).weekday * 3) % 11 === 0 || isPaidFor(world, slot)

type SentOrder = ReturnType<typeof writeHomeOrder> & { isPayment: number }

/** Customers choose from the same half hours, whatever they order. */
function mustBeOpen(goodsId: Id, half: number) {
  const { cares } = found(homeServices.find(({ id }) => id === Number(goodsId)))
  const last = found(slots[lastVisits[cares] - 1])
  if (half > last.step) refuse(`这项服务最晚${last.startTime}上门，请选择更早的时间`)
}

/** Nothing where a supplement names no time. Whoever has an unpaid order may have its slot until somebody pays for it. */
function readSlot(world: World, me: Person, { goodsId, startTime, timeId }: SentOrder) {
  if (!startTime && !Number(timeId)) return undefined
  const date = plainDate(startTime)
  const half = Number(timeId)
  const slot = { date, half }
  if (!slots.some(({ step }) => step === half)) refuse('请选择服务时间')
  mustBeOpen(goodsId, half)
  const holds = ordersOf(world, me).some(
    ({ kind, state, slot }) => kind === 'home' && state === 'toPay' && slot?.date === date && slot.half === half,
  )
  if (!holds && !(daysUntil(date) > 0)) refuse('上门服务要提前一天预约，请重新选择时间')
  if (holds ? isPaidFor(world, slot) : isFull(world, slot)) refuse('该时段已被预约')
  return slot
}

/** Somebody has been at the buyer's home for it, or is there now. */
const hadVisit = ({ kind, state }: Order) => isVisited({ isAtHome: kind === 'home', state })

/** Charges by the service's own prices; what the app has counted is only what the customer saw. */
function order(world: World, me: Person, body: SentOrder) {
  const place = findService(world, body)
  const line = { goodsId: place.goods.id, spec: place.unit.spec, price: place.unit.price }
  const factor = factorOf(world, me)
  const extras = readExtras(line, body)
  for (const count of [extras.firstCount, extras.bigDogCount]) countOf(count)
  if (extras.bigHome !== noExtras().bigHome && !bigHomes[extras.bigHome]) refuse('请选择房屋面积')
  const slot = readSlot(world, me, body)
  const visits = slot ? [] : ordersOf(world, me).filter(hadVisit)
  if (!slot && !visits.length) refuse('请选择服务时间')
  const num = countOf(body.goodsNum)
  // Another service that is added to a visit has its full price.
  const visit = slot && priceVisit(world, me, place, num)
  const { card, coupons = [], total: service = line.price * num } = visit ?? {}
  const total = service + priceExtras(line, extras, factor).total
  // What is added to a visit goes where that went, whatever the address book says by now.
  const isOn = ({ address, pets }: Order) => address?.id === Number(body.addressId) && pets.join() === body.petId
  const earlier = visits.find(isOn)
  const address = earlier?.address ?? ownAddress(world, me, body.addressId)
  // Whether somebody pays for the way goes by the visit, whatever is added to it.
  const { goodsId, unitId: sukuId, num: visited } = earlier?.lines[0] ?? { ...body, unitId: body.sukuId, num }
  const cost = visit ?? priceVisit(world, me, findService(world, { goodsId, sukuId }), visited)
  const pets = ownPets(world, me, body.petId)
  if (!pets.length) refuse('请选择宠物')

  const postage = isMember(me) || cost.total > cost.freeWayFrom ? 0 : (address.postage ?? 0)
  const fromBalance = Math.min(balanceOf(world, me, 'money'), total + postage)
  let giveVisitsBack = () => {}
  const placed = createOrder(
    world,
    me,
    {
      kind: 'home',
      lines: [boughtLine(place, { num, price: service })],
      total,
      postage,
      fromBalance,
      couponId: coupons[0]?.id,
      address,
      slot,
      atHome: true,
      pets: pets.map(({ id }) => id),
      remark: body.reMark,
      extra: { extras: writeExtras(line, extras, factor), cardId: card?.id },
    },
    {
      check: () => card && !covers(card, num) && refuse('次卡剩余次数不足'),
      paid() {
        if (card) giveVisitsBack = useCard(world, me, card, num, place.goods.name)
      },
      refunded: () => giveVisitsBack(),
    },
  )
  return payOrder(world, placed, body.isPayment)
}

interface Supplement {
  orderId: Id
  /** In yuan. */
  bgMoney: number | string
  remakes: string
}

/** What somebody adds to a visit, while it lasts or later, belongs to what it has cost. */
function addToVisit(world: World, me: Person, { orderId, bgMoney, remakes }: Supplement) {
  const visit = findOrder(world, me, orderId)
  const price = toCents(bgMoney)
  if (isGivenBack(visit.state)) refuse('订单已申请退款，不能补差')
  if (!hadVisit(visit)) refuse('这个订单不能补差')
  if (!(price > 0)) refuse('请先选择要补差的项目')
  const [line] = visit.lines
  return payFromBalance(world, me, { name: `${line.name}${remakes}`, price, kind: 'service' }, (fromBalance) => {
    const before = rewardFor(visit)
    // So the visit, its refund and its invoice tell of it.
    line.spec += `，${remakes}${yuan(price)}`
    visit.total += price
    visit.fromBalance += fromBalance
    if (visit.finishedAt) rewardBuyer(world, visit, rewardFor(visit) - before)
    // It may have been given back since its bill was made.
    giveBackMore(world, visit, price, fromBalance)
  })
}

const withoutExtras: OrderExtras = {
  serviceOne: -1,
  serviceOneName: '',
  serviceOnePrice: 0,
  serviceOneNum: 1,
  serviceTwo: -1,
  serviceTwoName: '',
  serviceTwoPrice: 0,
  serviceTwoNum: 1,
}

/** A service order by itself; its `id` is that of the service. */
function serviceOrderRecord(of: Order): WireServiceDetail {
  const extras = (of.extra.extras as OrderExtras | undefined) ?? withoutExtras
  const { name = '', phone = '', updateBy = '', detail = '', postage = 0 } = of.address ?? {}
  const [line] = of.lines
  return {
    id: line.goodsId,
    state: stateOnWire(of),
    num: line.num,
    totalPrice: fromCents(of.total),
    good: of.lines.map((line) => ({ sukuName: line.picture, name: line.name, des: line.spec })),
    orderMessage: {
      extraServiceOne: extras.serviceOne,
      extraServiceOneNum: extras.serviceOneNum,
      extraServiceOnePrice: extras.serviceOnePrice,
      extraServiceTwo: extras.serviceTwo,
      extraServiceTwoNum: extras.serviceTwoNum,
      extraServiceTwoName: extras.serviceTwoName,
    },
    orderNo: of.number,
    orderPrice: fromCents(moneyKept(of)),
    getScore: rewardFor(of),
    getFood: rewardFor(of),
    address: { name, phone, updateBy, detail, remarks: fromCents(postage) },
  }
}

const homeServiceArea: Area = (world) => ({
  '/order/getUseServiceTime': ({ startTime }: SentBy<typeof getHomeServiceSlots>): { timeList: WireSlot[] } => {
    const date = plainDate(startTime)
    const stateOf = (half: number) => (half > lastVisits.pet ? 2 : Number(isFull(world, { date, half })))
    return { timeList: slots.map(({ step }) => ({ step, isActive: stateOf(step) })) }
  },

  '/order/createAppServerOrder': forSignedIn((body: SentOrder, me) => order(world, me, body)),

  '/order/FillingMoney': forSignedIn((body: Supplement, me) => addToVisit(world, me, body)),

  '/user/getServiceOrderById': forSignedIn(({ id }: SentBy<typeof getServiceOrder>, me) => ({
    serviceOrder: [serviceOrderRecord(findOrder(world, me, id))],
  })),

  '/appUser/openServiceShop': () => true,

  /** Care for pets and cleaning, as two groups. */
  '/goods/getServicesGoods': (): { data: WireServiceGroup[] } => ({
    data: (['pet', 'home'] as const).map((cares) => ({
      wxGoods: homeServices
        .filter((service) => service.cares === cares)
        .map(({ id, name, title = name }) => ({ id, titleName: title, name, remarks: name })),
    })),
  }),
})

export default homeServiceArea
