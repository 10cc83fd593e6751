/*
 * Draws each page in one running app, from the local service's own replies and then from replies
 * reworded by a saying, and expects the same markup. Every saying is paired with every list of
 * pages, and each pair is a test of its own. The pages of a list are looked up only once the app
 * is open, since they depend on its world. Pages that still differ are gathered by address, so
 * that one doesn't hide the next.
 */
import { expect, test } from 'vitest'
import { storage } from '@/common/storage'
import { pages } from '@/components/pages'
import { relaunch } from '@/platform/navigation'
import { type Destination, linkTo } from '@/platform/navigation/route'
import type { World } from '@service/common/world'
import { ordersOf } from '@service/subjects/orders'
import { answerOtherwise, sayings } from './sayings'
import { openApp, settled, toursSeen, until } from './kit'
import { isForDoctors, pagesByArea } from './pages'
import { leaveTraces, pagesOf, wayTo } from './ways'

const lists = pagesByArea.map(([area, paths]): [name: string, find: (world: World) => Destination[]] => [
  `the pages of ${area}`,
  (world) => paths.map((path) => wayTo(path, world)),
])
lists.push(['orders of every kind, in every state,', (world) => ordersOf(world, world.people[0]).flatMap(pagesOf)])

/** From where on two texts differ. */
function difference(one: string, other: string) {
  const place = [...one].findIndex((letter, index) => letter !== other[index])
  // Around place 200 this cuts 120 to 280 from both texts. At 30 the cut starts at 0, as a
  // negative start would count from the end.
  return [one, other].map((text) => text.slice(Math.max(0, place - 80), place + 80))
}

const cases = Object.entries(sayings).flatMap(([name, saying]) =>
  lists.map(([list, find]) => ({ name, saying, list, find })),
)

test.each(cases)('$list show the same where $name', async ({ find, saying }) => {
  const app = await openApp(pages.threePartyAgreement, { stored: toursSeen, before: leaveTraces })

  /** What a page holds, without what differs each time: clocks, and names that only the page itself knows. */
  const read = (shown: Element) =>
    [...shown.querySelectorAll('[role=timer]')]
      .reduce((all, timer) => all.replace(timer.outerHTML, ''), shown.outerHTML)
      .replace(/ (style|id|for|tabindex|aria-(controls|labelledby|describedby))="[^"]*"/g, '')
      .replace(/\d+:\d+:\d+|\d+(秒|分钟|小时)前/g, '')

  async function look(page: Destination, answer: (request: Request) => Promise<Response>) {
    app.answerAll(answer)
    relaunch(page)
    await settled(300)
    const shown = app.screen.querySelector('.page')!
    let drawn = ''
    // Long pages are drawn part by part.
    let looks = 0
    await until(() => {
      expect(shown.querySelector('[aria-label="正在加载"]')).toBeNull()
      // The left side is read before the assignment, so the last reading is compared with the new
      // one. A change sets the count back to 0; five equal comparisons in a row end the wait.
      looks = drawn === (drawn = read(shown)) ? looks + 1 : 0
      expect(looks).toBeGreaterThan(4)
    })
    return drawn
  }

  const broken: Record<string, string[]> = {}
  for (const page of find(app.service.world)) {
    const address = linkTo(page)
    storage.set('isDoctor', isForDoctors(address))
    // Unequal from the start, so that the loop runs at least once.
    let [usual, otherwise] = ['', ' ']
    // The first look may change something, as a notice that is read by it; and some pages still move.
    for (let tries = 0; tries < 5 && usual !== otherwise; tries++) {
      usual = await look(page, app.service.fetch)
      otherwise = await look(page, (request) => answerOtherwise(app.service, request, saying))
    }
    if (usual !== otherwise) broken[address] = difference(usual, otherwise)
  }
  expect(broken).toEqual({})
})
