/*
 * Opens a category page whose head and list are answered at chosen moments, and measures whether
 * the late, empty head moves what stands below it.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { openApp, settled } from '@tests/kit'

const head = '/appCircle/getGrassCircleList'

test.each([
  ['leaves no hole while nothing below could be tapped', false],
  ['moves nothing that could be tapped by then', true],
])('a head that turns out empty %s', async (_, isListThere) => {
  let sendHead = () => {}
  let sendList = () => {}
  const app = await openApp(pages.category(0), {
    before(service) {
      // The answer is set to be empty first, then held back until `sendHead` runs.
      service.answer(head, { date: [] })
      sendHead = service.hold(head)
      sendList = service.hold('/appCircle/getAppCircleList')
    },
  })
  await app.see('全部种草')
  if (isListThere) {
    sendList()
    await app.find(/^自制鲜食一周菜单/)
  }
  const topOfList = () => app.screen.querySelector('h2')!.getBoundingClientRect().top
  const top = topOfList()
  sendHead()
  await settled()
  // Positive means that the list moved up: by the 210 px kept for the head, or not at all once the
  // list is there.
  expect(Math.round(top - topOfList())).toBe(isListThere ? 0 : 210)
})
