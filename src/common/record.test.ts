/*
 * Drives whole pages against a service that can be cut off, made to refuse or held back, and
 * checks what becomes of records on show and of words typed into forms. A test disturbs the
 * requests before the step whose question it is to hit, mends them, and then looks at the page or
 * at what was sent, so the order of its steps matters. Where `online` is dispatched, `useRecord`
 * loads again what it has marked as lost.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { careKind } from '@/rules/careKinds'
import { signInAs } from '@service/areas/signIn'
import { recordsOf } from '@service/subjects/careRecords'
import { found } from '@service/common/endpoint'
import { firstPet } from '@service/subjects/pets'
import { openApp, settled, type TestApp, until } from '@tests/kit'
import { askAs } from '@tests/service'
import { enter } from './session'

test('what was lost without a network is asked for again once the phone is back on one', async () => {
  const app = await openApp(pages.addresses)
  await app.see('苏妈妈')
  const ask = askAs(app.service, 0)
  const { data } = await ask('/order/getAddressList')
  const { id } = data.data.find(({ name }: { name: string }) => name === '苏妈妈')
  // Deleted behind the page's back: 苏妈妈 stays on show until the list is loaded anew, so the name
  // marks old data.
  await ask('/order/deleteUserAddress', { id })

  let lost = 0
  app.answerAll(async ({ url }) => {
    // With a list already shown, `load` asks through `insist`, which repeats a lost question after
    // each pause. Other paths fail too, but don't count.
    if (url.endsWith('/order/getAddressList')) lost++
    throw new TypeError('Failed to fetch')
  })
  app.open(pages.about)
  app.back()
  // The page has given up asking.
  await until(() => expect(lost).toBeGreaterThan(3))
  await settled()
  app.answerAll((request) => app.service.fetch(request))
  await app.see('苏妈妈')
  // Requests work again by now, yet the old name is still there: it takes the event to start
  // another `load`.
  dispatchEvent(new Event('online'))
  await app.gone('苏妈妈')
})

// An empty reason gives way to the general advice; any other is put behind 没有加载出来.
test.each([
  ['', '没有加载出来，请稍后再试'],
  ['系统正在维护', '没有加载出来，系统正在维护'],
])('a list that is refused with "%s" reads "%s"', async (msg, words) => {
  const app = await openApp(pages.about)
  const path = '/order/getAddressList'
  app.service.refuse(path, { msg, always: true })
  app.open(pages.addresses)
  await app.see(words)
  app.service.heal(path)
  await app.tap('重试')
  await app.see('苏妈妈')
})

test('who signs in while a record is on its way is shown his own', async () => {
  const detail = '/goods/getGoodsDetail'
  const app = await openApp(pages.salonTab, { as: 'guest' })
  const { hold, requests, world } = app.service
  const release = hold(detail)
  app.open(pages.goods(601))
  // The guest's question has to be out before the sign-in, or there would be no earlier answer to
  // overtake.
  await until(() => expect(app.sent(detail)).toHaveLength(1))
  const { token } = signInAs(world, world.people[0])
  enter(token, 1001)
  release()
  await until(() => expect(requests.filter(({ path }) => path === detail).at(-1)?.token).toBe(token))
})

test.each<[string, (app: TestApp) => unknown, string]>([
  [
    'a post',
    ({ open, service: { world } }) => {
      const { id } = found(world.posts.find(({ author }) => author === world.people[0].id))
      open(pages.postEditor('post', { id }))
    },
    '标题',
  ],
  [
    'a care record',
    ({ open, service: { world } }) => {
      const pet = firstPet(world, found(world.people[0]))
      const record = found(recordsOf(world, pet)[0])
      // Gives the form a picture, without which 删除图片 would not be found below.
      record.images = ['/content/pictures/dog-face_cat-face-1x1.png']
      open(pages.recordForm(careKind(record.type), { id: pet.id, kind: 'dog' }, record.id))
    },
    '备注',
  ],
])('%s that was lost with the network is whole in its form when that is back', async (_, open, field) => {
  const app = await openApp(pages.about)
  // Cut off before the form opens, so that it starts with nothing to show.
  app.answerAll(async () => {
    throw new TypeError('Failed to fetch')
  })
  open(app)
  await app.see('没有加载出来')
  await settled()
  app.answerAll((request) => app.service.fetch(request))
  dispatchEvent(new Event('online'))
  await app.find(field)
  await app.find('删除图片')
  // Nobody has written anything.
  app.back()
  await app.at(pages.about)
})

const ownPet = ({ service: { world } }: TestApp) => firstPet(world, found(world.people[0])).id

test.each<[string, (app: TestApp) => unknown, string, string]>([
  [
    'an address',
    async (app) => {
      app.open(pages.addresses)
      await app.tap(/^编辑苏妈妈/)
    },
    '收货人',
    '/order/addUserAddress',
  ],
  ['a pet', (app) => app.open(pages.petForm(ownPet(app))), '昵称', '/appPet/editMyPet'],
  [
    'a care record',
    async (app) => {
      app.open(pages.kindRecords({ kind: careKind(5) }, ownPet(app)))
      await app.tap(/^洁牙/)
    },
    '备注',
    '/appPet/editAppPetLog',
  ],
])('what was typed into %s outlives an expired sign-in', async (_, open, field, save) => {
  const app = await openApp(pages.threePartyAgreement)
  await open(app)
  await app.type(field, '刚刚写的')
  // No token is valid from here on, so saving leads to the sign-in page while the form keeps its
  // words.
  app.service.world.tokens.clear()
  await app.tap('保存')
  await until(() => expect(app.route).toContain(pages.signIn))
  enter(signInAs(app.service.world, found(app.service.world.people[0])).token, 1001)
  await app.tap('同意并继续')
  app.back()
  await settled()
  await app.tap('保存')
  // Only the last request counts, as the refused one may have carried the same words.
  await until(() => expect(JSON.stringify(app.sent(save).at(-1))).toContain('刚刚写的'))
})
