import { usePagedList } from '@/common/pagedList'
import { readAs } from '@/common/reply'
import { onReachBottom } from '@/platform/navigation'
import { getNotices, markNoticeRead, type Notice, type NoticeKind, noticePageSize } from '@/api/notices'

/** The notices of one kind. The list asks on at its end, whatever came before. */
export function useNotices(kind: NoticeKind) {
  let removed = 0
  const list = usePagedList<Notice>(
    (page) => {
      // Each deleted notice has moved the later ones forward, some of them on to a page that was read before.
      const moved = Math.ceil(removed / noticePageSize)
      return readAs(getNotices(kind, Math.max(1, page - moved)), ({ rows, pages }) => ({
        rows,
        pages: pages && pages + moved,
      }))
    },
    { endless: true },
  )
  const { rows } = list
  list.reload()
  onReachBottom(list.more)

  /** A question stays unread until it is answered. */
  async function read(notice: Notice) {
    if (notice.isQuestion) return
    if ((await markNoticeRead(notice.id).outcome).end === 'done') notice.isRead = true
  }

  function drop({ id }: Notice) {
    rows.value = rows.value.filter((notice) => notice.id !== id)
    removed++
  }

  return { list, read, drop }
}
