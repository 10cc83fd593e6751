import { computed } from 'vue'
import { deleteItem, findDeletedItem, getItem, itemContent, type ItemKind, itemKinds } from '@/api/items'
import { useRecord } from '@/common/record'
import { useSubmit } from '@/common/submit'
import { isMe, openEditor } from '@/components/links'
import { confirm } from '@/platform/dialogs'
import { back, onShow, setTitle } from '@/platform/navigation'
import { usePage } from '@/platform/navigation/page'
import { settings } from '@/platform/settings'

/** A circle item on its own page. */
export function useItem() {
  const { id = '', type } = usePage().query
  /** The number of the layout is that of the kind, less 1. */
  const kind: ItemKind = type ? (itemKinds[Number(type)] ?? 'article') : 'news'
  const { data: item, missing, load, change } = useRecord(() => getItem(id))

  const content = itemContent(id)
  const isMine = computed(() => isMe(item.value?.author?.userId))

  onShow(async () => {
    await load()
    if (item.value && settings.buildKind === 'h5') setTitle(item.value.title)
  })

  const remove = useSubmit(async ({ send, leave }) => {
    const refused = '没有删除成功，请重试'
    await send<unknown>(() => deleteItem(id), { refused, isDone: () => findDeletedItem(id) })
    leave(back)
  })
  const askToRemove = () => confirm({ content: '确定删除这篇内容吗？', confirmText: '删除', action: () => remove() })

  const edit = () => openEditor(kind, { id, park: item.value!.park })

  const link = `/pages_mine/article/article?${new URLSearchParams({ id, type: String(itemKinds.indexOf(kind)) })}`

  return { id, kind, item, missing, load, change, content, isMine, link, askToRemove, edit }
}

export type ItemState = ReturnType<typeof useItem>
