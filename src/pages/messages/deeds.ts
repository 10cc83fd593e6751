import { contentOf } from '@/api/items'
import type { PostDeed } from '@/api/notices'
import { usePagedList } from '@/common/pagedList'
import { isVideo } from '@/components/community/media'
import { pages } from '@/components/pages'
import { toast } from '@/platform/dialogs'
import { onReachBottom, open } from '@/platform/navigation'

/** What others did, newest first. The list asks on at its end, whatever came before. */
export function useDeeds<Row>(load: Parameters<typeof usePagedList<Row>>[0]) {
  const list = usePagedList<Row>(load, { endless: true })
  list.reload()
  onReachBottom(list.more)
  return list
}

/** Leads to where somebody has commented, liked or collected. */
export function openDeed({ post, medium }: PostDeed) {
  if (!post) return
  const { kind, id, isGone } = post
  if (isGone) toast('该帖子已被删除', { duration: 2000 })
  else if (kind === 'vote') open(pages.vote)
  else if (kind === 'advice') open(pages.advice(id))
  else if (isVideo(medium)) open(pages.video(medium.url, contentOf({ kind, id })))
  else if (kind === 'post') open(pages.post(id))
  else open(pages.item({ id, kind }))
}
