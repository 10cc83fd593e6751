/*
 * Draws goods as pieces of SVG: a coloured pack with a brand, an emoji and perhaps a weight, or
 * else an emoji alone. The name is all that describes them. One parser serves both the check
 * whether a name can be drawn and the drawing itself, so the two agree on what a pack is.
 */
import { drawEmoji, hasEmoji } from './emojis.ts'
import { pick } from './inTurn.ts'

/**
 * A colour's place is found by a number made from shape and brand, modulo the length of this list,
 * so adding, removing or moving one repaints existing goods.
 */
const colors = ['#48549E', '#E0662F', '#2F8F6B', '#C9496B', '#2E86C1', '#7D5BBE', '#D9982A', '#5C7F3A', '#8C5A3C']

/** What goods come in, 100 high and wide, with the place and size of the picture on it and the height of its brand. */
const shapes = {
  bag: {
    body: 'M20 12h60l3 9q-5 35 2 70q-35 8-70 0q7-35 2-70z',
    more: '<path fill="#fff" opacity=".35" d="M20 12h60l2 6H18z"/>',
    picture: [50, 61, 46],
    brand: 34,
  },
  pouch: {
    body: 'M25 14h50q4 0 4 4l3 68q-32 8-64 0l3-68q0-4 4-4z',
    more: '<circle cx="50" cy="20" r="3" fill="#fff" opacity=".8"/><path stroke="#fff" stroke-width="1.5" opacity=".5" d="M21 27h58"/>',
    picture: [50, 66, 38],
    brand: 39,
  },
  can: {
    body: 'M16 32v50q34 18 68 0V32z',
    more: '<ellipse cx="50" cy="32" rx="34" ry="11" fill="#C7CBD9"/><ellipse cx="50" cy="31" rx="29" ry="8.5" fill="#E9EBF2"/><path fill="none" stroke="#A9AEC2" stroke-width="3" stroke-linecap="round" d="M46 31q8-5 13 0"/>',
    picture: [50, 72, 30],
    brand: 53,
  },
  bottle: {
    body: 'M36 30h28q12 4 12 16v42q0 6-6 6H30q-6 0-6-6V46q0-12 12-16z',
    more: '<path fill="#fff" d="M42 17h16v13H42zM34 8h26q4 0 4 4v5H46q-4-4-12-4z"/><path fill="#272D65" opacity=".12" d="M42 24h16v6H42z"/>',
    picture: [50, 73, 32],
    brand: 51,
  },
  jar: {
    body: 'M22 30h56q6 4 6 10v46q0 8-8 8H24q-8 0-8-8V40q0-6 6-10z',
    more: '<rect x="21" y="12" width="58" height="19" rx="5" fill="#fff"/><path stroke="#272D65" opacity=".15" stroke-width="2" d="M30 15v13m8-13v13m8-13v13m8-13v13m8-13v13m8-13v13"/>',
    picture: [50, 72, 34],
    brand: 49,
  },
  tube: {
    body: 'M26 8h48l-7 70H33z',
    more: '<path fill="#fff" d="M35 80h30l-2 14H37z"/><path fill="#fff" opacity=".35" d="M26 8h48l-1 8H27z"/>',
    picture: [50, 56, 29],
    brand: 33,
  },
  /** Folded fabric. */
  cloth: {
    body: 'M14 30l62-6q9 0 10 8t-8 10q9 1 9 9t-9 10q9 1 9 9t-9 10q9 1 8 8t-10 5l-66-5q-6-1-6-7t6-7q-7-1-7-8t7-8q-7-1-7-9t7-8q-6-2-5-6t8-5z',
    more: '<path fill="none" stroke="#fff" stroke-width="2" stroke-linecap="round" opacity=".55" d="M12 44l66-2M11 61l67 0M12 77l66 2"/>',
    picture: [46, 62, 32],
    brand: 39,
  },
  box: {
    body: 'M18 22h58v70H18z',
    more: '<path fill="#272D65" opacity=".25" d="M76 22l9-8v70l-9 8z"/><path fill="#fff" opacity=".45" d="M18 22l9-8h58l-9 8z"/>',
    picture: [47, 67, 38],
    brand: 40,
  },
} satisfies Record<string, { body: string; more: string; picture: [number, number, number]; brand: number }>

type Shape = keyof typeof shapes

/**
 * Asks for an own key, since `in` would also accept inherited names such as `toString`.
 */
const isShape = (name: string): name is Shape => Object.hasOwn(shapes, name)

/**
 * `bag~山野1.5kg~dog-face`: what it comes in, its brand, perhaps its weight, and the picture on it. Nothing else gets into the
 * drawing.
 */
const readPack = (name: string) => {
  // The picture may hold a `~` itself: `bag~山野1.5kg~brown~cat` leaves `brown` and `cat` in the
  // rest, which are joined again below.
  const [shape = '', label = '', ...rest] = name.split('~')
  // Brand and weight are written into the markup as they are, so this pattern has to keep out `<`,
  // `&` and quotes. It splits `山野1.5kg` into `山野` and `1.5kg`; with a Latin letter in the brand
  // nothing matches, and the name is no pack.
  const [, brand, weight = ''] = /^(\p{Script=Han}+)([\d.]+(?:kg|g|ml))?$/u.exec(label) ?? []
  const picture = rest.join('~')
  return isShape(shape) && brand && hasEmoji(picture) ? { shape, brand, weight, picture } : undefined
}

export const isThing = (name: string) => hasEmoji(name) || Boolean(readPack(name))

const drawWeight = (weight: string, x: number, y: number) =>
  `<rect x="${x - 17}" y="${y - 7}" width="34" height="13" rx="6.5" fill="#272D65"/><text x="${x}" y="${y + 3}" text-anchor="middle" font-weight="700" font-size="9.5" fill="#fff">${weight}</text>`

/** An emoji, or goods in their pack. */
export function drawThing(name: string, centerX: number, centerY: number, size: number) {
  const pack = readPack(name)
  // A name that is no emoji either is refused there, as no file is found for it.
  if (!pack) return drawEmoji(name, centerX, centerY, size)
  const { body, more, picture, brand } = shapes[pack.shape]
  const [x, y, width] = picture
  // Everything inside is measured in the shape's 100 units: size 200 around (360, 300) gives
  // translate(260 200) scale(2). On a bag the emoji is 46 * 0.84 = 38.64 wide, on a disc of radius
  // 24.84, and the weight sits at 61 + 23 = 84. An empty weight adds nothing.
  return `<g transform="translate(${centerX - size / 2} ${centerY - size / 2}) scale(${size / 100})">
<linearGradient id="light"><stop stop-color="#fff" stop-opacity=".1"/><stop offset=".25" stop-color="#fff" stop-opacity=".4"/><stop offset=".55" stop-color="#fff" stop-opacity="0"/><stop offset="1" stop-color="#272D65" stop-opacity=".35"/></linearGradient>
<path fill="${pick(colors, pack.shape + pack.brand)}" d="${body}"/><path fill="url(#light)" d="${body}"/>${more}
<circle cx="${x}" cy="${y}" r="${width * 0.54}" fill="#fff" opacity=".92"/>${drawEmoji(pack.picture, x, y, width * 0.84)}
<text x="${x}" y="${brand}" text-anchor="middle" font-weight="800" font-size="11" fill="#fff">${pack.brand}</text>${pack.weight && drawWeight(pack.weight, x, y + width * 0.5)}</g>`
}
