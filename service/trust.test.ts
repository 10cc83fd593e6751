/*
 * Sends requests to a locally created service as certain demo people and checks that it refuses
 * what would cheat it or other users. The replies are compared first, and the records in
 * `service.world` where a reply alone proves too little. The number given to `askAs` is a place in
 * `people`, so 0 is the person with id 1001 and 1 the one with id 1002. A refused request has
 * `code: 1` on the outside, while a wrong password or code shows in `data.code`, so the tests look
 * at one or the other. Several tests pair a refusal with a request that must succeed, so a service
 * that refuses everything wouldn't pass.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { slots } from '@/rules/slots'
import { askAs } from '@tests/service'
import { buyerAt } from '@tests/trade'
import { issueProof } from './subjects/carrier'
import { demoDoctor } from './demo/redemptions'
import { homeServices } from './demo/homeServices'
import { smsCode } from './demo/people'
import { found } from './common/endpoint'
import { findByName, findUnit } from './subjects/goods'
import { createService, type LocalService } from './index'
import { noticesOf } from './subjects/notices'
import { allOrders, ordersOf } from './subjects/orders'
import { storeFile } from './subjects/uploads'

let service: LocalService

beforeEach(() => {
  // The tests change passwords, orders and settings and use up tries. With a world of its own, no
  // test finds a person locked out or changed by the one before.
  service = createService()
})

test('neither counts nor goods of another kind make a service cheaper', async () => {
  const ask = askAs(service, 0)
  const home = await buyerAt(service, 0).wantVisit()
  const bowl = findByName(service.world, '松果 慢食碗')
  // A refusal could still leave an order behind, so the number of orders is compared at the end as
  // well.
  const before = allOrders(service.world).length
  // Each entry is laid over a booking that is otherwise valid, so only the changed fields can
  // cause the refusal. The last one puts a bowl, which is goods, in the place of the service.
  for (const wrong of [
    { goodsNum: 0.01 },
    { goodsNum: -1 },
    { serviceOne: 0, serviceOneNum: -0.99 },
    ...[3, 0.5, -2].map((serviceTwo) => ({ goodsId: 1111119, sukuId: undefined, serviceTwo })),
    { goodsId: bowl.goods.id, sukuId: bowl.unit.id },
  ])
    expect(await ask('/order/createAppServerOrder', { ...home, ...wrong }), JSON.stringify(wrong)).toMatchObject({
      code: 1,
    })
  const { goodsId, sukuId, addressId } = home
  // The same mix-up the other way round: the endpoint for goods gets an empty order, then a
  // service posing as goods.
  for (const goods of [[], [{ goodsId, sukuId, num: 1 }]])
    expect(await ask('/order/createAppOrder', { goods, addressId, isPayment: 1 })).toMatchObject({ code: 1 })
  expect(allOrders(service.world)).toHaveLength(before)
})

test('the way is paid: a visit has a date, and an address the county that it names', async () => {
  const home = await buyerAt(service, 7).wantVisit()
  const ask = askAs(service, 7)
  const dateless = { ...home, startTime: '', timeId: 0 }
  expect(await ask('/order/createAppServerOrder', dateless)).toMatchObject({ msg: '请选择服务时间' })
  const far = { name: '王先生', phone: '13900000000', updateBy: '西藏自治区拉萨市城关区', detail: '北京中路 1 号' }
  const save = async (reginCode: string) => (await ask('/order/addUserAddress', { ...far, reginCode })).code
  // Only the county code differs between the two saves. 540102 belongs to the county named in
  // `updateBy` and is stored with 0; 510107 belongs elsewhere and is refused with 1.
  expect([await save('510107'), await save('540102')]).toEqual([1, 0])
})

test('nobody comes after work: homes are cleaned until 19:00, pets cared for until 21:00', async () => {
  const ask = askAs(service, 0)
  const bath = await buyerAt(service, 0).wantVisit()
  const { timeList } = (await ask('/order/getUseServiceTime', { startTime: bath.startTime })).data
  const free = timeList.filter(({ isActive }: { isActive: number }) => !isActive)
  // `step` counts from 1 and `slots` from 0, hence the `- 1` on the next line.
  const { step: timeId } = free.at(-1)
  // Makes sure that the last free slot lies after the cleaners' day but within that of the pet
  // carers. With an earlier slot, the comparison at the end would prove nothing.
  expect(found(slots[timeId - 1]).startTime).toMatch(/^(19|20):/)
  const cleaning = found(homeServices.find(({ cares }) => cares === 'home')).id
  const { unit } = findUnit(service.world, { goodsId: cleaning })
  const order = async (place = {}) => (await ask('/order/createAppServerOrder', { ...bath, ...place, timeId })).code
  // Both orders ask for the same slot. That the bath gets it shows that the cleaning was refused
  // for its kind, not because the slot was taken.
  expect([await order({ goodsId: cleaning, sukuId: unit.id }), await order()]).toEqual([1, 0])
})

test('a password changes for whoever knows it or has the code, for nobody else', async () => {
  const { phone, password } = service.world.people[0]
  // Person 1 tries to change the password of person 0 and sends neither the old password nor a
  // code. Type 1 goes with the old password and type 2 with the code, so a missing type, an
  // unknown one and 2 written as text must not slip past both checks.
  for (const type of [undefined, '2', 3]) {
    const { data } = await askAs(service, 1)('/appUser/updatePass', { phone, type, password: 'woof2026' })
    expect(data.code).not.toBe(200)
  }
  expect(service.world.people[0].password).toBe(password)
})

test('a new password ends every sign-in but the one that has set it', async () => {
  // The first two are separate sign-ins of the same person. The stranger shows that only the
  // sign-ins of the person concerned end.
  const [own, other, stranger] = [askAs(service, 0), askAs(service, 0), askAs(service, 1)]
  const isIn = async (ask: typeof own) => (await ask('/appUser/getAppUserMessage')).code === 0
  const password = { type: 1, oldPassword: service.world.people[0].password, password: 'woof2026' }
  expect((await own('/appUser/updatePass', password)).data.code).toBe(200)
  expect([await isIn(own), await isIn(other), await isIn(stranger)]).toEqual([true, false, true])
})

test('whoever guesses is stopped after a few tries, even when he is right at last', async () => {
  // Ids of people start at 1001, so subtracting it gives the doctor's place in the list.
  const [ask, doctor] = [askAs(service), askAs(service, demoDoctor.person - 1001)]
  const [{ phone, password }] = service.world.people
  const voucher = found(allOrders(service.world).find(({ state, voucher }) => state === 'waiting' && voucher)).voucher
  const secrets = [
    (right: boolean) => ask('/appUser/appLogin', { type: 1, phone, password: right ? password : 'guess123' }),
    (right: boolean) => ask('/appUser/appLogin', { type: 3, phone, telCode: right ? smsCode : '000000' }),
    (right: boolean) => doctor('/appStore/editCancelStore', { type: 1, cancelCode: right ? voucher : '0000' }),
  ]
  // A right answer costs no try, so the first call leaves the count at 0. The five wrong ones fill
  // it, and the next call is refused before its answer matters. The password and the code of one
  // phone are counted apart: the second round can start with a success although the first has just
  // locked the password.
  for (const secret of secrets) {
    expect(await secret(true)).toMatchObject({ data: { code: 200 } })
    for (let time = 0; time < 5; time++) expect((await secret(false)).data.code).not.toBe(200)
    expect(await secret(true)).toMatchObject({ code: 1, msg: '尝试次数过多，请10分钟后再试' })
  }
})

test('whoever has forgotten his password signs in with the new one, however often he has guessed', async () => {
  const ask = askAs(service)
  const [{ phone }] = service.world.people
  const signIn = (password: string) => ask('/appUser/appLogin', { type: 1, phone, password })
  // Five wrong guesses are enough to lock the password; the sixth makes sure of it. The code has a
  // count of its own, so the change below still goes through, and it must lift the lock, or the
  // right new password would be refused too.
  for (let time = 0; time < 6; time++) await signIn('guess123')
  await ask('/appUser/updatePass', { type: 2, phone, telCode: smsCode, password: 'woof2026' })
  expect(await signIn('woof2026')).toMatchObject({ data: { code: 200 } })
})

test('a phone number signs in only where its phone company has just confirmed it', async () => {
  const ask = askAs(service)
  const [{ phone }] = service.world.people
  const signIn = () => ask('/appUser/appLogin', { type: 4, phone })
  expect(await signIn()).not.toHaveProperty('data.token')
  // Anybody can compute the Base64 form of a phone number, so it proves nothing. The sign-in is
  // tried again afterwards because a refused confirmation must leave no trace.
  expect(await ask('/cloud/getMeble', { access_token: btoa(phone) })).toMatchObject({ code: 1 })
  expect(await signIn()).not.toHaveProperty('data.token')
  const [{ proof }] = (await ask('/provider/accounts', { provider: 'univerify' })).data
  await ask('/cloud/getMeble', proof)
  expect(await signIn()).toMatchObject({ data: { code: 200, id: 1001 } })
})

test('no address of an uploaded picture leads to the next one', () => {
  const [me] = service.world.people
  const upload = () => storeFile(service.world, me, new File(['x'], 'file.png'))
  const [one, next] = [upload(), upload()]
  // Counting would leave all but a few letters alike.
  const alike = [...one].filter((letter, index) => letter === next[index]).length
  // Both addresses have 62 characters: 17 of path, 36 of UUID, a hyphen and 8 of file name. Path,
  // name and hyphens agree anyway, and some random digits agree by chance, so about 29 differ on
  // average. The limit of 15 leaves ample room for luck.
  expect(one.length - alike).toBeGreaterThan(15)
})

test('news comes from the editors alone', async () => {
  const news = { id: null, circleTypeId: 2, titelName: '新品发布', content: '<p>好消息</p>', status: 2 }
  const ask = askAs(service, 0)
  expect(await ask('/appCircle/editAppCircle', news)).toMatchObject({ code: 1 })
  const own = found(service.world.items.find(({ author, kind }) => author === 1001 && kind === 'parkPost'))
  // One's own post may be edited, but the kind sent along is ignored: the title changes and the
  // post stays a `parkPost`.
  await ask('/appCircle/editAppCircle', { ...news, id: own.id })
  expect(own).toMatchObject({ title: '新品发布', kind: 'parkPost' })
  const entry = found(service.world.items.find(({ author, kind }) => author !== 1001 && kind === 'atlas'))
  await ask('/appCircle/editAppCircle', { ...news, id: entry.id })
  expect(entry.kind).toBe('atlas')
})

test('neither another spelling nor another try brings the same thing twice', async () => {
  // Only the date is faked. Real timers go on running, so nothing that waits for one hangs.
  vi.useFakeTimers({ now: new Date('2026-12-24 10:00'), toFake: ['Date'] })
  const ask = askAs(service, 1)
  const days = async () => (await ask('/appUser/getUserSingIn')).data.count
  const before = await days()
  // Three spellings of the same day and one number that is no day at all: together they may add a
  // single day to the count.
  for (const day of [3, '3', '03', 3.5]) await ask('/appUser/createSingIn', { day, type: 1 })
  expect(await days()).toBe(before + 1)

  const purchase = { channel: 'appleiap', order: { productId: 'LNCAN_02', userTag: 'userId:1002', mark: '7' } }
  expect(await ask('/pay/settle', purchase)).toMatchObject({ code: 0 })
  expect(await ask('/pay/settle', purchase)).toMatchObject({ msg: '订单已付过款' })
  vi.useRealTimers()
})

test('nobody binds a phone number that WeChat has not confirmed', async () => {
  const ask = askAs(service, 1)
  const phone = '13900000009'
  expect(await ask('/user/getUserPhone', { data: btoa(phone) })).toMatchObject({ code: 1 })
  await ask('/user/getUserPhone', { data: issueProof(service.world, phone) })
  expect(service.world.people[1]?.phone).toBe(phone)
})

test('an order is rewarded for one review, and its invoice is written by the service', async () => {
  const [me] = service.world.people
  const ask = askAs(service, 0)
  // The review goes to the second line of the order, so the order needs at least two.
  const order = ordersOf(service.world, me).find(({ state, lines }) => state === 'toReview' && lines.length > 1)!
  const { goodsId, name } = found(order.lines[1])
  const review = {
    orderId: order.id,
    goodsId,
    description: '好',
    sendScore: 5,
    picture: [],
  }
  const before = me.cans
  // The second round reviews the same line again. Both replies report success, yet the cans rise
  // by 10, not 20.
  for (let time = 0; time < 2; time++) {
    expect((await ask('/order/orderAppraise', review)).code).toBe(0)
    expect((await ask('/goods/editGoodsAppraise', { id: order.id * 100 + 1 })).data).toBe(true)
  }
  expect(me.cans - before).toBe(10)
  expect(noticesOf(service.world, me)[0]?.title).toBe(`感谢评价，送您10个罐头：${name}`)

  const { id: orderId } = ordersOf(service.world, me).find(({ paidAt, invoices }) => paidAt && !invoices.length)!
  // The address of the PDF comes from the customer here, and the stored invoice must not take it
  // over.
  const { id } = (await ask('/order/addTicket', { orderId, pdfUrl: 'https://elsewhere.test/1.pdf' })).data
  expect((await ask('/order/getTicket', { id })).data.ticket).not.toHaveProperty('pdfUrl')
})

test('a pet is as private as the settings of its owner say', async () => {
  const [owner, other] = [askAs(service, 0), askAs(service, 1)]
  const { id } = (await owner('/user/userinfo')).data.pet[0]
  // Has to come before the new pet is added: that pet is then the one outside the tree, while the
  // first pet is in it.
  await owner('/appPet/getMyPetTree', { userId: 1001 })
  const looks = { name: '煤球', typeName: '柯基', petType: 1, birthTime: '2024-01-01', weight: 9 }
  await owner('/appPet/editMyPet', looks)
  const outsideTree = (await owner('/user/userinfo')).data.pet.at(-1).id
  const seen = async () =>
    Promise.all([id, outsideTree].map(async (pet) => (await other('/appPet/getPetById', { id: pet })).code === 0))
  expect(await seen()).toEqual([true, true])
  await owner('/appUser/editUserSettings', { setting: 1 })
  // Setting 1 hides only the pet outside the tree from others. Setting 20, below, hides the one in
  // it too, though never from its owner.
  expect(await seen()).toEqual([true, false])
  await owner('/appUser/editUserSettings', { setting: 20 })
  expect(await other('/appPet/getPetById', { id })).toMatchObject({ code: 1 })
  expect(await owner('/appPet/getPetById', { id })).toMatchObject({ code: 0, data: { id } })
})

test('nothing is kept that would break the lists of others', async () => {
  const ask = askAs(service, 0)
  const bowl = findByName(service.world, '松果 慢食碗')
  const bought = ordersOf(service.world, service.world.people[0]).find(({ state }) => state === 'toReview')!
  for (const [path, body] of [
    ['/appCircle/createAppPat', {}],
    ['/appCircle/editAppCircle', { titelName: '没有种类', status: 2 }],
    ['/appPet/editMyPet', { name: '团子', typeName: '柯基', petType: 1, birthTime: 5 }],
    ['/appPet/editMyPet', { name: '团子', typeName: '柯基', birthTime: '2024-01-01' }],
    ['/goods/addUserShopPing', { goodsId: bowl.goods.id, sukuId: bowl.unit.id, goodsNum: -2, shoppingType: 1 }],
    ['/appStore/editStoreAppraise', { storeId: 2, orderId: bought.id, des: '好', star: 5 }],
  ] as const)
    expect(await ask(path, body), path).toMatchObject({ code: 1 })
  // The counterpart to the refusals: a post without pictures and a review whose pictures are null
  // are both kept, and the lists can still be read with them in it.
  await ask('/appCircle/createAppPat', { value: '只有文字' })
  await ask('/appStore/editStoreAppraise', { storeId: 2, des: '好', star: 5, pictures: null })
  expect((await ask('/appCircle/getAppPatList', { type: 3, condition: '只有文字' })).data.data).toHaveLength(1)
  expect((await ask('/appStore/getStoreAppraise', { id: 2, type: 2 })).data.date[0].des).toBe('好')
})
