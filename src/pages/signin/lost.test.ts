/*
 * Describes the ways to register and the reset of a password as cases for `outliveLosses`, which
 * gets for each how to open the form, what sends it, which request can be lost and how to count
 * its effect. A separate test covers the message for a used-up code.
 */
import { expect, test } from 'vitest'
import { signOut } from '@/common/session'
import { storage } from '@/common/storage'
import { pages } from '@/components/pages'
import { notices } from '@/platform/dialogs'
import { weixinCode, weixinProfile } from '@/platform/signInProviders'
import { openApp, type TestApp, until } from '@tests/kit'
import { outliveLosses } from '@tests/lost'
import { confirmNumber } from '@tests/service'

type Deed = Parameters<typeof outliveLosses>[0][number]

/** Each newcomer has a number and a WeChat account of his own. */
let newcomer = 19900000000

/**
 * Compares just the beginning, as a query may follow the page's path.
 */
const isOn = (page: string) => (app: TestApp) => app.route.startsWith(page)

/** Newcomers have no name of their own yet. */
const registration: Pick<Deed, 'path' | 'count'> = {
  path: '/appUser/appLogin',
  // Counts the people found under the newcomers' default name, so an account opened twice by a
  // repeated request would show.
  count: async (ask) => (await ask('/appUser/searchPerson', { condition: '新朋友' })).data.date.length,
}

/**
 * Moves on to a fresh number first, so that each opening registers somebody unknown to the
 * service. Form 3 is the one with number and code; form 0 starts with the one-click button.
 */
function openLogin(app: TestApp, form = 0) {
  newcomer++
  storage.set('Protocol_status', true)
  signOut()
  app.open(`/pages/login/Login?pageType=1&LoginType=${form}`)
}

async function fillIn(app: TestApp) {
  await app.type('请输入您的手机号', String(newcomer))
  await app.type('请输入验证码', '123456')
  await app.tap(/^注册即代表同意/)
}

outliveLosses([
  {
    name: 'a newcomer by SMS code',
    async open(app) {
      openLogin(app, 3)
      await fillIn(app)
    },
    send: '登录',
    ...registration,
    done: isOn(pages.tour),
  },
  {
    name: 'a newcomer by one click',
    async open(app) {
      openLogin(app)
      confirmNumber(app.service, String(newcomer))
      await app.tap('注册即代表同意')
    },
    send: '本机号码一键登录',
    ...registration,
    done: isOn(pages.tour),
  },
  {
    name: 'a newcomer by WeChat',
    async open(app) {
      openLogin(app)
      // Code and phone number derive from the same counter, so neither has been bound before.
      weixinCode.answer(async () => `wechat-${newcomer}`)
      await app.tap('其他方式登录')
      await app.tap('微信登录')
      await app.see('绑定手机号')
      await fillIn(app)
    },
    send: '绑定',
    ...registration,
    done: isOn(pages.salonTab),
  },
  {
    name: 'a visitor of a promotion',
    open(app) {
      signOut()
      newcomer++
      // The nickname is the one that `registration` searches for, so its count works for this way
      // too.
      weixinProfile.answer(async () => ({ nickName: '新朋友', avatarUrl: '', code: `wechat-${newcomer}` }))
      app.open('/pages/index/index')
    },
    async send(app) {
      // On a second attempt the panel can still be open; then the button that opens it is left
      // alone.
      if (!app.screen.querySelector('[aria-label=登录后继续]')) await app.tap('立即储值')
      await app.tap('授权登录')
    },
    ...registration,
    path: '/user/register',
    done: isOn('/pages_mine/getPhone/getPhone'),
  },
  {
    name: 'a new password',
    async open(app) {
      app.open(pages.resetPassword)
      await app.type('请输入您的手机号', '13800000002')
      await app.type('请输入验证码', '123456')
      await app.type('请设置密码', 'woof2026')
    },
    send: '完成',
    path: '/appUser/updatePass',
    async count(ask) {
      const { data } = await ask('/appUser/appLogin', { type: 1, phone: '13800000002', password: 'woof2026' })
      // Gives 1 once the new password is accepted at sign-in, and 0 before.
      return Number(data.code === 200)
    },
    done: '密码修改成功',
    once: true,
  },
])

test('a right code that the service has used up without a word is never called wrong', async () => {
  const app = await openApp(pages.salonTab, { as: 'guest', stored: { salonBoot: true } })
  openLogin(app, 3)
  await fillIn(app)
  // The first answer gets lost although the service has taken the code, so the 203 that follows
  // doesn't prove a mistyped code.
  app.service.lose('/appUser/appLogin')
  const said: string[] = []
  for (let times = 0; times < 2; times++) {
    app.service.answer('/appUser/appLogin', { code: 203 })
    await app.tap('登录')
    said.push(await until(() => notices.toast!.text))
    // Cleared so that the next round waits for a new toast and doesn't read the old one again.
    notices.toast = undefined
  }
  expect(said).toEqual(['验证码已失效，请重新获取', '验证码已失效，请重新获取'])
})
