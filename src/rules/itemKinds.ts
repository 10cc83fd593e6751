/** The kinds of circle items, in the order of their numbers on the wire, which begin with 1. */
export const itemKinds = ['parkPost', 'news', 'seeding', 'atlas', 'question', 'article'] as const

export type ItemKind = (typeof itemKinds)[number]

/** Nothing where the number is missing or unknown. */
export const readItemKind = (number?: number | string | null): ItemKind | undefined => itemKinds[Number(number) - 1]

export const itemKindNumber = (kind: ItemKind) => itemKinds.indexOf(kind) + 1
