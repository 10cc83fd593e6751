import { money, partOf, piecePrice, toCents } from '@/common/prices'
import type { CartLine } from '@/api/cart'
import type { CouponGoods } from '@/api/bundles'
import { type Area, type Body, countOf, found, paged } from '../endpoint.ts'
import { findUnit, goodsOf } from '../goods.ts'
import { type CartEntry, cartOf, favouritesOf, fullReduction, priced } from '../sales.ts'
import type { Person } from '../world.ts'

/** Lines under one coupon stand together, the last of them carries how far they have come. */
function grouped(cart: CartEntry[]) {
  return cart.flatMap((entry) => {
    const members = cart.filter(({ goods }) => goods.coupon && goods.coupon === entry.goods.coupon)
    if (!members.length) return [{ entry, members: [] }]
    return members[0] === entry ? members.map((member) => ({ entry: member, members })) : []
  })
}

function cartLine({ entry, members }: { entry: CartEntry; members: CartEntry[] }): CartLine {
  const { id, goods, variant, unit, checked } = entry
  const num = Math.min(entry.num, unit.stock)
  const line = priced(entry, num)
  const isBase = entry === members.at(-1)
  return {
    ...line,
    id,
    goodsId: goods.id,
    goodsType: goods.sort === 'service' ? 2 : 3,
    name: goods.name,
    createBy: goods.animals,
    tasteId: variant.id,
    tasteName: variant.name,
    sukuId: unit.id,
    sukuName: unit.picture,
    goodsUrl: variant.pictures[0],
    des: unit.spec,
    checked: checked ? 1 : 0,
    inventory: unit.stock,
    orderType: goods.sort === 'petFood' ? 2 : 1,
    price: money(piecePrice(line)),
    petPrice: unit.stamps,
    marketing: goods.coupon ? 1 : 0,
    couponId: goods.coupon?.id ?? 0,
    baseLine: isBase ? 1 : 0,
    ...(isBase ? fullReduction(goods.coupon!, members) : { needEnough: 0, getFull: false, resMoney: 0 }),
    sukuList: goods.variants.flatMap((each) =>
      each.units.map((other) => ({
        sukuId: other.id,
        sukuPrice: Number(priced({ goods, variant: each, unit: other }, 1).ordPrice),
        sukuNum: other.stock,
        sukuName: other.spec,
        sukuPicture: other.picture,
        tasteId: each.id,
        tasteName: each.name,
      })),
    ),
  }
}

const cart: Area = (world) => {
  const lineOf = (id: unknown, me?: Person) => found(cartOf(world, me).find((line) => line.id === Number(id)))
  const idsIn = (remarks: unknown) => String(remarks).split(',').map(Number)

  /** More of a unit that is in the cart joins its line. */
  function addToCart(picked: Body, me?: Person) {
    const lines = cartOf(world, me)
    const place = findUnit(world, picked)
    const known = lines.find(({ unit }) => unit === place.unit)
    const line = known ?? { ...place, id: ++world.lastId, num: 0, checked: true }
    line.num = Math.min(line.num + countOf(picked.goodsNum), place.unit.stock)
    if (!known) lines.unshift(line)
  }

  function toggleFavourite(picked: Body, me?: Person) {
    const favourites = favouritesOf(world, me)
    const known = favourites.findIndex(({ goods }) => goods.id === Number(picked.goodsId))
    if (known >= 0) favourites.splice(known, 1)
    else favourites.unshift({ ...findUnit(world, picked), id: ++world.lastId, num: 1, checked: false })
  }

  return {
    '/user/countShopping': (_, me) => cartOf(world, me).length,
    '/user/checkShopping': ({ goodsId }, me) =>
      favouritesOf(world, me).some(({ goods }) => goods.id === Number(goodsId)),

    '/user/getMyShopping'(body, me) {
      const isCart = Number(body.type) === 1
      const lines = isCart
        ? grouped(cartOf(world, me))
        : favouritesOf(world, me).map((entry) => ({ entry, members: [] }))
      const { rows, page } = paged(lines, body)
      return { data: rows.map(cartLine), page }
    },

    '/goods/addUserShopPing'(picked, me) {
      if (Number(picked.shoppingType) === 2) toggleFavourite(picked, me)
      else addToCart(picked, me)
    },

    '/goods/addBatchUserShopPing': (picked: Body[], me) => picked.forEach((each) => addToCart(each, me)),

    /** Copies lines of the cart into the favourites. */
    '/goods/addCollection'({ remarks }, me) {
      const known = favouritesOf(world, me)
      for (const line of cartOf(world, me).filter(({ id }) => idsIn(remarks).includes(id))) {
        if (!known.some(({ goods }) => goods === line.goods)) known.unshift({ ...line, id: ++world.lastId })
      }
    },

    '/goods/editCheckShop'({ id, ischeck }, me) {
      lineOf(id, me).checked = Number(ischeck) === 1
    },

    '/goods/editNumberShop'(body, me) {
      const line = lineOf(body.id, me)
      line.num = Math.min(countOf(body.goodsNum), line.unit.stock)
    },

    '/goods/delUserShopPing'({ remarks }, me) {
      const gone = idsIn(remarks)
      for (const list of [cartOf(world, me), favouritesOf(world, me)]) {
        list.splice(0, list.length, ...list.filter(({ id }) => !gone.includes(id)))
      }
    },

    '/goods/checkCoup'({ coupId, pageNum, pageSize }, me) {
      const all = goodsOf(world).filter(({ coupon }) => coupon?.id === Number(coupId))
      const { rows } = paged(all, { pageNo: pageNum, pageSize })
      const members = cartOf(world, me).filter(({ goods }) => goods.coupon?.id === Number(coupId))
      const data = rows.map((goods, row): CouponGoods => ({
        goodsId: goods.id,
        goodsName: goods.name,
        createBy: goods.animals,
        checked: 0,
        sukuIndex: 0,
        goodsDiscount: goods.goodsDiscount,
        goodsDiscountLength: String(goods.goodsDiscount).length - 2,
        discountNumber: goods.discountNumber,
        marketingTool: goods.marketingTool,
        marketingNumber: goods.marketingNumber,
        sukuList: goods.variants.flatMap((variant) =>
          variant.units.map((unit) => ({
            sukuId: unit.id,
            tasteId: variant.id,
            name: `${variant.name} ${unit.spec}`,
            sukuPicture: unit.picture,
            price: Number(money(partOf(toCents(unit.price), goods.goodsDiscount))),
            num: unit.stock,
            checkNum: 1,
          })),
        ),
        ...(pageNum === 1 &&
          !row && {
            talMoney: goods.coupon!.from,
            couponRemake: `满${goods.coupon!.from}减${goods.coupon!.off}`,
            ...fullReduction(goods.coupon!, members),
          }),
      }))
      return { data }
    },
  }
}

export default cart
