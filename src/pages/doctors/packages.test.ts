/*
 * Follows a hospital's packages from the doctor's form to the buyer's order. The tests act on the
 * screen, make single requests fail or wait, and then compare what was sent with what the
 * service's world holds. Most of them act as the doctor of store 3 and start from his list; the
 * last one buys as a guest.
 */
import { expect, test } from 'vitest'
import type { WirePackageForm } from '@/api/packages'
import { pages } from '@/components/pages'
import { chooseImage } from '@/platform/album'
import { packageId } from '@service/demo/packages'
import { found } from '@service/common/endpoint'
import { findGoods } from '@service/subjects/goods'
import { packagesOf } from '@service/subjects/packages'
import { openApp, type TestApp, until } from '@tests/kit'
import { samplePicture } from '@tests/samples'
import { askAs } from '@tests/service'

const save = '/goods/editGoods'
const doctor = { as: 4, stored: { myStoreId: 3 } }
const list = pages.packages(3)
const checkUp = packageId(3, 0)

const sent = (app: TestApp) => app.sent(save) as WirePackageForm[]

/**
 * `field` counts the 添加图片 buttons still shown. Once the cover is full its button no longer counts,
 * so 0 then means the photos: of three pictures added at 0, the first becomes the cover and two
 * become photos.
 */
async function addPicture(app: TestApp, field: number, width: number) {
  const picture = await samplePicture({ width })
  chooseImage.answer(async () => [picture])
  await app.tap('添加图片', field)
}

/**
 * Setting `value` by script fires no event, so the input event has to follow, or the form would
 * not learn of the text.
 */
async function typeInto(app: TestApp, name: string, text: string, position = 0) {
  const input = (await app.find(name, position)) as HTMLInputElement
  input.value = text
  input.dispatchEvent(new InputEvent('input', { bubbles: true }))
}

test('a new package is stored once, with each picture once, through refused uploads and lost answers', async () => {
  const app = await openApp(list, doctor)
  const before = packagesOf(app.service.world, 3).length
  await app.tap('新增套餐')
  await app.type('套餐名称', '狗狗驱虫')
  await app.tap('犬猫通用')
  await app.type('组名', '体检')
  await app.type('服务内容', '血常规')
  await typeInto(app, '单价', '19.9')
  await app.tap('添加服务')
  await typeInto(app, '服务内容', '粪检', 1)
  await typeInto(app, '单价', '9.9', 1)
  // The services add up to 19.9 + 9.9. The sum has to come out as 29.8, here and as oldPrice in
  // what is sent.
  await app.see('￥29.8元')
  // isPrice takes 0, so at the next tap only the pictures are still wanting.
  await typeInto(app, '套餐价', '0')
  await app.tap('确认')
  await app.see('请填写完整信息')
  await addPicture(app, 0, 100)
  await addPicture(app, 0, 200)
  await addPicture(app, 0, 300)
  expect(sent(app)).toEqual([])

  app.service.refuse('/user/upImg')
  await app.tap('确认')
  await app.see('有文件没有上传成功')
  await app.gone('上传中')
  app.service.refuse(save)
  await app.tap('确认')
  await app.see('没有保存成功，请重试')
  // The form passes its name and its price in cents to newIn, by which the package can be
  // recognised among the stored ones when no answer comes.
  app.service.lose(save)
  await app.tap('确认')
  await app.at(list)
  await app.see('狗狗驱虫')

  const form = found(sent(app).at(-1))
  expect(form).toMatchObject({ id: null, createBy: 2, goodsType: 4, storeId: 3, oldPrice: 29.8, num: 0, labels: '' })
  expect(new Set(form.wxGoodsTastes[0]?.tasteImages.map(({ pictureUrl }) => pictureUrl)).size).toBe(2)
  // Three pictures and one repeated upload make four; the two later tries at saving upload nothing
  // again.
  expect(app.sent('/user/upImg')).toHaveLength(4)
  expect(packagesOf(app.service.world, 3)).toHaveLength(before + 1)
})

test('a changed package keeps its store, its sales, and its other pictures in their order', async () => {
  // He has come by a link: the Mine tab, which notes his store, hasn't been shown yet.
  const app = await openApp(list, { as: doctor.as })
  const { sold, variants } = findGoods(app.service.world, checkUp)
  const { id, pictures, units } = found(variants[0])
  const [first, , third] = pictures
  await app.tap('编辑成犬年度体检套餐')
  await app.see('￥599元')
  // The cover's button has position 0, so 2 is the second photo. The first and third stay in their
  // order, and the new one goes to the end.
  await app.tap('删除图片', 2)
  await addPicture(app, 0, 100)
  await app.tap('删除最后一组')
  await app.tap(/^删除$/)
  await app.see('￥199元')
  await app.tap('确认')
  await app.at(list)
  expect(sent(app)).toMatchObject([{ storeId: 3 }])
  const changed = findGoods(app.service.world, checkUp)
  // The deleted group was worth 400, so 599 falls to 199, held in cents as 199_00. The price the
  // doctor set stays at 399.
  expect(changed).toMatchObject({ sold, whole: { price: 399_00, worth: 199_00 } })
  expect(changed.variants).toMatchObject([
    { id, pictures: [first, third, expect.stringContaining('/uploads/')], units: units.map(({ id }) => ({ id })) },
  ])
})

test('whoever leaves a form asks himself first; a package leaves the list only when it is gone', async () => {
  const app = await openApp(list, doctor)
  await app.tap('新增套餐')
  await app.type('套餐名称', '新宠到家')
  app.back()
  await app.tap('取消')
  expect((await app.find('套餐名称')).querySelector('input')!.value).toBe('新宠到家')
  app.back()
  await app.tap('不保留，直接离开')

  app.service.refuse('/goods/deleteGoods')
  await app.tap('删除成犬年度体检套餐')
  await app.tap(/^删除$/)
  await app.see('没有删除成功，请重试')
  app.service.lose('/goods/deleteGoods')
  // The question is still open after the refusal, so the same button is tapped again without
  // choosing the package anew.
  await app.tap(/^删除$/)
  await app.gone('成犬年度体检套餐')
  await app.see('猫三联疫苗套餐')

  // Another doctor has deleted the next one already.
  const { id } = found(packagesOf(app.service.world, 3).find(({ name }) => name === '猫三联疫苗套餐'))
  // Deleted past the page, which still lists it. Deleting it there then has to end as if it had
  // worked.
  await askAs(app.service, doctor.as)('/goods/deleteGoods', { id })
  await app.tap('删除猫三联疫苗套餐')
  await app.tap(/^删除$/)
  await app.gone('猫三联疫苗套餐')
})

test('a package is bought whole, known by the first thing in it, and only once all of it is there', async () => {
  const release = (app: TestApp) => app.service.hold('/goods/getGoodsSuku')
  let arrive = () => {}
  const app = await openApp(pages.package(checkUp, 3), {
    as: 'guest',
    // The request must be held before the page loads, when there is no app yet. The cast is enough
    // because release touches nothing but `service`.
    before: (service) => (arrive = release({ service } as TestApp)),
  })
  await until(() => expect(app.sent('/goods/getGoodsDetail')).toHaveLength(1))
  // The details have been asked for but the contents are still held, so nothing can be bought yet.
  await app.gone('马上抢')
  arrive()
  await app.see('深度检查')
  await app.tap('马上抢')
  await until(() => expect(app.route).toMatch(/^\/pages_shoppingCart\/order\/order/))
  const { searchParams } = new URL(app.route, location.origin)
  const first = found(findGoods(app.service.world, checkUp).variants[0])
  // The whole package travels as one entry, under the ids of its first group and of the first unit
  // in that group.
  expect(JSON.parse(searchParams.get('shopArray')!)).toEqual([
    expect.objectContaining({
      goodsId: checkUp,
      tasteId: first.id,
      sukuId: first.units[0]?.id,
      storeId: 3,
      goodsType: 4,
    }),
  ])
  expect(app.sent('/user/checkShopping')).toEqual([])
})
