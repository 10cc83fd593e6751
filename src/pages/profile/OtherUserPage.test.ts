/*
 * Shows person 1002 to the signed-in reader and checks the page against the service's world. In
 * that world the reader is `people[0]` and the profile's owner is `people[1]`, and the tests
 * change these two before or after opening. Privacy is checked twice, on the page and by asking
 * the service directly.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { confirm } from '@/platform/dialogs'
import { chatsOf } from '@service/subjects/chats'
import { blockedBy, settingsOf } from '@service/subjects/privacy'
import { openApp, settled, type TestApp, until } from '@tests/kit'

/**
 * Both the setting and its `before` are optional, so undefined is stripped at each level.
 */
type Before = NonNullable<NonNullable<Parameters<typeof openApp>[1]>['before']>

const other = 1002
const openProfile = (before?: Before) => openApp(pages.otherUser(other), { before })
const people = (app: TestApp) => app.service.world.people

test('a profile that was lost at first comes whole with the retry', async () => {
  const app = await openProfile((service) => {
    service.refuse('/appUser/getUserMessage')
    service.refuse('/appUser/getUserSettings')
  })
  await app.tap('重试')
  await app.see('三花大王')
  await app.see(/TA的宠物.*大王/)
  // Exactly one request for posts: neither the failed opening nor the retry may add another.
  await until(() => expect(app.sent('/appUser/getMyShare')).toHaveLength(1))
})

test('a long introduction can be read whole', async () => {
  // Eight times 12 characters make 96, long enough to be folded. `void` drops the value of the
  // assignment.
  const app = await openProfile(({ world }) => void (world.people[1].intro = '大王白天睡觉，晚上开会。'.repeat(8)))
  const height = () => app.screen.querySelector('[class*=break-words]')!.clientHeight
  await app.find('展开')
  const folded = height()
  await app.tap('展开')
  await until(() => expect(height()).toBeGreaterThan(folded))
  await app.tap('收起')
  await until(() => expect(height()).toBe(folded))
})

test('a follow counts on both profiles, and again when it is taken back', async () => {
  const app = await openProfile(({ world }) => world.people[0].follows.clear())
  // Counted after the reader's follows were cleared, so he is not among these fans and his follow
  // must add exactly one.
  const fans = people(app).filter(({ follows }) => follows.has(other)).length
  await app.see(`${fans}粉丝`)
  await app.tap('关注')
  await app.see(`${fans + 1}粉丝`)
  await until(() => expect(people(app)[0].follows.has(other)).toBe(true))
  await app.tap(/已关注|已互关/)
  await app.see(`${fans}粉丝`)
})

test('what a person keeps private stays with him, on the page and in the service', async () => {
  const app = await openProfile(({ world }) =>
    Object.assign(settingsOf(world, world.people[1]), { myShare: 0, openMyPet: 0, openPetTree: 0, chatType: 2 }),
  )
  // `chatType` 2 admits only people whom the owner follows, so his follows are emptied to shut the
  // reader out. The chats are emptied too, leaving no earlier conversation between them.
  people(app)[1].follows.clear()
  chatsOf(app.service.world).length = 0
  await app.see(/TA把这里藏起来了.*TA把这里藏起来了/)
  await app.gone('大王的')
  await app.tap('家族树')
  await app.see('对方尚未公开家族树')
  await app.tap('私聊')
  await app.see('该用户暂未对您开启私聊')
  for (const [path, rows] of [
    ['getMyShare', 'date'],
    ['getUserMessage', 'petList'],
  ] as const) {
    // Goes past the page to the service, which must itself send empty lists; hiding them on the
    // screen would not be enough.
    const reply = await app.service.fetch(
      new Request(`${location.origin}/vmk/appUser/${path}`, {
        method: 'POST',
        body: JSON.stringify({ otherId: other }),
      }),
      'anybody',
    )
    expect((await reply.json()).data[rows]).toEqual([])
  }
})

test('nobody is said to hide what is only late', async () => {
  let release = () => {}
  const app = await openProfile(({ hold }) => (release = hold('/appUser/getUserSettings')))
  await app.see('三花大王')
  await settled()
  await app.gone('TA把这里藏起来了')
  release()
  await app.see('三花猫')
})

test('whom the reader puts into the dark room stays there to be seen, and is let out again', async () => {
  // Stands in for the reader's consent: it runs the dialog's action at once and answers true where
  // that gives nothing.
  confirm.answer(async ({ action }) => action?.() ?? true)
  const app = await openProfile()
  await app.find('已互关')
  await app.tap('更多')
  await app.tap('关进小黑屋')
  await app.find('移出小黑屋')
  app.open(pages.otherUser(other))
  await app.see(/移出小黑屋.*三花猫.*查看全部评论/)
  await app.tap('移出小黑屋')
  await app.gone('移出小黑屋')
  // The two followed each other at first; letting somebody out does not bring the reader's follow
  // back.
  await app.find('关注')
  await until(() => expect(blockedBy(app.service.world, people(app)[0])).toEqual(new Set()))
  await app.tap('私聊')
  await until(() => expect(app.route).toMatch('/pages/instantMSG2/instantMSG2?id=1002&name='))
})
