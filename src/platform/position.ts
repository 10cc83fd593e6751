/*
 * Reads the device's position, shifts it onto the Chinese map and looks up its address there. The
 * shift is worked out in metres from polynomials and sine waves around a fixed origin, then turned
 * into degrees on an ellipsoid.
 */
import { ability } from './ability'
import { addressAt, type PlaceAddress, type Point } from './places'

export interface Position extends Point {
  address: PlaceAddress
}

/** Where the device is now; nothing when the person refuses or the device can't tell. */
export const getPosition = ability(async (): Promise<Position | undefined> => {
  const found = await readDevice()
  if (!found) return
  // The shift comes before the lookup, because the map service expects shifted points.
  const point = toChineseMap(found)
  return { ...point, address: await addressAt(point) }
})

/**
 * Never rejects: a refusal, an error or 10 seconds without an answer all give undefined. A
 * position up to 30 seconds old will do.
 */
function readDevice() {
  return new Promise<Point | undefined>((resolve) =>
    navigator.geolocation.getCurrentPosition(
      ({ coords }) => resolve(coords),
      () => resolve(undefined),
      { timeout: 10_000, maximumAge: 30_000 },
    ),
  )
}

const earthRadius = 6378245
/**
 * Already squared: the radii below use it as e², so don't square it again.
 */
const eccentricity = 0.00669342162296594323

/** Browsers answer in WGS-84. Chinese maps shift it by up to some hundred metres, inside the country only. */
export function toChineseMap({ latitude, longitude }: Point): Point {
  if (longitude < 72.004 || longitude > 137.8347 || latitude < 0.8293 || latitude > 55.8271) {
    return { latitude, longitude }
  }
  const x = longitude - 105
  const y = latitude - 35
  const radians = (latitude / 180) * Math.PI
  const flattening = 1 - eccentricity * Math.sin(radians) ** 2
  // Metres, like `east`. The short waves follow x in both; only the swell changes its axis.
  const north =
    -100 + 2 * x + 3 * y + 0.2 * y * y + 0.1 * x * y + 0.2 * Math.sqrt(Math.abs(x)) + waves(x) + swell(y, 160, 320)
  const east =
    300 + x + 2 * y + 0.1 * x * x + 0.1 * x * y + 0.1 * Math.sqrt(Math.abs(x)) + waves(x) + swell(x, 150, 300)
  // The radius along the meridian, and below it that of the circle of latitude. Metres divided by
  // a radius give radians.
  const metresNorth = (earthRadius * (1 - eccentricity)) / flattening ** 1.5
  const metresEast = (earthRadius / Math.sqrt(flattening)) * Math.cos(radians)
  return {
    latitude: latitude + ((north / metresNorth) * 180) / Math.PI,
    longitude: longitude + ((east / metresEast) * 180) / Math.PI,
  }
}

/**
 * `length` is half a period: with 12, the wave is back at its start after 24 degrees.
 */
const wave = (value: number, height: number, length: number) => height * Math.sin((value / length) * Math.PI)

const waves = (x: number) => ((wave(x, 20, 1 / 6) + wave(x, 20, 1 / 2)) * 2) / 3

const swell = (value: number, long: number, longest: number) =>
  ((wave(value, 20, 1) + wave(value, 40, 3) + wave(value, long, 12) + wave(value, longest, 30)) * 2) / 3
