/*
 * Opens the salon tab in the running app and checks what its columns show while answers come late,
 * fail or are overtaken, and after something has changed on another page. `openTab` sets the
 * stage, `titles` reads the rows of the column in front, and `orders` tells which lists of posts
 * were requested. What has to hold for the very first load is arranged in `before`; later changes
 * go straight into the service's world or through the app's own calls.
 */
import { expect, test } from 'vitest'
import { askForHelp, deleteItem } from '@/api/items'
import { turnBlock } from '@/api/people'
import { publishPost } from '@/api/posts'
import { storage } from '@/common/storage'
import { pages } from '@/components/pages'
import { openSalon } from '@/components/salonColumns'
import { found } from '@service/common/endpoint'
import type { LocalService } from '@service/index'
import { openApp, settled, type TestApp, until } from '@tests/kit'

/**
 * A day in December, as the guest's test looks for 12月宠物节日.
 */
const clock = '2026-12-24 10:00'

function openTab({ stored, ...setting }: Parameters<typeof openApp>[1] = {}) {
  // `stored` is merged, so a test can add a kept list without bringing back the tour. The rest
  // comes last and wins: `clock: undefined` takes the fixed clock away.
  return openApp(pages.salonTab, { clock, stored: { salonBoot: true, ...stored }, ...setting })
}

const keptPost = {
  id: 1,
  title: '上次看到这里',
  value: '',
  labels: '',
  urls: [],
  createTime: '昨天',
  createUser: { userId: 1002, name: '三花大王', portraitImage: '', decorationImage: '', isVip: 0 },
  giveList: { total: 0, userList: [] },
  collectionList: { total: 0 },
  replyList: { total: 0, data: [] },
}

/**
 * Columns that aren't in front lie within something inert, so the first one outside is the one the
 * reader sees.
 */
const column = (app: TestApp) =>
  [...app.screen.querySelectorAll<HTMLElement>('.overscroll-y-none')].find((each) => !each.closest('[inert]'))!

/**
 * Without a column in front the list is empty rather than an error, so `until` can go on asking.
 */
const titles = (app: TestApp) =>
  Array.from(column(app)?.querySelectorAll('article .line-clamp-2.font-bold') ?? [], (title) =>
    title.textContent!.trim(),
  )

/** The numbers of the orders in which posts were asked for. */
const orders = (app: TestApp) => app.sent('/appCircle/getAppPatList').map(({ type }: { type?: number }) => type)

test('a guest wanders through the columns; only what he does asks him to sign in', async () => {
  const app = await openTab({ as: 'guest' })
  for (const [name, shown] of [
    ['宠界动态', '最新动态'],
    ['种个草啦', '最新种草'],
    ['宠物研究所', '12月宠物节日'],
    ['求个助', '悬赏'],
  ] as const) {
    await app.tap(name)
    await until(() => expect(column(app).innerText).toContain(shown))
  }
  await app.tap('种个草啦')
  await until(() => expect(titles(app).length).toBeGreaterThan(1))
  await app.tap(/^撒狗粮 \d/)
  await app.at(pages.signIn)
})

test('the newest posts are kept for the next start, but not those of the first load', async () => {
  const app = await openTab()
  await until(() => expect(titles(app).length).toBeGreaterThan(0))
  // Nothing has been chosen or refreshed yet, and posts are kept only from then on.
  expect(storage.get('showList')).toBeUndefined()
  // Choosing the newest counts as a choice although they stand there already, because no order was
  // set before; so they load again and are kept.
  await app.tap('最新发布')
  await until(() => expect(JSON.parse(storage.get('showList')!)).toHaveLength(5))
})

test('what was kept stands there before the service answers', async () => {
  // Never released, so the title can come only from storage.
  const before = (service: LocalService) => void service.hold('/appCircle/getAppPatList')
  const app = await openTab({ stored: { showList: JSON.stringify([keptPost]) }, before })
  await until(() => expect(titles(app)).toEqual([keptPost.title]))
})

test('what can not be read counts as nothing kept', async () => {
  const app = await openTab({ stored: { showList: '{"broken' } })
  await until(() => expect(titles(app).length).toBeGreaterThan(0))
})

test('the other columns load although the first is refused', async () => {
  const app = await openTab({
    before(service) {
      // The posts and then the news fail, and the columns load one after another. An error that
      // got out of either would leave the questions unloaded.
      service.refuse('/appCircle/getAppPatList')
      service.drop('/appCircle/getAppCircleList')
    },
  })
  await app.tap('求个助')
  await until(() => expect(titles(app).length).toBeGreaterThan(1))
})

test('of two quick choices the last one stands there, whichever answer comes last', async () => {
  const app = await openTab()
  await until(() => expect(titles(app).length).toBeGreaterThan(0))
  // Only the next request is held, the one for 热门; the one for 最新发布 overtakes it.
  const release = app.service.hold('/appCircle/getAppPatList')
  await app.tap('热门')
  await app.tap('最新发布')
  const newest = found(app.service.world.posts[0])
  await until(() => expect(titles(app)[0]).toBe(newest.title))
  release()
  // Gives the late answer time to do its harm.
  await app.wait(50)
  expect(titles(app)[0]).toBe(newest.title)
  // 3 for the first load, 1 for the hottest, 3 for the newest.
  expect(orders(app)).toEqual([3, 1, 3])
})

test('who follows nobody is told so once that is known', async () => {
  const app = await openTab({
    before({ world }) {
      world.people[0].follows.clear()
      // His own posts go as well, so that nothing is left to fill the column.
      world.posts = world.posts.filter(({ author }) => author !== world.people[0].id)
    },
  })
  // The empty list arrives while the number of the followed is still held, and an empty list alone
  // doesn't prove that he follows nobody.
  const release = app.service.hold('/appUser/getMyFocus')
  await app.tap('关注')
  await until(() => expect(orders(app)).toContain(0))
  await app.wait(50)
  await app.gone('你还没有关注的人')
  release()
  await app.see('你还没有关注的人')

  app.open(pages.signIn)
  const post = found(app.service.world.posts[0])
  // Changed in the service alone, so the tab learns of it only by asking anew on its return.
  app.service.world.people[0].follows.add(post.author)
  app.back()
  await until(() => expect(titles(app)).toContain(post.title))
})

test('a guest isn’t told that he follows nobody', async () => {
  const app = await openTab({ as: 'guest' })
  await app.tap('关注')
  await app.see('登录后，你关注的人的分享都在这里')
  await app.tap('去登录')
  await app.at(pages.signIn)
})

test.each([
  ['the newest posts load anew', undefined],
  ['among the hottest it stands on top', '热门'],
])('a published post brings its column to the front: %s', async (_, chip) => {
  const app = await openTab()
  await until(() => expect(titles(app).length).toBeGreaterThan(0))
  if (chip) await app.tap(chip)
  await until(() => expect(titles(app).length).toBeGreaterThan(0))
  // Scrolled down and then left for another column, so that the new post has to bring back both
  // the column and its top.
  column(app).scrollTop = 900
  await app.tap('求个助')
  app.open(pages.signIn)
  await publishPost({ title: '刚刚写好', text: '真好', labels: [], place: '', media: [] }).outcome
  app.back()
  await until(() => expect(titles(app)[0]).toBe('刚刚写好'))
  await until(() => expect(column(app).scrollTop).toBe(0))
})

test('a new question stands on top of its column, once', async () => {
  const app = await openTab()
  await app.tap('求个助')
  await until(() => expect(titles(app).length).toBeGreaterThan(1))
  app.open(pages.signIn)
  await askForHelp({ title: '它为什么盯着墙看', text: '每晚十点准时。', bounty: '', pictures: [] }).outcome
  app.back()
  await until(() => expect(titles(app)[0]).toBe('它为什么盯着墙看'))
  // The question could come in twice, once as just written and once with the service's list.
  expect(new Set(titles(app)).size).toBe(titles(app).length)
})

test('what happens on an item page shows on its row; a deleted one leaves, and what a blocked person wrote', async () => {
  const app = await openTab({
    // The cards take no taps until a scroll has ended.
    clock: undefined,
    before: ({ world }) => {
      // The newest post becomes the reader's own, which he can delete; all others go to the second
      // person, so that blocking him empties the column.
      const seeding = world.items.filter(({ kind }) => kind === 'seeding').sort((one, other) => other.time - one.time)
      seeding.forEach((item, index) => (item.author = world.people[index ? 1 : 0].id))
    },
  })
  openSalon('seeding')
  await settled()
  await until(() => expect(titles(app).length).toBeGreaterThan(1))
  const [first] = titles(app)
  const likes = async () => Number((await app.find(/^撒狗粮 \d/)).textContent)
  const before = await likes()

  await app.tap(new RegExp(`^${first}`))
  await app.tap(/^撒狗粮 \d/)
  app.back()
  // The tap may give a like or take one back, so only the distance of one counts.
  await until(async () => expect(Math.abs((await likes()) - before)).toBe(1))

  await deleteItem(app.service.world.items.find(({ title }) => title === first)!.id).outcome
  await until(() => expect(titles(app)).not.toContain(first))

  await turnBlock(1002)
  await until(() => expect(titles(app)).toEqual([]))
})

test('after a start without network a pull brings what stands around the lists', async () => {
  // Only the first request for the banners is lost; the pull asks for them again.
  const app = await openTab({ before: (service) => service.drop('/appCircle/getMarketingList') })
  await until(() => expect(titles(app).length).toBeGreaterThan(0))
  const banner = () => app.screen.querySelector('[alt="社区共建计划"]')
  expect(banner()).toBeNull()
  await app.drag(column(app), 0, 160)
  await app.wait(1200)
  await until(() => expect(banner()).toBeTruthy())
})
