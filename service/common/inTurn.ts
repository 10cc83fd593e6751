import { found } from './endpoint.ts'

/** The entry at this position of a list that begins anew after its last one. */
export const inTurn = <Item>(items: readonly Item[], position: number) => found(items[position % items.length])

/** The same number for the same words. */
export const numberOf = (words: string) =>
  [...words].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % 9973, 7)

/** The same entry for the same words. */
export const pick = <Item>(items: readonly Item[], words: string) => inTurn(items, numberOf(words))

/** One of each kind after the other, so that neighbours are not all alike; the longer kinds end it. */
export const inTurns = <Item>(kinds: Item[][]) =>
  Array.from({ length: Math.max(...kinds.map(({ length }) => length)) }, (_, row) =>
    kinds.flatMap((ofKind, kind) => ofKind.slice(row, row + 1).map((item) => ({ item, kind }))),
  ).flat()
