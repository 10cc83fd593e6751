import { usePagedList } from '@/common/pagedList'
import { onReachBottom } from '@/platform/navigation'
import { deleteMessage, getAppMessageByType, readPetTree, type ServiceNotice } from './api'

/** The notices of one kind. The list asks on at its end, whatever came before. */
export function useNotices(kind: number) {
  const list = usePagedList<ServiceNotice>((page) => getAppMessageByType(kind, page), { endless: true })
  const { rows } = list
  list.reload()
  onReachBottom(list.more)

  function markRead(id: number) {
    const row = rows.value.find((notice) => notice.id === id)
    if (row) row.status = 2
  }

  /** A question stays unread until it is answered. */
  async function read({ id, choseAgree }: ServiceNotice) {
    if (choseAgree !== 0) return
    await readPetTree(id)
    markRead(id)
  }

  function remove({ id }: ServiceNotice) {
    rows.value = rows.value.filter((notice) => notice.id !== id)
    deleteMessage(id)
  }

  return { list, markRead, read, remove }
}
