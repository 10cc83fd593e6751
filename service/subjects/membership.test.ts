/*
 * Calls the membership functions directly on a fresh world under a frozen clock, and checks
 * discounts, monthly coupons and renewals by moving that clock. Nothing happens by itself between
 * two dates: coupons appear when presentsOf is called, and renewals when renewMemberships is. The
 * order of clock changes and calls is therefore part of each test.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { plainDate } from '@/common/dates'
import { found } from '../common/endpoint'
import { createService } from '../index'
import { factorOf, fetchPresent, findPlan, joinMembers, presentsOf, renewalOf, renewMemberships } from './membership'
import { noticesOf } from './notices'
import { balanceOf, usableCoupons } from './purse'

const [week, year, month] = [20, 21, 22]
const newcomer = 11

function startAt(time: string) {
  // The clock is set before the service is created, so that the world begins at the same time as
  // the test.
  vi.useFakeTimers({ now: new Date(time), toFake: ['Date'] })
  const { world } = createService()
  return { world, me: found(world.people[newcomer]) }
}
afterEach(() => void vi.useRealTimers())

test('a small plan on top of a large one makes it longer, and takes nothing away', () => {
  const { world, me } = startAt('2026-03-01 12:00')
  const before = balanceOf(world, me, 'cans')
  expect(factorOf(world, me)).toBe(1)
  joinMembers(world, me, findPlan(year), { renews: false })
  joinMembers(world, me, findPlan(week), { renews: true })
  expect(factorOf(world, me)).toBe(0.8)
  expect(balanceOf(world, me, 'cans') - before).toBe(findPlan(year).cans + findPlan(week).cans)
  // From 1 March 2026, 365 days and then 7 more end with 8 March 2027, since each period runs to
  // the end of its last day.
  vi.setSystemTime(new Date('2027-03-08 23:59'))
  expect(factorOf(world, me)).toBe(0.8)
  vi.setSystemTime(new Date('2027-03-09 00:00'))
  expect(factorOf(world, me)).toBe(1)
  // After a lapse factorOf gives 1, so the minimum is the small plan's own 0.9 and the former 0.8
  // doesn't return.
  joinMembers(world, me, findPlan(week), { renews: false })
  expect(factorOf(world, me)).toBe(0.9)
})

test('the coupons of a month come with the first day of a membership, then on the fifteenth, and are claimed once', () => {
  const { world, me } = startAt('2026-03-20 12:00')
  expect(presentsOf(world, me, 'monthly')).toEqual([])
  joinMembers(world, me, findPlan(year), { renews: true })
  const first = found(presentsOf(world, me, 'monthly')[0])
  // Counted after joining, because a plan can bring postage coupons of its own.
  const before = usableCoupons(world, me).length
  fetchPresent(world, me, first.id)
  fetchPresent(world, me, first.id)
  expect(usableCoupons(world, me)).toHaveLength(before + 1)
  vi.setSystemTime(new Date('2026-04-14 12:00'))
  expect(presentsOf(world, me, 'monthly')[0]).toBe(first)
  vi.setSystemTime(new Date('2026-04-15 12:00'))
  const [april, ...others] = presentsOf(world, me, 'monthly')
  expect([april, ...others].map((present) => present?.isFetched)).toEqual([false, false, false])
  // The 30 days run from fetching, not from the day the coupon appeared: 14 May gives 13 June,
  // where 15 April would have given 15 May.
  vi.setSystemTime(new Date('2026-05-14 12:00'))
  fetchPresent(world, me, found(april).id)
  expect(usableCoupons(world, me).map(({ ends }) => plainDate(ends))).toContain('2026-6-13')
})

test('who joins anew gets the coupons of this month at once, but never twice', () => {
  const { world, me } = startAt('2026-01-20 12:00')
  // Also moves the clock, so each join below happens at the time last asked about.
  const months = (time: string) => {
    vi.setSystemTime(new Date(time))
    return presentsOf(world, me, 'monthly').map(({ of }) => of)
  }
  const join = () => joinMembers(world, me, findPlan(week), { renews: false })
  join()
  expect(months('2026-01-20 12:00')).toEqual(Array(3).fill('2026-01'))
  expect(months('2026-03-02 12:00')).toEqual([])
  join()
  expect(months('2026-03-02 12:01')).toEqual(Array(3).fill('2026-03'))
  expect(months('2026-03-14 12:00')).toEqual(Array(3).fill('2026-03'))
  // The week from 2 March has lapsed, so this begins a new membership, but March already has its
  // three coupons and gets no more.
  join()
  expect(months('2026-03-16 12:00')).toEqual(Array(3).fill('2026-03'))
})

test('a membership renews itself a day before it ends, whatever was bought on top, until its owner ends that', () => {
  const { world, me } = startAt('2026-03-01 12:00')
  joinMembers(world, me, findPlan(week), { renews: true })
  joinMembers(world, me, findPlan(month), { renews: false })
  const days = () => Math.round((me.memberUntil - Date.now()) / 86_400_000)
  const turnTo = (time: string) => {
    vi.setSystemTime(new Date(time))
    renewMemberships(world)
    return days()
  }
  expect(turnTo('2026-04-06 23:59')).toBe(1)
  const cans = balanceOf(world, me, 'cans')
  // The membership runs to the end of 7 April, so renewal is due as that day begins; 7 more days
  // reach the end of 14 April, 8 days away. The second call finds nothing due and adds no cans.
  expect(turnTo('2026-04-07 00:00')).toBe(8)
  renewMemberships(world)
  expect(balanceOf(world, me, 'cans')).toBe(cans + findPlan(week).cans)
  expect(noticesOf(world, me)[0]).toMatchObject({ kind: 'service', title: '会员周卡已自动续费￥6.00' })
  renewalOf(world, me).isOn = false
  expect(turnTo('2026-04-14 23:00')).toBe(0)
})
