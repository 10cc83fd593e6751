/*
 * Runs the Show tab in a whole app against a simulated service and checks what the visible feed
 * shows and which pages of posts were asked for. `openTab` first brings the service's world into a
 * known state, then opens the tab; `feed`, `titles` and `asked` read the result. The tests change
 * `service.world` directly. They often open another page on top and come back, because the tab
 * takes up such changes when it is shown again.
 */
import { expect, test } from 'vitest'
import { deletePost, publishPost } from '@/api/posts'
import { storage } from '@/common/storage'
import { pages } from '@/components/pages'
import { found } from '@service/common/endpoint'
import type { LocalService } from '@service/index'
import { openApp, type TestApp, until } from '@tests/kit'

const clock = '2026-12-24 10:00'

/** Leaves seven posts of other people, the newest first, without comments. */
function trim({ world }: LocalService) {
  // No comments are left, so the only text a card can quote is what a test writes itself.
  world.comments = []
  // The first person is the reader in most tests, so his own posts go. Seven remain: a full first
  // page of five and a last page of two.
  world.posts = world.posts.filter(({ author }) => author !== world.people[0].id).slice(0, 7)
  // The number in a title is the post's place in the list, so an order can be read off the titles.
  world.posts.forEach((post, index) => Object.assign(post, { title: `动态${index + 1}号`, media: [] }))
}

/**
 * `before` is taken out of the settings so that it runs after `trim` instead of replacing it. The
 * rest is spread last and replaces a default as a whole: `stored: {}` also drops `shareBoot`.
 */
const openTab = ({ before, ...setting }: Parameters<typeof openApp>[1] = {}) =>
  openApp(pages.showTab, {
    clock,
    stored: { shareBoot: true },
    before(service: LocalService) {
      trim(service)
      before?.(service)
    },
    ...setting,
  })

/**
 * Both feeds are in the document, the hidden one within an `inert` element. Call this anew after
 * each change of tab, since a list kept from before may be the hidden one by then.
 */
const feed = (app: TestApp) =>
  [...app.screen.querySelectorAll<HTMLElement>('.overscroll-y-none')].find((each) => !each.closest('[inert]'))!

/**
 * Without a match the result is an empty list, not null, so `until` can go on comparing.
 */
const titles = (app: TestApp) => feed(app).innerText.match(/动态\d+号/g) ?? []

/**
 * Goes to the top first, so that the jump to the end is a movement even where the list already
 * stands there.
 */
async function scrollToEnd(app: TestApp) {
  const list = feed(app)
  list.scrollTop = 0
  list.dispatchEvent(new Event('scroll'))
  list.scrollTop = list.scrollHeight
  list.dispatchEvent(new Event('scroll'))
  await app.wait(300)
}

/**
 * The requests in the order sent, as pairs of type and page number. Here type 2 is the recommended
 * feed and type 1 that of followed people.
 */
const asked = (app: TestApp) =>
  app.sent('/appCircle/getAppPatList').map(({ type, pageNo }: { type?: number; pageNo?: number }) => [type, pageNo])

test('a guest sees the recommended posts; the followed ones ask him to sign in', async () => {
  const app = await openTab({ as: 'guest' })
  await app.see('动态1号')
  await app.tap('关注')
  await app.at(pages.firstSignIn)
})

test('the tab bar marks the entry that leads back to the community', async () => {
  const app = await openTab()
  const entry = await app.find('园区')
  expect(entry.ariaCurrent).toBe('page')
  await app.tap('园区')
  await app.at(pages.salonTab)
})

test('who follows nobody gets the first recommended posts from their end', async () => {
  let release = () => {}
  const app = await openTab({
    before(service) {
      service.world.people[0].follows.clear()
      // While this answer is held back, it is unknown whether he follows anybody, so the feed may
      // only say that nothing was shared.
      release = service.hold('/appUser/getMyFocus')
    },
  })
  await app.see('动态5号')
  await app.tap('关注')
  await app.see('关注的人还没有分享')
  await app.gone('你还没有关注的人')
  release()
  await app.see('为您推荐')
  // The first page holds posts 1 to 5 and is shown from its end.
  await until(() => expect(titles(app)).toEqual(['动态5号', '动态4号', '动态3号', '动态2号', '动态1号']))

  // Once he follows somebody, he reads what they share, from its beginning.
  feed(app).scrollTop = 200
  // This answer is never released: the followed posts have to show without it.
  app.service.hold('/appUser/getMyFocus')
  app.open(pages.signIn)
  app.service.world.posts.forEach(({ author }) => app.service.world.people[0].follows.add(author))
  app.back()
  await app.gone('为您推荐')
  await until(() => expect(titles(app)[0]).toBe('动态1号'))
  // The list was moved to 200 above, so 0 proves that it went back to its beginning.
  expect(feed(app).scrollTop).toBe(0)
})

test('the feed of followed people ends where the posts of others begin', async () => {
  const app = await openTab({
    before({ world }) {
      const [first, second, ...others] = world.posts
      const [me] = world.people
      me.follows = new Set([found(second).author])
      // Everything but the second post goes to person 20, whom the reader doesn't follow yet; that
      // leaves one title in the followed feed.
      for (const post of [first, ...others]) found(post).author = found(world.people[20]).id
    },
  })
  await app.tap('关注')
  await until(() => expect(titles(app)).toEqual(['动态2号']))
  await app.see('没有更多了')

  // Whom he follows elsewhere, he reads as soon as he comes back.
  app.open(pages.otherUser(found(app.service.world.people[20]).id))
  await app.see('宠主ID')
  await app.tap('关注')
  // Either label will do, as it depends on whether that person follows the reader too.
  await app.find(/已关注|已互关/)
  app.back()
  await until(() => expect(titles(app)[0]).toBe('动态1号'))
})

test('a feed goes on at its end until its last page', async () => {
  const app = await openTab()
  await app.see('动态5号')
  await scrollToEnd(app)
  await app.see('动态7号')
  await app.see('没有更多了')
  await scrollToEnd(app)
  // Opening loads page 1 of both feeds, and the first scroll adds page 2 of the visible one. That
  // page holds the last two of seven posts, so the second scroll asks for nothing.
  expect(asked(app)).toEqual([
    [2, 1],
    [1, 1],
    [2, 2],
  ])
})

test('a pull reloads its own feed and lets go after a second', async () => {
  const app = await openTab()
  await app.see('动态5号')
  await app.drag(feed(app), 0, 160)
  await app.wait(1000)
  // These two are the first loads of both feeds. The reload goes out only within the next 200 ms,
  // and for the pulled feed alone.
  expect(asked(app)).toHaveLength(2)
  await app.wait(200)
  await until(() => expect(asked(app).slice(2)).toEqual([[2, 1]]))
  expect(feed(app).style.transform).toBe('none')
})

test('a published post stands on top of the followed ones, if need be at the next show', async () => {
  const app = await openTab()
  await app.see('动态5号')
  app.open(pages.signIn)
  await publishPost({ title: '刚刚写好', text: '', labels: [], place: '', media: [] }).outcome
  // Lets the first attempt to load the new post fail. Its id stays in storage until a load
  // succeeds, so the next show can try again.
  app.service.refuse('/appCircle/postAppPatById')
  app.back()
  await until(() => expect(app.sent('/appCircle/postAppPatById')).toHaveLength(1))
  await app.wait(50)
  expect(feed(app).innerText).not.toContain('刚刚写好')

  app.open(pages.signIn)
  app.back()
  // Exactly one match: the post must not stand there twice when the feed itself brings it as well.
  await until(() => expect(feed(app).innerText.match(/刚刚写好/g)).toHaveLength(1))
})

test('a post deleted on its own page leaves every feed; an edited one shows as it is now', async () => {
  const app = await openTab({
    // All posts become the reader's own, so that he can delete and edit them.
    before: ({ world }) => world.posts.forEach((post) => (post.author = world.people[0].id)),
  })
  const [first, second] = app.service.world.posts
  await app.tap('关注')
  await until(() => expect(titles(app)[0]).toBe('动态1号'))
  app.open(pages.signIn)
  await deletePost(found(first).id).outcome
  await publishPost({ id: found(second).id, title: '动态99号', text: '', labels: [], place: '', media: [] }).outcome
  app.back()
  // Post 1 is deleted and post 2 has its new title, so post 3 follows directly.
  await until(() => expect(titles(app).slice(0, 2)).toEqual(['动态99号', '动态3号']))
  await app.tap('推荐')
  await until(() => expect(titles(app)).not.toContain('动态1号'))
})

test('a card says what is commented by now', async () => {
  const app = await openTab()
  const openPost = () => app.open(pages.post(found(app.service.world.posts[0]).id))
  openPost()
  await app.type('写评论', '沙发是我的')
  await app.tap('发送')
  // The comment's own menu shows that it was saved, so the way back doesn't overtake it.
  await app.find(/评论的更多操作/)
  app.back()
  await until(() => expect(feed(app).innerText).toContain('：沙发是我的'))
  openPost()
  await app.tap(/评论的更多操作/)
  await app.tap('删除')
  // This invitation shows that the only comment is gone.
  await app.see('占领该地')
  app.back()
  await until(() => expect(feed(app).innerText).not.toContain('沙发是我的'))
})

test('the guide is up until its first tap', async () => {
  const app = await openTab({ stored: {} })
  await app.tap(/知道了/)
  await app.gone('知道了')
  expect(storage.get('shareBoot')).toBe(true)
})
