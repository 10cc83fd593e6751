/*
 * Runs the shopping cart and the favourites, for people who signed in and for guests known by
 * their device. Each request passes through forOwners, which settles whose lists are meant and
 * moves a guest's cart to the person who has signed in. The handlers then change the kept lists in
 * place. Lines are priced when they are read, together with the others in the cart, because a
 * coupon can count several lines.
 */
import type { getCouponGoods, WireCouponGoods } from '@/api/bundles'
import type {
  addAllToCart,
  copyToFavourites,
  deleteCartLines,
  getCart,
  setCartCount,
  tickCartLine,
  WireCartLine,
} from '@/api/cart'
import type { askFavourite, WirePicked } from '@/api/goods'
import type { SentBy } from '@/common/ajax'
import { fromCents, money } from '@/rules/money'
import { missingTo, piecePrice } from '@/rules/prices'
import { type Area, countOf, type Endpoint, found, paged } from '../common/endpoint.ts'
import { findUnit, type Goods, goodsOf, pictureOf, priceOf } from '../subjects/goods.ts'
import {
  type CartEntry,
  cartOf,
  countLeft,
  favouritesOf,
  grouped,
  offerOnWire,
  type Owner,
  pricedInCart,
} from '../subjects/sales.ts'
import type { Person } from '../common/world.ts'

/** How far the ticked lines of a cart have come toward a coupon. */
function progress(coupon: NonNullable<Goods['coupon']>, cart: CartEntry[]) {
  // Unticked lines bring a coupon no nearer. What is missing is 0 or less once the threshold is
  // reached, and then getFull is true.
  const ticked = cart.filter(({ checked }) => checked)
  const lines = ticked.map((entry) => pricedInCart(entry, cart, countLeft(entry)))
  const missing = missingTo({ ...coupon, isLast: true }, lines)
  return { needEnough: fromCents(missing), getFull: missing <= 0, resMoney: fromCents(coupon.off) }
}

/** `cart`: the others that a coupon counts as well. */
function cartLine(entry: CartEntry, cart: CartEntry[] = []): WireCartLine {
  const { id, goods, variant, unit, checked } = entry
  const num = countLeft(entry)
  // Prices the count that countLeft gives, the same that goes out as `num`, and not the stored
  // one.
  const line = pricedInCart(entry, cart, num)
  const { coupon } = line
  // Later keys win over earlier ones: with a discount from the first piece on, the spread replaces
  // the preferentialPrice above it. The progress of a coupon goes out just with the line marked as
  // its last; other lines carry 0 and false.
  return {
    ...offerOnWire(goods),
    num,
    ordPrice: fromCents(line.price),
    preferentialPrice: fromCents(line.discounted),
    // What comes off the first piece on is in the price.
    ...(goods.offer.discountFrom === 1 && { goodsDiscount: 1, preferentialPrice: fromCents(line.price) }),
    id,
    goodsId: goods.id,
    goodsType: goods.shelf === 'service' ? 2 : goods.shelf === 'package' ? 4 : 3,
    name: goods.name,
    createBy: goods.animals,
    tasteId: variant.id,
    // A service has one variant, of its own name.
    tasteName: variant.name === goods.name ? '' : variant.name,
    sukuId: unit.id,
    sukuName: unit.picture,
    goodsUrl: pictureOf(variant),
    des: unit.spec,
    checked: checked ? 1 : 0,
    inventory: unit.stock,
    orderType: goods.shelf === 'petFood' ? 2 : 1,
    price: money(piecePrice(line)),
    petPrice: unit.stamps,
    marketing: coupon ? 1 : 0,
    couponId: coupon?.id ?? 0,
    baseLine: coupon?.isLast ? 1 : 0,
    ...(goods.coupon && coupon?.isLast ? progress(goods.coupon, cart) : { needEnough: 0, getFull: false, resMoney: 0 }),
    sukuList: goods.variants.flatMap((each) =>
      each.units.map((other) => ({
        sukuId: other.id,
        sukuPrice: fromCents(priceOf({ goods, unit: other })),
        sukuNum: other.stock,
        sukuName: other.spec,
        sukuPicture: other.picture,
        tasteId: each.id,
        tasteName: each.name,
      })),
    ),
  }
}

/** More of a unit that is in the cart joins its line. */
function put(cart: CartEntry[], entry: CartEntry) {
  // Compares the unit object itself, so two sizes of one article keep separate lines. The sum
  // stops at the stock: 3 in the cart and 4 more, with 5 in stock, make 5.
  const known = cart.find(({ unit }) => unit === entry.unit)
  if (known) known.num = Math.min(known.num + entry.num, entry.unit.stock)
  else cart.unshift(entry)
}

const cart: Area = (world) => {
  const lineOf = (id: unknown, me: Owner) => found(cartOf(world, me).find((line) => line.id === Number(id)))
  // '12,15' becomes [12, 15]. Text that is no number becomes NaN, which fits no line.
  const idsIn = (remarks: unknown) => String(remarks).split(',').map(Number)

  /** Guests fill a cart, too. Who signs in finds in his own what he has put into it before. */
  function ownerOf(me?: Person, device = ''): Owner {
    // The splice empties the guest's cart and hands over its lines, so they move once and aren't
    // added again by the next request.
    if (me && device) for (const entry of cartOf(world, device).splice(0)) put(cartOf(world, me), entry)
    return me ?? device
  }

  // Wraps the answers so that the owner is settled before any of them runs; even counting the cart
  // brings a guest's lines over.
  const forOwners = (answers: Record<string, (body: never, me: Owner) => unknown>): Record<string, Endpoint> =>
    Object.fromEntries(
      Object.entries(answers).map(([path, answer]) => [
        path,
        (body: never, me, device) => answer(body, ownerOf(me, device)),
      ]),
    )

  function addToCart(picked: WirePicked, me: Owner) {
    const place = findUnit(world, picked)
    // Limits this one request to the stock; `put` limits it again together with what the cart
    // already holds.
    const num = Math.min(countOf(picked.goodsNum), place.unit.stock)
    // The new ID is used just if the unit has no line yet. Lines start out ticked.
    put(cartOf(world, me), { ...place, id: ++world.lastId, num, checked: true })
  }

  function toggleFavourite(picked: WirePicked, me: Owner) {
    const favourites = favouritesOf(world, me)
    // Favourites go by article and not by unit: choosing another size of a favourite removes it.
    const known = favourites.findIndex(({ goods }) => goods.id === Number(picked.goodsId))
    if (known >= 0) favourites.splice(known, 1)
    else favourites.unshift({ ...findUnit(world, picked), id: ++world.lastId, num: 1, checked: false })
  }

  return forOwners({
    '/user/countShopping': (_, me) => cartOf(world, me).length,
    '/user/checkShopping': ({ goodsId }: SentBy<typeof askFavourite>, me) =>
      favouritesOf(world, me).some(({ goods }) => goods.id === Number(goodsId)),

    '/user/getMyShopping'(body: SentBy<typeof getCart>, me) {
      const isCart = Number(body.type) === 1
      // Groups the whole cart before it is cut into pages, so a group isn't formed anew on each
      // page.
      const mine = grouped(cartOf(world, me))
      const { rows, page } = paged(isCart ? mine : favouritesOf(world, me), body)
      // Passes the whole cart and not just this page, so that a coupon counts lines on other
      // pages, too. Favourites are priced without others.
      return {
        data: rows.map((entry) => cartLine(entry, isCart ? mine : undefined)),
        page,
      }
    },

    '/goods/addUserShopPing'(picked: WirePicked, me) {
      if (Number(picked.shoppingType) === 2) toggleFavourite(picked, me)
      else addToCart(picked, me)
    },

    '/goods/addBatchUserShopPing': (picked: SentBy<typeof addAllToCart>, me) =>
      picked.forEach((each) => addToCart(each, me)),

    /** Copies lines of the cart into the favourites. */
    '/goods/addCollection'({ remarks }: SentBy<typeof copyToFavourites>, me) {
      const known = favouritesOf(world, me)
      for (const line of cartOf(world, me).filter(({ id }) => idsIn(remarks).includes(id))) {
        // The list grows during the loop, so two sizes of one article leave one favourite. The
        // copy gets an ID of its own, because deleting looks for IDs in both lists.
        if (!known.some(({ goods }) => goods === line.goods)) known.unshift({ ...line, id: ++world.lastId })
      }
    },

    '/goods/editCheckShop'({ id, ischeck }: SentBy<typeof tickCartLine>, me) {
      lineOf(id, me).checked = Number(ischeck) === 1
    },

    '/goods/editNumberShop'(body: SentBy<typeof setCartCount>, me) {
      const line = lineOf(body.id, me)
      // A count above the stock is lowered to it without a refusal.
      line.num = Math.min(countOf(body.goodsNum), line.unit.stock)
    },

    '/goods/delUserShopPing'({ remarks }: SentBy<typeof deleteCartLines>, me) {
      const gone = idsIn(remarks)
      // The request doesn't say which list is meant. Both can be searched, as their IDs come from
      // the same counter.
      for (const list of [cartOf(world, me), favouritesOf(world, me)]) {
        // Refills the same array, since replacing it would leave the kept list unchanged.
        list.splice(0, list.length, ...list.filter(({ id }) => !gone.includes(id)))
      }
    },

    '/goods/checkCoup'({ coupId, pageNum, pageSize }: SentBy<typeof getCouponGoods>, me) {
      const all = goodsOf(world).filter(({ coupon }) => coupon?.id === Number(coupId))
      const { rows } = paged(all, { pageNo: pageNum, pageSize })
      // Taken from the first article that has it; if none does, the answer is an empty list.
      const coupon = all[0]?.coupon
      // The discount length counts the digits after the point: 0.85 gives 2, 0.9 gives 1. The
      // coupon's own data and its progress go out once, with the first row of page 1.
      const data = rows.map((goods, row): WireCouponGoods => ({
        goodsId: goods.id,
        goodsName: goods.name,
        createBy: goods.animals,
        checked: 0,
        sukuIndex: 0,
        ...offerOnWire(goods),
        goodsDiscountLength: String(goods.offer.discount).length - 2,
        sukuList: goods.variants.flatMap((variant) =>
          variant.units.map((unit) => ({
            sukuId: unit.id,
            tasteId: variant.id,
            name: `${variant.name} ${unit.spec}`,
            sukuPicture: unit.picture,
            price: fromCents(priceOf({ goods, unit })),
            num: unit.stock,
            checkNum: 1,
          })),
        ),
        ...(pageNum === 1 &&
          !row &&
          coupon && {
            talMoney: fromCents(coupon.from),
            couponRemake: `满${fromCents(coupon.from)}减${fromCents(coupon.off)}`,
            ...progress(coupon, cartOf(world, me)),
          }),
      }))
      return { data }
    },
  })
}

export default cart
