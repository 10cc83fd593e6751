/*
 * Hands outliveHaste four ways of changing a family tree: planting one, adding a relative,
 * renaming a relation and choosing the elder. Each case names a page to start on, a step that
 * enters one of two values, and a look at the tree through the service, so what counts is what was
 * stored and not what the screen shows.
 */
import type { WireTreeEntry } from '@/api/familyTree'
import { pages } from '@/components/pages'
import { outliveHaste } from '@tests/haste'
import type { TestApp } from '@tests/kit'
import type { askAs } from '@tests/service'

type Ask = ReturnType<typeof askAs>

async function treeFrom(ask: Ask): Promise<WireTreeEntry[]> {
  const { data } = await ask('/appUser/getUserMessage')
  return (await ask('/appPet/getMyPetTree', { userId: data.userId, pageSize: 99 })).data.date
}

/** The pet beside the elder of the family. */
async function relationPage(ask: Ask) {
  const { id, petId, otherUserId, call } = (await treeFrom(ask))[1]!
  return pages.relation({ id, call: call!, ownerId: otherUserId, pet: { id: petId } })
}

/** Has no tree, and no pet. */
const newcomer = 30

async function addPets(ask: Ask) {
  // The demo plants a tree with all pets that are there when it is first looked at.
  await treeFrom(ask)
  // Added after that first look, both pets stay outside the tree and can still be picked on the
  // page.
  for (const name of ['小白', '小黑'])
    await ask('/appPet/editMyPet', { name, petType: 1, typeName: '柴犬', birthTime: '2024-01-01', weight: 8 })
}

outliveHaste([
  {
    name: 'a new tree',
    as: newcomer,
    on: async (ask) => (await addPets(ask), pages.createTree),
    write: (app, name) => app.tap(name),
    send: '确认创建',
    values: ['小白', '小黑'],
    path: '/appPet/createPetTree',
    // The newcomer's tree can still be empty here, which gives undefined instead of an error.
    held: async (ask) => (await treeFrom(ask))[0]?.petName,
    once: true,
  },
  {
    name: 'a new relative',
    on: async (ask) => (await addPets(ask), pages.relativePet()),
    async write(app, name) {
      await app.tap(name)
      await app.type(/族谱关系/, '表弟')
      await app.tap(/^关联对象/)
      await app.tap(/^豆豆.*柯基/)
    },
    send: '添加',
    values: ['小白', '小黑'],
    path: '/appPet/applyPetTree',
    held: async (ask) => (await treeFrom(ask)).map(({ petName }) => petName),
    creates: true,
  },
  {
    name: 'the name of a relation',
    on: relationPage,
    write: (app, call) => app.type(/族谱关系/, call),
    send: '确认修改',
    values: ['小主人', '小跟班'],
    path: '/appPet/editMyPetTree',
    held: async (ask) => (await treeFrom(ask))[1]!.call,
  },
  {
    name: 'the choice of who leads the family',
    on: pages.familyTree,
    async write(app: TestApp, name) {
      // The sheet may still be open from an earlier choice; the elder is tapped only when there is
      // no dialog.
      if (!app.screen.querySelector('[role=dialog]')) await app.tap(/，族长$/)
      await app.tap(name)
      await app.tap('确定')
    },
    values: ['三花', '豆豆'],
    path: '/appPet/editMyPetTree',
    held: async (ask) => (await treeFrom(ask))[0]!.petName,
  },
])
