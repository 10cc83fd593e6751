import { defineComponent, h } from 'vue'
import { expect, test } from 'vitest'
import { buyProduct } from '@/platform/payment'
import { openComponent, until } from '@tests/kit'
import { useApplePurchase } from './applePurchase'

const path = '/vip/appChongZhiIos'

test('a purchase from Apple that the service refuses to hear of is reported when its buyer comes back', async () => {
  let bought = 0
  const Host = defineComponent(() => {
    const buy = useApplePurchase('cans', () => bought++)
    return () =>
      ['第二个', '第七个'].map((name, row) => h('button', { onClick: () => buy(row ? 6 : 1, 32 + row) }, name))
  })
  const app = await openComponent(Host, undefined, { on: 'ios' })
  const asked: unknown[][] = []
  buyProduct.answer(async (...purchase) => {
    asked.push(purchase)
    return 'paid'
  })
  app.service.refuse(path)
  await app.tap('第七个')
  await app.tap('第二个')
  await until(() => expect(localStorage.getItem('unreportedPurchases')).toContain('32'))
  expect(asked).toEqual([['LNCAN_02', `userId:${app.service.world.people[0].id}`]])
  expect(bought).toBe(0)

  app.service.answer(path, null)
  app.open('/pages_mine/aaaa/aaaa', { other: 1 })
  await until(() => expect(bought).toBe(1))
  expect(app.sent(path)).toEqual([{ id: 32 }, { id: 32 }])
  expect(localStorage.getItem('unreportedPurchases')).toBe('[]')
})
