/*
 * Describes three store forms for outliveLosses: adding, correcting and claiming a store. In each,
 * open brings the form to the point where only the send button is left to tap, count asks the
 * service how often the change has taken effect, and done tells by the route that the form has
 * closed.
 */
import { storage } from '@/common/storage'
import { pages } from '@/components/pages'
import { chooseImage } from '@/platform/album'
import { confirm } from '@/platform/dialogs'
import { chooseRegion } from '@/platform/regions'
import { outliveLosses } from '@tests/lost'
import { samplePicture } from '@tests/samples'

const newcomer = 30
const below = pages.bookingNotice
let house = 0

outliveLosses([
  {
    name: 'a new store',
    as: newcomer,
    async open(app) {
      chooseImage.answer(async () => [await samplePicture()])
      // Who reads that nobody knows whether it has arrived sends it again.
      confirm.answer(async () => true)
      const region = (name: string) => ({ name, code: '510107' })
      chooseRegion.answer(async () => [region('四川省'), region('成都市'), region('武侯区')])
      // The form is opened over another page, because a successful save goes back, and done
      // recognises the end by that page.
      app.open(below)
      app.open(pages.addStore())
      await app.type('店铺名称', '毛球小馆')
      await app.tap(/所在城市/)
      // The counter gives each opening an address of its own: 1 号 the first time, 2 号 the next.
      await app.type('具体位置', `武侯区人民南路 ${++house} 号`)
      await app.type('联系电话', '13800138000')
      await app.type('营业时间', '每天 9:00-18:00')
      await app.tap('宠物洗护')
      await app.tap('添加图片')
      await app.find('删除图片')
    },
    send: '提交审核',
    path: '/appStore/addAppStore',
    other: { address: '武侯区天府大道 99 号' },
    count: async (ask) => (await ask('/appStore/getStoreList', { state: 1, condition: '毛球小馆' })).data.date.length,
    done: ({ route }) => route === below,
  },
  {
    name: 'a corrected store',
    as: newcomer,
    async open(app) {
      storage.set('shopID', 1)
      app.open(below)
      app.open(pages.reportStore())
      await app.type('联系电话', '0571-1234567')
      await app.tap('电话')
    },
    send: '提交',
    path: '/appStore/addAppStore',
    // A correction makes no new record to count, so this is 1 once the phone number is the new
    // one, and 0 before.
    count: async (ask) => Number((await ask('/appStore/getStoreListById', { id: 1 })).data.phone === '0571-1234567'),
    done: ({ route }) => route === below,
    once: true,
  },
  {
    name: 'a claimed store',
    as: newcomer,
    async open(app) {
      chooseImage.answer(async () => [await samplePicture()])
      app.open(pages.claimStore(8))
      await app.tap('点击上传照片')
      await app.find('删除照片')
    },
    send: '提交审核',
    path: '/appStore/addAppStoreClaim',
    count: async (ask) => Number(Boolean((await ask('/appStore/getStoreClaim')).data.claimStatus)),
    // A claim ends on the tab rather than on the page below the form, which is why none is opened
    // here.
    done: ({ route }) => route === pages.mineTab,
    once: true,
  },
])
