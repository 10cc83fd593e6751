/*
 * Drives the check-in page within the whole app and compares what it shows with the people in the
 * service's world, which the tests read and change directly. The clock is set in each test,
 * because it decides which days are missed, due or ahead. Signing in for today and making up a day
 * share one path; a made-up day carries `type: 1`.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { openApp, until } from '@tests/kit'

const centre = pages.checkIn
const sign = '/appUser/createSingIn'

test('the seventh day brings its reward; a missed day costs five cans, and today none', async () => {
  const app = await openApp(centre, { clock: '2026-03-20 10:00' })
  const [me] = app.service.world.people
  const { cans, growth } = me
  await app.see('6/7')
  // An answer that is held back until the end must not keep the page from showing the new numbers.
  const release = app.service.hold('/appUser/getAppUserMessage')
  await app.tap('20日')
  await app.see('已签到')
  await app.see('7/7')
  expect(app.sent(sign)).toEqual([{ day: 20 }])
  // Members get twice as much.
  expect(me.cans).toBe(cans + 10)

  await app.tap('16日')
  await app.see('您将要补签本月的16号 本次补签将消耗5罐头')
  // The first try to make up the day fails, and the question stays open for a second tap. That is
  // why the paid request is the third in the list, after day 20 and the failed one.
  app.service.answer(sign, { code: 201 })
  await app.tap('确定')
  await until(() => expect(app.sent(sign)).toHaveLength(2))
  await app.tap('确定')
  await app.find('16日已签到')
  expect(app.sent(sign)[2]).toEqual({ day: 16, type: 1 })
  // Ten cans won for day 20 less five for day 16 leave five more than at the start.
  expect(me.cans).toBe(cans + 5)
  await app.see('8/15')
  await app.see(`${growth + 10}/10000`)
  release()
})

test('over midnight the page turns to the new month, and a question of the day before pays for nothing', async () => {
  const app = await openApp(centre, { clock: '2026-03-31 23:59:50' })
  await app.see('2026-3')
  await app.find('30日已签到')
  await app.tap('16日')
  await app.see('您将要补签本月的16号')
  await app.wait(60_000)
  await app.see('2026-4')
  // A minute after 23:59:50 it is April, while the question still means 16 March. Confirming it
  // must send nothing, so day 1 is the sole request at the end.
  await app.tap('确定')
  await app.see('新的一天开始了')
  await app.tap('签到')
  await app.find('1日已签到')
  expect(app.sent(sign)).toEqual([{ day: 1 }])
})

test('four cans make up no day', async () => {
  const app = await openApp(centre, {
    clock: '2026-03-20 10:00',
    before: ({ world }) => void (world.people[0].cans = 4),
  })
  await app.see(`${app.service.world.people[0].growth}/10000`)
  await app.tap('16日')
  await app.tap('确定')
  await app.see('罐头不够了')
  await app.tap('好的')
  expect(app.sent(sign)).toEqual([])

  // Meanwhile another phone has bought some.
  app.service.world.people[0]!.cans = 360
  // The page has to learn of the new balance here: with the four cans it knew, it would turn the
  // person down again.
  await app.tap('16日')
  await app.tap('确定')
  await app.find('16日已签到')
})

test('a guest who makes up a day is asked to sign in, and nothing else any more', async () => {
  const app = await openApp(centre, { as: 'guest', clock: '2026-03-20 10:00' })
  await app.tap('16日')
  await app.tap('确定')
  await app.at(pages.signIn)
  await app.gone('补签')
})
