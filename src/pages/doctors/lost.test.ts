/*
 * Gives outliveLosses three changes to a hospital's packages: a new one, another price and a
 * deletion. `open` does all that comes before sending, `count` asks the service how far the change
 * took effect, and `done` tells how the screen shows success.
 */
import type { WirePackage } from '@/api/packages'
import { storage } from '@/common/storage'
import { pages } from '@/components/pages'
import { chooseImage } from '@/platform/album'
import { outliveLosses } from '@tests/lost'
import { readText } from '@tests/person'
import { samplePicture } from '@tests/samples'
import type { askAs } from '@tests/service'

const list = pages.packages(3)
const doctor = 4

const packagesFrom = async (ask: ReturnType<typeof askAs>): Promise<WirePackage[]> =>
  (await ask('/goods/getDoctorGoodsRecommend', { id: 3 })).data.data

outliveLosses([
  {
    name: 'a new package',
    as: doctor,
    async open(app) {
      // The list is opened directly, so the id of his store is put into the storage here.
      storage.set('myStoreId', 3)
      chooseImage.answer(async () => [await samplePicture({ width: 100 })])
      app.open(list)
      await app.tap('新增套餐')
      for (const filled of ['(1/1)', '(1/9)']) {
        await app.tap('添加图片')
        await app.see(filled)
      }
      await app.type('套餐名称', '狗狗驱虫')
      await app.tap('犬猫通用')
      for (const [field, text] of Object.entries({ 组名: '体检', 服务内容: '血常规', 单价: '20', 套餐价: '15' }))
        await app.type(field, text)
    },
    send: '确认',
    path: '/goods/editGoods',
    other: { name: '猫咪驱虫' },
    count: async (ask) => (await packagesFrom(ask)).length,
    done: '提交成功',
  },
  {
    name: 'the price of a package',
    as: doctor,
    async open(app) {
      storage.set('myStoreId', 3)
      app.open(list)
      await app.tap('编辑成犬年度体检套餐')
      await app.type('套餐价', '77')
    },
    send: '确认',
    path: '/goods/editGoods',
    // Counts by the new price, so sending the same price a second time leaves the number as it is.
    count: async (ask) => (await packagesFrom(ask)).filter(({ price }) => price === 77).length,
    done: '提交成功',
    once: true,
  },
  {
    name: 'a deleted package',
    as: doctor,
    async open(app) {
      app.open(list)
      await app.tap('删除成犬年度体检套餐')
    },
    send: /^删除$/,
    path: '/goods/deleteGoods',
    // Negative, so that a deletion raises the count too: from three packages to two it goes from
    // -3 to -2.
    count: async (ask) => -(await packagesFrom(ask)).length,
    done: ({ screen }) => !readText(screen).includes('成犬年度体检套餐'),
    once: true,
  },
])
