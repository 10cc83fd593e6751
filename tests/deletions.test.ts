/*
 * Runs two tables of tests on deletions that take an entry off the screen before the service has
 * answered. In the first, a refused deletion must bring the entry back, while one that succeeds
 * late must not show it again on a page opened in the meantime. In the second, somebody scrolls on
 * through a list of 22 while the deletion of its top entry is held, and must still reach the
 * others.
 */
import { test } from 'vitest'
import { pages } from '@/components/pages'
import { relaunch } from '@/platform/navigation'
import type { Destination } from '@/platform/navigation/route'
import type { World } from '@service/common/world'
import { newContent } from '@service/subjects/contents'
import { notify } from '@service/subjects/notices'
import { firstPet } from '@service/subjects/pets'
import { collectedStoresOf, storesOf } from '@service/subjects/stores'
import { openApp, settled, toursSeen } from './kit'

/** What is deleted without a question, and what is tapped before. */
test.each<[name: string, page: (world: World) => Destination, taps: string[], path: string]>([
  ['三花大王', () => pages.letters, [], '/appUser/editAppChat'],
  ['版本更新', () => pages.systemNotices, [], '/appPet/deleteMessage'],
  ['第一次带豆豆去游泳', () => pages.mineTab, ['设置这条Show'], '/appUser/editMyShareStatus'],
  ['查看详情', (world) => pages.pet(firstPet(world, world.people[0]).id), ['诊疗'], '/appStore/deletePetMedicalReport'],
  ['咪语 无谷幼猫奶糕', () => pages.cart, ['编辑'], '/goods/delUserShopPing'],
])('%s leaves with the tap, and is back where the service keeps it', async (name, page, taps, path) => {
  const app = await openApp(pages.about, { stored: toursSeen })
  async function enter() {
    relaunch(page(app.service.world))
    await settled()
    for (const tap of taps) await app.tap(tap)
  }
  await enter()
  await app.see(name)
  // Refused and held together: the refusal arrives only with release(), so the time in which the
  // entry is already gone can be seen.
  app.service.refuse(path)
  const release = app.service.hold(path)
  ;(await app.find('删除')).focus()
  await app.tap('删除')
  await app.gone(name)
  release()
  await app.see(name)

  // Who opens the page anew before the answer doesn't find it again.
  await enter()
  // Held but not refused this time, so the deletion succeeds once end() is called.
  const end = app.service.hold(path)
  await app.tap('删除')
  await app.gone(name)
  await enter()
  // A held request doesn't keep settled() waiting. The new page has its list here, while the
  // deletion is still without an answer.
  await settled()
  end()
  // gone() passes at its first success, so the late answer must have had its effect before the
  // look.
  await settled()
  await app.gone(name)
})

/** What is read page by page, and how the first person comes to one more, on top of the others. */
test.each<[of: string, add: (world: World, title: string) => void, page: Destination, taps: string[], path: string]>([
  [
    'notices',
    (world, title) => notify(world, { to: world.people[0].id, kind: 'system', title }),
    pages.systemNotices,
    [],
    '/appPet/deleteMessage',
  ],
  [
    'posts',
    (world, title) => {
      const empty = { text: '', labels: [], media: [], place: '', isPrivate: false }
      world.posts.unshift({ ...newContent(world, world.people[0]), ...empty, title })
    },
    pages.mineTab,
    ['加载更多', '设置这条Show'],
    '/appUser/editMyShareStatus',
  ],
  [
    'stores',
    (world, name) => {
      // The new store is a copy of the first with its own id from the world's counter, so it is
      // collected apart from that one.
      const id = ++world.lastId
      storesOf(world).push({ ...storesOf(world)[0]!, id, name })
      collectedStoresOf(world, world.people[0]).add(id)
    },
    pages.favourites,
    ['店铺'],
    '/appStore/editStoreCollection',
  ],
])('whoever reads on among his %s until one is deleted finds all others', async (_, add, page, taps, path) => {
  const app = await openApp(page, {
    stored: toursSeen,
    before({ world }) {
      world.posts = []
      // Counts down, and each new entry lies on top of the last: 第22条 is added first and ends at
      // the bottom, 第1条 is added last and stands on top.
      for (let place = 22; place; place--) add(world, `第${place}条`)
    },
  })
  for (const tap of taps) await app.tap(tap)
  await settled()
  const release = app.service.hold(path)
  // Stores have another word on their button. Of several matches the first is tapped, which
  // belongs to 第1条.
  await app.tap(/^(删除|移除收藏)$/)
  await app.gone('第1条')
  app.scroll('end')
  await app.see('第11条')
  release()
  await settled()
  // Once the top entry is gone, the others move up by one place. With pages of ten, for example,
  // 第21条 goes from place 21 to 20, so a reader who asks for the third page by its number alone
  // would miss it.
  app.scroll('end')
  await settled()
  app.scroll('end')
  await app.see('第21条')
})
