import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { askAs } from '@tests/service'
import { talkBetween } from './chats'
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
  expect(await answers(doctor)).toEqual([true, true, false])
  expect(await answers(owner)).toEqual([true, false, true])

  expect((await askAs(service, owner)(read, { id })).data.medicalReport.remake).toBe('别忘了药')
  const { data } = await askAs(service, doctor)(read, { id })
  expect(data.medicalReport).toMatchObject({ result: '没事', remake: null, status: 3 })
  expect(data.medicalImage.filter(({ type }: { type: number }) => type > 1)).toEqual([])

  // The doctor knows his patient, even one that its owner shows nowhere.
  for (const setting of [1, 20]) await askAs(service, owner)('/appUser/editUserSettings', { setting })
  expect((await askAs(service, doctor)('/appPet/getPetById', { id: pet.id })).code).toBe(0)
  expect((await askAs(service, stranger)('/appPet/getPetById', { id: pet.id })).code).not.toBe(0)
})

test('only a doctor is told about a pet, and only about one of the owner', async () => {
  const before = reportsOf(service.world).length
  const petFrom = (owner: number) => reportsOf(service.world).find((each) => each.owner === owner)!.pet
  const [mine, other] = [petFrom(1001), petFrom(1002)]
  const told = { status: 1, userId: 1001, doctorId: 1005, petId: mine.id, caseHistory: '', mainSuit: '吐', images: [] }
  for (const wrong of [{ doctorId: 1002 }, { doctorId: 1001 }, { petId: other.id }, { mainSuit: '' }, { images: [5] }])
    expect((await askAs(service, owner)(write, { ...told, ...wrong })).code, JSON.stringify(wrong)).not.toBe(0)
  expect(reportsOf(service.world)).toHaveLength(before)
  expect((await askAs(service, owner)(write, told)).code).toBe(0)
  expect(talkBetween(service.world, 2, 1001, 1005).letters.at(-1)).toMatchObject({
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
  await askAs(service, neighbour)(write, { id, status: 3, remake: '夜里又去了两次', images: [] })
  expect(isWaiting()).toBe(true)
  await askAs(service, doctor)(write, { id, status: 2, result: '', images: [] })
  expect(isWaiting()).toBe(true)
  await askAs(service, doctor)(write, { id, status: 2, result: '请今天到院', images: [] })
  expect(isWaiting()).toBe(false)
})

test('of two sick pets, each waits for its own report', async () => {
  const state = () => consultationState(service.world, [1001, 1005])
  const { pet } = currentBetween(service.world, [1001, 1005])!
  const told = { status: 1, doctorId: 1005, petId: pet.id, caseHistory: '', mainSuit: '吐', images: [] }
  const cases = []
  for (let count = 0; count < 2; count++) {
    await askAs(service, owner)(write, told)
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
  expect((await askAs(service, doctor)('/exchange/sendOne', card)).code).not.toBe(0)
  expect(await mayRead()).toBe(false)
  await askAs(service, owner)('/exchange/sendOne', card)
  expect(await mayRead()).toBe(true)
})

test('a doctor whom nobody signs in asks back, and writes his report when the owner has said all', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  onTestFinished(() => void vi.useRealTimers())
  const ask = askAs(service, owner)
  const say = (message: string) => ask('/exchange/sendOne', { otherId: 302, message, type: 1, version: 2 })
  const { letters } = talkBetween(service.world, 2, 1001, 302)
  const { pet } = currentBetween(service.world, [1001, 302])!
  const before = letters.length
  await ask(write, { status: 1, doctorId: 302, petId: pet.id, caseHistory: '', mainSuit: '耳朵痒', images: [] })
  vi.advanceTimersByTime(1500)
  await say('三天了')
  await say('右边更痒')
  vi.advanceTimersByTime(1500)
  expect(letters.slice(before).map(({ userId }) => userId)).toEqual([1001, 302, 1001, 1001, 302])
  const report = currentBetween(service.world, [1001, 302])!
  expect(report).toMatchObject({ complaint: '耳朵痒', status: 2 })
  expect(letters.at(-1)!.repostId).toBe(report.id)
})

test('after a report he asks for the next case, and keeps nobody with an emergency in the chat', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  onTestFinished(() => void vi.useRealTimers())
  const ask = askAs(service, owner)
  const { letters } = talkBetween(service.world, 2, 1001, 302)
  const { pet } = currentBetween(service.world, [1001, 302])!
  const answersTo = async (message: string) => {
    const before = letters.length
    await ask('/exchange/sendOne', { otherId: 302, message, type: 1, version: 2 })
    vi.advanceTimersByTime(1500)
    return letters.slice(before + 1)
  }
  const request = { type: 4, message: '请填写病宠信息' }
  const mayTalk = async () => (await ask('/appStore/judgeMedicalReport', { doctorId: 302 })).data

  await ask(write, { status: 1, doctorId: 302, petId: pet.id, caseHistory: '', mainSuit: '耳朵痒', images: [] })
  expect(await mayTalk()).toBe(true)
  vi.advanceTimersByTime(1500)
  for (const noNews of ['医生在吗？', '稍等，我去拍一张', '要收费吗']) {
    await answersTo(noNews)
    expect(await mayTalk(), noNews).toBe(true)
  }
  await answersTo('三天了')
  expect(await mayTalk()).toBe(false)
  expect(await answersTo('谢谢医生')).toMatchObject([{ type: 1 }])
  expect(await answersTo('好的')).toEqual([])
  for (const news of ['谢谢，豆豆今天开始拉肚子了', '还是不太对劲']) {
    const answers = await answersTo(news)
    expect(answers.at(-1)).toMatchObject(request)
  }
  for (const words of ['豆豆刚刚被车碰了一下', '豆豆吞了一个球']) {
    await ask('/exchange/sendOne', { otherId: 302, message: words, type: 1, version: 2 })
    expect(await answersTo('怎么办')).toMatchObject([{ message: expect.stringContaining('最近的医院') }])
  }
})

test('a pet that has died is neither diagnosed nor booked for', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  onTestFinished(() => void vi.useRealTimers())
  const ask = askAs(service, owner)
  const { pet } = currentBetween(service.world, [1001, 302])!
  const told = { status: 1, doctorId: 302, petId: pet.id, caseHistory: '', mainSuit: '没精神', images: [] }
  await ask(write, told)
  vi.advanceTimersByTime(1500)
  pet.status = 2
  await ask('/exchange/sendOne', { otherId: 302, message: '它昨晚走了', type: 1, version: 2 })
  vi.advanceTimersByTime(1500)
  expect(currentBetween(service.world, [1001, 302])).toMatchObject({ pet, diagnosis: '' })
  expect(await ask(write, told)).toMatchObject({ code: 1, msg: expect.stringContaining(pet.name) })
  expect(() => ownPets(service.world, service.world.people[0], String(pet.id))).toThrow(pet.name)
})
