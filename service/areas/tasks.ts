/*
 * Shows the tasks that earn cans and pays out their rewards. Progress isn't stored: each task
 * counts it afresh from the world when the list is read or a reward is claimed. What is stored is
 * the set of claims of each person, and it keeps a reward from being paid twice.
 */
import type { claimTask, WireTask, WireTasks } from '@/api/tasks'
import type { SentBy } from '@/common/ajax'
import { fullDate } from '@/common/dates'
import { recordsOf } from '../subjects/careRecords.ts'
import { type Deed, deedsToday, hasDone } from '../subjects/deeds.ts'
import { isDemoPerson } from '../demo/people.ts'
import { type Area, forSignedIn, found, refuse } from '../common/endpoint.ts'
import { petsOf } from '../subjects/pets.ts'
import { give } from '../subjects/purse.ts'
import { keptForEach, type Person, type World } from '../common/world.ts'

interface Task {
  cans: number
  /** How often it has to be done. */
  needs: number
  count: (world: World, me: Person) => number
}

/**
 * Counts today's deeds of one kind: `daily('like', 1, 5)` gives one can for five likes.
 */
const daily = (deed: Deed, cans: number, needs = 1): Task => ({
  cans,
  needs,
  count: (world, me) => deedsToday(world, me).filter((done) => done.deed === deed).length,
})

/**
 * Turns yes or no into 1 or 0, so that one-time tasks compare with `needs` like the daily ones.
 */
const once = (cans: number, isDone: (world: World, me: Person) => boolean): Task => ({
  cans,
  needs: 1,
  count: (...of) => Number(isDone(...of)),
})

const tasks: Record<keyof WireTasks, Record<string, Task>> = {
  dailyTask: {
    daily_share: daily('post', 1),
    daily_send_dog_food: daily('like', 1, 5),
    daily_comments: daily('comment', 1, 3),
    daily_send_grass: daily('seeding', 2),
    daily_map: daily('atlas', 3),
    daily_send_help: daily('answer', 1),
    daily_create_store: daily('store', 3),
  },
  newTask: {
    new_create_profile: once(10, (world, me) => petsOf(world, me).length > 0),
    new_reminders: once(5, (world, me) =>
      petsOf(world, me).some((pet) => recordsOf(world, pet).some(({ remind }) => remind)),
    ),
    new_personal_data: once(5, (_, me) => Boolean(me.city && me.birthday)),
    new_give_advice: once(5, (world, me) => hasDone(world, me, 'advice')),
    new_evaluation: once(5, (world, me) => hasDone(world, me, 'rating')),
  },
  otherTask: { other_evaluation: { cans: 10, needs: 1, count: () => 0 } },
}

/**
 * `otherTask` has no number here, so it is listed but can't be claimed.
 */
const groups: Record<number, keyof WireTasks> = { 1: 'dailyTask', 2: 'newTask' }

/** What has been rewarded, with its day where it can be done each day. Demo people are no newcomers. */
const claimedBy = keptForEach((person) => new Set(isDemoPerson(person) ? Object.keys(tasks.newTask).slice(0, 3) : []))

/**
 * With the day in the claim, yesterday's entry no longer matches and the task can be rewarded
 * again.
 */
const claimOf = (group: keyof WireTasks, key: string) =>
  group === 'dailyTask' ? `${key} ${fullDate(new Date())}` : key

const taskArea: Area = (world) => ({
  /** Guests see what there is to earn. */
  '/appTask/getTaskList': (_, me): WireTasks => {
    // `num` isn't capped: seven likes show as 7 of 5. Guests get 0 and nothing checked.
    const write = (group: keyof WireTasks) =>
      Object.fromEntries(
        Object.entries(tasks[group]).map(([key, { cans, needs, count }]): [string, WireTask] => [
          key,
          {
            value: cans,
            isCheck: Number(!!me && claimedBy(world, me).has(claimOf(group, key))),
            num: me ? count(world, me) : 0,
            needNum: needs,
          },
        ]),
      )
    return { dailyTask: write('dailyTask'), newTask: write('newTask'), otherTask: write('otherTask') }
  },

  '/appTask/editTaskCheck': forSignedIn(({ type, condition }: SentBy<typeof claimTask>, me) => {
    const group = groups[Number(type)] ?? refuse('没有这个任务')
    // `condition` comes from the request. Asking for own keys keeps inherited names such as
    // "toString" from passing as tasks.
    const { cans, needs, count } = found(Object.hasOwn(tasks[group], condition) ? tasks[group][condition] : undefined)
    const claim = claimOf(group, condition)
    if (count(world, me) < needs) refuse('任务还没有完成')
    if (claimedBy(world, me).has(claim)) refuse('奖励已经领取过了')
    // Noted only after both refusals, so a claim made too early can be repeated once the task is
    // done.
    claimedBy(world, me).add(claim)
    give(world, me, { cans }, group === 'dailyTask' ? '每日任务' : '新手任务')
  }),
})

export default taskArea
