import type { Id } from '@/common/id'
import { isMe } from '@/common/session'
import { open, switchTab } from '@/platform/navigation'
import { pages } from './pages'

/** One's own profile is the Mine tab. */
export const openProfile = (id: Id) => (isMe(id) ? switchTab(pages.mineTab) : open(pages.otherUser(id)))
