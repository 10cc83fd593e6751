/*
 * Keeps a person's purse: balances, the log of changes, moving commission and topping up. All
 * holdings share one list of movements with signed amounts, and each holding numbers the kinds of
 * change in its own way for the app. Money and commission are counted in cents and converted on
 * the way out, while food stamps and grain are plain numbers. A top-up creates a payment first,
 * and the purse is filled when that payment is settled.
 */
import type { getChanges, LogOf, moveCommission, TopUp, WireBalances, WireLogRow, WireMoneyLog } from '@/api/purse'
import type { SentBy } from '@/common/ajax'
import { type Cents, fromCents, toCents } from '@/rules/money'
import { bonusFor, topUps } from '@/rules/topUps'
import { amountOf, payOut } from '../subjects/bankCards.ts'
import { type Area, forSignedIn, paged, refuse } from '../common/endpoint.ts'
import { rewardInviter } from '../subjects/invitations.ts'
import { groupBy, isInMonth, logTime, monthOf } from '../common/monthLog.ts'
import { createPayment } from '../subjects/payments.ts'
import { grow } from '../subjects/people.ts'
import { give, type Movement, newCoupon, promoted, purseOf, spend } from '../subjects/purse.ts'
import { inDays, longDate } from '../common/time.ts'
import type { Person, World } from '../common/world.ts'

/**
 * The app's numbers for the holdings. Numbers without an entry, such as 2, are refused by the log
 * below.
 */
const holdings: Record<number, LogOf> = { 1: 'money', 3: 'grain', 4: 'stamps', 5: 'commission' }

/** The number of a change's kind, which means something else for each holding. */
const kindsOnWire: Record<LogOf, (movement: Movement) => number> = {
  // Refunds and services are recognised before the sign is looked at: a service paid with -500 is
  // 3, while another expense of -500 is 2.
  money: ({ amount, kind }) => (kind === 'refund' ? 4 : kind === 'service' ? 3 : amount < 0 ? 2 : 1),
  stamps: ({ amount, kind }) => (kind === 'refund' ? 3 : amount < 0 ? 1 : 2),
  commission: ({ amount }) => (amount < 0 ? 1 : 2),
  // An exchange is 2 whether its amount is above or below zero.
  grain: ({ amount, kind }) => (kind === 'exchange' ? 2 : amount < 0 ? 3 : 1),
}

const isSpent = ({ amount }: Movement) => amount < 0

/** What the words of a filter leave. */
const menus: Record<string, (movement: Movement) => boolean> = {
  全部支出: isSpent,
  商城支出: (movement) => isSpent(movement) && movement.kind !== 'service',
  服务支出: (movement) => isSpent(movement) && movement.kind === 'service',
  // Borrows the numbering of money: what is left is an amount not below zero that is neither
  // refund nor service.
  充值: (movement) => kindsOnWire.money(movement) === 1,
  全部获赠: ({ amount }) => amount > 0,
}

const isMoney = (holding: LogOf) => holding === 'money' || holding === 'commission'

function writeRow(holding: LogOf, movement: Movement): WireLogRow {
  const { time, name } = movement
  const amount = isMoney(holding) ? fromCents(movement.amount) : movement.amount
  const kind = kindsOnWire[holding](movement)
  const common = { time: logTime(time), name }
  // Commission is converted like money but travels in the `food` fields, which money alone does
  // not use.
  return holding === 'money' ? { ...common, money: amount, type: kind } : { ...common, food: amount, foodType: kind }
}

const sum = (movements: Movement[]) => movements.reduce((total, { amount }) => total + amount, 0)

/**
 * `movements` must be the holding's whole history, because the grain totals are added up from it.
 */
function balancesOf(world: World, me: Person, holding: LogOf, movements: Movement[]): Omit<WireMoneyLog, 'log'> {
  const { money, stamps, commission, grain } = purseOf(world, me)
  if (holding === 'money') return { money: fromCents(money) }
  if (holding === 'stamps') return { foodStamps: stamps }
  if (holding === 'commission') return { rebate: fromCents(commission) }
  const spent = movements.filter(isSpent)
  // Expenses are negative, so subtracting them gives all that was ever received: with 30 left
  // after spending 20 and 5, `money` is 55 and `outFood` 25.
  return { foodBalance: grain, money: grain - sum(spent), outFood: -sum(spent) }
}

/** What comes on top: food stamps, points, and something off the next services. */
function topUp(world: World, me: Person, price: Cents) {
  const { stamps, points, coupon, factor } = bonusFor(price, { isDoubled: promoted(world).has(me.id) })
  // The price and the gift are given separately, so the stamps keep a name of their own.
  give(world, me, { money: price }, '储值')
  give(world, me, { stamps }, '储值赠送')
  grow(me, points)
  rewardInviter(world, me, price)
  // Both coupons are for services and last 90 days; they differ in name and in where their worth
  // comes from.
  for (const [name, worth] of [
    ['储值免单券', coupon],
    ['储值服务券', factor],
  ] as const)
    purseOf(world, me).coupons.push(newCoupon(world, { kind: 'service', name, worth }, inDays(90)))
}

const purse: Area = (world) => ({
  '/user/getUserBalance': forSignedIn((_, me): WireBalances => {
    const { money, stamps, commission } = purseOf(world, me)
    const promote = Number(promoted(world).has(me.id))
    return { money: fromCents(money), foodStamps: stamps, rebate: fromCents(commission), promote }
  }),

  /** With a `time` the changes of that month, else all of them. */
  '/user/getMyWallet': forSignedIn((_, me) => ({ date: { foodStamps: purseOf(world, me).stamps } })),

  '/user/myMoneyDetail': forSignedIn(
    ({ type, time, menu = '', ...asked }: SentBy<typeof getChanges>, me): WireMoneyLog => {
      const holding = holdings[type] ?? refuse('参数错误')
      const movements = purseOf(world, me).movements.filter((movement) => movement.holding === holding)
      // The grain's page asks for one month, whichever it is, and means its whole history.
      const month = holding === 'grain' ? '' : monthOf(time)
      // An unknown or missing menu word filters nothing.
      const wanted = movements.filter((movement) => isInMonth(month, movement) && (menus[menu]?.(movement) ?? true))
      // Cuts the date after the month, so 2024年3月15日 becomes 2024年3月. Grouping follows paging, so
      // a month that runs over a page's end appears on both pages.
      const months = groupBy(paged(wanted, asked).rows, (movement) => longDate(movement.time).replace(/月.*/, '月'))
      return {
        ...balancesOf(world, me, holding, movements),
        log: [...months].map(([year, rows]) => ({ year, log: rows.map((row) => writeRow(holding, row)) })),
      }
    },
  ),

  '/order/commitRebate': forSignedIn(({ type, money, bankId }: SentBy<typeof moveCommission>, me) => {
    // Type 2 goes to a bank card; other types move the commission into the balance.
    if (Number(type) === 2) return payOut(world, me, bankId, money)
    const amount = amountOf(money)
    // Taken out before it is put in, so if `spend` throws, no money is added.
    spend(world, me, { commission: amount }, '提现到余额')
    give(world, me, { money: amount }, '佣金转入')
  }),

  '/vip/chongZhi': forSignedIn((body: TopUp, me) => {
    const price = toCents(body.price)
    const amount = fromCents(price)
    // The limits themselves are allowed, and the amount must be a multiple of the step. The
    // negated test also catches an amount that is no number.
    if (!(amount >= topUps.from && amount <= topUps.to) || amount % topUps.step) refuse('储值金额有误')
    return createPayment(world, {
      title: 'Lunoria 储值',
      amount: price,
      payer: me.id,
      // Runs when the payment is settled, with the price fixed at the time of asking.
      paid: () => topUp(world, me, price),
    })
  }),
})

export default purse
