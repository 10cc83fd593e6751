/*
 * Holds back requests on four kinds of waiting and checks that the person still gets what he waits
 * for. Each case opens its page while its first request hangs, then gets a second try: by a tap on
 * `again`, or from the app itself where there is none. With one request held the second try goes
 * through; with two, the first one's late answer has to do.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { found } from '@service/common/endpoint'
import { openApp, type TestApp, until } from '@tests/kit'
import { patience } from './patience'

/** What people wait for, and what they find once it is there. Where nothing offers another try, the app makes one. */
const waits = [
  {
    name: 'a record',
    on: pages.addresses,
    path: '/order/getAddressList',
    again: '重试',
    finds: '苏妈妈',
  },
  {
    name: 'a list',
    on: pages.letters,
    path: '/appUser/getAppChatList',
    again: '没有加载出来，点这里重试',
    finds: /三花大王.*没有更多了/,
  },
  {
    name: 'a chat',
    on: pages.chat({ userId: 1002, name: '三花大王' }),
    path: '/appUser/getAppChatBySendUser',
    finds: /\d:\d\d/,
  },
  {
    name: 'what a button has to know first',
    as: 4,
    on: pages.redeem,
    path: '/appStore/editCancelStore',
    begin: async (app: TestApp) => {
      await app.type('核销码', '12')
      await app.tap('核销')
    },
    finds: '该核销码无效',
  },
]

async function begin({ as, on, path, begin, again }: (typeof waits)[number], tries: number) {
  const app = await openApp(pages.about, { as })
  Object.assign(patience, { questions: 300, silence: 200 })
  // Held before the page opens, or its first request would be answered straight away.
  const releases = Array.from({ length: tries }, () => app.service.hold(path))
  app.open(on)
  await begin?.(app)
  if (begin) await app.see('网络较慢，还在等待结果')
  if (again) await app.tap(again)
  return { app, releases }
}

test.each(waits)('where the connection hangs, another try brings $name', async (wait) => {
  const { app, releases } = await begin(wait, 1)
  await app.see(wait.finds)
  releases.forEach((release) => release())
  await until(() => expect(app.service.held).toBe(0))
})

test.each(waits)('$name counts however late it comes, also after another try', async (wait) => {
  const { app, releases } = await begin(wait, 2)
  await until(() => expect(app.service.held).toBe(2))
  // Both tries hang by now, and only the first is let go.
  found(releases[0])()
  await app.see(wait.finds)
  // The other try is still unanswered, so what was just seen came from the first.
  expect(app.service.held).toBe(1)
  releases.forEach((release) => release())
  await until(() => expect(app.service.held).toBe(0))
})
