import type {
  deleteChat,
  getChatHistory,
  getChats,
  getHeads,
  mayChatWith,
  readChat,
  sendMessage,
  WireChat,
  WireTimeRow,
} from '@/api/chats'
import type { SentBy } from '@/common/ajax'
import {
  answerLater,
  besides,
  helpDesk,
  justSaid,
  listen,
  partnerIn,
  say,
  sideOf,
  type Talk,
  talkBetween,
  talksFor,
  talksOf,
  toRows,
  unreadIn,
  type ChatKind,
} from '../subjects/chats.ts'
import { friendAnswers, sayToDoctor } from '../subjects/consultations.ts'
import { type Area, forMembers, found, paged, refuse, type SocketEndpoint } from '../common/endpoint.ts'
import { deskAnswers } from '../subjects/helpDesk.ts'
import { pushUnread } from '../subjects/notices.ts'
import { brief, personById } from '../subjects/people.ts'
import { areApart, mayChat } from '../subjects/privacy.ts'
import { timeText } from '../common/time.ts'
import type { Person } from '../common/world.ts'

const kindOf = (version: unknown): ChatKind => (Number(version) === 2 ? 2 : 1)

/** Nobody asks for somebody else's letters. */
function mustBe(me: Person, id: unknown) {
  if (Number(id) !== me.id) refuse('没有权限')
}

const chats: Area = (world) => {
  function read(talk: Talk, me: Person) {
    sideOf(talk, me.id).read = talk.letters.length
    pushUnread(world, me.id)
  }

  const list = forMembers((body: SentBy<typeof getChats>, me) => {
    mustBe(me, body.userId)
    const date = talksFor(world, me, kindOf(body.version))
      .flatMap((talk) => {
        const { deleted, isTop } = sideOf(talk, me.id)
        const last = talk.letters.slice(deleted).at(-1)
        return last ? [{ talk, last, isTop }] : []
      })
      .sort((one, other) => Number(other.isTop) - Number(one.isTop) || other.last.time - one.last.time)
      .map(({ talk, last: { time, ...lastMessage }, isTop }): WireChat => ({
        roomId: talk.id,
        top: Number(isTop),
        unreadCount: unreadIn(talk, me),
        lastMessage,
        lastTime: timeText(time),
        OtherInfo: brief(world, partnerIn(talk, me)),
      }))
    return { date, allCount: date.length }
  })

  return {
    '/exchange/sendOne': forMembers(({ otherId, message, type, version, repostId }: SentBy<typeof sendMessage>, me) => {
      const partner = personById(world, otherId)
      if (!message || partner === me) refuse('不能发送')
      const kind = kindOf(version)
      // Whom one takes private letters from doesn't matter in a consultation; whom one has blocked does.
      const isOpen = kind === 1 ? mayChat(world, me, partner) : !areApart(world, me, partner)
      if (!isOpen) refuse('对方暂时不接收你的消息')
      const letter = { message: String(message), type: Number(type) }
      if (kind === 2) return sayToDoctor(world, me, partner, { ...letter, repostId: Number(repostId) || 0 })
      const sent = say(world, kind, me.id, partner.id, letter)
      answerLater(world, partner, () => {
        const talk = talkBetween(world, kind, me.id, partner.id)
        if (talk.letters.at(-1) !== sent) return
        sideOf(talk, partner.id).read = talk.letters.length
        const said = justSaid(talk.letters.slice(sideOf(talk, me.id).deleted), sent)
        if (partner.id === helpDesk) deskAnswers(world, me, said)
        else say(world, kind, partner.id, me.id, { type: 1, message: friendAnswers(world, partner, me, said) })
      })
    }),

    /** Who doesn't say which conversation he means has read both. */
    '/exchange/checkMessage': forMembers(({ otherId, version }: Partial<SentBy<typeof readChat>>, me) => {
      const isMeant = ({ kind, people }: Talk) =>
        people.includes(me.id) && people.includes(Number(otherId)) && (!version || kind === kindOf(version))
      for (const talk of talksOf(world).filter(isMeant)) read(talk, me)
    }),

    '/appUser/getAppChatBySendUser': forMembers(
      (body: SentBy<typeof getChatHistory>, me): { date: WireTimeRow[]; page: object } => {
        mustBe(me, body.userId)
        const partner = personById(world, body.sendUserId)
        if (partner === me) refuse('不能和自己聊天')
        const talk = talkBetween(world, kindOf(body.version), me.id, partner.id)
        const { rows, page } = paged(toRows(talk.letters.slice(sideOf(talk, me.id).deleted)), body)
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
      },
    ),

    '/appUser/getUserHead': forMembers(({ hesId }: SentBy<typeof getHeads>, me) => ({
      hesHeaderImage: personById(world, hesId).head,
      myHeaderImage: me.head,
    })),

    '/appUser/getAppChatList': list,
    /** What a doctor is asked. */
    '/appUser/getDoctorAppChatList': list,

    /** 1 turns the pin, 2 deletes the conversation for this person. */
    '/appUser/editAppChat': forMembers(({ version, roomId, type }: SentBy<typeof deleteChat>, me) => {
      const talk = found(talksFor(world, me, kindOf(version)).find(({ id }) => id === Number(roomId)))
      const side = sideOf(talk, me.id)
      if (Number(type) === 1) side.isTop = !side.isTop
      else {
        side.deleted = talk.letters.length
        side.isTop = false
        pushUnread(world, me.id)
      }
    }),

    /** 200 lets the reader open a chat. */
    '/appUser/checkUserHashChat': forMembers(({ otherId }: SentBy<typeof mayChatWith>, me) => ({
      code: mayChat(world, me, personById(world, otherId)) ? 200 : 201,
    })),

    '/appUser/allRead': forMembers(({ version }, me) =>
      talksFor(world, me, kindOf(version)).forEach((talk) => read(talk, me)),
    ),
  }
}

/** The first frame is a greeting that no chat shows. One's own messages don't come back. */
const chatSocket: SocketEndpoint = (world, me, send) => {
  send(JSON.stringify({ type: 0 }))
  return { closed: me ? listen(world, me, send) : () => {} }
}

export default chats
export const sockets = { asset: chatSocket }
