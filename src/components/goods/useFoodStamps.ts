import { getFoodStamps } from '@/api/purse'
import { useRecord } from '@/common/record'
import { isGuest } from '@/common/session'
import { onShow } from '@/platform/navigation'

/** The reader's food stamps, for pages that show what costs some. What was bought meanwhile has taken some. */
export function useFoodStamps() {
  const record = useRecord(getFoodStamps)
  onShow(() => void (isGuest() || record.load()))
  return record
}
