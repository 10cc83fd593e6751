import { usePagedList } from '@/common/pagedList'
import { readAs } from '@/common/readAs'
import { onReachBottom } from '@/platform/navigation'
import { deleteNotice, getNotices, noticePageSize, readTreeRequest, type ServiceNotice } from '@/api/notices'

/** The notices of one kind. The list asks on at its end, whatever came before. */
export function useNotices(kind: number) {
  let removed = 0
  const list = usePagedList<ServiceNotice>(
    (page) => {
      // Each deleted notice has moved the later ones forward, some of them on to a page that was read before.
      const moved = Math.ceil(removed / noticePageSize)
      return readAs(getNotices(kind, Math.max(1, page - moved)), ({ data, page: { totalPage } }) => ({
        data,
        page: { totalPage: totalPage + moved },
      }))
    },
    { endless: true },
  )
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
    await readTreeRequest(id)
    markRead(id)
  }

  function remove({ id }: ServiceNotice) {
    rows.value = rows.value.filter((notice) => notice.id !== id)
    removed++
    deleteNotice(id)
  }

  return { list, markRead, read, remove }
}
