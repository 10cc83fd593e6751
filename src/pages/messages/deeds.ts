import { usePagedList } from '@/common/pagedList'
import { contentKinds } from '@/api/content'
import { itemKinds } from '@/api/items'
import type { PostDeed } from '@/api/notices'
import { openItem, openPost, openVideo } from '@/components/links'
import { toast } from '@/platform/dialogs'
import { onReachBottom } from '@/platform/navigation'

/** What others did, newest first. The list asks on at its end, whatever came before. */
export function useDeeds<Row>(load: Parameters<typeof usePagedList<Row>>[0]) {
  const list = usePagedList<Row>(load, { endless: true })
  list.reload()
  onReachBottom(list.more)
  return list
}

const readers: Record<number, (deed: PostDeed) => void> = {
  [contentKinds.circleItem]: ({ circleId, circleType = 1 }) =>
    openItem({ id: circleId, kind: itemKinds[circleType - 1] }),
  [contentKinds.post]: ({ circleId }) => openPost(circleId),
  [contentKinds.atlasEntry]: ({ circleId }) => openItem({ id: circleId, kind: 'atlas' }),
  [contentKinds.teaching]: ({ circleId }) => openItem({ id: circleId, kind: 'article' }),
}

/** Leads to the post that somebody commented on, liked or collected. */
export function openDeed(deed: PostDeed) {
  if (deed.hasDel) return toast('该帖子已被删除', { duration: 2000 })
  const kind = deed.version === contentKinds.post ? contentKinds.post : contentKinds.circleItem
  if (deed.pictureType === 2) openVideo(deed.picture, { kind, id: deed.circleId })
  else readers[deed.version]?.(deed)
}
