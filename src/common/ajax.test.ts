/*
 * Sends requests through ajax in an opened app and checks two things: the outcome of each request
 * and the page the person is left on. Replies are set up before a request goes out, either for all
 * requests by send.answer or for one path by app.service. The page matters because an expired
 * sign-in shows itself there, not only in the outcome.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { notices, showLoading } from '@/platform/dialogs'
import { keepFile } from '@/platform/files'
import { send } from '@/platform/network'
import { openApp, openComponent } from '@tests/kit'
import { ajax } from './ajax'

const Blank = { render: () => 'blank' }
const picture = () => keepFile(new Blob(['x'], { type: 'image/png' }), 'x.png')

/**
 * Takes a function, not a running request, so that the spinner is open before the request starts
 * and can be seen to outlast it.
 */
async function endOf(request: () => ReturnType<typeof ajax.post>) {
  const hideLoading = showLoading('加载中', { mask: true })
  const { end } = await request().outcome
  // A spinner belongs to whoever has opened it.
  expect(notices.loading).toBeDefined()
  hideLoading()
  expect(notices.loading).toBeUndefined()
  return end
}

// The code decides, not the text: code 0 is done although its msg is that of an expired sign-in.
// Parsing null gives an empty object without a code, hence lost. The 504 body has a code, but a
// status from 500 on is looked at first.
test.each([
  ['accepted', '{"code":0,"msg":"登陆过期","data":{"url":["a"]}}', 200, 'done'],
  ['refused', '{"code":1,"msg":"不行"}', 200, 'refused'],
  ['no envelope', 'null', 200, 'lost'],
  ['not JSON', '<html>', 200, 'lost'],
  ['from a gateway that has given up', '{"code":504,"msg":"Gateway Timeout"}', 504, 'lost'],
])('a reply that is %s ends every kind of request', async (_, body, status, end) => {
  const app = await openComponent(Blank)
  // Makes a new Response for each request, since a body can be read only once.
  send.answer(async () => new Response(body, { status }))
  const requests = [
    () => ajax.post('/x', {}),
    () => ajax.get('/x'),
    () => ajax.upload('/user/upImg', picture(), 3),
    () => ajax.uploadToService('/user/upImg', picture(), 3),
  ]
  for (const request of requests) expect(await endOf(request)).toBe(end)
  await app.at(pages.threePartyAgreement)
})

test('a text in an address keeps its blanks, and a file its ending', async () => {
  const asked: Request[] = []
  await openComponent(Blank)
  send.answer(async (request) => {
    asked.push(request)
    return Response.json({ code: 0, data: { url: ['a'] } })
  })
  await ajax.get('/x', { message: '1 + 1 = 2 & 汪', type: 1 }).outcome
  // A blank becomes %20 and a plus %2B; a bare plus could be read as a blank.
  expect(asked[0]!.url).toMatch(/\/x\?message=1%20%2B%201%20%3D%202%20%26%20%E6%B1%AA&type=1$/)
  await ajax.upload('/user/upImg', keepFile(new Blob(['x'], { type: 'video/quicktime' }), '豆豆.MOV'), 3).outcome
  expect((await asked[1]!.formData()).get('file')).toMatchObject({ name: 'file.MOV' })
})

test('what comes without its data counts as lost, like what never comes', async () => {
  const app = await openComponent(Blank)
  app.service.answer('/user/upImg', null)
  expect(await endOf(() => ajax.upload('/user/upImg', picture(), 3))).toBe('lost')
  app.service.drop('/x')
  expect(await endOf(() => ajax.post('/x'))).toBe('lost')
  // Nothing is sent here: preparing the form fails inside the async write, and its rejection is
  // awaited within the try of end().
  expect(await endOf(() => ajax.upload('/user/upImg', 'blob:gone', 3))).toBe('lost')
})

test.each([
  ['post', 'android', true],
  ['get', 'android', true],
  ['post', 'web', false],
] as const)('an expired sign-in refuses a %s on %s', async (method, on, asksToSignIn) => {
  const app = await openComponent(Blank, {}, { on })
  const ask = () => (method === 'get' ? ajax.get('/x') : ajax.post('/x')).outcome
  app.service.refuse('/x', { msg: '登陆过期' })
  await ask()
  await app.at(asksToSignIn ? pages.signIn : pages.threePartyAgreement)
  if (!asksToSignIn) return app.see('请先下载app')
  app.back()
  // What a page asks for by itself doesn't take a guest to the sign-in page time and again.
  app.service.refuse('/x', { msg: 'token不存在' })
  // The token asked with is empty or the guest's by now, which handleExpiry doesn't count as news,
  // so signedOut is reported without opening a page.
  expect(await ask()).toMatchObject({ signedOut: true })
  await app.at(pages.threePartyAgreement)
})

test('an expired sign-in opens one sign-in page for all requests that were under way', async () => {
  const app = await openComponent(Blank)
  app.service.refuse('/x', { msg: '登陆过期' })
  app.service.refuse('/x', { msg: '登陆过期' })
  const release = app.service.hold('/x')
  const late = ajax.post('/x')
  await ajax.post('/x').outcome
  await app.at(pages.signIn)
  app.back()
  // The held request went out with the token that has expired since, so its refusal opens no
  // second page.
  release()
  await late.outcome
  await app.at(pages.threePartyAgreement)
})

test('who leaves the sign-in page after his sign-in has expired looks around as a guest', async () => {
  const app = await openApp(pages.mineTab, { stored: { mineBoot: true } })
  await app.see('豆豆的铲屎官')
  app.service.world.tokens.clear()
  app.open('/pages/mine/mine_follow/mine_follow')
  app.back()
  await app.at(pages.signIn)
  app.back()
  await app.see('登录/注册')
  await app.at(pages.mineTab)
})

test('an expired sign-in leaves a sign-in form in use alone', async () => {
  const app = await openApp(pages.resetPassword)
  // handleExpiry changes neither token nor page while isSigningIn() holds.
  app.service.refuse('/vip/getVipList', { msg: '登陆过期' })
  await ajax.post('/vip/getVipList').outcome
  await app.at(pages.resetPassword)
})
