import { ajax } from '@/common/ajax'

/** How many food stamps a person has. */
export const getWallet = () => ajax.post<{ date: { foodStamps: number } }>('/user/getMyWallet')
