import { contentKinds, type Medium } from '@/api/content'
import { isVideo } from '@/components/community/media'
import { openPost, openVideo } from '@/components/links'
import { openListedItem } from './openContent'

/** Opens what the reader once answered or read: a video where it begins with one, else its own page. */
export function openVisited(visited: { id: number; circleTypeId?: number }, row: number, first?: Medium) {
  const { id, circleTypeId: kind } = visited
  if (isVideo(first)) openVideo(first!.url, { kind: kind ? contentKinds.circleItem : contentKinds.post, id }, false)
  // A post gets no row: the flag that tells of its deletion is read by other lists.
  else if (!kind) openPost(id)
  else openListedItem({ id, kind, media: [] }, { row, collected: true })
}
