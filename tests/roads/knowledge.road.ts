/*
 * Adds content through the app's own forms, then goes to where others read it and looks for it
 * there. The texts carry a number from the clock, so that what an earlier run has left behind
 * isn't taken for the work of this one.
 */
import { expect, test } from 'vitest'
import { tapOn } from './hands'
import { takePhoneOf } from './phone'

test('a breed is found from the salon, read, discussed and revised by somebody whose name then stands there', async () => {
  const phone = await takePhoneOf('13800000013')
  // The last five digits of the milliseconds: 1700000012345 gives 12345. They repeat after 100
  // seconds, which is enough to tell runs apart but makes no unique key.
  const mark = Date.now() % 100000
  const findSiamese = async () => {
    await phone.tap('宠物研究所')
    await phone.tap('猫类')
    await phone.type('搜索你想知道的', '暹罗\n')
    await phone.tap(/^暹罗猫/)
  }
  await phone.open('/pages/salon/salon')
  await findSiamese()
  await phone.see('会变色的皮毛')
  await phone.tap('饲养指南')
  await phone.see('日常护理')
  await phone.tap('品种鉴别')
  await phone.see('现代暹罗脸像楔子')
  await phone.type('写评论', `我家那只也话多 ${mark}`)
  await phone.tap('发送')
  await phone.see(`我家那只也话多 ${mark}`)

  await phone.tap('修改')
  await phone.tap('跳过')
  await phone.tap('下一步')
  await phone.see('品种名称：暹罗猫')
  await phone.tap('下一步')
  // `type` would replace what stands in the field. Here the cursor goes to the end and the
  // sentence is added, so the revision keeps the older text.
  await phone.page.getByRole('textbox', { name: /^说说怎样辨认/ }).click()
  await phone.page.keyboard.press('Control+End')
  await phone.page.keyboard.insertText(`尾巴又细又长 ${mark}`)
  await phone.tap('发布')
  await phone.see('热门图鉴')

  await findSiamese()
  // Somebody looks at it first. Each part that is opened asks for the newest.
  const countNews = async () => {
    await phone.tap('饲养指南')
    await phone.tap('品种鉴别')
    return phone.page.getByText(`尾巴又细又长 ${mark}`).count()
  }
  // `count` answers at once, so the whole round through both tabs is repeated until the text is
  // there. Exactly one: a revision shown twice fails as well.
  await expect.poll(countNews).toBe(1)
  await phone.tap(/^贡献者/)
  await phone.see('拆家二人组')
})

test('a festival and a footprint stand in their place once they are added', async () => {
  const phone = await takePhoneOf('13800000014')
  const mark = Date.now() % 100000
  await phone.open('/pages/salon/salon')
  await phone.tap('宠物研究所')
  await phone.tap('全部节日')
  await phone.tap('添加节日')
  await phone.tap(/^日期/)
  await phone.tap('08月')
  await phone.tap('09日')
  await phone.tap('确定')
  await phone.see('08-09')
  await phone.type('节日名称', `换水日 ${mark}`)
  await phone.type('起源国家', '中国')
  await phone.type('节日描述', '给鱼缸换三分之一的水。')
  await phone.tap('完成')
  // Searching within this region proves that a festival of 08-09 stands under its own month.
  const august = phone.page.getByRole('region', { name: '8月' })
  await tapOn(august.getByRole('button', { name: `换水日 ${mark}` }))
  await august.getByText('给鱼缸换三分之一的水。').waitFor()

  await phone.open('/pages/salon/pet_era/pet_era')
  await phone.tap('添加足迹')
  // A plain text would also match as a part of a longer label, and these are single characters,
  // hence the anchors.
  await phone.type(/^年$/, '1900')
  await phone.type(/^月$/, '2')
  await phone.type(/^日$/, '3')
  await phone.type('短标题', `第一只鱼缸 ${mark}`)
  await phone.type('发生了什么', '它比脸盆高一点。')
  await phone.tap('完成')
  // Between the vaccine of 1885 and the sledge dogs of 1925.
  const before = phone.page.getByRole('listitem').filter({ hasText: '狂犬病' })
  // `+ li` is the very next entry and no later one, so this checks the place as well as the text.
  await tapOn(before.locator('+ li', { hasText: `第一只鱼缸 ${mark}` }))
  await phone.see('它比脸盆高一点。')
})
