/*
 * Follows commission on its way to a bank card, and the check of a person's identity that comes
 * before it. The tests run the whole app with a local service, a camera that they answer
 * themselves and, where a countdown matters, a set clock. `prepare` has to run in `before`, since
 * the page reads commission, cards and identity as it opens. Most of the cases are about timing:
 * double clicks, lost or late answers, and changes made by another phone.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { pages } from '@/components/pages'
import { startCamera, stopCamera, takeSnapshot } from '@/platform/camera'
import { livingPages } from '@/platform/navigation/pages'
import { found } from '@service/common/endpoint'
import { cardsOf, identityOf } from '@service/subjects/bankCards'
import type { LocalService } from '@service/index'
import { purseOf } from '@service/subjects/purse'
import { openApp, type TestApp, until } from '@tests/kit'
import { samplePicture } from '@tests/samples'
import { answerLate } from '@tests/service'

const page = pages.withdraw
const withdraw = '/appUser/userWithdrawal'
const toCard = '/order/commitRebate'
const [name, idCard] = ['苏禾', '330106199403121234']

/** Gives the first demo person commission, cards and a checked identity. */
function prepare(service: LocalService, { verified = true } = {}) {
  const [me] = service.world.people
  // ￥186.50, from which the amounts in the tests below are reckoned.
  purseOf(service.world, me).commission = 186_50
  const bank = { id: 5, name: '招商银行', url: '/content/banks/招商银行.png', starts: ['6225'] }
  cardsOf(service.world, me).push(
    { id: 71, bank, number: '6225880212340001' },
    { id: 72, bank, number: '6225880212340002' },
  )
  if (verified) Object.assign(identityOf(service.world, me), { name, idCard })
}

test('a withdrawal goes to the chosen card once, and is told as it is after a lost answer', async () => {
  const app = await openApp(page, { before: prepare })
  await app.tap(/招商银行\(0001\)/)
  await app.tap(/招商银行\(0002\)/)
  await app.see('招商银行(0002) 1-3个工作日到账')
  // One cent above the commission is enough to lock the button.
  await app.type('提现金额', '186.51')
  await app.see('提现金额超过余额')
  expect((await app.find('提现')).matches(':disabled')).toBe(true)

  await app.type('提现金额', '100')
  app.service.lose(withdraw)
  const button = await app.find('提现')
  // Both clicks come before any answer, and the answer is lost as well. Still ￥100 goes once,
  // which leaves 86.50.
  button.click()
  button.click()
  await app.see('可提现￥ 86.50 元')
  await app.see('提现成功')
  expect(((await app.find('提现金额')) as HTMLLabelElement).control).toMatchObject({ value: '' })
  await app.find('提现')
  // Half a second later the button is clicked again, with the field emptied by the success. That
  // must not send a second withdrawal.
  await new Promise((resolve) => setTimeout(resolve, 500))
  button.click()
  expect(app.sent(withdraw)).toEqual([{ bankId: 72, money: '100' }])
})

test('the card that was tapped gets the money, whatever another phone adds before, meanwhile and after', async () => {
  const app = await openApp(page, { before: prepare })
  await app.see('招商银行(0001)')
  const cards = cardsOf(app.service.world, app.service.world.people[0])
  // Puts the card at the head of the list, where the page takes its card from as long as nobody
  // has chosen one. The two digits of the id end the number, so 73 is shown as 0073.
  const addElsewhere = (id: number) => cards.unshift({ ...cards[0]!, id, number: `62258802123400${id}` })
  addElsewhere(73)
  await app.type('提现金额', '100')
  await app.tap(/招商银行\(0001\)/)
  await app.see('招商银行(0073)')
  // Nobody has chosen that one.
  app.back()
  await app.at(page)
  await app.tap(/招商银行\(0001\)/)
  // The person came back without choosing, so the first card of the list still counts, and that is
  // now the new one.
  await app.see('招商银行(0073)')
  addElsewhere(74)
  // Holds the list back, so that the page returns with a choice whose card it can't confirm yet.
  const arrive = await answerLate(app.service, '/user/getMyBankCard', {})
  await app.tap(/招商银行\(0002\)/)
  await app.at(page)
  // An amount is typed and a card is tapped, but until the list has arrived nothing may be sent,
  // or the money might go to another card.
  expect((await app.find('提现')).matches(':disabled')).toBe(true)
  arrive()
  // Card 74 heads the list by now. The choice outweighs that, and the request carries 72.
  await app.see('招商银行(0002)')
  await app.tap('提现')
  await app.see('提现成功')
  expect(app.sent(withdraw)).toEqual([{ bankId: 72, money: '100' }])
})

test('who is refused, as another phone has withdrawn meanwhile, reads that there is less', async () => {
  const app = await openApp(page, { before: prepare })
  await app.see('可提现￥ 186.50 元')
  await app.type('提现金额', '100')
  const { world } = app.service
  // Changed behind the back of the page, which still shows 186.50 and lets 100 through. The
  // refusal has to make it read the balance again.
  purseOf(world, world.people[0]).commission = 5_00
  await app.tap('提现')
  await app.see('提现金额超过余额')
})

test('money goes to the card that was just added, as soon as that is known', async () => {
  const app = await openApp(page, { before: prepare })
  await app.tap(/招商银行\(0001\)/)
  await app.tap('使用新卡提现')
  await app.type('持卡人', name)
  await app.type('卡号', '622588')
  await app.see('招商银行')
  await app.type('卡号', '6225880212340009')
  // One question before the card is added, then those of the pages below, and one more when this page shows.
  const [look, ...answers] = [1, 2, 3, 4].map(() => app.service.hold('/user/getMyBankCard'))
  // Lets the look before the adding through; the other three stay held while the card is added and
  // the page returns.
  look!()
  await app.tap('完成')
  await app.at(page)
  await app.type('提现金额', '100')
  // The new card isn't known here yet, so the money would go to an older one.
  expect((await app.find('提现')).matches(':disabled')).toBe(true)
  answers.forEach((arrive) => arrive())
  await app.see('招商银行(0009)')
  await app.tap('提现')
  await app.see('提现成功')
  // The service gives the new card its id, so the id is read from there. The card stands first in
  // the list.
  expect(app.sent(withdraw)).toEqual([
    { bankId: cardsOf(app.service.world, app.service.world.people[0])[0]!.id, money: '100' },
  ])
})

test('nobody withdraws before the service has said that it knows him', async () => {
  const app = await openApp(page, {
    before(service) {
      prepare(service)
      // Refused once, so the retry below gets a real answer.
      service.refuse('/appUser/checkUserIsRale')
    },
  })
  await app.type('提现金额', '10')
  await app.see('没有加载出来')
  expect((await app.find('提现')).matches(':disabled')).toBe(true)
  await app.tap('没有加载出来，点这里重试')
  // The amount typed before is still in the field, so the button opens as soon as the identity is
  // confirmed.
  await until(async () => expect((await app.find('提现')).matches(':disabled')).toBe(false))
})

test('commission goes to a card but never all of it', async () => {
  const app = await openApp('/pages_mine/commission/commission', { before: prepare })
  await app.tap('提现')
  await app.tap(/^到账银行卡/)
  const ask = async (amount: string) => {
    await app.type('自定义金额', amount)
    await app.tap('确认提现')
  }
  // The fee is told as one per cent: 1.865 of 186.5, and 1.23 of 123 below. All of the commission
  // can be asked for, but it is refused in the next step.
  await ask('186.5')
  await app.see('将扣除手续费1.865元')
  // The form and the question both have a button of this name; the 1 picks the second of them.
  await app.tap('确认提现', 1)
  await app.see('您的佣金不够！')
  await app.tap('取消')
  await ask('123')
  await app.see('您本次将提现123元至银行卡, 将扣除手续费1.23元。')
  await app.tap('确认提现', 1)
  // 186.50 less 123. The fee isn't taken from the balance that is shown.
  await app.see('￥63.50')
  await app.gone('到帐银行卡')
  await app.see('提现到招商银行(0001)')
  // The refused 186.5 was never sent. `type` 2 pays out to a card, where the exchange into the
  // balance sends 1.
  expect(app.sent(toCard)).toEqual([{ type: 2, money: '123', bankId: 71 }])
})

test('who has no bank card is told so before he is asked to pay commission out to it', async () => {
  const app = await openApp('/pages_mine/commission/commission')
  await app.tap('提现')
  await app.tap(/^到账银行卡/)
  await app.see('尚未添加银行卡')
  await app.tap('确认提现')
  await app.see('请先添加银行卡')
  await app.gone('提现到银行卡')
})

/** Everything that the browser keeps or shows beside the pages. */
const traces = () =>
  decodeURIComponent(
    [location.href, document.title, JSON.stringify(history.state), ...Object.values({ ...localStorage })].join(),
  )

let logged: unknown[][]
beforeEach(() => {
  // Each kind of message gets an array that fills while the test runs, so `logged` can be read at
  // the end. `flatMap` removes one level, hence the brackets around `calls`; without them the
  // empty arrays would vanish at once.
  logged = (['log', 'info', 'warn', 'error'] as const).flatMap((kind) => {
    const calls: unknown[] = []
    vi.spyOn(console, kind).mockImplementation((...words) => void calls.push(words))
    return [calls]
  })
})
// Takes the spies off the console again, so the next test starts with new ones.
afterEach(() => void vi.restoreAllMocks())

/** Goes from the real-name form to the camera. `running` tells whether it is on. */
async function faceTheCamera(app: TestApp) {
  // The test gets this very object back and sees it change as the camera starts, stops and takes
  // pictures.
  const camera = { running: false, pictures: 0 }
  const picture = await samplePicture()
  startCamera.answer(async () => void (camera.running = true))
  stopCamera.answer(() => void (camera.running = false))
  takeSnapshot.answer(async () => {
    camera.pictures++
    return picture
  })
  // The space at the end is meant: the name has to reach the service without it.
  await app.type('姓名', `${name} `)
  await app.type('身份证号', idCard)
  await app.tap('我已阅读并同意')
  await app.tap('下一步')
  await app.tap(/勾选后/)
  await app.tap('同意授权并继续')
  // The camera starts after the tap at its own pace, so the steps that follow wait for it here.
  await until(() => expect(camera.running).toBe(true))
  return camera
}

test('a person shows his face, tries again, and is back at the withdrawal; who he is leaves no trace', async () => {
  const app = await openApp(page, {
    clock: '2026-12-24 10:00',
    before: (service) => prepare(service, { verified: false }),
  })
  await app.tap('去认证')
  const camera = await faceTheCamera(app)
  // The first picture fails at this check, before the identity itself is sent. That is why one
  // request for it is expected below, though there are two pictures.
  app.service.answer('/appUser/checkUserFace', { code: 201 })
  await app.wait(500)
  // The countdown has to be on the screen before the clock moves on by its five seconds.
  await app.see('5秒之后开始识别')
  await app.wait(5000)
  await app.see('人脸核验失败，请正对摄像头')
  // Looked at in the middle of the check, while the name and number are still in use and could
  // have got into the address, the title, the history or the storage.
  expect(traces()).not.toMatch(/苏禾|330106/)

  await app.tap('重新审核')
  await app.see('5秒之后开始识别')
  // The identity is accepted but the answer is lost. The page still has to end in 认证成功.
  app.service.lose('/appUser/userRale')
  await app.wait(5000)
  await app.at(page)
  await app.see('认证成功')
  await app.gone('先完成实名认证')
  expect(camera).toEqual({ running: false, pictures: 2 })
  // No page that is still alive may hold on to the form as something not yet sent.
  expect(livingPages.filter((each) => each.unsent?.())).toEqual([])
  expect(app.sent('/appUser/userRale')).toMatchObject([{ name, idCard }])
  // Also covers what was written to the console during the whole test.
  expect(traces() + JSON.stringify(logged)).not.toMatch(/苏禾|330106/)
})

test('who has proven himself on another account reads why this one can’t have him', async () => {
  const app = await openApp(pages.realName, {
    // The second demo person already has the same name and number.
    before: ({ world }) => void Object.assign(identityOf(world, found(world.people[1])), { name, idCard }),
  })
  await app.type('姓名', name)
  await app.type('身份证号', idCard)
  await app.tap('我已阅读并同意')
  await app.tap('下一步')
  await app.see('这个身份证号已经认证过其他账号')
})

test('whoever leaves the camera ends the check: late answers lead nowhere, and the camera is off', async () => {
  const app = await openApp(page, {
    clock: '2026-12-24 10:00',
    before: (service) => prepare(service, { verified: false }),
  })
  await app.tap('去认证')
  const camera = await faceTheCamera(app)
  // Holds the last answer, so that the person can leave between the sending and the answer.
  const release = app.service.hold('/appUser/userRale')
  await app.wait(500)
  await app.wait(5000)
  await until(() => expect(app.sent('/appUser/userRale')).toHaveLength(1))
  await app.tap('返回')
  // Checked right after leaving, before the held answer is released: the camera mustn't wait for
  // it.
  expect(camera.running).toBe(false)
  release()
  await app.wait(100)
  // A success that arrives now would lead on to the withdrawal; the route has to stay at the
  // consent.
  expect(app.route).toMatch('/pages_mine/faceAgreement/faceAgreement')
  // Nothing is proven yet, so what he has typed isn't thrown away unasked.
  app.back()
  app.back()
  await app.see('还没有提交')
  await app.tap('取消')
  await app.tap('下一步')
  await app.tap(/勾选后/)

  // Replaces the answer from `faceTheCamera`, so this start fails as if the camera were not
  // allowed.
  startCamera.answer(async () => {
    throw new Error('请允许使用摄像头')
  })
  await app.tap('同意授权并继续')
  await app.see('请允许使用摄像头')
  await app.see('重试')
})

test.each(['/pages_mine/faceAgreement/faceAgreement', '/pages_mine/face/face'] as const)(
  'a link to %s names nobody: who opens it types his own name, and only that one is checked',
  async (road) => {
    // The address carries the number and name of a stranger. The request at the end must have
    // neither.
    const app = await openApp(`${road}?id=110101199001011237&name=陌生人`, {
      clock: '2026-12-24 10:00',
      before: (service) => prepare(service, { verified: false }),
    })
    // Both addresses lead to the form first, as nobody has typed a name yet.
    await app.at(pages.realName)
    const camera = await faceTheCamera(app)
    // The camera runs, but no picture is taken before the countdown has ended.
    expect(camera.pictures).toBe(0)
    await app.wait(500)
    await app.wait(5000)
    await app.at(page)
    expect(app.sent('/appUser/userRale')).toMatchObject([{ name, idCard }])
    expect(livingPages.filter((each) => each.unsent?.())).toEqual([])
  },
)

test('a bank belongs to the digits that stand in the field', async () => {
  const app = await openApp(pages.threePartyAgreement)
  app.open(pages.bankCards())
  await app.tap('使用新卡提现')
  const [find, add] = ['/appUser/searchBank', '/appUser/addUserBank']
  await app.type('持卡人', name)
  // The late answer to what was typed first says nothing of what stands there now.
  const release = app.service.hold(find)
  // Says that no bank was found for the first digits. It is set before they are typed, and arrives
  // after 招商银行 is shown.
  app.service.answer(find, null)
  await app.type('卡号', '999999')
  // The first question has to be under way before other digits replace it, or there would be no
  // late answer to test.
  await until(() => expect(app.sent(find)).toHaveLength(1))
  await app.type('卡号', '622588')
  await app.see('招商银行')
  // The late null belongs to 999999 and must not take away the bank of 622588.
  release()
  await app.type('卡号', '6225880212345678')
  await app.see('招商银行')

  // One that is pasted over it has a bank of its own.
  await app.type('卡号', '6222 0212 3456 7890 123')
  await app.see('工商银行')
  await app.type('卡号', '1234567812345678')
  await app.see('请绑定本人银行卡')
  // Fifteen digits. The bank can be told from the beginning, but the number is too short to be
  // added.
  await app.type('卡号', '622588021234567')
  await app.tap('完成')
  await app.see('请填写真实银行卡号')
  expect(app.sent(add)).toEqual([])

  // Whose bank isn't known yet hears why nothing is added.
  app.service.refuse(find, { always: true, msg: '暂时查不到' })
  await app.type('卡号', '6214830212345678')
  await app.tap('完成')
  await app.see('暂时查不到')
  expect(app.sent(add)).toEqual([])
  // The lasting refusal gives way to a lasting answer, and the next tap can get through without
  // the number being typed again.
  app.service.answer(find, { id: 5, bankName: '招商银行', bankUrl: '' }, { always: true })
  app.service.lose(add)
  await app.tap('完成')
  await app.at(pages.threePartyAgreement)
  // The answer was lost, yet the page went on and the card was sent a single time. The attempts
  // before it, without a bank or with a short number, have left no request.
  expect(app.sent(add)).toEqual([{ id: 5, bankName: '招商银行', cardNum: '6214830212345678' }])
})
