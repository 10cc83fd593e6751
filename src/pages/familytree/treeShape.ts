/** The drawing of one piece of a tree, in rpx. Heights are counted from its foot. */

interface Point {
  x: number
  y: number
}

const width = 750
/** A whole piece; the next one grows out of its top. */
const pieceHeight = 1650
/** The side of the square that holds a head. */
export const placeSize = 189

/** Where the pets sit, from below. */
const squares: [foot: number, fromRight: number][] = [
  [200, 248],
  [312, 485],
  [414, 52],
  [600, 444],
  [747, 83],
  [884, 554],
  [961, 109],
  [1168, 449],
  [1346, 103],
]
const places = squares.map(([foot, fromRight]): Point => ({
  x: width - fromRight - placeSize / 2,
  y: foot + placeSize / 2,
}))

/** The trunk sways, and meets itself where one piece follows the other. */
const trunkAt = (y: number) => width / 2 + 42 * Math.sin((2 * Math.PI * y) / pieceHeight)

interface Leaf extends Point {
  radius: number
  tone: number
}

/** Each pet sits in a bush of its own: no two look alike, and each looks the same every time. */
function bushAt({ x, y }: Point, place: number): Leaf[] {
  return Array.from({ length: 7 }, (_, leaf) => {
    const angle = (leaf / 7) * 2 * Math.PI + place
    const distance = 46 + ((leaf * 37 + place * 23) % 30)
    return {
      x: x + Math.cos(angle) * distance * 1.25,
      y: y + Math.sin(angle) * distance,
      radius: 52 + ((leaf * 29 + place * 17) % 26),
      tone: (leaf + place) % 3,
    }
  })
}

/**
 * A piece with this many pets. The highest one ends above its last pet: a young tree is small. `path`s are written for a
 * drawing whose zero is at its top.
 */
export function drawPiece(count: number, isTop: boolean) {
  const taken = places.slice(0, count)
  const tip = Math.max(...taken.map(({ y }) => y)) + 40
  const height = isTop ? tip + 210 : pieceHeight
  const down = (y: number) => Math.round(height - y)
  const at = ({ x, y }: Point) => `${Math.round(x)} ${down(y)}`

  const end = isTop ? tip : pieceHeight
  const steps = Array.from({ length: 25 }, (_, step) => (step / 24) * end)
  const half = (y: number) => (isTop ? 22 - 14 * (y / end) : 22)
  const side = (sign: number) => steps.map((y) => at({ x: trunkAt(y) + sign * half(y), y }))
  const trunk = `M${side(-1).join('L')}L${side(1).reverse().join('L')}Z`

  const branches = taken.map((place) => {
    const start = Math.max(0, place.y - 170)
    const bend = { x: (trunkAt(start) + place.x * 2) / 3, y: start + 40 }
    return `M${at({ x: trunkAt(start), y: start })}Q${at(bend)} ${at(place)}`
  })

  const leaves = taken.flatMap(bushAt)
  if (isTop) leaves.push(...bushAt({ x: trunkAt(tip), y: tip + 40 }, count))
  return {
    width,
    height,
    trunk,
    branches,
    leaves: leaves.map((leaf) => ({ ...leaf, y: down(leaf.y) })),
    places: taken.map(({ x, y }) => ({ left: x - placeSize / 2, bottom: y - placeSize / 2 })),
  }
}
