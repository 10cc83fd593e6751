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

/** Leads to the post that somebody commented on, liked or collected. */
export function openDeed({ post, medium }: PostDeed) {
  if (post?.isGone) toast('该帖子已被删除', { duration: 2000 })
  else if (post && isVideo(medium)) open(pages.video(medium.url, contentOf(post)))
  else if (post?.kind === 'post') open(pages.post(post.id))
  else if (post) open(pages.item({ id: post.id, kind: post.kind }))
}
