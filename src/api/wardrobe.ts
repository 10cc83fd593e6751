import { ajax } from '@/common/ajax'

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

export interface Pendant {
  id: number
  imageUrl: string
}

interface Wardrobe {
  /** By the level from which each group is open. */
  portraitList: { level: number; date: Portrait[] }[]
  decorationList: { date: Pendant[] }[]
}

export const getWardrobe = () => ajax.post<Wardrobe>('/appUser/getUserHeadImgList')

/** Without a pendant the worn one stays; the worn one's own id takes it off. */
export const wear = (portraitId: number | undefined, decorationId: number | null) =>
  ajax.post('/appUser/updateUserHeader', { portraitId, decorationId })
