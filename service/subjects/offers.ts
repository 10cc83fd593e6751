import { aDay, anHour } from '@/common/dates'
import { type Cents, toCents } from '@/rules/money'
import { bundles, groupBuys, type GroupSketch } from '../demo/shelves.ts'
import { findByName, type Place, priceOf } from './goods.ts'
import { kept, type World } from '../common/world.ts'

/** Two goods at one price. */
export interface Bundle {
  id: number
  price: Cents
  of: [Place, Place]
}

export const bundlesOf = kept((world) =>
  bundles.map((names, place): Bundle => {
    const one = findByName(world, names[0])
    const two = findByName(world, names[1])
    const apart = priceOf(one) + priceOf(two)
    return { id: 3001 + place, price: Math.round((apart * 0.88) / 100) * 100, of: [one, two] }
  }),
)

/** A goods that gets cheap once enough people buy it. */
export interface GroupBuy extends Place {
  id: number
  /** 1 this week's, 2 wished for, 3 waits for a keeper, 0 an earlier week's. */
  list: 0 | 1 | 2 | 3
  price: Cents
  need: number
  /** Bought so far. */
  now: number
  voters: Set<number>
  /** Votes from people who are not in this small world. */
  otherVotes: number
  keeper?: number
  start: number
  end: number
}

const week = 7 * aDay

const knownGroupBuys = kept((world) => {
  const create = (list: 1 | 2 | 3, [name, price, need, now, votes]: GroupSketch, from = 0, to = 0) => ({
    ...findByName(world, name),
    list,
    price: toCents(price),
    need,
    now,
    voters: new Set<number>(),
    otherVotes: votes,
    start: Date.now() + from * anHour,
    end: Date.now() + to * anHour,
  })
  const groups = [
    ...groupBuys.running.map(([sketch, from, to]) => create(1, sketch, from, to)),
    ...groupBuys.wished.map((sketch) => create(2, sketch)),
    ...groupBuys.unclaimed.map((sketch) => create(3, sketch)),
  ]
  const [taken] = groups.filter(({ list }) => list === 3)
  return groups.map((group, place): GroupBuy => ({
    ...group,
    id: 4001 + place,
    keeper: group === taken ? world.people[1].id : undefined,
  }))
})

/** What is sold this week begins anew a week later. Whoever has bought before stays in the old group. */
export function groupBuysOf(world: World) {
  const groups = knownGroupBuys(world)
  groups.forEach((group, place) => {
    const passed = Math.floor((Date.now() - group.start) / week) * week
    if (group.list !== 1 || passed <= 0) return
    const [start, end] = [group.start + passed, group.end + passed]
    groups[place] = { ...group, id: ++world.lastId, voters: new Set(), start, end }
    group.list = 0
    groups.push(group)
  })
  return groups
}

export const findGroupBuy = (world: World, id: unknown) => groupBuysOf(world).find((group) => group.id === Number(id))

export const isFull = ({ now, need }: GroupBuy) => now >= need

/** Its time is over, and too few have come. */
export const hasFailed = (group: GroupBuy) => groupStatus(group) === 'ended' && !isFull(group)

/** Who has paid belongs to the group, until he wants his money back. */
export function joinGroupBuy(group: GroupBuy, pieces: number) {
  group.now += pieces
}

export function groupStatus({ start, end }: GroupBuy) {
  if (Date.now() < start) return 'announced'
  return Date.now() < end ? 'running' : 'ended'
}
