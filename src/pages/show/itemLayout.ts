import type { ShareAction } from '@/components/community/ShareSheet.vue'
import type { ItemKind } from '@/rules/itemKinds'

export interface ItemLayout {
  /** Whose name stands over the text. */
  byline: 'author' | 'editors'
  underName?: 'time' | 'level'
  /** The time, and a seeding post's category, on a line of their own. */
  hasTimeRow?: boolean
  canFollow?: boolean
  /** What the title bar shows once the page has scrolled, and what a tap on it opens. */
  chip?: { shows: 'park' | 'editors' | 'author'; opens?: 'park' | 'author' }
  /** What the author himself may do. Everyone else may report it. */
  ownActions: ShareAction[]
}

const others: ItemLayout = {
  byline: 'author',
  underName: 'level',
  hasTimeRow: true,
  canFollow: true,
  chip: { shows: 'author', opens: 'park' },
  ownActions: ['delete', 'edit'],
}

const layouts: Partial<Record<ItemKind, ItemLayout>> = {
  parkPost: { ...others, underName: 'time', hasTimeRow: false, chip: { shows: 'park', opens: 'park' } },
  news: {
    byline: 'editors',
    hasTimeRow: true,
    chip: { shows: 'editors' },
    ownActions: ['edit'],
  },
  seeding: { ...others, chip: { shows: 'author', opens: 'author' } },
  question: { byline: 'author', underName: 'time', ownActions: ['delete'] },
}

/** How an item's page is laid out. */
export const layoutOf = (kind: ItemKind) => layouts[kind] ?? others
