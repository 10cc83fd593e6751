import { test } from 'vitest'
import { open, takePhone, takePhoneOf, tapOn } from './phone'

test('a guest wanders through the salon; a member joins a park, reads it and asks for help', async () => {
  const guest = await takePhone()
  await guest.getByRole('button', { name: '同意' }).first().click()
  await guest.getByRole('button', { name: '跳过' }).click()
  await guest.getByRole('dialog', { name: '新手引导' }).getByRole('button', { name: '跳过' }).click()
  for (const [column, shown] of [
    ['宠界动态', '最新动态'],
    ['种个草啦', '最新种草'],
    ['宠物研究所', '研究方向'],
    ['求个助', '仓鼠一直咬笼子怎么办？'],
    ['Show', '第一次带豆豆去海边，它居然会游泳！'],
  ] as const) {
    await guest.getByRole('tab', { name: column }).click()
    await guest.getByText(shown).first().click({ trial: true })
  }
  await guest
    .getByRole('button', { name: /人撒狗粮$/ })
    .first()
    .click()
  await guest.getByText('欢迎来到 Lunoria').waitFor()

  const member = await takePhoneOf('13800000002')
  /** Not what a covered page shows under the same name. */
  const inReach = member.locator(':not([inert] *)')
  const tap = (name: string | RegExp) => tapOn(member.getByRole('button', { name, exact: true }).and(inReach).first())
  await open(member, '/pages/salon/all_salon/all_salon')
  await tap('搜索园区')
  await member.getByPlaceholder('输入搜索的内容').fill('露营')
  await member.keyboard.press('Enter')
  await tap('加入一起去露营')
  await member.getByRole('button', { name: '已加入一起去露营' }).and(inReach).waitFor()
  await member.getByText('园区简介：营地评测').and(inReach).click()
  await tap(/^成都周边五个欢迎狗狗的营地/)
  await member.getByText('草地平，适合第一次露营的狗。').waitFor()

  const question = `它为什么盯着墙看 ${Date.now()}`
  await member.goto(new URL('/', member.url()).href)
  await member.getByRole('tab', { name: '求个助' }).click()
  await tap('发布')
  await tap(/^求个助/)
  await member.getByPlaceholder('请输入问题').fill(question)
  await member.getByPlaceholder('请对求助内容').fill('每天晚上十点，准时。')
  await member.getByPlaceholder('请输入悬赏数额').fill('5')
  await tap('提交求助')
  await member.getByRole('article').and(inReach).first().getByText(question).waitFor()
})
