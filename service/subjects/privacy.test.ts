/*
 * Plays several people against the service's endpoints and checks that what one of them hides, or
 * says across a block, disappears for the other. Each test opens its own service and changes its
 * world only for itself. The switches and the block are flipped by sending the same request again,
 * so the order of the calls decides which state is being checked.
 */
import { expect, test } from 'vitest'
import { askAs } from '@tests/service'
import { found } from '../common/endpoint'
import { createService } from '../index'

test('a private post is out of reach for others in every way, and so is what somebody blocked wrote', async () => {
  const service = createService()
  const { posts, people, comments } = service.world
  const [author, reader] = [askAs(service, 0), askAs(service, 1)]
  // The post needs a comment to begin with: an empty thread would make one answer of isOpen false
  // while the others are true.
  const post = posts.find((each) => each.author === people[0].id && comments.some(({ of }) => of === `2/${each.id}`))!
  post.title = '团子的秘密基地'
  const about = { id: post.id, version: 2 }
  const listed = async (path: string, rows: string, body: object) =>
    (await reader(path, body)).data[rows].some(({ id }: { id: number }) => id === post.id)

  // Tries the post by seven ways and returns their common answer. It leaves traces, since a reply
  // that gets through stays in the thread.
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
    // One way that disagrees makes the set hold two values; the joined answers then show in the
    // failure which way it was.
    expect(new Set(answers).size, String(answers)).toBe(1)
    return answers[0]
  }

  expect(await isOpen()).toBe(true)
  await author('/appUser/editMyShareStatus', { id: post.id, type: 1 })
  expect(await isOpen()).toBe(false)
  // Privacy doesn't bind the author: maySee lets him through before it looks at isPrivate.
  expect((await author('/appCircle/getAppPatById', about)).code).toBe(0)

  await author('/appUser/editMyShareStatus', { id: post.id, type: 1 })
  expect(await isOpen()).toBe(true)
  const myShare = { setting: 3 }
  await author('/appUser/editUserSettings', myShare)
  expect(await isOpen()).toBe(false)
  // Opens the posts again, so that the next refusal can come only from the block.
  await author('/appUser/editUserSettings', myShare)

  await author('/appRules/editUserDarkRoom', { otherId: people[1].id })
  expect(await isOpen()).toBe(false)
  const ties = async () => {
    const { myFocus, heFocus } = (await reader('/appUser/getUserMessage', { otherId: people[0].id })).data
    return [myFocus, heFocus]
  }
  expect(await ties()).toEqual([false, false])
  // Emptied by hand, so that a size of 0 after the next request proves that the follow was
  // refused.
  people[1].follows.clear()
  await reader('/appUser/updateUserFocus', { id: people[0].id })
  expect(people[1].follows.size).toBe(0)
  // The second request lifts the block, and neither follow appears because of it.
  await author('/appRules/editUserDarkRoom', { otherId: people[1].id })
  expect(await ties()).toEqual([false, false])
})

test('somebody blocked reads neither the thread below a circle item nor the parks of its author', async () => {
  const service = createService()
  const { items, people, comments } = service.world
  const item = items.find(({ id, kind }) => kind === 'parkPost' && comments.some(({ of }) => of === `1/${id}`))!
  const author = people.findIndex(({ id }) => id === item.author)
  // Picks somebody other than the author: an author at index 3 gives reader 0, an author at index
  // 0 gives reader 1.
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
  // The switch closes the list to others only; isOpenTo lets the owner in first.
  expect(await parks(owner)).toBeGreaterThan(0)

  // Undoes the switch before blocking, otherwise the empty list of parks would prove nothing about
  // the block.
  await owner('/appUser/editUserSettings', { setting: 2 })
  await owner('/appRules/editUserDarkRoom', { otherId: people[other].id })
  expect(await thread()).toBe(0)
  expect(await parks()).toBe(0)
})

test.each(['who has blocked', 'who was blocked'])('%s somebody meets nothing that the other says', async (who) => {
  const service = createService()
  const { posts, people, comments } = service.world
  const [reader, other] = [askAs(service, 0), askAs(service, 1)]
  // The post is the reader's own, so it stays within his reach during the block and only what
  // others say below it can vanish.
  const post = posts.find(({ author, isPrivate }) => author === 1001 && !isPrivate)!
  const about = { version: 2, id: post.id }
  const groupId = (await reader('/appUser/getChatGroupList')).data.data[0].id
  // Rows name their writer either directly or inside userMessage; the nested id wins where both
  // are there.
  const isOthers = ({ userId, userMessage }: { userId?: number; userMessage?: { userId: number } }) =>
    (userMessage?.userId ?? userId) === 1002
  // Clears the thread of older comments, so that the totals count only what is written below.
  comments.splice(0)
  await other('/appCircle/appUserReplay', { ...about, content: '前排' })
  const { id: thread } = found(comments[0])
  // A third person, blocked by nobody, answers in the other's thread. The totals must still fall
  // to 0, so his reply has to go along with the comment above it.
  await askAs(service, 2)('/appCircle/appUserReplay', { ...about, content: '同问', replyId: thread })
  await other('/exchange/sendOne', { otherId: 1001, message: '在吗', type: 1, version: 1 })
  await other('/exchange/sendGroupMessage', { groupId, message: '大家好', type: 1 })

  /** Comments, how many there are, the first ones on a card; notices; letters; what is said in a group. */
  async function meet() {
    const { data: list, allTotal } = (await reader('/appCircle/getCircleReplay', { ...about, circleId: post.id })).data
    const { replyList } = (await reader('/appCircle/postAppPatById', { id: post.id })).data
    const notices = (await reader('/appCircle/getUserReplayList', { pageNo: 1, pageSize: 100 })).data.data
    const letters = (await reader('/appUser/getAppChatList', { userId: 1001, version: 1 })).data.date
    const said = (await reader('/appUser/getChatGroupLog', { groupId, pageNo: 1 })).data.data
    return [
      list.some(isOthers),
      allTotal > 0,
      replyList.data.some(isOthers),
      replyList.total > 0,
      notices.some(isOthers),
      letters.some(({ OtherInfo }: { OtherInfo: { userId: number } }) => isOthers(OtherInfo)),
      said.some(
        ({ type, context }: { type: number; context: { userId: number }[] }) => type === 1 && context.some(isOthers),
      ),
    ]
  }

  // The set equals {true} only if all seven places show something; without this check, the later
  // {false} could come from places that were empty anyway.
  expect(new Set(await meet())).toEqual(new Set([true]))
  const turn = () =>
    who === 'who has blocked'
      ? reader('/appRules/editUserDarkRoom', { otherId: 1002 })
      : other('/appRules/editUserDarkRoom', { otherId: people[0].id })
  await turn()
  expect(new Set(await meet())).toEqual(new Set([false]))
  // A thread that the reader no longer sees can't be answered either, even by its id.
  expect((await reader('/appCircle/appUserReplay', { ...about, content: '谢谢', replyId: thread })).code).not.toBe(0)
  await turn()
  // Everything is back once the block is lifted: it was filtered out on reading, not deleted.
  expect(new Set(await meet())).toEqual(new Set([true]))
})
