/*
 * Collects what `notices.said` holds over a test and compares it with the texts expected, while
 * the focus shows where somebody reads on. Failed loads are made by refusing a path and ended by
 * healing it. `told` is shared by the tests and starts empty for each.
 */
import { beforeEach, expect, onTestFinished, test } from 'vitest'
import { watch } from 'vue'
import { pages } from '@/components/pages'
import { notices } from '@/platform/dialogs'
import { openApp, settled, toursSeen, until } from '@tests/kit'

/** What is told to whoever listens. */
let told: string[]
beforeEach(() => {
  told = []
  // `watch` returns its own stop function, which ends the listening with the test. `sync` catches
  // a text even if another replaces it at once. The same words are heard twice only if `said` has
  // changed in between.
  onTestFinished(
    watch(
      () => notices.said,
      (text) => text && told.push(text),
      { flush: 'sync' },
    ),
  )
})
/**
 * The whole list is compared, so each call repeats what was heard before, in order, and an extra
 * notice fails it.
 */
const hear = (...texts: string[]) =>
  until(() => expect(told).toEqual(texts.map((text) => expect.stringContaining(text))))

/** What he is at on the page. */
const place = () => document.querySelector('.page :focus')?.textContent

test.each([
  ['a record', pages.addresses, '/order/getAddressList', '重试', '苏妈妈'],
  ['a list', pages.letters, '/appUser/getAppChatList', /点这里重试/, '三花大王'],
  ['a part of a page', pages.store(1), '/appStore/getStoreItemList', /点这里重试/, '造型修剪'],
])('whoever listens hears each time that %s is lost, and then is where it comes', async (_, page, path, again, row) => {
  const app = await openApp(pages.about)
  // Refused until `heal`, so the first retry must be announced as lost once more.
  app.service.refuse(path, { always: true })
  app.open(page)
  await hear('没有加载出来')
  await app.tap(again)
  await hear('没有加载出来', '没有加载出来')
  app.service.heal(path)
  await app.tap(again)
  await app.see(row)
  await until(() => expect(place()).toContain(row))
})

test('whoever asks for more reads on with the first row that comes', async () => {
  const path = '/goods/getNormalGoods'
  const app = await openApp(pages.shoppingTab, { stored: toursSeen })
  await app.find(/已兑换/)
  await settled()
  app.service.refuse(path)
  app.scroll('end')
  await app.find(/点这里重试/)
  // The last row before the retry; the focus must land on the one right behind it.
  const last = [...app.screen.querySelectorAll('button')]
    .filter(({ textContent }) => /已兑换/.test(textContent))
    .at(-1)!
  await app.tap(/点这里重试/)
  await until(() => expect(place()).toContain('已兑换'))
  expect(document.activeElement!.previousElementSibling!.contains(last)).toBe(true)
})

test('each tab without a row says so', async () => {
  const app = await openApp(pages.favourites, { as: 1 })
  await hear('还没有收藏商品')
  await app.tap('店铺')
  // The first tab's words are still in the list, and the second tab adds its own.
  await hear('还没有收藏商品', '还没有收藏店铺')
})
