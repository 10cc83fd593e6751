/*
 * Checks the task centre from the pure decision of stateOf up to whole visits against the local
 * service. The visits steer that service: they refuse, hold or replace its answers, then read the
 * screen, the requests sent and the world's own data. Row labels join the title with what is
 * offered, so a label ending in 去完成 means open and one with 领取 means earned.
 */
import { expect, test } from 'vitest'
import type { TaskGroup } from '@/api/tasks'
import { pages } from '@/components/pages'
import { openAddress } from '@/platform/apps'
import { countDeed } from '@service/subjects/deeds'
import { found } from '@service/common/endpoint'
import { openApp } from '@tests/kit'
import { isThere } from '@tests/person'
import { stateOf } from './taskRows'

const centre = pages.taskCentre
const list = '/appTask/getTaskList'
const claim = '/appTask/editTaskCheck'

/**
 * Without the third argument isClaimed is undefined, which stateOf treats as unknown and not as
 * unclaimed.
 */
const task = (done: number, needed: number, isClaimed?: boolean) => ({ cans: 3, done, needed, isClaimed })

test.each<[string, Parameters<typeof stateOf>[0], TaskGroup, ReturnType<typeof task> | undefined, string | undefined]>([
  ['before the first answer', {}, 'dailyTask', undefined, 'open'],
  ['done once', {}, 'newTask', task(1, 9, false), 'earned'],
  ['one like short', { counts: 'needed' }, 'dailyTask', task(4, 5, false), 'open'],
  ['two comments where two are enough', { counts: 3 }, 'dailyTask', task(2, 2, false), 'earned'],
  ['claimed', {}, 'dailyTask', task(0, 1, true), 'claimed'],
  ['the store, unknown', { once: true }, 'dailyTask', undefined, undefined],
  ['the store, still to add', { once: true }, 'dailyTask', task(0, 1, false), 'open'],
  ['nobody claims a review', {}, 'otherTask', task(1, 1, false), 'open'],
])('a task: %s', (_, row, group, known, state) => expect(stateOf(row, group, known)).toBe(state))

test('a finished task pays once, a refused claim stays, and going to rate the app counts', async () => {
  const app = await openApp(centre, { as: 11 })
  const me = found(app.service.world.people[11])
  const { cans } = me
  const opened: string[] = []
  // Catches the address instead of leaving the app, so that the store link can be compared.
  openAddress.answer((address) => void opened.push(address))
  await app.tap('对Lunoria进行评价，去完成')
  expect(opened).toEqual(['market://details?id=com.lunoria.app'])

  app.service.refuse(claim)
  await app.tap('对Lunoria进行评价，领取5罐头')
  await app.see('没有领取成功，请重试')
  // One request so far, the refused one; the index 1 below therefore means the first of the two
  // quick taps.
  expect(app.sent(claim)).toHaveLength(1)
  // Two quick taps: the service knows that it was claimed.
  const button = await app.find('对Lunoria进行评价，领取5罐头')
  // Both clicks go to the element found before, with no wait between them, so the second can't be
  // held up by a redrawn row.
  button.click()
  button.click()
  await app.see(String(cans + 5))
  expect(app.sent(claim)[1]).toEqual({ type: 2, condition: 'new_evaluation' })
  await app.gone('待领取')
  // Five more and not ten, although the button was clicked twice.
  expect(me.cans).toBe(cans + 5)
})

test('no task is offered before anybody knows whether its reward waits', async () => {
  // Starts on another page, so that the hold is in place before the task centre asks for its list.
  const app = await openApp(pages.bookingNotice)
  const release = app.service.hold(list)
  app.open(centre)
  await app.see('发布一条Show')
  expect(isThere(app.screen, '发布一条Show，去完成')).toBe(false)
  release()
  // The pattern takes any offer, since only its appearance after the release matters.
  await app.find(/^发布一条Show，/)
})

test('after midnight yesterday’s reward is no longer offered once it was refused', async () => {
  const app = await openApp(centre, {
    clock: '2026-03-31 23:59',
    // The post is counted before midnight, so the reward is earned on the day that is about to
    // end.
    before: ({ world }) => void countDeed(world, world.people[0], 'post'),
  })
  await app.find('发布一条Show，领取1罐头')
  // Sixty seconds from 23:59 reach the next day, while the row still shows yesterday's offer.
  await app.wait(60_000)
  await app.tap('发布一条Show，领取1罐头')
  await app.see('任务还没有完成')
  await app.find('发布一条Show，去完成')
})

test('a guest sees what there is to earn, and is asked to sign in where it counts', async () => {
  const app = await openApp(centre, { as: 'guest' })
  await app.see('去撒狗粮(0/5)')
  const onlyOne = { daily_share: { value: 1, isCheck: 0, num: 1, needNum: 1 } }
  // Covers a group that is null and one that is empty. The answer is set for always, as the list
  // may be asked for more than once.
  app.service.answer(list, { dailyTask: onlyOne, newTask: null, otherTask: {} }, { always: true })
  app.open(pages.threePartyAgreement)
  app.back()
  await app.tap('发布一条Show，领取1罐头')
  await app.at(pages.signIn)
})

test.each([centre, pages.cans])('cans that weren’t told are asked for again on %s', async (page) => {
  const app = await openApp(page, { before: (service) => service.refuse('/appUser/getAppUserMessage') })
  await app.tap('没有加载出来，点这里重试')
  await app.see(`我的罐头 ${found(app.service.world.people[0]).cans}`)
})
