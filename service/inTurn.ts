import { found } from './endpoint.ts'

/** The entry at this position of a list that begins anew after its last one. */
export const inTurn = <Item>(items: readonly Item[], position: number) => found(items[position % items.length])
