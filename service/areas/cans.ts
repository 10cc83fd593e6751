/*
 * Sells cans, the app's own currency, and shows how they came and went. An Android purchase
 * creates a payment that credits the purse once it is paid, while an iOS purchase is reported
 * afterwards and credited at once. Both look up their offer here, so the amount of cans comes from
 * the service's list and not from the request. The log reads the movements that such credits leave
 * in the purse.
 */
import type { CansOffer, getCansLog, WireCansMonth, WireCansOffer } from '@/api/cans'
import type { reportApplePurchase } from '@/api/payments'
import type { SentBy } from '@/common/ajax'
import { fromCents } from '@/rules/money'
import { cansOffers } from '../demo/cans.ts'
import { type Area, forSignedIn, found } from '../common/endpoint.ts'
import { logTime, monthsOf } from '../common/monthLog.ts'
import { createPayment, takePurchase } from '../subjects/payments.ts'
import { give, purseOf } from '../subjects/purse.ts'

/**
 * These numbers are also the hundreds of the offer IDs: Android offers count from 100, iOS ones
 * from 200. IDs stay distinct while there are at most a hundred offers.
 */
const platforms = { android: 1, ios: 2 }

/** Every offer twice, for each kind of phone. */
const offers = Object.values(platforms).flatMap((platform) =>
  cansOffers.map(({ bonus, ...offer }, place) => ({
    ...offer,
    id: platform * 100 + place,
    platform,
    bonus: platform === platforms.android ? bonus : 0,
  })),
)

/**
 * The platform must fit as well: the ID 200 isn't found for an Android purchase.
 */
const findOffer = (id: unknown, platform: number) =>
  found(offers.find((offer) => offer.id === Number(id) && offer.platform === platform))

const cansArea: Area = (world) => ({
  '/appUser/AppMembersList': () =>
    offers.map(({ id, platform, cans, bonus, price }): WireCansOffer => ({
      id,
      platform,
      getFood: cans,
      sendFood: bonus,
      price: fromCents(price),
    })),

  /** Nothing that is sold here could be restored. */
  '/appUser/openReturn': () => false,

  '/vip/appChongZhi': forSignedIn(({ id }: Pick<CansOffer, 'id'>, me) => {
    const { cans, bonus, price } = findOffer(id, platforms.android)
    return createPayment(world, {
      title: `罐头 ${cans} 个`,
      amount: price,
      payer: me.id,
      // Cans are given just in this callback, so an unpaid order credits nothing. Two calls keep
      // the bonus apart from the bought cans in the log.
      paid() {
        give(world, me, { cans }, '罐头充值')
        give(world, me, { cans: bonus }, '充值赠送')
      },
    })
  }),

  '/vip/appChongZhiIos': forSignedIn(({ id }: SentBy<typeof reportApplePurchase>, me) => {
    const { cans, product } = findOffer(id, platforms.ios)
    // Comes before the cans are given, so a purchase that is refused here credits nothing.
    takePurchase(world, me, product)
    give(world, me, { cans }, '罐头充值')
  }),

  '/appTask/getPetFoodLog': forSignedIn(({ time, state, pageNo, pageSize }: SentBy<typeof getCansLog>, me) => {
    // The purse records other holdings, too; those are left out before months are summed.
    const all = purseOf(world, me).movements.filter(({ holding }) => holding === 'cans')
    // `state` counts from 1 and `direction` from 0: 1 becomes 0, 2 becomes 1.
    const { months, page } = monthsOf(all, { direction: Number(state) - 1, time, pageNo, pageSize })
    return {
      page,
      date: months.map(({ key, month, gained, spent, rows }): WireCansMonth => ({
        timestamp: key,
        month,
        getFood: gained,
        useFood: spent,
        logList: rows.map((movement) => ({
          time: logTime(movement.time),
          type: movement.amount > 0 ? 1 : 2,
          remake: movement.name,
          changeNum: movement.amount,
        })),
      })),
    }
  }),
})

export default cansArea
