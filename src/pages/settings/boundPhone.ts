import { computed } from 'vue'
import { lookOf, type Profile } from '@/api/people'
import type { useRecord } from '@/common/record'

/** The number that the reader's account is bound to, or "", by his own record: another phone may have changed it. */
export const useBoundPhone = ({ data }: Pick<ReturnType<typeof useRecord<Profile | undefined>>, 'data'>) =>
  computed(() => (data.value ? lookOf(data.value).phone : ''))
