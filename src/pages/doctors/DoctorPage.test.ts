/*
 * Drives a doctor's page by its consult button: the prepared answer to one check decides whether a
 * tap leads straight to the chat or first opens the choice of a pet. Answers can also be held
 * back, so that the page is looked at while a request is still open or after it has been left. The
 * last test finds the length from which an introduction is folded.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { findDoctor } from '@service/subjects/doctors'
import { openApp, settled, until } from '@tests/kit'

const page = pages.doctor({ id: 2, distance: 2.8, userId: 301 })
const check = '/appStore/judgeMedicalReport'

test('a known patient talks to the doctor at once; a new one first says which pet it is about', async () => {
  const app = await openApp(page)
  app.service.answer(check, true)
  await app.tap('立即问诊')
  await until(() => expect(app.route).toMatch(/^\/pages\/instantMSG_doctor\/instantMSG_doctor\?.*id=301/))
  app.back()

  app.service.answer(check, false)
  await app.tap('立即问诊')
  await app.tap('再想想')
  app.service.answer(check, false)
  await app.tap('立即问诊')
  await app.tap('选择宠物')
  await app.tap(/^三花/)
  await until(() => expect(app.route).toMatch(/^\/pages\/Pets_medicine\/Pets_medicine\?.*DoctorId=301/))
  app.back()
  await app.gone('请选择问诊宠物')
  // Three taps make three requests: the answer of an earlier tap is not used again. The number 301
  // goes out as text.
  expect(app.sent(check)).toEqual(Array(3).fill({ doctorId: '301' }))
})

test('nobody is asked to add a pet while his own are on their way', async () => {
  const app = await openApp(pages.bookingNotice)
  // Held while another page is open, before the doctor's page can send it.
  const release = app.service.hold('/appCircle/getUserPetList')
  app.open(pages.doctor({ id: 2, userId: 301 }))
  app.service.answer(check, false)
  await app.tap('立即问诊')
  await app.tap('选择宠物')
  await app.see('请选择问诊宠物')
  await app.gone('添加宠物')
  release()
  await app.find(/^三花/)
  await app.find('添加宠物')
})

test('who has gone on is not asked for his pet any more', async () => {
  const app = await openApp(pages.bookingNotice)
  app.open(pages.doctor({ id: 2, userId: 301 }))
  const answer = app.service.hold(check)
  await app.tap('立即问诊')
  app.back()
  answer()
  await until(() => expect(app.sent(check)).toHaveLength(1))
  await settled()
  await app.gone('选择宠物')
})

test.each([
  [78, false],
  [79, true],
])('an introduction of %i characters is cut: %s', async (length, isCut) => {
  // Written into the service's world before the page loads: 78 characters offer no 展开, 79 do.
  const app = await openApp(page, { before: ({ world }) => (findDoctor(world, 2).intro = '好'.repeat(length)) })
  await app.see('专家简介')
  if (!isCut) return app.gone('展开')
  await app.tap('展开')
  await app.tap('收起')
})
