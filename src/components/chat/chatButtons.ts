/*
 * Pins and deletes chats in a list. Both the pin mark and the removal are kept under
 * `chatThing(id)`, so they concern the same chat. The buttons get `remove` from their caller, who
 * can build it from what `useChatRemoval` returns.
 */
import { computed } from 'vue'
import { type Chat, type ChatKind, chatThing, deleteChat, getChats, turnChatPin } from '@/api/chats'
import { markOf, takeOut } from '@/api/memory'
import { isGoneFrom, readAs } from '@/common/reply'
import { useSubmit } from '@/common/submit'

/** Deletes a chat from one's own list. */
export function useChatRemoval(kind: ChatKind) {
  const remove = useSubmit(
    ({ send }, id: number) =>
      send<unknown>(() => deleteChat(kind, id), {
        refused: '没有删除成功，请重试',
        // The list itself is the proof: the deletion counts as done when the id is missing from
        // the rows of `getChats`.
        isDone: () =>
          isGoneFrom(
            readAs(getChats(kind), ({ rows }) => rows),
            id,
          ),
      }),
    { lastOf: (id) => id },
  )
  return ({ id }: Chat) => takeOut([chatThing(id)], remove(id))
}

/** What a swipe over a chat offers: to pin it, and to delete it. */
export function useChatButtons(kind: ChatKind, { id }: Chat, changed: () => void, remove: () => void) {
  const isPinned = computed(() => markOf('pin', chatThing(id)).on)

  async function pin() {
    await turnChatPin(kind, id)
    // Waits for the pin to be turned; if `turnChatPin` rejects, `changed` isn't called.
    changed()
  }

  const buttons = computed(() => [
    { label: isPinned.value ? '取消\n置顶' : '置顶', run: pin },
    { label: '删除', danger: true, run: remove },
  ])
  return { isPinned, buttons }
}
