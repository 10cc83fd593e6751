/*
 * Drives the pages around a store in a running app against the local service: writing, reading and
 * deleting reviews, and picking a city. The tests act through visible texts, then check both what
 * the screen shows and which requests went out. Answers for the position and the album are set
 * before the step that asks for them. Several tests lose an answer on purpose, to see that the
 * page neither repeats the request nor shows something stale.
 */
import { expect, test } from 'vitest'
import { events } from '@/common/events'
import { pages } from '@/components/pages'
import { chooseVideo } from '@/platform/album'
import { getPosition, type Position } from '@/platform/position'
import { storeReviewsOf } from '@service/subjects/stores'
import { openApp, until } from '@tests/kit'
import { sampleVideo } from '@tests/samples'

const route = pages.store(2)

test('a review is sent once, closes its page and shows on the pages below', async () => {
  // Quotes, an ampersand and a hash all have a meaning in links or JSON; the form must still show
  // the name unchanged.
  const name = '毛毛 & "花花" #1'
  const app = await openApp(route, {
    clock: '2026-12-24 10:00',
    before: (service) =>
      service.answer('/appStore/getStoreListById', {
        name,
        headerPicture: [],
        phone: '1,2，3',
        typeList: [],
        storeLabel: [],
        openTitle: '全天',
        facilities: [],
        other: [],
      }),
  })
  await app.see('大家怎么说')
  app.scroll('end')
  await app.tap('查看全部')
  await app.see('全部评论')
  await app.tap('发表评价')
  await app.see(name)
  expect(((await app.find('发表评价', 0)) as HTMLButtonElement).disabled).toBe(true)
  await app.tap('满意')
  await app.type('评价', '一个空格也算')
  const send = await app.find('发表评价')
  // Two clicks follow each other without a pause and a third comes 900 ms later. The list of sent
  // requests below must still hold a single entry.
  send.click()
  send.click()
  await app.wait(900)
  send.click()
  await app.wait(200)

  const path = '/appStore/editStoreAppraise'
  expect(app.sent(path)).toEqual([
    {
      id: null,
      storeId: '2',
      orderId: null,
      orderType: null,
      des: '一个空格也算',
      star: 4,
      pictures: [],
      remake: '',
      delFlag: 1,
    },
  ])
  await app.see('一个空格也算')
  await app.see('全部评论')
  // The deletion loses its answer, yet the review has to disappear here and on the store's page
  // below.
  app.service.lose('/appStore/delStoreAppraise')
  await app.tap('删除评价')
  await app.wait(300)
  await app.tap('删除')
  await app.wait(300)
  await app.gone('一个空格也算')
  app.back()
  await app.see('导航到店')
  await app.gone('一个空格也算')
})

test('a removed video leaves the service; a review whose answer is lost is not written twice', async () => {
  const film = await sampleVideo()
  const app = await openApp(route, { clock: '2026-12-24 10:00' })
  app.open(pages.storeReviewForm({ id: 2, name: '萌爪' }))
  chooseVideo.answer(async () => [film])
  await app.tap('添加视频')
  await app.tap('删除视频')
  // Taking the video out of the form must also delete the uploaded file, with one request.
  await until(() => expect(app.sent('/user/deleteImg')).toHaveLength(1))

  await app.tap('满意')
  await app.type('评价', '洗得很干净')
  const path = '/appStore/editStoreAppraise'
  app.service.lose(path)
  await app.tap('发表评价')
  await until(() => expect(app.sent(path)).toHaveLength(1))
  await app.wait(300)
  // Each round gives the form another second to find out what became of the review. It closes by
  // itself, and the count after this shows that it did so without sending the review again.
  await until(async () => {
    await app.wait(1000)
    await app.at(route)
  })
  expect(app.sent(path)).toHaveLength(1)
})

test('comments with pictures are those loaded so far; a mark turns with its answer', async () => {
  const app = await openApp(pages.storeReviews({ id: 1, name: '泡泡' }))
  const path = '/appStore/getStoreAppraise'
  await app.tap(/^有帮助/)
  await until(() => expect(app.sent('/appCircle/exitCircleGive')).toHaveLength(1))
  const written = storeReviewsOf(app.service.world).filter(({ store }) => store === 1)
  // The list comes in pages of ten, so 23 reviews would take 3 requests. The next line makes sure
  // that there is more than one page to scroll for.
  const pageCount = Math.ceil(written.length / 10)
  expect(pageCount).toBeGreaterThan(1)
  await until(() => {
    app.scroll('end')
    expect(app.sent(path)).toHaveLength(pageCount)
  })
  await app.see('没有更多了')
  await app.tap('带图评论')
  await until(() => {
    const comments = [...app.screen.querySelectorAll('article')]
    expect(comments.length).toBeGreaterThan(0)
    expect(comments.every((comment) => comment.querySelector('[aria-label^="第"], .col-span-2'))).toBe(true)
  })
  // The number of requests is the same as before the tap: the filter works on the rows that are
  // already loaded.
  expect(app.sent(path)).toHaveLength(pageCount)
})

// Each row has a picker, how many times it tells a city for a person, the city to look for, and
// the code that it leaves in the storage. The first picker stores a code and tells nothing of that
// kind; the second does the reverse.
test.each([
  [pages.cityPicker, 0, '杭州', '3301'],
  [pages.homeCityPicker, 1, '阿坝', undefined],
] as const)('%s answers who has asked', async (picker, answers, city, chosen) => {
  getPosition.answer(async () => ({ latitude: 30, longitude: 120, address: { city: '杭州市' } }) as Position)
  const told: unknown[] = []
  events.on('cityChosen', (name, of) => of === 'person' && told.push(name))
  const app = await openApp(route)
  app.open(picker)
  // The city must be found with and without the suffix 市, as 杭州 and as 杭州市.
  for (const typed of [city, `${city}市`]) {
    await app.type('输入城市搜索', typed)
    await app.find(city)
  }
  await app.tap(city)
  await app.at(route)
  expect(told).toHaveLength(answers)
  // A missing entry is read as null and turned into undefined, which is what the second row
  // expects.
  expect(JSON.parse(localStorage.getItem('choiseCityCode') ?? 'null') ?? undefined).toBe(chosen)
  // The favourite stores are as far as they are from here.
  expect(JSON.parse(localStorage.getItem('MyLocation') ?? 'null')).toMatchObject({ latitude: 30 })
})

test('a letter leads to its cities, and the one in view is marked while somebody searches, too', async () => {
  getPosition.answer(async () => ({ latitude: 30, longitude: 120, address: { city: '杭州市' } }) as Position)
  const app = await openApp(pages.cityPicker)
  const last = await app.find('Z')
  await app.tap('输入城市搜索')
  // The tap before this has put the search field to use; scrolling to the end must still mark Z as
  // the current letter.
  await until(() => {
    app.scroll('end')
    expect(last.ariaCurrent).toBe('true')
  })
  await app.tap('M')
  // The focus has to move to a heading, so that the keyboard and screen readers go on from there.
  expect(document.activeElement?.matches('h2')).toBe(true)
})
