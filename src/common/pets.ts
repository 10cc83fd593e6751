import { settings } from '@/platform/settings'
import { toDate } from './dates'

/**
 * "2岁3个月", counted in years of 365 and months of 30 days, as a pet's life is told everywhere in the app. Nothing for
 * a birthday that can't be read.
 */
export function petAge(birthTime?: string | null) {
  const days = Math.ceil((Date.now() - toDate(birthTime ?? '').getTime()) / 86_400_000)
  if (Number.isNaN(days)) return ''
  const years = Math.floor(days / 365)
  const months = `${Math.floor((days % 365) / 30)}个月`
  return years ? `${years}岁${months}` : months
}

/** A pet's own picture, or the one that stands for its kind. */
export const petPicture = ({ headUrl, petType }: { headUrl?: string | null; petType: number | string }) =>
  headUrl || `${settings.contentStore}headImg${petType}.png`

/** How the app writes a pet's sex; 0 is female. */
export const petSex = (gender: number | null) => (gender === 0 ? 'MM' : 'DD')
