import { aDay, toDate } from '@/common/dates'

/** The three kinds of pets, in the order of their numbers on the wire, which begin with 1. */
export const petKinds = ['dog', 'cat', 'other'] as const

export type PetKind = (typeof petKinds)[number]

export const readPetKind = (number: number | string): PetKind => petKinds[Number(number) - 1] ?? 'other'

export const petKindNumber = (kind: PetKind) => petKinds.indexOf(kind) + 1

export type PetSex = 'female' | 'male'

/** How the app writes a pet's sex. */
export const sexMarks: Record<PetSex, string> = { female: 'MM', male: 'DD' }

/**
 * "2岁3个月", counted in years of 365 and months of 30 days, as a pet's life is told everywhere in the app. Nothing for
 * a birthday that can't be read, or that is still to come.
 */
export function petAge(birthday?: string | null) {
  const days = Math.ceil((Date.now() - toDate(birthday ?? '').getTime()) / aDay)
  if (Number.isNaN(days) || days < 0) return ''
  const years = Math.floor(days / 365)
  const months = `${Math.floor((days % 365) / 30)}个月`
  return years ? `${years}岁${months}` : months
}

/** For how many days a pet has lived with its people; nothing where its first day isn't known. */
export function daysTogether(homeDay: string) {
  const days = Math.trunc((Date.now() - toDate(homeDay).getTime()) / aDay)
  return Number.isNaN(days) ? undefined : Math.abs(days)
}
