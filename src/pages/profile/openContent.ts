import { contentKinds } from '@/api/content'
import { itemKinds } from '@/api/items'
import type { ListedItem } from '@/api/collections'
import { isVideo } from '@/components/community/media'
import { type ItemPageKind, openItem, openVideo } from '@/components/links'

import { open } from '@/platform/navigation'

interface Opening {
  /** The row, for a list that wants to hear what happens to the item. */
  row?: number
  /** A seeding post that begins with a video opens its article all the same. */
  readsSeeding?: boolean
  /** Atlas entries get their row too, and teaching articles open. */
  collected?: boolean
}

/** Opens a circle item or a question from a card: the video that it begins with, or the page for its kind. */
export function openListedItem(
  item: Pick<ListedItem, 'id' | 'kind' | 'media'>,
  { row, readsSeeding, collected }: Opening = {},
) {
  const [first] = item.media ?? []
  const { seeding, atlas, article } = itemKinds
  if (isVideo(first) && item.kind !== atlas && !(readsSeeding && item.kind === seeding))
    openVideo(first.url, { kind: contentKinds.circleItem, id: item.id }, false)
  else if (item.kind === atlas)
    open('/pages/salon/pet_Atlas/atlas_article/atlas_article', { id: item.id, index: collected ? row : undefined })
  else if (item.kind !== article) openItem(item.id, (item.kind - 1) as ItemPageKind, row)
  else if (collected) open('/pages/salon/StudyMain/StudyMain', { mainId: item.id, index: row })
}
