import { inTurn } from './inTurn.ts'
import { drawThing } from './packs.ts'

export type Ground = [from: string, to: string]

/** Soft grounds from the app's own colours. */
export const grounds: Ground[] = [
  ['#D8F3E3', '#C2DEFF'],
  ['#FFE9A9', '#FFD0BF'],
  ['#D5CCF0', '#C2E0FF'],
  ['#F8DBD8', '#EEEAFF'],
  ['#FDF1C0', '#CDEFC4'],
  ['#EFEDFF', '#C9D3FF'],
  ['#FFE3EC', '#FFEFC9'],
  ['#D3F0F5', '#E4DDFB'],
]

export const fillGround = ([from, to]: Ground, width: number, height: number) =>
  `<linearGradient id="ground" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient><path fill="url(#ground)" d="M0 0h${width}v${height}H0z"/>`

/** Behind it all: a pale disc, two of them, a doorway, the sun over a floor. */
const backdrops = [
  '<circle r="40"/>',
  '<circle cx="-12" cy="4" r="36"/><circle cx="22" cy="-12" r="27"/>',
  '<path d="M-34 24V-8a34 34 0 0 1 68 0v32h166v99h-400V24z"/>',
  '<path d="M-40 20a40 40 0 0 1 80 0h160v99h-400V20z"/>',
]

/** Where a thing stands, how large it is and how far it leans. The shorter side is 100, the middle 0. */
type Spot = [x: number, floor: number, size: number, lean: number]

/** The same thing once, twice or three times. */
const inFront: Spot[][] = [
  [[-11, 36, 58, 0]],
  [
    [-23, 25, 40, -8],
    [3, 36, 46, 0],
  ],
  [
    [-9, 13, 34, 0],
    [-27, 34, 40, -6],
    [6, 36, 42, 5],
  ],
]
const behind: Spot[] = [
  [23, 12, 44, 8],
  [27, 20, 38, -6],
  [22, 6, 40, 14],
]

/** Stands beside whoever is alone. */
const company = ['potted-plant', 'sparkles', 'tulip', 'balloon', 'herb', 'sun']

const beside: Spot = [31, 40, 30, 0]

const shadow =
  '<radialGradient id="shadow"><stop stop-color="#272D65" stop-opacity=".3"/><stop offset="1" stop-color="#272D65" stop-opacity="0"/></radialGradient>'

/**
 * What is named first stands in front, as often as it is named; the next thing behind it, and perhaps a small third one
 * beside them. The seed varies how.
 */
export function drawScene(things: [first: string, ...others: string[]], seed: number, width: number, height: number) {
  const [first] = things
  const [second = inTurn(company, seed), third] = things.filter((thing) => thing !== first)
  const group = inTurn(inFront, things.filter((thing) => thing === first).length - 1)
  const side = seed % 3 === 1 ? -1 : 1
  const put = (thing: string, spots: Spot[]) => {
    const places = spots.map(
      ([x, floor, size, lean]) =>
        `<g transform="translate(${x * side} ${floor}) rotate(${lean * side}) scale(${size / 100})"><ellipse rx="46" ry="7" fill="url(#shadow)"/><use href="#${thing}"/></g>`,
    )
    return `<defs><g id="${thing}">${drawThing(thing, 0, -46, 100)}</g></defs>${places.join('')}`
  }
  return `${fillGround(inTurn(grounds, seed), width, height)}${shadow}
<g transform="translate(${width / 2} ${height / 2}) scale(${Math.min(width, height) / 100})">
<g fill="#fff" opacity=".3">${inTurn(backdrops, seed >> 1)}</g>
${put(second, [inTurn(behind, seed)])}${put(first, group)}${third ? put(third, [beside]) : ''}</g>`
}
