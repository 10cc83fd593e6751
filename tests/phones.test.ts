/*
 * Plays two phones that agree to the same question at once. Each row leads the app to its
 * question; then the request that answers it is sent to the local service twice, and the app gets
 * only the second answer. It must still tell of the success, although the service refused that
 * one.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { openApp, type TestApp } from './kit'
import { askAs } from './service'

/** Done on two phones at once, the later one is refused. Each opens the question, and tells what is seen in the end. */
test.each<[name: string, path: string, open: (app: TestApp) => Promise<unknown>, agree: string | RegExp, seen: string]>(
  [
    [
      'a cancelled service',
      '/order/updateOrderStatus',
      async (app) => {
        app.open(pages.orderCentre('services', 'toPay'))
        await app.tap('取消订单')
      },
      '确定',
      '订单已取消',
    ],
    [
      'a refund request that is taken back',
      '/order/undoRefundOrder',
      async (app) => {
        app.open(pages.afterSale)
        await app.tap(/羽毛逗猫棒/)
        await app.tap('撤销退款')
      },
      '确定',
      '已撤销退款',
    ],
    [
      'a deleted company',
      '/user/editMyCompany',
      async (app) => {
        const company = { name: '豆豆用品', remake: 'T-1', address: '人民南路 1 号', default: 0 }
        // Goes straight to the service, before the invoice page opens, so that there is a company
        // to edit and delete.
        await askAs(app.service, 0)('/user/addMyCompany', company)
        app.open(pages.invoice({ of: 'service', orderId: 1 }))
        await app.tap('企业')
        await app.tap(/^发票抬头/)
        await app.tap('编辑豆豆用品')
        await app.tap('删除企业')
      },
      /^删除$/,
      '删除成功',
    ],
  ],
)('%s is done here too, though another phone was faster', async (_, path, open, agree, seen) => {
  const app = await openApp(pages.threePartyAgreement)
  await open(app)
  let refused = 0
  app.answerAll(async (request) => {
    if (!new URL(request.url).pathname.endsWith(path)) return app.service.fetch(request)
    // The other phone's turn. A body can be read only once, so this one takes a copy and leaves
    // the original for the second call.
    await app.service.fetch(request.clone())
    const answer = await app.service.fetch(request)
    // Adds up the codes: one second answer with code 1 gives the 1 expected below, two of them
    // would give 2.
    refused += (await answer.clone().json()).code
    return answer
  })
  await app.tap(agree)
  await app.see(seen)
  expect(refused).toBe(1)
})
