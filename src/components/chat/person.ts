import { useRecord } from '@/common/record'
import { type ChatKind, getChatHistory, getHeads, readChat, sendMessage } from '@/api/chats'
import { useConversation } from './conversation'
import { isFrom } from './rows'

/** The conversation with one other person, and both heads. */
export function usePersonalChat(partner: string, kind: ChatKind = 'private') {
  const { data: heads, load } = useRecord(() => getHeads(partner))
  load()

  const conversation = useConversation({
    key: `${kind}/${partner}`,
    history: (page) => getChatHistory(partner, page, kind),
    send: (words) => sendMessage(partner, words, kind),
    accepts: (message) => isFrom(partner, message),
    markRead: () => readChat(partner),
  })
  return { conversation, heads }
}
