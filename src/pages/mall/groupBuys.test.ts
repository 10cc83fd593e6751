/*
 * Plays through the pages of the group buys in the app, with a local service whose world a test
 * can rearrange, and ends with the plain rules for progress and time. A test opens a page, taps
 * what a reader would tap and checks the screen, the route or the requests sent. A loss or a hold
 * has to be set on the service before the step that asks it.
 */
import { describe, expect, test } from 'vitest'
import { readOnlyLine } from '@/api/orderLines'
import { anHour } from '@/common/dates'
import { enter } from '@/common/session'
import { pages } from '@/components/pages'
import { topPage } from '@/platform/navigation/pages'
import { fromCents } from '@/rules/money'
import { signInAs } from '@service/areas/signIn'
import { found } from '@service/common/endpoint'
import type { LocalService } from '@service/index'
import { groupBuysOf } from '@service/subjects/offers'
import { openApp, until } from '@tests/kit'
import { groupProgress, groupTime } from './groupBuys'

const clock = '2026-12-24 10:00:00'

/** The first group buy runs for these hours from now. */
const run =
  (from: number, to: number) =>
  ({ world }: LocalService) => {
    const group = found(groupBuysOf(world)[0])
    // Negative hours lie in the past: -1 and 53 make a group buy that began an hour ago.
    group.start = Date.now() + from * anHour
    group.end = Date.now() + to * anHour
  }

const openGroup = (from: number, to: number, as?: 'guest') =>
  openApp(pages.groupGoods(4001), {
    clock,
    as,
    before: run(from, to),
  })

test.each<[string, number, number, string, string]>([
  ['not begun', 1, 2, '活动尚未开始', '活动暂未开启'],
  ['over', -2, -1, '活动已结束', '活动已结束'],
])(
  'a group buy that is %s sells nothing, and asks no guest to sign in for that',
  async (_, from, to, state, refusal) => {
    const app = await openGroup(from, to, 'guest')
    await app.see(state)
    await app.tap('立即拼单')
    await app.see(refusal)
    // Still the page of the goods, so the guest wasn't led away to sign in.
    expect(app.route).toContain('goods_spell')
  },
)

test('a running one counts down and hands one piece at its price to the checkout', async () => {
  // 53 hours are 2 days and 5 hours, which is where the countdown starts.
  const app = await openGroup(-1, 53)
  await app.see('剩余时间 2天05:00:00')
  await app.wait(1000)
  await app.see('2天04:59:59')
  await app.tap('立即拼单')
  await until(() => expect(app.route).toContain('pages_shoppingCart/order/order'))
  const group = found(groupBuysOf(app.service.world)[0])
  const { wire } = readOnlyLine(topPage()!.query)
  expect(wire).toMatchObject({
    spellId: 4001,
    spellPrice: fromCents(group.price),
    sukuId: group.unit.id,
    num: 1,
    orderType: 3,
  })
})

test('flavours that were lost are asked for again, with all their pictures', async () => {
  // Another page comes first, so that the loss is set before the page of the group buy asks for
  // its flavours.
  const app = await openApp(pages.threePartyAgreement)
  app.service.lose('/goods/getGoodsSuku')
  app.open(pages.groupGoods(4001))
  await app.tap(/点这里重试/)
  await app.see('粗蛋白')
})

test('quick votes all count, on the pages of the group buys too; a claim is refused in the words of the service', async () => {
  const app = await openApp(pages.groupBuys, { as: 5 })
  await app.see('没有更多了')
  await app.tap('期望拼单')
  await app.see('268')
  // With the answers held back, all three votes are under way before the first is answered; 268
  // must still become 269.
  const release = app.service.hold('/appGoods/appGoodsSpellCheck')
  // Each button changes its words when its vote has arrived.
  const buttons = [0, 1, 2].map((place) => app.find('投掷小鱼干', place))
  for (const button of await Promise.all(buttons)) button.click()
  release()
  await app.see(/269 .* 232 .* 198/)
  await app.tap('北岸 循环饮水机')
  await app.see('269 条小鱼干')
  app.back()
  await app.tap('园长认领区')
  await app.tap('我要认领')
  await app.see('等级达到3级才能认领哦')
})

test('a vote on the page of its goods leaves the count as it is, and counts for whoever gave it', async () => {
  const app = await openApp(pages.groupGoods(4009, 1))
  await app.see('268 条小鱼干')
  await app.tap('投掷小鱼干')
  await app.see('已投小鱼干')
  await app.see('268 条小鱼干')
  const { world } = app.service
  // Someone else signs in while the page is open, and the button has to offer the vote again.
  enter(signInAs(world, world.people[1]!).token, 1002)
  await app.see('投掷小鱼干')
})

test('wherever a group buy is touched, it opens', async () => {
  const app = await openApp(pages.groupBuys)
  await app.find('山野 原野六种肉猫粮')
  const { left, top, right, bottom } = document.querySelector('article')!.getBoundingClientRect()
  // Takes three points at half the height of the first article, left, middle and right, and reads
  // the label of the topmost element there.
  const touched = () =>
    [left + 60, (left + right) / 2, right - 40].map((x) => document.elementFromPoint(x, (top + bottom) / 2)?.ariaLabel)
  // A page takes no taps until it has come to rest.
  await until(() => expect(touched()).toEqual(Array(3).fill('山野 原野六种肉猫粮')))
})

test('only the page of a group buy asks before it is claimed', async () => {
  const app = await openApp(pages.groupGoods(4017, 2))
  await app.tap('我要认领')
  expect(app.sent('/appGoods/spellReceive')).toEqual([])
  await app.tap('确认认领')
  await app.see('认领成功')
})

describe('rules', () => {
  // 1 of 3 is rounded to one decimal, and where 0 are needed the answer is 100 instead of a
  // division by zero.
  test.each([
    [1, 3, 33.3],
    [12, 10, 120],
    [4, 0, 100],
  ])('%i of %i are %f percent', (bought, needed, percent) => {
    expect(groupProgress({ bought, needed })).toBe(percent)
  })

  test('the end itself is over', () => {
    // Adding 8 hours makes `toISOString` write the wall time of UTC+8. The slice drops the
    // milliseconds, so the end is no later than now, and only an end after now leaves time.
    const now = new Date(Date.now() + 8 * anHour).toISOString().slice(0, 19).replace('T', ' ')
    expect(groupTime({ starts: '2020-01-01 00:00:00', ends: now })).toBe('活动已结束')
  })
})
