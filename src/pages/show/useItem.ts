/*
 * Holds the state and actions of a circle item's page: it reads the id and kind from the address,
 * loads the item, and offers deleting and editing. The record is loaded again when remembered data
 * grows stale, also on later shows.
 */
import { computed } from 'vue'
import { findDeletedItem } from '@/api/collections'
import { deleteItem, getItem, itemContent } from '@/api/items'
import { whenStale } from '@/api/memory'
import { useRecord } from '@/common/record'
import { isMe } from '@/common/session'
import { useSubmit } from '@/common/submit'
import { pages } from '@/components/pages'
import { confirm } from '@/platform/dialogs'
import { back, open } from '@/platform/navigation'
import { usePage } from '@/platform/navigation/page'
import { type ItemKind, itemKinds } from '@/rules/itemKinds'

/** A circle item on its own page. */
export function useItem() {
  // Without `type` the item counts as news; a number that `itemKinds` lacks makes it an article.
  const { id = '', type } = usePage().query
  /** The number of the layout is that of the kind, less 1. */
  const kind: ItemKind = type ? (itemKinds[Number(type)] ?? 'article') : 'news'
  const { data: item, missing, load, change } = useRecord(() => getItem(id, kind))

  const content = itemContent(id)
  const isMine = computed(() => isMe(item.value?.author?.userId))

  // Its author may come back before what he has changed is saved.
  whenStale('anything', load, { everyShow: true })

  const remove = useSubmit(async ({ send, leave }) => {
    await send<unknown>(() => deleteItem(id), {
      thing: `item ${id}`,
      refused: '没有删除成功，请重试',
      // Where the answer is lost, the deletion can be recognised by its result.
      isGone: () => findDeletedItem(id),
    })
    // Reached only once `send` has succeeded, so a refusal leaves the page open.
    leave(back)
  })
  const askToRemove = () => confirm({ content: '确定删除这篇内容吗？', confirmText: '删除', action: () => remove() })

  // Needs a loaded item, whose park is read at the tap.
  const edit = () => open(pages.postEditor(kind, { id, park: item.value!.park }))

  return { id, kind, item, missing, load, change, content, isMine, askToRemove, edit }
}

export type ItemState = ReturnType<typeof useItem>
