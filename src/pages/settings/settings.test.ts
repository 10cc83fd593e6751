/*
 * Runs the settings pages against the local service and looks at both sides: what a switch shows,
 * and what other people get from the service because of it. Requests to the path in turn are held
 * back or refused, to see the page while an answer is outstanding or after it failed. Other people
 * are played by askAs, which puts questions to the service without a page. The last tests cover
 * the feedback form and the list of blocked people.
 */
import { expect, test } from 'vitest'
import type { SettingSwitch } from '@/api/userSettings'
import { pages } from '@/components/pages'
import { confirm } from '@/platform/dialogs'
import { found } from '@service/common/endpoint'
import { blockedBy } from '@service/subjects/privacy'
import { openApp, until } from '@tests/kit'
import { askAs } from '@tests/service'

const turn = '/appUser/editUserSettings'

test('each privacy switch closes to others what it names, and moves when the service has turned it', async () => {
  const app = await openApp(pages.settingsGroup('privacy'))
  const { people } = app.service.world
  const other = askAs(app.service, 1)
  const owner = people[0].id
  const asked = { otherId: owner, pageNo: 1, pageSize: 10 }
  // Counts what person 1 gets to see of the owner. Most answers keep their list under date, the
  // one with the pets under petList.
  const rows = async (path: string, key = 'date') => (await other(path, asked)).data[key].length
  const seen: [label: string, count: () => Promise<number>][] = [
    ['公开我的宠物', () => rows('/appUser/getUserMessage', 'petList')],
    ['公开我加入的园区', async () => (await other('/appCircle/getUserAppJoinType', asked)).data.length],
    ['公开我的Show', () => rows('/appUser/getMyShare')],
  ]
  for (const [label, count] of seen) {
    // There has to be something to see at first, or the 0 at the end would prove nothing.
    expect(await count(), label).toBeGreaterThan(0)
    const release = app.service.hold(turn)
    const control = await app.find(label)
    await app.tap(label)
    // The answer is still held, so the switch must not have moved yet.
    expect(control.ariaChecked).toBe('true')
    release()
    await until(() => expect(control.ariaChecked).toBe('false'))
    expect(await count(), label).toBe(0)
  }
  app.service.refuse(turn)
  await app.tap('公开我的帖子')
  await app.see('没有成功，请重试')
  // After a refusal the switch stands where the service has it, which is still on.
  expect((await app.find('公开我的帖子')).ariaChecked).toBe('true')
})

test('a switch shows what was chosen last, also on a page that was opened before the service knew it', async () => {
  const app = await openApp(pages.settings)
  const notices = pages.settingsGroup('notices')
  const release = app.service.hold(turn)
  app.open(notices)
  await app.tap('评论')
  // The first request has to be under way before the page is left, otherwise the second page would
  // have nothing to wait for.
  await until(() => expect(app.service.held).toBe(1))
  app.back()
  app.open(notices)
  // It still stands as it was, and is turned once more.
  await app.tap('评论')
  release()
  await until(async () => expect((await app.find('评论')).ariaChecked).toBe('false'))
  // Both taps were made on a switch that showed on, so both mean off. A second request could have
  // turned it on again.
  expect(app.sent(turn)).toHaveLength(1)
})

test('only people whom one follows may write when one wants it so', async () => {
  const app = await openApp(pages.settingsGroup('privacy'))
  const [me, , , stranger] = app.service.world.people
  // The stranger is person 3, the one who asks below. If he were followed, the stricter rule would
  // let him through as well.
  me.follows.delete(stranger.id)
  const mayWrite = async () =>
    (await askAs(app.service, 3)('/appUser/checkUserHashChat', { otherId: me.id })).data.code === 200
  expect(await mayWrite()).toBe(true)
  await app.tap(/^谁可以私聊我/)
  await app.tap('我关注的人')
  await until(async () => expect((await app.find('我关注的人')).ariaChecked).toBe('true'))
  expect(await mayWrite()).toBe(false)
  app.back()
  await app.see('谁可以私聊我 我关注的人')
})

test('a muted notice comes without a badge', async () => {
  const app = await openApp(pages.settingsGroup('notices'))
  const { people, posts } = app.service.world
  const [me, other] = [askAs(app.service, 0), askAs(app.service, 1)]
  const post = posts.find(({ author }) => author === people[0].id)!
  const deeds: [label: string, type: number, deed: () => Promise<unknown>, name: SettingSwitch][] = [
    ['评论', 4, () => other('/appCircle/appUserReplay', { id: post.id, version: 2, content: '可爱' }), 'isReview'],
    ['新增粉丝', 6, () => other('/appUser/updateUserFocus', { id: people[0].id }), 'isFans'],
  ]
  // Person 1 must not be a follower yet, so that the deed below brings a new one.
  people[1].follows.delete(people[0].id)
  const count = async (type: number) =>
    (await me('/appUser/getAppMessage')).data.date.find((row: { type: number }) => row.type === type).num
  for (const [label, type, deed] of deeds) {
    const before = await count(type)
    await app.tap(label)
    await until(async () => expect((await app.find(label)).ariaChecked).toBe('false'))
    // Muting hides the notices that were there before, too.
    expect(await count(type)).toBe(0)
    await deed()
    expect(await count(type)).toBe(0)
    await app.tap(label)
    await until(async () => expect((await app.find(label)).ariaChecked).toBe('true'))
    // What came while the notice was muted is kept and counts again: with 2 before, the badge goes
    // from 2 to 0, stays at 0 through the deed, and comes back as 3.
    expect(await count(type)).toBe(before + 1)
  }
})

test('feedback needs its kind, words and a phone number', async () => {
  const send = '/appRules/editAppOpinion'
  const app = await openApp(pages.bookingNotice)
  // Opened on top of another page, so that going back after the feedback was sent can be seen.
  app.open(pages.settingsGroup('feedback'))
  // A single blank is enough as words. What the first try lacks is the kind.
  await app.type('问题描述', ' ')
  // Ten digits, one short of a mobile number.
  await app.type('联系电话', '1380013800')
  await app.tap('确认提交')
  await app.see('请填写完整信息')
  await app.tap('BUG反馈')
  await app.tap('确认提交')
  await app.see('请输入正确的手机号码')
  await app.type('联系电话', '13800138000')
  await app.tap('确认提交')
  await app.at(pages.bookingNotice)
  // The list has one entry, so neither of the two incomplete tries was sent. The blank arrives as
  // it was typed.
  expect(app.sent(send)).toEqual([{ type: 2, des: ' ', images: [], phone: '13800138000' }])
})

test('a row of the dark room leads to its person, who is gone from there once he is let out', async () => {
  // Agrees to the question and carries out the action that comes with it, as a tap on the confirm
  // button would.
  confirm.answer(async ({ action }) => action?.() ?? true)
  const app = await openApp(pages.blocked, {
    // The block is entered before the app opens, so the first look at the list has it. The void
    // drops what add returns.
    before: ({ world }) => void blockedBy(world, world.people[0]).add(found(world.people[1]).id),
  })
  await app.tap('三花大王')
  await app.tap('移出小黑屋')
  await app.gone('移出小黑屋')
  app.back()
  await app.see('小黑屋里空空的')
})
