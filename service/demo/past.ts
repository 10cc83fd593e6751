import { noticesOf } from '../notices.ts'
import { at } from '../time.ts'
import type { World } from '../world.ts'
import { demoOrders } from './orders.ts'
import { purseDeeds } from './purse.ts'
import { redemptionDeeds } from './redemptions.ts'

/** Something that happened before anybody has opened the demo. */
export interface Deed {
  time: number
  happen: () => void
}

/** Every balance, log and notice that the demo begins with has come about like those that follow. */
export function livePast(world: World) {
  const deeds = [...purseDeeds(world), ...redemptionDeeds(world), ...demoOrders(world)]
  for (const { time, happen } of deeds.sort((one, other) => one.time - other.time)) at(time, happen)

  const [buyer] = world.people
  const notices = noticesOf(world, buyer).sort((one, other) => other.time - one.time)
  const ofOrders = notices.filter(({ kind }) => kind === 3)
  ofOrders.forEach((notice, place) => (notice.isRead = place > 1))
}
