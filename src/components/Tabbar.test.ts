/*
 * Checks the numbers on the tab bar, and that a guest is sent to sign in. The unread count comes
 * from `/appUser/getAppMessage` and from a socket, the length of the cart from
 * `/user/countShopping`. Holding answers back lets the tests decide which one arrives last.
 */
import { beforeEach, expect, test } from 'vitest'
import { askCartLines } from '@/api/badges'
import { pages } from '@/components/pages'
import { getPosition } from '@/platform/position'
import { notify } from '@service/subjects/notices'
import { openApp, settled, until } from '@tests/kit'
import { answerLate } from '@tests/service'

const stored = { salonBoot: true }

// The service tab would ask for it, and say so in the middle of another test.
beforeEach(() => getPosition.answer(() => new Promise(() => {})))

test('the unread count stays fresh as long as a tab page is on the screen', async () => {
  const app = await openApp(pages.salonTab, {
    stored,
    // Only the socket tells.
    before: (service) => void service.hold('/appUser/getAppMessage'),
  })
  const openSockets = () => app.sockets.filter((socket) => socket.open)
  const { id } = app.service.world.people[0]
  expect(openSockets().map(({ address }) => new URL(address).pathname)).toEqual([`/ws/assetTwo/${id}`])

  await app.see(/Mine\s*[1-9]/)
  // Counts above 99 are cut: 150 is shown as 99.
  openSockets()[0]?.send('150')
  await app.see(/Mine\s*99/)
  openSockets()[0]?.send('0')
  await app.gone('99')

  app.open(pages.signIn)
  // No socket stays open behind the sign-in page; going back opens one again.
  expect(openSockets()).toEqual([])
  app.back()
  expect(openSockets()).toHaveLength(1)
  await app.tap('宠界服务')
  // Changing tabs leaves one socket open, not one for each tab page.
  await until(() => expect(openSockets()).toHaveLength(1))
  await app.at(pages.serviceTab)
})

test('what is known of unread messages gives way to no older answer', async () => {
  let release = () => {}
  const app = await openApp(pages.salonTab, {
    stored,
    before(service) {
      service.answer('/appUser/getAppMessage', { count: 41, date: [] })
      release = service.hold('/appUser/getAppMessage')
    },
  })
  await app.see(/Mine\s*[1-9]/)
  // The 42 is newer than the 41 still held back; if the late answer won, the bar would fall back
  // to 41.
  app.sockets.at(-1)!.send('42')
  release()
  await settled()
  await app.see(/Mine\s*42/)
})

test('the length of the cart gives way to no older answer', async () => {
  const app = await openApp(pages.salonTab, { stored })
  // The first question is answered only at `arrive`, after the second has brought 88.
  const arrive = await answerLate(app.service, '/user/countShopping', {})
  askCartLines()
  app.service.answer('/user/countShopping', 88)
  askCartLines()
  await app.see(/线上商店\s*88/)
  arrive()
  await settled()
  await app.see(/线上商店\s*88/)
})

test('the tab bar shows what the cart holds and what is unread', async () => {
  const app = await openApp(pages.salonTab, {
    stored,
    before(service) {
      service.answer('/user/countShopping', 120)
      // 100 notices pass the limit of 99, while the 120 in the cart is shown in full.
      for (let sent = 0; sent < 100; sent++) notify(service.world, { to: 1001, kind: 'system', title: '通知' })
    },
  })
  await app.see(/线上商店\s*120\s*Mine\s*99/)
})

test('a guest who taps Mine is asked to sign in', async () => {
  const app = await openApp(pages.salonTab, { as: 'guest', stored })
  await app.tap('Mine')
  await app.at(pages.signIn)
})
