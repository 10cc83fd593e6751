/*
 * Follows posts, atlas entries and questions through the endpoints from draft to publication,
 * change and deletion. Each test opens a fresh service with an author and a reader, saves
 * variations of one base post, and compares what both get to see with the state of the world.
 * Saving with status 4 keeps a draft and saving with status 2 publishes. Atlas entries
 * additionally wait for a review, which the test brings about by moving the clock and then sending
 * a request.
 */
import { expect, test, vi } from 'vitest'
import { askAs } from '@tests/service'
import { found } from '../common/endpoint'
import { createService } from '../index'
import { reviewTime } from './claims'
import { noticesFor, noticesOf } from './notices'
import { togglePark } from './parks'

function openService() {
  const service = createService()
  // Brings the author into the park of the base post, since a first publication there is refused
  // to somebody who has left it.
  togglePark(service.world, post.sonId, found(service.world.people[0]))
  return { world: service.world, author: askAs(service, 0), reader: askAs(service, 1) }
}

/**
 * The base request, with id null for something new. Tests spread their changes after it, so theirs
 * win.
 */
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
  // A draft comes back with the field names of the request, such as titelName and images; once
  // published, the same content reads titleName and pictures.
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

  // Refused content answers with 201 inside the data and publishes nothing. The draft survives
  // this, as the next request publishes it under the same id.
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
  // The change is spread last, so it can replace even the status: without one of its own, a save
  // publishes.
  const save = async (change: object) =>
    (await author('/appCircle/editAppCircle', { ...post, ...kind, status: 2, ...change })).data
  const { id } = await save({})
  // A like and a comment give the item something that a new version could lose.
  await reader('/appCircle/exitCircleGive', { id, version: 1 })
  const comment = { id, version: 1, content: '下次叫上我', images: '', replyId: null, replayUser: null }
  await reader('/appCircle/appUserReplay', comment)
  const seen = async () => {
    const { titleName, giveTotal } = (await reader('/appCircle/getAppCircle', { id })).data
    const asked = { version: 1, circleId: id, pageNo: 1, pageSize: 10 }
    return [titleName, giveTotal, (await reader('/appCircle/getCircleReplay', asked)).data.allTotal]
  }

  const thrownAway = await save({ id, titelName: '不要了', status: 4 })
  // There is one draft for each.
  expect(await save({ id, titelName: '两天一夜', status: 4 })).toBeNull()
  // Only after the first draft is deleted can another be begun for the same item.
  await author('/appCircle/deleteMyCircle', { id: thrownAway.id })
  const draft = await save({ id, titelName: '两天一夜', status: 4 })
  // The item, the deleted draft and its successor have different ids, so a draft can't be mistaken
  // for what readers see.
  expect(new Set([id, thrownAway.id, draft.id])).toHaveLength(3)
  expect(await seen()).toEqual(['周末露营', 1, 1])

  const items = world.items.length
  const publication = { id: draft.id, titelName: '两天一夜' }
  // A new version earns no points, unlike the 10 of a first publication.
  expect(await save(publication)).toMatchObject({ getScore: 0 })
  // bringOut copies the draft into the existing item but keeps its id, likes and collectors, so
  // only the title differs from ['周末露营', 1, 1].
  expect(await seen()).toEqual(['两天一夜', 1, 1])
  // Its answer may have been lost.
  await save(publication)
  // The draft's id is gone by now, but endsOf still leads from it to the item. Sending it twice
  // therefore adds no second item.
  expect(world.items).toHaveLength(items)
  expect((await author('/appCircle/getDraftBoxList')).data.date).toEqual([])
})

test('nobody publishes for the first time in a park that he has left; what stands there can be changed', async () => {
  const { world, author } = openService()
  const save = async (change: object) => (await author('/appCircle/editAppCircle', { ...post, ...change })).data
  const draft = await save({})
  const { id } = await save({ status: 2 })
  await author('/appCircle/exitSonCircle', { id: post.sonId })
  // The draft was saved while he was a member; what counts is whether he is one on publishing.
  expect(await author('/appCircle/editAppCircle', { ...post, id: draft.id, status: 2 })).toMatchObject({
    code: 1,
    msg: expect.stringContaining('一起去露营'),
  })
  expect(await save({ id, titelName: '两天一夜', status: 2 })).toMatchObject({ id })
  expect(world.items[0]).toMatchObject({ id, title: '两天一夜', park: { id: post.sonId } })
  // The same draft goes out once it no longer names the park he left.
  expect(await save({ id: draft.id, sonId: 0, status: 2 })).toMatchObject({ id: draft.id })
})

test('the atlas takes in what was looked at, and nobody’s correction is lost to one that was begun earlier', async () => {
  const { world, author, reader } = openService()
  const texts = { oneContent: '<p>短腿</p>', twoContent: '<p>来自威尔士</p>', threeContent: '', fourContent: '' }
  const entry = { ...post, circleTypeId: 4, titelName: '柯基', contentList: [{ type: 1, ...texts }] }
  const none = { oneContent: '', twoContent: '', threeContent: '', fourContent: '' }
  const sendIn = (ask: typeof author, circleId: number) =>
    ask('/appCircle/setZeroHourCircle', { ...none, circleId, status: 1, type: 3 })
  /** Once the time for a look at it has passed, whoever asks for something finds out. */
  async function review() {
    // Only Date is faked, so real timers go on working. Each call adds reviewTime to the time
    // already reached, and an entry is due as soon as now equals its time plus reviewTime.
    vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + reviewTime })
    await author('/appCircle/getDraftBoxList')
  }
  const { id } = (await author('/appCircle/editAppCircle', entry)).data
  await sendIn(author, id)
  // Sending in isn't publishing: until the review, the entry isn't among the items.
  expect(world.items.some((item) => item.id === id)).toBe(false)
  await review()
  const published = found(world.items[0])
  expect(published).toMatchObject({ id, title: '柯基' })
  const [writer, other] = world.people
  expect(noticesOf(world, writer)[0]).toMatchObject({ title: '图鉴已通过审核' })

  // Begins a correction and returns the id of its draft; assistCircleId names the entry that it is
  // meant for.
  const correct = async (ask: typeof author, change: object, section: object) => {
    const contentList = [{ type: 1, ...texts, ...section }]
    const { data } = await ask('/appCircle/editAppCircle', { ...entry, id, contentList, ...change })
    expect(data.assistCircleId).toBe(id)
    return data.id
  }
  const first = await correct(reader, { titelName: '威尔士柯基' }, { twoContent: '<p>牧牛犬</p>' })
  // Begun from the same entry as the first correction, but touching another section, so both can
  // be accepted in either order.
  const second = await correct(author, {}, { oneContent: '<p>短腿长身</p>' })
  await sendIn(author, second)
  await sendIn(reader, first)
  expect(published.title).toBe('柯基')
  await review()
  const { sections, ...now } = published
  // The author stays the first writer. Contributors pass through a Set, so somebody who corrects
  // twice is listed once.
  expect(now).toMatchObject({ id, title: '威尔士柯基', author: writer.id, contributors: [writer.id, other.id] })
  expect(sections?.[0]).toMatchObject({ oneContent: '<p>短腿长身</p>', twoContent: '<p>牧牛犬</p>' })

  const early = await correct(reader, { titelName: '柯基犬' }, {})
  // Changes the same title as the reader's earlier draft, and is accepted before that one is sent
  // in.
  await sendIn(author, await correct(author, { titelName: '彭布罗克柯基' }, {}))
  await review()
  await sendIn(reader, early)
  await review()
  expect(published.title).toBe('彭布罗克柯基')
  // The refused correction returns to its writer's drafts with its text intact, and the entry
  // keeps the newer title.
  expect((await reader('/appCircle/getDraftBoxList')).data.date).toMatchObject([{ id: early, titelName: '柯基犬' }])
  expect(noticesOf(world, other)[0]).toMatchObject({ content: expect.stringContaining('已经有了更新的内容') })
  // Now it passes: on refusal, decide has set the draft's starting point to the current entry, so
  // the title no longer counts as changed by somebody else in between.
  await sendIn(reader, early)
  await review()
  expect(published.title).toBe('柯基犬')

  // Each goes on from the one before, though nobody has looked at that yet.
  for (const titelName of ['柯基', '短腿柯基', '小短腿']) await sendIn(reader, await correct(reader, { titelName }, {}))
  // One pass decides all three. Each was begun from the one before through entryAsLeft, so none
  // conflicts and the last title stands.
  await review()
  expect(published.title).toBe('小短腿')
})

test('the points of what is deleted go with it', async () => {
  const { world, author } = openService()
  const [writer] = world.people
  const before = writer.growth
  const { id } = (await author('/appCircle/editAppCircle', { ...post, status: 2 })).data
  const show = (await author('/appCircle/createAppPat', { title: '打卡', value: '遛狗', images: [] })).data.id
  const comment = { id, version: 1, content: '下次叫上我', images: '', replyId: null, replayUser: null }
  const { id: replyId } = (await author('/appCircle/appUserReplay', comment)).data
  // Makes sure that points were given at all, or the final comparison would hold without anything
  // being taken back.
  expect(writer.growth).toBeGreaterThan(before)
  await author('/appCircle/delCircleReplay', { replyId })
  await author('/appCircle/deleteMyCircle', { id })
  // Type 2 deletes the post, where type 1 switches its privacy.
  await author('/appUser/editMyShareStatus', { id: show, type: 2 })
  expect(writer.growth).toBe(before)
})

test('a deleted comment is gone from the notices too', async () => {
  const { world, author, reader } = openService()
  const { id } = (await author('/appCircle/editAppCircle', { ...post, status: 2 })).data
  const comment = { id, version: 1, content: '加我 13800000000', images: '', replyId: null, replayUser: null }
  const { id: replyId } = (await reader('/appCircle/appUserReplay', comment)).data
  // Searches the whole answer as text, so the comment can't hide in some other field.
  const told = async () =>
    JSON.stringify((await author('/appCircle/getUserReplayList', { pageNo: 1, pageSize: 10 })).data)
  expect(await told()).toContain(comment.content)
  await reader('/appCircle/delCircleReplay', { replyId })
  expect(await told()).not.toContain(comment.content)
  // Looks past the endpoint at the notices themselves.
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
  // A question deleted without a taken answer returns its 6 cans.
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
  // An answer that has been paid for can no longer be deleted by its writer.
  expect((await reader('/appCircle/delCircleReplay', { replyId })).msg).toContain('已被采纳')
  await author('/appCircle/deleteMyCircle', { id })
  // The bounty is paid only once: it went to the helper, so deleting the question brings the asker
  // nothing back.
  expect([asker.cans, helper.cans]).toEqual([cans - 6, earned + 6])

  // Nobody is left to pay.
  const open = await ask()
  const late = (await reader('/appCircle/appUserReplay', { ...answer, id: open })).data.id
  await reader('/appUser/logout')
  expect(await author('/appCircle/circleSolve', { replyId: late })).toMatchObject({ code: 1 })
  await author('/appCircle/deleteMyCircle', { id: open })
  // The second question took 6 more, leaving cans - 12; as its bounty was never paid out, deleting
  // it leads back to cans - 6.
  expect(asker.cans).toBe(cans - 6)
})
