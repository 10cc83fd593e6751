import type { WireCheckoutGoods, WireOrderPreview } from '@/api/checkout'
import type { StoreAddress } from '@/api/stores'
import type { WireOrderLine } from '@/api/orderLines'
import { ownAddress } from '../addresses.ts'
import { boughtLine } from '../bought.ts'
import { type Area, type Body, forMembers, refuse } from '../endpoint.ts'
import { previewService } from '../homeServices.ts'
import { factorOf } from '../membership.ts'
import { createOrder, findOrder, type Order, payOrder, type Refund } from '../orders.ts'
import { isMember } from '../people.ts'
import { balanceOf, cents, give, spend, usableCoupons } from '../purse.ts'
import { giveBack, priceList, type SoldLine, takeStock } from '../sales.ts'
import { findStore } from '../stores.ts'
import type { Person, World } from '../world.ts'

/** A line as the checkout sends it back: with what tells the service again what was bought. */
type SentLine = WireCheckoutGoods & WireOrderLine & { isBundled?: boolean }

/** What lines cost: cans are whole, and what is shown is what is charged. */
function price(world: World, me: Person, shopArray: WireOrderLine[]) {
  const { lines, original, total } = priceList(world, me, shopArray)
  const isInCans = lines.every(({ goods, group }) => !group && goods.sort !== 'package')
  return {
    lines,
    isInCans,
    original: original / 100,
    total: isInCans ? Math.floor(total / 100) : total / 100,
    stamps: lines.reduce((sum, { stamps }) => sum + stamps, 0),
  }
}

function lineOnWire({ line, goods, variant, unit, num, amount, stamps, group }: SoldLine): SentLine {
  return {
    ...line,
    goodsId: goods.id,
    tasteId: variant.id,
    sukuId: unit.id,
    name: goods.name,
    tasteName: variant.name,
    des: unit.spec,
    goodsUrl: unit.picture,
    createBy: goods.animals,
    num,
    price: amount / 100,
    petPrice: stamps,
    orderType: group ? 3 : goods.sort === 'petFood' ? 2 : 1,
    isBundled: !line.orderType,
    goodsType: goods.sort === 'package' ? 4 : 1,
    spellPrice: group?.price ?? 0,
  }
}

/** What a waiting order costs was settled when it was placed. */
const keptLine = (order: Order, line: Order['lines'][number]): SentLine => ({
  goodsId: line.goodsId,
  tasteId: line.groupId,
  sukuId: line.variantId,
  name: line.name,
  tasteName: line.groupName,
  des: line.spec,
  goodsUrl: line.variantPicture,
  createBy: line.pets,
  num: line.num,
  price: line.price,
  petPrice: line.foodStamps,
  orderType: order.type === 3 ? 3 : line.foodStamps ? 2 : 1,
  goodsType: order.kind === 'package' ? 4 : 1,
  spellPrice: order.type === 3 ? cents(line.price / line.num) : 0,
})

function previewGoods(world: World, me: Person, shopArray: WireOrderLine[]): Partial<WireOrderPreview> {
  const { orderId } = shopArray[0]
  const waiting = orderId ? findOrder(world, me, orderId) : undefined
  if (waiting) {
    const gslist = waiting.lines.map((line) => keptLine(waiting, line))
    return preview(world, me, { gslist, original: waiting.total, total: waiting.total })
  }
  const { lines, original, total } = price(world, me, shopArray)
  return preview(world, me, { gslist: lines.map(lineOnWire), original, total })
}

function preview(
  world: World,
  me: Person,
  { gslist, original, total }: { gslist: SentLine[]; original: number; total: number },
): Partial<WireOrderPreview> {
  const petFood = gslist.filter(({ orderType }) => orderType === 2)
  return {
    gslist,
    data: gslist.map((line) => ({
      goodsId: Number(line.goodsId),
      tasteId: line.tasteId!,
      sukuId: line.sukuId!,
      goodsName: line.name,
      goodsUrl: line.goodsUrl,
      des: line.des,
      num: Number(line.num),
      price: cents(Number(line.price) / Number(line.num)),
      orderType: line.orderType,
      getPoint: 100,
      getPetFood: 10,
    })),
    totalMoney: total,
    totalOriginalPrice: original,
    // Without a membership, a part of a can is all that the two may differ by.
    totalDiscountPrice: isMember(me) ? cents(original - total) : 0,
    discount: factorOf(world, me),
    isVip: isMember(me),
    userFood: me.cans,
    activeMoney: 0,
    totalPetMoney: petFood.reduce((sum, line) => sum + Number(line.price), 0),
    petCount: petFood.reduce((sum, line) => sum + Number(line.num), 0),
    coupon: usableCoupons(world, me, 'postage').map(({ id, worth, name }) => ({ id, dikou: worth, remarks: name })),
    isHospital: gslist.some(({ goodsType }) => goodsType === 4),
  }
}

/** Shares what was paid for the whole among the lines, so that all shares add up to it. */
function sharesOf(total: number, lines: SoldLine[], isInCans: boolean) {
  const sum = lines.reduce((all, { amount }) => all + amount, 0) || 1
  const round = isInCans ? Math.round : cents
  let [counted, shared] = [0, 0]
  return lines.map(({ amount }) => {
    const before = shared
    counted += amount
    shared = round((total * counted) / sum)
    return cents(shared - before)
  })
}

/** Where the goods go, and what the way costs. Trying again may change either. */
function readDelivery(world: World, me: Person, { addressId, couponId }: Body, hasOffer: boolean) {
  const address = ownAddress(world, me, addressId)
  const coupon = couponId ? usableCoupons(world, me, 'postage').find(({ id }) => id === Number(couponId)) : undefined
  if (couponId && !coupon) refuse('优惠券不可用')
  return { address, coupon, postage: coupon || hasOffer ? 0 : Number(address.remarks) }
}

function placeGoods(world: World, me: Person, body: Body) {
  const shopArray = (body.goods as SentLine[]).map(
    ({ isBundled, ...line }) => (isBundled ? { ...line, orderType: undefined } : line) as WireOrderLine,
  )
  const { lines, total, stamps, isInCans } = price(world, me, shopArray)
  // Services cost yuan, and have a checkout that asks when and where.
  if (!lines.length || lines.some(({ goods }) => goods.sort === 'service')) refuse('请先选择商品')
  const isGroupBuy = lines.some(({ group }) => group)
  const pack = lines.find(({ goods }) => goods.sort === 'package')
  const shares = sharesOf(total, lines, isInCans)
  const given = {
    lines: lines.map((line, place) => boughtLine(line, { num: line.num, price: shares[place], stamps: line.stamps })),
    total,
    foodStamps: stamps,
    remark: body.remark,
  }
  if (pack) {
    const { id, name, phone, address } = findStore(world, pack.goods.store ?? body.addressId)
    return createOrder(
      world,
      me,
      { ...given, kind: 'package', store: { id, name, phone, address } },
      { paid: () => void (pack.goods.sold += pack.num) },
    )
  }

  const { address, postage, coupon } = readDelivery(world, me, body, isGroupBuy)
  if (isInCans && me.cans < total) refuse('罐头不足')
  if (isInCans && balanceOf(world, me, 'stamps') < stamps) refuse('粮票不足，储值就送粮票')
  takeStock(world, me, shopArray)
  return createOrder(
    world,
    me,
    {
      ...given,
      kind: 'goods',
      type: isGroupBuy ? 3 : 1,
      due: isGroupBuy ? total : postage,
      postage,
      address,
      extra: { spellId: shopArray[0].spellId, couponId: coupon?.id },
    },
    {
      paid: (order) => payInCans(world, me, order),
      cancelled: () => giveBack(world, shopArray),
      refunded(order, refund) {
        payBack(world, me, order, refund)
        const back = shopArray.filter(({ sukuId }) => !refund.line || Number(sukuId) === refund.line.variantId)
        // What was sent and comes back isn't sold again.
        if (!refund.needsReturn) giveBack(world, back)
      },
    },
  )
}

const isInCans = ({ kind, type }: Order) => kind === 'goods' && type !== 3

function payInCans(world: World, me: Person, order: Order) {
  const { couponId } = order.extra
  const coupon = usableCoupons(world, me).find(({ id }) => id === couponId)
  if (couponId && !coupon) refuse('优惠券不可用')
  if (isInCans(order)) spend(world, me, { cans: order.total, stamps: order.foodStamps }, '兑换商品')
  if (coupon) coupon.used = true
}

function payBack(world: World, me: Person, order: Order, { price: asked, line }: Refund) {
  if (!isInCans(order)) return
  const paid = line ?? { price: order.total, foodStamps: order.foodStamps }
  give(world, me, { cans: Math.min(asked, paid.price), stamps: paid.foodStamps }, '商品退款', 'refund')
}

/** An order that waits for its payment goes where the buyer wants it now. */
function payAgain(world: World, me: Person, body: Body) {
  const order = findOrder(world, me, body.orderId)
  if (order.kind === 'goods' && order.state === 'toPay') {
    const { address, postage, coupon } = readDelivery(world, me, body, order.type === 3)
    Object.assign(order, { address, postage, due: order.type === 3 ? order.total : postage })
    order.extra.couponId = coupon?.id
  }
  return order
}

const checkout: Area = (world) => ({
  '/appStore/getStoreAddress': ({ id }): StoreAddress => {
    const { name, city, address } = findStore(world, id)
    return { name, address: { city, detailed: address } }
  },

  '/order/gotoAppOrder': forMembers(({ shopArray }: { shopArray: WireOrderLine[] }, me) => {
    if (!shopArray?.length) refuse('请先选择商品')
    const [first] = shopArray
    return first.isServicesGoods === 1 ? previewService(world, me, first) : previewGoods(world, me, shopArray)
  }),

  /** With an `orderId` it pays that order in place of creating one. */
  '/order/createAppOrder': forMembers((body, me) => {
    const order = body.orderId ? payAgain(world, me, body) : placeGoods(world, me, body)
    return payOrder(world, order, body.isPayment)
  }),
})

export default checkout
