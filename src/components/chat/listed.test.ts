/*
 * Runs the app through the test kit to check that chat lists show the user's own doings before the
 * service confirms them. Requests are held back, something is done in a chat, and the list is read
 * on the way back. The holds must be set before the step that sends the request.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { openApp, settled, until } from '@tests/kit'

test.each([
  [pages.letters, '/exchange/sendOne'],
  [pages.groups, '/exchange/sendGroupMessage'],
  [pages.consultations, '/exchange/sendOne'],
])('who comes back to %s finds on top what he has just written, and it stays there', async (list, path) => {
  const app = await openApp(list)
  const rows = () => [...app.screen.querySelectorAll<HTMLElement>('.page:not([inert]) li')]
  await until(() => expect(rows().length).toBeGreaterThan(1))
  await settled()
  const release = app.service.hold(path)
  // The last of several rows is opened, so finding it on top later means that it has moved.
  rows().at(-1)!.querySelector('button')!.click()
  await app.type('输入消息', '马上到\n')
  await until(() => expect(app.sent(path)).toHaveLength(1))
  app.back()
  await app.at(list)
  const isOnTop = () => expect(rows()[0]?.textContent).toMatch(/刚刚马上到/)
  // The list is asked for anew, and doesn't know it yet.
  await until(isOnTop)
  await settled()
  isOnTop()
  release()
  await settled()
  // With the answer in, the message is no longer under way: lastUnderWay stops supplying it, and
  // the row must keep its place without that.
  isOnTop()
})

test('the message centre no longer counts what was just read, before it is asked again', async () => {
  const app = await openApp(pages.messageCentre)
  await app.find('私信3')
  const releases = Array.from({ length: 9 }, () => app.service.hold('/appUser/getAppMessage'))
  await app.tap('私信3')
  await app.tap(/三花大王/)
  await app.find('输入消息')
  app.back()
  await app.at(pages.letters)
  app.back()
  await app.find('私信1')
  releases.forEach((release) => release())
})
