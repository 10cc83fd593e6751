import { computed, type Ref } from 'vue'
import { lookOf, type Profile } from '@/api/people'

/** The number that the reader's account is bound to, or "", by his own record: another phone may have changed it. */
export const useBoundPhone = ({ data }: { data: Ref<Profile | undefined> }) =>
  computed(() => (data.value ? lookOf(data.value).phone : ''))
