/*
 * Plays whole visits to the store pages against a local service: adding, correcting, searching,
 * claiming and owning a store. The tests open a form over another page, fill it in by its visible
 * labels, and then compare the requests sent with what the service holds. Several of them refuse,
 * hold back or lose answers on the way, to see that nothing is sent twice and nothing typed is
 * lost. The store’s record is often read as another user, who sees what the public sees.
 */
import { expect, test, vi } from 'vitest'
import { pages } from '@/components/pages'
import { chooseImage } from '@/platform/album'
import { type Destination } from '@/platform/navigation/route'
import { chooseRegion } from '@/platform/regions'
import type { LocalService } from '@service/index'
import { findStore } from '@service/subjects/stores'
import { openApp, type TestApp, until } from '@tests/kit'
import { lose } from '@tests/lost'
import { samplePicture } from '@tests/samples'
import { askAs } from '@tests/service'

const send = '/appStore/addAppStore'
const below = pages.bookingNotice
const newcomer = 30

/**
 * Opens a page on top of below, so that a form which closes itself has somewhere to return to. The
 * picture and region dialogs are answered before the page opens; a test that needs another region
 * sets its own answer afterwards.
 */
async function openOver(page: Destination, setting = {}) {
  const app = await openApp(below, setting)
  chooseImage.answer(async () => [await samplePicture()])
  chooseRegion.answer(async () => [
    { name: '四川省', code: '510000' },
    { name: '成都市', code: '510100' },
    { name: '武侯区', code: '510107' },
  ])
  app.open(page)
  return app
}

async function fillIn(app: TestApp) {
  await app.type('店铺名称', '100%宠物')
  await app.tap(/所在城市/)
  await app.type('具体位置', '武侯区人民南路 1 号')
  await app.type('联系电话', '13800138000')
  await app.type('营业时间', '每天 9:00-18:00')
  await app.tap('宠物洗护')
  await app.tap('添加图片')
  // Expects exactly one upload so far, so this has to run before a test uploads anything else.
  await until(() => expect(app.sent('/user/upImg')).toHaveLength(1))
}

test('a merchant adds his store once, whatever goes wrong on the way, and others find it', async () => {
  // The argument makes this the merchant’s form, which also demands a picture of the licence.
  const app = await openOver(pages.addStore(true), { as: newcomer })
  await app.tap('提交审核')
  await app.see('请填写完整信息')
  await fillIn(app)
  await app.tap('洗护区')
  await app.type('洗护区备注：', '两间')
  await app.tap('提交审核')
  await app.see('商家请提交营业执照相片')
  app.service.refuse('/user/upImg')
  await app.tap('添加营业执照')
  await app.see('上传失败，点击重试')
  // Neither the incomplete form nor the failed upload has led to a request for the store.
  expect(app.sent(send)).toEqual([])

  await app.tap('加入平台合作')
  await app.tap(/我已阅读并同意/)
  await app.tap('确认，获取商户ID')
  await app.see('已提交合作协议 请等待平台发放商户ID')
  // The agreement pages must lead back to the same form. Its event marks the draft as agreed,
  // which shows below as agreement 1.
  await until(() => expect(app.route).toContain('addShop/addShop'))

  // The photo that failed is tried again with the form, whose answer is lost.
  app.service.lose(send)
  await app.tap('提交审核')
  // The store arrives although its answer is lost. The form has to find that out by itself and
  // report success, with this one request and no second.
  await until(() => expect(app.sent(send)).toHaveLength(1))
  await app.see('已成功提交')
  await app.at(below)
  expect(app.sent(send)).toEqual([
    expect.objectContaining({
      storeTypeId: [0],
      city: '成都市',
      storeArea: 'm²',
      facilitiesRemake: ['洗护区备注：两间'],
      agreement: 1,
      cardImage: expect.stringContaining('/content/uploads/'),
      isNew: 1,
      version: 1,
    }),
  ])
  // User 1 searches, not the one who added the store. The percent sign in the name has to count as
  // a plain character.
  const found = await askAs(app.service, 1)('/appStore/getStoreList', { state: 1, condition: '100%宠物' })
  expect(found.data.date).toEqual([expect.objectContaining({ name: '100%宠物', isNew: 1 })])
  // The place is that of the region chosen in openOver: 510107 is the district, and its first four
  // digits, 5101, stand for the city.
  const near = { state: 2, condition: null, cityCode: '5101', areaCode: '510107' }
  const { data } = await askAs(app.service, 1)('/appStore/getStoreList', near)
  expect(data.date).toContainEqual(expect.objectContaining({ name: '100%宠物' }))
})

test('whoever searches for his store is told where it is claimed', async () => {
  const app = await openOver(pages.findMyStore, { as: newcomer })
  for (const [words, answer] of [
    ['100%宠物', '没有找到这家店'],
    ['暖窝', '选择“商家认领”'],
  ] as const) {
    await app.type('搜索需要绑定的店铺', words)
    const field = (await app.find('搜索需要绑定的店铺')) as HTMLInputElement
    // requestSubmit fires the submit event as a user’s own submission would; submit() would pass
    // the page’s handler by.
    field.form!.requestSubmit()
    await app.see(answer)
  }
})

test('a store in a county that belongs to no city is sent with the county’s name, and accepted', async () => {
  const app = await openOver(pages.addStore(), { as: newcomer })
  // The middle level is only a heading for counties without a city, so its name mustn’t be sent as
  // the city. This replaces the answer that openOver has set, and has to do so before fillIn opens
  // the dialog.
  chooseRegion.answer(async () => [
    { name: '湖北省', code: '420000' },
    { name: '省直辖县', code: '429000' },
    { name: '仙桃市', code: '429004' },
  ])
  await fillIn(app)
  // The next choice begins with it.
  const choose = vi.fn(async () => undefined)
  // Answering undefined is a dialog closed without a choice, so the county chosen before must
  // still be the one that is sent.
  chooseRegion.answer(choose)
  await app.tap(/所在城市/)
  expect(choose).toHaveBeenCalledWith('429004')
  await app.tap('提交审核')
  await app.at(below)
  expect(app.sent(send)).toMatchObject([{ city: '仙桃市' }])
})

test('a long form outlives a wrong tap back, an unknown place and an expired sign-in', async () => {
  const app = await openOver(pages.addStore())
  await fillIn(app)
  // An address that can’t be placed keeps the form open with a message, and the same form is then
  // sent with a better one.
  await app.type('具体位置', '？')
  await app.tap('提交审核')
  await app.see('请填写正确位置')
  await app.type('具体位置', '武侯区人民南路 1 号')
  await app.type('门店面积', '80-100')
  await app.tap('返回')
  await app.tap('取消')
  // An expired sign-in leads to the login page on top of the form. Going back from there has to
  // show the form with its photo still in place.
  app.service.refuse(send, { msg: '登陆过期' })
  await app.tap('提交审核')
  await until(() => expect(app.route).toContain('Login'))
  // The unit is added on sending: 80-100 goes out as 80-100m².
  expect(app.sent(send).at(-1)).toMatchObject({ storeArea: '80-100m²', address: '武侯区人民南路 1 号' })
  app.back()
  await app.find('删除图片')
  await app.tap('返回')
  await app.tap('不保留，直接离开')
  await app.at(below)
})

test('a correction changes what is wrong and keeps everything else that is known about the store', async () => {
  const app = await openOver(pages.reportStore(), {
    as: newcomer,
    stored: { shopID: 1 },
    // An area in words, without number or unit, is put straight into the service’s data. It must
    // come through the correction unchanged.
    before: ({ world }: LocalService) => Object.assign(findStore(world, 1), { area: '上下两层' }),
  })
  const record = async () => (await askAs(app.service, 1)('/appStore/getStoreListById', { id: 1 })).data
  const before = await record()
  await app.type('联系电话', '0571-1234567')
  // The new hours are typed but never marked as wrong, so they mustn’t reach the record. With
  // nothing marked at all, the form counts as incomplete.
  await app.type('营业时间', '关门')
  await app.tap('提交')
  await app.see('请填写完整信息')
  await app.tap('地址')
  await app.tap('电话')
  // The second tap on the address takes it back, which leaves the phone number as the only issue.
  await app.tap('地址')
  await app.tap('提交')
  await app.at(below)
  expect(app.sent(send)).toEqual([expect.objectContaining({ issues: '电话', id: 1, isNew: 0 })])
  // The whole record is compared, so a field that changed by accident would show. Only the phone
  // number and the version may differ.
  expect(await record()).toEqual({ ...before, phone: '0571-1234567', version: before.version + 1 })
})

test('a field being typed in stands under the title bar, with its label', async () => {
  const app = await openOver(pages.reportStore(), { as: newcomer, stored: { shopID: 1 } })
  const field = await app.find('洗护区备注：')
  field.focus()
  const label = field.closest('label')!
  const { left, top } = label.getBoundingClientRect()
  // elementFromPoint returns whatever lies on top at that point. If the title bar covered the
  // label, the bar would be found instead.
  await until(() => expect(document.elementFromPoint(left + 5, top + 5)).toBe(label))
})

test('what is corrected after a lost answer is saved on top of it', async () => {
  const app = await openOver(pages.reportStore(), { as: newcomer, stored: { shopID: 1 } })
  await app.type('联系电话', '0571-1111111')
  await app.tap('电话')
  // The first correction reaches the service, but its answer stays lost until heal. The second
  // must therefore build on a record that has already changed.
  const network = lose(app, send, { arrives: true, lasts: true })
  await app.tap('提交')
  await app.see('网络出错，请重试')
  network.heal()
  await app.type('联系电话', '0571-2222222')
  await app.tap('提交')
  await app.at(below)
  const { data } = await askAs(app.service, 1)('/appStore/getStoreListById', { id: 1 })
  expect(data.phone).toBe('0571-2222222')
})

test('a suggestion for an earlier word is out of reach', async () => {
  const app = await openApp(pages.findMyStore, { as: newcomer })
  await app.type('搜索需要绑定的店铺', '暖窝')
  const row = await app.find(/^暖窝宠物寄养/)
  // Holding the answer back keeps the old suggestion on the page while the new word is already
  // typed. An inert ancestor means that it can’t be tapped in the meantime.
  const release = app.service.hold('/appCircle/getTimelySearch')
  await app.type('搜索需要绑定的店铺', '泡泡')
  await until(() => expect(row.closest('[inert]')).not.toBeNull())
  release()
  await app.find(/^泡泡/)
})

test('an owner claims his store, waits for the review and keeps the record true; nobody else can', async () => {
  const clock = '2026-03-20 10:00'
  const app = await openOver(pages.myStore(false), { as: newcomer, clock, stored: { mineBoot: true } })
  await app.tap('绑定店铺')
  await app.type('搜索需要绑定的店铺', '暖窝')
  await app.tap(/^暖窝宠物寄养/)
  await app.tap('提交审核')
  await app.see('请上传营业执照照片')
  await app.tap('点击上传照片')
  await app.find('删除照片')
  await app.tap('提交审核')
  await app.see('已成功提交审核')
  await app.wait(1300)
  await app.at(pages.mineTab)

  await app.tap('商店')
  /** The tab asks how the claim stands whenever it shows. */
  const openMyStore = (page: Destination) =>
    until(async () => {
      // An attempt may have opened the page for an earlier state of the claim. The next one goes
      // back to the tab first, so that it asks again.
      if (app.route !== pages.mineTab) app.back()
      await app.tap('我的店铺')
      await app.at(page)
    })
  await openMyStore(pages.myStore(true))
  await app.see('认领审核中')
  // The review takes place during this wait: before it the claim is pending, after it the same
  // button opens the owner’s page.
  await app.wait(31_000)
  app.back()
  await openMyStore(pages.ownStore(8))
  app.service.refuse('/user/upImg')
  await app.tap('更换封面')
  // The cover that failed to upload is dropped, so that it doesn’t stand in the way of saving.
  await app.tap('不用这张封面')
  await app.type('营业时间', '每天 9:00-18:00')
  // control is the field that a label belongs to, so this reads the note and not the label’s own
  // text.
  expect(await app.find('寄养房间备注：')).toHaveProperty('control.value', '每间都有监控，随时能看')
  // Whatever goes by a wrong tap comes back whole with the next one.
  await app.tap('游泳池')
  await app.type('游泳池备注：', '恒温，很大')
  await app.tap('游泳池')
  expect(await app.find('游泳池备注：')).toHaveProperty('control.disabled', true)
  // The pool is chosen again and gets its note back. The category goes and returns, and its labels
  // must return with it, which the check of storeLabel confirms.
  for (const chip of ['游泳池', '宠物寄养', '宠物寄养']) await app.tap(chip)
  await app.tap('保存')
  await app.see('已成功提交')
  const ask = askAs(app.service, 1)
  const { data } = await ask('/appStore/getStoreListById', { id: 8 })
  expect(data).toMatchObject({ openTitle: '每天 9:00-18:00', claimsStatus: 2, cardImage: '' })
  expect(data.facilities).toContainEqual({ date: '游泳池', remake: '恒温，很大' })
  expect(data.storeLabel).not.toEqual([])
  const [form] = app.sent(send)
  // The owner’s own form is sent by somebody else. It carries the current version, so that it is
  // refused for its sender and not for being out of date.
  expect(await ask(send, { ...form, version: data.version })).toMatchObject({ msg: '只有店主可以修改店铺资料' })
  // What others find wrong about it waits for a review, and changes nothing else.
  const report = { ...form, version: data.version, issues: '电话,无该商店', phone: '028-1', openTitle: '关门' }
  expect(await ask(send, report)).toMatchObject({ code: 0 })
  const told = async () => (await ask('/appStore/getStoreListById', { id: 8 })).data
  expect(await told()).toEqual(data)
  await app.wait(31_000)
  expect(await told()).toEqual({ ...data, phone: '028-1', version: data.version + 1 })
  // What the owner has saved since holds.
  const newest = { ...form, version: data.version + 1 }
  await ask(send, { ...newest, issues: '电话,营业时间', phone: '028-2', openTitle: '每天 10:00-18:00' })
  // The owner saves a phone number while the report is waiting. The review then leaves his number
  // alone but still takes over the reported hours, which he hasn’t changed.
  await askAs(app.service, newcomer)(send, { ...newest, phone: '028-3' })
  await app.wait(31_000)
  expect(await told()).toMatchObject({ phone: '028-3', openTitle: '每天 10:00-18:00' })
  const { data: suggestions } = await ask('/appCircle/getTimelySearch', { type: 1, condition: '暖窝' })
  expect(suggestions.date).toEqual([expect.objectContaining({ storeId: 8, claimStatus: 2 })])
})

test('a store whose answer was lost isn’t added again under another name', async () => {
  const app = await openOver(pages.addStore(), { as: newcomer })
  await fillIn(app)
  const network = lose(app, send, { arrives: true, lasts: true })
  await app.tap('提交审核')
  await app.see('还不知道是否成功')
  network.heal()
  await app.type('店铺名称', '百分百宠物')
  await app.tap('提交审核')
  // Once the network is back, the form finds the store it sent first. The new name isn’t sent, and
  // the user is told that this change wasn’t saved.
  await app.see('刚才提交的已经成功，后来的改动没有保存')
  expect(app.sent(send)).toHaveLength(1)
})

test('a store that others see only after its review isn’t sent a second time without a question', async () => {
  const app = await openOver(pages.addStore())
  await fillIn(app)
  // The list stays empty whenever it is asked, so the form can’t tell whether the store has
  // arrived. It has to leave the decision to the user, and a second tap brings up a question
  // instead of a request.
  app.service.answer('/appStore/getStoreList', { date: [] }, { always: true })
  app.service.lose(send)
  await app.tap('提交审核')
  await app.see('请查看后再决定是否重新提交')
  await app.tap('提交审核')
  await app.see('再提交可能会重复')
  expect(app.sent(send)).toHaveLength(1)
})
