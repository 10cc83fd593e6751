import { ajax } from '@/common/ajax'
import { listOf, listOrNone, readRows } from '@/common/read'

/** A head picture as the service offers it. */
export interface Portrait {
  id: number
  /** In the grid. */
  headUrl: string
  /** In the preview, and once worn. */
  imageUrl: string
  /** 1: for members only. */
  vip: number
  /** The level from which it may be chosen. */
  startLevel: number
}

/** A frame around the head picture. */
export interface Pendant {
  id: number
  imageUrl: string
}

interface WireWardrobe {
  portraitList: { level: number; date: Portrait[] }[]
  decorationList: { date: Pendant[] }[]
}

/** The head pictures by the level from which they are open, and the pendants. */
export const getWardrobe = () =>
  ajax.post('/appUser/getUserHeadImgList', {}, ({ portraitList, decorationList }: WireWardrobe) => ({
    portraits: readRows(listOf(portraitList), ({ level, date }) => ({ level, portraits: listOrNone(date) })),
    pendants: listOrNone(listOrNone(decorationList)[0]?.date),
  }))

/** Without a pendant the worn one stays; the worn one's own id takes it off. */
export const wear = (portraitId: number | undefined, decorationId: number | null) =>
  ajax.post('/appUser/updateUserHeader', { portraitId, decorationId })
