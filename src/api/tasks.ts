import { ajax } from '@/common/ajax'
import { numberOf, recordOf } from '@/common/read'
import { readAs } from '@/common/reply'
import { type Cents, toCents } from '@/rules/money'

export interface WireTask {
  /** Cans. */
  value: number
  /** 1: the reward has been claimed. */
  isCheck: number
  num: number
  needNum: number
}

/** The groups of the task centre, with their numbers in a claim. Nobody claims the others. */
const groups = { dailyTask: 1, newTask: 2, otherTask: undefined }

export type TaskGroup = keyof typeof groups
export type WireTasks = Record<TaskGroup, Record<string, WireTask>>

export interface Task {
  /** What it brings. */
  cans: Cents
  /** Missing where the service doesn't tell. */
  isClaimed?: boolean
  /** How often it has been done, and how often it has to be. */
  done: number
  needed: number
}

const claimStates: Record<string, boolean> = { 0: false, 1: true }

const readTask = ({ value, isCheck, num, needNum }: WireTask): Task => ({
  cans: toCents(value),
  isClaimed: claimStates[isCheck],
  done: numberOf(num),
  needed: numberOf(needNum) || 1,
})

const readGroup = (tasks: Record<string, WireTask> = {}): Record<string, Task | undefined> =>
  Object.fromEntries(Object.entries(tasks ?? {}).map(([key, task]) => [key, task ? readTask(task) : undefined]))

/** How far the reader is, by group and by the task's key. */
export const getTasks = () =>
  ajax.post('/appTask/getTaskList', {}, (wire: WireTasks) => {
    const { dailyTask, newTask, otherTask } = recordOf(wire)
    return { dailyTask: readGroup(dailyTask), newTask: readGroup(newTask), otherTask: readGroup(otherTask) }
  })

export const claimTask = (group: TaskGroup, key: string) =>
  ajax.post('/appTask/editTaskCheck', { type: groups[group], condition: key }, () => true as const)

/** After a lost answer. */
export const hasClaimedTask = (group: TaskGroup, key: string) =>
  readAs(getTasks(), (tasks) => (tasks[group][key]?.isClaimed ? (true as const) : undefined))
