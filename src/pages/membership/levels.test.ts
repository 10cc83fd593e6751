/*
 * Checks the pages of points and levels: what they say at the last level, which card comes first,
 * and what they show when answers are late or lost. The service decides the own level, and each
 * card asks for its rights by its level, so answers have to be matched to the card in front.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { openApp, until } from '@tests/kit'

const rights = '/appUser/getUserLevelPower'

test('who has the last level misses no points any more', async () => {
  // The points already exceed the total, so a difference worked out here would be negative.
  const app = await openApp('/pages_mine/myIntegral/myIntegral?integral=60000&totalPoints=50000&Lv=6')
  await app.see('已经是最高等级')
  await app.gone('还差')
})

test('the page begins with the own level; rights that come late belong to no other card', async () => {
  const app = await openApp(pages.level)
  await app.see('当前等级')
  await app.see(`${app.service.world.people[0].growth}/9999`)
  await app.see('发布一条个人Show+10成长值')
  // The marked answer with its 77 is held back while the person leaves its card.
  const release = app.service.hold(rights)
  app.service.answer(rights, {
    power: { level: 5, headDecoration: 77 },
    score: 5200,
    grade: 4,
    levPower: [200, 800, 3000, 10000, 50000, 50000],
  })
  const row = await app.find('第4张，共6张')
  // Each drag moves on by one card, from the fourth over the fifth to the sixth.
  await app.drag(row, -200, 0)
  await app.drag(row, -200, 0)
  await app.see('更多惊喜 敬请期待')
  release()
  await until(() => expect(app.sent(rights).at(-1)).toEqual({ level: 6 }))
  await app.see('x10')
  // The late answer must not replace the 10 that belongs to the sixth card.
  await app.gone('x77')
})

test('after a lost beginning, another try finds the own level; until then no other is called so', async () => {
  const app = await openApp(pages.level, {
    before(service) {
      for (const path of [rights, '/appUser/getAppUserMessage']) service.refuse(path)
    },
  })
  await app.find('没有加载出来，点这里重试')
  // With both calls refused the own level is unknown, and a guess would mark the wrong card.
  await app.gone('当前等级')
  await app.tap('没有加载出来，点这里重试')
  await app.see(`${app.service.world.people[0].growth}/9999`)
  await app.see('当前等级')
})
