/*
 * Hands a table of changes to outliveHaste, which needs two values for each of them. A row says
 * where the change is made, how a value is entered, which path it is sent to, and how to read back
 * what the service holds afterwards. Rows without a send button are sent by the tap that chooses
 * the value. What is held is mostly asked from the service itself, so a row doesn't depend on what
 * the page shows.
 */
import { pages } from '@/components/pages'
import { outliveHaste } from '@tests/haste'
import type { TestApp } from '@tests/kit'
import type { askAs } from '@tests/service'
import { chatRules } from './chatRules'

interface WireRow {
  id: number
  name: string
  remake: string
  detail: string
  isActive: number
}

const phone = '13800000001'

/** The code that opens a new phone or password. */
async function proveOneself(ask: ReturnType<typeof askAs>) {
  await ask('/appUser/checkPhoneCode', { phone, telCode: '123456' })
}

/** Each change ends all other sign-ins, so that nobody else could ask for it. */
const getPassword = async (_: unknown, { service }: TestApp) => service.world.people[0]!.password

/**
 * The order counts: the row of the changed password takes the first of these as the old password
 * when it enters the second.
 */
const passwords: [string, string] = ['woof2026', 'meow2026']

outliveHaste([
  {
    name: 'a changed address',
    // The form is opened for the first address of the list, and held below reads the first one
    // again, so both mean the same row.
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
    // The anchor is needed: without it, 苏妈妈 would also fit the button 删除苏妈妈的地址.
    write: (app, name) => app.tap(new RegExp(`^${name}`)),
    values: ['苏妈妈', '苏禾'],
    path: '/order/addUserAddress',
    // One address is the default, so its name tells which of the two choices the service has kept.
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
    // All names are read, not just the last, because a new company doesn't replace the one before
    // it.
    held: async (ask) => (await ask('/user/getMyCompany')).data.date.map(({ name }: WireRow) => name),
    creates: true,
  },
  {
    name: 'a changed password',
    on: pages.changePassword,
    async write(app, password) {
      // The second change has to name the password that the first one set, so it gets through only
      // if the first has arrived.
      await app.type('原密码', password === passwords[0] ? 'lunoria1' : passwords[0])
      await app.type('新密码', password)
      await app.type('确认新密码', password)
    },
    send: '完成',
    values: passwords,
    path: '/appUser/updatePass',
    held: getPassword,
  },
  {
    name: 'a new password',
    async on(ask) {
      // The code is checked with the service directly, before the page opens, so the row begins
      // where the form for the new password does.
      await proveOneself(ask)
      return pages.setPassword
    },
    async write(app, password) {
      await app.type('新密码', password)
      await app.type('确认新密码', password)
    },
    send: '完成',
    values: passwords,
    path: '/appUser/appRegister',
    held: getPassword,
  },
  {
    name: 'a new phone',
    async on(ask) {
      await proveOneself(ask)
      return pages.newPhone
    },
    async write(app, number) {
      await app.type('新手机号', number)
      await app.type('验证码', '123456')
    },
    send: '完成',
    values: ['13900139000', '13900139001'],
    path: '/appUser/updateUserPhone',
    held: async (ask) => (await ask('/appUser/getAppUserMessage')).data.phone,
  },
  {
    name: 'a new owner ID',
    on: pages.ownerId({ ownerId: 'LN1001', ownerIdChange: 'open' }),
    write: (app, id) => app.type('宠主ID', id),
    send: '完成',
    values: ['doudou_1', 'doudou_2'],
    path: '/appUser/updateMasterId',
    held: async (ask) => (await ask('/appUser/getAppUserMessage')).data.petMasterId,
    once: true,
  },
  {
    name: 'a switch',
    on: pages.settingsGroup('notices'),
    // The value is left out, since a switch can only be tapped.
    write: (app) => app.tap('评论'),
    // The second tap doesn't count: the switch still stood as it was.
    values: ['off', 'off'],
    path: '/appUser/editUserSettings',
    // If both taps counted, the switch would go from on to off and back, and this would read "on"
    // instead of "off".
    held: async (ask) => ((await ask('/appUser/getUserSettings', { type: '2' })).data.isReview ? 'on' : 'off'),
  },
  {
    name: 'the rule of who may write',
    on: pages.privateChat,
    write: (app, rule) => app.tap(rule),
    values: ['我关注的人', '所有人'],
    path: '/appUser/editUserSettings',
    // The service keeps a number and the page shows words: 2 becomes 我关注的人, which can be compared
    // with the values above.
    held: async (ask) => chatRules[(await ask('/appUser/getUserSettings', { type: '1' })).data.chatType as 1 | 2],
  },
  {
    name: 'feedback',
    on: pages.settingsGroup('feedback'),
    async write(app, text) {
      await app.tap('其他')
      await app.type('问题描述', text)
      await app.type('联系电话', phone)
    },
    send: '确认提交',
    values: ['字太小了', '字太大了'],
    path: '/appRules/editAppOpinion',
    // Feedback is read from the requests that were sent, in their order, not asked back from the
    // service.
    held: async (_, app) => app.sent('/appRules/editAppOpinion').map((sent) => (sent as { des: string }).des),
    creates: true,
  },
])
