import { ajax } from '@/common/ajax'

export interface SignedDay {
  /** The day of the month. */
  day: number
}

/** The days signed in one month, as "2024.3". */
export const getSignedDays = (history: string) =>
  ajax.post<{ date: SignedDay[] }>('/appUser/getUserSingInByMonth', { history })
