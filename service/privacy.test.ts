/*
 * Checks that a reader loses sight of content once its author hides it or blocks him. Each test
 * builds a service of its own, speaks to it as two people through `askAs`, and picks its records
 * straight from the world. It first shows that the content can be reached, since an empty answer
 * would prove nothing otherwise, then closes it and asks again. The steps share one changing
 * world, so their order matters.
 */
import { expect, test } from 'vitest'
import { askAs } from '@tests/service'
import { createService } from './index'

test('a private post is out of reach for others in every way, and so is what somebody blocked wrote', async () => {
  const service = createService()
  const { posts, people, comments } = service.world
  const [author, reader] = [askAs(service, 0), askAs(service, 1)]
  // It needs a comment already, under the key of version 2, because the thread counts as open only
  // when it has rows.
  const post = posts.find((each) => each.author === people[0].id && comments.some(({ of }) => of === `2/${each.id}`))!
  post.title = '团子的秘密基地'
  const about = { id: post.id, version: 2 }
  const listed = async (path: string, rows: string, body: object) =>
    (await reader(path, body)).data[rows].some(({ id }: { id: number }) => id === post.id)

  async function isOpen() {
    const answers = [
      (await reader('/appCircle/getAppPatById', about)).code === 0,
      (await reader('/appCircle/exitCircleGive', about)).code === 0,
      (await reader('/appCircle/appUserReplay', { ...about, content: '可爱' })).code === 0,
      (await reader('/appCircle/getCircleReplay', { version: 2, circleId: post.id, pageNo: 1 })).data.data.length > 0,
      await listed('/appCircle/getAppPatList', 'data', { pageNo: 1, pageSize: 300, type: 3 }),
      (await reader('/appCircle/getTimelySearch', { type: 4, condition: post.title })).data.date.length > 0,
      await listed('/appUser/getMyShare', 'date', { pageNo: 1, pageSize: 300, otherId: people[0].id }),
    ]
    // All seven ways must agree: one that differs makes the set two long and fails here, with the
    // list as message. After that the first speaks for all.
    expect(new Set(answers).size, String(answers)).toBe(1)
    return answers[0]
  }

  expect(await isOpen()).toBe(true)
  await author('/appUser/editMyShareStatus', { id: post.id, type: 1 })
  expect(await isOpen()).toBe(false)
  expect((await author('/appCircle/getAppPatById', about)).code).toBe(0)

  // Sent again to lift the first; were the post still private, the next check would pass without
  // the block.
  await author('/appUser/editMyShareStatus', { id: post.id, type: 1 })
  await author('/appRules/editUserDarkRoom', { otherId: people[1].id })
  expect(await isOpen()).toBe(false)
  // Starts from no follows, so that the size below tells of this one attempt.
  people[1].follows.clear()
  await reader('/appUser/updateUserFocus', { id: people[0].id })
  expect(people[1].follows.size).toBe(0)
})

test('somebody blocked reads neither the thread below a circle item nor the parks of its author', async () => {
  const service = createService()
  const { items, people, comments } = service.world
  const item = items.find(({ id }) => comments.some(({ of }) => of === `1/${id}`))!
  const author = people.findIndex(({ id }) => id === item.author)
  // Anybody but the author: index 0 gives 1, any other gives 0.
  const other = author ? 0 : 1
  const [owner, reader] = [askAs(service, author), askAs(service, other)]
  const thread = async () =>
    (await reader('/appCircle/getCircleReplay', { version: 1, circleId: item.id, pageNo: 1 })).data.data.length
  const parks = async (ask = reader) =>
    (await ask('/appCircle/getUserAppJoinType', { otherId: item.author })).data.length

  expect(await thread()).toBeGreaterThan(0)
  expect(await parks()).toBeGreaterThan(0)

  await owner('/appUser/editUserSettings', { setting: 2 })
  expect(await parks()).toBe(0)
  expect(await parks(owner)).toBeGreaterThan(0)

  await owner('/appUser/editUserSettings', { setting: 2 })
  await owner('/appRules/editUserDarkRoom', { otherId: people[other].id })
  expect(await thread()).toBe(0)
  expect(await parks()).toBe(0)
})
