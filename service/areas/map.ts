/*
 * Answers place searches and turns coordinates into an address, out of a fixed list of demo
 * places. Both endpoints read the same flat list, which is built once when the module loads, and
 * must leave it unchanged.
 */
import { isMeantBy } from '@/common/typed'
import { mapCities } from '../demo/places.ts'
import type { Area } from '../common/endpoint.ts'

const places = mapCities.flatMap(({ places, ...city }) => places.map((place) => ({ ...place, of: city })))

/** Plays the map vendor's web service, whose replies have no envelope. */
const map: Area = () => ({
  '/v3/assistant/inputtips'({ keywords, city: near }: { keywords: string; city: string }) {
    if (!keywords) return { tips: [] }
    // `toSorted` leaves the shared list alone. Places in the given city score 1 against 0 and move
    // ahead; within both groups the order stays. This has to come before the cut to 20.
    const nearFirst = places.toSorted((one, other) => Number(other.of.code === near) - Number(one.of.code === near))
    return {
      tips: nearFirst
        .map(({ name, district, street, of }) => ({
          name,
          district: of.province + of.city + district,
          address: street,
        }))
        .filter(({ name, district, address }) => isMeantBy(keywords, district + address + name))
        .slice(0, 20),
    }
  },

  '/v3/geocode/regeo'({ location }: { location: string }) {
    // Longitude comes first: “121.5,31.2” is longitude 121.5 and latitude 31.2.
    const [longitude = 0, latitude = 0] = location.split(',').map(Number)
    // Measured in degrees, not metres; it serves just to compare places.
    const distance = (place: { latitude: number; longitude: number }) =>
      Math.hypot(place.latitude - latitude, place.longitude - longitude)
    // Of two equally near places the earlier one stays. Without a starting value, `reduce` throws
    // on an empty list, so there must be a place.
    const { name, district, street, of } = places.reduce((best, place) =>
      distance(place) < distance(best) ? place : best,
    )
    // Splits before the first digit: “南京路100号” gives “南京路” and “100号”. Without a digit the number
    // is empty.
    const [, road, number] = /^(\D+)(.*)$/.exec(street) ?? []
    return {
      regeocode: {
        addressComponent: {
          province: of.province,
          city: of.city || [],
          district,
          citycode: of.code,
          streetNumber: { street: road, number },
        },
        pois: [{ name }],
      },
    }
  },
})

export default map
