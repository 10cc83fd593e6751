import { contentOf } from '@/api/items'
import { noteStale, takeOut } from '@/api/memory'
import {
  deleteNotice,
  getNotices,
  isNoticeDeleted,
  markNoticeRead,
  type Notice,
  noticeThing,
  type PostNotice,
} from '@/api/notices'
import { usePagedList } from '@/common/pagedList'
import { answered, askOn } from '@/common/reply'
import { useSubmit } from '@/common/submit'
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

/** Those of one kind, which are read and deleted one by one. */
export function useNotices(kind: NoticeList) {
  const list = useNoticeList((page) => getNotices(kind, page), isNoticeDeleted)

  const remove = useSubmit(
    async ({ send }, id: number) => {
      const erase = () => deleteNotice(id)
      const gone = () => answered(true)
      // Whether the service takes it once more or not, the notice is gone then.
      await send<unknown>(erase, {
        refused: '没有删除成功，请重试',
        isDone: () => askOn<unknown, unknown>(erase(), gone, gone),
      })
      noteStale('unread')
      // Pages that were read meanwhile still counted it.
      list.renew()
    },
    { lastOf: (id) => id },
  )

  /** A question stays unread until it is answered. */
  async function read(notice: Notice) {
    if (notice.isQuestion) return
    if ((await markNoticeRead(notice.id).outcome).end === 'done') notice.isRead = true
  }

  return { list, read, remove: ({ id }: Notice) => takeOut([noticeThing(id)], remove(id)) }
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
