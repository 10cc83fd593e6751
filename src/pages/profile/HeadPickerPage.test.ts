/*
 * Opens the picker as one of the service's people, a member (0) or somebody without membership
 * (5), and compares the buttons on the page with the stored head and pendant. Heads and pendants
 * are chosen in two tabs but saved by one request, so the tests also check that changing one
 * leaves the other alone.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { findPlan, joinMembers } from '@service/subjects/membership'
import { openApp, until } from '@tests/kit'

const openPicker = (as: number) => openApp(pages.headPicker, { as })

test('a member puts a pendant on and takes it off; the next new head leaves it alone', async () => {
  const app = await openPicker(0)
  const [person] = app.service.world.people
  await app.tap('挂件选择')
  await app.tap(/吃瓜/)
  await app.tap('戴上挂件')
  await until(() => expect(person.frame).toMatch('watermelon'))
  // Waits until the page itself has taken the change in; only then does picking the same pendant
  // offer to take it off.
  await app.gone('戴上挂件')
  await app.tap(/吃瓜/)
  await app.find('取下挂件')
  await app.tap('头像选择')
  await app.tap('头像3')
  await app.tap('立即更换')
  await until(() => expect(person.head).toMatch('white~dog-face'))
  expect(person.frame).toMatch('watermelon')
  await app.gone('立即更换')
  await app.tap('挂件选择')
  await app.tap(/吃瓜/)
  await app.tap('取下挂件')
  await until(() => expect(person.frame).toBe(''))
})

test('who is no member tries pendants on, but only a free head of his level goes out', async () => {
  const app = await openPicker(5)
  const person = app.service.world.people[5]
  await app.tap('VIP头像7，未解锁')
  await app.gone('立即更换')
  await app.tap('挂件选择')
  await app.tap(/吃瓜/)
  await app.find('开通会员，佩戴挂件')
  await app.tap('头像选择')
  await app.tap('头像2')
  await app.tap('立即更换')
  await until(() => expect(person.head).toMatch('cat-face'))
  // The whole list is compared: the locked head and the tried pendant sent nothing, and the
  // pendant still selected in the other tab is not passed along with the head.
  expect(app.sent('/appUser/updateUserHeader')).toEqual([{ portraitId: 2, decorationId: null }])
})

test('who becomes a member on the way wears his pendant, which stands there as soon as it is on', async () => {
  const app = await openPicker(5)
  const { world } = app.service
  await app.tap('挂件选择')
  await app.tap(/吃瓜/)
  await app.tap('开通会员，佩戴挂件')
  // Membership is granted in the service's world behind the app, so the picker has to notice it on
  // the way back.
  joinMembers(world, world.people[5]!, findPlan(23), { renews: false })
  app.back()
  await app.see('戴上挂件')
  // The first question is part of the change, the second one follows it.
  app.service.hold('/appUser/getUserMessage')()
  // With this answer held until `release`, the pressed state checked below cannot depend on it.
  const release = app.service.hold('/appUser/getUserMessage')
  await app.tap('戴上挂件')
  await app.gone('戴上挂件')
  expect((await app.find(/吃瓜/)).ariaPressed).toBe('true')
  release()
})
