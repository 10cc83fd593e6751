import { ajax } from '@/common/ajax'
import type { Id } from '@/common/id'
import { isYes, numberOf, pageOf, recordOf, textOf } from '@/common/read'
import { type ItemKind, readItemKind } from '@/rules/itemKinds'
import { type Medium, readMedia, type WireMedium } from './content'
import { noteThere } from './memory'

/** Something that the reader has answered or read, as the service tells it. A Show post has no `circleTypeId`. */
interface WireEntry {
  id: number
  name: string
  createTime: string
  /** Its comments. */
  reply: number
  coverPhoto?: string | null
  circleTypeId?: number
}

export interface WireOwnReply extends WireEntry {
  /** What the reader wrote. */
  replayValue: string
  circlePictures: WireMedium[] | null
}

export interface WireHistoryEntry extends WireEntry {
  historyId: number
  /** The first medium: 2 a video, and its address. */
  pictureType?: number
  picture?: string
}

/** Something that the reader has answered or read. */
export interface HistoryEntry {
  /** Its own: the same content may have been answered more than once. */
  id: Id
  /** A post or a circle item of this kind. */
  content: { id: number; kind: 'post' | ItemKind }
  title: string
  /** What the reader wrote there, or "". */
  answer: string
  time: string
  comments: number
  /** Its address, or "". */
  cover: string
  /** Only what it begins with. */
  media: Medium[]
}

const readEntry = (wire: WireEntry) => ({
  content: {
    id: recordOf(wire, 'id').id,
    kind: isYes(wire.circleTypeId) ? (readItemKind(wire.circleTypeId) ?? 'parkPost') : ('post' as const),
  },
  title: textOf(wire.name),
  time: textOf(wire.createTime),
  comments: numberOf(wire.reply),
  cover: textOf(wire.coverPhoto),
})

const ask = <Row extends WireEntry>(type: 3 | 4, pageNo: number, read: (row: Row) => HistoryEntry) =>
  ajax.post('/appUser/getMyCircleMessage', { type, pageNo, pageSize: 10 }, pageOf(read))

export const getOwnReplies = (pageNo: number) =>
  ask(3, pageNo, (row: WireOwnReply) => ({
    ...readEntry(row),
    id: JSON.stringify([row.circleTypeId, row.id, row.createTime, row.replayValue]),
    answer: textOf(row.replayValue),
    media: readMedia(row.circlePictures).slice(0, 1),
  }))

export const historyThing = (id: Id) => ({ kind: 'history', id })

export const getHistory = (pageNo: number) =>
  ask(4, pageNo, (row: WireHistoryEntry) => {
    const { historyId } = recordOf(row, 'historyId')
    noteThere(historyThing(historyId))
    return {
      ...readEntry(row),
      id: historyId,
      answer: '',
      media: readMedia([{ type: row.pictureType ?? 1, url: textOf(row.picture) }]),
    }
  })

export const deleteHistory = (ids: HistoryEntry['id'][]) => ajax.post('/appCircle/deleteMyHistory', { ids })
