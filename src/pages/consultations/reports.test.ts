/*
 * Follows a medical report from the owner's case through the doctor's diagnosis to the owner's
 * remarks, and then the doctor's log of reports. Most tests start on the booking notice, so that
 * leaving a form has a page to return to. They make the service hold, refuse, lose or drop a call,
 * and then compare the screen with the reports in its world. All three kinds of writing go to one
 * path and differ by status: 1 for the case, 2 for the diagnosis, 3 for the remarks.
 */
import { expect, onTestFinished, test } from 'vitest'
import { page as browser } from 'vitest/browser'
import { enter, leaveSignIn } from '@/common/session'
import { pages } from '@/components/pages'
import { chooseImage } from '@/platform/album'
import { signInAs } from '@service/areas/signIn'
import { reportsOf } from '@service/subjects/medicalReports'
import { openApp, type TestApp, until } from '@tests/kit'
import { isThere } from '@tests/person'
import { samplePicture } from '@tests/samples'

const write = '/appStore/editMedicalReport'
const form = pages.caseForm({ userId: 1005, name: '兽医小林' })
/** By their places among the people: the first one's dog was treated by the second. */
const [owner, doctor] = [0, 4]

/**
 * Looks the report up anew at each call, so after a save it gives the newly stored one if that
 * stands first. Keep what is needed from before in a variable.
 */
const ofDog = ({ service }: TestApp) =>
  reportsOf(service.world).find((each) => each.owner === 1001 && each.doctor === 1005)!

async function confirmCase(app: TestApp) {
  await app.tap('开始问诊')
  await app.see('宠物姓名： 豆豆 宠物性别： DD')
  await app.tap('确认')
}

test('whoever has chosen the pet before is not asked again, however late its facts come', async () => {
  const app = await openApp(pages.bookingNotice, { as: owner })
  // The list of pets stays held until the end, so the confirmation must name 豆豆 without it.
  const release = app.service.hold('/appCircle/getUserPetList')
  app.open(pages.caseForm({ userId: 1005, name: '兽医小林' }, ofDog(app).pet.id))
  await confirmCase(app)
  await app.see('请填写病况主诉')
  release()
})

test('a case names a pet and a complaint, is sent once, and leads past the form to the doctor', async () => {
  const app = await openApp(pages.bookingNotice, { as: owner })
  // As from the doctor's own page.
  app.open('/pages/Pets_medicine/Pets_medicine', { DoctorId: 1005, name: '兽医小林', id: 0, isFromInfo: false })
  await app.tap('开始问诊')
  await app.tap(/^豆豆/)
  await confirmCase(app)
  await app.see('请填写病况主诉')
  expect(app.sent(write)).toEqual([])

  chooseImage.answer(async () => [await samplePicture({ width: 300 }), await samplePicture({ width: 200 })])
  // A single space is enough of a complaint, and it must arrive as it was typed, not trimmed.
  await app.type('病况主诉', ' ')
  const first = app.service.hold('/user/upImg')
  await app.tap('添加图片')
  // Two uploads are under way while the hold still stands, so the second doesn't wait for the
  // first one's answer.
  await until(() => expect(app.sent('/user/upImg')).toHaveLength(2))
  const before = reportsOf(app.service.world).length
  app.service.lose(write)
  await confirmCase(app)
  await app.see('正在提交')
  // The held upload keeps the form in the midst of sending, and during that time there must be no
  // way to cancel.
  expect(isThere(app.screen, '取消')).toBe(false)
  first()
  await app.at(pages.consultation({ userId: 1005, name: '兽医小林' }, true))
  await app.see('豆豆的病宠信息')
  // However the lost answer is made up for, exactly one report may have been added.
  expect(reportsOf(app.service.world)).toHaveLength(before + 1)
  const { pet, pictures } = ofDog(app)
  const told = { petId: pet.id, userId: 1001, doctorId: '1005', caseHistory: '', mainSuit: ' ' }
  // The stored pictures are kept under the same number as the status, so those of a case are at 1
  // and those of a diagnosis at 2.
  expect(app.sent(write)[0]).toEqual({ status: 1, ...told, images: pictures[1] })
  // As they were chosen, the larger one first, whichever was stored first.
  const { uploads } = app.service.world
  // The last piece of an address is the key under which the service keeps the file, which leads
  // from the address to its size.
  const [larger, smaller] = pictures[1].map((address) => uploads.get(address.split('/').at(-1)!)!.file.size)
  expect(larger).toBeGreaterThan(smaller!)
  app.back()
  await app.at(pages.bookingNotice)
})

test('the facts of a pet are put right on its form', async () => {
  const app = await openApp(pages.bookingNotice, { as: owner })
  const { id } = ofDog(app).pet
  app.open(form)
  await app.tap('开始问诊')
  await app.tap(/^豆豆/)
  await app.type('病况主诉', '咳嗽')
  await app.tap('开始问诊')
  await app.tap('宠物编辑页面')
  await app.at(pages.patientForm(id))
  await app.type('体重', '12.4')
  await app.tap('保存')
  await app.see('宠物体重： 12.4kg')
  // The older report must show the new weight too, not the one from when it was written.
  app.open(pages.medicalReport('case', ofDog(app).id))
  await app.see(/^病宠信息.* 体重： 12.4kg/)
})

test('what was written outlives a refusal, a wrong tap, and a sign-in that has expired and was declined at first', async () => {
  const app = await openApp(pages.bookingNotice, { as: owner })
  app.open(form)
  await app.tap('开始问诊')
  await app.tap(/^豆豆/)
  await app.type('病况主诉', '吐了三次')
  app.service.refuse(write, { msg: '服务繁忙' })
  await confirmCase(app)
  await app.see('服务繁忙')
  await app.tap('取消')
  await app.gone('基本信息确认')
  // Going back with something unsent brings up a question, and cancelling it keeps him on the form
  // with his text.
  app.back()
  await app.tap('取消')
  await app.tap('开始问诊')

  // With no token left, the next call is met as from somebody signed out, while the form still
  // holds what was written.
  app.service.world.tokens.clear()
  await app.tap('确认')
  await app.at(pages.signIn)
  app.back()
  await app.find('去登录')
  await app.gone('豆豆')
  // What lies open on the page that he can't see takes no key.
  app.back()
  await app.see('还没有提交')
  await app.tap('取消')
  await app.tap('去登录')
  const { world } = app.service
  enter(signInAs(world, world.people[0]).token, 1001)
  leaveSignIn()
  await app.at(form)
  await app.tap('确认')
  // This form returns to the page beneath it, whereas the one opened as from the doctor's page led
  // on to the chat.
  await app.at(pages.bookingNotice)
  expect(ofDog(app)).toMatchObject({ complaint: '吐了三次', status: 1 })
})

test('a diagnosis is written over the one that was read, never over one that was not', async () => {
  const app = await openApp(pages.bookingNotice, { as: doctor, stored: { isDoctor: true } })
  const { id, diagnosis, pictures } = ofDog(app)
  app.service.refuse('/appStore/getMedicalReport')
  app.open(pages.medicalReport('write', id))
  await app.see('没有加载出来')
  // Saving replaces what stands there, so there is nothing to send with until the report has been
  // read.
  await app.gone('提交')
  await app.tap('重试')
  expect(await app.find('诊断结果')).toHaveProperty('control.value', diagnosis)
  await app.type('诊断结果', '')
  app.service.drop(write)
  await app.tap('提交')
  await app.at(pages.bookingNotice)
  // The first call was dropped, so the one compared is the second. An emptied diagnosis goes out
  // as an empty text, since one stood there before.
  expect(app.sent(write)[1]).toEqual({ id: String(id), result: '', images: pictures[2], status: 2 })
})

test('remarks belong to the owner: they show on his report once he has saved some', async () => {
  const app = await openApp(pages.bookingNotice, { as: owner })
  const { id } = Object.assign(ofDog(app), { remarks: null })
  app.open(pages.medicalReport('read', id))
  await app.see('急性胃肠炎')
  await app.gone('我的备注')
  await app.tap('添加备注')
  await app.tap('完成')
  // Remarks that were null and stay unwritten are sent as null and not as an empty text.
  await until(() => expect(app.sent(write)).toEqual([{ id: String(id), remake: null, images: [], status: 3 }]))
  await app.at(pages.medicalReport('read', id))
  await app.tap('添加备注')
  await app.type('备注', '喂药要拌罐头')
  await app.tap('完成')
  await app.see('我的备注 喂药要拌罐头')
})

test('the doctor sees a report without remarks', async () => {
  const app = await openApp(pages.bookingNotice, { as: doctor, stored: { isDoctor: true } })
  app.open(pages.medicalReport('read', ofDog(app).id))
  await app.see('急性胃肠炎')
  await app.gone('备注')
})

test('the log joins a day that runs over two pages, and narrows by words, kinds and days', async () => {
  const app = await openApp(pages.reportLog, {
    as: doctor,
    stored: { isDoctor: true },
    clock: '2026-05-13 12:00',
    // Months count from 0, so 4 is May: all reports fall on the tenth, three days before the
    // clock's day.
    before: ({ world }) => reportsOf(world).forEach((each) => (each.time = new Date(2026, 4, 10).getTime())),
  })
  const asked = () => app.sent('/appStore/getDoctorMedicalReport').at(-1)
  await app.see('2026-05-10 10条')
  app.scroll('end')
  // The heading counts the rows loaded so far: 10 from the first page, then 15 under the same day
  // and not under a second heading.
  await app.see('2026-05-10 15条')

  await app.type('搜索关键信息', '老黄')
  await app.tap(/^宠物类别/)
  await app.tap('犬类')
  await until(() =>
    expect(asked()).toEqual({ pageNo: 1, pageSize: 10, condition: '老黄', startTime: '', endTime: '', type: 1 }),
  )
  await app.gone('泡芙')
  await app.tap(/^时间/)
  await app.tap('确定')
  await app.see('这里还没有诊疗报告')
  // Confirming without turning the days takes today for both ends, the thirteenth, where no report
  // lies.
  expect(asked()).toMatchObject({ condition: '老黄', startTime: '2026-05-13', endTime: '2026-05-13', type: 1 })
  const search = await app.find('搜索关键信息')
  // Sending the search itself keeps the words but drops the days and the kind, so the type falls
  // from 1 back to 0.
  search.closest('form')!.requestSubmit()
  await app.see(/老黄/)
  expect(asked()).toMatchObject({ condition: '老黄', startTime: '', endTime: '', type: 0 })
})

test('whoever has a small phone can take the days that he has turned to', async () => {
  await browser.viewport(375, 553)
  onTestFinished(() => browser.viewport(375, 812))
  const app = await openApp(pages.reportLog, { as: doctor })
  await app.tap(/^时间/)
  const button = await app.find('确定')
  // The place of the button is asked for repeatedly, as it may still be moving when it is first
  // found.
  await until(() => expect(button.getBoundingClientRect().bottom).toBeLessThan(innerHeight))
})
