/*
 * Prices what a buyer is about to order, places the order and passes it on to payment. The preview
 * and the placing both run the sent lines through `charge`, so what is shown and what is taken
 * come from the same calculation. Because prices may move between the two, the buyer sends back
 * the sums he saw, and a different result is refused. An order that still waits for payment keeps
 * its settled prices, and just its delivery is worked out anew. Packages and delivered goods part
 * ways in `placeGoods`, and services are previewed elsewhere.
 */
import type { orderOfGoods, priceGoods, WireCheckoutGoods, WireOrderPreview } from '@/api/checkout'
import type { WireOrderLine } from '@/api/orderLines'
import type { SentBy } from '@/common/ajax'
import type { Id } from '@/common/id'
import { type Cents, fromCents, toCents } from '@/rules/money'
import { ownAddress } from '../subjects/addresses.ts'
import { joinAlike, withFree } from '../subjects/bought.ts'
import { couponOnWire } from '../subjects/coupons.ts'
import { practiceOf } from '../subjects/doctors.ts'
import { type Area, forSignedIn, refuse } from '../common/endpoint.ts'
import { previewService } from '../subjects/homeServices.ts'
import { factorOf } from '../subjects/membership.ts'
import { createOrder, findOrder, type Order, type OrderLine, type OrderLines, payOrder } from '../subjects/orders.ts'
import { isMember } from '../subjects/people.ts'
import { mustHave, usableCoupons } from '../subjects/purse.ts'
import { boughtLines, charge, putBackStock, type SoldLine, takeStock } from '../subjects/sales.ts'
import { findStore, storeOfOrder } from '../subjects/stores.ts'
import type { Person, World } from '../common/world.ts'

type SentOrder = ReturnType<typeof orderOfGoods> & { isPayment: number }

/**
 * The sent line is spread first, so that calculated values win over whatever the client put there.
 * `price` is for the whole line and not for a piece. `orderType` gets a value here even if the
 * line came without one, and `isBundled` remembers that it had none, which `placeGoods` needs
 * later.
 */
function lineOnWire({ line, goods, variant, unit, num, free, amount, stamps, group }: SoldLine): WireCheckoutGoods {
  return {
    ...line,
    goodsId: goods.id,
    tasteId: variant.id,
    sukuId: unit.id,
    name: goods.name,
    tasteName: variant.name,
    des: withFree(unit.spec, { free }),
    goodsUrl: unit.picture,
    createBy: goods.animals,
    num,
    price: fromCents(amount),
    petPrice: stamps,
    orderType: group ? 3 : goods.shelf === 'petFood' ? 2 : 1,
    ...(!line.orderType && { isBundled: true }),
    goodsType: goods.shelf === 'package' ? 4 : 1,
    spellPrice: fromCents(group?.price ?? 0),
  }
}

/** What a waiting order costs was settled when it was placed. */
const keptLine = (order: Order, line: OrderLine): WireCheckoutGoods => ({
  goodsId: line.goodsId,
  tasteId: line.variantId,
  sukuId: line.unitId,
  name: line.name,
  tasteName: line.variantName,
  des: withFree(line.spec, line),
  goodsUrl: line.picture,
  createBy: line.pets,
  num: line.num,
  price: fromCents(line.listed ?? line.price),
  petPrice: line.foodStamps,
  orderType: order.isGroupBuy ? 3 : line.foodStamps ? 2 : 1,
  goodsType: order.kind === 'package' ? 4 : 1,
  spellPrice: order.isGroupBuy ? fromCents(Math.round(line.price / line.num)) : 0,
})

function previewGoods(
  world: World,
  me: Person,
  shopArray: WireOrderLine[],
  orderId?: number,
): Partial<WireOrderPreview> {
  // An order that exists already is shown from its kept lines and isn't charged again. If it has
  // no original sum, its total stands in, which makes the discount 0.
  const waiting = orderId ? findOrder(world, me, orderId) : undefined
  if (waiting) {
    const gslist = waiting.lines.map((line) => keptLine(waiting, line))
    return preview(world, me, { gslist, original: waiting.original ?? waiting.total, total: waiting.total })
  }
  const { lines, original, total } = charge(world, me, shopArray)
  return preview(world, me, { gslist: lines.map(lineOnWire), original, total })
}

function preview(
  world: World,
  me: Person,
  { gslist, original, total }: { gslist: WireCheckoutGoods[]; original: Cents; total: Cents },
): Partial<WireOrderPreview> {
  // Lines of type 2 are summed separately, for the pet food money and count below.
  const petFood = gslist.filter(({ orderType }) => orderType === 2)
  // The same lines go out twice. `gslist` has the price of a line, `data` that of a piece: 4
  // pieces for 30 give 7.5.
  return {
    gslist,
    data: gslist.map((line) => ({
      goodsId: Number(line.goodsId),
      tasteId: Number(line.tasteId),
      sukuId: Number(line.sukuId),
      goodsName: line.name,
      goodsUrl: line.goodsUrl,
      des: line.des,
      num: Number(line.num),
      price: fromCents(toCents(Number(line.price) / Number(line.num))),
      orderType: line.orderType,
      getPoint: 100,
      getPetFood: 10,
    })),
    totalMoney: fromCents(total),
    totalOriginalPrice: fromCents(original),
    totalDiscountPrice: fromCents(original - total),
    discount: factorOf(world, me),
    isVip: isMember(me),
    userFood: me.cans,
    activeMoney: 0,
    totalPetMoney: petFood.reduce((sum, line) => sum + Number(line.price), 0),
    petCount: petFood.reduce((sum, line) => sum + Number(line.num), 0),
    coupon: usableCoupons(world, me, 'postage').map(couponOnWire),
    isHospital: gslist.some(({ goodsType }) => goodsType === 4),
  }
}

/** Where the goods go, and what the way costs. Trying again may change either. */
function readDelivery(world: World, me: Person, { addressId, couponId }: SentOrder, hasOffer: boolean) {
  const address = ownAddress(world, me, addressId)
  // Looked up among the coupons usable for postage right now. One that is spent or somebody else's
  // leads to a refusal, so the buyer isn't quietly charged the postage he thought was covered.
  const coupon = couponId ? usableCoupons(world, me, 'postage').find(({ id }) => id === Number(couponId)) : undefined
  if (couponId && !coupon) refuse('优惠券不可用')
  // A coupon or a group purchase makes the way free. Otherwise the address decides the price.
  return { address, couponId: coupon?.id, postage: coupon || hasOffer ? 0 : address.postage }
}

/** The buyer has agreed to a sum. Where it isn't that any more, he has to see the new one first. */
function mustBeAgreed(order: Pick<Order, 'total' | 'postage'>, { getPoint, postage }: SentOrder) {
  // The server counts in cents, the client sends yuan or cans: 12.5 agrees with 1250. A sum that
  // wasn't sent counts as agreed, so the check covers what the client mentions.
  const isAgreed = (sum: Cents, agreed: unknown) => agreed === undefined || sum === toCents(Number(agreed))
  if (!isAgreed(order.total, getPoint) || !isAgreed(order.postage, postage)) refuse('价格有变化，请重新确认')
}

function placeGoods(world: World, me: Person, body: SentOrder) {
  // The preview filled in an `orderType` for bundled lines. It is taken out again, so that
  // `charge` sees them as it did for the preview and reaches the same sum.
  const shopArray = body.goods.map((line) => ('isBundled' in line ? { ...line, orderType: undefined } : line))
  const { lines, original, total, stamps, isInCans } = charge(world, me, shopArray)
  // Taking the first line apart proves to the types that an order has at least one. An empty
  // purchase is refused below.
  const [first, ...others] = joinAlike(boughtLines(total, lines, isInCans))
  // Services cost yuan, and have a checkout that asks when and where.
  if (!first || lines.some(({ goods }) => goods.shelf === 'service')) refuse('请先选择商品')
  const isGroupBuy = lines.some(({ group }) => group)
  const pack = lines.find(({ goods }) => goods.shelf === 'package')
  // What costs yuan has a group or a hospital of its own that decides what becomes of it.
  if (lines.length > 1 && !isInCans) refuse('拼单商品和店铺套餐请单独购买')
  const given = {
    lines: [first, ...others] satisfies OrderLines,
    original,
    total,
    foodStamps: stamps,
    remark: body.remark,
  }
  // A package is used at a hospital, so this branch returns before delivery, postage and stock
  // come into play.
  if (pack) {
    mustBeAgreed({ total, postage: 0 }, body)
    // If the package isn't tied to a store, the sent `addressId` names the store and not a
    // delivery address.
    const store = findStore(world, pack.goods.store ?? body.addressId)
    // He would get back what he pays, and be rewarded for it.
    if (practiceOf(world, me)?.id === store.id) refuse('不能购买自己医院的套餐')
    // Sales are counted when the order is paid, so an abandoned one doesn't raise the number.
    return createOrder(
      world,
      me,
      { ...given, kind: 'package', store: storeOfOrder(store) },
      { paid: () => void (pack.goods.sold += pack.num) },
    )
  }

  // From here on the checks come first and the changes after. Stock is taken once delivery, sums
  // and purse have passed, so a refusal by one of them leaves the shelves as they were.
  const delivery = readDelivery(world, me, body, isGroupBuy)
  mustBeAgreed({ total, postage: delivery.postage }, body)
  if (isInCans) mustHave(world, me, { cans: fromCents(total), stamps })
  takeStock(world, me, shopArray)
  return createOrder(
    world,
    me,
    { ...given, ...delivery, kind: 'goods', isGroupBuy, extra: { spellId: shopArray[0]?.spellId } },
    {
      // Gives back the lines that were taken, so `shopArray` must stay unchanged after
      // `takeStock`.
      cancelled: () => putBackStock(world, shopArray),
      refunded({ parcels }, { line }) {
        // A refund of one line picks the sent lines with its unit. Without a line the whole order
        // goes back.
        const back = shopArray.filter(({ sukuId }) => !line || Number(sukuId) === line.unitId)
        // What was sent isn't sold again.
        if (!parcels.length) putBackStock(world, back)
      },
    },
  )
}

/** An order that waits for its payment goes where the buyer wants it now. */
function payAgain(world: World, me: Person, orderId: Id, body: SentOrder) {
  // The order is sought for this buyer, as in the preview.
  const order = findOrder(world, me, orderId)
  if (order.kind === 'goods' && order.state === 'toPay') {
    const delivery = readDelivery(world, me, body, order.isGroupBuy)
    // Compares the kept total with the new postage before anything is written. If the buyer has to
    // confirm again, the order still has its old address and postage.
    mustBeAgreed({ ...order, ...delivery }, body)
    Object.assign(order, delivery)
  }
  // Packages and orders past waiting come back unchanged, and `payOrder` gets them as they are.
  return order
}

const checkout: Area = (world) => ({
  '/order/gotoAppOrder': forSignedIn(({ shopArray }: SentBy<typeof priceGoods>, me) => {
    // An empty cart is refused by the default value, so `first` exists from here on. It alone
    // decides whether this is a service and which waiting order is meant.
    const [first = refuse('请先选择商品')] = shopArray
    if (first.isServicesGoods === 1) return previewService(world, me, first)
    return previewGoods(world, me, shopArray, first.orderId)
  }),

  /** With an `orderId` it pays that order in place of creating one. */
  '/order/createAppOrder': forSignedIn((body: SentOrder, me) => {
    // Both ways end in an order that `payOrder` takes, so paying late and paying at once share the
    // last step.
    const order = body.orderId ? payAgain(world, me, body.orderId, body) : placeGoods(world, me, body)
    return payOrder(world, order, body.isPayment)
  }),
})

export default checkout
