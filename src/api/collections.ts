import type { AnyPost, Liker, PostRow } from './posts'
import type { CardItem } from './items'
import type { Medium } from './content'
import type { PagedReply } from '@/common/pagedList'
import type { UserBrief } from './people'
import { itemKinds } from './items'
import { plainText } from '@/common/plainText'
import { readAs } from '@/common/readAs'
import { seedingCategories } from '@/common/categories'
import { type Reply, ajax } from '@/common/ajax'
import { userId } from '@/common/session'

/** A Show post in a person's own list. */
export interface ShowRow extends Omit<AnyPost, 'checkGive' | 'checkCollection'> {
  /** 1 public, 2 private. */
  showType: number
  isGive: number
  isCollection: number
  giveList: { total: number; userList: Liker[] }
  collectionList: { total: number }
  replyList: PostRow['replyList']
}

/** A circle item in a list; it names its author itself. */
export interface CircleRow extends UserBrief {
  id: number
  circleTypeId: number
  titleName: string
  /** HTML. */
  content: string
  contentGuide: string
  /** Plain text, of atlas entries and help questions. */
  value: string
  coverPhoto: string | null
  pictures: Medium[] | null
  labels: string[] | null
  time: string
  totalReply: number
  give: { isGive: boolean | number; total: number }
}

export interface HelpRow extends CircleRow {
  /** The bounty in cans. */
  sendPrice: number
  /** 1 open, 2 solved. */
  helpStatus: number
}

/** A circle item or a question in a collection. */
export interface CollectionRow extends HelpRow {
  /** What sort of news it is. */
  showLabels: string
  /** The category of a seeding post, 1 to 6. */
  sonType: number
}

/** A post as the cards of every area show it, and who may see it. */
export type ListedPost = PostRow & { isPrivate?: boolean }

/** A circle item as the cards of every area show it. */
export interface ListedItem extends CardItem {
  kind: number
  liked: boolean | number
  likes: number
  /** In a collection: what sort of news or of seeding post it is. */
  mark?: string
}

const withRows = <From, To>(reply: Reply<PagedReply<From>>, shape: (row: From) => To) =>
  readAs(reply, ({ date = [], page }) => ({ date: date.map(shape), page }))

const toPost = (row: ShowRow, author: UserBrief): ListedPost => ({
  ...row,
  createUser: author,
  isFocus: 0,
  isPrivate: row.showType === 2,
  checkGive: row.isGive,
  checkCollection: row.isCollection,
})

function toItem(row: CircleRow & Partial<CollectionRow>): ListedItem {
  const isAtlas = row.circleTypeId === itemKinds.atlas
  const isQuestion = row.circleTypeId === itemKinds.question
  const { userId, name, portraitImage, decorationImage, isVip, grade, gradeUrl } = row
  return {
    id: row.id,
    kind: row.circleTypeId,
    author: isAtlas ? undefined : { userId, name, portraitImage, decorationImage, isVip, grade, gradeUrl },
    title: isAtlas ? `图鉴·${row.titleName}` : row.titleName,
    text: isAtlas || isQuestion ? row.value : plainText(row.content || row.contentGuide || ''),
    media: isAtlas ? (row.coverPhoto ? [{ type: 1, url: row.coverPhoto }] : []) : row.pictures,
    label: row.circleTypeId === itemKinds.news ? undefined : row.labels?.[0],
    comments: row.totalReply,
    liked: row.give?.isGive ?? 0,
    likes: row.give?.total ?? 0,
    time: row.circleTypeId === itemKinds.news || row.circleTypeId === itemKinds.article ? row.time : undefined,
    mark: row.circleTypeId === itemKinds.news ? row.showLabels : seedingCategories[(row.sonType ?? 0) - 1],
    ...(isQuestion && { bounty: row.sendPrice, isSolved: row.helpStatus === 2 }),
  }
}

/** A page of somebody's lists; without `otherId` of the reader's own, private posts included. */
interface Asked {
  pageNo: number
  pageSize: number
  otherId?: string
}

const askList = <Row>(path: string, asked: Asked) => ajax.post<PagedReply<Row>>(path, { ...asked, userId: userId() })

export const getPostsOf = (asked: Asked, author: () => UserBrief) =>
  withRows(askList<ShowRow>('/appUser/getMyShare', asked), (row) => toPost(row, author()))

export const getItemsOf = (asked: Asked) => withRows(askList<CircleRow>('/appUser/getMyCircleShare', asked), toItem)

export const getQuestionsOf = (asked: Asked) => withRows(askList<HelpRow>('/appUser/getMyHelp', asked), toItem)

/** Turns a post private or public again. */
export const turnPostPrivacy = (id: number | string) => ajax.post('/appUser/editMyShareStatus', { id, type: 1 })

/** The kinds of circle item in a collection: 1 news, 2 seeding posts, 3 research, 4 atlas entries. */
export type CollectionKind = 1 | 2 | 3 | 4

interface CollectionPage<Row> extends PagedReply<Row> {
  /** Every collected circle item, whatever its kind. */
  totalSon?: number
}

const askCollection = <Row>(type: 0 | 1 | 2, sonType: CollectionKind, pageNo: number, pageSize: number) =>
  ajax.post<CollectionPage<Row>>('/appUser/getMyCollection', { pageSize, pageNo, userId: userId(), type, sonType })

/** Collected posts name their author themselves. */
type CollectedPost = AnyPost & UserBrief & Omit<ShowRow, 'isGive' | 'isCollection'>

export const getCollectedPosts = (shown: CollectionKind, pageNo: number) =>
  withRows(askCollection<CollectedPost>(0, shown, pageNo, 8), (row) =>
    toPost({ ...row, isGive: Number(row.checkGive), isCollection: Number(row.checkCollection), showType: 1 }, row),
  )

/** News and research come from the editors: their cards tell the sort in place of an author. */
const withoutAuthor = ({ mark, label = mark, ...item }: ListedItem): ListedItem => ({
  ...item,
  label,
  author: undefined,
})

export const getCollectedItems = (kind: CollectionKind, pageNo: number) =>
  withRows(askCollection<CollectionRow>(1, kind, pageNo, 5), (row) =>
    kind === 1 || kind === 3 ? withoutAuthor(toItem(row)) : toItem(row),
  )

export const getCollectedQuestions = (shown: CollectionKind, pageNo: number) =>
  withRows(askCollection<CollectionRow>(2, shown, pageNo, 10), toItem)

export const countCollectedItems = (shown: CollectionKind) =>
  readAs(askCollection(1, shown, 1, 8), ({ totalSon = 0 }) => totalSon)
