/*
 * Runs the app on the service tab and compares what the filter bar reads with the last body sent
 * for the store list. `openTab` scripts the phone's position before the app opens. Tests about a
 * slow phone hand it an open promise and keep the resolver in `find`, so they decide when the
 * place becomes known. Until then the list waits a while, then goes on with a kept or default
 * city, and a late answer corrects it.
 */
import { expect, test } from 'vitest'
import { patience } from '@/common/patience'
import { enter } from '@/common/session'
import { storage } from '@/common/storage'
import { pages } from '@/components/pages'
import { getPosition, type Position } from '@/platform/position'
import { signInAs } from '@service/areas/signIn'
import { openApp, until } from '@tests/kit'

const path = '/appStore/getStoreList'
const route = pages.serviceTab
/**
 * The cast lets the tests give just the fields they need. The city is given by name here, and the
 * requests built from it carry code 3301.
 */
const hangzhou = { latitude: 30.2741, longitude: 120.1551, address: { city: '杭州市' } } as Position

/**
 * `answer` is a function, so a later question can get a new promise. `stored` is spread last and
 * can override the tour flag, which otherwise counts the tour as seen.
 */
async function openTab(answer: () => Promise<Position | undefined> = async () => hangzhou, stored = {}) {
  const app = await openApp(route, {
    stored: { serviceBoot: true, ...stored },
    clock: '2026-12-24 10:00',
    before: () => getPosition.answer(answer),
  })
  /** The latest first page that was asked for. */
  const last = () => app.sent(path).findLast((body) => 'pageNo' in body && body.pageNo === 1)
  // `last` is a function because the list of sent bodies grows. It gives undefined as long as no
  // first page was asked for.
  return { app, last }
}

test('every choice asks for its own list and writes its own words on the bar', async () => {
  const { app, last } = await openTab()
  await app.see('泡泡宠物生活馆')
  const plain = { state: 1, type: 0, condition: '', juli: null, areaCode: null }
  // The whole body is compared once here. The steps below match only the filter fields, as city
  // and place don't change there.
  expect(last()).toEqual({ ...plain, cityCode: '3301', lat: 30.2741, lng: 120.1551, pageNo: 1, pageSize: 10 })

  const near = { ...plain, juli: '2000' }
  // The rows run on one open page, each starting from what the row before left, so their order
  // matters. `state` is 1 after a category, 2 after an area and 3 after a label. The filters
  // remember more than the bar tells: after 日托 the bar reads 附近 again, yet juli is still '2000',
  // and it stays so until another area or 重置 replaces it.
  const steps: [taps: string[], request: object, bar: [string, string, string]][] = [
    [['分类：全部', '宠物寄养'], { ...plain, type: 2 }, ['宠物寄养', '附近', '筛选']],
    [['位置：附近', '2000米'], { ...near, state: 2, type: 2 }, ['宠物寄养', '2000米', '筛选']],
    [['标签：筛选', '功能', '日托'], { ...near, state: 3, type: 2, condition: '日托' }, ['宠物寄养', '附近', '日托']],
    [['分类：宠物寄养', '全部分类'], near, ['全部分类', '附近', '筛选']],
    [['标签：筛选', '全部', '全部'], { ...near, state: 3 }, ['全部分类', '附近', '全部']],
    [['位置：附近', '区域', '西湖区'], { ...plain, state: 2, areaCode: '330106' }, ['全部分类', '西湖区', '全部']],
    [['位置：西湖区', '重置'], plain, ['全部分类', '附近', '全部']],
  ]
  const categoriesToo = ['宠物寄养', '全部分类']
  for (const [taps, request, [category, area, label]] of steps) {
    // Categories stand on the page too, and "全部" names a group and its label.
    for (const [place, name] of taps.entries()) {
      // The result is the place among equal matches. In the row 标签：筛选, 全部, 全部 the second tap
      // differs from the first and takes match 0, while the third repeats the second and takes
      // match 1.
      const isSecond = place > 0 && (categoriesToo.includes(name) || taps[place - 1] === name)
      // The whole name: while a list fades in, "全部" would be taken for "全部分类".
      await app.tap(new RegExp(`^${name}$`), Number(isSecond))
    }
    await app.find(`分类：${category}`)
    await app.find(`位置：${area}`)
    await app.find(`标签：${label}`)
    // The last body may still be the one of the row before, so the check is repeated until the new
    // request is out.
    await until(() => expect(last()).toMatchObject(request))
  }
})

test('further pages belong to the list that is shown, up to its last one', async () => {
  const { app } = await openTab()
  await app.see('泡泡宠物生活馆')
  // The scroll is repeated inside the check, since one that comes before the list is ready may ask
  // for nothing.
  await until(() => {
    app.scroll('end')
    expect(app.sent(path)).toHaveLength(2)
  })
  await app.see('新增店铺，还能领5个罐头')
  app.scroll('end')
  // Matching an array also compares its length, so a third request after the last scroll would
  // fail here.
  expect(app.sent(path)).toMatchObject([{ pageNo: 1 }, { pageNo: 2 }])
})

test('without a position the tab lists the default city, tells no distance and asks once', async () => {
  const { app, last } = await openTab(async () => undefined)
  await app.see('成都(默认)')
  // 5101 and 30.65555 are the default city's code and latitude, sent when the phone gives no
  // place.
  await until(() => expect(last()).toMatchObject({ cityCode: '5101', lat: 30.65555 }))
  await app.see('锦江区')
  await app.gone('离我')
  await app.tap('暂不')
  await app.wait(400)

  // Nothing is near somebody whose place nobody knows.
  const choose = async () => {
    // Only the start is matched, because the rest of the button's words changes with the chosen
    // area.
    await app.tap(/^位置/)
    await app.tap('500米')
  }
  await choose()
  await app.see('打开定位后，才知道哪些离你近')
  // The tap on 500米 is dropped as a whole: `state` would be 2 and juli '500' if it had been taken.
  expect(last()).toMatchObject({ state: 1, juli: null })
  // Nor does anything wait for somebody who doesn't answer his phone's question.
  Object.assign(patience, { questions: 5000 })
  // This promise never settles, so the wait has to end by `patience.questions`. The test waits the
  // same 5000 below.
  getPosition.answer(() => new Promise(() => {}))
  await choose()
  await app.see('正在定位')
  await app.wait(5000)
  await app.gone('正在定位')
  getPosition.answer(async () => hangzhou)
  await choose()
  // With a place at last the same choice is taken, and the latitude changes from the default
  // city's to the phone's.
  await until(() => expect(last()).toMatchObject({ state: 2, juli: '500', lat: 30.2741 }))
  await app.find('位置：500米')
  getPosition.answer(async () => undefined)

  await app.tap(/^城市/)
  await app.tap('上海')
  await app.find('城市：上海')
  await until(() => expect(last()).toMatchObject({ cityCode: '3101' }))
  // The phone gives no place again, but the question was already answered with 暂不 and must not
  // come back with another city.
  await app.gone('暂不')
})

test('the city stays in which the phone was before, until it tells another one', async () => {
  // A stand-by until the page asks for the position; the promise's own resolver then takes its
  // place.
  let find = (position?: Position): unknown => position
  const stored = { LocationCityCode: '3301' }
  const { app, last } = await openTab(() => new Promise((resolve) => (find = resolve)), stored)
  await app.wait(2000)
  await app.find('城市：杭州')
  // The kept city gives the code, but its name brings no place of the phone, so the latitude is
  // still the default one.
  await until(() => expect(last()).toMatchObject({ cityCode: '3301', lat: 30.65555 }))
  find({ ...hangzhou, address: { city: '' } } as Position)
  // City and coordinates are settled apart: the latitude now comes from the phone, while the code
  // stays 3301.
  await until(() => expect(last()).toMatchObject({ cityCode: '3301', lat: 30.2741 }))
  await app.see('西湖区')
})

test('a phone that is slow to find itself first shows the default city, then its own', async () => {
  let find = (position: Position): unknown => position
  const { app, last } = await openTab(() => new Promise((resolve) => (find = resolve)))
  await app.wait(2000)
  await app.see('成都(默认)')
  await app.see('锦江区')
  // Nothing is known yet, so nothing is kept.
  expect(storage.get('LocationCityCode')).toBeUndefined()
  // The answer replaces the guessed city without a tap, in the bar and in a new request.
  find(hangzhou)
  await app.find('城市：杭州')
  await until(() => expect(last()).toMatchObject({ cityCode: '3301' }))
})

test('a category that is tapped before the phone has found itself is what is listed then', async () => {
  let find = (position: Position): unknown => position
  const { app, last } = await openTab(() => new Promise((resolve) => (find = resolve)))
  await app.tap('宠物寄养')
  await app.find('分类：宠物寄养')
  // The tap changes the bar at once but sends nothing, as the list still waits for the phone. One
  // request later carries both the category and the city.
  expect(last()).toBeUndefined()
  find(hangzhou)
  await until(() => expect(last()).toMatchObject({ type: 2, cityCode: '3301' }))
  await app.find('分类：宠物寄养')
})

test('a place found late leaves the districts of the guessed city, and asks nothing over other pages', async () => {
  let find = (position?: Position): unknown => position
  const { app, last } = await openTab(() => new Promise((resolve) => (find = resolve)))
  await app.wait(2000)
  await app.tap('位置：附近')
  await app.tap('区域')
  await app.tap('锦江区')
  await until(() => expect(last()).toMatchObject({ cityCode: '5101', areaCode: '510104' }))
  find(hangzhou)
  // District 510104 lies in the guessed city 5101 and would match no store in 3301, so it is
  // dropped with that city.
  await until(() => expect(last()).toMatchObject({ cityCode: '3301', areaCode: null }))
  await app.see('泡泡宠物生活馆')

  await app.tap('城市：杭州')
  await app.tap('上海')
  app.open(pages.threePartyAgreement)
  // `find` must belong to a newer promise by now, as a settled one ignores a second answer. The
  // question it leads to is held back while the agreement covers the tab, and appears after going
  // back.
  find(undefined)
  await app.wait(400)
  await app.gone('暂不')
  app.back()
  await app.see('暂不')
})

test('a chosen city stays when the phone is elsewhere; distances are measured from the phone', async () => {
  // Passing undefined takes the default answer, so the phone is in Hangzhou while the stored
  // choice is another city.
  const { app, last } = await openTab(undefined, { choiseCityCode: '5421' })
  // The city has another code today.
  await app.find('城市：昌都')
  // The stored code is sent unchanged, though the name is found under a newer one.
  await until(() => expect(last()).toMatchObject({ cityCode: '5421', lat: 30.2741 }))
})

test('a sign-in forgets the chosen city, in the name and in the list', async () => {
  const { app, last } = await openTab(undefined, { choiseCityCode: '3201' })
  await app.find('城市：南京')
  app.open(pages.signIn)
  // Signs in directly, without filling in the form, while the tab lies beneath the sign-in page.
  // After going back the position decides again, so 3201 gives way to 3301.
  enter(signInAs(app.service.world, app.service.world.people[1]!).token, 1002)
  app.back()
  await app.find('城市：杭州')
  await until(() => expect(last()).toMatchObject({ cityCode: '3301' }))
})

test('a guest can add a store after signing in; who has a claim offers no second one', async () => {
  const app = await openApp(route, {
    as: 'guest',
    stored: { serviceBoot: true },
    before: (service) => {
      getPosition.answer(async () => hangzhou)
      // Status 1 is a claim under review, which is enough to hide 我是商家.
      service.answer('/appStore/getStoreClaim', { claimStatus: 1 })
    },
  })
  await app.tap('新增店铺')
  await app.gone('我是商家')
  await app.tap(/我是普通用户/)
  await app.at(pages.signIn)
})
