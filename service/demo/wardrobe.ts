/*
 * Makes the lists of head pictures and pendants, both numbered from 1 by position, so a new entry
 * in the middle shifts the ids after it.
 */
import type { WirePendant, WirePortrait } from '@/api/wardrobe'
import type { Person } from '../common/world.ts'

const perLevel = 8
const moreFaces = `koala panda unicorn owl penguin frog tiger-face lion cow-face monkey-face horse-face mouse-face
  raccoon skunk beaver otter dolphin swan`.split(/\s+/)

/** Eight head pictures open with each of the six levels. The demo people wear some of them. */
export function portraits(people: Person[]): WirePortrait[] {
  // Keeps just heads ending in a hyphen, digits and `.png`; the rest of the people add nothing.
  const worn = people.map(({ head }) => head).filter((head) => /-\d+\.png$/.test(head))
  const others = moreFaces.map((face, index) => `/content/heads/${face}-${worn.length + index}.png`)
  // Level and `vip` follow from position: index 14 gives level 14 / 8 rounded down + 1 = 2, and 14
  // % 8 = 6 makes it `vip`, as the last two of each eight are. The cut at 48 keeps levels within
  // 6.
  return [...worn, ...others].slice(0, 6 * perLevel).map((address, index) => ({
    id: index + 1,
    headUrl: address,
    imageUrl: address,
    vip: Number(index % perLevel > 5),
    startLevel: Math.floor(index / perLevel) + 1,
  }))
}

export const pendants: WirePendant[] = `watermelon money-bag face-with-medical-mask top-hat santa-claus rocket sunflower
  sleeping-face rabbit-face backpack deer diving-mask`
  .split(/\s+/)
  .map((charm, index) => ({ id: index + 1, imageUrl: `/content/frames/${charm}.png` }))
