import { expect, test } from 'vitest'
import { topPage } from '@/platform/navigation/pages'
import type { Route } from '@/platform/navigation/route'
import { weixinCode } from '@/platform/signInProviders'
import { found } from '@service/endpoint'
import { openApp, settled, type TestApp, until } from '@tests/kit'
import type { Name } from '@tests/person'
import { confirmNumber } from '@tests/service'

const stored = { Protocol_status: true, salonBoot: true, shareBoot: true, mineBoot: true, shopBoot: true }
const sharedPost = '/pages/share/sharearticles/sharearticles?id=5196'

async function signInByPhone(app: TestApp, phone?: string) {
  confirmNumber(app.service, phone)
  await app.tap('注册即代表同意')
  await app.tap('本机号码一键登录')
}

const field = async (app: TestApp) => (await app.find('写评论')).focus()

/** What a guest taps, one after the other, until he is asked to sign in. */
const doors: [name: string, page: Route, taps: Name[] | typeof field][] = [
  ['a follow', sharedPost, ['关注']],
  ['a like', sharedPost, [/^撒狗粮/]],
  ['a favourite', '/pages_mine/article/article?id=8003&type=1', [/^收藏/]],
  ['the comment field of a post', sharedPost, field],
  ['that of an article', '/pages_mine/article/article?id=8003&type=1', field],
  ['that of an atlas entry', '/pages/salon/pet_Atlas/atlas_article/atlas_article?id=8108', field],
  ['that of the vote', '/pages/rectification_plan/rectification_plan', field],
  ['somebody to block', '/pages/mine/Other_users/Other_users?id=1002', ['更多', '关进小黑屋']],
  ['a park to join', '/pages/salon/zoo_info/zoo_info?id=301', ['+ 入园']],
  ['his food stamps', '/pages/shopping/food_stamps/food_stamps', ['登录后查看']],
  ['goods to buy', '/pages/shopping/product/product?id=601&list=2', ['立即购买', '立即购买']],
]

test.each(doors)('after signing in for %s, a guest finds the page as he left it', async (_, page, taps) => {
  const app = await openApp('/pages/salon/salon', { as: 'guest', stored })
  app.open(page)
  await settled()
  const asking = topPage()
  if (typeof taps === 'function') await taps(app)
  else for (const name of taps) await app.tap(name)
  await until(() => expect(app.route).toBe('/pages/login/Login?pageType=1'))
  await signInByPhone(app)
  await until(() => expect(topPage()).toBe(asking))
})

test.each<[tab: Route, tap: Name, shown: Route]>([
  ['/pages/salon/salon', 'Mine', '/pages/mine/mine'],
  ['/pages/shopping/shopping', /^签到中心/, '/pages/shopping/shopping'],
  ['/pages/share/share', '关注', '/pages/share/share?feed=followed'],
])('a guest on %s who taps "%s" signs in for %s', async (tab, tap, shown) => {
  const app = await openApp(tab, { as: 'guest', stored })
  await app.tap(tap)
  await until(() => expect(app.route).toMatch('/pages/login/Login'))
  await signInByPhone(app)
  await until(() => expect(app.route).toBe(shown))
})

test('a newcomer takes the tour, then follows whom he wanted to follow', async () => {
  const app = await openApp('/pages/salon/salon', { as: 'guest', stored })
  // The tour lets him follow the first three people by itself.
  const { id } = found(app.service.world.posts.find(({ author, isPrivate }) => author > 1003 && !isPrivate))
  const post = `/pages/share/sharearticles/sharearticles?id=${id}` as const
  app.open(post)
  await settled()
  await app.tap('关注')
  await signInByPhone(app, '19900000000')
  await app.tap('保密')
  await app.tap('狗狗')
  await app.tap('开启Lunoria')
  await app.tap('关注')
  await app.see('已关注')
  expect(app.route).toBe(post)
})

test('so does who binds a phone to his WeChat account; whoever declines has forgotten the tab that he wanted', async () => {
  const app = await openApp('/pages/salon/salon', { as: 'guest', stored })
  await app.tap('Mine')
  app.back()
  app.open(sharedPost)
  await settled()
  await app.tap('关注')
  weixinCode.answer(async () => 'wechat-new')
  await app.tap('其他方式登录')
  await app.tap('微信登录')
  await app.type('请输入您的手机号', '19900000000')
  await app.type('请输入验证码', '123456')
  await app.tap('注册即代表同意Lunoria')
  await app.tap('绑定')
  await until(() => expect(app.route).toBe(sharedPost))
})

test('after an expiry, another person sees nothing of the pages that were open', async () => {
  const app = await openApp('/pages/salon/salon', { stored })
  app.open('/pages_mine/userInfo/userInfo')
  await app.type('昵称', '柯基队长')
  app.service.refuse('/appUser/updateAppUserInfo', { msg: '登陆过期' })
  await app.tap('保存')
  await signInByPhone(app, '13800000002')
  await until(() => expect(app.route).toBe('/pages/salon/salon'))
})
