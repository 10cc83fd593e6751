/*
 * Drives the sheet for giving cans to an article's author through the opened app, against a
 * service whose world the tests read and whose answers they can replace. openReward brings the
 * sheet up for two tests and the refusals; the last test looks at menus that must not offer it.
 */
import { expect, test } from 'vitest'
import { openApp } from '@tests/kit'

const news = 8001
const parkPost = 8008
const path = '/appUser/editExceptional'

async function openReward() {
  const app = await openApp(`/pages_mine/article/article?id=${parkPost}&type=0`, { as: 1, clock: '2026-12-24 10:00' })
  await app.tap('更多')
  await app.tap('打赏')
  return app
}

test('a double tap rewards the author once, with the cans that the field has kept', async () => {
  const app = await openReward()
  const { people, items } = app.service.world
  const author = people.find(({ id }) => id === items.find(({ id }) => id === parkPost)!.author)!
  // The reader's 60 cans cover the 50 that the field keeps of a typed 75, so 10 are left.
  Object.assign(people[1], { level: 5, cans: 60 })
  const before = author.cans

  // The field is still empty: this tap must send nothing, since a single request is expected
  // below.
  await app.tap('确认打赏')
  await app.type('请输入打赏个数，最高50', '75')
  await app.tap('确认打赏')
  await app.tap('确认打赏')
  await app.see('打赏成功')
  await app.gone('确认打赏')
  expect(app.sent(path)).toEqual([
    { exceptionalPrice: 50, exceptionalUserId: author.id, version: 1, circleId: String(parkPost) },
  ])
  expect([people[1].cans, author.cans]).toEqual([10, before + 50])
})

test.each([
  [201, '您的等级过低，暂未开通打赏功能'],
  [202, '您的罐头余额不足'],
])('after the answer %i the sheet stays open', async (code, notice) => {
  const app = await openReward()
  app.service.answer(path, { code })
  await app.type('请输入打赏个数，最高50', '5')
  await app.tap('确认打赏')
  await app.see(notice)
  // By then the notice must have gone by itself while the sheet still offers its button.
  await app.wait(1500)
  await app.gone(notice)
  await app.find('确认打赏')
})

test('an author who takes no reward: the notice closes the sheet too', async () => {
  const app = await openReward()
  app.service.answer(path, { code: 203 })
  await app.type('请输入打赏个数，最高50', '5')
  await app.tap('确认打赏')
  await app.see('暂时不能打赏这位作者')
  // The sheet stays beneath the notice until that is confirmed.
  await app.find('确认打赏')
  await app.tap('确定')
  await app.gone('确认打赏')
})

test.each([
  ['the editors', news, 1, 1, '举报'],
  ['oneself', parkPost, 0, 0, '删除'],
])('nobody rewards %s', async (_, id, type, as, offered) => {
  const app = await openApp(`/pages_mine/article/article?id=${id}&type=${type}`, { as, clock: '2026-12-24 10:00' })
  await app.tap('更多')
  await app.see(offered)
  await app.gone('打赏')
})
