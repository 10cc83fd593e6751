import { computed } from 'vue'
import { findDeletedItem } from '@/api/collections'
import { deleteItem, getItem, itemContent } from '@/api/items'
import { whenStale } from '@/api/memory'
import { useRecord } from '@/common/record'
import { answered, askOn, ifGone } from '@/common/reply'
import { isMe } from '@/common/session'
import { useSubmit } from '@/common/submit'
import { useEditing } from '@/components/community/editing'
import { confirm } from '@/platform/dialogs'
import { back } from '@/platform/navigation'
import { usePage } from '@/platform/navigation/page'
import { type ItemKind, itemKinds } from '@/rules/itemKinds'
import { type Cents, money } from '@/rules/money'

/** A circle item on its own page. */
export function useItem() {
  const { id = '', type } = usePage().query
  /** The number of the layout is that of the kind, less 1. */
  const kind: ItemKind = type ? (itemKinds[Number(type)] ?? 'article') : 'news'
  const { data: item, missing, load, change } = useRecord(() => getItem(id, kind))

  const content = itemContent(id)
  const isMine = computed(() => isMe(item.value?.author?.userId))

  // Its author may come back before what he has changed is saved.
  whenStale('anything', load, { everyShow: true })

  /** The bounty that comes back with a question. Another phone may have taken an answer since this page was loaded. */
  const findReturned = () =>
    askOn(
      kind === 'question' ? getItem(id, kind) : answered(undefined),
      (question) => answered(question && !question.isSolved ? question.bounty : 0),
      ifGone(
        () => findDeletedItem(id),
        () => answered(0),
      ),
    )

  const remove = useSubmit(async ({ read, send, leave }, promised: Cents) => {
    if ((await read(findReturned)) !== promised) return leave(askToRemove)
    await send<unknown>(() => deleteItem(id), {
      thing: `item ${id}`,
      refused: '没有删除成功，请重试',
      isGone: () => findDeletedItem(id),
    })
    leave(back)
  })

  const askToRemove = useSubmit(async ({ read, leave }) => {
    const bounty = await read(findReturned)
    const returned = bounty ? `悬赏的${money(bounty, { short: true })}个罐头会退回给你。` : ''
    const content = `${returned}确定删除这篇内容吗？`
    await leave(() => void confirm({ content, confirmText: '删除', action: () => remove(bounty) }))
  })

  const openEditor = useEditing()
  const edit = () => openEditor(kind, { id, park: item.value!.park })

  return { id, kind, item, missing, load, change, content, isMine, askToRemove, edit }
}

export type ItemState = ReturnType<typeof useItem>
