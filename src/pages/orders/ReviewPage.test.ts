import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { chooseImage } from '@/platform/album'
import { found } from '@service/endpoint'
import { ordersOf } from '@service/orders'
import { openApp, until } from '@tests/kit'
import { samplePicture } from '@tests/samples'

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
  app.service.refuse(review)
  release()
  await app.see('没有发表成功，请重试')
  expect(order.state).toBe('toReview')

  // Whoever leaves now finds the form with what has arrived.
  app.back()
  await app.tap('离开')
  await app.tap(/^评价/, 1)
  await app.type(`${other.name}的评价`, '猫很喜欢')
  await until(async () => expect(await app.find('发表评价')).toHaveProperty('disabled', false))
  app.service.lose(review)
  const again = await app.find('发表评价')
  again.click()
  again.click()
  await app.see('评价完成')
  expect(order.state).toBe('done')
  expect(app.sent(review)).toMatchObject(['很香', '猫很喜欢', '猫很喜欢'].map((description) => ({ description })))
  app.back()
  await app.see('已获得10个罐头')
  expect(await app.find('发表评价')).toHaveProperty('disabled', true)
  app.open(pages.reviewDetails({ of: 'goods', orderId: order.id }))
  await app.see('猫很喜欢')
})

test('a review waits for its photos', async () => {
  const { app, order } = await openReview()
  chooseImage.answer(async () => [await samplePicture()])
  const release = app.service.hold('/user/upImg')
  await app.tap('添加图片')
  await until(() => expect(app.sent('/user/upImg')).toHaveLength(1))
  await app.tap('发表评价')
  expect(app.sent(review)).toEqual([])
  release()
  await app.see('评价完成')
  expect(order.reviews.map(({ pictures }) => pictures.length)).toEqual([1, 0])
})
