/*
 * One road covers the salon from two sides: a guest only looks at its columns and a park, while a
 * member joins a park, reads an article and posts a question with a reward. The question carries
 * the current time, so the final check cannot be met by an older post.
 */
import { test } from 'vitest'
import { takePhone, takePhoneOf } from './phone'
import { enterAsGuest } from './steps'

test('a guest wanders through the salon; a member joins a park, reads it and asks for help', async () => {
  const guest = await takePhone()
  await enterAsGuest(guest)
  for (const [column, shown] of [
    ['宠界动态', '最新动态'],
    ['种个草啦', '最新种草'],
    ['宠物研究所', '研究方向'],
    ['求个助', '仓鼠一直咬笼子怎么办？'],
    ['Show', '第一次带豆豆去游泳，它居然会！'],
  ] as const) {
    await guest.tap(column)
    // A trial click waits until the text could be clicked but does not click, so the guest stays
    // on the column.
    await guest.page.getByText(shown).first().click({ trial: true })
  }
  await guest.tap(/人撒狗粮$/)
  await guest.see('欢迎来到 Lunoria')

  const member = await takePhoneOf('13800000002')
  await member.open('/pages/salon/all_salon/all_salon')
  await member.tap('搜索园区')
  await member.type('输入搜索的内容', '露营\n')
  await member.tap('加入一起去露营')
  await member.control('已加入一起去露营').waitFor()
  await member.tap(/园区简介：营地评测/)
  await member.tap(/^成都周边五个欢迎狗狗的营地/)
  await member.see('草地平，适合第一次露营的狗。')

  const question = `它为什么盯着墙看 ${Date.now()}`
  await member.page.goto(new URL('/', member.page.url()).href)
  await member.tap('求个助')
  await member.tap('发布')
  await member.dialog().tap(/^求个助/)
  await member.type('请输入问题', question)
  await member.type('请对求助内容', '每天晚上十点，准时。')
  await member.type('请输入悬赏数额', '5')
  await member.tap('提交求助')
  // The question must stand in the first reachable article, not just somewhere in the list.
  await member.page.getByRole('article').and(member.reachable).first().getByText(question).waitFor()
})
