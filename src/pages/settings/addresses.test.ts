/*
 * Plays through the address book: choosing a default address, adding, editing and deleting, also
 * from an unpaid order. The tests hold, refuse, drop or lose single requests and then check both
 * the page and what was sent, so that a slow or broken network neither doubles a change nor shows
 * one that did not happen. Saving an address and choosing it as default use the same path, so
 * app.sent(save) covers both.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { chooseRegion } from '@/platform/regions'
import { found } from '@service/common/endpoint'
import { ordersOf } from '@service/subjects/orders'
import { openApp, until } from '@tests/kit'
import { askAs } from '@tests/service'

const book = pages.addresses
const save = '/order/addUserAddress'
/** Owns no address yet. */
const newcomer = 30

test('a chosen address becomes the only default one and leads back once, however often it is tapped', async () => {
  // Two pages lie beneath the book, so that going back twice would end on this one and be noticed.
  const app = await openApp(pages.threePartyAgreement)
  app.open(pages.bookingNotice)
  app.open(book)
  const release = app.service.hold(save)
  const choice = await app.find(/^苏妈妈/)
  choice.click()
  choice.click()
  await app.at(pages.bookingNotice)

  // While the choice is held, the book still marks the old address as default.
  app.open(book)
  await app.see(/苏禾 \d+ 默认/)
  release()
  await app.see(/苏妈妈 \d+ 默认/)
  await app.gone(/苏禾 \d+ 默认/)
  expect(app.sent(save)).toHaveLength(1)
})

test('a new address needs every field, is stored once, and outlives a lost network', async () => {
  const app = await openApp(book, { as: newcomer })
  await app.see('还没有地址')
  await app.tap('新增地址')
  await app.type('收货人', '100%宠物 ')
  await app.type('手机号码', '13800138000')
  await app.type('详细地址', '人民南路 1 号')
  await app.tap('保存')
  // Only the region is missing at this point, and nothing may be sent.
  await app.see('请填写完整信息')
  expect(app.sent(save)).toEqual([])

  // Answers the region picker in the reader's place.
  chooseRegion.answer(async () => [
    { name: '四川省', code: '510000' },
    { name: '成都市', code: '510100' },
    { name: '武侯区', code: '510107' },
  ])
  await app.tap(/所在地区/)
  await app.see('四川省成都市武侯区')
  // One digit short: the page asks instead of refusing, and sends nothing until the question is
  // answered.
  await app.type('手机号码', '1380013800')
  await app.tap('保存')
  await app.see(/快递员可能打不通/)
  await app.tap('去修改')
  expect(app.sent(save)).toEqual([])
  await app.type('手机号码', '13800138000')
  app.service.drop(save)
  await app.tap('保存')
  // The space typed after the name is gone from what is sent.
  await until(() => expect(app.sent(save)).toMatchObject([{ name: '100%宠物' }]))
  // The first saving was dropped; the form must still be there, filled in, for this second tap.
  await app.tap('保存')
  await app.at(book)
  // The only one is the default one, so that a checkout finds it.
  await app.see('100%宠物 13800138000 默认')
})

test('nobody who comes back from his first address reads that he has none', async () => {
  const app = await openApp(book, { as: newcomer })
  await app.see('还没有地址')
  app.open(pages.bookingNotice)
  const release = app.service.hold('/order/getAddressList')
  app.back()
  // The book is being asked again. Until the answer comes, the page may not repeat that there is
  // no address.
  await until(() => expect(app.service.held).toBe(1))
  await app.gone('还没有地址')
  release()
  await app.see('还没有地址')
})

test('a choice that the service refuses leaves the default address as it was', async () => {
  const app = await openApp(pages.bookingNotice)
  app.open(book)
  app.service.refuse(save)
  await app.tap(/^苏妈妈/)
  await app.at(pages.bookingNotice)
  // The refusal arrives after the book has been left, so the message has to name what failed.
  await app.see('设为默认地址：没有保存成功，请重试')
  app.open(book)
  await app.see(/苏禾 \d+ 默认/)
  await app.gone(/苏妈妈 \d+ 默认/)
})

test('an address that could not be loaded is never saved as an empty one', async () => {
  const app = await openApp(book)
  app.service.refuse('/order/getAddressById')
  await app.tap('编辑苏禾的地址')
  await app.see('没有加载出来')
  // Without the loaded address there must be no button that could store the empty fields over it.
  await app.gone('保存')
  await app.tap('重试')
  await app.see('四川省成都市锦江区')
})

test('a deleted address leaves the book only when the service has deleted it', async () => {
  const app = await openApp(book)
  app.service.refuse('/order/deleteUserAddress')
  await app.tap('删除苏妈妈的地址')
  await app.see('确定要删除这个地址吗？')
  await app.tap('删除')
  await app.see('没有删除成功，请重试')
  await app.see('苏妈妈')
  // The question still stands there.
  app.service.lose('/order/deleteUserAddress')
  // This time the address is deleted but the answer is lost; the book must drop it all the same.
  await app.tap('删除')
  await app.gone('苏妈妈')
  await app.gone('确定要删除这个地址吗？')
  // Checkouts find no other than the default one.
  await app.tap('删除苏禾的地址')
  await app.see('确定要删除这个地址吗？')
  await app.tap('删除')
  // With the default address gone, the mark passes to the one that remains.
  await app.see(/苏禾（公司） \d+ 默认/)
})

test('a half-filled address is not left without a question, and one that arrives late shows in the book', async () => {
  const app = await openApp(book)
  await app.tap('编辑苏禾的地址')
  await app.see('四川省成都市锦江区')
  // Nothing has been changed yet, so going back asks no question; after the change below it does.
  app.back()
  await app.at(book)

  await app.tap('编辑苏禾的地址')
  await app.type('收货人', '苏小禾')
  const release = app.service.hold(save)
  await app.tap('保存')
  app.back()
  await app.tap('离开')
  await app.at(book)
  // The saving is still held, so the book shows the old name until release() lets it arrive.
  await app.see('苏禾')
  release()
  await app.see('苏小禾')
})

test('what was changed of an address shows in the book before the service is asked anew', async () => {
  const app = await openApp(book)
  await app.tap('编辑苏禾的地址')
  await app.type('收货人', '苏小禾')
  // Nobody tells whether another phone has changed it meanwhile.
  app.service.refuse('/order/getAddressList')
  const release = app.service.hold(save)
  await app.tap('保存')
  await until(() => expect(app.service.held).toBe(1))
  // The book can no longer be loaded anew, so the new name has to come from the saving itself.
  app.service.drop('/order/getAddressList', { always: true })
  release()
  await app.at(book)
  await app.see('苏小禾')
})

test('an address that was chosen and then deleted stays deleted', async () => {
  const app = await openApp(book)
  const release = app.service.hold(save)
  await app.tap(/^苏禾（公司）/)
  await app.tap(/^苏妈妈/)
  await app.tap('删除苏妈妈的地址')
  await app.tap(/^删除$/)
  // Let go only after the address is deleted, so the late choice must not bring it back.
  release()
  await app.see('这个地址已经删除')
  await app.gone('苏妈妈')
})

test('an address is changed in its place, whichever way its id comes', async () => {
  const app = await openApp(book)
  // Passes each request on and rewrites one reply only: the address arrives with its id as a
  // string instead of a number.
  app.answerAll(async (request) => {
    const reply = await app.service.fetch(request)
    if (!request.url.endsWith('/order/getAddressById')) return reply
    const { data, ...envelope } = await reply.json()
    return Response.json({ ...envelope, data: { data: { ...data.data, id: String(data.data.id) } } })
  })
  await app.tap('编辑苏禾的地址')
  await app.type('详细地址', '人民南路 1 号')
  await app.tap('保存')
  await app.at(book)
  // The id has to go back as a number; the string must not make the address count as a new one.
  expect(app.sent(save)).toMatchObject([{ id: expect.any(Number), detail: '人民南路 1 号' }])
})

test('an unpaid order keeps its own address, which can be changed though the book has it no more', async () => {
  const app = await openApp(pages.orderCentre('goods', 'toPay'))
  const { world } = app.service
  const order = found(ordersOf(world, world.people[0]).find(({ kind, state }) => kind === 'goods' && state === 'toPay'))
  const { id } = found(order.address)
  // Deletes the address from the book behind the app's back, while the order keeps its own.
  await askAs(app.service, 0)('/order/deleteUserAddress', { id })
  await app.tap('修改地址')
  await app.type('详细地址', '人民南路 1 号')
  await app.tap('保存')
  await app.at(pages.orderCentre('goods', 'toPay'))
  expect(app.sent(save)).toMatchObject([{ id, detail: '人民南路 1 号' }])
  // The order itself must carry the change, not just the request.
  expect(order.address).toMatchObject({ detail: '人民南路 1 号' })
})
