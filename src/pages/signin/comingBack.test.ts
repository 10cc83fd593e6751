/*
 * Follows people through the sign-in pages and checks where they come out: on the page they left,
 * on the tab they wanted, or on the first tab if the pages there belonged to somebody else. Most
 * tests open the app with the same stored flags, reach the sign-in by a tap or by a refused
 * request, and sign in through one helper. Where the order of answers matters, the service holds a
 * request until the test releases it.
 */
import { expect, test } from 'vitest'
import { storage } from '@/common/storage'
import { pages } from '@/components/pages'
import { topPage } from '@/platform/navigation/pages'
import { type Destination } from '@/platform/navigation/route'
import { weixinCode } from '@/platform/signInProviders'
import { signInFolder } from '@/routes'
import { found } from '@service/common/endpoint'
import { openApp, settled, type TestApp, until } from '@tests/kit'
import { isThere, type Name } from '@tests/person'
import { confirmNumber } from '@tests/service'

const stored = { Protocol_status: true, salonBoot: true, shareBoot: true, mineBoot: true, shopBoot: true }
const sharedPost = pages.post(5196)

/**
 * The number has to be prepared before the button is tapped, as that tap starts the sign-in at
 * once. Without `phone`, the default of `confirmNumber` applies.
 */
async function signInByPhone(app: TestApp, phone?: string) {
  confirmNumber(app.service, phone)
  await app.tap('注册即代表同意')
  await app.tap('本机号码一键登录')
}

/**
 * Focusing the field is enough to ask a guest to sign in, so these doors tap nothing.
 */
const field = async (app: TestApp) => (await app.find('写评论')).focus()

/** What a guest taps, one after the other, until he is asked to sign in. */
const doors: [name: string, page: Destination, taps: Name[] | typeof field][] = [
  ['a follow', sharedPost, ['关注']],
  ['a like', sharedPost, [/^撒狗粮/]],
  ['a favourite', pages.item({ id: 8003, kind: 'news' }), [/^收藏/]],
  ['the comment field of a post', sharedPost, field],
  ['that of an article', pages.item({ id: 8003, kind: 'news' }), field],
  ['that of an atlas entry', pages.entry(8108), field],
  ['that of the vote', pages.vote, field],
  ['somebody to block', pages.otherUser(1002), ['更多', '关进小黑屋']],
  ['a park to join', pages.park(301), ['+ 入园']],
  ['his food stamps', pages.stampStore, ['登录后查看']],
  ['goods to buy', pages.goods(601), ['立即购买', '立即购买']],
]

test.each(doors)('after signing in for %s, a guest finds the page as he left it', async (_, page, taps) => {
  const app = await openApp(pages.salonTab, { as: 'guest', stored })
  app.open(page)
  await settled()
  // Kept as an object, not as an address: the comparison at the end fails if the same page was
  // merely opened anew.
  const asking = topPage()
  if (typeof taps === 'function') await taps(app)
  else for (const name of taps) await app.tap(name)
  await app.at(pages.signIn)
  await signInByPhone(app)
  await until(() => expect(topPage()).toBe(asking))
})

// The third column is where he comes out. 'Mine' leads on to the tab that he tapped, whereas the
// check-in leaves him on the shopping tab.
test.each<[tab: Destination, tap: Name, shown: Destination]>([
  [pages.salonTab, 'Mine', pages.mineTab],
  [pages.shoppingTab, /^签到中心/, pages.shoppingTab],
  [pages.showTab, '关注', pages.followedShow],
])('a guest on %s who taps "%s" signs in for %s', async (tab, tap, shown) => {
  const app = await openApp(tab, { as: 'guest', stored })
  await app.tap(tap)
  await until(() => expect(app.route).toContain(signInFolder))
  await signInByPhone(app)
  await app.at(shown)
})

test('whoever opens a page for members by a link finds it after his sign-in', async () => {
  // It opens over the first tab.
  const app = await openApp(pages.salonTab, { as: 'guest', stored })
  app.open(pages.addresses)
  await app.tap('去登录')
  await app.at(pages.signIn)
  await signInByPhone(app)
  await app.at(pages.addresses)
  await app.see('苏禾')
})

test('of two sign-ins the later one counts, whichever is answered first', async () => {
  const app = await openApp(pages.salonTab, { as: 'guest', stored })
  const releases: (() => void)[] = []
  for (const phone of ['13800000001', '13800000002']) {
    // The hold must be in place before the tap on '登录', or the answer would come before the second
    // sign-in has begun.
    releases.push(app.service.hold('/appUser/appLogin'))
    app.open('/pages/login/Login?LoginType=3')
    await app.type('请输入您的手机号', phone)
    await app.type('请输入验证码', '123456')
    await app.tap('注册即代表同意')
    await app.tap('登录')
    // One request is held in the first round and two in the second, so both are under way before
    // either is answered.
    await until(() => expect(app.service.held).toBe(releases.length))
    expect(isThere(app.screen, '请输入您的手机号')).toBe(false)
    app.back()
    await app.at(pages.salonTab)
  }
  // The older sign-in is answered first and the newer one second. Person 1002 belongs to the
  // second number, so the late rounds of the first must not decide who is signed in.
  for (const release of releases) {
    release()
    await settled()
  }
  expect(storage.get('userId')).toBe(1002)
})

test('a newcomer takes the tour, then follows whom he wanted to follow', async () => {
  const app = await openApp(pages.salonTab, { as: 'guest', stored })
  // A private post is passed over, as a guest needs one that he can open and whose author he can
  // follow.
  const { id } = found(app.service.world.posts.find(({ isPrivate }) => !isPrivate))
  const post = pages.post(id)
  app.open(post)
  await settled()
  await app.tap('关注')
  await signInByPhone(app, '19900000000')
  await app.tap('保密')
  await app.tap('狗狗')
  const releaseTour = app.service.hold('/appUser/userSelected')
  await app.tap('开启Lunoria')
  // Both requests are held at once: the tour's choices are still on their way when he follows the
  // author. Releasing the tour first shows that its answer neither moves him off the post nor
  // undoes the follow.
  const releaseFollow = app.service.hold('/appUser/updateUserFocus')
  await app.tap('关注')
  await until(() => expect(app.service.held).toBe(2))
  releaseTour()
  await settled()
  releaseFollow()
  await app.see('已关注')
  await app.at(post)
})

test('so does who binds a phone to his WeChat account; whoever declines has forgotten the tab that he wanted', async () => {
  const app = await openApp(pages.salonTab, { as: 'guest', stored })
  // This asks for the sign-in on behalf of the 'Mine' tab, and going back declines it. Were the
  // tab still remembered, the later sign-in would end there and not at the post.
  await app.tap('Mine')
  app.back()
  app.open(sharedPost)
  await settled()
  await app.tap('关注')
  // The code must be ready before '微信登录' is tapped. It belongs to no account yet, so the service
  // asks for a phone number to bind.
  weixinCode.answer(async () => 'wechat-new')
  await app.tap('其他方式登录')
  await app.tap('微信登录')
  await app.type('请输入您的手机号', '19900000000')
  await app.type('请输入验证码', '123456')
  await app.tap('注册即代表同意Lunoria')
  await app.tap('绑定')
  await app.at(sharedPost)
})

test.each(['waits', 'goes back'])(
  'after an expiry, another person who %s sees nothing of the pages there',
  async (way) => {
    const app = await openApp(pages.salonTab, { stored })
    app.open(pages.profileForm)
    await app.type('昵称', '柯基队长')
    // The refusal tells of an expired sign-in, so saving leads to the sign-in page while the
    // filled-in form lies beneath it.
    app.service.refuse('/appUser/updateAppUserInfo', { msg: '登陆过期' })
    await app.tap('保存')
    const release = app.service.hold('/appUser/appLogin')
    // This number belongs to somebody other than the person whose form is open.
    await signInByPhone(app, '13800000002')
    await until(() => expect(app.service.held).toBe(1))
    // Having gone back normally means staying where one is. Here he must still be taken to the
    // first tab, because the form beneath holds another person's text.
    if (way === 'goes back') app.back()
    release()
    await app.at(pages.salonTab)
  },
)

test('an ended sign-in says whose it was, and nobody opens another account by mistake', async () => {
  const phone = '13800000001'
  const app = await openApp(pages.salonTab, { stored: { ...stored, phone, hasPassword: true } })
  const { world } = app.service
  app.open(pages.newPhone)
  await app.type('新手机号', '19900000000')
  await app.type('验证码', '123456')
  // With its tokens gone the service no longer knows him, so the next request, sent by '完成', ends
  // his sign-in.
  world.tokens.clear()
  await app.tap('完成')
  await app.see('登录已过期 请用 138****0001 重新登录')
  // Compared again after both refusals to go on: a sign-in that was sent in spite of '取消' would
  // have added a person.
  const before = world.people.length
  // The number that he was about to bind.
  await signInByPhone(app, '19900000000')
  // The stored number is 13800000001 and the new one differs, so the question comes up, with the
  // old number masked as 138****0001.
  await app.see('刚才登录的是 138****0001。如果后来没有绑定 19900000000，会进入另一个账号')
  await app.tap('取消')
  await app.tap('其他方式登录')
  await app.tap('手机号登录')
  await app.type('请输入您的手机号', '19900000000')
  await app.type('请输入验证码', '123456')
  await app.tap('登录')
  // The same question guards the way by SMS code, not just the one-click way.
  await app.tap('取消')
  expect(world.people).toHaveLength(before)
  await app.type('请输入您的手机号', phone)
  // His own number raises no question, and the code typed before is still in the form. He returns
  // to the page where the sign-in ended.
  await app.tap('登录')
  await app.at(pages.newPhone)
  expect(storage.get('userId')).toBe(1001)
})

test('nor does somebody whose account had no number yet', async () => {
  // An empty number still counts as a known account, so he is asked as well, but in words that
  // name no number.
  const app = await openApp(pages.salonTab, { stored: { ...stored, phone: '' } })
  app.service.world.tokens.clear()
  app.open(pages.addresses)
  await app.see('登录已过期 请用原来的账号重新登录')
  await signInByPhone(app, '19900000000')
  await app.see('刚才登录的账号没有手机号。如果后来没有绑定 19900000000，会进入另一个账号')
})

test('whoever goes back before his sign-in is answered finds what he wrote as soon as he is in', async () => {
  const app = await openApp(pages.salonTab, { stored })
  app.open(pages.profileForm)
  await app.type('昵称', '柯基队长')
  app.service.refuse('/appUser/updateAppUserInfo', { msg: '登陆过期' })
  await app.tap('保存')
  const release = app.service.hold('/appUser/appLogin')
  await signInByPhone(app)
  await until(() => expect(app.service.held).toBe(1))
  app.back()
  // He is back on the form's page, which shows a prompt to sign in for as long as the request is
  // held.
  await app.find('去登录')
  release()
  // What he typed must reappear with no further tap once the answer is in.
  expect((await app.find('昵称')).querySelector('input')?.value).toBe('柯基队长')
})

test('a page that was out of sight while he was a guest still stands where he left it', async () => {
  const app = await openApp(pages.salonTab, { stored })
  app.open(pages.expenses)
  await settled()
  await app.tap('选择时间')
  const years = await app.find('年')
  years.scrollTo({ top: years.scrollHeight, behavior: 'instant' })
  // Read back from the element, since the browser limits the position to the scroll height less
  // the visible height.
  const place = years.scrollTop
  // Set before '确定', whose request is then answered as expired and brings up the sign-in page.
  app.service.refuse('/appTask/getRecordCostLog', { msg: '登陆过期' })
  await app.tap('确定')
  await app.at(pages.signIn)
  app.back()
  await app.tap('去登录')
  await signInByPhone(app)
  await app.at(pages.expenses)
  // `years` is the element found before the sign-in, so this holds only if the page was kept and
  // not built again.
  await until(() => expect(years.scrollTop).toBe(place))
})
