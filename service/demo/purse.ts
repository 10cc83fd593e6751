/*
 * Lists what moved people's balances in the demo's past, as events with a time and a function.
 * Building the list changes no balance; that happens when livePast has sorted these events among
 * the others and runs them one by one. The helpers give ages in days, and purseEvents turns them
 * into times at the end.
 */
import { cardsOf, payOut } from '../subjects/bankCards.ts'
import { found } from '../common/endpoint.ts'
import { findPlan } from '../subjects/membership.ts'
import { findCard } from '../subjects/onceCards.ts'
import { payFromBalance } from '../subjects/payments.ts'
import { personById } from '../subjects/people.ts'
import { type Amounts, give, spend } from '../subjects/purse.ts'
import type { Person, World } from '../common/world.ts'
import { cansOffers } from './cans.ts'
import { grainExchanges, grainGoods } from './grain.ts'
import { ago } from './ago.ts'
import type { PastEvent } from './past.ts'
import { isDemoPerson } from './people.ts'
import { demoDoctor } from './redemptions.ts'

/** Everybody has bought cans, stored money, done his tasks, and brought friends who have stored some. */
function commonEvents(world: World, person: Person) {
  // Returns a function instead of giving at once, so the gift happens at the event's own time.
  const get = (amounts: Amounts, name: string) => () => give(world, person, amounts, name)
  const { cans, bonus } = found(cansOffers.at(-1))
  const plan = findPlan(23)
  const events: [daysAgo: number, happen: () => void][] = [
    [95, get({ stamps: 50 }, '新人粮票')],
    [87, get({ money: 500_00 }, '储值')],
    [87, get({ stamps: 250 }, '储值赠送')],
    [45, get({ commission: 150_00 }, '好友储值奖励')],
    [33, get({ commission: 50_00 }, '好友储值奖励')],
    [4, get({ commission: 25_00 }, '好友储值奖励')],
  ]
  // Only the first person has ordered anything with them.
  for (const daysAgo of person === world.people[0] ? [92, 47, 23] : [92])
    events.push([daysAgo, get({ cans }, '罐头充值')], [daysAgo, get({ cans: bonus }, '充值赠送')])
  // A memberUntil of 0 means no membership, and so no monthly cans.
  if (person.memberUntil)
    for (const daysAgo of [70, 40, 12]) events.push([daysAgo, get({ cans: plan.cans }, `${plan.name}赠送`)])
  // Runs from 74.6 down to 2.6 days ago, which makes 25 gifts and 50 cans.
  for (let daysAgo = 74.6; daysAgo > 0; daysAgo -= 3) events.push([daysAgo, get({ cans: 2 }, '每日任务')])
  return events
}

/** What somebody offers for an answer, another receives. */
function bounties(world: World, people: Person[]) {
  // Each step passes the cans on by a fixed distance of 1, 4, 7, 10 or 13 places, wrapping around
  // at the end, so everybody pays 25 cans and receives 25. With more than 13 people nobody is paid
  // by himself. The fiftieths of a day keep the events of one step apart.
  return people.flatMap((fan, place) =>
    [2, 9, 23, 37, 58].map((daysAgo, step): [daysAgo: number, happen: () => void] => [
      daysAgo + place / 50,
      () => {
        spend(world, fan, { cans: 5 }, '求助悬赏')
        give(world, found(people[(place + 1 + step * 3) % people.length]), { cans: 5 }, '回答被采纳')
      },
    ]),
  )
}

/** The first person buys once cards, exchanges pet grain, and moves commission into his balance. */
function ownEvents(world: World, person: Person) {
  // The card is looked up when the event runs, and handOver is passed on to the payment, not
  // called here.
  const buyCard = (id: number) => () => {
    const { name, price, handOver } = findCard(world, person, id)
    payFromBalance(world, person, { name, price }, handOver)
  }
  const exchanges = grainExchanges.map(([place, , daysAgo]): [daysAgo: number, happen: () => void] => {
    const { name, price } = found(grainGoods[place])
    return [daysAgo, () => spend(world, person, { grain: Number(price) }, name, 'exchange')]
  })
  // One transfer leaves two movements, one out of commission and one into money, both of the same
  // amount.
  const transfer = () => {
    spend(world, person, { commission: 40_00 }, '提现到余额')
    give(world, person, { money: 40_00 }, '佣金转入')
  }
  // The transfer is dated 0.1 days back, or 144 minutes, well after the last commission of 4 days
  // ago that it draws on.
  return [...exchanges, [52, buyCard(5111)], [24, buyCard(5121)], [0.1, transfer]] satisfies typeof exchanges
}

function withdrawals(world: World) {
  const doctor = personById(world, demoDoctor.person)
  // The first bank card is picked only when the event runs, whereas the doctor is found while the
  // list is built.
  const withdraw = (amount: number) => () => payOut(world, doctor, cardsOf(world, doctor)[0]?.id, amount)
  return [
    [37, withdraw(1200)],
    [14, withdraw(3000)],
  ] satisfies [daysAgo: number, happen: () => void][]
}

/** What has moved people's balances besides their orders. */
export function purseEvents(world: World): PastEvent[] {
  // Leaves out the staff, whose ids lie outside the residents' range.
  const people = world.people.filter(isDemoPerson)
  return [
    ...people.flatMap((person) => commonEvents(world, person)),
    ...bounties(world, people),
    ...ownEvents(world, world.people[0]),
    ...withdrawals(world),
  ].map(([daysAgo, happen]) => ({ time: ago(daysAgo * 24 * 60, Math.round(daysAgo)), happen }))
}
