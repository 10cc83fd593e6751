import type { ShareAction } from '@/components/community/ShareSheet.vue'

export interface ItemLayout {
  /** Whose name stands over the text. */
  byline: 'author' | 'editors'
  underName?: 'time' | 'level'
  /** The time, and a seeding post's category, on a line of their own. */
  hasTimeRow?: boolean
  canFollow?: boolean
  /** What the title bar shows once the page has scrolled, and what a tap on it opens. */
  chip?: { shows: 'park' | 'editors' | 'author'; opens?: 'park' | 'author' }
  /** What the author himself may do. */
  ownActions: ShareAction[]
  /** What everyone else may do. */
  readerActions: ShareAction[]
}

const others: ItemLayout = {
  byline: 'author',
  underName: 'level',
  hasTimeRow: true,
  canFollow: true,
  chip: { shows: 'author', opens: 'park' },
  ownActions: ['delete', 'edit'],
  readerActions: ['reward', 'report'],
}

const layouts: Record<string, ItemLayout> = {
  // A post of a park
  0: { ...others, underName: 'time', hasTimeRow: false, chip: { shows: 'park', opens: 'park' } },
  // News
  1: {
    byline: 'editors',
    hasTimeRow: true,
    chip: { shows: 'editors' },
    ownActions: ['edit'],
    readerActions: ['report'],
  },
  // A seeding post
  2: { ...others, chip: { shows: 'author', opens: 'author' } },
  // A help question
  4: { byline: 'author', underName: 'time', ownActions: ['delete'], readerActions: ['reward', 'report'] },
}

/** How an item's page is laid out; the kind is the item's own, less 1. */
export const layoutOf = (kind: string) => layouts[kind] ?? others
