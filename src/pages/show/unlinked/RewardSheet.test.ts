/*
 * Checks the sheet that rewards an author with cans: what is sent, what both people own
 * afterwards, and whether the sheet closes. `openReward` mounts it in a small parent and gives the
 * reader 60 cans, the number from which the sums in the tests start.
 */
import { expect, test } from 'vitest'
import { defineComponent, h, ref } from 'vue'
import { found } from '@service/common/endpoint'
import { openComponent } from '@tests/kit'
import { lose } from '@tests/lost'
import RewardSheet from './RewardSheet.vue'

const path = '/appUser/editExceptional'
const contentId = 8008

/**
 * The parent holds `shown` and writes back what the sheet emits; without that the sheet could
 * never close itself.
 */
async function openReward() {
  const shown = ref(true)
  const Page = defineComponent(
    () => () =>
      h(RewardSheet, {
        contentId,
        authorId: 1001,
        modelValue: shown.value,
        'onUpdate:modelValue': (now: boolean) => (shown.value = now),
      }),
  )
  const app = await openComponent(Page, undefined, { as: 1 })
  const [author, reader] = app.service.world.people
  Object.assign(found(reader), { level: 5, cans: 60 })
  return { app, author: found(author), reader: found(reader) }
}

test('a double tap rewards the author once, with the cans that the field has kept', async () => {
  const { app, author, reader } = await openReward()
  const before = author.cans
  // The field is still empty, and the single request below shows that this tap sends nothing.
  await app.tap('确认打赏')
  await app.type('请输入打赏个数，最高50', '75')
  const button = await app.find('确认打赏')
  // No wait stands between the clicks, so the second one arrives while the first is still being
  // handled.
  button.click()
  button.click()
  await app.see('打赏成功')
  await app.gone('确认打赏')
  expect(app.sent(path)).toEqual([{ exceptionalPrice: 50, exceptionalUserId: author.id, version: 1, circleId: 8008 }])
  // The field turned 75 into 50, and 60 less 50 leaves 10. A second reward would show in both
  // numbers.
  expect([reader.cans, author.cans]).toEqual([10, before + 50])
})

test('a reward whose answer was lost is given once', async () => {
  const { app, reader } = await openReward()
  app.service.lose(path)
  await app.type('请输入打赏个数，最高50', '5个')
  await app.tap('确认打赏')
  await app.see('打赏成功')
  // The field keeps the 5 of “5个”. 60 less 5 is 55; a repeated reward would leave 50.
  expect(reader.cans).toBe(55)
})

test('a reward that was lost isn’t taken for another one that was given at the same moment', async () => {
  const { app, reader } = await openReward()
  // The reward of 5 never arrives, while another one of 10 does. Their amounts differ, so the
  // sheet must not report success.
  lose(app, path, { arrives: false, lasts: false, other: { exceptionalPrice: 10 } })
  await app.type('请输入打赏个数，最高50', '5')
  await app.tap('确认打赏')
  await app.see('请查看后再决定是否重新提交')
  await app.tap('确认打赏')
  await app.tap('仍要提交')
  await app.see('打赏成功')
  // 60 less the other 10 and less the 5 that were sent again.
  expect(reader.cans).toBe(45)
})

test.each([
  [201, '您的等级过低，暂未开通打赏功能'],
  [202, '您的罐头余额不足'],
])('after the answer %i the sheet stays open', async (code, notice) => {
  const { app } = await openReward()
  app.service.answer(path, { code })
  await app.type('请输入打赏个数，最高50', '5')
  await app.tap('确认打赏')
  await app.see(notice)
  await app.find('确认打赏')
})

test('an author who takes no reward: the notice closes the sheet too', async () => {
  const { app } = await openReward()
  app.service.answer(path, { code: 203 })
  await app.type('请输入打赏个数，最高50', '5')
  await app.tap('确认打赏')
  await app.see('暂时不能打赏这位作者')
  // This notice waits for a tap, and the sheet goes with it.
  await app.tap('确定')
  await app.gone('确认打赏')
})
