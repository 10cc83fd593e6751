/*
 * Hands writes of the membership pages to `outliveHaste`, the shared check for hurried use. Each
 * case says where the write is made, how a value is put in and which path it takes. `held` then
 * asks the service what it has kept, as text that compares with `values`.
 */
import { beforeEach, vi } from 'vitest'
import { pages } from '@/components/pages'
import { openAddress } from '@/platform/apps'
import { systemInfo } from '@/platform/device'
import { outliveHaste } from '@tests/haste'

/** Early in a month, no day of it was missed. */
beforeEach(() => void vi.setSystemTime('2026-03-20 10:00'))

/**
 * Read before a case replaces `systemInfo`: a replacement that called it itself would never come
 * to an end.
 */
const phone = systemInfo()

outliveHaste([
  {
    name: 'a day that is made up',
    on: pages.checkIn,
    write: (app, day) => app.tap(`${day}日`),
    values: ['16', '13'],
    path: '/appUser/createSingIn',
    held: async (ask) => (await ask('/appUser/getUserSingIn')).data.dayList.map(({ day }: { day: number }) => `${day}`),
    creates: true,
  },
  {
    name: "a month's coupon",
    on: pages.plans,
    // The pattern also matches the button while a claim is under way, so that a hurried second tap
    // finds it.
    write: (app, place) => app.tap(/^(我要|正在)领取…?$/, Number(place)),
    values: ['0', '2'],
    path: '/user/activePresent',
    // Claimed coupons are told by their place in the list: the states 1, 0, 1 give '0' and '2'.
    held: async (ask) =>
      (await ask('/user/getMyPresent', { type: 2 })).data.flatMap(({ state }: { state: number }, place: number) =>
        state ? [`${place}`] : [],
      ),
    creates: true,
  },
  {
    name: "a task's prize",
    as: 11,
    on: pages.taskCentre,
    async write(app) {
      // The address is not really opened, but the task counts as done and its button turns into
      // the one for the prize.
      openAddress.answer(() => {})
      await app.tap('对Lunoria进行评价，去完成')
      await app.tap('对Lunoria进行评价，领取5罐头')
    },
    values: ['1', ''],
    path: '/appTask/editTaskCheck',
    held: async (ask) => String((await ask('/appTask/getTaskList')).data.newTask.new_evaluation.isCheck),
    once: true,
  },
  {
    name: 'the end of the renewal',
    on: pages.renewal,
    async write(app) {
      systemInfo.answer(() => ({ ...phone, platform: 'ios' }))
      await app.tap('关闭')
    },
    values: ['0', ''],
    path: '/appUser/editUserAppMembers',
    held: async (ask) => String((await ask('/appUser/UserAppMembers')).data.automatic),
    once: true,
  },
])
