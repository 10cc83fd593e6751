import { dateFields } from '@/common/dates'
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

const minute = 60_000
const day = 24 * 60

/** So many minutes ago. Whatever is older than a day happened while people are awake, each thing at an hour of its own. */
export function ago(minutes: number, thing: number) {
  const now = dateFields(Date.now())
  const awake = 9 * 60 + ((thing * 197) % 720)
  const back = minutes < day ? 0 : (now.hour * 60 + now.minute - awake + day) % day
  return Date.now() - (minutes + back) * minute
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
