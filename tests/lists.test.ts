/*
 * Scrolls lists in a low browser window and checks where they stand once their rows change. The
 * table of choices feeds the main test: each page is pulled down, its controls are tapped, and the
 * expected first row must then be in view without a request for a third batch or later. Two of the
 * other tests hold back an answer of the local service, to catch the time while rows are still
 * missing. The window size is shared by all tests here and put back at the end.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { page as browser, userEvent } from 'vitest/browser'
import { pages } from '@/components/pages'
import { topPage } from '@/platform/navigation/pages'
import type { Destination } from '@/platform/navigation/route'
import { storeReviews } from '@service/demo/storeReviews'
import { found } from '@service/common/endpoint'
import { goodsOf, priceOf, unitIn } from '@service/subjects/goods'
import { memberDayGoods } from '@service/subjects/memberDay'
import type { World } from '@service/common/world'
import { openApp, settled, toursSeen, until } from './kit'

/** On a low screen, few rows are a long way. */
beforeAll(() => browser.viewport(375, 500))
afterAll(() => browser.viewport(375, 812))

/** Whether somebody sees the text: it is on the screen, and under no bar. */
function isInView(screen: HTMLElement, text: string) {
  // Only an element's own text counts. By its whole content, everything around the words would
  // match too, up to the largest box.
  const holds = (node: Node) => node instanceof Text && node.data.includes(text)
  const named = [...screen.querySelectorAll('*')].filter(({ childNodes }) => [...childNodes].some(holds))
  return named.some((element) => {
    const { left, top, height } = element.getBoundingClientRect()
    // A box at left 16, top 100 and height 20 is probed at (20, 110). Outside the window this
    // gives null, so a row that is scrolled away does not count.
    const seen = document.elementFromPoint(left + 4, top + height / 2)
    return seen && !seen.closest('.sticky')
  })
}

const cheapest = (world: World) =>
  found(
    goodsOf(world)
      .filter(({ shelf }) => shelf === 'online')
      .toSorted((one, other) => priceOf(unitIn(one)) - priceOf(unitIn(other)))[0],
  )

const lastCollected = ({ posts, people: [reader] }: World) =>
  found(posts.filter(({ collectors }) => collectors.has(reader.id)).toSorted((one, other) => other.time - one.time)[0])

/** What is tapped deep down in a list, and what its first row holds then. */
const choices: [page: Destination, taps: (string | RegExp)[], first: string | ((world: World) => string)][] = [
  [pages.shoppingTab, ['价格'], (world) => cheapest(world).name],
  [pages.stampStore, ['新品'], '冻干三拼猫粮'],
  [pages.doctors, [/^城市/, '杭州'], '兽医小林'],
  [pages.serviceTab, [/^城市/, '杭州'], '良渚大草地训犬学校'],
  [pages.otherUser(1002), ['帖子', 'Show'], '猫咪换粮七天对照表'],
  [
    pages.storeReviews({ id: 1, name: '店' }),
    ['带图评论', '全部评论'],
    () => found(storeReviews.泡泡宠物生活馆?.[0])[1],
  ],
  [pages.groupBuys, ['期望拼单', '本周拼单'], '原野六种肉猫粮'],
  [pages.collection, ['帖子', 'show'], (world) => lastCollected(world).title],
  [pages.favourites, ['店铺'], '喵星人的午后'],
  [pages.class(0), [/^内容/, '饲养指南'], '中华田园犬'],
  [pages.headPicker, ['挂件选择'], '吃瓜'],
  [pages.memberDay, ['往期回顾'], (world) => found(goodsOf(world).find(memberDayGoods.past)).name],
]

test.each(choices)('%s is read from its start after another choice', async (page, taps, first) => {
  const app = await openApp(page, { stored: toursSeen })
  await settled()
  // A tap may bring another page to the top. The pulls stop then, and the next control is tapped
  // there as it stands.
  const opened = topPage()
  for (const name of taps) {
    for (let pull = 0; pull < 6 && topPage() === opened; pull++) {
      await userEvent.wheel(app.screen, { delta: { y: 2000 } })
      await settled()
    }
    app.answerAll(async (request) => {
      await new Promise((resolve) => setTimeout(resolve, 100))
      return app.service.fetch(request)
    })
    // The pulls themselves ask for later batches. Emptied before each tap, the list holds in the
    // end only what came after the last one.
    app.service.requests.length = 0
    await app.tap(name)
  }
  const name = typeof first === 'string' ? first : first(app.service.world)
  await until(() => expect(isInView(app.screen, name)).toBe(true))
  // That something was not asked for can be told only once all is quiet. A request without a page
  // number gives NaN, which is not above 2.
  await settled()
  // Nobody has asked for what stood further down before. A short first page brings a second one.
  expect(app.service.requests.filter(({ body }) => Number((body as { pageNo?: number }).pageNo) > 2)).toEqual([])
})

test('a list stays where it is while its choices are in view', async () => {
  const app = await openApp(pages.salonTab, { stored: toursSeen })
  const choice = await app.find('热门')
  const top = () => choice.getBoundingClientRect().top
  await settled()
  const start = top()
  await userEvent.wheel(app.screen, { delta: { y: 60 } })
  await until(() => expect(top()).toBe(start - 60))
  await app.tap('热门')
  await settled()
  expect(top()).toBe(start - 60)
})

test('whoever is at the foot of a page before its first rows are there does not go down with it', async () => {
  let release = () => {}
  const app = await openApp(pages.mineTab, {
    stored: { mineBoot: true },
    before: (service) => (release = service.hold('/appUser/getMyShare')),
  })
  await settled()
  await userEvent.wheel(app.screen, { delta: { y: 2000 } })
  const area = topPage()!.scroller!
  await until(() => expect(area.scrollTop).toBe(area.scrollHeight - area.clientHeight))
  const place = area.scrollTop
  release()
  // Two screens more than before prove that the rows have come; without this wait, an unchanged
  // place would prove nothing. From 400 in an area 500 high, it takes more than 1400.
  await until(() => expect(area.scrollHeight).toBeGreaterThan(place + 2 * area.clientHeight))
  expect(area.scrollTop).toBe(place)
})

test('a field takes the touch while the list below it loads', async () => {
  const app = await openApp(pages.shoppingTab, {
    stored: toursSeen,
    before: (service) => service.hold('/goods/getNormalGoods'),
  })
  // It must be cancelable: otherwise preventDefault would have no effect, and the check below
  // would pass whatever the page does.
  const touch = new PointerEvent('pointerdown', { bubbles: true, cancelable: true })
  ;(await app.find('搜索')).dispatchEvent(touch)
  expect(touch.defaultPrevented).toBe(false)
})
