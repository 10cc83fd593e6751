import { areaList } from '@vant/area-data'
import type { WireAddress } from '@/api/addresses'
import type { Cents } from '@/rules/money'
import { demoAddresses } from '../demo/addresses.ts'
import { found } from '../common/endpoint.ts'
import { keptForEach, type Person, type World } from '../common/world.ts'

export interface KeptAddress extends Omit<WireAddress, 'remarks'> {
  id: number
  /** What the way there costs now. */
  postage: Cents
  deleted?: boolean
}

const { province_list: provinces, city_list: cities, county_list: counties } = areaList

/** The county of a code with all that it lies in, as "四川省成都市锦江区". */
export const regionOf = (code: string) =>
  [provinces[`${code.slice(0, 2)}0000`], cities[`${code.slice(0, 4)}00`], counties[code]].join('')

/** A person's addresses. Orders still read one that was deleted. */
export const addressesOf = keptForEach((person, world): KeptAddress[] => demoAddresses(person, world))

/** One of the person's own addresses; refuses any other. */
export const ownAddress = (world: World, person: Person, id: unknown) =>
  found(addressesOf(world, person).find((address) => address.id === Number(id)))
