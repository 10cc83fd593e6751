import { computed } from 'vue'
import { type ChatKind, getChatHistory, getHeads, readChat, sendMessage } from '@/api/chats'
import { getProfile } from '@/api/people'
import { useRecord } from '@/common/record'
import { usePage } from '@/platform/navigation/page'
import { useOpenChat } from './openChat'
import { isFrom } from './rows'

/** The chat with one other person, and both heads. */
export function usePersonalChat(partner: string, kind: ChatKind = 'private') {
  const { data: heads, load } = useRecord(() => getHeads(partner))
  load()

  const chat = useOpenChat({
    place: [kind, partner],
    history: (page) => getChatHistory(partner, page, kind),
    send: (words) => sendMessage(partner, words, kind),
    accepts: (message) => isFrom(partner, kind, message),
    markRead: () => readChat(partner, kind),
  })
  return { chat, heads }
}

/** The other person's name as the page before has told it. A link can claim anything: there the service tells it. */
export function usePartnerName(partner: string) {
  const { name } = usePage().handed
  const { data: profile, load } = useRecord(() => getProfile(partner))
  if (!name) load()
  return computed(() => name || profile.value?.name || '聊天')
}
