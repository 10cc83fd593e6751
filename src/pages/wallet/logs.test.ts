/*
 * Drives the wallet's log pages in the whole app against a local service, and checks both what the
 * screen shows and what was asked. `hold` keeps the answers of a path back until the function it
 * gives is called, so a test can let them come late. What is expected of `sent` is compared in
 * order, so a request too many fails as well as a wrong one.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { give, purseOf } from '@service/subjects/purse'
import { openApp, until } from '@tests/kit'

const money = '/user/myMoneyDetail'

test('the sum is that of the rows that are shown, whichever answer comes last', async () => {
  let release = () => {}
  const app = await openApp(pages.moneyLog, {
    clock: '2026-12-24 10:00',
    before(service) {
      const spent = { holding: 'money', name: '上门洗护', time: Date.now(), kind: 'service' } as const
      const { movements } = purseOf(service.world, service.world.people[0])
      // Cents: 48.00 and 128.50 make the 176.5 that is seen at the end.
      movements.splice(0, Infinity, { ...spent, amount: -48_00 }, { ...spent, amount: -128_50 })
      release = service.hold(money)
      const row = (amount: number) => ({ time: '12月20日', name: '上门洗护', money: amount, type: 3 })
      service.answer(money, { money: 8, log: [{ year: '2026年12月', log: [row(-10.25), row(-2.1)] }] })
    },
  })
  await until(() => expect(app.sent(money)).toHaveLength(1))
  await app.tap('充值')
  await app.see('充值总额 ￥0')
  await app.see('暂无充值记录')
  release()
  // Gives the released answer time to arrive. Without the pause the next check could pass before
  // the late rows had a chance to replace the empty list.
  await app.wait(50)
  await app.see('暂无充值记录')
  expect(app.sent(money)).toEqual(
    ['全部', '充值'].map((menu) => ({ type: 1, pageNo: 1, pageSize: 100, time: '2026-12-24', menu })),
  )
  await app.tap('全部')
  await app.see('消费总额 ￥176.5')
  // The service is asked for a day, whichever of the month.
  await app.tap('2026年12月')
  await app.tap('确定')
  // The opening asked for the day itself, 2026-12-24; a chosen month goes out as its first day.
  await until(() => expect(app.sent(money).at(-1)).toMatchObject({ time: '2026-12-01' }))
})

test('a balance stays open until it is known', async () => {
  let release = () => {}
  const app = await openApp('/pages_mine/balance/balance', { before: (service) => (release = service.hold(money)) })
  await app.see('储值余额')
  await until(() => expect(app.sent(money)).toHaveLength(1))
  // While the answer is held, no amount may stand there, not even a zero that could be taken for
  // the balance.
  await app.gone('￥')
  release()
  await app.see('￥')
})

/** The one log names the direction `type`, the other `state`. */
interface Asked {
  pageNo?: number
  time?: string
  type?: number
  state?: number
}

/** Both logs are narrowed in the same bar, each by rules of its own. */
const logs = [
  {
    name: 'store earnings',
    route: pages.earnings,
    path: '/appStore/getEarningsLog',
    isEmptied: true,
    sent: [
      ['', 0],
      ['2026-12', 0],
      ['2026-12', 0],
      ['2026-12', 2],
      ['2026-12', 0],
    ],
  },
  {
    name: 'cans',
    route: pages.cansLog,
    path: '/appTask/getPetFoodLog',
    isEmptied: false,
    sent: [
      ['', 1],
      ['2026-12', 1],
      ['2026-12', 1],
      ['2026-12', 3],
      ['', 1],
    ],
  },
] as const

test.each(logs)('the log of $name keeps or drops its month', async ({ route, path, isEmptied, sent }) => {
  const app = await openApp(route, { as: 4, clock: '2026-12-24 10:00' })
  await app.see('12月')
  await app.tap('选择时间')
  await app.tap('关闭')
  if (isEmptied) await app.see('选好月份')
  else await app.gone('选好月份')
  // May ask for further pages. They don't disturb the list of requests, as it is narrowed to
  // `pageNo` 1 below.
  app.scroll('end')
  await app.tap('选择时间')
  await app.tap('确定')
  await app.see('2026-12')
  // The same month once more.
  await app.tap('2026-12')
  await app.tap('确定')
  await app.tap('只看支出')
  await app.tap('全部记录')
  // The five first pages are those of the opening, the month, the same month again, the spendings
  // and all records. Closing the picker asks for nothing. At the end the earnings still have
  // 2026-12, while the cans are back at no month.
  await until(() => {
    const asked: Asked[] = app.sent(path)
    const first = asked.filter(({ pageNo }) => pageNo === 1)
    // It has to be `??`: the earnings ask with 0 for all records, and `||` would pass over that.
    expect(first.map(({ time, type, state }) => [time, type ?? state])).toEqual(sent)
  })
})

test('an empty log of cans leads to the tasks, and shows what they have brought', async () => {
  const app = await openApp(pages.cansLog, {
    before: ({ world }) => void purseOf(world, world.people[0]).movements.splice(0),
  })
  await app.tap('去做任务')
  const { world } = app.service
  // Given while the tasks are open, so the entry can be seen only if the log is loaded again on
  // the way back.
  give(world, world.people[0], { cans: 5 }, '新手任务')
  app.back()
  await app.see('新手任务')
})
