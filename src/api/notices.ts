import { ajax } from '@/common/ajax'
import { codeOf, isYes, listOrNone, numberOf, pageOf, readRows, recordOf, Refused, textOf } from '@/common/read'
import { readAs } from '@/common/reply'
import { userId } from '@/common/session'
import { type ItemKind, readItemKind } from '@/rules/itemKinds'
import { type MessageKind, messageKinds, type NoticeList, noticeLists } from '@/rules/messageKinds'
import { adviceClass, contentKinds, type Medium, readMedia } from './content'
import { isDeleted, latest, noteChange, noteLook, noteStale } from './memory'
import { readPerson, noteTies, type Person } from './people'

interface WireMessageCount {
  count: number
  date: { type: number; num: number }[]
}

const waitingOf = (kind: MessageKind) => ({ kind: 'waiting', id: kind })

/** How many messages of a kind wait to be read, as far as that is known. */
export const stillWaiting = (kind: MessageKind) => latest(waitingOf(kind), { count: 0 }).count

/** The reader has read so many of them. */
export const noteTaken = (kind: MessageKind, read: number) =>
  noteChange(waitingOf(kind), { count: Math.max(0, stillWaiting(kind) - read) })

/** What waits, by its kind. The service may leave some out. */
export const countMessages = () =>
  ajax.post('/appUser/getAppMessage', { userId: userId() }, ({ date }: WireMessageCount) => {
    const counts: Partial<Record<MessageKind, number>> = {}
    for (const { type, num } of readRows(listOrNone(date), recordOf)) {
      const kind = messageKinds[type - 1]
      if (!kind) continue
      counts[kind] = numberOf(num)
      noteLook(waitingOf(kind), { count: numberOf(num) })
    }
    return counts
  })

/** The phone's own notices were cleared. */
export const reportNoticesCleared = () => ajax.post('/appUser/hasClean')

export interface WireNotice {
  id: number
  title: string
  content: string
  time: string
  /** 1 unread, 2 read or answered. Nothing reads a service notice: there, 2 says that something is to be done. */
  status: number
  /** 1: waits for a yes or no. */
  choseAgree: number
  image?: string | null
  /** The password that the content names. */
  remake?: string | null
}

export interface Notice {
  id: number
  title: string
  text: string
  time: string
  isRead: boolean
  /** A service notice tells of something that is still to be done. */
  isToDo: boolean
  /** Wants a yes or no. It stays unread until it has one. */
  isQuestion: boolean
  picture?: string
  /** The password that the text names. */
  password?: string
}

const noticePageSize = 10

const readNotice =
  (kind: NoticeList) =>
  (wire: WireNotice): Notice => {
    const { id, title, content, time, status, choseAgree, image, remake } = recordOf(wire, 'id')
    const text = textOf(content)
    return {
      id,
      title: textOf(title),
      text,
      time: textOf(time),
      isRead: kind !== 'service' && codeOf(status) === 2,
      isToDo: kind === 'service' && codeOf(status) === 2,
      isQuestion: codeOf(choseAgree) === 1,
      picture: image || undefined,
      password: text.includes('密码为：') ? textOf(remake) : undefined,
    }
  }

export const getNotices = (kind: NoticeList, pageNo: number, pageSize = noticePageSize) =>
  ajax.post(
    '/appUser/getAppMessageByType',
    { pageNo, pageSize, type: noticeLists.indexOf(kind) + 1 },
    pageOf(readNotice(kind)),
  )

export const markNoticeRead = (id: number) => ajax.post('/appPet/readPetTree', { id }, () => noteStale('unread'))

export const deleteNotice = (id: number) => ajax.post('/appPet/deleteMessage', { id })

export const noticeThing = (id: number) => ({ kind: 'notice', id })

export const isNoticeDeleted = ({ id }: Notice) => isDeleted(noticeThing(id))

interface TreeAnswer {
  /** 200: accepted. */
  code: number
  message: string
}

/** Says yes or no to whoever wants to join the family tree. Gives what the service says to it. */
export const answerTreeRequest = (id: number, agrees: boolean) =>
  ajax.post(agrees ? '/appPet/agreePetTree' : '/appPet/unAgreePetTree', { id }, (answer: TreeAnswer) => {
    const { code, message } = recordOf(answer)
    if (codeOf(code) !== 200) throw new Refused(message)
    noteStale('unread')
    return textOf(message)
  })

/** After a lost answer: nothing while the question still waits, else what to say of it. */
export const findTreeAnswer = (id: number) =>
  readAs(getNotices('familyTree', 1, 100), ({ rows }) =>
    rows.some((notice) => notice.id === id && notice.isRead) ? '这条消息已经答复' : undefined,
  )

interface WirePersonNotice {
  id?: number
  userId: number
  name: string
  portraitImage: string
  decorationImage: string
  time: string
}

/** What somebody did to one of the reader's posts, as the service tells it. */
export interface WirePostNotice extends WirePersonNotice {
  /** Of the post: 0 no picture, 1 a picture, 2 a video. */
  pictureType: number
  picture: string
  coverPhoto?: string
  /** The post was deleted. */
  hasDel: boolean
  /** The content kind: 1 circle item, 2 Show post, 5 atlas entry, 6 teaching article; below 0 the vote and the boards. */
  version: number
  /** The kind of a circle item, from 1. */
  circleType?: number
  circleId: number
}

export interface WireCommentNotice extends WirePostNotice {
  content: string
}

export interface WireReactionNotice extends WirePostNotice {
  /** 1 collected, 2 liked. */
  type: number
}

export interface WireFollowNotice extends WirePersonNotice {
  myFocus: boolean
  heFocus: boolean
}

/** A Show post, a circle item of this kind, or one of the pages with comments of their own: the boards go by their class. */
interface Place {
  kind: 'post' | ItemKind | 'vote' | 'advice'
  id: number
}

/** What somebody did to one of the reader's posts, or answered him elsewhere. */
export interface PostNotice {
  id?: number
  person: Person
  time: string
  /** Missing where the app has no page for it. */
  post?: Place & { isGone: boolean }
  /** What stands for the post. */
  medium?: Medium
  /** What a comment says. */
  text: string
  isLike: boolean
}

function readPlace({ version, circleType, circleId: id }: WirePostNotice): Place | undefined {
  const number = codeOf(version) ?? 0
  if (number < contentKinds.vote) return { kind: 'advice', id: adviceClass(number) }
  const kinds: Record<number, Place['kind'] | undefined> = {
    [contentKinds.vote]: 'vote',
    [contentKinds.post]: 'post',
    [contentKinds.circleItem]: readItemKind(circleType ?? 1),
    [contentKinds.atlasEntry]: 'atlas',
    [contentKinds.teaching]: 'article',
  }
  const kind = kinds[number]
  return kind && { kind, id }
}

function readPostNotice(wire: WirePostNotice & Partial<WireCommentNotice & WireReactionNotice>): PostNotice {
  const { id, time, hasDel, pictureType, picture, coverPhoto, content, type } = wire
  const place = readPlace(wire)
  const url = (codeOf(pictureType) === 1 && coverPhoto) || picture
  return {
    id,
    person: readPerson(wire),
    time: textOf(time),
    post: place && { ...place, isGone: isYes(hasDel) },
    medium: isYes(pictureType) ? readMedia([{ type: pictureType, url }])[0] : undefined,
    text: textOf(content),
    isLike: codeOf(type) === 2,
  }
}

const ask = (pageNo: number) => ({ pageNo, pageSize: noticePageSize })

export const getCommentNotices = (pageNo: number) =>
  ajax.post('/appCircle/getUserReplayList', ask(pageNo), pageOf(readPostNotice))

export const getReactionNotices = (pageNo: number) =>
  ajax.post('/appCircle/getUserBehaviorList', ask(pageNo), pageOf(readPostNotice))

/** New fans, with when they came. */
export const getNewFans = (pageNo: number) =>
  ajax.post(
    '/appCircle/getUserFocusId',
    ask(pageNo),
    pageOf((fan: WireFollowNotice) => {
      noteTies(fan.userId, fan)
      return { id: fan.id, person: readPerson(fan), time: textOf(fan.time) }
    }),
  )
