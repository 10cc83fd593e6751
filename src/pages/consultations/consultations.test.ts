/*
 * Plays consultations through from both sides: the doctor who asks for cases and answers them, and
 * the owner who follows the cards in the chat. The tests open the app as one person, act by the
 * words on the screen, and then compare the screen, the route and the calls that were sent.
 * Letters and reports are put straight into the service's world where a test needs a state that no
 * tap has made.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { say, sideOf, chatBetween, chatsOf } from '@service/subjects/chats'
import { currentBetween, reportsOf } from '@service/subjects/medicalReports'
import { openApp, settled, until } from '@tests/kit'
import { readText } from '@tests/person'

const list = pages.consultations
/** He has just signed in: the phone knows nothing of him yet. */
const asDoctor = { as: 4, stored: { keyboardHeight: 280 } }
/**
 * The number is a place among the service's people: 0 is user 1001 and 4 is user 1005, whose ids
 * the tests use below.
 */
const asOwner = { as: 0, stored: { keyboardHeight: 280 } }

test('a doctor answers the case that waits, and asks for the next one', async () => {
  const app = await openApp(list, asDoctor)
  await app.tap(/三花大王/)
  await app.tap('图片')
  await app.tap('开具诊疗报告')
  const { id } = currentBetween(app.service.world, [1002, 1005])!
  await app.at(pages.medicalReport('write', id))
  await app.type('诊断结果', '请今天到院')
  await app.tap('提交')
  await app.see('大王的诊疗报告')

  app.service.refuse('/exchange/sendOne')
  // This tool shows because the diagnosis is in: with no report waiting, the doctor's tool is the
  // request for a case and no longer the diagnosis.
  await app.tap('病宠信息')
  await app.find('重发')
  const release = app.service.hold('/exchange/sendOne')
  await app.tap('重发')
  // The repeated request is still on its way and hasn't failed, so this tap must send nothing.
  // That leaves two calls: the refused one and its repeat.
  await app.tap('病宠信息')
  release()
  await settled()
  expect(app.sent('/exchange/sendOne')).toHaveLength(2)
  expect(app.sent('/exchange/sendOne')[1]).toEqual({
    otherId: '1002',
    message: '请填写病宠信息',
    type: '4',
    version: '2',
    repostId: '0',
  })
  // He asks for another case.
  await app.tap('病宠信息')
  await until(() => expect(app.sent('/exchange/sendOne')).toHaveLength(3))
  // The button to fill in the form is for the one who is asked, not for the doctor who asks.
  await app.gone('去填写')
  // The card of a case leads to its report, to correct it.
  await app.tap(/^大王的病宠信息/)
  expect(await app.find('诊断结果')).toHaveProperty('control.value', '请今天到院')
  app.back()
  app.back()
  await app.at(list)
})

test('an owner follows the cards: to the form that the doctor asks for, to the case and to the report', async () => {
  const app = await openApp(list, {
    ...asOwner,
    before({ world }) {
      const { letters } = chatBetween(world, 2, 1001, 1005)
      letters.push({ type: 4, message: '请填写病宠信息', userId: 1005, time: Date.now() })
    },
  })
  await app.tap(/兽医小林/)
  const { id } = currentBetween(app.service.world, [1001, 1005])!
  // Both cards about 豆豆 lead to the same report id; the purpose alone, case or read, tells their
  // pages apart.
  for (const [card, page] of [
    ['请填写病宠信息', pages.caseForm({ userId: 1005, name: '兽医小林' })],
    ['豆豆的病宠信息', pages.medicalReport('case', id)],
    ['豆豆的诊疗报告', pages.medicalReport('read', id)],
  ] as const) {
    await app.tap(new RegExp(`^${card}`))
    await app.at(page)
    app.back()
  }
  await app.tap('图片')
  // Waiting for the camera proves that the tools are open; before that, the missing diagnosis tool
  // would prove nothing.
  await app.see('相机')
  await app.gone('开具诊疗报告')
})

test('a doctor who asks another one is the owner there', async () => {
  const [vet, colleague] = [1005, 302]
  const app = await openApp(list, {
    as: 4,
    stored: { ...asDoctor.stored, isDoctor: true },
    before({ world }) {
      // The copy goes to the front with an id of its own, and makes the vet the owner. His stored
      // isDoctor stays true, so the chat must go by the report and not by that mark.
      reportsOf(world).unshift({ ...reportsOf(world)[0]!, id: 9001, owner: vet, doctor: colleague })
      say(world, 2, colleague, vet, { type: 4, message: '请填写病宠信息' })
    },
  })
  await app.tap(/请填写病宠信息/)
  await app.find(/去填写/)
  await app.tap('图片')
  await app.see('相机')
  await app.gone(/病宠信息$/)
  app.open(pages.medicalReport('read', 9001))
  await app.find('添加备注')
})

test('the last pinned consultation stands on top; a deleted one is gone', async () => {
  const app = await openApp(list, {
    ...asDoctor,
    before({ world }) {
      for (const talk of chatsOf(world).filter(({ kind }) => kind === 2))
        if (talk.people.includes(1003) || talk.people.includes(1004)) sideOf(talk, 1005).isTop = true
    },
  })
  // Both pinned talks come before 三花大王, in the reverse of the order in which the list had them, as
  // pinnedFirst turns them round.
  await app.see(/橘子汽水.*阿布今天洗澡了吗.*三花大王/)
  await app.tap('删除')
  await app.gone('橘子汽水')
})

test('an owner shows a doctor one of his reports', async () => {
  const app = await openApp('/pages/shopping/petdoctor/petdoctor_Info/petdoctor_Info?id=1005&name=兽医小林', asOwner)
  await app.tap('图片')
  await app.tap('发送诊疗报告')
  await app.tap(/^三花的诊疗报告/)
  await app.tap('发送')
  // The report that he shows was written by doctor 302, though the chat is with 1005: a card may
  // carry another doctor's report.
  const { id } = currentBetween(app.service.world, [1001, 302])!
  await until(() => expect(app.sent('/exchange/sendOne')).toHaveLength(1))
  expect(app.sent('/exchange/sendOne')[0]).toMatchObject({ message: '三花的诊疗报告', type: '1', repostId: String(id) })
  await app.find(/^三花的诊疗报告/)
})

test('a consultation is no private letter, and a link to it names nobody', async () => {
  const app = await openApp(
    '/pages/instantMSG_doctor/instantMSG_doctor?id=1005&name=官方客服&isFromDoctor=false',
    asOwner,
  )
  await app.see(/^兽医小林/)
  await app.gone('官方客服')
  await app.see('豆豆全好了')
  await app.gone('小林医生，豆豆昨晚吐了两次')
})

test('what a doctor says in a consultation isn’t part of a private chat with him', async () => {
  const app = await openApp(list, asOwner)
  await app.find(/兽医小林/)
  app.open(pages.chat({ userId: 1005, name: '兽医小林' }))
  await app.see('三天内别喂零食')
  say(app.service.world, 2, 1005, 1001, { type: 1, message: '今天好些了吗' })
  say(app.service.world, 1, 1005, 1001, { type: 1, message: '周末去爬山吗' })
  // This letter was said after the one in the consultation, so once it shows, the other one has
  // had its chance to appear wrongly.
  await app.see('周末去爬山吗')
  expect(readText(app.screen)).not.toContain('今天好些了吗')
  app.back()
  await app.tap(/^1条未读.*兽医小林.*今天好些了吗/)
  await app.see('今天好些了吗')
  await app.gone('周末去爬山吗')
})
