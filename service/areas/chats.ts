/*
 * Serves private chats and consultations from one set of handlers, with `version` choosing between
 * them, and opens the socket for new messages. Letters belong to the chat, while read mark,
 * deletion mark and pin belong to a person's side of it, fetched through `sideOf`. Both marks
 * count letters from the start, so letters may be appended but not taken out. A private letter
 * also schedules an answer, whose words depend on what the reader can still see of the chat.
 */
import type {
  ChatsRequest,
  deleteChat,
  getChatHistory,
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
  listen,
  mayChat,
  nextOf,
  partnerIn,
  say,
  sideOf,
  type Chat,
  chatBetween,
  chatsFor,
  chatsOf,
  toldTo,
  toRows,
  unreadIn,
  type ChatKind,
} from '../subjects/chats.ts'
import { deskGuide, deskReminder, friendWords } from '../demo/answers.ts'
import { sayToDoctor } from '../subjects/consultations.ts'
import { type Area, forSignedIn, found, paged, refuse, type SocketEndpoint } from '../common/endpoint.ts'
import { pushUnread } from '../subjects/notices.ts'
import { brief, personById } from '../subjects/people.ts'
import { areApart, blockedBy } from '../subjects/privacy.ts'
import { timeText } from '../common/time.ts'
import type { Person } from '../common/world.ts'

/**
 * Sent values may be text or missing: "2" gives 2, while undefined turns into NaN and gives 1.
 */
const kindOf = (version: unknown): ChatKind => (Number(version) === 2 ? 2 : 1)

/** Nobody asks for somebody else's letters. */
function mustBe(me: Person, id: unknown) {
  // The handlers carry on after this call without checking a result, so they count on `refuse` not
  // returning.
  if (Number(id) !== me.id) refuse('没有权限')
}

/**
 * With nothing said yet the guide comes first, and once it is among the lines, the reminder
 * follows. Deleting the chat empties the lines, so the guide comes again.
 */
const deskAnswer = (said: string[]) => (said.includes(deskGuide) ? deskReminder : deskGuide)

const chats: Area = (world) => {
  function read(chat: Chat, me: Person) {
    sideOf(chat, me.id).read = chat.letters.length
    pushUnread(world, me.id)
  }

  const list = forSignedIn((body: ChatsRequest, me) => {
    mustBe(me, body.userId)
    const date = chatsFor(world, me, kindOf(body.version))
      .flatMap((chat) => {
        // Letters before the deletion mark don't count here. With 5 letters and a mark of 5 there
        // is no last one, and the empty array drops the chat from the list until somebody writes
        // again.
        const { deleted, isTop } = sideOf(chat, me.id)
        const last = chat.letters.slice(deleted).at(-1)
        return last ? [{ chat, last, isTop }] : []
      })
      .sort((one, other) => Number(other.isTop) - Number(one.isTop) || other.last.time - one.last.time)
      .map(({ chat, last: { time, ...lastMessage }, isTop }): WireChat => ({
        roomId: chat.id,
        top: Number(isTop),
        unreadCount: unreadIn(chat, me),
        lastMessage,
        lastTime: timeText(time),
        OtherInfo: brief(world, partnerIn(chat, me)),
      }))
    return { date, allCount: date.length }
  })

  return {
    '/exchange/sendOne': forSignedIn(
      ({ otherId, message, type, version, repostId }: SentBy<typeof sendMessage>, me) => {
        const partner = personById(world, otherId)
        if (!message || partner === me) refuse('不能发送')
        const kind = kindOf(version)
        // Whom one takes private letters from doesn't matter in a consultation; whom one has blocked does.
        const isOpen = kind === 1 ? mayChat(world, me, partner) : !areApart(world, me, partner)
        // Comes before the general refusal, so that a sender who blocked the partner himself
        // learns that he can undo it.
        if (blockedBy(world, me).has(partner.id)) refuse('TA在你的小黑屋里，移出后才能聊天')
        if (!isOpen) refuse('对方暂时不接收你的消息')
        const letter = { message: String(message), type: Number(type) }
        if (kind === 2) return sayToDoctor(world, me, partner, { ...letter, repostId: Number(repostId) || 0 })
        // Kept so that the delayed answer can tell whether this letter is still the last one.
        const sent = say(world, kind, me.id, partner.id, letter)
        answerLater(world, partner, () => {
          const chat = chatBetween(world, kind, me.id, partner.id)
          // Of two letters sent quickly, the first finds the second behind it and stays silent, so
          // the pair gets one answer. The comparison is by identity, so `say` must return the very
          // object that the chat stores.
          if (chat.letters.at(-1) !== sent) return
          // Set before the answer is added, so it covers what the partner is answering and not his
          // own letter.
          sideOf(chat, partner.id).read = chat.letters.length
          // Lines from before the reader's deletion don't count as said, so they may be used
          // again.
          const said = toldTo(me, chat.letters.slice(sideOf(chat, me.id).deleted))
          // Friends begin a day with different lines.
          const message = partner.id === helpDesk ? deskAnswer(said) : nextOf(friendWords, said, partner.id)
          say(world, kind, partner.id, me.id, { type: 1, message })
        })
      },
    ),

    /** Who doesn't say which chat he means has read both. */
    '/exchange/checkMessage': forSignedIn(({ otherId, version }: Partial<SentBy<typeof readChat>>, me) => {
      // Without a version both kinds match. With one, a private chat stays unread while the
      // consultation with the same person is read.
      const isMeant = ({ kind, people }: Chat) =>
        people.includes(me.id) && people.includes(Number(otherId)) && (!version || kind === kindOf(version))
      for (const chat of chatsOf(world).filter(isMeant)) read(chat, me)
    }),

    '/appUser/getAppChatBySendUser': forSignedIn(
      (body: SentBy<typeof getChatHistory>, me): { date: WireTimeRow[]; page: object } => {
        mustBe(me, body.userId)
        const partner = personById(world, body.sendUserId)
        if (partner === me) refuse('不能和自己聊天')
        const chat = chatBetween(world, kindOf(body.version), me.id, partner.id)
        // Deleted letters are cut off first, so that rows and page numbers cover just what this
        // person may still see.
        const { rows, page } = paged(toRows(chat.letters.slice(sideOf(chat, me.id).deleted)), body)
        return {
          date: rows.map(({ time, entries }) => ({
            time,
            chatLogs: entries.map((letter) => {
              // Picks the fields by name, so whatever else a letter holds stays on the server
              // unless `besides` adds it.
              const { message, type, userId } = letter
              return { message, type, userId, ...besides(world, chat, letter) }
            }),
          })),
          page,
        }
      },
    ),

    '/appUser/getUserHead': forSignedIn(({ hesId }: SentBy<typeof getHeads>, me) => ({
      hesHeaderImage: personById(world, hesId).head,
      myHeaderImage: me.head,
    })),

    '/appUser/getAppChatList': list,
    /** What a doctor is asked. */
    '/appUser/getDoctorAppChatList': list,

    /** 1 turns the pin, 2 deletes the chat for this person. */
    '/appUser/editAppChat': forSignedIn(({ version, roomId, type }: SentBy<typeof deleteChat>, me) => {
      // The room is sought among the reader's own chats of this kind. The right id with the wrong
      // version finds nothing.
      const chat = found(chatsFor(world, me, kindOf(version)).find(({ id }) => id === Number(roomId)))
      const side = sideOf(chat, me.id)
      if (Number(type) === 1) side.isTop = !side.isTop
      else {
        // Hides what is there now: with 8 letters the mark becomes 8, and a ninth brings the chat
        // back, unpinned. The partner's side isn't touched.
        side.deleted = chat.letters.length
        side.isTop = false
        pushUnread(world, me.id)
      }
    }),

    /** 200 lets the reader open a chat. */
    '/appUser/checkUserHashChat': forSignedIn(({ otherId }: SentBy<typeof mayChatWith>, me) => ({
      code: mayChat(world, me, personById(world, otherId)) ? 200 : 201,
    })),

    '/appUser/allRead': forSignedIn(({ version }, me) =>
      chatsFor(world, me, kindOf(version)).forEach((chat) => read(chat, me)),
    ),
  }
}

/** The first frame is a greeting that no chat shows. One's own messages don't come back. */
const chatSocket: SocketEndpoint = (world, me, send) => {
  send(JSON.stringify({ type: 0 }))
  // A visitor who isn't signed in gets the greeting and nothing more, so there is nothing to end
  // when his socket closes.
  return { closed: me ? listen(world, me, send) : () => {} }
}

export default chats
export const sockets = { asset: chatSocket }
