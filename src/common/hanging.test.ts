import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { openApp, type TestApp, until } from '@tests/kit'
import { patience } from './reply'

/** What people wait for, and what they find once the connection is back and they try again. */
const waits = [
  {
    name: 'a record',
    on: pages.addresses,
    path: '/order/getAddressList',
    again: '重试',
    finds: '苏妈妈',
  },
  {
    name: 'a list',
    on: pages.letters,
    path: '/appUser/getAppChatList',
    again: '没有加载出来，点这里重试',
    finds: '三花大王',
  },
  {
    name: 'what a button has to know first',
    as: 4,
    on: pages.redeem,
    path: '/appStore/editCancelStore',
    begin: async (app: TestApp) => {
      await app.type('核销码', '12')
      await app.tap('核销')
    },
    again: '核销',
    finds: '该核销码无效',
  },
]

test.each(waits)('where the connection hangs, whoever waits for $name hears of it, and tries again', async (wait) => {
  const { as, on, path, begin, again, finds } = wait
  const app = await openApp(pages.about, { as })
  patience.questions = 300
  const release = app.service.hold(path)
  app.open(on)
  await begin?.(app)
  await app.see(begin ? '网络出错，请重试' : '没有加载出来')
  patience.questions = 600_000
  await app.tap(again)
  await app.see(finds)
  release()
  await until(() => expect(app.service.held).toBe(0))
})
