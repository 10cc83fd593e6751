/*
 * Drives the help form in the running app against a local service and judges by what the screen
 * says and which requests went out. Most tests open the form with `openForm`, fill it with `write`
 * and tap 提交求助; where the answer has to get lost, `submitUnheard` does the tapping. What it leaves
 * behind is a question that the service has and the form knows nothing of, and the tests after it
 * check what a further tap makes of that.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { chooseImage } from '@/platform/album'
import type { LocalService } from '@service/index'
import { openApp, type TestApp, until } from '@tests/kit'
import { samplePicture } from '@tests/samples'

const path = '/appCircle/editAppCircle'

async function openForm() {
  // The bounties below are measured against these 220 cans: 221 is one too many, 220 takes them
  // all.
  const before = ({ world }: LocalService) => void (world.people[0].cans = 220)
  const app = await openApp(pages.salonTab, { clock: '2026-12-24 10:00', stored: { salonBoot: true }, before })
  app.open(pages.helpForm)
  // Once the balance shows, the form has it in hand, so a test that changes the cans afterwards
  // does so behind the form's back.
  await app.see('220')
  return app
}

/**
 * The defaults make a question that can be sent, so a test names only the field it is about. All
 * three fields are typed at every call.
 */
async function write(app: TestApp, { question = '它为什么盯着墙看？', details = '每晚十点准时。', bounty = '' } = {}) {
  await app.type(/^请输入问题/, question)
  await app.type(/^请对求助内容/, details)
  await app.type('请输入悬赏数额', bounty)
}

test.each([
  ['no question', { question: '' }, '求助问题及详细阐述为必填内容，请填写完整'],
  ['no details', { details: '' }, '求助问题及详细阐述为必填内容，请填写完整'],
  ['more cans than there are', { bounty: '221' }, '您的罐头余额不足，请修改后再提交'],
  ['less than nothing', { bounty: '-2' }, '悬赏罐头不能小于0'],
  ['a part of a can', { bounty: '2.20' }, '悬赏罐头只能填整数'],
])('%s: the form says so and sends nothing', async (_, written, notice) => {
  const app = await openForm()
  await write(app, written)
  await app.tap('提交求助')
  await app.see(notice)
  // The notice alone would not show that the check comes before the request.
  expect(app.sent(path)).toEqual([])
})

test('cans that have come since the form was opened count', async () => {
  const app = await openForm()
  await write(app, { bounty: '300' })
  // The form opened with 220 and would refuse 300 if it went by that; 300 less 300 then leaves 0.
  app.service.world.people[0].cans = 300
  await app.tap('提交求助')
  await app.see('提交成功')
  expect(app.service.world.people[0].cans).toBe(0)
})

test('a double tap asks once; the form closes onto the tab', async () => {
  const app = await openForm()
  // Full-width digits, which have to go out as the plain '220' expected below.
  await write(app, { bounty: '２２０' })
  const button = await app.find('提交求助')
  button.click()
  button.click()
  await app.see('提交成功')
  // A third tap, on the button as it was found before, while the form may still be closing.
  button.click()
  await app.wait(2000)
  await app.at(pages.salonTab)
  expect(app.sent(path)).toEqual([
    { circleTypeId: 5, titelName: '它为什么盯着墙看？', value: '每晚十点准时。', sendPrice: '220', images: [] },
  ])
  expect(app.service.world.people[0].cans).toBe(0)
})

test.each([
  ['nothing', null],
  ['an empty list', []],
  ['an empty record', {}],
  ['a refusal', { code: 201 }],
])('after %s as the answer every word stays', async (_, answer) => {
  const app = await openForm()
  app.service.answer(path, answer)
  await write(app)
  await app.tap('提交求助')
  await app.see('您提交的内容含有敏感内容，请修改后再发送')
  // Time enough for a form that wrongly closes after the refusal to be caught.
  await app.wait(3000)
  expect(((await app.find(/^请输入问题/)) as HTMLInputElement).value).toBe('它为什么盯着墙看？')
  // No bounty goes out as the number 0, a typed one as a string.
  expect(app.sent(path)[0]).toMatchObject({ sendPrice: 0 })
  app.back()
  await app.see('还没有提交')
})

test('a lost question says so and can be sent again', async () => {
  const app = await openForm()
  // The refusal holds for one request: the second tap gets through with nothing healed in between.
  app.service.refuse(path)
  await write(app)
  await app.tap('提交求助')
  await app.see('没有提交成功，请重试')
  await app.tap('提交求助')
  await app.see('提交成功')
})

/** Sends a question that arrives, and then loses the network for as long as anybody asks what has become of it. */
async function submitUnheard(app: TestApp) {
  // The answer is held back until the list of the reader's questions is cut off too. Otherwise the
  // form could look there at once and find the question.
  app.service.lose(path)
  const lose = app.service.hold(path)
  await app.tap('提交求助')
  await until(() => expect(app.sent(path)).toHaveLength(1))
  app.service.drop('/appUser/getMyHelp', { always: true })
  lose()
  await app.see('还不知道是否成功')
  app.service.heal('/appUser/getMyHelp')
}

test('a question that has taken all cans before its answer was lost is found, not refused for want of cans', async () => {
  const app = await openForm()
  await write(app, { bounty: '220' })
  await submitUnheard(app)
  // Leaving and coming back refreshes the balance to 0, so a check of the 220 against it would now
  // refuse the question.
  app.open(pages.about)
  app.back()
  await app.see(/当前剩余: ?0/)
  await app.tap('提交求助')
  await app.see('提交成功')
  expect(app.sent(path)).toHaveLength(1)
})

test.each([
  ['words', (app: TestApp) => write(app, { details: '每晚十点准时。它还会叫。' })],
  ['a picture', (app: TestApp) => app.tap('添加图片').then(() => app.find('删除图片'))],
])('%s that came too late for a question stay with their author, who doesn’t ask twice by mistake', async (_, add) => {
  const app = await openForm()
  chooseImage.answer(async () => [await samplePicture()])
  await write(app)
  await submitUnheard(app)
  await add(app)
  await app.tap('提交求助')
  await app.tap('知道了')
  await app.wait(3000)
  await app.at(pages.helpForm)
  await app.gone('提交成功')
  await app.tap('提交求助')
  // The first tap after the loss explained itself and sent nothing; the next warns of a second
  // question before anything goes out.
  await app.see('再提交会另发一条')
  expect(app.sent(path)).toHaveLength(1)
})

test('a guest writes his question, signs in and finds it as he left it', async () => {
  const app = await openApp(pages.helpForm, { as: 'guest' })
  await write(app)
  await app.tap('提交求助')
  await until(() => expect(app.route).toMatch(pages.signIn))
  expect(app.sent(path)).toEqual([])
  app.back()
  expect(((await app.find(/^请输入问题/)) as HTMLInputElement).value).toBe('它为什么盯着墙看？')
})
