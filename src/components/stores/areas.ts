import type { County } from '@/platform/regions'

/** Near the person, in metres, or in a district. */
export type Area = { distance: string } | { county: County }

export const distances = ['500', '1000', '2000', '5000']

export const areaName = (area: Area) => ('distance' in area ? `${area.distance}米` : area.county.countyName)

/** How far a store or a doctor is, in km. */
export const distanceText = (distance: number | string) => `离我${distance}km`
