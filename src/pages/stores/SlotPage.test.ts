/*
 * Checks which half hours can be chosen and what goes on to the booking. Each day asks for its
 * taken half hours by its distance from today, 0 being today. Scripted answers are used in the
 * order they were queued, so each must be queued before the step that asks. `hold` keeps an answer
 * back until the function it returns is called, which lets a test choose the order of arrival. The
 * steps count from 9:00 as 1, so 10:30 is step 4.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { openApp, until } from '@tests/kit'

const path = '/appStore/getStoreTimesList'
const route = pages.slot({ storeId: 1, itemId: 11, mode: 'store' })

test('a choice stays with another day, but no taken half hour goes on to the booking', async () => {
  const app = await openApp(route, {
    clock: '2026-12-30 08:00',
    // One answer for each day in the order they are opened: 11:00 is booked up today, 10:30 is
    // closed tomorrow, and the third day is free.
    before(service) {
      service.answer(path, [{ step: 5, isActive: 1 }])
      service.answer(path, [{ step: 4, isActive: 2 }])
      service.answer(path, [])
    },
  })
  await app.see('已被预约')
  await app.tap('10:30')
  await app.tap(/^12月31日/)
  await app.wait(0)
  // 10:30 is shown as not chosen on this day, but the choice is only hidden: the third day
  // confirms it without another tap.
  expect(await app.find('10:30')).toMatchObject({ disabled: true, ariaPressed: 'false' })
  await app.tap('确认预约时间')
  await app.see('10:30不开放预约')

  await app.tap(/^1月1日/)
  await app.wait(0)
  await app.tap('确认预约时间')
  expect(app.sent(path)).toEqual([0, 1, 2].map((day) => ({ day, storeId: '1', type: 1 })))
  // The date crosses the year and has no leading zeros.
  await app.at(pages.booking({ time: '2027-1-1 10:30', slot: 4, itemId: 11, mode: 'store' }))
})

test('a late answer for one day never shows under another; a lost one can be asked for again', async () => {
  const app = await openApp(route, { clock: '2026-12-30 08:00' })
  await until(() => expect(app.sent(path)).toHaveLength(1))
  await app.wait(0)
  app.service.answer(path, [{ step: 1, isActive: 1 }])
  // The held answer, with 9:00 taken, belongs to 31 December. It is released when 1 January is
  // already shown, where 9:00 must stay free.
  const release = app.service.hold(path)
  await app.tap(/^12月31日/)
  app.service.answer(path, [])
  await app.tap(/^1月1日/)
  await app.wait(0)
  release()
  await app.wait(0)
  const isFull = async () => ((await app.find('9:00')) as HTMLButtonElement).disabled
  expect(await isFull()).toBe(false)

  app.service.refuse(path)
  await app.tap(/^1月2日/)
  // The refusal was meant for opening the day, so this answer is left for the retry.
  app.service.answer(path, [{ step: 1, isActive: 1 }])
  await app.tap('没有加载出来，点这里重试')
  await until(async () => expect(await isFull()).toBe(true))
})

test('whoever comes back from paying finds the half hour taken, and no longer chosen', async () => {
  const app = await openApp(route, { clock: '2026-12-30 08:00' })
  app.service.answer(path, [])
  await app.tap(/^12月31日/)
  await app.tap('10:30')
  await app.tap('确认预约时间')
  await app.see('选择服务宠物')
  // Queued before going back, because the page asks again as soon as it is shown.
  app.service.answer(path, [{ step: 4, isActive: 1 }])
  app.back()
  await until(async () => expect(await app.find('10:30')).toMatchObject({ disabled: true, ariaPressed: 'false' }))
})

test('whoever comes back and at once looks at another day keeps the choice', async () => {
  const app = await openApp(route, { clock: '2026-12-30 08:00', before: (service) => service.answer(path, []) })
  await app.tap('10:30')
  await app.tap('确认预约时间')
  await app.see('选择服务宠物')
  const releaseToday = app.service.hold(path)
  app.back()
  // The second request must be out before the next `hold`, or that one would catch today's answer
  // instead of the next day's.
  await until(() => expect(app.sent(path)).toHaveLength(2))
  const releaseNext = app.service.hold(path)
  await app.tap(/^12月31日/)
  releaseToday()
  await app.wait(0)
  releaseNext()
  expect(await app.find('10:30')).toMatchObject({ ariaPressed: 'true' })
})

test('left open over midnight, the page books no day that is over, and asks for the days by their new places', async () => {
  const app = await openApp(route, { clock: '2026-12-30 23:59' })
  await until(() => expect(app.sent(path)).toHaveLength(1))
  // Two minutes from 23:59 lead to 0:01 on 31 December. That day is now 0, so 1 January is asked
  // for as 1, where it was 2 before midnight.
  await app.wait(120_000)
  app.service.answer(path, [])
  await app.tap('确认预约时间')
  await app.see('新的一天开始了')
  app.service.answer(path, [])
  await app.tap(/^1月1日/)
  await app.wait(0)
  await app.tap('10:30')
  await app.tap('确认预约时间')
  expect(app.sent(path)).toMatchObject([{ day: 0 }, { day: 0 }, { day: 1 }])
  // The route holds the time encoded, so it is decoded before comparing.
  expect(decodeURIComponent(app.route)).toContain('"2027-1-1 10:30"')
})

test('a half hour that has begun meanwhile goes on to no booking', async () => {
  const app = await openApp(route, { clock: '2026-12-30 10:29', before: (service) => service.answer(path, []) })
  await app.tap('10:30')
  // 10:29 and two minutes make 10:31, so the chosen 10:30 has begun.
  await app.wait(120_000)
  await app.tap('确认预约时间')
  await app.see('这个时间已经过了')
  await until(async () => expect(await app.find('10:30')).toMatchObject({ disabled: true, ariaPressed: 'false' }))
})

/**
 * Both pages share the choice of a half hour but ask different paths, and the second wraps its
 * list in `timeList`.
 */
const pickers = [
  { page: route, asked: path, taken: [{ step: 4, isActive: 1 }], send: '确认预约时间' },
  {
    page: pages.visitTime,
    asked: '/order/getUseServiceTime',
    taken: { timeList: [{ step: 4, isActive: 1 }] },
    send: '确认提交',
  },
]

test.each(pickers)('whoever is faster than the line goes on with no taken half hour: $send', async (of) => {
  // The release function is thrown away, so the first question stays unanswered. The half hour is
  // tapped with nothing known, and the refusal has to come from what is learned on confirming.
  const app = await openApp(of.page, { clock: '2026-12-30 08:00', before: (service) => void service.hold(of.asked) })
  await app.tap('10:30')
  app.service.answer(of.asked, of.taken)
  await app.tap(of.send)
  await app.see('10:30已经约满')
})

test.each(pickers)('whoever isn’t told what is taken chooses all the same: $send', async ({ page, asked, send }) => {
  // Starts on another page so that the lasting refusal is in place before the picker asks for the
  // first time.
  const app = await openApp(pages.bookingNotice, { clock: '2026-12-30 08:00' })
  app.service.refuse(asked, { always: true })
  app.open(page)
  await app.tap('10:30')
  await app.tap(send)
  // The button disappears when the page has gone on, which serves as the sign for both pickers.
  await app.gone(send)
})
