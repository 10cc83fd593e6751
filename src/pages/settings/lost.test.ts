/*
 * Checks that a change is made once and shown as done although the answer to it got lost. The
 * table gives outliveLosses, for each change, the way to the filled form, the button, the path and
 * a count that grows by one when the change has been made. The last test plays one such case by
 * hand, with another phone adding an address in between.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { chooseRegion } from '@/platform/regions'
import { openApp, type TestApp } from '@tests/kit'
import { lose, outliveLosses } from '@tests/lost'
import { readText } from '@tests/person'
import { askAs } from '@tests/service'

const book = pages.addresses

async function writeAddress(app: TestApp) {
  // The region chooser is answered here in place of a person, so this must stand before the tap on
  // 所在地区. The form joins the three names into one line.
  chooseRegion.answer(async () => [
    { name: '四川省', code: '510000' },
    { name: '成都市', code: '510100' },
    { name: '武侯区', code: '510107' },
  ])
  await app.tap('新增地址')
  await app.type('收货人', '苏禾')
  await app.type('手机号码', '13800138000')
  await app.type('详细地址', '人民南路 1 号')
  await app.tap(/所在地区/)
  await app.see('四川省成都市武侯区')
}

outliveLosses([
  {
    name: 'a new address',
    async open(app) {
      app.open(book)
      await writeAddress(app)
    },
    send: '保存',
    path: '/order/addUserAddress',
    other: { name: '苏妈妈', detail: '解放路 8 号' },
    // The whole list is counted, so an address that was saved twice would show as one too many.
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
    // The sign is turned so that a deletion counts upwards too: from three addresses to two is
    // from -3 to -2.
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
    // Turning the switch off takes myShare from 1 to 0, and so the count from 0 to 1.
    count: async (ask) => 1 - (await ask('/appUser/getUserSettings', { type: '1' })).data.myShare,
    done: (app) => app.screen.querySelector('[aria-label=公开我的Show]')?.ariaChecked === 'false',
    once: true,
  },
])

test('what somebody writes after a lost answer goes into his own address, not into a newer one from another phone', async () => {
  const app = await openApp(book)
  await writeAddress(app)
  const other = { name: '苏妈妈', detail: '解放路 8 号' }
  const network = lose(app, '/order/addUserAddress', { arrives: true, lasts: true, other })
  // This request reaches the service, but the page doesn't learn of it.
  await app.tap('保存')
  await app.see('还不知道是否成功')
  network.heal()
  await app.type('详细地址', '人民南路 2 号')
  // This tap only settles what became of the first request. The later change of the street goes
  // out with the next tap.
  await app.tap('保存')
  await app.see('刚才提交的已经成功，再点一次保存后来的改动')
  await app.tap('保存')
  await app.at(book)
  const { data } = (await askAs(app.service, 0)('/order/getAddressList')).data
  // The order tells the two apart: his own address was stored first and has the new street, and
  // the one from the other phone still stands behind it untouched. A change sent to the newest
  // address would have overwritten the last row.
  expect(data.slice(-2)).toMatchObject([{ name: '苏禾', detail: '人民南路 2 号' }, other])
})
