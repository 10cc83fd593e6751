import { cansForReview } from '@/rules/cans'
import { fromCents } from '@/rules/money'
import { notify } from './notices.ts'
import type { Order, OrderLine } from './orders.ts'
import { grow, personById } from './people.ts'
import { balanceOf, give, takeBack } from './purse.ts'
import { keptForEach, type Person, type World } from '../common/world.ts'

/** Growth points, and as much pet grain, for what the buyer keeps: one for each yuan or can. */
export function rewardFor({ total, refunds, state }: Order) {
  if (state === 'refunded') return 0
  return Math.round(
    fromCents(refunds.reduce((kept, { ended, price }) => (ended === 'refunded' ? kept - price : kept), total)),
  )
}

/** How the log calls it: the refund itself has its own entry beside it, with the sum that was promised. */
const rewardBack = '收回已退款订单的奖励'

/** Who gives back what he has bought gives back what it has brought him. */
export function takeRewardBack(world: World, order: Order, reward: number) {
  const buyer = personById(world, order.buyer)
  grow(buyer, -Math.min(reward, buyer.growth))
  const { reviewReward = 0 } = order
  order.reviewReward = Math.min(reviewReward, reviewRewardFor(order))
  const given = { grain: reward, cans: reviewReward - order.reviewReward }
  const spent = spentRewards(world, buyer)
  for (const holding of ['grain', 'cans'] as const)
    spent[holding] += Math.max(0, given[holding] - balanceOf(world, buyer, holding))
  takeBack(world, buyer, given, rewardBack)
}

export function rewardBuyer(world: World, { buyer, lines, refunds }: Order, reward: number) {
  const keeps = (one: OrderLine) => !refunds.some(({ line, ended }) => line === one && ended !== 'revoked')
  grow(personById(world, buyer), reward)
  giveReward(world, personById(world, buyer), 'grain', reward, (lines.find(keeps) ?? lines[0]).name)
}

/**
 * In cans, for the first review of an order: always as many, as the app tells its buyer, also where a card has paid. Only
 * what stores price themselves never brings more than it is worth.
 */
function reviewRewardFor(order: Order) {
  if (order.kind === 'booking' || order.kind === 'package') return Math.min(cansForReview, rewardFor(order))
  return order.state === 'refunded' ? 0 : cansForReview
}

/** What somebody has been given for his orders, has spent, and should have given back with them. */
const spentRewards = keptForEach(() => ({ cans: 0, grain: 0 }))

/** Whoever still owes some of an earlier reward gets so much less. */
function giveReward(world: World, buyer: Person, holding: 'cans' | 'grain', amount: number, name: string) {
  give(world, buyer, { [holding]: amount }, name)
  const spent = spentRewards(world, buyer)
  const owed = Math.min(spent[holding], amount)
  spent[holding] -= owed
  takeBack(world, buyer, { [holding]: owed }, rewardBack)
}

export function rewardReview(world: World, order: Order, { name, spec }: OrderLine) {
  if (order.reviewReward !== undefined) return
  const cans = (order.reviewReward = reviewRewardFor(order))
  const buyer = personById(world, order.buyer)
  giveReward(world, buyer, 'cans', cans, '评价订单')
  if (cans)
    notify(world, {
      to: buyer.id,
      kind: 'service',
      title: `感谢评价，送您${cans}个罐头：${name}`,
      content: `${name} ${spec}`,
    })
}
