import { ajax } from '@/common/ajax'
import { listOf } from '@/common/read'

/** `typeId`: 1 the vote, 2 group buying, 3 the feedback form, 4 the daily sign-in. */
export interface Banner {
  image: string
  typeId: number
  name: string
  label: string
}

export const getBanners = () => ajax.post('/appCircle/getMarketingList', {}, (banners: Banner[]) => listOf(banners))
