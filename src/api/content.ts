import { ajax } from '@/common/ajax'

/** The service's number for a sort of content; likes, favourites and comments carry it beside the content's id. */
export const contentKinds = { vote: -1, circleItem: 1, post: 2, storeComment: 4, atlasEntry: 5, teaching: 6 } as const

/** What a like, a favourite or a thread belongs to. The advice board of atlas class 0 to 9 has the kind "-2" to "-11". */
export interface Content {
  kind: number | string
  id: number | string
}

export interface Medium {
  /** 1 a picture, 2 a video. */
  type: number
  url: string
}

/** What a reader feels about a piece of content, as its own page knows it. */
export interface Liked {
  checkGive: boolean | number
  giveTotal: number
  checkCollection: boolean | number
  collectionTotal: number
}

/** Likes the content, or takes the like back. */
export const turnLike = ({ kind, id }: Content) =>
  ajax.post<{ getScore: number }>('/appCircle/exitCircleGive', { id, version: kind })

/** Takes the content into the reader's collection, or out of it. */
export const turnCollected = ({ kind, id }: Content) => ajax.post('/appCircle/editAppCollection', { id, version: kind })
