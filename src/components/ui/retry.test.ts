/*
 * Refuses a request, retries it from the page, and follows what is announced and where the focus
 * goes. Announcements are read from live regions in the document, and the focus from the element
 * that holds it. The tests cover a first load that is lost, a further load that is lost, and lists
 * without rows.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { openApp, settled, toursSeen, until } from '@tests/kit'

/** What stands on the page where whoever listens is told what changes. */
const hear = (text: string) =>
  until(() => {
    // Pages that are inert are left out, so words on a covered page don't count.
    const told = [...document.querySelectorAll('.page:not([inert]) :is([aria-live=polite], [role=status])')]
    expect(told.map(({ textContent }) => textContent).join('\n')).toContain(text)
  })
const beAt = (text: RegExp) =>
  until(() => expect(document.querySelector('.page :focus')?.textContent.trim()).toMatch(text))

test.each([
  ['a record', pages.addresses, '/order/getAddressList', '重试', /^苏禾/],
  ['a list', pages.letters, '/appUser/getAppChatList', /点这里重试/, /^2条未读三花大王/],
  ['a part of a page', pages.store(1), '/appStore/getStoreItemList', /点这里重试/, /^服务预约精致洗护/],
])('whoever listens hears that %s is lost, and goes on with what comes', async (_, page, path, again, first) => {
  const app = await openApp(pages.about)
  // With `always` the first retry is lost as well, and the focus must then be on the message. Only
  // after `heal` does the second retry bring the rows.
  app.service.refuse(path, { always: true })
  app.open(page)
  await hear('没有加载出来')
  await app.tap(again)
  await beAt(/^(服务预约)?没有加载出来/)
  app.service.heal(path)
  await app.tap(again)
  await beAt(first)
})

test.each([
  ['', pages.shoppingTab, '/goods/getNormalGoods', /已兑换/],
  [', also where something follows the list', pages.showTab, '/appCircle/getAppPatList', /撒狗粮/],
])('whoever asks for more reads on with the first row that comes%s', async (_, page, path, row) => {
  const app = await openApp(page, { stored: toursSeen })
  const list = (await app.find(row)).closest<HTMLElement>('.overflow-y-auto')!
  await settled()
  // Without `always`, the retry below succeeds with no `heal`.
  app.service.refuse(path)
  app.scroll('end', list)
  await app.find(/点这里重试/)
  // Taken before the retry, to mark where the old rows end.
  const last = [...app.screen.querySelectorAll('button')].filter(({ textContent }) => row.test(textContent)).at(-1)!
  await app.tap(/点这里重试/)
  await beAt(row)
  // The focused row comes directly after the old last one, so no new row has been skipped.
  expect(document.activeElement!.previousElementSibling!.contains(last)).toBe(true)
})

test('each tab without a row says so', async () => {
  const app = await openApp(pages.favourites, { as: 1 })
  await hear('还没有收藏商品')
  await app.tap('店铺')
  await hear('还没有收藏店铺')
})
