import { ref } from 'vue'
import { storage } from '@/common/storage'
import { onShow } from '@/platform/navigation'

/** The number that the account is bound to, or "". A page that was opened from this one may have changed it. */
export function useBoundPhone() {
  const read = () => storage.get('phone') ?? ''
  const phone = ref(read())
  onShow(() => (phone.value = read()))
  return phone
}
