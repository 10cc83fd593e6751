import { pages } from '@/components/pages'
import { outliveHaste } from '@tests/haste'

interface WireRow {
  id: number
  name: string
  remake: string
  detail: string
  isActive: number
}

outliveHaste([
  {
    name: 'a changed address',
    on: async (ask) => pages.addressForm((await ask('/order/getAddressList')).data.data[0].id),
    write: (app, street) => app.type('详细地址', street),
    send: '保存',
    values: ['人民南路 1 号', '人民南路 2 号'],
    path: '/order/addUserAddress',
    held: async (ask) => (await ask('/order/getAddressList')).data.data[0].detail,
  },
  {
    name: 'the choice of the default address',
    on: pages.addresses,
    write: (app, name) => app.tap(new RegExp(`^${name}`)),
    values: ['苏妈妈', '苏禾'],
    path: '/order/addUserAddress',
    held: async (ask) => (await ask('/order/getAddressList')).data.data.find(({ isActive }: WireRow) => isActive).name,
  },
  {
    name: 'a new company',
    on: pages.companyForm(),
    async write(app, name) {
      await app.type('公司名称', name)
      await app.type('详细地址', '人民南路 1 号')
    },
    send: '保存',
    values: ['豆豆宠物', '奶盖宠物'],
    path: '/user/addMyCompany',
    held: async (ask) => (await ask('/user/getMyCompany')).data.date.map(({ name }: WireRow) => name),
    creates: true,
  },
])
