/*
 * Runs group chats: creating and naming them, inviting and removing people, speaking, reading and
 * counting what is unread. A group holds one shared log of letters and events, while each member
 * has a seat with his own reading position, pin and mute. Requests about one group first pass
 * groupOf, or ownedBy for the owner's actions, so outsiders are refused before anything changes.
 * Reading, muting, leaving and removal end with pushUnread, after the state is updated, since the
 * unread total depends on seats, log and membership.
 */
import type { sendGroupMessage } from '@/api/chats'
import type {
  flipGroupMute,
  flipGroupPin,
  getGroup,
  getGroupHistory,
  getGroupMembers,
  getInvitablePeople,
  inviteToGroup,
  leaveGroup,
  readRemovalNotice,
  removeFromGroup,
  GroupSaving,
  searchGroups,
  WireGroupEntry,
  WireGroupHit,
  WireGroupInfo,
  WireGroupMember,
  WireGroupRow,
  RemovalNotice,
} from '@/api/groups'
import type { SentBy } from '@/common/ajax'
import { isMeantBy } from '@/common/typed'
import {
  answerLater,
  deliver,
  isPlayed,
  justSaid,
  type Letter,
  mayChat,
  nextOf,
  toldTo,
  toRows,
} from '../subjects/chats.ts'
import { friendWords } from '../demo/answers.ts'
import { type Area, forSignedIn, paged, refuse } from '../common/endpoint.ts'
import { type Event, type Group, groupsOf, leave, tell } from '../subjects/groups.ts'
import { pick } from '../common/inTurn.ts'
import { pushUnread, unreadElsewhere } from '../subjects/notices.ts'
import { personById } from '../subjects/people.ts'
import { areApart, isBlockBetween } from '../subjects/privacy.ts'
import { timeText } from '../common/time.ts'
import { keptForEach, type Person, type World } from '../common/world.ts'

/** How one member holds the group. */
interface Seat {
  /**
   * How many entries of the whole log, counted from the start, the member has read. In a log of 8
   * a value of 7 leaves the last one unread. Entries hidden by a block count too, so it is no
   * index into the list from logFor.
   */
  read: number
  isTop: boolean
  /** Not to disturb. */
  isMuted: boolean
}

/** What tells that somebody is out of a group, by the group's id. */
const removalsOf = keptForEach((): RemovalNotice[] => [])

function forgetRemoval(world: World, person: Person, id: number) {
  const notices = removalsOf(world, person)
  const at = notices.findIndex((notice) => notice.id === id)
  // findIndex gives -1 when there is no such notice; without the check splice would drop the last
  // one.
  if (at >= 0) notices.splice(at, 1)
}

const seatsOf = keptForEach(() => new Map<number, Seat>())
/**
 * Replaces any earlier seat, so whoever joins again starts unpinned and unmuted.
 */
function takeSeat({ id }: Group, world: World, person: Person, read: number) {
  const seat = { read, isTop: false, isMuted: false }
  seatsOf(world, person).set(id, seat)
  return seat
}

/** In the groups of the demo, each has yet to read what was said last. */
const seatIn = (group: Group, world: World, me: Person): Seat =>
  seatsOf(world, me).get(group.id) ?? takeSeat(group, world, me, Math.max(0, group.log.length - 1))

/**
 * Limits given names as well. In nameAfter a name that does not fit is skipped, and a later,
 * shorter one may still get in: lengths 5, 12 and 3 give 5 + 1 + 3 = 9. The first name is taken
 * whatever its length, and the list must not be empty.
 */
const longestName = 15

/** A group that nobody has named is called after its people, as many as have room. */
const nameAfter = (people: string[]) =>
  people.reduce((name, next) => (`${name}、${next}`.length > longestName ? name : `${name}、${next}`))

const isLetter = (entry: Letter | Event): entry is Letter => 'message' in entry

/**
 * filter returns a new array, so inOrder may sort it without disturbing the world's list.
 */
const ownGroups = (world: World, me: Person) => groupsOf(world).filter(({ members }) => members.includes(me.id))

const isHeard = (world: World, me: Person, entry: Letter | Event) =>
  !isLetter(entry) || !isBlockBetween(world, me, personById(world, entry.userId))

/** What a member gets to read: not what somebody says who has blocked him, or whom he has blocked. */
const logFor = (group: Group, world: World, me: Person) => group.log.filter((entry) => isHeard(world, me, entry))

/**
 * Cuts at the reading position first and filters afterwards, because the position counts the
 * unfiltered log. Events and one's own letters do not count as unread.
 */
const unreadIn = (group: Group, world: World, me: Person) =>
  group.log
    .slice(seatIn(group, world, me).read)
    .filter((entry) => isLetter(entry) && entry.userId !== me.id && isHeard(world, me, entry)).length

/** A muted group shows its own number, but calls for nobody. */
unreadElsewhere.groups = (world, me) =>
  ownGroups(world, me)
    .filter((group) => !seatIn(group, world, me).isMuted)
    .reduce((sum, group) => sum + unreadIn(group, world, me), 0)

const groups: Area = (world) => {
  const wireMember = (id: number): WireGroupMember => {
    const { name, head } = personById(world, id)
    return { userId: id, name, portraitImage: head }
  }
  const fits = ({ name }: WireGroupMember, condition = '') => isMeantBy(condition, name)

  /** Nobody is put into a group by a stranger, nor by somebody who may not write to him. */
  const mayInvite = (me: Person, guest: Person) => me.follows.has(guest.id) && mayChat(world, me, guest)

  // Looks among one's own groups, so an unknown id and a group one has left get the same refusal.
  const groupOf = (me: Person, id: unknown) =>
    ownGroups(world, me).find((group) => group.id === Number(id)) ?? refuse('你已不在这个群聊里')

  function ownedBy(me: Person, id: unknown) {
    const group = groupOf(me, id)
    // The first member is the owner. New members are appended, which keeps that place; code that
    // reorders members would hand over the group.
    return group.members[0] === me.id ? group : refuse('只有群主可以操作')
  }

  /** Whoever is there already needs no invitation: a lost answer makes people ask again. */
  function invite(me: Person, group: Group, people: Person[]) {
    const guests = people.filter(({ id }) => !group.members.includes(id))
    const closed = guests.filter((guest) => !mayInvite(me, guest)).map(({ name }) => name)
    // One guest who cannot be invited stops the whole invitation, before anybody has been added.
    if (closed.length) refuse(`${closed.join('、')}暂时不接受你的邀请`)
    if (!guests.length) return
    for (const guest of guests) {
      // Guests start with the present log counted as read. A notice of an earlier removal from
      // this group is dropped, as it no longer holds.
      group.members.push(guest.id)
      takeSeat(group, world, guest, group.log.length)
      forgetRemoval(world, guest, group.id)
    }
    tell(group, `${me.name} 邀请 ${guests.map(({ name }) => name).join('、')} 加入了群聊`)
  }

  function createGroup(me: Person, guests: Person[], { name, img }: Pick<Group, 'name' | 'img'>) {
    // The creator is not among the guests, so two guests make three people.
    if (guests.length < 2) refuse('群聊人数不得小于三人')
    const group = {
      id: ++world.lastId,
      name: String(name).slice(0, longestName) || nameAfter([me, ...guests].map((person) => person.name)),
      img,
      members: [me.id],
      log: [],
    }
    // Invites before the group is listed: if invite refuses, no half-made group remains in the
    // world.
    invite(me, group, guests)
    groupsOf(world).push(group)
  }

  function speak(group: Group, from: Person, content: Pick<Letter, 'message' | 'type'>) {
    const letter = { ...content, userId: from.id, time: Date.now() }
    group.log.push(letter)
    seatIn(group, world, from).read = group.log.length
    // Whoever is separated from the speaker by a block is not told, though the letter stays in the
    // shared log and is filtered on reading.
    const others = group.members.filter((id) => id !== from.id && !isBlockBetween(world, from, personById(world, id)))
    deliver(world, others, { ...content, userId: from.id, header: from.head, name: from.name, groupId: group.id })
    return letter
  }

  /** Whoever is named; else somebody whom the service plays, best of all one who was named just before. */
  function whoAnswers({ members }: Group, me: Person, message: string, words: string) {
    const others = members
      .map((id) => personById(world, id))
      .filter((person) => person !== me && !areApart(world, me, person))
      // One name may be part of another.
      .sort((one, other) => other.name.length - one.name.length)
    const played = others.filter((person) => isPlayed(world, person))
    const namedIn = (text: string, people: Person[]) => people.find(({ name }) => isMeantBy(name, text))
    // Three tries: anybody named in this message, then a played person named in the words before
    // it, then a pick among the played ones. If all fail nobody answers; the length check keeps
    // pick from getting an empty list.
    return namedIn(message, others) ?? namedIn(words, played) ?? (played.length ? pick(played, words) : undefined)
  }

  function wireRow(me: Person, { time, entries }: ReturnType<typeof toRows<Letter | Event>>[number]): WireGroupRow {
    const [first] = entries
    // An event makes a row of its own, of type 2. This relies on toRows being told to set events
    // apart, as the history request does.
    if (!isLetter(first)) return { type: 2, remake: time, context: first.notice }
    const context = entries.filter(isLetter).map(({ message, type, userId }) => {
      const { name, head } = personById(world, userId)
      return { message, type, userId, header: head, name }
    })
    return { type: 1, remake: time, context }
  }

  const lastTime = ({ log }: Group) => log.at(-1)?.time ?? 0

  /** Pinned groups first, then those in which something was said last. */
  const inOrder = (me: Person) =>
    ownGroups(world, me).sort(
      (one, other) =>
        Number(seatIn(other, world, me).isTop) - Number(seatIn(one, world, me).isTop) ||
        lastTime(other) - lastTime(one),
    )

  const wireHead = (group: Group, me: Person) => ({
    id: group.id,
    name: group.name,
    img: group.img,
    lastTime: timeText(lastTime(group)),
    sort: Number(seatIn(group, world, me).isTop),
  })

  return {
    '/exchange/sendGroupMessage': forSignedIn(({ groupId, message, type }: SentBy<typeof sendGroupMessage>, me) => {
      const group = groupOf(me, groupId)
      if (!message) refuse('不能发送')
      // speak hands back the very object it put in the log, which the delayed answer compares with
      // below.
      const letter = speak(group, me, { message: String(message), type: Number(type) })
      const letters = group.log.filter(isLetter)
      const speaker = whoAnswers(group, me, letter.message, justSaid(letters, letter))
      if (!speaker) return
      answerLater(world, speaker, () => {
        // Answers if the letter is still the last entry. Anything said or announced in the
        // meantime cancels this answer.
        if (group.log.at(-1) === letter)
          speak(group, speaker, { type: 1, message: nextOf(friendWords, toldTo(me, letters)) })
      })
    }),

    /** Whoever asks for the newest page has read the group. */
    '/appUser/getChatGroupLog': forSignedIn((body: SentBy<typeof getGroupHistory>, me) => {
      const group = groupOf(me, body.groupId)
      if (Number(body.pageNo) === 1) {
        // Counts the whole log, including letters this member does not get to see, to match how
        // unreadIn cuts.
        seatIn(group, world, me).read = group.log.length
        pushUnread(world, me.id)
      }
      // Rows are paged, not letters, so a page may hold more letters than its size.
      const { rows, page } = paged(
        toRows(logFor(group, world, me), (entry) => !isLetter(entry)),
        body,
      )
      return { data: rows.map((row) => wireRow(me, row)), page }
    }),

    '/appUser/getChatGroupList': forSignedIn((_, me) => ({
      data: inOrder(me).map((group): WireGroupEntry => {
        // The preview skips events and letters hidden by a block; a group without a visible letter
        // shows an empty text of type 1.
        const last = logFor(group, world, me).findLast(isLetter)
        return {
          ...wireHead(group, me),
          unread: unreadIn(group, world, me),
          type: last?.type ?? 1,
          value: last ? `${personById(world, last.userId).name}：${last.message}` : '',
        }
      }),
    })),

    '/appUser/searchGroupList': forSignedIn(({ condition }: SentBy<typeof searchGroups>, me) => ({
      data: inOrder(me)
        .map((group): WireGroupHit => ({
          ...wireHead(group, me),
          num: logFor(group, world, me).filter(
            (entry) => isLetter(entry) && entry.type === 1 && isMeantBy(condition, entry.message),
          ).length,
        }))
        .filter(({ name, num }) => num || isMeantBy(condition, name)),
    })),

    '/appUser/getUserGroupMessage': forSignedIn((_, me) => ({ data: removalsOf(world, me) })),

    '/appUser/readUserGroupMessage': forSignedIn(({ id }: SentBy<typeof readRemovalNotice>, me) =>
      forgetRemoval(world, me, Number(id)),
    ),

    '/appUser/getChatGroupById': forSignedIn(({ groupId }: SentBy<typeof getGroup>, me): WireGroupInfo => {
      const group = groupOf(me, groupId)
      const { isTop, isMuted } = seatIn(group, world, me)
      const { id, name, img } = group
      // isRemind carries isMuted unchanged: true means not to disturb.
      return {
        groupMembers: group.members.map(wireMember),
        isOwner: group.members[0] === me.id,
        isTop,
        isRemind: isMuted,
        chatGroup: { id, name, img },
      }
    }),

    '/appUser/topChatGroup': forSignedIn(({ groupId }: SentBy<typeof flipGroupPin>, me) => {
      const seat = seatIn(groupOf(me, groupId), world, me)
      seat.isTop = !seat.isTop
    }),

    '/appUser/chatGroupDisturb': forSignedIn(({ groupId }: SentBy<typeof flipGroupMute>, me) => {
      const seat = seatIn(groupOf(me, groupId), world, me)
      seat.isMuted = !seat.isMuted
      // Muted groups are left out of the total, so it may change here; pinning affects the order
      // alone and needs no push.
      pushUnread(world, me.id)
    }),

    '/appUser/editChatGroup': forSignedIn(({ id, name, img }: GroupSaving, me) => {
      const group = ownedBy(me, id)
      if (!name?.trim()) refuse('群聊名称不能为空')
      // Compared before the new name is stored; afterwards the two would be equal and the change
      // would go untold.
      if (name !== group.name) tell(group, `群主把群聊名称改为“${name}”`)
      Object.assign(group, { name, img })
    }),

    '/appUser/exitChatGroup': forSignedIn(({ groupId }: SentBy<typeof leaveGroup>, me) => {
      leave(groupOf(me, groupId), me)
      pushUnread(world, me.id)
    }),

    '/appUser/getAllGroupMembers': forSignedIn(({ groupId, condition }: SentBy<typeof getGroupMembers>, me) => ({
      data: groupOf(me, groupId)
        .members.map(wireMember)
        .filter((member) => fits(member, condition)),
    })),

    '/appUser/searchGroupUser': forSignedIn(({ groupId, condition }: SentBy<typeof getInvitablePeople>, me) => {
      // Without a group nobody is left out for being there already. mayInvite is the same test
      // that invite applies, so people listed here pass it.
      const there = groupId ? groupOf(me, groupId).members : []
      return {
        data: [...me.follows]
          .filter((id) => !there.includes(id) && mayInvite(me, personById(world, id)))
          .map(wireMember)
          .filter((friend) => fits(friend, condition)),
      }
    }),

    '/appUser/inviteChatGroup': forSignedIn(({ userIds, groupId, name, img }: SentBy<typeof inviteToGroup>, me) => {
      // Doubles would count twice towards the three people and enter members twice. Taking out the
      // inviter keeps him from counting as his own guest.
      const people = [...new Set(userIds)].map((id) => personById(world, id)).filter((person) => person !== me)
      if (groupId) invite(me, groupOf(me, groupId), people)
      else createGroup(me, people, { name, img })
    }),

    '/appUser/removedChatGroup': forSignedIn(({ removeUserIds, groupId }: SentBy<typeof removeFromGroup>, me) => {
      const group = ownedBy(me, groupId)
      for (const id of removeUserIds.map(Number)) {
        // The owner cannot remove himself, and an id that is no longer a member is skipped, so a
        // repeated request brings no second notice.
        if (id === me.id || !group.members.includes(id)) continue
        group.members = group.members.filter((member) => member !== id)
        // Stores the name as it is now, newest notice first, because groupOf refuses this person
        // from here on.
        removalsOf(world, personById(world, id)).unshift({ id: group.id, groupName: group.name })
        pushUnread(world, id)
      }
    }),
  }
}

export default groups
