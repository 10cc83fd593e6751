/*
 * Drives the pet form through the whole app against a local service, from filling it in to leaving
 * it. The tests start on the agreement page and open the form on top, so standing on that page
 * again shows that the form has closed. What they check is either the request sent to the save
 * path or the pet that the service's `world` holds afterwards. Refused, held and lost answers are
 * arranged before the tap that meets them.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { found } from '@service/common/endpoint'
import { petsOf } from '@service/subjects/pets'
import { openApp, settled } from '@tests/kit'
import { askAs } from '@tests/service'

const save = '/appPet/editMyPet'
/** Has no pet yet. */
const newcomer = 30

test('a new pet gets its breed from the lists, is stored once, and leads back to whoever wanted it', async () => {
  const app = await openApp(pages.threePartyAgreement, { as: newcomer })
  // Every way here but the one from the pet's own page means a new pet.
  app.open(pages.petForm())
  // Nine characters are typed; the request below carries the first eight.
  await app.type('昵称', '一只名字特别长的猫')
  await app.tap('保存')
  await app.see('请填写完整信息：性别、体重、品种、生日、绝育情况、状态')
  await app.tap('去填写')
  expect(app.sent(save)).toEqual([])

  await app.tap(/^品种/)
  await app.tap(/^猫猫/)
  await app.tap('田园猫')
  await app.see('品种 田园猫')
  await app.type('体重', '3.5')
  for (const choice of ['MM', '未绝育', '正常', /^生日/, '确定'] as const) await app.tap(choice)

  // The answer is held back so that both clicks fall before it. A form that let the second one
  // through would store two pets.
  const answer = app.service.hold(save)
  const button = await app.find('保存')
  button.click()
  button.click()
  answer()
  await app.at(pages.threePartyAgreement)
  expect(app.sent(save)).toHaveLength(1)
  expect(app.sent(save)[0]).toMatchObject({
    name: '一只名字特别长的',
    petType: '2',
    typeName: '田园猫',
    gender: 0,
    weight: '3.5',
    sterilization: 2,
    status: 1,
    goHomeTime: '',
    delFlag: 1,
    version: 1,
  })
  // An `id` would make the service replace a pet instead of creating one.
  expect(app.sent(save)[0]).not.toHaveProperty('id')
})

test('what is changed while nobody knows whether a pet is stored goes into that pet', async () => {
  const app = await openApp(pages.threePartyAgreement, { as: newcomer })
  app.open(pages.petForm())
  await app.type('昵称', '小白')
  await app.type('体重', '3.5')
  for (const choice of [/^品种/, /^猫猫/, '田园猫', 'MM', '未绝育', '正常', /^生日/, '确定'] as const)
    await app.tap(choice)

  // Requests reach the service up to and including the first save, which is stored there although
  // its answer is thrown away. From then on `isLost` is true and requests fail before they get
  // there, so the form can't find out what happened.
  let isLost = false
  app.answerAll(async (request) => {
    const answer = isLost ? undefined : await app.service.fetch(request)
    isLost ||= request.url.endsWith(save)
    if (!answer || isLost) throw new TypeError('Failed to fetch')
    return answer
  })
  await app.tap('保存')
  await app.see('还不知道是否成功')
  for (const choice of [/^品种/, /^狗狗/, '柴犬'] as const) await app.tap(choice)
  await app.type('昵称', '小黑')
  // The service can be reached again. The next tap settles what became of the first save, and a
  // second one sends the changes made since.
  app.answerAll((request) => app.service.fetch(request))
  await app.tap('保存')
  await app.see('再点一次保存后来的改动')
  await app.tap('保存')
  await app.see('保存成功')
  const { world } = app.service
  // Matching an array also compares its length: 小黑 has to be the one pet, with no 小白 beside it.
  expect(petsOf(world, found(world.people[newcomer]))).toMatchObject([{ name: '小黑', petType: '1', typeName: '柴犬' }])
})

test('a breed that no list has is typed', async () => {
  const app = await openApp(pages.threePartyAgreement, { as: newcomer })
  app.open(pages.petForm())
  await app.tap(/^品种/)
  await app.tap(/^其他宠物/)
  await app.tap('其他品种')
  await app.type('品种名称', '安乐蜥')
  await app.tap('确定')
  await app.see('品种 安乐蜥')
})

test('a pet is changed or deleted only once its record is there, and a refusal takes nothing away', async () => {
  const app = await openApp(pages.threePartyAgreement)
  const pet = found(petsOf(app.service.world, app.service.world.people[0])[0])
  const { typeName } = pet
  app.open(pages.pet(pet.id))
  await settled()
  const path = '/appPet/getPetById'
  // With `always` the path goes on refusing until it is healed. Without it, as for the saves
  // below, one request is refused and the next goes through.
  app.service.refuse(path, { always: true })
  await app.tap('编辑宠物资料')
  const retry = await app.find('重试')
  expect(app.screen.textContent).not.toContain('保存')
  app.service.heal(path)
  retry.click()

  await app.type('昵称', '豆包')
  app.service.refuse(save)
  await app.tap('保存')
  await app.see('更改失败')
  // Nothing is typed again after the refusal, so the name must have stayed in the form.
  await app.tap('保存')
  await app.see('豆包 DD 柯基')
  expect(pet).toMatchObject({ name: '豆包', typeName, delFlag: 1 })

  await app.tap('编辑宠物资料')
  await app.tap('删除')
  app.service.refuse(save)
  await app.tap('删除', 1)
  await app.see('删除失败')
  // The question is still open after the refusal, so its button is tapped once more.
  await app.tap('删除', 1)
  await app.at(pages.threePartyAgreement)
  expect(petsOf(app.service.world, app.service.world.people[0])).not.toContain(pet)
})

test('a new name leaves the rest of a pet as it is by then, and as the service writes it', async () => {
  const app = await openApp(pages.threePartyAgreement)
  const pet = found(petsOf(app.service.world, app.service.world.people[0])[0])
  // Home before its birth, and heavy.
  Object.assign(pet, { birthTime: '2024-11-20', goHomeTime: '2024-11-18 08:00:00', weight: 1250.25 })
  app.open(pages.petForm(pet.id))
  await app.type('昵称', '豆包')
  // On another phone.
  await askAs(app.service, 0)(save, { ...pet, weight: '11.5' })
  // The form was opened when the weight was 1250.25. Sending that back along with the new name
  // would undo the 11.5 stored meanwhile.
  await app.tap('保存')
  await app.at(pages.threePartyAgreement)
  expect(pet).toMatchObject({ name: '豆包', weight: '11.5', goHomeTime: '2024-11-18 08:00:00' })
})

test('a guest is told to sign in, and goes back', async () => {
  const app = await openApp(pages.threePartyAgreement, { as: 'guest' })
  app.open(pages.petForm(1))
  await app.see('您还未登录')
  await app.tap('确定')
  await app.at(pages.threePartyAgreement)
})
