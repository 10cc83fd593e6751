/*
 * Drives the reader's lists through the whole app against the test service: collection,
 * favourites, followed people and fans, parks, history and answers. Several tests refuse a request
 * or hold its answer back, to see what the screen shows before the service has spoken and after it
 * said no. Rows are found by the words on them, so the tests lean on names in the demo world or on
 * what `before` puts there.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { chooseAction, confirm } from '@/platform/dialogs'
import { fromCents } from '@/rules/money'
import { found } from '@service/common/endpoint'
import { findByName } from '@service/subjects/goods'
import { favouritesOf } from '@service/subjects/sales'
import { openApp, settled, type TestApp, until } from '@tests/kit'
import { isThere } from '@tests/person'

/** The first person has collected so many posts and no others. */
const collectPosts =
  (count: number) =>
  ({ world }: TestApp['service']) =>
    world.posts.forEach((post, index) => {
      // With a count of 3, the posts at 0 to 2 get the first person's id and those from 3 on an
      // empty set, whoever collected them before.
      post.collectors = new Set(index < count ? [world.people[0].id] : [])
      Object.assign(post, { title: `收藏${index + 1}号`, media: [], isPrivate: false })
    })

test('what is no longer a favourite leaves the collection once that shows anew', async () => {
  const app = await openApp(pages.collection, { before: collectPosts(3) })
  await app.see('收藏2号')
  app.service.refuse('/appCircle/editAppCollection')
  await app.tap(/^收藏 \d/)
  await app.see('没有成功，请重试')
  await app.see('收藏1号')
  // This time the service accepts, and the row stays all the same: it leaves when the page is
  // shown again.
  await app.tap(/^收藏 \d/)
  await settled()
  await app.see('收藏1号')

  // Opens the third post and takes its star off there, so the list has to learn of a change made
  // on another page.
  await app.tap(/^收藏3号/)
  await app.tap(/^收藏 \d/)
  app.back()
  await app.see('收藏2号')
  await app.gone('收藏1号')
  await app.gone('收藏3号')
  await settled()

  app.service.refuse('/appCircle/editAppCollection')
  // The same request is held and refused. While it is pending, coming back hides the row; once the
  // refusal arrives, the row has to return.
  const release = app.service.hold('/appCircle/editAppCollection')
  await app.tap(/^收藏 \d/)
  app.open(pages.about)
  app.back()
  await app.gone('收藏2号')
  release()
  await app.see('收藏2号')
})

test('whoever reads on finds all favourites, and those whose star is off where they were', async () => {
  const app = await openApp(pages.collection, { before: collectPosts(10) })
  await app.see('收藏1号')
  await app.tap(/^收藏 \d/)
  // The first row keeps its place without its star, so position 1 is still the second post.
  await app.tap(/^收藏 \d/, 1)
  await settled()
  // Two posts fewer in the service's list move the later ones up, so a next page asked for by
  // number alone could skip some.
  for (const title of ['收藏9号', '收藏10号']) {
    app.scroll('end')
    await app.see(title)
  }
  app.scroll('start')
  await app.see(/收藏1号.*收藏2号.*收藏3号/)
})

test('another tab begins at its first row', async () => {
  const app = await openApp(pages.collection)
  // Pages beneath the top one stay in the document but are inert, so the selector passes them
  // over.
  const scroller = () => app.screen.querySelector('.page:not([inert]) > div')!
  await app.find(/^收藏 \d/)
  await app.scroll('end')
  expect(scroller().scrollTop).toBeGreaterThan(0)
  await app.tap('帖子')
  await until(() => expect(scroller().scrollTop).toBe(0))
})

test.each([
  ['商品', '松果 多层猫爬架', '/goods/delUserShopPing', '没有移除成功，请重试'],
  ['店铺', '泡泡宠物生活馆', '/appStore/editStoreCollection', '没有成功，请重试'],
])('a favourite under %s goes with the tap, and comes back if the service keeps it', async (tab, name, path, told) => {
  const app = await openApp(pages.favourites)
  await app.tap(tab)
  await app.see(name)
  const count = () => app.screen.querySelectorAll('button[aria-label="移除收藏"]').length
  const before = count()
  // Holds the answer before the tap, so the lower count shows that the row didn't wait for the
  // service. The caller gets the function that lets the answer go.
  async function remove() {
    const answer = app.service.hold(path)
    const button = await app.find('移除收藏')
    button.focus()
    await app.tap('移除收藏')
    await until(() => expect(count()).toBe(before - 1))
    return answer
  }
  // The refusal serves the first removal only; the second one goes through.
  app.service.refuse(path)
  const refuse = await remove()
  refuse()
  await app.see(told)
  expect(count()).toBe(before)
  const accept = await remove()
  accept()
  await settled()
  expect(count()).toBe(before - 1)
})

test('pet food among the favourites costs food stamps too, and opens as what it is', async () => {
  const app = await openApp(pages.favourites, {
    // On no Wednesday, when some of it costs less.
    clock: '2026-12-24 10:00',
    before({ world }) {
      const food = findByName(world, '咪语 鲜肉猫条', 'petFood')
      // Empties the array in place and puts one entry in, since a new array would not reach the
      // world.
      favouritesOf(world, world.people[0]).splice(0, Infinity, { ...food, id: 1, num: 1, checked: false })
    },
  })
  const { goods, unit } = findByName(app.service.world, '咪语 鲜肉猫条', 'petFood')
  const price = new RegExp(`${fromCents(unit.price)}\\s*\\+\\s*${unit.stamps}`)
  await app.see(price)
  await app.tap(/^咪语 鲜肉猫条/)
  await app.at(pages.goods(goods.id, 'petFood'))
  await app.see(price)
})

test('a search among the followed keeps their total, less whom the reader leaves; a fan is only taken off the screen', async () => {
  const app = await openApp(pages.following(), {
    clock: '2026-12-24 10:00',
    before: (service) => service.refuse('/appUser/getMyFocus'),
  })
  const { people } = app.service.world
  const [reader] = people
  const total = reader.follows.size
  const fan = found(people.find(({ id, follows }) => follows.has(reader.id) && !reader.follows.has(id)))
  // `before` had the first request refused, so the list begins with its offer to try again.
  await app.tap(/点这里重试/)
  await app.see(`正在关注 ${total}`)
  const release = app.service.hold('/appUser/getMyFocus')
  await app.type('搜索已关注的人', '三花')
  await app.wait(500)
  // Whoever is found takes the place of those who stand there.
  await app.see('橘子汽水')
  expect(isThere(app.screen, '已互关')).toBe(false)
  release()
  await app.gone('橘子汽水')
  await app.see(`正在关注 ${total}`)
  await app.tap('已互关')
  // The total drops by the one person left, not to the number of rows found: from 5 it would go to
  // 4.
  await app.see(`正在关注 ${total - 1}`)
  await app.type('搜索已关注的人', '橘子')
  await app.wait(500)
  await app.find('橘子汽水')
  await app.see(`正在关注 ${total - 1}`)

  chooseAction.answer(async () => 0)
  app.open(pages.fans())
  await app.find('回粉')
  await app.tap(`管理粉丝${fan.name}`)
  await app.gone(fan.name)
  expect(fan.follows.has(reader.id)).toBe(true)
})

test('a park is left, and chosen entries leave the history', async () => {
  // A dialog that carries an action is settled by what the action returns; one without is agreed
  // to.
  confirm.answer(async ({ action }) => action?.() ?? true)
  const app = await openApp(pages.myParks)
  await app.see('柯基短腿俱乐部')
  await app.tap('退出')
  await app.gone('柯基短腿俱乐部')
  app.open(pages.park(301))
  await app.tap('+ 入园')
  await app.find('已入园')
  app.back()
  await app.see('柯基短腿俱乐部')

  await app.tap('浏览记录')
  await app.tap('删除浏览记录')
  await app.tap(/^选择/)
  // Cancelling must forget the choice. If it were kept, the next tap on the same entry would undo
  // it, and the button could not say 1.
  await app.tap('取消')
  await app.tap('删除浏览记录')
  await app.tap(/^选择/)
  // Copies label and state out of the elements, so that what stood there before the deletion can
  // be compared with what stands there afterwards.
  const entries = () =>
    [...app.screen.querySelectorAll<HTMLElement>('[role="checkbox"]')].map(({ ariaLabel, ariaChecked }) => ({
      ariaLabel,
      isChosen: ariaChecked === 'true',
    }))
  const left = entries().filter(({ isChosen }) => !isChosen)
  expect(left).toHaveLength(entries().length - 1)
  await app.tap('删除（1）')
  // Earlier ones may move up behind them.
  await until(() => expect(entries().slice(0, left.length)).toEqual(left))
})

test('one answer stands beside the other, however many went to the same post', async () => {
  const app = await openApp(pages.myParks, {
    before({ world }) {
      const [like] = world.comments
      // Twelve copies of one comment that differ in id, 9000 to 9011, and in text. `ownReplies`
      // asks for ten rows at a time, so the last two need a second page.
      world.comments = Array.from({ length: 12 }, (_, index) => ({
        ...found(like),
        id: 9000 + index,
        author: found(world.people[0]).id,
        text: `第${index + 1}句`,
      }))
    },
  })
  await app.tap('我回复的')
  app.scroll('end', (await app.find(/第1句/)).closest<HTMLElement>('.overflow-y-auto')!)
  await app.see('第12句')
})
