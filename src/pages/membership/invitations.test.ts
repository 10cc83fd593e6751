/*
 * Follows invitations from both ends: the poster with its code, the page a friend opens by link,
 * and the gate that asks for a phone number. Album, sharing and WeChat are replaced by answers of
 * the test. What comes of an invitation is read from the service's world, as notices and balances,
 * or brought about by asking as another person through `askAs`.
 */
import { expect, test } from 'vitest'
import { storage } from '@/common/storage'
import { pages } from '@/components/pages'
import { askForAlbum, saveToAlbum } from '@/platform/album'
import { fileAt } from '@/platform/files'
import { linkTo } from '@/platform/navigation/route'
import { share } from '@/platform/share'
import { weixinPhoneNumber, weixinProfile } from '@/platform/signInProviders'
import { found } from '@service/common/endpoint'
import { invitationLink, rewardInviter } from '@service/subjects/invitations'
import { noticesOf } from '@service/subjects/notices'
import { balanceOf } from '@service/subjects/purse'
import { issueProof } from '@service/subjects/carrier'
import { openApp, toursSeen, until } from '@tests/kit'
import { askAs, confirmNumber } from '@tests/service'

/**
 * The poster gets the picture of its code from this path.
 */
const code = '/user/getWechatqr'

test('a refusal is no invitation code; the real one goes to the album', async () => {
  const app = await openApp(pages.invitePoster, {
    clock: '2026-03-20 10:00',
    // Set before the app opens, because the page asks for the code as soon as it loads. The retry
    // below goes through.
    before: (service) => service.refuse(code),
  })
  await app.see('二维码没有加载出来')
  expect((await app.find('保存到相册')).matches(':disabled')).toBe(true)
  // A refusal that was kept as the picture would come back at the next visit in place of a code.
  expect(localStorage.getItem('shareImage')).toBeNull()
  await app.tap(/点这里重试/)
  await app.find('保存到相册')
  // The leading quote belongs to the stored JSON text; the picture itself is kept as a data
  // address.
  await until(() => expect(localStorage.getItem('shareImage')).toMatch('"data:image/png;base64,iVBORw0KGgo'))

  // The person denies access to the album, so the page has to explain itself instead of saving.
  askForAlbum.answer(async () => false)
  await app.tap('保存到相册')
  await app.see('请打开保存相册权限，再点击保存相册分享')
  // The hint still has to be there after three seconds, since the next tap closes it by its
  // button.
  await app.wait(3000)
  await app.tap('知道了')
  askForAlbum.reset()
  const saved: string[] = []
  // `push` returns the new length, here 1, so this answers true, which the page takes as saved.
  saveToAlbum.answer(async (address) => Boolean(saved.push(fileAt(address).type)))
  await app.tap('保存到相册')
  await app.see('保存成功，请从相册选择再分享')
  expect(saved).toEqual(['image/png'])
})

test('whoever registers by the code of an invitation counts for who has invited him', async () => {
  // 1001 is the id of the first person in the world; the comparison with his invitation link below
  // relies on that.
  const app = await openApp(pages.invite(1001), { as: 'nobody' })
  const { world } = app.service
  const [inviter] = world.people
  const before = balanceOf(world, inviter, 'commission')
  // Waits until the page's address is the very link the service gives out for the inviter.
  await until(() => expect(invitationLink(world, inviter)).toBe(`${location.origin}/#${app.route}`))
  weixinProfile.answer(async () => ({ nickName: '小满', avatarUrl: '', code: 'wechat-xiaoman' }))
  await app.tap('为好友助力')
  await until(() => expect(noticesOf(world, inviter).map(({ title }) => title)).toContain('小满接受了您的邀请'))
  // The newest person stands last in the world. Amounts are in cents: 500 yuan spent bring the
  // inviter 25, which is five percent.
  rewardInviter(world, found(world.people.at(-1)), 500_00)
  expect(balanceOf(world, inviter, 'commission')).toBe(before + 25_00)
  expect(noticesOf(world, inviter).map(({ title }) => title)).toContain('收到佣金￥25')
  // The tap that has signed him in has helped, too.
  await app.see('好友助力进度 1人')
})

test('so does who looks around first, and registers from another page', async () => {
  const app = await openApp(pages.invite(1001), { as: 'guest', stored: toursSeen })
  await app.find('为好友助力')
  const { world } = app.service
  // Following the author of a post needs an account. The person registers from there, so the
  // invitation has to outlive the change of page.
  app.open(pages.post(5196))
  await app.tap('关注')
  confirmNumber(app.service, '19900000000')
  await app.tap('注册即代表同意')
  // The first try gets lost.
  app.service.drop('/vip/getMyShare')
  // Signing in sends the help on its own, without a tap on the invitation page. As the first
  // request is lost, it has to be sent again before the inviter gets his notice.
  await app.tap('本机号码一键登录')
  await until(() =>
    expect(noticesOf(world, world.people[0]!).map(({ title }) => title)).toContainEqual(
      expect.stringContaining('接受了您的邀请'),
    ),
  )
  // Once the invitation has counted, nothing of it stays in storage for a later sign-in.
  await until(() => expect(storage.get('invitedBy')).toBeUndefined())
})

test('three friends win the coupon, and its owner and a fourth one are told so', async () => {
  const app = await openApp(pages.invite(1001), { as: 5 })
  // A `helPId` of 0 asks for one's own invitation; the id that comes back is what friends have to
  // name.
  const { id } = (await askAs(app.service, 0)('/vip/getMyShare', { helPId: 0 })).data
  // Each friend is awaited, so three have helped before the fourth taps.
  for (const friend of [1, 2, 3]) await askAs(app.service, friend)('/vip/shareHelp', { helPId: id })
  await app.tap('为好友助力')
  await app.see('好友已经集满助力了，谢谢你')
  // The count stays at three: the fourth friend is thanked but not added.
  await app.see('好友助力进度 3人')
  const { world } = app.service
  expect(noticesOf(world, found(world.people[0])).map(({ title }) => title)).toContain('优惠券已到账：上门服务7.5折')
})

test('an invitation is shared once it has a name for its link, and who has shared it sees who helps', async () => {
  const links: unknown[] = []
  share.answer(async (_, { link }) => Boolean(links.push(link)))
  let release = () => {}
  const app = await openApp('/pages/dropService/onShare/onShare', {
    // The hold has to be in place before the page loads, so `release` is filled in from within
    // `before`.
    before: ({ hold }) => (release = hold('/vip/getMyShare')),
  })
  // Without an answer there is no id to build a link from.
  expect(await app.find('邀请好友助力')).toHaveProperty('disabled', true)
  release()
  await app.tap('邀请好友助力')
  expect(links).toEqual([expect.stringContaining(linkTo(pages.invite(1001)))])
  // He comes back from the chat.
  const { id } = (await askAs(app.service, 0)('/vip/getMyShare', { helPId: 0 })).data
  await askAs(app.service, 1)('/vip/shareHelp', { helPId: id })
  // Stands for the return to the app; the page then asks anew and finds the friend.
  document.dispatchEvent(new Event('visibilitychange'))
  await app.see('好友助力进度 1人')
})

// `type` names the page to go on to. An empty one names none, and the person stays at the gate.
test.each([
  ['1', pages.promotedTopUp],
  ['2', pages.promotedStampStore],
  ['3', pages.mineTab],
  ['', undefined],
])('the phone gate leads on to %s', async (type, goal) => {
  // A percent sign and tags in the name show that it survives the address and is drawn as plain
  // text.
  const userInfo = JSON.stringify({ nickName: '100% <b>猫</b>' })
  const app = await openApp(pages.threePartyAgreement)
  app.open(pages.phoneGate({ type, userInfo }))
  await app.see('您好, 100% <b>猫</b>')
  const gate = app.route
  // The proof is made by the service for this number. The page can't read the number from it and
  // passes it on unchanged.
  const encryptedData = issueProof(app.service.world, '13800000001')
  weixinPhoneNumber.answer(async () => ({ encryptedData, iv: 'v' }))
  await app.tap('绑定微信手机号')
  await until(() => expect(app.sent('/user/getUserPhone')).toEqual([{ data: encryptedData, iv: 'v' }]))
  await app.at(goal ? linkTo(goal) : gate)
})
