/*
 * Reads the year's pet festivals month by month, sends a new one, and finds it again when the
 * answer to that was lost. What the service returns goes through readMonth and readFestival, and
 * the search flattens those months into one row per festival, with its month and day as numbers.
 */
import { ajax } from '@/common/ajax'
import { listOf, listOrNone, readRows, textOf } from '@/common/read'
import { readAs } from '@/common/reply'
import { like, newIn } from '@/common/traces'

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
  name: textOf(name),
  countries: textOf(countries),
  about: textOf(description),
  picture: textOf(dayImage),
})

function readMonth({ month, date }: WireFestivalMonth): FestivalMonth {
  const days = readRows(listOrNone(date), ({ day, date }) => ({
    day: textOf(day),
    festivals: readRows(listOrNone(date), readFestival),
  }))
  // One undated entry may hold several festivals, and each gets a day of its own: "" with A and B,
  // then "5" with C, becomes "5" with C, "" with A, "" with B.
  const moving = days.filter(({ day }) => !day).flatMap(({ festivals }) => festivals)
  return {
    month: Number(month),
    days: [...days.filter(({ day }) => day), ...moving.map((festival) => ({ day: '', festivals: [festival] }))],
  }
}

/** The pet festivals of the whole year. */
export const getFestivals = () =>
  ajax.post('/appCircle/getPetCountriesList', {}, (months: WireFestivalMonth[]) =>
    readRows(listOf(months, { atLeast: 1 }), readMonth),
  )

interface NewFestival {
  name: string
  countries: string
  about: string
  month: number
  /**
   * Compared with Number(day) of the listed festivals, where one without a fixed day counts as 0.
   */
  day: number
}

/**
 * Month and day travel as text, and `about` under the name `description`, from which readFestival
 * takes it back.
 */
export const addFestival = ({ name, countries, about, month, day }: NewFestival) =>
  ajax.post('/appCircle/editPetCountries', {
    name,
    countries,
    description: about,
    month: String(month),
    day: String(day),
  })

/** Where a new festival is found whose answer was lost. */
export const newFestival = (written: NewFestival) =>
  newIn(
    () =>
      readAs(getFestivals(), (months) =>
        months.flatMap(({ month, days }) =>
          days.flatMap(({ day, festivals }) => festivals.map((festival) => ({ ...festival, month, day: Number(day) }))),
        ),
      ),
    like(written),
  )
