import type { Medium } from '@/api/content'
import { type Item, itemContent } from '@/api/items'
import { pages } from '@/components/pages'
import { open } from '@/platform/navigation'
import { isVideo } from './media'

/** Opens a circle item from its card: the video that it begins with, or its own page. */
export function openContent(
  { id, kind, media }: Pick<Item, 'id' | 'kind'> & { media: Medium[] },
  { reads = false } = {},
) {
  const [first] = media
  // An atlas entry is read, whatever it begins with.
  if (isVideo(first) && kind !== 'atlas' && !reads) open(pages.video(first.url, itemContent(id)))
  else open(pages.item({ id, kind }))
}
