/*
 * Tests the list of reviews of one goods: which answer belongs to which tab, and when a deleted
 * review may vanish. The service's answers are queued before the app opens and handed out in the
 * order of the requests, so the order of the setup lines decides which request meets which answer.
 * `review` builds the reviews, with only what matters to a test spelled out.
 */
import { expect, test } from 'vitest'
import type { WireGoodsReview } from '@/api/goodsReviews'
import { pages } from '@/components/pages'
import { openApp, until } from '@tests/kit'

/**
 * `more` replaces whole fields: giving another `userId` makes the review someone else's, though
 * the one inside `userMessage` stays 7.
 */
const review = (id: number, more: Partial<WireGoodsReview> = {}): WireGoodsReview => ({
  id,
  userId: 7,
  userName: '小林',
  userMessage: { userId: 7, name: '小林', portraitImage: '', decorationImage: '', isVip: 0 },
  type: 1,
  des: `评价${id}号`,
  picture: [],
  score: 5,
  suku: '小号',
  crateTime: '2026-12-01 10:00:00',
  ...more,
})

test('reviews that come late stay under their own tab', async () => {
  let release = () => {}
  const app = await openApp(pages.goodsReviews(601), {
    before(service) {
      // The first tab's answer is held back, so the second tab's, queued after it, overtakes it.
      service.answer('/goods/getGoodsAppraise', { detail: [review(1)] })
      release = service.hold('/goods/getGoodsAppraise')
      service.answer('/goods/getGoodsAppraise', { detail: [review(2, { type: 2, suku: '上门洗澡' })] })
    },
  })
  await app.tap('带图评论')
  await app.see('服务项目：上门洗澡')
  release()
  // State 0 is the tab that opens first, 1 the one with pictures. Both requests must have gone out
  // for the late answer to mean anything.
  const asked = () => app.sent('/goods/getGoodsAppraise').slice(0, 2)
  await until(() => expect(asked()).toMatchObject([{ state: 0 }, { state: 1 }]))
  await app.gone('评价1号')
})

test("one's own review can be deleted; a refused request, or an empty answer, leaves it there", async () => {
  const app = await openApp(pages.goodsReviews(601), {
    before(service) {
      const { id: me } = service.world.people[0]
      // The list is answered with both reviews each time, so review 2 can disappear only because
      // the page itself takes it out.
      service.answer('/goods/getGoodsAppraise', { detail: [review(1), review(2, { userId: me })] }, { always: true })
      // Three deletions meet three outcomes in this order: a refusal, an empty answer, then true.
      // Only the last may remove the review.
      service.refuse('/goods/editGoodsAppraise')
      service.answer('/goods/editGoodsAppraise', null)
      service.answer('/goods/editGoodsAppraise', true)
    },
  })
  await app.tap('删除评价')
  await app.see('是否确认删除该条评价？')
  await app.tap('删除')
  await until(() => expect(app.sent('/goods/editGoodsAppraise')).toEqual([{ id: 2 }]))
  await app.see('评价2号')
  await app.tap('删除')
  await until(() => expect(app.sent('/goods/editGoodsAppraise')).toHaveLength(2))
  await app.see('评价2号')
  await app.tap('删除')
  await app.gone('评价2号')
  await app.see('评价1号')
})
