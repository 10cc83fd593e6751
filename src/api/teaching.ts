import { ajax } from '@/common/ajax'
import type { Id } from '@/common/id'
import { plainText } from '@/common/plainText'
import { listOrNone, pageOf, recordOf, textOf } from '@/common/read'
import { userId } from '@/common/session'
import { contentKinds, noteReactions, readMedia, type WireMedium, type WireReactions } from './content'

interface WireArticle {
  id: number
  titleName: string | null
  /** What sort of article it is. */
  showLabels: string | null
  labels: string[] | null
  /** HTML. */
  content: string | null
}

/** A teaching article in a list. */
interface Article {
  id: number
  title: string
  /** What sort of article it is, in a word or two. */
  sort: string
  labels: string[]
  /** Its first words, without markup. */
  excerpt: string
  /** Its address, or "". */
  picture: string
}

export const articleContent = (id: Id) => ({ kind: contentKinds.teaching, id })

const readArticle = (wire: WireArticle) => ({
  id: recordOf(wire, 'id').id,
  title: textOf(wire.titleName),
  sort: textOf(wire.showLabels),
  labels: listOrNone(wire.labels),
})

/** One page of the articles of a research direction, numbered from 1. */
export const getArticles = (direction: Id, pageNo: number) =>
  ajax.post(
    '/appCircle/getAppCircleList',
    { type: contentKinds.teaching, petId: direction, pageNo, pageSize: 10 },
    pageOf((wire: WireArticle & { pictures: WireMedium[] | null }): Article => ({
      ...readArticle(wire),
      excerpt: plainText(textOf(wire.content)),
      picture: readMedia(wire.pictures)[0]?.url ?? '',
    })),
  )

interface WireArticlePage extends WireArticle, WireReactions {
  coverPhoto: string | null
  contentGuide: string | null
  time: string | null
  user: { userId: number } | null
}

/** An article on its own page. Whether the reader likes it, and how many do, is in the memory. */
export interface ArticlePage {
  id: number
  title: string
  sort: string
  labels: string[]
  /** Its address, or "". */
  cover: string
  summary: string
  time: string
  html: string
  authorId?: number
}

export const getArticle = (id: Id) =>
  ajax.post('/appCircle/getAppCircle', { id, userId: userId() }, (wire: WireArticlePage): ArticlePage => {
    const article = readArticle(wire)
    noteReactions(articleContent(id), wire)
    return {
      ...article,
      cover: textOf(wire.coverPhoto),
      summary: textOf(wire.contentGuide),
      time: textOf(wire.time),
      html: textOf(wire.content),
      authorId: wire.user?.userId,
    }
  })
