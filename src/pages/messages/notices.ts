import { getNotices, isNoticeDeleted, markNoticeRead, type Notice, type NoticeKind } from '@/api/notices'
import { usePagedList } from '@/common/pagedList'
import { onReachBottom } from '@/platform/navigation'

/** The notices of one kind. The list asks on at its end, whatever came before. */
export function useNotices(kind: NoticeKind) {
  const list = usePagedList<Notice>((page) => getNotices(kind, page), { endless: true, hides: isNoticeDeleted })
  list.reload()
  onReachBottom(list.more)

  /** A question stays unread until it is answered. */
  async function read(notice: Notice) {
    if (notice.isQuestion) return
    if ((await markNoticeRead(notice.id).outcome).end === 'done') notice.isRead = true
  }

  return { list, read }
}
