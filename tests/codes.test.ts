/*
 * Opens each page twice in one running app, first with the local service's usual replies and then
 * with those of `answerInText`, and compares the HTML that is drawn. The pages come from
 * `pagesByArea` and from `ownPages`, which reads the service's world. Pages that differ are
 * gathered, so one run tells of all in its row.
 */
import { expect, test } from 'vitest'
import { storage } from '@/common/storage'
import { pages } from '@/components/pages'
import { relaunch } from '@/platform/navigation'
import { type Destination, linkTo, type Route } from '@/platform/navigation/route'
import { found } from '@service/common/endpoint'
import { groupsOf } from '@service/subjects/groups'
import type { LocalService } from '@service/index'
import { serviceOrder } from '@service/subjects/orderDetails'
import { ordersOf, stateOnWire } from '@service/subjects/orders'
import { firstPet } from '@service/subjects/pets'
import { answerInText } from './codes'
import { openApp, settled, until } from './kit'
import { isForDoctors, pagesByArea } from './pages'

/** Pages about what only this person has. */
function ownPages({ world }: LocalService): Destination[] {
  const me = found(world.people[0])
  const group = found(groupsOf(world)[0])
  const orders = ordersOf(world, me).flatMap((order): Destination[] => {
    if (order.kind === 'package') return [pages.treatmentOrder(serviceOrder(order))]
    if (order.kind === 'booking') return [pages.booked(serviceOrder(order))]
    const isHome = order.kind === 'home'
    const lines = order.lines.map(({ goodsId, unitId, num }) => ({
      ...{ goodsId, sukuId: unitId, num, orderId: order.id },
      ...({ isServicesGoods: isHome ? 1 : 2, orderStatus: stateOnWire(order), state: stateOnWire(order) } as const),
    }))
    const refunds = order.refunds.map(({ id }) => pages.refundDetails(id, lines))
    return [isHome ? pages.homeOrder(lines) : pages.goodsOrder(lines), ...refunds]
  })
  return [pages.pet(firstPet(world, me).id), pages.groupChat(group), pages.groupSettings(group.id), ...orders]
}

/** From where on two texts differ. */
function difference(one: string, other: string) {
  const place = [...one].findIndex((letter, index) => letter !== other[index])
  // Up to 80 letters before that place and 80 from it on, of both texts, keep a failure readable.
  return [one, other].map((text) => text.slice(Math.max(0, place - 80), place + 80))
}

test.each([...pagesByArea, ['the reader’s own things', ownPages] as const])(
  'the pages of %s show the same where codes and flags come as text',
  async (_, listed) => {
    // The app is opened before the list is read, as `ownPages` needs its service.
    const app = await openApp(pages.threePartyAgreement)

    /** What a page holds, without what differs each time: clocks, and names that only the page itself knows. */
    const read = (shown: Element) =>
      shown.outerHTML
        .replace(/ (style|id|for|aria-(controls|labelledby|describedby))="[^"]*"/g, '')
        .replace(/\d+:\d+:\d+|\d+(秒|分钟|小时)前/g, '')

    // The answer is set before the relaunch, so that the page loads with it.
    async function look(page: Destination, answer: (request: Request) => Promise<Response>) {
      app.answerAll(answer)
      relaunch(page)
      await settled(300)
      const shown = app.screen.querySelector('.page')!
      let drawn = ''
      // Long pages are drawn part by part.
      let looks = 0
      // Five readings in a row must equal the one before; a change starts the count again, and
      // while the loading mark is there, nothing is compared.
      await until(() => {
        expect(shown.querySelector('[aria-label="正在加载"]')).toBeNull()
        // The old `drawn` is read before the assignment replaces it.
        looks = drawn === (drawn = read(shown)) ? looks + 1 : 0
        expect(looks).toBeGreaterThan(4)
      })
      return drawn
    }

    const broken: Record<string, string[]> = {}
    for (const page of typeof listed === 'function' ? listed(app.service) : listed) {
      const address = linkTo(page) as Route
      storage.set('isDoctor', isForDoctors(address))
      // They begin unequal, or the loop would never run.
      let [usual, inText] = ['', ' ']
      // The first look may change something, as a notice that is read by it; and some pages still move.
      for (let tries = 0; tries < 5 && usual !== inText; tries++) {
        // Both are read anew on each try, and one equal pair is enough: only a page that differs
        // five times counts as broken.
        usual = await look(page, app.service.fetch)
        inText = await look(page, (request) => answerInText(app.service, request))
      }
      if (usual !== inText) broken[address] = difference(usual, inText)
    }
    expect(broken).toEqual({})
  },
)
