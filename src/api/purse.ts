import { ajax } from '@/common/ajax'
import { recordOf } from '@/common/read'

/** How many food stamps the reader has. */
export const getFoodStamps = () =>
  ajax.post('/user/getMyWallet', {}, ({ date }: { date: { foodStamps: number | null } }) =>
    Number(recordOf(date).foodStamps ?? 0),
  )
