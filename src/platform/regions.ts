import { ability } from './ability'
import { ask } from './sheets/sheet'

export interface County {
  countyName: string
  countyCode: string
}

export interface City {
  /** The full name, as "成都市". */
  cityName: string
  /** Six digits; the first four name the city to the service. */
  cityCode: string
  county: County[]
}

export interface Province {
  city: City[]
}

/** Every province with its cities and their counties. */
async function loadRegions(): Promise<Province[]> {
  const { useCascaderAreaData } = await import('@vant/area-data')
  return useCascaderAreaData().map(({ children: cities = [] }) => ({
    city: cities.map(({ text, value, children: counties = [] }) => ({
      cityName: text,
      cityCode: value,
      county: counties.map((county) => ({ countyName: county.text, countyCode: county.value })),
    })),
  }))
}

async function findCity(fits: (city: City) => boolean) {
  return (await loadRegions())
    .flatMap(({ city }) => city)
    .filter(fits)
    .at(-1)
}

/** The city that an address names, as "四川省成都市". */
export const cityNamedIn = (address: string) => findCity(({ cityName }) => address.includes(cityName))

/** The city of a four-digit code, as "5101". */
export const cityOfCode = (code: string) => findCity(({ cityCode }) => cityCode.slice(0, 4) === code)

export interface Region {
  name: string
  code: string
}

/** Lets the person choose a province, a city and a county; nothing when the choice isn't finished. */
export const chooseRegion = ability(() =>
  ask<[province: Region, city: Region, county: Region]>(() => import('./sheets/RegionSheet.vue')),
)
