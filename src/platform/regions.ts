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

/** The service knows these by the codes that they had in 2012. */
const keptCodes: Record<string, string> = {
  昌都市: '542100',
  山南市: '542200',
  日喀则市: '542300',
  那曲市: '542400',
  林芝市: '542600',
  海东市: '632100',
}

/** Every province with its cities and their counties. */
async function loadRegions(): Promise<Province[]> {
  const { useCascaderAreaData } = await import('@vant/area-data')
  return useCascaderAreaData().map(({ text: province, value: provinceCode, children = [] }) => {
    const city = children.map(({ text, value, children: counties = [] }) => ({
      cityName: text,
      cityCode: keptCodes[text] ?? value,
      county: counties.map((county) => ({ countyName: county.text, countyCode: county.value })),
    }))
    if (province !== '香港特别行政区') return { city }
    return { city: [{ cityName: '香港', cityCode: provinceCode, county: city.flatMap(({ county }) => county) }] }
  })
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

/**
 * Lets the person choose a province, a city and a county; nothing when the choice isn't finished. `chosen` is the code or
 * the name of what he has chosen before.
 */
export const chooseRegion = ability((chosen: string) =>
  ask<[province: Region, city: Region, county: Region]>(() => import('./sheets/RegionSheet.vue'), { chosen }),
)
