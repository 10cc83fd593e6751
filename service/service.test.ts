/*
 * Drives the service through its own `fetch` and checks what one request leaves behind for the
 * next. `ask` posts a body and gives the whole parsed reply; `signIn` logs in through it and
 * returns a function that carries the person's token and unwraps `data`. The service is created
 * anew before each test, so ids and people have to be taken from the current one. Where replies
 * don't show enough, tests read or change `service.world` directly.
 */
import { beforeEach, expect, test } from 'vitest'
import { found } from './common/endpoint'
import { type LocalService, createService } from './index'
import { createPayment } from './subjects/payments'
import { purseOf } from './subjects/purse'

const [doudou, sanhua] = ['13800000001', '13800000002']
let service: LocalService

beforeEach(() => {
  service = createService()
})

/**
 * The HTTP status isn't looked at: a refusal is read from `code` and `msg` in the reply. An empty
 * token stands for somebody who hasn't signed in.
 */
async function ask(path: string, body: object | FormData = {}, token = '') {
  // A form gets no content type here, because Request writes the multipart one itself, with the
  // boundary that the body needs to be read.
  const isForm = body instanceof FormData
  const request = new Request(`http://app.test/vmk${path}`, {
    method: 'POST',
    headers: isForm ? { token } : { token, 'content-type': 'application/json' },
    body: isForm ? body : JSON.stringify(body),
  })
  return (await service.fetch(request, 'anybody')).json()
}

/** Asks as one person and gives the data of an accepted reply. */
async function signIn(phone: string) {
  // Logs in by phone and code. This code is accepted for the numbers used here, while the tests
  // below get 203 for others.
  const { data } = await ask('/appUser/appLogin', { type: 3, phone, telCode: '123456' })
  // The login's data is put on the function itself, so `reader(path)` asks and `reader.id` tells
  // who asks. A field called `name` or `length` would make this throw, since functions have those
  // as read-only properties.
  return Object.assign(
    async (path: string, body?: object) => (await ask(path, body, data.token)).data,
    data as {
      token: string
      id: number
      firstLogin: boolean
    },
  )
}

const feed = { pageNo: 1, pageSize: 10, condition: '', type: 3 }

test('a like shows in the feed, on the post and in the search, and reaches the author at once', async () => {
  const reader = await signIn(doudou)
  const author = await signIn(sanhua)
  const { id } = await author('/appCircle/createAppPat', {
    title: '新玩具',
    value: '会发光的鱼',
    labels: '',
    images: [],
  })
  // Collects what the service sends, in order, without a network.
  const frames: string[] = []
  const socket = { send: (text: string) => frames.push(text), close() {} }
  // Has to be connected before the like, or there would be no earlier count to compare with.
  const side = service.connect(`/ws/assetTwo/${author.id}`, author.token, socket)

  expect(await reader('/appCircle/exitCircleGive', { id, version: 2 })).toEqual({ getScore: 2 })

  // The new post must come first in both lists. The search words are part of its text and not of
  // its title, so the search has to look there too.
  const rows = await Promise.all([
    reader('/appCircle/getAppPatList', feed).then(({ data }) => data[0]),
    reader('/appCircle/getAppPatList', { ...feed, condition: '发光的鱼' }).then(({ data }) => data[0]),
    reader('/appCircle/getAppPatById', { id }),
  ])
  for (const row of rows) expect(row).toMatchObject({ title: '新玩具', checkGive: 1, giveTotal: 1 })
  // Frames are counts sent as text, hence the conversion: after "4" the like must bring "5".
  expect(Number(frames[1])).toBe(Number(frames[0]) + 1)

  side?.closed()
  // Once the connection is closed, a further reaction to the post must not send a third frame.
  await reader('/appCircle/editAppCollection', { id, version: 2 })
  expect(frames).toHaveLength(2)
})

test('whoever is new has followed, read, joined and collected nothing yet', async () => {
  const newcomer = await signIn('13900001111')
  await newcomer('/appUser/userSelected', { gender: 2, type: 1, interests: '猫咪' })
  const asked = { pageNo: 1, pageSize: 10, userId: newcomer.id }
  // Nine lists in all: two of follows, three of circle messages, three of collections and the
  // drafts.
  const lists: [path: string, body: object][] = [
    ['/appUser/getMyFocus', { state: 1 }],
    ['/appUser/getMyFocus', { state: 2 }],
    ...[1, 3, 4].map((type): [string, object] => ['/appUser/getMyCircleMessage', { type }]),
    ...[0, 1, 2].map((type): [string, object] => ['/appUser/getMyCollection', { type, sonType: 1 }]),
    ['/appCircle/getDraftBoxList', {}],
  ]
  // A list's own fields are spread last and win over the shared ones. The second argument of
  // `expect` names the list that failed, which the loop would otherwise hide.
  for (const [path, body] of lists)
    expect((await newcomer(path, { ...asked, ...body })).date, path + JSON.stringify(body)).toEqual([])
})

test('every favourite among the circle items stands under one of their filters', async () => {
  const reader = await signIn(doudou)
  // Written straight into the world, so that items of every kind there are collected, whatever the
  // requests would allow.
  for (const item of service.world.items) item.collectors.add(reader.id)
  // The large page keeps paging from cutting a list short, which would spoil the sum below.
  const collected = (sonType: number) =>
    reader('/appUser/getMyCollection', { type: 1, sonType, pageNo: 1, pageSize: 500, userId: reader.id })
  const lists = await Promise.all([1, 2, 3, 4].map(collected))
  // An item under no filter makes the sum too small, one under two filters too large. Lists of 3,
  // 2, 4 and 1 need a `totalSon` of 10.
  expect(lists.flatMap(({ date }) => date)).toHaveLength(lists[0].totalSon)
})

test('nobody writes as a guest, with an old token, or over the things of others', async () => {
  const reader = await signIn(doudou)
  const { posts, items, comments } = service.world
  const othersPost = posts.find(({ author }) => author !== reader.id)!
  const othersItem = items.find(({ author }) => author !== reader.id)!
  const othersComment = comments.find(({ author }) => author !== reader.id)!
  // Each attempt aims at something that the reader didn't write, so even a valid token must not
  // help.
  const attempts: [path: string, body: object][] = [
    ['/appUser/editMyShareStatus', { id: othersPost.id, type: 2 }],
    ['/appCircle/createAppPat', { id: othersPost.id, title: '改掉', value: '', labels: '', images: [] }],
    ['/appCircle/deleteMyCircle', { id: othersItem.id }],
    ['/appCircle/delCircleReplay', { replyId: othersComment.id }],
  ]
  // Taken after the sign-in and before the first attempt, so that a difference can only come from
  // the attempts.
  const before = JSON.stringify([posts, items, comments])

  for (const [path, body] of attempts) {
    // A guest's token and an unknown one get the same answer. The reader's own token fails too,
    // but there only the code is checked.
    expect(await ask(path, body, 'tourist')).toMatchObject({ code: 1, msg: 'token不存在' })
    expect(await ask(path, body, 'from-yesterday')).toMatchObject({ code: 1, msg: 'token不存在' })
    expect((await ask(path, body, reader.token)).code).toBe(1)
  }

  // The comments are read from the world again, because a deletion may put a new array there that
  // the one held above wouldn't show.
  expect(JSON.stringify([posts, items, service.world.comments])).toBe(before)
  // Reading stays open to guests: they get a full page of ten.
  expect((await ask('/appCircle/getAppPatList', feed, 'tourist')).data.data).toHaveLength(10)
  // A valid token doesn't open the channel of another person; a refused connection gives
  // undefined.
  expect(service.connect(`/ws/assetTwo/${othersPost.author}`, reader.token, { send() {}, close() {} })).toBeUndefined()
})

test('a thread tells its true size while comments come and go', async () => {
  const reader = await signIn(doudou)
  const { id: post } = service.world.posts.find(({ author }) => author !== reader.id)!
  const thread = { circleId: post, version: 2, pageNo: 1, pageSize: 10 }
  // The demo thread may already have comments, so later sizes are compared with this one instead
  // of with fixed numbers.
  const { allTotal } = await reader('/appCircle/getCircleReplay', thread)
  const comment = { id: post, version: 2, images: '', replyId: null, replayUser: null }

  // Without a `replyId` the comment starts a thread of its own. Replies then name its `relayId`,
  // while deleting goes by its `id`.
  const top = await reader('/appCircle/appUserReplay', { ...comment, content: '沙发' })
  for (const content of ['一', '二', '三']) {
    await reader('/appCircle/appUserReplay', { ...comment, content, replyId: top.relayId, replayUser: reader.id })
  }
  // Refused for its content, with a code inside the data of an accepted reply. It must not count
  // in the totals below.
  expect(await reader('/appCircle/appUserReplay', { ...comment, content: '加微信领红包' })).toEqual({ code: 201 })

  // With one row to a page, this also checks that the newest comment leads.
  const [first] = (await reader('/appCircle/getCircleReplay', { ...thread, pageSize: 1 })).data
  expect(first).toMatchObject({ content: '沙发', sonTotal: 3 })
  const replies = await reader('/appCircle/getCircleSonReplay', {
    ...thread,
    replyId: top.relayId,
    pageSize: 2,
    pageNo: 2,
  })
  // Three replies in pages of two make two pages, and the second holds the one left over.
  expect(replies.page).toMatchObject({ totalNum: 3, totalPage: 2 })
  expect(replies.data).toHaveLength(1)
  // One comment and three replies make the 4.
  expect((await reader('/appCircle/postAppPatById', { id: post })).replyList.total).toBe(allTotal + 4)

  // Deleting the comment takes its three replies along, so the size falls by four and not by one.
  await reader('/appCircle/delCircleReplay', { replyId: top.id })
  expect((await reader('/appCircle/getCircleReplay', thread)).allTotal).toBe(allTotal)
})

test('an adopted answer earns the bounty once and leads the thread', async () => {
  const { people, items, comments } = service.world
  const question = items.find(({ kind, adopted }) => kind === 'question' && !adopted)!
  // `of` joins the version, 1 for circle items, with the item's id. An answer whose id equals its
  // thread's is a direct one and not a reply.
  const answers = comments.filter((answer) => answer.of === `1/${question.id}` && answer.id === answer.thread)
  const [first, second] = [found(answers[0]), found(answers[1])]
  const asker = await signIn(people.find(({ id }) => id === question.author)!.phone)
  const helper = people.find(({ id }) => id === first.author)!
  const cans = helper.cans

  // One after another, as the order matters: the same answer twice, then a rival. Only the first
  // call may pay, so the helper gains the bounty once.
  for (const { id } of [first, first, second]) await asker('/appCircle/circleSolve', { replyId: id })

  expect(helper.cans).toBe(cans + question.bounty)
  expect(purseOf(service.world, helper).movements[0]).toMatchObject({ holding: 'cans', amount: question.bounty })
  expect((await asker('/appCircle/getAppCircle', { id: question.id })).helpStatus).toBe(2)
  const page = await asker('/appCircle/getCircleReplay', { circleId: question.id, version: 1, pageNo: 1, pageSize: 1 })
  // The page size is 1, yet two rows come: the adopted answer is put before the page's own row.
  expect(page.data).toHaveLength(2)
  expect(page.data[0].id).toBe(first.id)
})

test('rewards move cans and never more than there are', async () => {
  const reader = await signIn(doudou)
  // Counts on doudou being the first person in the world; the second gets the reward.
  const [me, author] = service.world.people
  // Chosen so that the first 20 leaves 10 and the second 20 is more than there is. The total has
  // to be summed after this.
  me.cans = 30
  const total = me.cans + author.cans
  const reward = { exceptionalUserId: author.id, version: 1, circleId: 8001 }

  expect(await reader('/appUser/editExceptional', { ...reward, exceptionalPrice: 20 })).toEqual({ code: 200 })
  expect(await reader('/appUser/editExceptional', { ...reward, exceptionalPrice: 20 })).toEqual({ code: 202 })
  // A negative price would pass a mere check of the balance and pull cans from the author, so it
  // must be refused.
  expect(await reader('/appUser/editExceptional', { ...reward, exceptionalPrice: -20 })).toBeNull()

  expect(me.cans).toBe(10)
  expect(me.cans + author.cans).toBe(total)
  // Movements stand newest first. Finding the 20 here shows that the refused attempts were not
  // recorded after it.
  const latest = [me, author].map((person) => purseOf(service.world, person).movements[0])
  expect(latest).toMatchObject([-20, 20].map((amount) => ({ holding: 'cans', amount })))
})

test.each([
  { account: { type: 2, wxCode: 'wechat-new' }, hasBindWx: true },
  { account: { type: 5, identityToken: 'valid', openId: 'apple-new' }, isIOS: true, hasBindWx: false },
])(
  'a new number registers, and $account signs in by itself once bound to it',
  async ({ account, isIOS, hasBindWx }) => {
    // An account that nobody has bound yet gets no token, only the `openid` to bind a phone with.
    const unknown = (await ask('/appUser/appLogin', account)).data
    expect(unknown.openid).toMatch('-new')
    expect(unknown.token).toBeUndefined()

    // For WeChat `isIOS` is undefined, and JSON.stringify leaves it out of the body.
    const bind = { type: 3, phone: '13912345678', openid: unknown.openid, isIOS }
    // A wrong code comes first, to show that it neither binds the account nor spoils the attempt
    // after it.
    expect((await ask('/appUser/appLogin', { ...bind, telCode: '000000' })).data.code).toBe(203)
    const bound = (await ask('/appUser/appLogin', { ...bind, telCode: '123456' })).data
    expect(bound).toMatchObject({ code: 200, firstLogin: true })
    // The account alone now leads to the same person, who is no longer new.
    expect((await ask('/appUser/appLogin', account)).data).toMatchObject({ code: 200, id: bound.id, firstLogin: false })
    expect((await ask('/appUser/getUserMessage', { userId: bound.id }, bound.token)).data).toMatchObject({ hasBindWx })
    const parks = await ask('/appUser/getMyCircleMessage', { type: 1, pageNo: 1, pageSize: 10 }, bound.token)
    expect(parks.data.date).toEqual([])
  },
)

test('a reset password replaces the old one', async () => {
  const reset = { type: 2, phone: doudou, telCode: '123456', password: 'newpass9' }
  const logIn = async (password: string) =>
    (await ask('/appUser/appLogin', { type: 1, phone: doudou, password })).data.code
  expect((await ask('/appUser/updatePass', { ...reset, telCode: '1' })).data.code).toBe(203)
  // The wrong code must have left the old password working.
  expect(await logIn('lunoria1')).toBe(200)
  expect((await ask('/appUser/updatePass', reset)).data.code).toBe(200)
  expect(await logIn('lunoria1')).not.toBe(200)
  expect(await logIn('newpass9')).toBe(200)
})

test('a bill is shown on the payment sheet and settled once, by its payer', async () => {
  let payments = 0
  const [payer, other] = [await signIn(doudou), await signIn(sanhua)]
  // The amount is in cents: 6800 shows as "68.00" on the sheet.
  const order = createPayment(service.world, {
    title: '洗澡',
    amount: 68_00,
    payer: payer.id,
    // Runs when the bill is settled, so the counter tells how often that happened.
    paid: () => payments++,
  })
  const bill = { title: '洗澡', amount: '68.00', isPaid: false }
  expect(await payer('/pay/order', { channel: 'alipay', order: order.data })).toEqual(bill)
  for (const nobody of [other.token, ''])
    expect((await ask('/pay/settle', { channel: 'wxpay', order }, nobody)).code).toBe(1)
  expect(await payer('/pay/settle', { channel: 'wxpay', order })).toBe(true)
  expect((await ask('/pay/settle', { channel: 'wxpay', order }, payer.token)).code).toBe(1)
  // Neither the strangers' attempts nor the second one by the payer ran the callback.
  expect(payments).toBe(1)
})

test('an upload can be read back, whole or in part', async () => {
  const { token } = await signIn(doudou)
  const form = new FormData()
  form.append('type', '3')
  // The one character takes three bytes in UTF-8, which is where the sizes below come from.
  form.append('file', new File(['汪'], '豆豆.png', { type: 'image/png' }))
  const [url] = (await ask('/user/upImg', form, token)).data.url
  const read = (headers = {}) => service.fetch(new Request(`http://app.test${url}`, { headers }))
  expect(await (await read()).text()).toBe('汪')
  // The range asks for more than there is and is cut to bytes 1 and 2, two of three.
  const part = await read({ range: 'bytes=1-9' })
  expect([part.status, part.headers.get('content-range'), (await part.bytes()).length]).toEqual([206, 'bytes 1-2/3', 2])
  // The last byte has the offset 2, so a range from 3 on can't be met.
  expect((await read({ range: 'bytes=3-' })).status).toBe(416)
  expect(service.requests.at(-1)?.body).toEqual({ type: '3', name: '豆豆.png', size: 3 })
})

test('tests can refuse, choose, delay and lose single answers', async () => {
  const path = '/user/countShopping'
  // The prepared outcomes are used up in the order in which they were set: a refusal, the 42, then
  // the lost answers.
  service.refuse(path, { code: 7, msg: '稍后再试' })
  service.answer(path, 42)
  service.drop(path, { always: true })
  expect(await ask(path)).toMatchObject({ code: 7, msg: '稍后再试' })
  expect((await ask(path)).data).toBe(42)
  // Asked twice, because `always` has to outlast a single request; `heal` ends it.
  for (let times = 0; times < 2; times++) await expect(ask(path)).rejects.toThrow()
  service.heal(path)

  const order: string[] = []
  // Holds back only the next request. If it held the second as well, awaiting that one before
  // `release` would never end.
  const release = service.hold(path)
  const late = ask(path).then(() => order.push('late'))
  await ask(path).then(() => order.push('early'))
  release()
  await late
  expect(order).toEqual(['early', 'late'])
})
