/*
 * Plays through the account settings in the whole app: binding a phone, setting and changing a
 * password, choosing an owner ID, closing the account and signing out. The tests change the
 * service's world directly, as if another phone had done it, and compare the world afterwards with
 * what the pages say. Requests are held, lost, dropped or refused to pin down what the app shows
 * while it does not know the outcome. The reader is the first of the world's people.
 */
import { expect, test } from 'vitest'
import { storage } from '@/common/storage'
import { pages } from '@/components/pages'
import { notices } from '@/platform/dialogs'
import { groupsOf } from '@service/subjects/groups'
import { findPlan, joinMembers, renewalOf } from '@service/subjects/membership'
import { openApp, until } from '@tests/kit'
import { isThere, readText } from '@tests/person'
import { askAs } from '@tests/service'

const account = pages.settingsGroup('account')
const phone = '13800000001'
/**
 * What the phone has stored from before: a number, and that a password exists.
 */
const newcomer = { stored: { phone, hasPassword: true } }

test('nobody is offered a first password, or a code for no phone, before it is known what he has', async () => {
  const app = await openApp(pages.settings)
  const release = app.service.hold('/appUser/getUserMessage')
  await app.tap('账号与安全')
  await app.at(account)
  // The question has to be on its way before the next check, or the missing texts would only show
  // that the page had not started.
  await until(() => expect(app.service.held).toBe(1))
  expect(readText(app.screen)).not.toMatch(/设置密码|手机号/)
  release()
  await app.see('修改密码')
  await app.see('138****0001')
})

test('a new phone needs the code sent to the old one, and then a password can be set', async () => {
  const app = await openApp(account, newcomer)
  const { people } = app.service.world
  await app.tap(/^手机号/)
  await app.see('138****0001')
  await app.tap('更换')
  await app.tap('下一步')
  await app.see('验证码错误')
  await app.type('验证码', '1')
  await app.tap('下一步')
  await app.gone('验证码错误')
  // Only the code that was typed reaches the service; the first tap, with the field empty, was
  // answered by the page itself.
  await until(() => expect(app.sent('/appUser/checkPhoneCode')).toEqual([{ phone, telCode: '1' }]))
  await app.tap('获取验证码')
  await app.see('已发送验证码')
  await app.see(/\d+ S重新获取/)
  await app.type('验证码', '123456')
  await app.tap('下一步')

  await app.type('新手机号', '12345678901')
  await app.tap('完成')
  await app.see('手机号格式错误')
  await app.type('新手机号', '13900139000')
  await app.type('验证码', '123456')
  // Its answer is lost, but the number is bound.
  app.service.lose('/appUser/updateUserPhone')
  await app.tap('完成')
  await app.tap('去设置密码')
  expect(people[0].phone).toBe('13900139000')
  // The phone's own record has to follow the new number too, although the answer never arrived.
  expect(storage.get('phone')).toBe('13900139000')

  await app.type('新密码', 'abcdefgh')
  // Letters alone are turned down, and below so are two entries that differ; the third try has a
  // digit and matches.
  await app.tap('完成')
  await app.tap('重新输入')
  await app.type('新密码', 'abcdefg1')
  await app.type('确认新密码', 'abcdefg2')
  await app.tap('完成')
  await app.tap('重新输入')
  await app.type('确认新密码', 'abcdefg1')
  await app.tap('完成')
  await app.see('设置成功')
  await app.at(account)
  expect(people[0].password).toBe('abcdefg1')
  // No number, code or password has stood in the address.
  expect(location.hash).not.toMatch(/139|123456|abcdefg/)

  // The page that led here names the new number.
  while (!app.route.includes('SMS_verification')) {
    // Waits for the route to change before each further step back; otherwise the loop would read
    // the old route and go back too far.
    const { route } = app
    app.back()
    await until(() => expect(app.route).not.toBe(route))
  }
  await app.see('139****9000')
})

test('a code goes to the number that is bound by now, though another phone has changed it', async () => {
  const app = await openApp(pages.phoneCheck('phone'), {
    ...newcomer,
    // The service holds another number than the phone has stored, and the page must follow the
    // service.
    before: ({ world }) => void (world.people[0]!.phone = '13900139000'),
  })
  await app.see('139****9000')
  await app.tap('获取验证码')
  await until(() => expect(app.sent('/appUser/getPhoneCode')).toEqual([{ phone: '13900139000' }]))
})

test('whoever has come without a number is offered to add one, and then a password', async () => {
  const app = await openApp(account, {
    before: ({ world }) => void Object.assign(world.people[0], { phone: '', password: '' }),
  })
  await app.see('您还没有手机号')
  await app.tap('手机号')
  await app.type('新手机号', '13900139000')
  await app.type('验证码', '123456')
  await app.tap('完成')
  await app.see(/添加成功.*以后也可以用这个手机号登录/)
  await app.tap('去设置密码')
  await app.at(pages.setPassword)
  expect(app.service.world.people[0].phone).toBe('13900139000')
})

test('whoever has lost his phone and never had a password is led to set one', async () => {
  // An empty password stands for an account that never had one.
  const app = await openApp(account, { before: ({ world }) => void (world.people[0].password = '') })
  await app.tap(/^手机号/)
  await app.tap('更换')
  await app.tap('手机号已停用？')
  await app.tap('去设置密码')
  await app.at(pages.setPassword)
})

test('whoever has set his first password is never offered to set one', async () => {
  const app = await openApp(account, {
    before: ({ world }) => void (world.people[0].password = ''),
  })
  await app.tap('设置密码')
  await app.type('新密码', 'abcdefg1')
  await app.type('确认新密码', 'abcdefg1')
  // From here the service no longer tells what the reader has, so 修改密码 can appear only if the app
  // itself remembers that a password was set.
  app.service.drop('/appUser/getUserMessage', { always: true })
  await app.tap('完成')
  await app.see('修改密码')
  app.back()
  await app.at(pages.setPassword)
  // Going back to the form must not bring the typed password back.
  expect(await app.find('请输入新的密码')).toHaveProperty('value', '')
  app.back()
  await app.at(account)
  await app.tap('修改密码')
  await app.at(pages.changePassword)
})

test('whoever opens these pages without a proof changes nothing', async () => {
  // Opened directly, without the code or old password that would normally lead here.
  const app = await openApp(pages.setPassword, newcomer)
  await app.type('新密码', 'abcdefg1')
  await app.type('确认新密码', 'abcdefg1')
  await app.tap('完成')
  await app.see('请先验证身份')
  app.open(pages.newPhone)
  await app.type('新手机号', '13900139000')
  await app.type('验证码', '123456')
  // The next attempt is answered with the same words, so the first notice is cleared; otherwise it
  // could pass for the second.
  notices.toast = undefined
  await app.gone('请先验证身份')
  await app.tap('完成')
  await app.see('请先验证身份')
  expect(app.service.world.people[0]).toMatchObject({ phone, password: 'lunoria1' })
})

test('the password until now opens the way to the next one', async () => {
  const app = await openApp(account, newcomer)
  await app.tap('修改密码')
  await app.type('原密码', 'wrong')
  await app.tap('完成')
  await app.see('原密码格式不正确')
  // Has the right form but is not the password, so the message changes from a wrong format to a
  // wrong password.
  await app.type('原密码', 'wrong1')
  await app.type('新密码', 'abcdefg1')
  await app.type('确认新密码', 'abcdefg1')
  await app.tap('完成')
  await app.see('原密码错误')
  await app.type('原密码', 'lunoria1')
  // A single tap has to be enough, though a request to this path is dropped.
  app.service.drop('/appUser/updatePass')
  await app.tap('完成')
  await app.see('设置成功')
  await app.at(account)
  expect(app.service.world.people[0].password).toBe('abcdefg1')
})

test('an owner ID follows its rule, belongs to one person, and changes once a year', async () => {
  // Puts a page beneath the form, to which a successful change can lead back.
  const app = await openApp(pages.bookingNotice)
  app.open(pages.ownerId({ ownerId: 'LN1001', ownerIdChange: 'open' }))
  expect(await app.find('完成')).toHaveProperty('disabled', true)
  const taken = app.service.world.people[1].masterId
  // Broken rule, taken ID, accepted ID. The accepted one has to come last, because it leaves the
  // page.
  for (const [wanted, answer] of [
    ['1doudou', 'ID不符合规则'],
    [taken, '宠主ID已存在'],
    ['doudou_1', '修改成功'],
  ] as const) {
    await app.type('宠主ID', wanted)
    await app.tap('完成')
    await app.see(answer)
  }
  await app.at(pages.bookingNotice)
  app.open(pages.ownerId({ ownerId: 'doudou_1', ownerIdChange: 'recent' }))
  await app.see('距您上次修改ID时间不足一年，暂无法再次修改ID')
  expect(await app.find('完成')).toHaveProperty('disabled', true)
})

test('an account is closed only after its warning has stood there, and then it is gone for others too', async () => {
  const app = await openApp(account, { ...newcomer, clock: '2026-03-20 10:00' })
  const [{ id, name }] = app.service.world.people
  joinMembers(app.service.world, app.service.world.people[0]!, findPlan(23), { renews: true })
  // While the answer about the membership is held, the page can only warn in general terms; once
  // told, it says that the renewal is still on.
  const tell = app.service.hold('/appUser/UserAppMembers')
  await app.tap('注销账号')
  await app.see('会员如果还在自动续费')
  tell()
  await app.see('”还在自动续费')
  const renewal = renewalOf(app.service.world, app.service.world.people[0])
  renewal.isOn = false
  // Makes the page believe that the reader has come back to it, upon which it must ask again and
  // drop the warning.
  document.dispatchEvent(new Event('visibilitychange'))
  await app.gone('还在自动续费')
  // Switched on again behind the page's back, so that the end of the test can show that closing
  // the account switches it off.
  renewal.isOn = true
  // After 9.5 seconds the button still counts 1s and is disabled; 0.6 seconds more take the wait
  // past ten, and it can be tapped.
  await app.wait(9500)
  expect(await app.find('1s')).toHaveProperty('disabled', true)
  await app.wait(600)
  // The account is closed although the answer gets lost, and the hold leaves time to look at the
  // page meanwhile.
  app.service.lose('/appUser/logout')
  const close = app.service.hold('/appUser/logout')
  await app.tap('确认注销')
  await app.see('正在注销')
  // Once the closing is under way there must be no button left for turning back.
  expect(isThere(app.screen, '再想想')).toBe(false)
  close()
  await app.wait(300)
  await app.at(pages.salonTab)
  await app.see('已注销')
  expect(renewal.isOn).toBe(false)
  // Asks as the second person, to see the closed account from outside: by its id, by name, among
  // the posts and in the groups.
  const other = askAs(app.service, 1)
  expect(await other('/appUser/getUserMessage', { otherId: id })).toMatchObject({ msg: '该用户已注销' })
  expect((await other('/appUser/searchPerson', { condition: name })).data.date).toEqual([])
  const { data } = await other('/appCircle/getAppPatList', { pageNo: 1, pageSize: 300, type: 3 })
  expect(data.data.some(({ userId }: { userId: number }) => userId === id)).toBe(false)
  expect(groupsOf(app.service.world).some(({ members }) => members.includes(id))).toBe(false)
})

test('signing out sends nothing and leaves the account as it is', async () => {
  const app = await openApp(pages.settings, newcomer)
  // Only requests made after this point count, since opening the page has already sent some.
  const before = app.service.requests.length
  await app.tap('退出登录')
  await app.at(pages.salonTab)
  expect(app.service.requests.slice(before).some(({ path }) => path === '/appUser/logout')).toBe(false)
  // The token is replaced by that of a tourist, not merely removed.
  expect(storage.get('token')).toBe('tourist')
})
