import type { Page } from 'playwright'
import { test } from 'vitest'
import { open, takePhoneOf, tapOn } from './phone'

/** Pages that lie under the one on top are inert. */
const onTop = (phone: Page) => phone.locator(':not([inert] *)')
const tap = (phone: Page, name: string | RegExp) =>
  tapOn(phone.getByRole('button', { name, exact: true }).and(onTop(phone)).last())
const see = (phone: Page, text: string) => phone.getByText(text).and(onTop(phone)).first().waitFor()

test('a breed is found from the salon, read, discussed and revised by somebody whose name then stands there', async () => {
  const phone = await takePhoneOf('13800000013')
  const mark = Date.now() % 100000
  const findSiamese = async () => {
    await phone.getByRole('tab', { name: '宠物研究所' }).click()
    await tap(phone, '猫类')
    await phone.getByPlaceholder('搜索你想知道的').fill('暹罗')
    await phone.keyboard.press('Enter')
    await tap(phone, /^暹罗猫/)
  }
  await open(phone, '/pages/salon/salon')
  await findSiamese()
  await see(phone, '会变色的皮毛')
  await phone.getByRole('tab', { name: '饲养指南' }).click()
  await see(phone, '日常护理')
  await phone.getByRole('tab', { name: '品种鉴别' }).click()
  await see(phone, '现代暹罗脸像楔子')
  await phone.getByRole('textbox', { name: '写评论' }).fill(`我家那只也话多 ${mark}`)
  await tap(phone, '发送')
  await see(phone, `我家那只也话多 ${mark}`)

  await tap(phone, '修改')
  await tap(phone, '跳过')
  await tap(phone, '下一步')
  await see(phone, '品种名称：暹罗猫')
  await tap(phone, '下一步')
  await phone.getByRole('textbox', { name: /^说说怎样辨认/ }).click()
  await phone.keyboard.press('Control+End')
  await phone.keyboard.insertText(`尾巴又细又长 ${mark}`)
  await tap(phone, '发布')
  await see(phone, '热门图鉴')

  await findSiamese()
  await phone.getByRole('tab', { name: '品种鉴别' }).click()
  await see(phone, `尾巴又细又长 ${mark}`)
  await tap(phone, /^贡献者/)
  await see(phone, '拆家二人组')
})

test('a festival and a footprint stand in their place once they are added', async () => {
  const phone = await takePhoneOf('13800000014')
  const mark = Date.now() % 100000
  await open(phone, '/pages/salon/salon')
  await phone.getByRole('tab', { name: '宠物研究所' }).click()
  await tap(phone, '全部节日')
  await tap(phone, '添加节日')
  await tap(phone, /^日期/)
  await phone.getByRole('option', { name: '08月' }).click()
  await phone.getByRole('option', { name: '09日' }).click()
  await tap(phone, '确定')
  await see(phone, '08-09')
  await phone.getByLabel('节日名称').fill(`换水日 ${mark}`)
  await phone.getByLabel('起源国家').fill('中国')
  await phone.getByLabel('节日描述').fill('给鱼缸换三分之一的水。')
  await tap(phone, '完成')
  const august = phone.getByRole('region', { name: '8月' }).and(onTop(phone))
  await august.getByRole('button', { name: `换水日 ${mark}` }).click()
  await august.getByText('给鱼缸换三分之一的水。').waitFor()

  await open(phone, '/pages/salon/pet_era/pet_era')
  await tap(phone, '添加足迹')
  await phone.getByLabel('年', { exact: true }).fill('1900')
  await phone.getByLabel('月', { exact: true }).fill('2')
  await phone.getByLabel('日', { exact: true }).fill('3')
  await phone.getByLabel('短标题').fill(`第一只鱼缸 ${mark}`)
  await phone.getByLabel('发生了什么').fill('它比脸盆高一点。')
  await tap(phone, '完成')
  const rows = phone.getByRole('listitem').and(onTop(phone))
  // Between the vaccine of 1885 and the sledge dogs of 1925.
  await rows
    .filter({ hasText: '狂犬病' })
    .locator('+ li', { hasText: `第一只鱼缸 ${mark}` })
    .click()
  await see(phone, '它比脸盆高一点。')
})
