import { ability } from './ability'
import { send, writeQuery } from './network'
import { settings } from './settings'

/** A point in the GCJ-02 system, which Chinese maps and the service use. */
export interface Point {
  latitude: number
  longitude: number
}

export interface PlaceAddress {
  province: string
  /** The full name, as "成都市". */
  city: string
  district: string
  street: string
  streetNum: string
  /** The nearest place with a name of its own. */
  poiName: string
  cityCode: string
}

export interface PlaceTip {
  name: string
  district: string
  address: string
}

async function askMap<Answer>(path: string, query: Record<string, string>): Promise<Answer> {
  const search = writeQuery({ key: settings.mapKey, ...query })
  const response = await send(new Request(`${settings.mapService}${path}?${search}`))
  return response.json()
}

/** The map service writes an empty list where it has no text. */
const text = (value: unknown) => (typeof value === 'string' ? value : '')

/** Places whose names fit the keywords, near the given place if there is one. Rejects when the service fails. */
export const findPlaces = ability(async (keywords: string, near?: Point & { address: PlaceAddress }) => {
  const { tips = [] } = await askMap<{ tips?: Record<string, unknown>[] }>('/v3/assistant/inputtips', {
    keywords,
    location: near ? `${near.longitude},${near.latitude}` : '',
    city: near?.address.cityCode ?? '',
  })
  return tips.map((tip): PlaceTip => ({
    name: text(tip.name),
    district: text(tip.district),
    address: text(tip.address),
  }))
})

interface MapAddress {
  regeocode?: {
    addressComponent?: Record<string, unknown> & { streetNumber?: Record<string, unknown> }
    pois?: Record<string, unknown>[]
  }
}

export const addressAt = ability(async ({ latitude, longitude }: Point): Promise<PlaceAddress> => {
  const reply = await askMap<MapAddress>('/v3/geocode/regeo', {
    location: `${longitude.toFixed(6)},${latitude.toFixed(6)}`,
    extensions: 'all',
  }).catch((): MapAddress => ({}))
  const { addressComponent: found = {}, pois = [] } = reply.regeocode ?? {}
  return {
    province: text(found.province),
    // The four cities that are provinces have no city of their own.
    city: text(found.city) || text(found.province),
    district: text(found.district),
    street: text(found.streetNumber?.street),
    streetNum: text(found.streetNumber?.number),
    poiName: text(pois[0]?.name) || text(found.district),
    cityCode: text(found.citycode),
  }
})
