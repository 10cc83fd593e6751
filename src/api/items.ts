import type { Medium, Liked } from './content'
import type { PagedReply } from '@/common/pagedList'
import type { UserBrief } from './people'
import { ajax } from '@/common/ajax'
import { userId } from '@/common/session'

declare module '@/common/storage' {
  interface StoredValues {
    /** One-shot: a circle item was published. */
    newShow2: boolean
    /** The draft box has opened the editor. */
    fromCaogao: boolean
    /** The first visitor has seen how an atlas entry, a seeding post, a park post is written. */
    post1Boot: boolean
    post2Boot: boolean
    post3Boot: boolean
  }
}

declare module '@/common/events' {
  interface AppEvents {
    /** The category picker's answer: a seeding category, numbered from 1. */
    choiseCategory: [choice: { item: string; type: number }]
    /** Its answer for an atlas entry: a class, numbered from 0, and a sub-class; for dogs a size and perhaps a use. */
    choiseCategory1: [choice: { type: number; item?: string; dog_activd_item?: [size: string, use: string] }]
    /** The editor of a park post was left. */
    changePages: [tab: number]
    /** A post was published from a park's own page. */
    changePages2: [tab: number]
  }
  interface BusEvents {
    choice_label: [label: string]
  }
}

declare module '@/common/storage' {
  interface StoredValues {
    /** The first page of the Show column as it was last loaded, to be there at once at the next start. */
    showList: string
    /** The tour of the salon was seen or skipped. */
    salonBoot: boolean
  }
}

/** The kinds of circle items. */
export const itemKinds = { parkPost: 1, news: 2, seeding: 3, atlas: 4, question: 5, article: 6 } as const

/** A circle item in a list. Each kind fills the fields that its own lists show. */
export interface ItemRow {
  id: number
  circleTypeId: number
  titleName: string
  contentGuide: string
  /** HTML. */
  content: string
  value: string
  /** What a news item is about in a word or two, as "社会新闻". */
  showLabels: string
  labels: string[]
  pictures: Medium[] | null
  coverPhoto: string | null
  createTime: string
  /** YYYY-MM-DD HH:mm:ss */
  realTime: string
  /** The category of a seeding post, 1 to 6. */
  type: number
  typeName: string
  user: UserBrief
  replyTotal: number
  isGive: boolean | number
  giveTotal: number
  /** What a help question pays for its answer, in cans. */
  sendPrice: number
  /** 1 open, 2 solved. */
  helpStatus: number
}

interface ItemQuery {
  pageNo?: number
  pageSize?: number
  condition?: string
  /** 1 the newest first, 2 the hottest, 3 the latest published. */
  sort?: number
  sonTypeId?: number
  /** In the research search: 1 atlas entries, 2 teaching articles. */
  sonMenu?: number
}

/** One page of circle items of a kind. */
export const getItems = (type: number, { pageNo = 1, pageSize = 6, sort = 1, ...query }: ItemQuery = {}) =>
  ajax.post<PagedReply<ItemRow>>('/appCircle/getAppCircleList', {
    pageSize,
    pageNo,
    condition: '',
    sort,
    type,
    sonId: 0,
    state: 1,
    sonTypeId: 0,
    // The search asks for everybody alike.
    ...(!query.sonMenu && { userId: userId() }),
    ...query,
  })

/** The hot seeding posts of a category. */
export const getHotSeedingPosts = (category: number) =>
  ajax.post<{ date: ItemRow[] }>('/appCircle/getGrassCircleList', { type: 2, sonTypeId: category })

export const getHeadlines = () => ajax.post<ItemRow[]>('/appCircle/getNews')

interface Question {
  titelName: string
  value: string
  sendPrice: string | number
  images: { picture: string; type: 1 }[]
}

/** Nothing, or a code other than 200, means that the words aren't allowed. */
export const askForHelp = (question: Question) =>
  ajax.post<{ code?: number } | null>('/appCircle/editAppCircle', { circleTypeId: itemKinds.question, ...question })

/** A park post, news item, seeding post or help question. */
export interface Item extends Liked {
  id: number
  titleName: string
  /** HTML; a help question has `value` in its place. */
  content: string
  value: string
  contentGuide: string
  pictures: Medium[] | null
  coverPhoto: string | null
  labels: string[]
  time: string
  circleTypeId: number
  /** The category of a seeding post, 1 to 6. */
  type: number
  circleSonId: number | null
  circleSonName: string | null
  circleSonPicture: string | null
  /** What a help question pays for its answer, in cans. */
  sendPrice: number
  /** 1 open, 2 solved. */
  helpStatus: number
  iSFocus: boolean | number
  user: UserBrief
}

export const getItem = (id: string) => ajax.post<Item>('/appCircle/getAppCircle', { id, userId: userId() })

export const deleteItem = (id: number | string) => ajax.post('/appCircle/deleteMyCircle', { id })

/** Which answer solved the question. */
export const getSolution = (id: string) => ajax.post<{ replyId: number }>('/appCircle/getCircleSolve', { id })

/** The asker takes this answer. */
export const chooseSolution = (replyId: number) => ajax.post('/appCircle/circleSolve', { replyId })

/** What a card shows of a circle item: each list of the service names its fields in its own way. */
export interface CardItem {
  id: number
  /** News and articles have none. */
  author?: UserBrief
  title: string
  /** Plain text. */
  text?: string
  media: Medium[] | null
  label?: string
  /** Under the name, or at the foot of a card without an author. */
  time?: string
  comments?: number
  /** What a help question pays for its answer, and whether it has one. */
  bounty?: number
  isSolved?: boolean
}
