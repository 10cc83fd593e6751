/*
 * Runs the page of a single item, such as a news item, a park post or a help question, against the
 * local service. Most tests open it on top of another page through openItem, so that leaving it
 * can be seen by the route. Every question is answered with yes beforehand. Several tests hold,
 * refuse or lose an answer, to tell what the page shows before the service has spoken from what it
 * shows after.
 */
import { beforeEach, expect, test } from 'vitest'
import { itemContent } from '@/api/items'
import { isDeleted, latest } from '@/api/memory'
import { pages } from '@/components/pages'
import { confirm } from '@/platform/dialogs'
import { open, scrollPageTo } from '@/platform/navigation'
import type { ItemKind } from '@/rules/itemKinds'
import { found } from '@service/common/endpoint'
import type { LocalService } from '@service/index'
import { openApp, until } from '@tests/kit'

const clock = '2026-12-24 10:00'
const news = 8001
const parkPost = 8008
const ownQuestion = 8070
const solvedQuestion = 8074

// Agrees to each question and runs its action, if it has one. It is set again before each test, so
// a test may put another answer in its place.
beforeEach(() => void confirm.answer(async ({ action }) => action?.() ?? true))

/** Opens the item on top of another page. */
async function openItem(id: number, kind: ItemKind, setting = {}) {
  const app = await openApp(pages.threePartyAgreement, { clock, ...setting })
  open(pages.item({ id, kind }))
  // The button stands for a loaded item: a test that began earlier could look for things that are
  // not there yet.
  await app.find('撒狗粮')
  return app
}

// Each row names the author, the one action he is offered and the one he must not find. For the
// news item these are 编辑 and 删除, for the question the other way round.
test.each([
  ['of a news item may edit it', news, 'news', 14, '编辑', '删除'],
  ['of a help question may delete it', ownQuestion, 'question', 0, '删除', '编辑'],
] as const)('the author %s, no more', async (_, id, kind, author, offered, missing) => {
  const app = await openItem(id, kind, { as: author })
  await app.tap('更多')
  await app.wait(400)
  await app.see(offered)
  await app.gone(missing)
})

test('the asker adopts an answer: it is marked once the service has accepted, and lists know', async () => {
  const app = await openItem(ownQuestion, 'question')
  await app.see('待解决')
  const release = app.service.hold('/appCircle/circleSolve')
  await app.tap('采纳')
  await until(() => expect(app.sent('/appCircle/circleSolve')).toHaveLength(1))
  // Neither is it marked yet, nor is another one offered.
  await app.gone('采纳')
  release()
  await app.see(/已解决.*已采纳/)
  // Lists read the item from the shared memory, not from this page. The fallback is false, so a
  // true can only come from what the page has stored there.
  expect(latest(itemContent(ownQuestion), { isSolved: false }).isSolved).toBe(true)
})

test('a new answer to a solved question stands behind the adopted one', async () => {
  const app = await openItem(solvedQuestion, 'question')
  await app.see(/已采纳/)
  await app.type('写评论', '谢谢分享')
  await app.tap('发送')
  // The pattern spans both, so it fits only if the adopted answer comes before the new one.
  await app.see(/已采纳.*谢谢分享/)
})

test('an item is left once the service has deleted it, also where its answer was lost', async () => {
  const app = await openItem(parkPost, 'parkPost')
  const remove = async () => {
    await app.tap('更多')
    await app.wait(400)
    await app.tap('删除')
    await app.wait(400)
  }
  app.service.refuse('/appCircle/deleteMyCircle')
  await remove()
  await app.see('没有删除成功，请重试')
  // As long as nobody can say whether it is gone, it is still there.
  app.service.drop('/appCircle/deleteMyCircle')
  // Here the lookup fails as well as the deletion, so the page can't find out what became of the
  // item and must not treat it as deleted.
  app.service.drop('/appUser/getMyCircleShare', { always: true })
  await remove()
  await app.see('网络出错，请重试')
  // The next try depends on this lookup, because the answer to the deletion itself will be
  // missing.
  app.service.heal('/appUser/getMyCircleShare')
  expect(isDeleted(itemContent(parkPost))).toBe(false)
  // This time the service does delete the item and only its answer is lost, so the page has to
  // leave.
  app.service.lose('/appCircle/deleteMyCircle')
  await remove()
  await app.at(pages.threePartyAgreement)
})

test('the video of an item stands on its page, whatever pictures come before it', async () => {
  const url = '/content/videos/wolf_bicycle.webm'
  const app = await openItem(parkPost, 'parkPost', {
    before({ world }: LocalService) {
      const { media } = found(world.items.find(({ id }) => id === parkPost))
      media.push({ type: 2, url })
      // Makes sure that a picture really comes first; otherwise the test would pass without trying
      // anything.
      expect(media[0]?.type).toBe(1)
    },
  })
  await app.tap('播放视频')
  expect(app.route).toContain(encodeURIComponent(url))
})

test("in the web build the page's own bar stays in reach below the banner", async () => {
  const app = await openApp(pages.item({ id: news, kind: 'news' }), { clock, on: 'web' })
  await app.tap('更多')
  await app.wait(400)
  await app.see('微信好友')
})

test('the name of the origin comes into the title bar as the page scrolls', async () => {
  const app = await openItem(news, 'news')
  // Splitting at the name gives one piece more than there are names: two names make three pieces.
  // innerText leaves out what isn't displayed, so the name counts in the bar only once it shows
  // there.
  const names = () => app.screen.innerText.split('Lunoria编辑部').length - 1
  await until(() => expect(names()).toBe(1))
  scrollPageTo(120, 0)
  await until(() => expect(names()).toBe(2))
  const chips = [...app.screen.querySelectorAll<HTMLElement>('header span')]
  chips.find(({ innerText }) => innerText === 'Lunoria编辑部')!.click()
  // The editorial office has no page of its own to go to, so the tap must leave the reader where
  // he is.
  await app.at(pages.item({ id: news, kind: 'news' }))
})

test('a tap on the origin in the title bar leads there, and not back', async () => {
  const app = await openItem(parkPost, 'parkPost')
  await app.find(/的评论的更多操作/)
  // The scrolling is repeated with each try, since the page may grow after it has reached its end.
  await until(() => {
    app.scroll('end')
    expect(app.screen.textContent).toContain('柯基短腿俱乐部')
  })
  await app.tap('柯基短腿俱乐部')
  expect(app.route).toMatch('/pages/salon/zoo_info/zoo_info?id=')
})
