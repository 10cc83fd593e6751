import type { Medium } from '@/api/content'
import { type Item, itemContent } from '@/api/items'
import { openItem, openVideo } from '@/components/links'
import { isVideo } from './media'

/** Opens a circle item from its card: the video that it begins with, or its own page. */
export function openContent(
  { id, kind, media }: Pick<Item, 'id' | 'kind'> & { media: Medium[] },
  { reads = false } = {},
) {
  const [first] = media
  // An atlas entry is read, whatever it begins with.
  if (isVideo(first) && kind !== 'atlas' && !reads) openVideo(first.url, itemContent(id))
  else openItem({ id, kind })
}
