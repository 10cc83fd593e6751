import { ajax } from '@/common/ajax'

export interface Festival {
  name: string
  countries: string
  description: string
  dayImage: string
}

export interface FestivalDay {
  /** "" for festivals without a fixed day. */
  day: string
  date: Festival[]
}

export interface FestivalMonth {
  month: number
  date: FestivalDay[]
}

export const getFestivals = () => ajax.post<FestivalMonth[]>('/appCircle/getPetCountriesList')
