import { userId } from '@/common/session'
import { open, switchTab } from '@/platform/navigation'

/** False for a guest, and while the person isn't known yet. */
export const isMe = (id?: number | string) => Boolean(id) && String(id) === String(userId())

export function openProfile(id: number | string) {
  if (isMe(id)) switchTab('/pages/mine/mine')
  else open('/pages/mine/Other_users/Other_users', { id })
}
