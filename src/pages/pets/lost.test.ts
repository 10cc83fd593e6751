/*
 * Gives `outliveLosses` the actions around pets that must come out right although an answer gets
 * lost. A case opens a page up to the last tap, names that tap and its path, and says how to
 * recognise that it is done. `count` asks the service and is written so that it rises when the
 * action takes effect, which is why deletions count with a minus sign.
 */
import { pages } from '@/components/pages'
import { careKind } from '@/rules/careKinds'
import { found } from '@service/common/endpoint'
import { petsOf } from '@service/subjects/pets'
import type { TestApp } from '@tests/kit'
import { isGone, outliveLosses } from '@tests/lost'
import type { askAs } from '@tests/service'

type Ask = ReturnType<typeof askAs>

/**
 * Reads the service's data directly and so gives the id without a request.
 */
const firstPet = ({ service: { world } }: TestApp) => found(petsOf(world, world.people[0])[0]).id

const petsFrom = async (ask: Ask) => (await ask('/user/userinfo')).data.pet

async function recordsFrom(ask: Ask, type: number) {
  const [{ id }] = await petsFrom(ask)
  // The large page keeps the count from being cut off at the end of a first page.
  return (await ask('/appPet/getAppNewPetLog', { petId: id, type, pageSize: 999 })).data
}

/**
 * Goes to the record by way of its list, so the list lies beneath and is where saving or deleting
 * leads back to.
 */
async function openCleaning(app: TestApp) {
  app.open(pages.kindRecords({ kind: careKind(5) }, firstPet(app)))
  await app.tap(/^洁牙/)
}

/**
 * Confirms the time that the picker proposes; which one it is doesn't matter here.
 */
async function chooseTime(app: TestApp) {
  await app.tap('提醒我')
  await app.tap(/^提醒时间/)
  await app.tap('确定')
}

outliveLosses([
  {
    name: 'a new pet',
    async open(app) {
      app.open(pages.petForm())
      await app.tap(/^品种/)
      await app.tap(/^猫猫/)
      await app.tap('田园猫')
      await app.type('昵称', '小白')
      await app.type('体重', '3.5')
      for (const choice of ['MM', '未绝育', '正常', /^生日/, '确定'] as const) await app.tap(choice)
    },
    send: '保存',
    path: '/appPet/editMyPet',
    other: { name: '小黑' },
    count: async (ask) => (await petsFrom(ask)).length,
    done: '保存成功',
  },
  {
    name: 'the sex of a pet',
    async open(app) {
      app.open(pages.petForm(firstPet(app)))
      await app.tap('MM')
    },
    send: '保存',
    path: '/appPet/editMyPet',
    // The first pet is male, so this is 1 - 1 = 0 before the change and 1 - 0 = 1 after it.
    count: async (ask) => 1 - (await petsFrom(ask))[0].gender,
    done: '保存成功',
    once: true,
  },
  {
    name: 'a deleted pet',
    async open(app) {
      app.open(pages.petForm(firstPet(app)))
      await app.tap('删除')
    },
    // The page and its question both have a 删除, and 1 picks the one in the question.
    send: (app) => app.tap('删除', 1),
    path: '/appPet/editMyPet',
    // Two pets give -2, and -1 once one is deleted.
    count: async (ask) => -(await petsFrom(ask)).length,
    done: '删除成功',
    once: true,
  },
  {
    name: 'an expense like one of the same day',
    async open(app) {
      app.open(pages.pet(firstPet(app)))
      await app.tap('添加记录/提醒')
      await app.tap('其他')
      await app.type('记录名称', '零食')
      await app.type('花费', '30.50')
    },
    send: '保存',
    path: '/appPet/editAppPetLog',
    other: { costMoney: '35' },
    count: async (ask) => (await recordsFrom(ask, 9)).data.length,
    done: ({ route }) => route.includes('myPetsInfo/myPetsInfo'),
  },
  {
    name: 'the reminder of a record',
    async open(app) {
      await openCleaning(app)
      await chooseTime(app)
    },
    send: '保存',
    path: '/appPet/editAppPetLog',
    // `remind` is 0 while a reminder is off, so those records drop out.
    count: async (ask) => (await recordsFrom(ask, 5)).data.filter(({ remind }: { remind: number }) => remind).length,
    done: ({ route }) => route.includes('myPetsEvent'),
    once: true,
  },
  {
    name: 'a deleted record',
    async open(app) {
      await openCleaning(app)
      await app.tap('删除')
    },
    send: (app) => app.tap('删除', 1),
    path: '/appPet/editAppPetLog',
    count: async (ask) => -(await recordsFrom(ask, 5)).data.length,
    done: ({ route }) => route.includes('myPetsEvent'),
    once: true,
  },
  {
    name: 'the reminder of a kind',
    async open(app) {
      app.open(pages.reminder(careKind(5), { id: firstPet(app), kind: 'dog' }))
      await chooseTime(app)
    },
    send: '保存',
    path: '/appPet/setAppRemind',
    // The switch itself serves as the count: 0 for off, 1 for on.
    count: async (ask) => (await recordsFrom(ask, 5)).remindMap.remind,
    done: '保存成功',
    once: true,
  },
  {
    name: 'a deleted report',
    async open(app) {
      app.open(pages.pet(firstPet(app)))
      await app.tap('诊疗')
      await app.see('查看详情')
    },
    send: '删除',
    path: '/appStore/deletePetMedicalReport',
    count: async (ask) => -(await ask('/appStore/getMedicalReportByUser')).data.length,
    done: isGone('查看详情'),
    once: true,
  },
])
