import { cansForReview } from '@/rules/cans'
import { fromCents } from '@/rules/money'
import { notify } from './notices.ts'
import type { Order } from './orders.ts'
import { grow, personById } from './people.ts'
import { give, takeBack } from './purse.ts'
import { keptForEach, type World } from '../common/world.ts'

/** Growth points, and as much pet grain, for what the buyer keeps: one for each yuan or can. */
export function rewardFor({ total, refunds, state }: Order) {
  if (state === 'refunded') return 0
  return Math.round(
    fromCents(refunds.reduce((kept, { ended, price }) => (ended === 'refunded' ? kept - price : kept), total)),
  )
}

/** Who gives back what he has bought gives back what it has brought him. */
export function takeRewardBack(world: World, order: Order, reward: number, name: string) {
  const buyer = personById(world, order.buyer)
  grow(buyer, -Math.min(reward, buyer.growth))
  const { reviewReward = 0 } = order
  order.reviewReward = Math.min(reviewReward, reviewRewardFor(order))
  const cans = reviewReward - order.reviewReward
  spentRewards(world, buyer).cans += Math.max(0, cans - buyer.cans)
  takeBack(world, buyer, { grain: reward, cans }, name)
}

export function rewardBuyer(world: World, { buyer, lines }: Order, reward: number) {
  grow(personById(world, buyer), reward)
  give(world, personById(world, buyer), { grain: reward }, lines[0].name)
}

/**
 * In cans, for the first review of an order: always as many, as the app tells its buyer, also where a card has paid. Only
 * what stores price themselves never brings more than it is worth.
 */
function reviewRewardFor(order: Order) {
  if (order.kind === 'booking' || order.kind === 'package') return Math.min(cansForReview, rewardFor(order))
  return order.state === 'refunded' ? 0 : cansForReview
}

/** What somebody has been given for reviews, has spent, and should have given back with his orders. */
const spentRewards = keptForEach(() => ({ cans: 0 }))

export function rewardReview(world: World, order: Order) {
  if (order.reviewReward !== undefined) return
  const cans = (order.reviewReward = reviewRewardFor(order))
  const buyer = personById(world, order.buyer)
  give(world, buyer, { cans }, '评价订单')
  const spent = spentRewards(world, buyer)
  const owed = Math.min(spent.cans, cans)
  spent.cans -= owed
  takeBack(world, buyer, { cans: owed }, '收回已退款订单的奖励')
  const [{ name, spec }] = order.lines
  if (cans)
    notify(world, {
      to: buyer.id,
      kind: 'service',
      title: `感谢评价，送您${cans}个罐头：${name}`,
      content: `${name} ${spec}`,
    })
}
