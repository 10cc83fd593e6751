import { expect, test } from 'vitest'
import { openApp, settled, until } from '@tests/kit'
import { askAs } from '@tests/service'

test('what was lost without a network is asked for again once the phone is back on one', async () => {
  const app = await openApp('/pages_mine/address_management/address_management')
  await app.see('苏妈妈')
  const ask = askAs(app.service, 0)
  const { data } = await ask('/order/getAddressList')
  const { id } = data.data.find(({ name }: { name: string }) => name === '苏妈妈')
  await ask('/order/deleteUserAddress', { id })

  let lost = 0
  app.answerAll(async ({ url }) => {
    if (url.endsWith('/order/getAddressList')) lost++
    throw new TypeError('Failed to fetch')
  })
  app.open('/pages_mine/about/about')
  app.back()
  // The page has given up asking.
  await until(() => expect(lost).toBeGreaterThan(3))
  await settled()
  app.answerAll((request) => app.service.fetch(request))
  await app.see('苏妈妈')
  dispatchEvent(new Event('online'))
  await app.gone('苏妈妈')
})
