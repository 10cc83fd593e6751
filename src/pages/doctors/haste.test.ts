/*
 * Gives outliveHaste three changes to the packages of one hospital: creating, renaming and
 * deleting. An entry says who acts, on which page, and how one of its two values is entered. Its
 * `held` asks the service itself, so the result is read from what is stored and not from the
 * screen.
 */
import type { WirePackage } from '@/api/packages'
import { pages } from '@/components/pages'
import { chooseImage } from '@/platform/album'
import { outliveHaste } from '@tests/haste'
import { samplePicture } from '@tests/samples'
import type { askAs } from '@tests/service'

const doctor = 4
const packagesFrom = async (ask: ReturnType<typeof askAs>): Promise<WirePackage[]> =>
  (await ask('/goods/getDoctorGoodsRecommend', { id: 3 })).data.data

outliveHaste([
  {
    name: 'a new package',
    as: doctor,
    on: pages.packageForm(),
    async write(app, name) {
      chooseImage.answer(async () => [await samplePicture({ width: 100 })])
      // Waiting for the count keeps the second tap from coming too early: once the cover is full
      // at (1/1), the same name leads to the photos, which take nine.
      for (const filled of ['(1/1)', '(1/9)']) {
        await app.tap('添加图片')
        await app.see(filled)
      }
      await app.type('套餐名称', name)
      await app.tap('犬猫通用')
      for (const [field, text] of Object.entries({ 组名: '体检', 服务内容: '血常规', 单价: '20', 套餐价: '15' }))
        await app.type(field, text)
    },
    send: '确认',
    values: ['狗狗驱虫', '猫咪驱虫'],
    path: '/goods/editGoods',
    held: async (ask) => (await packagesFrom(ask)).map(({ name }) => name),
    creates: true,
  },
  {
    name: 'the name of a package',
    as: doctor,
    on: async (ask) => pages.packageForm((await packagesFrom(ask))[0]!.id),
    write: (app, name) => app.type('套餐名称', name),
    send: '确认',
    values: ['狗狗驱虫', '猫咪驱虫'],
    path: '/goods/editGoods',
    held: async (ask) => (await packagesFrom(ask))[0]!.name,
  },
  {
    name: 'a deleted package',
    as: doctor,
    on: pages.packages(3),
    write: (app, name) => app.tap(`删除${name}`),
    values: ['成犬年度体检套餐', '猫三联疫苗套餐'],
    path: '/goods/deleteGoods',
    // Here the deleted names are what is held: if only 猫三联疫苗套餐 is left, the result is
    // ['成犬年度体检套餐'].
    async held(ask) {
      const left = (await packagesFrom(ask)).map(({ name }) => name)
      return ['成犬年度体检套餐', '猫三联疫苗套餐'].filter((name) => !left.includes(name))
    },
    creates: true,
  },
])
