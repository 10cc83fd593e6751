/*
 * Runs the search page through typed words, hot words and suggestions, and checks the requests,
 * the results and the history kept in storage. Words are sent by submitting the form, as the enter
 * key would do it, while suggestions and hot words are sent by a tap. What has been typed since
 * and what was last searched are kept apart, and several tests turn on that difference. The
 * searches of the salon and of the parks share one test.
 */
import { expect, test } from 'vitest'
import { storage } from '@/common/storage'
import { pages } from '@/components/pages'
import { confirm } from '@/platform/dialogs'
import { openApp, type TestApp, until } from '@tests/kit'

const openSearch = (showHistory: string[] = []) => openApp(pages.showSearch, { stored: { showHistory } })

async function search(app: TestApp, words: string) {
  await app.type('输入搜索的内容', words)
  const field = (await app.find('输入搜索的内容')) as HTMLInputElement
  // Unlike submit(), requestSubmit() fires the submit event, which a handler on the page needs in
  // order to run.
  field.form!.requestSubmit()
}

/**
 * The words of each search for posts so far, in the order in which they were sent.
 */
const conditions = (app: TestApp) =>
  app.sent('/appCircle/getAppPatList').map(({ condition }: { condition?: string }) => condition)

test('typed words go first in the history as they are, blanks included; no words search nothing', async () => {
  const app = await openSearch(['柯基', '猫 ', '洗澡'])
  await search(app, '')
  await search(app, '猫 ')
  await app.see(/人撒狗粮/)
  expect(conditions(app)).toEqual(['猫 '])
  // 猫 with its blank moves from the second place to the first and isn't entered twice. The empty
  // search left no trace, neither here nor among the requests.
  expect(storage.get('showHistory')).toEqual(['猫 ', '柯基', '洗澡'])
})

test('a hot word enters the results and the history with its answer', async () => {
  const app = await openSearch()
  app.service.refuse('/appCircle/getAppPatList')
  await app.tap('露营')
  await until(() => expect(conditions(app)).toEqual(['露营']))
  await app.see('大家都在搜')
  // A refused search must not get into the history, and the start view with its hot words stays.
  expect(storage.get('showHistory')).toEqual([])
  await app.tap('露营')
  await app.see(/人撒狗粮/)
  expect(storage.get('showHistory')).toEqual(['露营'])
})

test('a suggestion is searched; leaving leads over the start view', async () => {
  const app = await openApp(pages.salonTab)
  app.open(pages.showSearch)
  await app.type('输入搜索的内容', '老年')
  await app.tap('老年犬')
  await app.see(/老周和他的老黄/)
  // The first 取消 only leaves the results; it takes a second one to leave the page.
  await app.tap('取消')
  await app.see('大家都在搜')
  await app.tap('取消')
  await app.at(pages.salonTab)
})

test('each time the end of the page is reached brings the next results for the words that were searched', async () => {
  const app = await openSearch()
  await search(app, '的')
  await app.see(/人撒狗粮/)
  // Typed but not submitted, so the next pages must still be asked for with 的.
  await app.type('输入搜索的内容', '了')
  const asked = { condition: '的', pageSize: 10, type: 3 }
  for (const pageNo of [2, 3])
    await until(() => {
      // Scrolls again with each try, because every page of results moves the end further down.
      app.scroll('end')
      expect(app.sent('/appCircle/getAppPatList').at(-1)).toMatchObject({ ...asked, pageNo })
    })

  // Another tab looks for what stands in the field by now.
  await app.type('输入搜索的内容', '黑猫警')
  await app.tap('用户')
  await until(() => expect(app.sent('/appUser/searchPerson')).toMatchObject([{ condition: '黑猫警' }]))
})

test('a suggestion on the users tab looks for posts, and for people in view', async () => {
  const app = await openSearch()
  await search(app, '黑猫')
  await app.tap('用户')
  await app.see('黑猫警长')
  await app.type('输入搜索的内容', '柯基')
  await app.tap('柯基')
  // The tap on a suggestion looks for posts even though the users tab is open. The people found
  // for 黑猫 must make way too, as the checks below show.
  await until(() => expect(conditions(app)).toEqual(['黑猫', '柯基']))
  await app.gone('黑猫警长')
  await app.see('没有找到这个用户')
})

test.each([
  ['posts', pages.showSearch, '/appCircle/getAppPatList', /人撒狗粮/],
  ['posts from the salon', pages.salonSearch, '/appCircle/getAppPatList', /人撒狗粮/],
  ['parks', pages.parkSearch, '/appCircle/getSonCircleList', /园区简介/],
])('%s that were found for an older word are out of reach', async (_, page, path, found) => {
  const app = await openApp(page)
  await search(app, '柯基')
  await app.see(found)
  const answer = app.service.hold(path)
  await search(app, '猫')
  // The answer for the new word is still held, so the old results have to go with the search and
  // not with its answer.
  await app.gone(found)
  answer()
  await app.see(found)
})

test('people are found by name and followed with the answer', async () => {
  const app = await openSearch()
  await search(app, '黑猫')
  await app.tap('用户')
  const follow = await app.find(/^(关注|已关注|已互关)$/)
  // The label at the start depends on who follows whom, so the test only asks that it changes.
  const before = follow.innerText
  await app.tap(before)
  await until(() => expect(follow.innerText).not.toBe(before))
  await app.tap(/^黑猫警长/)
  expect(app.route).toMatch('/pages/mine/Other_users/Other_users?id=')
})

test('the history is cleared after a question', async () => {
  // Only says yes and runs no action, so the clearing has to follow from the answer itself.
  confirm.answer(async () => true)
  const app = await openSearch(['柯基'])
  await app.tap('删除搜索历史')
  await app.gone('搜索历史')
  expect(storage.get('showHistory')).toEqual([])
})
