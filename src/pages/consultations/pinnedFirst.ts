import type { Chat } from '@/api/chats'

/** The pinned consultations stand on top, the last one first. */
export const pinnedFirst = (chats: Chat[]) => [
  ...chats.filter(({ isPinned }) => isPinned).reverse(),
  ...chats.filter(({ isPinned }) => !isPinned),
]
