/*
 * Hands outliveLosses six changes to a family tree, each with the request that may get lost, a
 * count of its effect and the sign that it is done. `open` brings a page to the point just before
 * sending, partly by reading the service's world directly. `count` then asks the service, or reads
 * the friend's notices, to tell how often the change took effect.
 */
import { afterEach } from 'vitest'
import type { WireTreeEntry } from '@/api/familyTree'
import { pages } from '@/components/pages'
import { found } from '@service/common/endpoint'
import { treeOf } from '@service/subjects/familyTree'
import { noticesOf } from '@service/subjects/notices'
import { petsOf } from '@service/subjects/pets'
import type { TestApp } from '@tests/kit'
import { outliveLosses } from '@tests/lost'
import { readText } from '@tests/person'
import { askAs } from '@tests/service'

const tree = pages.familyTree
/** Has no tree, and no pet. */
const newcomer = 30

const treeFrom = async (ask: ReturnType<typeof askAs>): Promise<WireTreeEntry[]> => {
  const { data } = await ask('/appUser/getUserMessage')
  return (await ask('/appPet/getMyPetTree', { userId: data.userId, pageSize: 99 })).data.date
}

/** The demo plants a tree with all pets that are there when it is first looked at. */
function addPet({ service }: TestApp, owner: number) {
  // Looking at the tree first plants it without the new pet, which is then left to be added by the
  // test. Without this look the pet would already belong to the family.
  treeOf(service.world, found(service.world.people[owner]))
  const pet = { name: '小白', petType: 1, typeName: '柴犬', birthTime: '2024-01-01', weight: 8 }
  return askAs(service, owner)('/appPet/editMyPet', pet)
}

async function relate(app: TestApp) {
  await app.type(/族谱关系/, '豆豆的表弟')
  await app.tap(/^关联对象/)
  await app.tap(/^豆豆.*柯基/)
}

/** The pet beside the elder of the family. */
function openRelation(app: TestApp) {
  // The elder comes first and is skipped; `found` guards against a family with no second pet.
  const [, second] = treeOf(app.service.world, app.service.world.people[0])
  const { id, petId, otherUserId, call } = found(second)
  app.open(pages.relation({ id, call: call!, ownerId: otherUserId, pet: { id: petId } }))
}

/** How often the friend was asked in this test: only he is told. */
let questions = () => 0
// Without the reset, a later test would count notices in the world of an earlier one. `void` keeps
// the assigned function from being returned to the hook.
afterEach(() => void (questions = () => 0))

outliveLosses([
  {
    name: 'a new tree',
    as: newcomer,
    async open(app) {
      await addPet(app, newcomer)
      app.open(pages.createTree)
    },
    send: '确认创建',
    path: '/appPet/createPetTree',
    count: async (ask) => (await treeFrom(ask)).length,
    done: '家族树创建成功',
    once: true,
  },
  {
    name: 'an own pet',
    async open(app) {
      // Two pets outside the tree, so that `other` can name one of them by its id.
      for (let pets = 0; pets < 2; pets++) await addPet(app, 0)
      app.open(pages.relativePet())
      await relate(app)
    },
    send: '添加',
    path: '/appPet/applyPetTree',
    other: ({ service: { world } }: TestApp) => ({ twoPetId: petsOf(world, world.people[0]).at(-1)!.id }),
    count: async (ask) => (await treeFrom(ask)).length,
    done: '添加成功',
  },
  {
    name: 'a question to a friend',
    async open(app) {
      const { world } = app.service
      const all = () => noticesOf(world, world.people[1]).length
      const before = all()
      // Only what comes after this point counts, not the notices that the friend already has.
      // `count` is given no world, so it reaches this one through the shared variable.
      questions = () => all() - before
      app.open(pages.relativePet(world.people[1].id))
      await relate(app)
    },
    send: '添加',
    path: '/appPet/applyPetTree',
    count: async () => questions(),
    done: '添加请求已发送',
    once: true,
  },
  {
    name: 'the name of a relation',
    async open(app) {
      openRelation(app)
      await app.type(/族谱关系/, '小主人')
    },
    send: '确认修改',
    path: '/appPet/editMyPetTree',
    // A new name leaves the length of the tree as it was, so the entries that carry the name are
    // counted.
    count: async (ask) => (await treeFrom(ask)).filter(({ call }) => call === '小主人').length,
    done: '修改成功',
    once: true,
  },
  {
    name: 'a pet that leaves',
    async open(app) {
      openRelation(app)
      await app.tap('移除')
    },
    // `open` has tapped this label once already; this second tap is the one that sends.
    send: (app) => app.tap('移除', 1),
    path: '/appPet/cancelPetTree',
    // Negative, so that a pet that leaves raises the count like any other change: from three pets
    // to two, it goes from -3 to -2.
    count: async (ask) => -(await treeFrom(ask)).length,
    done: '删除成功',
    once: true,
  },
  {
    name: 'another elder of the family',
    async open(app) {
      app.open(tree)
      await app.tap('豆豆，族长')
      await app.tap('三花')
    },
    send: '确定',
    path: '/appPet/editMyPetTree',
    // 1 once 三花 comes first in the tree, 0 while another pet does or there is no tree.
    count: async (ask) => Number((await treeFrom(ask))[0]?.petName === '三花'),
    done: ({ screen }) => /三花 族长/.test(readText(screen)),
    once: true,
  },
])
