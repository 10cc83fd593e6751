/*
 * Sends requests to an in-process service as different people and checks who may read or write a
 * medical report, which case a chat points to and what an unattended doctor answers. Each test
 * gets a fresh service, so changes to its world don't carry over. People appear in two ways: askAs
 * takes a position in world.people, while request bodies and lookups take ids, so positions 0, 1
 * and 4 are 1001, 1002 and 1005.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { askAs } from '@tests/service'
import { chatBetween } from './chats'
import { doctorsOf } from './doctors'
import { createService, type LocalService } from '../index'
import { consultationState, currentBetween, reportsOf } from './medicalReports'
import { ownPets } from './pets'

let service: LocalService
beforeEach(() => {
  service = createService()
})

/** The first person's dog was treated by the doctor at the fifth place. */
const [owner, stranger, doctor] = [0, 1, 4]
/**
 * One path takes three kinds of writing, told apart by status: 1 begins a case, 2 brings the
 * diagnosis, 3 the owner's remarks.
 */
const write = '/appStore/editMedicalReport'
const read = '/appStore/getMedicalReport'

test('a report is open to its owner and its doctor alone, and the owner keeps his remarks for himself', async () => {
  const { id, pet } = currentBetween(service.world, [1001, 1005])!
  const answers = async (position?: number) => {
    const ask = askAs(service, position)
    const replies = [
      await ask(read, { id }),
      await ask(write, { id, status: 2, result: '没事', images: [] }),
      await ask(write, { id, status: 3, remake: '别忘了药', images: ['/content/pictures/pill.png'] }),
    ]
    return replies.map(({ code }) => code === 0)
  }
  expect(await answers(stranger)).toEqual([false, false, false])
  expect(await answers()).toEqual([false, false, false])
  // The doctor has to come before the owner: the remarks are then written last, which is why the
  // report shows status 3 below.
  expect(await answers(doctor)).toEqual([true, true, false])
  expect(await answers(owner)).toEqual([true, false, true])

  expect((await askAs(service, owner)(read, { id })).data.medicalReport.remake).toBe('别忘了药')
  const { data } = await askAs(service, doctor)(read, { id })
  expect(data.medicalReport).toMatchObject({ result: '没事', remake: null, status: 3 })
  // The pill picture came with the owner's remarks, so it stays hidden with them; the diagnosis
  // was sent without pictures.
  expect(data.medicalImage.filter(({ type }: { type: number }) => type > 1)).toEqual([])

  // The doctor knows his patient, even one that its owner shows nowhere.
  for (const setting of [1, 20]) await askAs(service, owner)('/appUser/editUserSettings', { setting })
  expect((await askAs(service, doctor)('/appPet/getPetById', { id: pet.id })).code).toBe(0)
  // The same request fails for a stranger, which shows that the pet really is hidden and that the
  // doctor gets it through the report that names him.
  expect((await askAs(service, stranger)('/appPet/getPetById', { id: pet.id })).code).not.toBe(0)
})

test('only a doctor is told about a pet, and only about one of the owner', async () => {
  const before = reportsOf(service.world).length
  // Takes an id such as 1001; the parameter hides the outer owner, which is a position.
  const petFrom = (owner: number) => reportsOf(service.world).find((each) => each.owner === owner)!.pet
  const [mine, other] = [petFrom(1001), petFrom(1002)]
  const told = { status: 1, userId: 1001, doctorId: 1005, petId: mine.id, caseHistory: '', mainSuit: '吐', images: [] }
  // Each variant spoils one field of a body that is accepted as it stands, as the call after the
  // loop proves. A failing check names its variant.
  for (const wrong of [{ doctorId: 1002 }, { doctorId: 1001 }, { petId: other.id }, { mainSuit: '' }, { images: [5] }])
    expect((await askAs(service, owner)(write, { ...told, ...wrong })).code, JSON.stringify(wrong)).not.toBe(0)
  expect(reportsOf(service.world)).toHaveLength(before)
  expect((await askAs(service, owner)(write, told)).code).toBe(0)
  // cardOf writes 病宠信息 for a new case and 诊疗报告 for later stages, so 信息 tells that this letter
  // announces a case.
  expect(chatBetween(service.world, 2, 1001, 1005).letters.at(-1)).toMatchObject({
    message: expect.stringContaining('信息'),
    repostId: currentBetween(service.world, [1001, 1005])!.id,
  })
})

test('nobody is led to a doctor who has closed his account', async () => {
  const canBeAsked = () => doctorsOf(service.world).some(({ person }) => person === 1005)
  expect(canBeAsked()).toBe(true)
  await askAs(service, doctor)('/appUser/logout')
  expect(canBeAsked()).toBe(false)
})

test('a case waits for its doctor until he has answered it, whatever its owner notes meanwhile', async () => {
  const neighbour = 1
  const { id } = currentBetween(service.world, [1002, 1005])!
  const isWaiting = () => consultationState(service.world, [1002, 1005]).repostStatus === 1
  // isDiagnosed looks at the diagnosis and its pictures, not at the status, so remarks leave the
  // case waiting.
  await askAs(service, neighbour)(write, { id, status: 3, remake: '夜里又去了两次', images: [] })
  expect(isWaiting()).toBe(true)
  await askAs(service, doctor)(write, { id, status: 2, result: '', images: [] })
  expect(isWaiting()).toBe(true)
  await askAs(service, doctor)(write, { id, status: 2, result: '请今天到院', images: [] })
  // This needs the two to have no other open case: currentBetween would move on to it, and
  // repostStatus would stay 1.
  expect(isWaiting()).toBe(false)
})

test('a report that its owner deletes stays with his doctor', async () => {
  const { id } = currentBetween(service.world, [1001, 1005])!
  await askAs(service, owner)('/appStore/deletePetMedicalReport', { reportId: id })
  const readers = await Promise.all([owner, doctor].map((reader) => askAs(service, reader)(read, { id })))
  // Deletion takes the report out of ownReports, while readableReport still finds it by the
  // doctor's id.
  expect(readers.map(({ code }) => code === 0)).toEqual([false, true])
  const log = { pageNo: 1, pageSize: 100, condition: '', type: 0, startTime: '', endTime: '' }
  const { data } = (await askAs(service, doctor)('/appStore/getDoctorMedicalReport', log)).data
  expect(data.map((report: { id: number }) => report.id)).toContain(id)
})

test('of two sick pets, each waits for its own report', async () => {
  const state = () => consultationState(service.world, [1001, 1005])
  const { pet } = currentBetween(service.world, [1001, 1005])!
  const told = { status: 1, doctorId: 1005, petId: pet.id, caseHistory: '', mainSuit: '吐', images: [] }
  const cases = []
  for (let count = 0; count < 2; count++) {
    await askAs(service, owner)(write, told)
    // New ids go to the front because currentBetween offers the latest waiting case first. Told as
    // A, then B, the list is B, A: once B is answered, the state turns back to A, though B is
    // newer.
    cases.unshift(state().lastRepostId)
  }
  for (const id of cases) {
    expect(state()).toEqual({ lastRepostId: id, repostStatus: 1 })
    await askAs(service, doctor)(write, { id, status: 2, result: '禁食半天', images: [] })
  }
  expect(state().repostStatus).toBe(0)
})

test('another doctor reads a report once its owner has sent it to him', async () => {
  const { id } = currentBetween(service.world, [1001, 1005])!
  const { people } = service.world
  const [at, other] = [...people.entries()].find(([, { id }]) => id === 302)!
  const card = { otherId: other.id, message: '豆豆的诊疗报告', type: 1, version: 2, repostId: id }
  const mayRead = async () => (await askAs(service, at)(read, { id })).code === 0
  expect(await mayRead()).toBe(false)
  // The treating doctor can't pass the report on, and the check that follows makes sure that his
  // refused card has opened nothing.
  expect((await askAs(service, doctor)('/exchange/sendOne', card)).code).not.toBe(0)
  expect(await mayRead()).toBe(false)
  await askAs(service, owner)('/exchange/sendOne', card)
  expect(await mayRead()).toBe(true)
})

/** The first person and a doctor whom nobody signs in: what each letter is answered with. */
function consult() {
  // Faking setTimeout alone lets the test bring on delayed answers at once, while Date keeps real
  // time.
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  onTestFinished(() => void vi.useRealTimers())
  const ask = askAs(service, owner)
  const { letters } = chatBetween(service.world, 2, 1001, 302)
  const { pet } = currentBetween(service.world, [1001, 302])!
  const answersTo = async (path: string, body: object) => {
    // The request's own letter lands at this index, hence the + 1 below: with 10 letters before,
    // it stands at 10 and the answers begin at 11. This needs the service to append to this same
    // array.
    const before = letters.length
    await ask(path, body)
    vi.advanceTimersByTime(1500)
    return letters.slice(before + 1)
  }
  const told = { status: 1, doctorId: 302, petId: pet.id, caseHistory: '', mainSuit: '耳朵痒', images: [] }
  return {
    pet,
    ask,
    tellCase: () => answersTo(write, told),
    say: (message: string) => answersTo('/exchange/sendOne', { otherId: 302, message, type: 1, version: 2 }),
    mayTalk: async () => (await ask('/appStore/judgeMedicalReport', { doctorId: 302 })).data,
  }
}
const signs = { type: 1, message: expect.stringMatching(/^你好，.*现在就去/) }
const request = { type: 4, message: '请填写病宠信息' }

test('a doctor whom nobody signs in says when it is an emergency, and reports that he has seen no animal', async () => {
  const { pet, tellCase, say, mayTalk } = consult()
  expect(await mayTalk()).toBe(false)
  const [advice, card] = await tellCase()
  // Looked up after the case is told, since an older report between the two exists already and
  // would be found instead.
  const report = currentBetween(service.world, [1001, 302])!
  expect([advice, card]).toMatchObject([signs, { repostId: report.id }])
  // The lookahead forbids 离开 anywhere after the name; [^] matches line breaks too, which a dot
  // would not.
  expect(report.diagnosis).toMatch(new RegExp(`^没有当面见到${pet.name}(?![^]*离开)[^]*现在就去医院`))

  expect(await mayTalk()).toBe(true)
  expect(await say('三天了')).toMatchObject([{ message: expect.stringMatching(/^(?!你好).*现在就?去/) }])
  // This is the world's own object, so setting its time back ages the report by a day without
  // touching the clock.
  report.time -= 24 * 3600_000
  expect(await mayTalk()).toBe(false)
})

test('he asks for a case once, where none waits, and tells the signs again to whoever has deleted the chat', async () => {
  const { ask, say, tellCase } = consult()
  expect(await say('新年快乐！')).toMatchObject([request, signs])
  expect(await say('医生在吗')).toMatchObject([{ message: expect.stringContaining('现在') }])
  const { id } = chatBetween(service.world, 2, 1001, 302)
  await ask('/appUser/editAppChat', { version: 2, roomId: id, type: 2 })
  expect(await tellCase()).toMatchObject([signs, { message: expect.stringContaining('诊疗报告') }])
})

test('a pet that has died is neither diagnosed nor booked for', async () => {
  const { pet, ask, tellCase } = consult()
  pet.status = 2
  expect(await tellCase()).toEqual([])
  // The empty list above could also mean that answers were merely missing, so the refusal itself
  // is checked here.
  expect(
    await ask(write, { status: 1, doctorId: 302, petId: pet.id, caseHistory: '', mainSuit: '痒', images: [] }),
  ).toMatchObject({
    code: 1,
    msg: expect.stringContaining(pet.name),
  })
  expect(() => ownPets(service.world, service.world.people[0], String(pet.id))).toThrow(pet.name)
})
