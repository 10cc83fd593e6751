/*
 * Opens a store whose record, services, team and reviews come by separate requests, and checks
 * that each part can fail, return or lack data without taking the rest along. Other tests follow
 * the claim offer and the favourite star.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { storeReviews } from '@service/demo/storeReviews'
import { openApp, settled, until } from '@tests/kit'

const route = pages.store(1)
const paths = {
  store: '/appStore/getStoreListById',
  items: '/appStore/getStoreItemList',
  team: '/appStore/getAppStoreMembers',
  reviews: '/appStore/getStoreAppraise',
}

test('trying again brings back every part of the page that was lost', async () => {
  const app = await openApp(route, { before: ({ refuse }) => Object.values(paths).forEach((path) => refuse(path)) })
  // All four requests must have met their refusal first. Otherwise the extra one for the services
  // below could be mixed up with the first round.
  await until(() => Object.values(paths).forEach((path) => expect(app.sent(path)).not.toEqual([])))
  await settled()
  // The services fail a second time, so the big retry brings back the other parts and the services
  // need their own.
  app.service.refuse(paths.items)
  await app.tap('重试')
  await app.see('服务团队')
  const [latest] = storeReviews.泡泡宠物生活馆!
  await app.see(latest![1])
  await app.gone('还没有人评价')
  await app.tap('没有加载出来，点这里重试')
  await app.see(/造型修剪 到店/)
})

test('a store shows what its record holds, whatever is missing', async () => {
  const record = { name: '半张档案', storeLabel: [null, '药浴'], typeList: null, address: null, phone: null }
  const app = await openApp(route, { before: ({ answer }) => answer(paths.store, record) })
  await app.see('半张档案')
  await app.see('药浴')
  await app.see('服务预约')
})

test.each([
  [2, false],
  [3, true],
])('a store whose claim has come as far as %i can be claimed: %s', async (claimsStatus, isOffered) => {
  // Only the status differs between the rows: 2 hides the claim, 3 offers it.
  const app = await openApp(route, { before: ({ answer }) => answer(paths.store, { name: '泡泡', claimsStatus }) })
  await app.tap('更多')
  await app.see('商家报错')
  await (isOffered ? app.see('商家认领') : app.gone('商家认领'))
})

test('the star turns with the tap, and the favourites know', async () => {
  // A stored place is needed for the distance that the favourites show at the end.
  const stored = { Location: true, MyLocation: { latitude: 30.2, longitude: 120.1 } }
  const app = await openApp(pages.favourites, { stored })
  await app.tap('店铺')
  await app.see('泡泡宠物生活馆')
  app.open(route)
  // Holding the answer proves that the star turns before the service has replied.
  const answer = app.service.hold('/appStore/editStoreCollection')
  const star = await app.find('收藏店铺')
  expect(star.ariaPressed).toBe('true')
  await app.tap('收藏店铺')
  await until(() => expect(star.ariaPressed).toBe('false'))
  answer()
  await until(() => expect(app.sent('/appStore/editStoreCollection')).toEqual([{ id: '1', type: 1 }]))
  // The favourites stayed open beneath the store and must drop it on return.
  app.back()
  await app.see(/离我\d+km/)
  await app.gone('泡泡宠物生活馆')
})
