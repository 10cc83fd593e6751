import type { Medium } from '@/api/content'
import type { Item } from '@/api/items'
import { plainText } from '@/common/plainText'
import type { ItemKind } from '@/rules/itemKinds'
import { isVideo } from './media'

/** These come from the editors, or belong to everybody: their cards name no author. */
const withoutAuthor: ItemKind[] = ['article', 'atlas']

/** What the card of an item shows. In a search its words and its day count, not who wrote it. */
export function layOut(item: Item, isFound: boolean) {
  const { kind, cover, comments } = item
  const isQuestion = kind === 'question'
  /** It tells when it was written, and of its comments only where there are some. */
  const isPlain = isFound || kind === 'article'
  const hasAuthor = isFound ? isQuestion : !withoutAuthor.includes(kind)
  const media: Medium[] = kind === 'atlas' && cover ? [{ kind: 'picture', url: cover }] : item.media
  // Among what was found, news with a whole row of pictures shows none of them.
  const isBare = isFound && kind === 'news' && media.length > 2
  const shown = media.slice(0, isBare ? 0 : isVideo(media[0]) ? 1 : 3)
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
    label: isPlain || isQuestion ? '' : item.labels[0],
    time: isFound ? item.day : item.time,
    hasComments: !isPlain || isQuestion || comments > 0,
    commentWord: isQuestion ? '回答' : isPlain ? '评论' : '',
  }
}
