import { ref } from 'vue'
import { readAs } from '@/common/readAs'
import { type ChatKind, readChat, getChatHistory, getHeads, sendMessage } from '@/api/chats'
import { useConversation } from './conversation'
import { chatRow, isFrom } from './rows'

/** The conversation with one other person, and both heads. */
export function usePersonalChat(partner: string, kind: ChatKind = 1) {
  const heads = ref<{ hesHeaderImage: string; myHeaderImage: string }>()
  getHeads(partner).then(
    (known) => (heads.value = known),
    () => {},
  )

  const conversation = useConversation({
    key: `${kind}/${partner}`,
    history: (pageNo) =>
      readAs(getChatHistory(partner, pageNo, kind), ({ date, page }) => ({
        rows: date.map(({ time, chatLogs }) => chatRow(time, chatLogs)).reverse(),
        pages: page.totalPage,
      })),
    send: (message, type) => sendMessage(partner, message, type, kind),
    accepts: (frame) => isFrom(partner, frame),
    markRead: () => readChat(partner),
  })
  return { conversation, heads }
}
