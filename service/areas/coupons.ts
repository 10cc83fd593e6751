import type { getUsableCoupons, WireCoupon } from '@/api/coupons'
import type { getCardLog, getOnceCards, WireCardChange, WireCardOnSale, WireOnceCard } from '@/api/onceCards'
import type { SentBy } from '@/common/ajax'
import { fromCents, money } from '@/rules/money'
import { couponPicture } from '../subjects/coupons.ts'
import { type Area, forSignedIn, found, paged } from '../common/endpoint.ts'
import { cardPrice, cardsOnSale, isInForce } from '../subjects/onceCards.ts'
import { type Coupon, type OnceCard, purseOf, usableCoupons } from '../subjects/purse.ts'
import { timeOnWire } from '../common/time.ts'
import type { Person, World } from '../common/world.ts'

const couponRow = (coupon: Coupon): WireCoupon => ({
  url: couponPicture(coupon),
  overTime: timeOnWire(coupon.ends),
  used: Number(coupon.used),
})

const cardRow = ({ id, goodsId, picture, name, description, uses, ends }: OnceCard): WireOnceCard => ({
  id,
  goodsId,
  mianPicture: picture,
  mainName: name,
  des: description,
  balance: uses,
  overTime: timeOnWire(ends),
})

/** `type` 0 coupons that can be used, 3 those that can't any more, 2 once cards: in force with `isDel` 1, else ended. */
function listOf(world: World, me: Person, body: SentBy<typeof getUsableCoupons | typeof getOnceCards>) {
  const type = Number(body.type)
  const { coupons, onceCards } = purseOf(world, me)
  const usable = usableCoupons(world, me)
  if (type === 2) {
    const wantsUsable = 'isDel' in body && Number(body.isDel) === 1
    return onceCards.filter((card) => isInForce(card) === wantsUsable).map(cardRow)
  }
  return coupons.filter((coupon) => usable.includes(coupon) === (type === 0)).map(couponRow)
}

const coupons: Area = (world) => ({
  '/user/getMyCoupon': forSignedIn((body: Parameters<typeof listOf>[2], me) => listOf(world, me, body)),

  '/user/getMyCardLog': forSignedIn(({ id, ...asked }: SentBy<typeof getCardLog>, me) => {
    const card = found(purseOf(world, me).onceCards.find((each) => each.id === Number(id)))
    return {
      date: paged(card.log, asked).rows.map(({ change, name, time, isVoid }): WireCardChange => ({
        createTime: timeOnWire(time),
        changeNum: change,
        remarks: name,
        delFlag: isVoid ? 2 : 1,
      })),
    }
  }),

  '/goods/getCardShop': (_, me): WireCardOnSale[] =>
    cardsOnSale.map(({ name, description, picture, choices }) => ({
      cardName: name,
      url: picture,
      suku: choices.map(({ id, uses, price: full, oldPrice }) => {
        const price = cardPrice(world, me, full)
        return {
          id,
          price: fromCents(price),
          oldPrice: fromCents(oldPrice),
          picture: `/content/choices/${uses}次_每次约￥${money(price / uses, { decimals: 0 })}.png`,
          remarks: `/content/notes/${description}_共${uses}次，购买后一年内有效_预约时自动抵扣，退款退还次数.png`,
        }
      }),
    })),
})

export default coupons
