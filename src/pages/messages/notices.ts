import { contentOf } from '@/api/items'
import { getNotices, isNoticeDeleted, markNoticeRead, type Notice, type PostNotice } from '@/api/notices'
import { usePagedList } from '@/common/pagedList'
import { isVideo } from '@/components/community/media'
import { pages } from '@/components/pages'
import { toast } from '@/platform/dialogs'
import { onReachBottom, open } from '@/platform/navigation'
import type { NoticeList } from '@/rules/messageKinds'

/** Notices, newest first. The list asks on at its end, whatever came before. */
export function useNoticeList<Row>(load: Parameters<typeof usePagedList<Row>>[0], hides?: (row: Row) => boolean) {
  const list = usePagedList<Row>(load, { endless: true, hides })
  list.reload()
  onReachBottom(list.more)
  return list
}

/** Those of one kind, which are read one by one. */
export function useNotices(kind: NoticeList) {
  const list = useNoticeList((page) => getNotices(kind, page), isNoticeDeleted)

  /** A question stays unread until it is answered. */
  async function read(notice: Notice) {
    if (notice.isQuestion) return
    if ((await markNoticeRead(notice.id).outcome).end === 'done') notice.isRead = true
  }

  return { list, read }
}

/** Leads to where somebody has commented, liked or collected. */
export function openPostOf({ post, medium }: PostNotice) {
  if (!post) return
  const { kind, id, isGone } = post
  if (isGone) toast('该帖子已被删除', { duration: 2000 })
  else if (kind === 'vote') open(pages.vote)
  else if (kind === 'advice') open(pages.advice(id))
  else if (isVideo(medium)) open(pages.video(medium.url, contentOf({ kind, id })))
  else if (kind === 'post') open(pages.post(id))
  else open(pages.item({ id, kind }))
}
