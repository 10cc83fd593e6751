/*
 * Tests the two offer pages, where a visitor is registered with his WeChat profile and sent on to
 * leave a phone number. Bad answers must leave him signed out, and those who need no registration
 * go straight to the stamp store.
 */
import { expect, test } from 'vitest'
import { storage } from '@/common/storage'
import { pages } from '@/components/pages'
import { weixinProfile } from '@/platform/signInProviders'
import { openApp, until } from '@tests/kit'

/**
 * Blanks, '%', '&', '?' and '=' would break the query of the next page if they were not encoded.
 */
const profile = { nickName: '100% 柯基 & 我', avatarUrl: 'https://heads/1?a=b', code: 'wechat-new' }

test.each([
  { tap: '立即储值', type: '1' },
  { tap: '前往粮票中心', type: '2' },
])('"$tap" registers a visitor, who then leaves a phone number', async ({ tap, type }) => {
  const app = await openApp('/pages/index/index', {
    as: 'guest',
    before: () => weixinProfile.answer(async () => profile),
  })
  await app.tap(tap)
  await app.tap('授权登录')
  await until(() => expect(app.route).toMatch('/pages_mine/getPhone/getPhone'))
  const query = new URLSearchParams(app.route.split('?')[1])
  expect(query.get('type')).toBe(type)
  // Only name and picture travel on in the address; the sign-in code stays out of it.
  expect(JSON.parse(query.get('userInfo')!)).toEqual({ nickName: profile.nickName, avatarUrl: profile.avatarUrl })
  expect(app.sent('/user/register')).toEqual([
    { code: profile.code, nickName: profile.nickName, headUrl: profile.avatarUrl, promote: 1 },
  ])
  expect(storage.get('newUser')).toBe(true)
  const { tokens } = app.service.world
  expect(tokens.get(storage.get('token')!)).toMatchObject({ id: storage.get('userId'), name: profile.nickName })
})

// An empty token, an answer without any token and no answer at all must each end in '请重试', with
// nothing stored.
test.each([{ token: '' }, { phone: '13800000001' }, null])('the answer %o registers nobody', async (answer) => {
  const app = await openApp('/pages/promote/promote', {
    as: 'nobody',
    before(service) {
      weixinProfile.answer(async () => profile)
      // Given again on repetition, so that trying once more can't succeed by chance.
      service.answer('/user/register', answer, { always: true })
    },
  })
  await app.tap('立即储值')
  await app.tap('授权登录')
  await app.see('请重试')
  await app.tap('关闭')
  await app.at('/pages/promote/promote')
  expect(storage.get('token')).toBeUndefined()
})

test.each([
  { route: '/pages/promote/promote', as: 'guest' },
  { route: '/pages/index/index', as: 0 },
] as const)('$route lets $as go straight on', async ({ route, as }) => {
  const app = await openApp(route, { as })
  await app.tap('前往粮票中心')
  await app.at(pages.promotedStampStore)
})
