/*
 * Describes two store forms for outliveHaste: the correction of a listed store and the addition of
 * a new one. In both, on prepares storage or dialogs and returns the page, write fills in the form
 * with a given value, and held reads back from the service what it has kept.
 */
import { storage } from '@/common/storage'
import { pages } from '@/components/pages'
import { chooseImage } from '@/platform/album'
import { chooseRegion } from '@/platform/regions'
import { outliveHaste } from '@tests/haste'
import { samplePicture } from '@tests/samples'

const newcomer = 30

outliveHaste([
  {
    name: 'a corrected store',
    as: newcomer,
    async on() {
      // The report form compares shopID with the id of its store, so this must be set before the
      // page opens.
      storage.set('shopID', 1)
      return pages.reportStore()
    },
    async write(app, phone) {
      await app.type('联系电话', phone)
      await app.tap('电话')
    },
    send: '提交',
    values: ['0571-1111111', '0571-2222222'],
    path: '/appStore/addAppStore',
    held: async (ask) => (await ask('/appStore/getStoreListById', { id: 1 })).data.phone,
  },
  {
    name: 'a new store',
    as: newcomer,
    async on() {
      const region = (name: string) => ({ name, code: '510107' })
      chooseRegion.answer(async () => [region('四川省'), region('成都市'), region('武侯区')])
      chooseImage.answer(async () => [await samplePicture()])
      return pages.addStore()
    },
    async write(app, name) {
      await app.type('店铺名称', name)
      await app.tap(/所在城市/)
      await app.type('具体位置', '武侯区人民南路 1 号')
      await app.type('联系电话', '13800138000')
      await app.type('营业时间', '每天 9:00-18:00')
      await app.tap('宠物洗护')
      await app.tap('添加图片')
      await app.find('删除图片')
    },
    send: '提交审核',
    values: ['毛球小馆', '毛球大馆'],
    path: '/appStore/addAppStore',
    // The id of a new store isn’t known here, so it is looked up by 毛球, which both names contain.
    held: async (ask) =>
      (await ask('/appStore/getStoreList', { state: 1, condition: '毛球' })).data.date.map(
        ({ name }: { name: string }) => name,
      ),
    creates: true,
  },
])
