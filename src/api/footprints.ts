import { ajax } from '@/common/ajax'
import type { Id } from '@/common/id'
import { listOrNone, numberOf, pageOf, readRows, recordOf, textOf } from '@/common/read'
import { readAs } from '@/common/reply'
import { isMe, userId } from '@/common/session'
import { type Person, readPerson } from './people'

/** An event in the history of pets, as the service keeps it. */
export interface WireFootprint {
  id: number | null
  userId: number | null
  /** 1: `openTime` is a date; 2: it is how long ago it was. */
  version: number
  openTime: string
  /** Its short title. */
  description: string
  /** What has happened. */
  content: string
  /** The address of its icon. */
  picture: string
  createTime: string
  delFlag: number
  backIndex: string
}

interface Footprint {
  id: number
  authorId: number | null
  /** "2020-5-3", or "200万年前". */
  when: string
  title: string
  story: string
  /** The address of its icon. */
  icon: string
}

const readFootprint = (wire: WireFootprint): Footprint => ({
  id: recordOf(wire, 'id').id,
  authorId: wire.userId,
  when: textOf(wire.openTime),
  title: textOf(wire.description),
  story: textOf(wire.content),
  icon: textOf(wire.picture),
})

export const getFootprints = (pageNo: number) =>
  ajax.post('/appCircle/getPetFootPrintList', { pageNo, pageSize: 2000 }, pageOf(readFootprint))

/** Those that the signed-in person has written. */
export const getOwnFootprints = () =>
  readAs(getFootprints(1), ({ rows }) => rows.filter(({ authorId }) => isMe(authorId ?? undefined)))

interface WireAuthor {
  portraitImage: string
  name: string
  gradeUrl: string
}

interface WireRemark {
  user: WireAuthor
  userId: number
  content: string
  createTime: string
}

interface WireFootprintReply extends WireRemark {
  /** Whom it answers. */
  replyUserId: number
  sendUser: { name: string }
}

export interface WireFootprintThread {
  total: number
  repliesList: { father: (WireRemark & { sonList: WireFootprintReply[] | null })[] }[]
}

/** A comment on a footprint, or a reply to one. */
export interface Remark {
  author: Person
  text: string
  time: string
  /** Of a reply that answers somebody else than the comment's author: whom. */
  answered: string
}

export interface FootprintPage extends Footprint {
  remarkTotal: number
  threads: { top: Remark; replies: Remark[] }[]
}

const readRemark = ({ user, userId, content, createTime }: WireRemark, answered = ''): Remark => ({
  author: readPerson({ ...user, userId }),
  text: textOf(content),
  time: textOf(createTime),
  answered,
})

export const getFootprint = (id: Id) =>
  ajax.post(
    '/appCircle/getPetFootPrintById',
    { id, userId: userId() ?? '' },
    ({ date, reply }: { date: WireFootprint; reply: WireFootprintThread | null }): FootprintPage => ({
      ...readFootprint(date),
      remarkTotal: numberOf(reply?.total),
      threads: readRows(listOrNone(reply?.repliesList), ({ father: [first] }) => {
        const top = recordOf(first)
        const readReply = (answer: WireFootprintReply) =>
          readRemark(answer, answer.replyUserId === top.userId ? '' : answer.sendUser.name)
        return { top: readRemark(top), replies: readRows(listOrNone(top.sonList), readReply) }
      }),
    }),
  )

type NewFootprint = Pick<Footprint, 'when' | 'title' | 'story' | 'icon'> & { isDated: boolean }

export const addFootprint = ({ when, title, story, icon, isDated }: NewFootprint) =>
  ajax.post('/appCircle/editPetFootPrint', {
    id: null,
    createTime: '',
    delFlag: 1,
    version: isDated ? 1 : 2,
    openTime: when,
    description: title,
    picture: icon,
    backIndex: '',
    userId: null,
    content: story,
  } satisfies WireFootprint)
