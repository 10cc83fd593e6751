import { ajax } from '@/common/ajax'
import type { PagedReply } from '@/common/pagedList'
import { readAs } from '@/common/readAs'
import { userId } from '@/common/session'
import type { Medium, UserBrief } from '@/components/community/api'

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
export const getAppCircleList = (type: number, { pageNo = 1, pageSize = 6, sort = 1, ...query }: ItemQuery = {}) =>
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
export const getGrassCircleList = (category: number) =>
  ajax.post<{ date: ItemRow[] }>('/appCircle/getGrassCircleList', { type: 2, sonTypeId: category })

/** What a Show list is sorted by. */
export const showSorts = { followed: 0, hot: 1, commented: 2, newest: 3 } as const

/** `typeId`: 1 the vote, 2 group buying, 3 the feedback form, 4 the daily sign-in. */
export interface Banner {
  image: string
  typeId: number
  name: string
  label: string
}

export const getMarketingList = () => ajax.post<Banner[]>('/appCircle/getMarketingList')

export const getNews = () => ajax.post<ItemRow[]>('/appCircle/getNews')

export interface AtlasEntry {
  id: number
  titleName: string
  petLabel: string[]
  value: string
  pictures: Medium[] | null
}

/** The popular atlas entries are the first element of the reply. */
export const getPetCircleType = () => ajax.post<AtlasEntry[][]>('/appCircle/getPetCircleType', { state: 1 })

export interface Festival {
  name: string
  countries: string
  description: string
  dayImage: string
}

export interface FestivalDay {
  /** "" for festivals without a fixed day. */
  day: string
  date: Festival[]
}

export interface FestivalMonth {
  month: number
  date: FestivalDay[]
}

export const getPetCountriesList = () => ajax.post<FestivalMonth[]>('/appCircle/getPetCountriesList')

/** A park: an interest circle of the community. */
export interface Park {
  id: number
  name: string
  des: string
  image: string
  isJoin: boolean | number
}

export interface ParkDetail extends Park {
  /** Separated by commas. */
  label: string
  createTime: string
  createUser: UserBrief
}

export const getSonCircleList = (pageNo: number, condition = '') =>
  ajax.post<PagedReply<Park>>('/appCircle/getSonCircleList', { pageNo, pageSize: 10, condition, userId: userId() })

/** The parks that the reader has joined. */
export const getUserAppJoinType = () =>
  ajax.post<Pick<Park, 'id' | 'name' | 'image'>[]>('/appCircle/getUserAppJoinType', { userId: userId() })

/** Joins a park, or leaves it. */
export const exitSonCircle = (id: number | string) => ajax.post('/appCircle/exitSonCircle', { id })

export const getSonCircleById = (id: string) =>
  ajax.post<ParkDetail>('/appCircle/getSonCircleById', { userId: userId(), id })

/** A post in its park. */
export interface ParkPost {
  circleId: number
  user: UserBrief
  createTime: string
  name: string
  contentGuide: string
  picture: Medium[]
  label: string[]
  totalReply: number
  totalGive: number
}

/** `type`: 1 the newest, 2 the hottest, 3 the best. */
export function getSonCircleByIdList(id: string, type: number, pageNo: number, condition: string) {
  const reply = ajax.post<{ circlesList: ParkPost[] }>('/appCircle/getSonCircleByIdList', {
    pageNo,
    pageSize: 10,
    condition,
    userId: userId(),
    id,
    type,
  })
  return readAs(reply, ({ circlesList }) => ({ data: circlesList.map((post) => ({ ...post, id: post.circleId })) }))
}

export interface VoteOption {
  id: number
  name: string
  count: number
  isCheck: boolean
}

export const theVote = 1

export const getVoteById = () =>
  ajax.post<{ date: VoteOption[]; hasCheck: boolean }>('/appRules/getVoteById', { id: theVote, userId: userId() })

export const editAppVote = (sonIds: number[]) => ajax.post('/appRules/editAppVote', { voteId: theVote, sonIds })

interface Question {
  titelName: string
  value: string
  sendPrice: string | number
  images: { picture: string; type: 1 }[]
}

/** Nothing, or a code other than 200, means that the words aren't allowed. */
export const askForHelp = (question: Question) =>
  ajax.post<{ code?: number } | null>('/appCircle/editAppCircle', { circleTypeId: itemKinds.question, ...question })
