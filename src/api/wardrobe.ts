import { ajax } from '@/common/ajax'
import { listOf, listOrNone, readRows } from '@/common/read'

/** A head picture as the service offers it. */
export interface Portrait {
  id: number
  /** In the grid. */
  thumbnail: string
  /** In the preview, and once worn. */
  picture: string
  isForMembers: boolean
  /** The level from which it may be chosen. */
  startLevel: number
}

/** A frame around the head picture. */
export interface Pendant {
  id: number
  picture: string
}

export interface WirePendant {
  id: number
  imageUrl: string
}

export interface WirePortrait extends WirePendant {
  headUrl: string
  vip: number
  startLevel: number
}

interface WireWardrobe {
  portraitList: { level: number; date: WirePortrait[] }[]
  decorationList: { date: WirePendant[] }[]
}

const readPortrait = ({ id, headUrl, imageUrl, vip, startLevel }: WirePortrait): Portrait => ({
  id,
  thumbnail: headUrl,
  picture: imageUrl,
  isForMembers: vip === 1,
  startLevel,
})

/** The head pictures by the level from which they are open, and the pendants. */
export const getWardrobe = () =>
  ajax.post('/appUser/getUserHeadImgList', {}, ({ portraitList, decorationList }: WireWardrobe) => ({
    portraits: readRows(listOf(portraitList), ({ level, date }) => ({
      level,
      portraits: readRows(listOrNone(date), readPortrait),
    })),
    pendants: readRows(listOrNone(listOrNone(decorationList)[0]?.date), ({ id, imageUrl }): Pendant => ({
      id,
      picture: imageUrl,
    })),
  }))

/** Without a pendant the worn one stays; the worn one's own id takes it off. */
export const wear = (portraitId: number | undefined, decorationId: number | null) =>
  ajax.post('/appUser/updateUserHeader', { portraitId, decorationId })
