import { noticesOf } from '../subjects/notices.ts'
import { at } from '../common/time.ts'
import type { World } from '../common/world.ts'
import { demoOrders } from './orders.ts'
import { purseEvents } from './purse.ts'
import { redemptionEvents } from './redemptions.ts'

/** Something that happened before anybody has opened the demo. */
export interface PastEvent {
  time: number
  happen: () => void
}

/** Every balance, log and notice that the demo begins with has come about like those that follow. */
export function livePast(world: World) {
  const events = [...purseEvents(world), ...redemptionEvents(world), ...demoOrders(world)]
  for (const { time, happen } of events.sort((one, other) => one.time - other.time)) at(time, happen)

  const [buyer] = world.people
  const notices = noticesOf(world, buyer).sort((one, other) => other.time - one.time)
  const ofOrders = notices.filter(({ kind }) => kind === 'service')
  ofOrders.forEach((notice, place) => (notice.isRead = place > 1))
}
