/*
 * Drives the park pages through the whole app against a test service: finding, joining and leaving
 * parks, writing in them, searching their posts and reporting a founder. Each test opens its own
 * app. Several hold or refuse the joining request to look at the page between the tap and the
 * answer.
 */
import { expect, test } from 'vitest'
import { newItem, saveItem } from '@/api/writing'
import { storage } from '@/common/storage'
import { pages } from '@/components/pages'
import { openApp, settled, until } from '@tests/kit'

const joined = 301
const other = 302

test('a park is found by search, joined and read; leaving it again asks nothing', async () => {
  const app = await openApp(pages.parks)
  await app.see(/我加入的园区.*柯基短腿俱乐部/)
  await app.tap('搜索园区')
  await app.type('输入搜索的内容', '橘猫')
  ;((await app.find('输入搜索的内容')) as HTMLInputElement).form!.requestSubmit()
  await app.tap('加入橘猫重量级联盟')
  await app.find('已加入橘猫重量级联盟')
  expect(storage.get('parkHistory')).toEqual(['橘猫'])
  await app.tap(/^橘猫重量级联盟/)
  await app.see('本周称重打卡')
  await app.tap('已入园')
  await app.find('+ 入园')
})

test('joining in the overview shows in both lists, and goes again where it is refused', async () => {
  const app = await openApp(pages.parks)
  // Counts the pictures anew at each call, so that the strip can be compared before and after
  // joining.
  const strip = () => app.screen.querySelectorAll('section section:first-of-type img').length
  await app.see(/我加入的园区.*柯基短腿俱乐部/)
  await app.find('加入橘猫重量级联盟')
  // The count below is only a fair start once the page has stopped loading.
  await settled()
  const before = strip()
  // The refusal is spent on the first tap; the second one, to the same path, goes through.
  app.service.refuse('/appCircle/exitSonCircle')
  await app.tap('加入橘猫重量级联盟')
  await app.see('没有成功，请重试')
  expect(strip()).toBe(before)
  await app.tap('加入橘猫重量级联盟')
  await app.find('已加入橘猫重量级联盟')
  await until(() => expect(strip()).toBe(before + 1))
})

test('only members write; who joins goes on to the editor', async () => {
  const app = await openApp(pages.park(joined))
  await app.tap('在园区里发帖')
  await until(() => expect(app.route).toMatch(/postType=1&type=0&sonId=301.*isFrom=true/))

  app.open(pages.park(other))
  await app.tap('在园区里发帖')
  // With the answer held, the page already shows 已入园 but must stay on the park; the editor may
  // open only after join() lets the answer through.
  const join = app.service.hold('/appCircle/exitSonCircle')
  await app.tap('加入并发帖')
  await app.find('已入园')
  await settled(20)
  await app.at(pages.park(other))
  join()
  await until(() => expect(app.route).toMatch(/postType=1&type=0&sonId=302/))
  expect(app.sent('/appCircle/exitSonCircle')).toEqual([{ id: String(other) }])
  expect(app.route).not.toContain('isFrom')
  await app.tap('知道了')
  app.back()
  await app.find('已入园')
})

test('the words sent off stay in force for every order of the posts', async () => {
  const app = await openApp(pages.park(joined))
  await app.type('搜索你想知道的', '柴犬')
  await app.tap('热门')
  ;((await app.find('搜索你想知道的')) as HTMLInputElement).form!.requestSubmit()
  await app.see('柯基和柴犬能做朋友吗')
  await app.gone('周六下午柯基聚会')
  await app.tap('精华')
  // Looks at first pages only, since further pages of the same list would add entries that say
  // nothing about a new search or order.
  const asked = () =>
    app
      .sent('/appCircle/getSonCircleByIdList')
      .filter(({ pageNo }: { pageNo?: number }) => pageNo === 1)
      .map(({ type, condition }: { type?: number; condition?: string }) => [type, condition])
  // 热门 is tapped while 柴犬 is typed but not sent, so type 2 is first asked with an empty condition.
  // Sending the words asks type 2 again, and 精华 carries them on to type 3.
  await until(() =>
    expect(asked()).toEqual([
      [1, ''],
      [2, ''],
      [2, '柴犬'],
      [3, '柴犬'],
    ]),
  )
})

test('whoever has written in a park finds his post on top', async () => {
  const app = await openApp(pages.park(joined))
  await app.see('最新')
  // Leaves the list scrolled down, so that the last check can tell whether the new post has come
  // into view.
  await app.scroll('end')
  app.open(pages.about)
  const item = {
    ...newItem(),
    title: '短腿过河',
    body: { html: '<p>水</p>', text: '水', pictures: [] },
    parkId: joined,
  }
  await saveItem('parkPost', item, 'publish').outcome
  app.back()
  await until(() => expect(app.screen.querySelector('article')?.innerText).toContain('短腿过河'))
  expect(app.screen.querySelector('article')!.getBoundingClientRect().top).toBeGreaterThan(0)
})

test('the founder is reported, but not by himself', async () => {
  const app = await openApp(pages.park(other))
  await app.tap('更多')
  await app.tap('举报')
  await app.tap('广告、假货')
  const founder = app.service.world.people[3].id
  await app.at(pages.complaint({ of: 'person', id: founder, withPark: true }, 2))

  app.open(pages.park(joined))
  await app.tap('更多')
  // Waits for the open menu first; otherwise the missing 举报 would prove nothing.
  await app.see('微信好友')
  await app.gone('举报')
})
