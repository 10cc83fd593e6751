import { computed, ref } from 'vue'
import { deleteItem, findDeletedItem, getItem, itemContent, type ItemKind, itemKinds } from '@/api/items'
import { useRecord } from '@/common/record'
import { useSubmit } from '@/common/submit'
import { isMe, openEditor } from '@/components/links'
import { confirm } from '@/platform/dialogs'
import { back, onLoad, onShow, setTitle } from '@/platform/navigation'
import { settings } from '@/platform/settings'

/** A circle item on its own page. */
export function useItem() {
  const id = ref('')
  const kind = ref<ItemKind>('news')
  const { data: item, missing, load, change } = useRecord(() => getItem(id.value))

  const content = computed(() => itemContent(id.value))
  const isMine = computed(() => isMe(item.value?.author?.userId))

  onLoad((query) => {
    id.value = query.id
    // The number of the layout is that of the kind, less 1.
    if (query.type) kind.value = itemKinds[Number(query.type)] ?? 'article'
  })
  onShow(async () => {
    await load()
    if (item.value && settings.buildKind === 'h5') setTitle(item.value.title)
  })

  const remove = useSubmit(async ({ send, leave }) => {
    const refused = '没有删除成功，请重试'
    await send<unknown>(() => deleteItem(id.value), { refused, isDone: () => findDeletedItem(id.value) })
    leave(back)
  })
  const askToRemove = () => confirm({ content: '确定删除这篇内容吗？', confirmText: '删除', action: () => remove() })

  const edit = () => openEditor(kind.value, { id: id.value, park: item.value!.park })

  const link = computed(() => {
    const query = new URLSearchParams({ id: id.value, type: String(itemKinds.indexOf(kind.value)) })
    return `/pages_mine/article/article?${query}`
  })

  return { id, kind, item, missing, load, change, content, isMine, link, askToRemove, edit }
}

export type ItemState = ReturnType<typeof useItem>
