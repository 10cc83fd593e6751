/*
 * Gives `outliveHaste` one case for each of five forms around pets. A case says which page to
 * open, how to write a value, what to tap, which path is called and how to read back what is
 * stored. `held` asks the service and not the page, so it tells what was really kept.
 */
import { pages } from '@/components/pages'
import { careKind } from '@/rules/careKinds'
import { outliveHaste } from '@tests/haste'
import type { askAs } from '@tests/service'

type Ask = ReturnType<typeof askAs>

const petsFrom = async (ask: Ask) => (await ask('/user/userinfo')).data.pet

const recordsFrom = async (ask: Ask, type: number) => {
  // The records are those of the person's first pet, so there must be one.
  const [{ id }] = await petsFrom(ask)
  return (await ask('/appPet/getAppNewPetLog', { petId: id, type, pageNo: 1, pageSize: 99 })).data
}

outliveHaste([
  {
    name: 'the name of a pet',
    on: async (ask) => pages.petForm((await petsFrom(ask))[0].id),
    write: (app, name) => app.type('昵称', name),
    send: '保存',
    values: ['豆包', '豆沙'],
    path: '/appPet/editMyPet',
    held: async (ask) => (await petsFrom(ask))[0].name,
  },
  {
    name: 'a new pet',
    on: pages.petForm(),
    async write(app, name) {
      // A new pet isn't saved without these choices, so they are made along with the name.
      for (const choice of [/^品种/, /^猫猫/, '田园猫', 'MM', '未绝育', '正常', /^生日/, '确定'] as const)
        await app.tap(choice)
      await app.type('昵称', name)
      await app.type('体重', '3.5')
    },
    send: '保存',
    values: ['小白', '小黑'],
    path: '/appPet/editMyPet',
    // Gives the names of all pets, since a save adds one; a case that changes something gives a
    // single value.
    held: async (ask) => (await petsFrom(ask)).map(({ name }: { name: string }) => name),
    creates: true,
  },
  {
    name: 'the remark on a care record',
    async on(ask) {
      const [{ id, petId }] = (await recordsFrom(ask, 5)).data
      return pages.recordForm(careKind(5), { id: petId, kind: 'dog' }, id)
    },
    write: (app, remark) => app.type('备注', remark),
    send: '保存',
    values: ['有点出血', '一切都好'],
    path: '/appPet/editAppPetLog',
    held: async (ask) => (await recordsFrom(ask, 5)).data[0].remake,
  },
  {
    name: 'an expense',
    on: async (ask) => pages.recordForm(careKind(9), { id: (await petsFrom(ask))[0].id, kind: 'dog' }),
    async write(app, name) {
      await app.type('记录名称', name)
      await app.type('花费', '30')
    },
    send: '保存',
    values: ['零食', '玩具'],
    path: '/appPet/editAppPetLog',
    held: async (ask) => (await recordsFrom(ask, 9)).data.map(({ name }: { name: string }) => name),
    creates: true,
  },
  {
    name: 'how often a reminder comes back',
    on: async (ask) => pages.reminder(careKind(1), { id: (await petsFrom(ask))[0].id, kind: 'dog' }),
    write: async (app, often) => {
      // Waits until the stored reminder's time is shown before choosing.
      await app.see(/提醒时间 \d/)
      await app.tap(often)
    },
    send: '保存',
    values: ['每天', '每周'],
    path: '/appPet/setAppRemind',
    // Turns the stored days back into the label that was tapped: 7 gives 每周.
    held: async (ask) => ({ 1: '每天', 7: '每周' })[(await recordsFrom(ask, 1)).remindMap.repearRate as 1 | 7],
  },
])
