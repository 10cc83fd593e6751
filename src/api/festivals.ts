import { ajax } from '@/common/ajax'
import { listOf, listOrNone, readRows } from '@/common/read'

interface WireFestival {
  name: string
  countries: string
  description: string
  dayImage: string
}

export interface WireFestivalMonth {
  month: number
  date: { day: string; date: WireFestival[] }[]
}

export interface Festival {
  name: string
  countries: string
  about: string
  picture: string
}

export interface FestivalDay {
  /** "" for a festival without a fixed day. */
  day: string
  festivals: Festival[]
}

export interface FestivalMonth {
  month: number
  /** Festivals without a fixed day come last, each by itself. */
  days: FestivalDay[]
}

const readFestival = ({ name, countries, description, dayImage }: WireFestival): Festival => ({
  name: name ?? '',
  countries: countries ?? '',
  about: description ?? '',
  picture: dayImage ?? '',
})

function readMonth({ month, date }: WireFestivalMonth): FestivalMonth {
  const days = readRows(listOrNone(date), ({ day, date }) => ({
    day: String(day ?? ''),
    festivals: readRows(listOrNone(date), readFestival),
  }))
  const moving = days.filter(({ day }) => !day).flatMap(({ festivals }) => festivals)
  return {
    month,
    days: [...days.filter(({ day }) => day), ...moving.map((festival) => ({ day: '', festivals: [festival] }))],
  }
}

/** The pet festivals of the whole year. */
export const getFestivals = () =>
  ajax.post('/appCircle/getPetCountriesList', {}, (months: WireFestivalMonth[]) => readRows(listOf(months), readMonth))

export interface NewFestival {
  name: string
  countries: string
  about: string
  month: number
  day: number
}

export const addFestival = ({ name, countries, about, month, day }: NewFestival) =>
  ajax.post('/appCircle/editPetCountries', {
    name,
    countries,
    description: about,
    month: String(month),
    day: String(day),
  })

/** How many festivals of this name stand on its day. They have no ids, and two may be alike. */
export const countLike = (months: FestivalMonth[], { name, month, day }: NewFestival) =>
  months
    .filter((each) => each.month === month)
    .flatMap(({ days }) => days.filter((each) => each.day === String(day)))
    .flatMap(({ festivals }) => festivals.filter((each) => each.name === name.trim())).length
