import type { CircleItem } from '@/api/writing'
import type {} from '@/common/events'
import type {} from '@/common/storage'

/** What the category picker gives back, and what the phone keeps for them. */
declare module '@/common/events' {
  interface AppEvents {
    /** Where an item belongs: the category of a seeding post, or the class of an atlas entry with its sub-classes. */
    categoryChosen: [choice: Pick<CircleItem, 'category'> | Pick<CircleItem, 'petClass' | 'petKinds'>]
  }
}

declare module '@/common/storage' {
  interface StoredValues {
    /** The first visitor has seen how an atlas entry, a seeding post, a park post is written. */
    post1Boot: boolean
    post2Boot: boolean
    post3Boot: boolean
  }
}
