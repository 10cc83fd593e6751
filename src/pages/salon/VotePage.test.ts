/*
 * Casts votes in the running app and checks what goes out and which counts show afterwards, also
 * when the service refuses, the network fails or the vote is already in.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { openApp, settled, until } from '@tests/kit'
import { askAs } from '@tests/service'

/** How many have chosen what shows only to those who have voted. */
const ownVote = /给小区的草坪装饮水点\s*329/

test('a vote is cast once, with the last two choices, and shows the fresh counts', async () => {
  const app = await openApp(pages.vote, { clock: '2026-12-24 10:00' })
  await app.tap('确认提交')
  await app.see('至少选择一个')
  await app.tap('给小区的草坪装饮水点')
  await app.tap('每月一次流浪猫绝育日')
  // A third choice pushes out the first: 1, 2 and 5 are tapped, and 2 and 5 go out.
  await app.tap('老年犬上门陪伴队')
  app.service.refuse('/appRules/editAppVote')
  await app.tap('确认提交')
  await until(() => expect(app.sent('/appRules/editAppVote')).toHaveLength(1))
  await settled()
  const button = await app.find('确认提交')
  // Two clicks with no wait between them may cause only one request; the refused one before is cut
  // off by `slice(1)`.
  button.click()
  button.click()
  await app.see(/每月一次流浪猫绝育日\s*413.*老年犬上门陪伴队\s*199/)
  expect(app.sent('/appRules/editAppVote').slice(1)).toEqual([{ voteId: 1, sonIds: [2, 5] }])
  await app.gone('确认提交')
})

test('a lost vote goes out again as it was cast, and stands still meanwhile', async () => {
  const app = await openApp(pages.vote)
  const path = '/appRules/editAppVote'
  await app.tap('给小区的草坪装饮水点')
  app.service.drop(path)
  const lose = app.service.hold(path)
  await app.tap('确认提交')
  await until(() => expect(app.sent(path)).toHaveLength(1))
  // While the vote is under way its choice can't be changed, so the repeated request carries the
  // same one.
  expect(app.screen.querySelector('[aria-pressed=true]')!.closest('[inert]')).not.toBeNull()
  lose()
  await app.see(ownVote)
  expect(app.sent(path)).toEqual([1, 2].map(() => ({ voteId: 1, sonIds: [1] })))
})

test('a vote whose answer was lost shows as cast', async () => {
  const app = await openApp(pages.vote)
  await app.tap('给小区的草坪装饮水点')
  // Puts the vote in past the page, which still offers the button and has to cope with being too
  // late.
  await askAs(app.service, 0)('/appRules/editAppVote', { voteId: 1, sonIds: [1] })
  await app.tap('确认提交')
  await app.see(ownVote)
})
