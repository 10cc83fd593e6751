/*
 * Runs four kinds of things through the same story: a change while the question behind it is
 * refused, then a deletion, then the same change again. Each builder sets its thing up against the
 * opened app and hands back two closures, so nothing is changed or deleted until the test calls
 * them. The paths of the sent saves tell the outcomes apart.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import type { Outcome, Reply } from '@/common/reply'
import { careKinds } from '@/rules/careKinds'
import { found } from '@service/common/endpoint'
import { openApp } from '@tests/kit'
import { changeCareRecord, deleteCareRecord, getAllRecordsOfKind } from './careRecords'
import { changePackage, deletePackage, getOwnPackages, getPackageForm } from './packages'
import { getOwnPets } from './pets'
import { deleteItem } from './items'
import { deletePost, publishPost } from './posts'
import { changeItem, changePost, newItem, saveItem } from './writing'

/**
 * Any ending but "done" throws with the whole outcome as its message, so a failed setup step shows
 * itself there and not in a later expectation.
 */
async function dataOf<Data>({ outcome }: Reply<Data>) {
  const ended: Outcome<Data> = await outcome
  if (ended.end !== 'done') throw new Error(JSON.stringify(ended))
  return ended.data
}

const post = { title: '豆豆游泳', text: '真好', labels: [], place: '', media: [] }
const item = { ...newItem(), title: '周末露营' }

/** Each gives what is there: how it is changed, and how deleted. */
const things = {
  async 'a post'() {
    const { id } = await dataOf(publishPost(post))
    return { change: () => changePost(id, { title: '新' }), remove: () => deletePost(id) }
  },
  async 'a park post'() {
    const id = found((await dataOf(saveItem('parkPost', item, 'publish'))).id)
    const asked = { id, kind: 'parkPost', item, changes: {}, purpose: 'publish', isDraft: false } as const
    return { change: () => changeItem(asked), remove: () => deleteItem(id) }
  },
  async 'a care record'() {
    const [pet] = await dataOf(getOwnPets())
    // A pet may lack records of some kinds, so all kinds are asked for and flattened: [[], [a, b]]
    // gives a.
    const kinds = await Promise.all(careKinds.map((kind) => dataOf(getAllRecordsOfKind(pet!.id, kind))))
    const record = found(kinds.flat()[0])
    return { change: () => changeCareRecord(record, { cost: '5' }), remove: () => deleteCareRecord(record.id!) }
  },
  async 'a package'() {
    const { id } = found((await dataOf(getOwnPackages()))[0])
    // Read before the deletion, so both changes start from the same form.
    const form = await dataOf(getPackageForm(id))
    return { change: () => changePackage(form, { name: '新' }), remove: () => deletePackage(id) }
  },
}

test.each([
  ['a post', 'is never', '/appCircle/getAppPatById', '/appCircle/createAppPat'],
  ['a park post', 'is never', '/appCircle/getDraftBox', '/appCircle/editAppCircle'],
  ['a care record', 'that is deleted is', '/appPet/getAppPetLog', '/appPet/editAppPetLog'],
  ['a package', 'that is deleted is', '/goods/getHospitalGoods', '/goods/editGoods'],
] as const)(
  '%s %s saved as new without a question, and not for any other refusal',
  async (name, rule, question, save) => {
    const app = await openApp(pages.about, name === 'a package' ? { as: 4, stored: { myStoreId: 3 } } : {})
    const { change, remove } = await things[name]()
    // Setting up may already have sent saves to this path, so later counts are compared with this
    // one, not with zero.
    const before = app.sent(save).length
    app.service.refuse(question)
    expect(await change().outcome).toMatchObject({ end: 'refused' })
    expect(app.sent(save)).toHaveLength(before)
    await dataOf<unknown>(remove())
    const changed = await dataOf<unknown>(change())
    // Both rules need the second change to end as "done"; they differ in whether a save went out,
    // and one with `id: null` creates anew.
    if (rule === 'is never') {
      expect(changed).toBeUndefined()
      expect(app.sent(save)).toHaveLength(before)
    } else expect(app.sent(save).at(-1)).toMatchObject({ id: null })
  },
)
