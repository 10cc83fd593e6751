import { type Chat, chatThing } from '@/api/chats'
import { markOf } from '@/api/memory'

const isPinned = ({ id }: Chat) => markOf('pin', chatThing(id)).on

/** The pinned consultations stand on top, the last one first. */
export const pinnedFirst = (chats: Chat[]) => [
  ...chats.filter(isPinned).reverse(),
  ...chats.filter((chat) => !isPinned(chat)),
]
