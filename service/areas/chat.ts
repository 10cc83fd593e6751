/*
 * Answers the requests for private letters and consultations, and opens the socket that brings new
 * messages. Both kinds run through the same handlers, and `version` picks the kind. A talk is
 * shared by its two people, while read mark, deletion mark and pin sit in a side per person, so
 * what one does to his view leaves the letters alone. Marks are counts of letters, which works as
 * long as letters are appended and not removed.
 */
import type { WireChat, WireTimeRow } from '@/api/chats'
import {
  answerLater,
  besides,
  helpDesk,
  listen,
  partnerIn,
  say,
  type Talk,
  talkBetween,
  talksFor,
  talksOf,
  toRows,
  unreadIn,
  type ChatKind,
} from '../chats.ts'
import { sayToDoctor } from '../consultations.ts'
import { answerTo } from '../demo/chats.ts'
import { type Area, type Body, forMembers, found, paged, refuse, type SocketEndpoint } from '../endpoint.ts'
import { pushUnread } from '../notices.ts'
import { brief, personById } from '../people.ts'
import { areApart, mayChat } from '../privacy.ts'
import { timeText } from '../time.ts'
import type { Person } from '../world.ts'

/**
 * "2" and 2 both choose kind 2. A missing or unreadable version becomes NaN and falls back to 1.
 */
const kindOf = (version: unknown): ChatKind => (Number(version) === 2 ? 2 : 1)

/** Nobody asks for somebody else's letters. */
function mustBe(me: Person, id: unknown) {
  if (Number(id) !== me.id) refuse('没有权限')
}

const chat: Area = (world) => {
  function read(talk: Talk, me: Person) {
    // With 7 letters the mark becomes 7, and an eighth lies past it. It has to move before the
    // push, which reports the new state.
    talk.sides[me.id].read = talk.letters.length
    pushUnread(world, me.id)
  }

  const list = forMembers((body, me) => {
    mustBe(me, body.userId)
    // A talk with 5 letters and a deletion mark of 5 stays hidden until a sixth arrives. That
    // filter also guarantees the last letter which the sorting reads. Pinned talks come first, and
    // the time decides between equals.
    const date = talksFor(world, me, kindOf(body.version))
      .filter(({ letters, sides }) => letters.length > sides[me.id].deleted)
      .sort(
        (one, other) =>
          Number(other.sides[me.id].isTop) - Number(one.sides[me.id].isTop) ||
          other.letters.at(-1)!.time - one.letters.at(-1)!.time,
      )
      .map((talk): WireChat => {
        const { time, ...lastMessage } = talk.letters.at(-1)!
        return {
          roomId: talk.id,
          top: Number(talk.sides[me.id].isTop),
          unreadCount: unreadIn(talk, me),
          lastMessage,
          lastTime: timeText(time),
          OtherInfo: brief(world, partnerIn(talk, me)),
        }
      })
    return { date, allCount: date.length }
  })

  return {
    '/exchange/sendOne': forMembers(({ otherId, message, type, version, repostId }: Body, me) => {
      const partner = personById(world, otherId)
      if (!message || partner === me) refuse('不能发送')
      const kind = kindOf(version)
      // Whom one takes private letters from doesn't matter in a consultation; whom one has blocked does.
      const isOpen = kind === 1 ? mayChat(world, me, partner) : !areApart(world, me, partner)
      if (!isOpen) refuse('对方暂时不接收你的消息')
      const letter = { message: String(message), type: Number(type) }
      // A consultation ends here, so the automatic answer below is for private letters.
      if (kind === 2) return sayToDoctor(world, me, partner, { ...letter, repostId: Number(repostId) || 0 })
      say(world, kind, me.id, partner.id, letter)
      // Runs later, so it fetches the talk afresh. The partner's mark moves before he answers: he
      // has read the 3 letters there, and his own becomes the fourth.
      answerLater(world, partner, () => {
        const talk = talkBetween(world, kind, me.id, partner.id)
        talk.sides[partner.id].read = talk.letters.length
        say(world, kind, partner.id, me.id, { type: 1, message: answerTo(letter, partner.id === helpDesk) })
      })
    }),

    '/exchange/checkMessage': forMembers(({ otherId }, me) => {
      // No version is looked at, so talks of either kind between the two are marked.
      for (const talk of talksOf(world)) {
        if (talk.people.includes(me.id) && talk.people.includes(Number(otherId))) read(talk, me)
      }
    }),

    '/appUser/getAppChatBySendUser': forMembers((body, me): { date: WireTimeRow[]; page: object } => {
      mustBe(me, body.userId)
      const partner = personById(world, body.sendUserId)
      if (partner === me) refuse('不能和自己聊天')
      const talk = talkBetween(world, kindOf(body.version), me.id, partner.id)
      // The deletion mark serves as an index: 4 of 6 leaves the fifth and sixth. Cutting before
      // the paging keeps deleted letters from filling pages.
      const { rows, page } = paged(toRows(talk.letters.slice(talk.sides[me.id].deleted)), body)
      return {
        date: rows.map(({ time, entries }) => ({
          time,
          chatLogs: entries.map((letter) => {
            const { message, type, userId } = letter
            return { message, type, userId, ...besides(world, talk, letter) }
          }),
        })),
        page,
      }
    }),

    '/appUser/getUserHead': forMembers(({ hesId }, me) => ({
      hesHeaderImage: personById(world, hesId).head,
      myHeaderImage: me.head,
    })),

    '/appUser/getAppChatList': list,
    /** What a doctor is asked. */
    '/appUser/getDoctorAppChatList': list,

    /** 1 turns the pin, 2 deletes the conversation for this person. */
    '/appUser/editAppChat': forMembers(({ version, roomId, type }, me) => {
      // Searching among one's own talks means that a stranger's room id matches nothing.
      const talk = found(talksFor(world, me, kindOf(version)).find(({ id }) => id === Number(roomId)))
      const side = talk.sides[me.id]
      if (Number(type) === 1) side.isTop = !side.isTop
      else {
        // Moves this person's mark and keeps the letters, so the partner still sees them. Unread
        // letters may vanish with it, hence the push.
        side.deleted = talk.letters.length
        side.isTop = false
        pushUnread(world, me.id)
      }
    }),

    '/appUser/allRead': forMembers(({ version }, me) =>
      talksFor(world, me, kindOf(version)).forEach((talk) => read(talk, me)),
    ),
  }
}

/** The first frame is a greeting that no chat shows. One's own messages don't come back. */
const chatSocket: SocketEndpoint = (world, me, send) => {
  // Sent before listening starts, or a message could arrive ahead of the greeting.
  send(JSON.stringify({ type: 0 }))
  return { closed: me ? listen(world, me, send) : () => {} }
}

export default chat
export const sockets = { asset: chatSocket }
