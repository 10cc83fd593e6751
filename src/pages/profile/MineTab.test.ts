/*
 * Runs the Mine tab for guests, for the signed-in person and for doctors, with the service's world
 * prepared before the app opens. `openTab` and `keepPosts` set the scene, and `titles` reads the
 * posts back in screen order. Many tests change data while another page covers the tab or directly
 * at the service, then check that the tab catches up when it returns.
 */
import { expect, test } from 'vitest'
import { deletePost, publishPost } from '@/api/posts'
import { personChanges } from '@/common/changes'
import { storage } from '@/common/storage'
import { pages } from '@/components/pages'
import { addClaim } from '@service/subjects/claims'
import { found } from '@service/common/endpoint'
import { openApp, type TestApp, until } from '@tests/kit'
import { askAs } from '@tests/service'

/**
 * A `stored` in the setting replaces the default one whole, so a test that passes its own must
 * repeat `mineBoot` unless it wants the tour.
 */
const openTab = (setting: Parameters<typeof openApp>[1] = {}) =>
  openApp(pages.mineTab, { stored: { mineBoot: true }, ...setting })

/** Leaves the first person with this many posts, the newest first. */
function keepPosts(count: number) {
  return ({ world }: TestApp['service']) => {
    world.posts = world.posts.slice(0, count)
    // Times fall by one per index, so 第1条 is the newest. The numbered titles are what `titles`
    // looks for.
    world.posts.forEach((post, index) => {
      Object.assign(post, { author: world.people[0].id, title: `第${index + 1}条`, media: [], time: 1e12 - index })
    })
  }
}

/**
 * A global match gives null when nothing is found, hence the empty list.
 */
const titles = (app: TestApp) => app.screen.innerText.match(/第\d+条/g) ?? []

test('a guest is asked to sign in, and nothing is asked about him', async () => {
  // The stored `isDoctor` is left over from somebody signed in; the tab must turn it to false for
  // a guest.
  const app = await openTab({ as: 'guest', stored: { mineBoot: true, isDoctor: true } })
  await app.at(pages.signIn)
  app.back()
  await app.see('登录/注册')
  await app.see('中国')
  await app.scroll('end')
  expect(storage.get('isDoctor')).toBe(false)
  for (const path of ['/appUser/getUserMessage', '/appUser/getMyShare']) expect(app.sent(path)).toEqual([])
})

test('who signs in after a guest finds his own record and posts', async () => {
  const app = await openTab({ as: 'guest', before: keepPosts(2) })
  const [person] = app.service.world.people
  app.service.world.tokens.set('new', person)
  storage.set('token', 'new')
  storage.set('userId', person.id)
  // Raised last: whoever reacts to the change must already find the new token and user id in
  // storage.
  personChanges.value++
  app.back()
  await app.see(person.name)
  await app.scroll('end')
  await until(() => expect(titles(app)).toEqual(['第1条', '第2条']))
})

test('posts begin with three; their end brings the first ten, then the rest', async () => {
  const app = await openTab({ before: keepPosts(12) })
  await app.see('第1条')
  await app.scroll('end')
  await app.see('第4条')
  await app.scroll('end')
  await app.see('第12条')
  // Page 2 of ten starts at the eleventh post, so it cannot follow a first page of three. Page 1
  // is therefore asked again with ten, and of the 12 posts the last two come with page 2.
  expect(app.sent('/appUser/getMyShare')).toMatchObject([
    { pageNo: 1, pageSize: 3 },
    { pageNo: 1, pageSize: 10 },
    { pageNo: 2, pageSize: 10 },
  ])
})

test('a post is made private, though the answer is lost, then deleted; others never see it', async () => {
  const app = await openTab({ before: keepPosts(2) })
  // The service carries the change out but its answer is lost, and the page must still end up
  // showing the post as private.
  app.service.lose('/appUser/editMyShareStatus')
  await app.tap('设置这条Show')
  await app.tap('私密')
  await app.see('仅自己可见')
  // Kept before the deletion, because `posts[0]` is a different post afterwards.
  const post = found(app.service.world.posts[0])
  expect(post.isPrivate).toBe(true)

  await app.tap('设置这条Show')
  await app.find('公开')
  await app.tap('删除')
  await until(() => expect(titles(app)).toEqual(['第2条']))
  await until(() => expect(app.service.world.posts).not.toContain(post))
})

test('who may see a post is as the service has told last, whichever phone has changed it', async () => {
  const app = await openTab({ before: keepPosts(2) })
  const { id } = found(app.service.world.posts[0])
  async function hide(place: number) {
    await app.tap('设置这条Show', place)
    await app.tap('私密')
    await app.see('仅自己可见')
  }
  await hide(0)
  // The same person asks the service directly, as from another phone, so what the app remembers of
  // its own change is now out of date.
  await askAs(app.service, 0)('/appUser/editMyShareStatus', { id, type: 1 })
  // What is published brings the list anew.
  app.open(pages.threePartyAgreement)
  await publishPost({ title: '第9条', text: '', labels: [], place: '', media: [] }).outcome
  app.back()
  await app.see('第9条')
  await app.gone('仅自己可见')
  // 第9条 now stands first, so the post hidden before is at place 1. Hiding it again must show,
  // although the service's word had overruled the first time.
  await hide(1)
})

test('what was published or deleted elsewhere shows when the tab comes back', async () => {
  const app = await openTab({ before: keepPosts(2) })
  await app.see('第1条')
  await app.scroll('end')
  await app.see('第2条')
  app.open(pages.threePartyAgreement)
  await deletePost(found(app.service.world.posts[0]).id).outcome
  await publishPost({ title: '第9条', text: '', labels: [], place: '', media: [] }).outcome
  app.back()
  // The exact list proves both changes at once: 第1条 is gone and 第9条 stands on top.
  await until(() => expect(titles(app)).toEqual(['第9条', '第2条']))
})

test.each([
  [{ claimStatus: 2, claimStoreId: 7 }, pages.ownStore(7)],
  [{ claimStatus: 1 }, pages.myStore(true)],
  [{ claimStatus: '' }, pages.myStore(false)],
])('with the claim %o "my store" opens %s; only doctors have their tools', async (claim, route) => {
  // The statuses 2 and 1 give true and the empty string gives false, so the third row is also the
  // case without doctor's tools.
  const isDoctor = Boolean(claim.claimStatus)
  // `storeId` 3 differs from `claimStoreId` 7 on purpose: the first row expects store 7, so
  // opening the wrong one fails.
  const person = {
    userId: 1001,
    name: '小林',
    isDoctor,
    storeId: 3,
    focusCount: 0,
    fansCount: 0,
    giveCount: 0,
    collectionCount: 0,
  }
  const app = await openTab({
    before: (service) => service.answer('/appUser/getUserMessage', { ...person, ...claim, petList: [] }),
  })
  await app.see('小林')
  await app.tap('商店')
  await app.find('我的店铺')
  if (isDoctor) await app.find('诊疗报告')
  else await app.gone('诊疗报告')
  expect(storage.get('isDoctor')).toBe(isDoctor)
  await app.tap('我的店铺')
  await app.at(route)
})

test('nobody is told to bind a store before the service has told whether he has one', async () => {
  let answer = () => {}
  const app = await openTab({
    before({ world, hold }) {
      addClaim(world, { owner: world.people[0].id, store: 7, licence: '' })
      answer = hold('/appUser/getUserMessage')
    },
  })
  await app.tap('商店')
  await app.tap('我的店铺')
  // The record is still held here. The tab must not take its absence for "no claim", which would
  // open `myStore(false)`.
  await app.at(pages.myStore(true))
  answer()
})

test('however little there is, the end of the tab has a white bar with the name of its person', async () => {
  const app = await openTab()
  const { name } = app.service.world.people[0]
  await app.see(name)
  await app.tap('商店')
  app.scroll('end')
  // Splitting gives one piece more than the name occurs: three pieces mean it stands on the screen
  // twice, in the head of the tab and in the bar.
  await until(() => expect(app.screen.innerText.split(name)).toHaveLength(3))
})

test('the tour leads to the shop side and comes once', async () => {
  const app = await openTab({ stored: {} })
  // Four taps, for steps 1 to 4, bring the tour to the shop side; the fifth comes after the check.
  for (let step = 1; step < 5; step++) await app.tap('下一步')
  expect((await app.find('商店')).ariaSelected).toBe('true')
  await app.tap('下一步')
  await app.tap('知道了')
  await app.gone('知道了')
  expect(storage.get('mineBoot')).toBe(true)
})
