import { expect, test } from 'vitest'
import { chooseImage } from '@/platform/album'
import { ordersOf } from '@service/orders'
import { openApp, until } from '@tests/kit'
import { samplePicture } from '@tests/samples'

const review = '/order/orderAppraise'

/** The review of an order of two goods. */
async function openReview() {
  const app = await openApp('/pages_order/myOrder/myOrder?dowmItem=0&selectId=4')
  const { world } = app.service
  const order = ordersOf(world, world.people[0]).find(({ state, lines }) => state === 'toReview' && lines.length === 2)!
  await app.tap(/^评价/, 1)
  const [one, other] = order.lines
  await app.type(`${one.name}的评价`, '很香')
  expect(await app.find('发表评价')).toHaveProperty('disabled', true)
  await app.type(`${other.name}的评价`, '猫很喜欢')
  return { app, order }
}

test('an order is finished only when every review of it has arrived', async () => {
  const { app, order } = await openReview()
  app.service.answer(review, null)
  app.service.refuse(review)
  const button = await app.find('发表评价')
  button.click()
  await until(() => expect(app.sent(review)).toHaveLength(2))
  await until(() => expect(button).toHaveProperty('disabled', false))
  expect(order.state).toBe('toReview')

  button.click()
  button.click()
  await app.see('评价完成')
  expect(order.state).toBe('done')
  const [, , ...sent] = app.sent(review)
  expect(sent.map(({ description, sendScore }) => [description, sendScore])).toEqual([
    ['很香', 5],
    ['猫很喜欢', 5],
  ])
  app.back()
  expect(await app.find('发表评价')).toHaveProperty('disabled', true)
  app.open('/pages_order/commentDetails/commentDetails', { orderId: order.id, type: 1 })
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
