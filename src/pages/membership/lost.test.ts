/*
 * Hands writes of the membership pages to `outliveLosses`, the shared check for requests or
 * answers that get lost. In each case `open` leads up to the moment before the write, and `send`
 * is the button that makes it. `count` asks the service how often it took effect, and `done` tells
 * how the screen looks afterwards.
 */
import { beforeEach, vi } from 'vitest'
import { pages } from '@/components/pages'
import { openAddress } from '@/platform/apps'
import { systemInfo } from '@/platform/device'
import { outliveLosses } from '@tests/lost'
import { readText } from '@tests/person'
import type { askAs } from '@tests/service'

/** Early in a month, no day of it was missed. */
beforeEach(() => void vi.setSystemTime('2026-03-20 10:00'))

/**
 * Today's sign-in and a made-up day both add to this list, so the two cases can share the count.
 */
const signIns = async (ask: ReturnType<typeof askAs>) => (await ask('/appUser/getUserSingIn')).data.dayList.length

outliveLosses([
  {
    name: 'a sign-in',
    open: (app) => app.open(pages.checkIn),
    send: '签到',
    path: '/appUser/createSingIn',
    count: signIns,
    done: '已签到',
    once: true,
  },
  {
    name: 'a day that is made up',
    // Waiting for 6/7 makes sure that the days have loaded before one is tapped. The question has
    // to be open, as `send` is its button.
    async open(app) {
      app.open(pages.checkIn)
      await app.see('6/7')
      await app.tap('16日')
      await app.see('您将要补签')
    },
    send: '确定',
    path: '/appUser/createSingIn',
    count: signIns,
    // Success shows in the question going away, which a text to look for can't express.
    done: ({ screen }) => !readText(screen).includes('您将要补签'),
    once: true,
  },
  {
    name: "a task's prize",
    as: 11,
    async open(app) {
      // Nothing is opened, yet the prize can only be claimed after this step.
      openAddress.answer(() => {})
      app.open(pages.taskCentre)
      await app.tap('对Lunoria进行评价，去完成')
      await app.find('对Lunoria进行评价，领取5罐头')
    },
    send: '对Lunoria进行评价，领取5罐头',
    path: '/appTask/editTaskCheck',
    count: async (ask) => (await ask('/appTask/getTaskList')).data.newTask.new_evaluation.isCheck,
    done: ({ screen }) => !screen.querySelector('[aria-label="对Lunoria进行评价，领取5罐头"]'),
    once: true,
  },
  {
    name: 'a coupon',
    open: (app) => app.open(pages.plans),
    send: '我要领取',
    path: '/user/activePresent',
    // Coupons not yet claimed have the state 0 and drop out of the count.
    count: async (ask) =>
      (await ask('/user/getMyPresent', { type: 2 })).data.filter(({ state }: { state: number }) => state).length,
    done: '已领取',
    once: true,
  },
  {
    name: 'the end of the renewal',
    async open(app) {
      // The real values are read before the replacement, which would otherwise call itself without
      // end.
      const phone = systemInfo()
      systemInfo.answer(() => ({ ...phone, platform: 'ios' }))
      app.open(pages.renewal)
      await app.tap('关闭')
      await app.see('要关闭自动续费吗？')
    },
    send: '确认关闭',
    path: '/appUser/editUserAppMembers',
    // `automatic` is 1 while the renewal is on, so the count goes from 1 − 1 = 0 to 1 − 0 = 1 and
    // rises as in the other cases.
    count: async (ask) => 1 - (await ask('/appUser/UserAppMembers')).data.automatic,
    done: ({ screen }) => !readText(screen).includes('关闭'),
    once: true,
  },
])
