import type { Medium } from '@/api/content'
import type { Item, ItemKind } from '@/api/items'
import { plainText } from '@/common/plainText'
import { isVideo } from './media'

/** These come from the editors, or belong to everybody: their cards name no author. */
const withoutAuthor: ItemKind[] = ['news', 'article', 'atlas']

/** What the card of an item shows. In a search its words and its day count, not who wrote it. */
export function layOut(item: Item, isFound: boolean) {
  const { kind, cover, comments } = item
  const isQuestion = kind === 'question'
  const hasAuthor = isFound ? isQuestion : !withoutAuthor.includes(kind)
  const media: Medium[] = kind === 'atlas' && cover ? [{ type: 1, url: cover }] : item.media
  const shown = media.slice(0, isVideo(media[0]) ? 1 : kind === 'news' ? 2 : 3)
  return {
    author: hasAuthor ? item.author : undefined,
    title: kind === 'atlas' ? `图鉴·${item.title}` : item.title,
    // Seeding posts are searched through their whole text.
    text: isFound && kind === 'seeding' ? plainText(item.html) : item.text,
    media,
    shown,
    columns: isQuestion ? 3 : shown.length,
    isSideBySide: kind === 'article' || (isFound && kind === 'seeding'),
    /** At the right of the author. */
    mark: kind === 'seeding' ? item.category : '',
    label: isFound || isQuestion ? '' : kind === 'news' ? item.category : item.labels[0],
    time: isFound ? item.day : item.time,
    hasComments: !isFound || isQuestion || comments > 0,
    commentWord: isQuestion ? '回答' : isFound ? '评论' : '',
  }
}
