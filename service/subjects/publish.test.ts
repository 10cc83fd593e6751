import { expect, test } from 'vitest'
import { askAs } from '@tests/service'
import { found } from '../common/endpoint'
import { createService } from '../index'
import { noticesFor, noticesOf } from './notices'

function openService() {
  const service = createService()
  return { world: service.world, author: askAs(service, 0), reader: askAs(service, 1) }
}

const post = {
  id: null,
  circleTypeId: 1,
  titelName: '周末露营',
  content: '<p>带上小狗</p>',
  contentGuide: '带上小狗',
  images: [{ type: 1, picture: '/content/uploads/1.png' }],
  labels: ['露营'],
  sonId: 303,
  status: 4,
}

test('a draft is known to its author alone, under the names it was written with, until it is published', async () => {
  const { world, author, reader } = openService()
  const before = world.items.length
  const { id } = (await author('/appCircle/editAppCircle', post)).data
  expect((await author('/appCircle/getDraftBox', { id, typeId: 1 })).data.date).toMatchObject({
    titelName: '周末露营',
    images: post.images,
    sonName: '一起去露营',
  })
  expect((await author('/appCircle/getDraftBoxList')).data.date).toMatchObject([{ id, typeId: 1, sonId: 303 }])
  expect((await reader('/appCircle/getDraftBoxList')).data.date).toEqual([])
  for (const [path, body] of [
    ['/appCircle/getAppCircle', { id }],
    ['/appCircle/getDraftBox', { id }],
    ['/appCircle/editAppCircle', { ...post, id, status: 2 }],
    ['/appCircle/deleteMyCircle', { id }],
  ] as const)
    expect(await reader(path, body)).toMatchObject({ code: 1 })

  expect((await author('/appCircle/editAppCircle', { ...post, id, content: '加微信', status: 2 })).data.code).toBe(201)
  expect(world.items).toHaveLength(before)
  expect((await author('/appCircle/editAppCircle', { ...post, id, status: 2 })).data).toMatchObject({
    id,
    getScore: 10,
  })
  expect((await reader('/appCircle/getAppCircle', { id })).data).toMatchObject({
    titleName: '周末露营',
    pictures: [{ type: 1, url: '/content/uploads/1.png' }],
  })
  expect((await author('/appCircle/getDraftBoxList')).data.date).toEqual([])
})

test.each([
  ['a park post', { circleTypeId: 1 }],
  ['a seeding post', { circleTypeId: 3, type: 2 }],
  ['an atlas entry', { circleTypeId: 4, petId: 1 }],
])('%s stays with its readers while its author drafts a new version', async (_, kind) => {
  const { world, author, reader } = openService()
  const save = async (change: object) =>
    (await author('/appCircle/editAppCircle', { ...post, ...kind, status: 2, ...change })).data
  const { id } = await save({})
  await reader('/appCircle/exitCircleGive', { id, version: 1 })
  const comment = { id, version: 1, content: '下次叫上我', images: '', replyId: null, replayUser: null }
  await reader('/appCircle/appUserReplay', comment)
  const seen = async () => {
    const { titleName, giveTotal } = (await reader('/appCircle/getAppCircle', { id })).data
    const asked = { version: 1, circleId: id, pageNo: 1, pageSize: 10 }
    return [titleName, giveTotal, (await reader('/appCircle/getCircleReplay', asked)).data.allTotal]
  }

  const thrownAway = await save({ id, titelName: '不要了', status: 4 })
  const draft = await save({ id, titelName: '两天一夜', status: 4 })
  expect(new Set([id, thrownAway.id, draft.id])).toHaveLength(3)
  await author('/appCircle/deleteMyCircle', { id: thrownAway.id })
  expect(await seen()).toEqual(['周末露营', 1, 1])

  const items = world.items.length
  const publication = { id: draft.id, titelName: '两天一夜' }
  expect(await save(publication)).toMatchObject({ getScore: 0 })
  expect(await seen()).toEqual(['两天一夜', 1, 1])
  // Its answer may have been lost.
  await save(publication)
  expect(world.items).toHaveLength(items)
  expect((await author('/appCircle/getDraftBoxList')).data.date).toEqual([])
})

test('whoever improves an atlas entry leaves it as it was until his own text is sent in', async () => {
  const { world, author, reader } = openService()
  const texts = { oneContent: '<p>短腿</p>', twoContent: '', threeContent: '', fourContent: '' }
  const entry = { ...post, circleTypeId: 4, titelName: '柯基', contentList: [{ type: 1, ...texts }] }
  const { id } = (await author('/appCircle/editAppCircle', entry)).data
  await author('/appCircle/setZeroHourCircle', { ...texts, circleId: id, status: 1, type: 3 })
  const published = found(world.items[0])
  expect(published).toMatchObject({ id, title: '柯基' })

  const { data: draft } = await reader('/appCircle/editAppCircle', { ...entry, id, titelName: '威尔士柯基' })
  expect(draft.assistCircleId).toBe(id)
  expect(published.title).toBe('柯基')
  await reader('/appCircle/setZeroHourCircle', { ...texts, circleId: draft.id, status: 1, type: 2 })
  expect(world.items[0]).toMatchObject({ id, title: '威尔士柯基', author: world.people[0].id })
  expect(found(world.items[0]).sections).toHaveLength(3)
})

test('a deleted comment is gone from the notices too', async () => {
  const { world, author, reader } = openService()
  const { id } = (await author('/appCircle/editAppCircle', { ...post, status: 2 })).data
  const comment = { id, version: 1, content: '加我 13800000000', images: '', replyId: null, replayUser: null }
  const { id: replyId } = (await reader('/appCircle/appUserReplay', comment)).data
  const told = async () =>
    JSON.stringify((await author('/appCircle/getUserReplayList', { pageNo: 1, pageSize: 10 })).data)
  expect(await told()).toContain(comment.content)
  await reader('/appCircle/delCircleReplay', { replyId })
  expect(await told()).not.toContain(comment.content)
  expect(noticesFor(world, found(world.people[0])).some(({ text }) => text === comment.content)).toBe(false)
})

test('the bounty of a question goes to whoever is told that his answer is taken, or back with the question', async () => {
  const { world, author, reader } = openService()
  const [asker, helper] = world.people
  const cans = asker.cans
  const ask = async () => {
    const question = { circleTypeId: 5, titelName: '它为什么打嗝', value: '吃完就打', sendPrice: 6, images: [] }
    return (await author('/appCircle/editAppCircle', question)).data.id
  }
  await author('/appCircle/deleteMyCircle', { id: await ask() })
  expect(asker.cans).toBe(cans)

  const id = await ask()
  const earned = helper.cans
  const answer = { id, version: 1, content: '吃慢一点', images: '', replyId: null, replayUser: null }
  const { id: replyId } = (await reader('/appCircle/appUserReplay', answer)).data
  await author('/appCircle/circleSolve', { replyId })
  expect(noticesOf(world, helper)[0]).toMatchObject({
    kind: 'comments',
    about: `1/${id}`,
    text: '采纳了你的回答，6个罐头已到账',
  })
  expect((await reader('/appCircle/delCircleReplay', { replyId })).msg).toContain('已被采纳')
  await author('/appCircle/deleteMyCircle', { id })
  expect([asker.cans, helper.cans]).toEqual([cans - 6, earned + 6])
})
