import { pages } from '@/components/pages'
import { chooseRegion } from '@/platform/regions'
import { outliveLosses } from '@tests/lost'
import { readText } from '@tests/person'

const book = pages.addresses

outliveLosses([
  {
    name: 'a new address',
    async open(app) {
      chooseRegion.answer(async () => [
        { name: '四川省', code: '510000' },
        { name: '成都市', code: '510100' },
        { name: '武侯区', code: '510107' },
      ])
      app.open(book)
      await app.tap('新增地址')
      await app.type('收货人', '苏禾')
      await app.type('手机号码', '13800138000')
      await app.type('详细地址', '人民南路 1 号')
      await app.tap(/所在地区/)
      await app.see('四川省成都市武侯区')
    },
    send: '保存',
    path: '/order/addUserAddress',
    other: { name: '苏妈妈', detail: '解放路 8 号' },
    count: async (ask) => (await ask('/order/getAddressList')).data.data.length,
    done: ({ route }) => route === book,
  },
  {
    name: 'a changed address',
    async open(app) {
      app.open(book)
      await app.tap('编辑苏禾的地址')
      await app.type('详细地址', '人民南路 1 号')
    },
    send: '保存',
    path: '/order/addUserAddress',
    count: async (ask) =>
      (await ask('/order/getAddressList')).data.data.filter(
        ({ detail }: { detail: string }) => detail === '人民南路 1 号',
      ).length,
    done: ({ route }) => route === book,
    once: true,
  },
  {
    name: 'a deleted address',
    async open(app) {
      app.open(book)
      await app.tap('删除苏妈妈的地址')
    },
    send: /^删除$/,
    path: '/order/deleteUserAddress',
    count: async (ask) => -(await ask('/order/getAddressList')).data.data.length,
    done: ({ screen }) => !readText(screen).includes('苏妈妈'),
    once: true,
  },
  {
    name: 'a new company',
    async open(app) {
      app.open(pages.companyForm())
      await app.type('公司名称', '豆豆宠物 ')
      await app.type('详细地址', '人民南路 1 号')
    },
    send: '保存',
    path: '/user/addMyCompany',
    other: { name: '团团宠物' },
    count: async (ask) => (await ask('/user/getMyCompany')).data.date.length,
    done: '保存成功',
  },
  {
    name: 'a setting',
    open: (app) => app.open(pages.settingsGroup('privacy')),
    send: '公开我的Show',
    path: '/appUser/editUserSettings',
    count: async (ask) => 1 - (await ask('/appUser/getUserSettings', { type: '1' })).data.myShare,
    done: (app) => app.screen.querySelector('[aria-label=公开我的Show]')?.ariaChecked === 'false',
    once: true,
  },
])
