/*
 * Lets the doctors of a store check and redeem vouchers, and shows the store's redemptions and a
 * doctor's own commission. storeOf is both lookup and guard: it gives the store somebody works for
 * or refuses him. Amounts are kept in cents and turned into prices only in the answers.
 */
import type { findVoucher, getEarnings, getRedemptions, WireEarningsMonth, WireRedemption } from '@/api/earnings'
import type { SentBy } from '@/common/ajax'
import { fullDate } from '@/common/dates'
import { isMeantBy } from '@/common/typed'
import { fromCents } from '@/rules/money'
import { isCalledOff } from '@/rules/orderStates'
import { practiceOf } from '../subjects/doctors.ts'
import { type Area, forSignedIn, paged, refuse } from '../common/endpoint.ts'
import { logTime, monthsOf } from '../common/monthLog.ts'
import { allOrders, finishOrder } from '../subjects/orders.ts'
import { purseOf } from '../subjects/purse.ts'
import { redeem, redemptionsOf } from '../subjects/redemptions.ts'
import { clockTime, dayStart, isBetween, longDate } from '../common/time.ts'
import { knows } from '../subjects/tries.ts'
import type { Person } from '../common/world.ts'

/** What somebody looks up, redeems and sees belongs to the store that he works for. */
const earnings: Area = (world) => {
  const storeOf = (me: Person) => practiceOf(world, me) ?? refuse('只有店铺的医生可以核销')

  // A voucher of another store is not found, just like a code that doesn't exist.
  const orderOf = (me: Person, code: string) =>
    allOrders(world).find(
      (order) => order.kind === 'package' && order.store?.id === storeOf(me).id && order.voucher === code,
    )

  function editCancelStore({ cancelCode, type }: SentBy<typeof findVoucher>, me: Person) {
    const order = orderOf(me, String(cancelCode))
    // This call must come first: it is told whether the code led to an order, and behind the other
    // tests it would never hear of a miss. A called-off order gets the same 201 as an unknown
    // code.
    if (!knows(world, `vouchers for ${me.id}`, Boolean(order)) || !order || isCalledOff(order.state))
      return { code: 201 }
    // An existing voucher that no longer waits has a code of its own, 202.
    if (order.state !== 'waiting') return { code: 202 }
    const [{ name }] = order.lines
    // Looking up skips this block, so it changes neither order nor redemptions, and both types
    // share the answer below.
    if (Number(type) === 2) {
      finishOrder(world, order)
      redeem(world, me, { store: storeOf(me).id, name, price: order.total })
    }
    return { code: 200, name, price: fromCents(order.total) }
  }

  return {
    /** Looks a voucher up (`type` 1) or redeems it (2). */
    '/appStore/editCancelStore': forSignedIn(editCancelStore),

    '/appStore/getCancelLog': forSignedIn((body: SentBy<typeof getRedemptions>, me) => {
      const { id } = storeOf(me)
      const { condition = '' } = body
      // The rows are those of the whole store, whoever redeemed them, while earningsRecord in the
      // answer is the commission of the person asking.
      const wanted = redemptionsOf(world).filter(
        ({ store, name, time }) => store === id && isMeantBy(condition, name) && isBetween(fullDate(time), body),
      )
      const { rows, page } = paged(wanted, body)
      return {
        page,
        earningsRecord: fromCents(purseOf(world, me).commission),
        data: rows.map(({ name, price, time }): WireRedemption => ({
          createTime: longDate(time),
          dayTime: dayStart(time),
          cancelName: name,
          cancelPrice: fromCents(price),
          hourTime: clockTime(time),
        })),
      }
    }),

    '/appStore/getEarningsLog': forSignedIn(({ time, type, pageNo, pageSize }: SentBy<typeof getEarnings>, me) => {
      // Called only for its refusal; the store itself isn't needed.
      storeOf(me)
      const { movements, commission } = purseOf(world, me)
      // Works back from the present commission, so the movements must come newest first. With 500
      // now and the movements +200 and -100, the first row has 500 left and the second 300; before
      // that there were 400.
      let before = commission
      const all = movements
        .filter(({ holding }) => holding === 'commission')
        .map((movement) => {
          const left = before
          before = left - movement.amount
          return { ...movement, left }
        })
      // Direction and time are applied after the balances are worked out. The other way round,
      // each movement left out would falsify the balances of the rows after it.
      const { months, page } = monthsOf(all, { direction: Number(type), time, pageNo, pageSize })
      // The sign of an amount moves into type, 1 for a gain and 2 otherwise, so changeNum is never
      // negative.
      return {
        page,
        date: months.map(({ key, month, gained, spent, rows }): WireEarningsMonth => ({
          timestamp: key,
          month,
          getPrice: fromCents(gained),
          usePrice: fromCents(spent),
          logList: rows.map((movement) => ({
            time: logTime(movement.time),
            type: movement.amount > 0 ? 1 : 2,
            remake: movement.name,
            changeNum: fromCents(Math.abs(movement.amount)),
            afterNum: fromCents(movement.left),
          })),
        })),
      }
    }),
  }
}

export default earnings
