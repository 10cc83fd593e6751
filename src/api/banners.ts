import { ajax } from '@/common/ajax'
import { listOf, readRows, textOf } from '@/common/read'

/** What a banner leads to, in the order of its numbers on the wire, which begin with 1. */
const goals = ['vote', 'groupBuys', 'feedback', 'checkIn'] as const

export interface Banner {
  goal?: (typeof goals)[number]
  picture: string
  /** For those who don't see the picture. */
  name: string
}

export interface WireBanner {
  image: string
  typeId: number
  name: string
  label: string
}

export const getBanners = () =>
  ajax.post('/appCircle/getMarketingList', {}, (banners: WireBanner[]) =>
    readRows(listOf(banners), ({ typeId, image, name }): Banner => ({
      goal: goals[typeId - 1],
      picture: textOf(image),
      name: textOf(name),
    })),
  )
