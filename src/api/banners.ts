import { ajax } from '@/common/ajax'

/** `typeId`: 1 the vote, 2 group buying, 3 the feedback form, 4 the daily sign-in. */
export interface Banner {
  image: string
  typeId: number
  name: string
  label: string
}

export const getBanners = () => ajax.post<Banner[]>('/appCircle/getMarketingList')
