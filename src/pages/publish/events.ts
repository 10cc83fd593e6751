import type {} from '@/common/events'
import type {} from '@/common/storage'

/** What the pages of this area tell each other, and what the phone keeps for them. */
declare module '@/common/events' {
  interface AppEvents {
    /** The category picker's answer: a seeding category, numbered from 1. */
    choiseCategory: [choice: { item: string; type: number }]
    /** Its answer for an atlas entry: a class, numbered from 0, and a sub-class; for dogs a size and perhaps a use. */
    choiseCategory1: [choice: { type: number; item?: string; dog_activd_item?: [size: string, use: string] }]
  }
  interface BusEvents {
    choice_label: [label: string]
  }
}

declare module '@/common/storage' {
  interface StoredValues {
    /** The draft box has opened the editor. */
    fromCaogao: boolean
    /** The first visitor has seen how an atlas entry, a seeding post, a park post is written. */
    post1Boot: boolean
    post2Boot: boolean
    post3Boot: boolean
  }
}
