/*
 * Tests writing reviews, for goods and for home services. `openReview` fills in both reviews of a
 * two-goods order and leaves 发表评价 to the test. The page sends one request per line, so the tests
 * hold, refuse or lose single ones and check that none is repeated once it has arrived, that
 * drafts survive, and that a review from another phone wins.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { chooseImage } from '@/platform/album'
import { found } from '@service/common/endpoint'
import { ordersOf } from '@service/subjects/orders'
import { openApp, until } from '@tests/kit'
import { samplePicture } from '@tests/samples'
import { askAs } from '@tests/service'

const review = '/order/orderAppraise'

/** The review of an order of two goods. */
async function openReview() {
  const app = await openApp(pages.orderCentre('goods', 'toReview'))
  const { world } = app.service
  const order = found(
    ordersOf(world, world.people[0]).find(({ state, lines }) => state === 'toReview' && lines.length === 2),
  )
  await app.tap(/^评价/, 1)
  const one = order.lines[0]
  const other = found(order.lines[1])
  await app.type(`${one.name}的评价`, '很香')
  await app.tap('发表评价')
  // Sending with a gap names the goods that still lack a review, and the form stays open.
  await app.see(`请先写“${other.name}”的评价`)
  await app.type(`${other.name}的评价`, '猫很喜欢')
  return { app, order, other }
}

test('each review is sent until it has arrived, and only then is the order finished', async () => {
  const { app, order, other } = await openReview()
  const release = app.service.hold(review)
  const button = await app.find('发表评价')
  button.click()
  await until(() => expect(app.sent(review)).toHaveLength(1))
  // The first review is already on its way and held, so the refusal meets the second. One has then
  // arrived, and the order must stay `toReview`.
  app.service.refuse(review)
  release()
  await app.see('没有发表成功，请重试')
  expect(order.state).toBe('toReview')

  // Whoever leaves now finds the form with all that he has written, or with what has arrived.
  app.back()
  await app.tap('保留内容，下次继续')
  await app.tap(/^评价/, 1)
  expect(await app.find(`${other.name}的评价`)).toHaveProperty('value', '猫很喜欢')
  app.back()
  await app.tap('不保留，直接离开')
  await app.tap(/^评价/, 1)
  await app.type(`${other.name}的评价`, '猫很喜欢')
  // The button is waited for, since a click while it is disabled would be dropped.
  await until(async () => expect(await app.find('发表评价')).toHaveProperty('disabled', false))
  // The review arrives though its answer doesn't: the page has to find that out instead of sending
  // it again.
  app.service.lose(review)
  const again = await app.find('发表评价')
  again.click()
  again.click()
  await app.see('评价完成')
  expect(order.state).toBe('done')
  // 很香 arrived at once, 猫很喜欢 was refused and then sent anew. A fourth entry would mean that the
  // second click or the lost answer had caused a repeat.
  expect(app.sent(review)).toMatchObject(['很香', '猫很喜欢', '猫很喜欢'].map((description) => ({ description })))
  app.back()
  await app.see('已获得10个罐头')
  expect(await app.find('发表评价')).toHaveProperty('disabled', true)
  app.open(pages.reviewDetails({ of: 'goods', orderId: order.id }))
  await app.see('猫很喜欢')
})

test.each(['when the page shows again', 'when this one is sent'])(
  'a visit that another phone has reviewed shows that review as it stands, %s',
  async (moment) => {
    const app = await openApp(pages.bookingNotice)
    const ask = askAs(app.service, 0)
    const { data } = await ask('/user/getMyOrder', { type: 3, state: 4, pageNo: 1, pageSize: 50, condition: '' })
    const visit = data.serviceOrder.find((order: { serviceOrderType: number }) => order.serviceOrderType === 1)
    app.open(pages.review(visit, 'service'))
    await app.type('对服务人员的评价', '这里写的')
    await app.type('对服务的评价', '这里也写了')
    // Sent past the page but as the same person, as another phone would, while this one holds
    // different texts.
    await ask(review, {
      orderId: visit.id,
      goodsId: visit.goodsId,
      appraiseType: '2',
      sendScore: 3,
      sendAppraise: '那里写的',
      description: '那里也写了',
      picture: [],
    })
    // Only the title 'when this one is sent' contains 'sent'; the other case leaves the page and
    // comes back.
    if (moment.includes('sent')) await app.tap('发表评价')
    else {
      app.open(pages.about)
      app.back()
    }
    await app.see('已经在另一台手机上提交过了')
    await app.tap('知道了')
    await until(async () => expect(await app.find('发表评价')).toHaveProperty('disabled', true))
    // Pages that are `inert` are left out, so only the form in use is read.
    const written = app.screen.querySelectorAll<HTMLTextAreaElement>('.page:not([inert]) textarea')
    expect([...written].map(({ value }) => value)).toEqual(['那里写的', '那里也写了'])
    // Nothing of it would be lost.
    app.back()
    await app.at(pages.bookingNotice)
  },
)

test('a review waits for its photos', async () => {
  const { app, order } = await openReview()
  chooseImage.answer(async () => [await samplePicture()])
  const release = app.service.hold('/user/upImg')
  await app.tap('添加图片')
  await until(() => expect(app.sent('/user/upImg')).toHaveLength(1))
  await app.tap('发表评价')
  // The upload is still held, so no review may have gone out without its picture.
  expect(app.sent(review)).toEqual([])
  release()
  await app.see('评价完成')
  // The photo belongs to the first of the goods alone.
  expect(order.reviews.map(({ pictures }) => pictures.length)).toEqual([1, 0])
})
