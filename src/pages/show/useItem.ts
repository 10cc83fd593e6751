import { computed, ref } from 'vue'
import { events } from '@/common/events'
import { oneAtATime } from '@/common/oneAtATime'
import { useRecord } from '@/common/record'
import { contentKinds } from '@/api/content'
import { deleteItem, getItem } from '@/api/items'
import { useCollectionChange } from '@/components/community/collectionChange'
import { tellDeleted } from '@/components/community/deleted'
import { isMe } from '@/components/links'
import { confirm } from '@/platform/dialogs'
import { back, onLoad, onShow, open, setTitle } from '@/platform/navigation'
import { settings } from '@/platform/settings'

/** A circle item on its own page, with what the page tells the list that opened it. */
export function useItem() {
  const id = ref('')
  const kind = ref('')
  /** The row in the list that opened the page, if it has one. */
  const row = ref<string>()
  const { data: item, missing, load, change } = useRecord(() => getItem(id.value))
  /** Whether the reader liked the item when the page opened. */
  let likedBefore: boolean | undefined

  const content = computed(() => ({ kind: contentKinds.circleItem, id: id.value }))
  const isMine = computed(() => isMe(item.value?.user.userId))

  useCollectionChange(item)
  onLoad((query) => {
    id.value = query.id
    kind.value = query.type || '1'
    row.value = query.index
  })
  onShow(async () => {
    if (!(await load()) || !item.value) return
    likedBefore ??= Boolean(item.value.checkGive)
    if (settings.buildKind === 'h5') setTitle(item.value.titleName)
  })

  /** The page's own way back, which alone tells the list of a changed like and of new comments. */
  function leave(thread: { total: number; hasNewComment: boolean } | null) {
    if (row.value && item.value && thread) {
      const { checkGive, giveTotal } = item.value
      const isChanged = thread.hasNewComment || Boolean(checkGive) !== likedBefore
      if (isChanged) events.emit('checkGive', Number(checkGive), giveTotal, row.value, thread.total, id.value)
    }
    back()
  }

  const remove = oneAtATime(async (step) => {
    if (!(await confirm({ content: '确定删除这篇内容吗？', confirmText: '删除' }))) return
    await step(deleteItem(id.value))
    tellDeleted('deletCircle', row.value, id.value)
    back()
  })

  function edit() {
    const { circleSonId, circleSonName } = item.value!
    const park = kind.value === '0' && circleSonId ? { sonId: circleSonId, sonName: circleSonName } : {}
    open('/pages/share/post/post', { postType: 1, type: kind.value, id: id.value, ...park })
  }

  const link = computed(
    () =>
      `/pages_mine/article/article?${new URLSearchParams({ id: id.value, index: row.value ?? '', type: kind.value })}`,
  )

  return { id, kind, item, missing, load, change, content, isMine, link, leave, remove, edit }
}

export type ItemState = ReturnType<typeof useItem>
