import { getItemsOf, getPostsOf, getQuestionsOf } from '@/api/collections'
import { type Item, itemContent } from '@/api/items'
import { isDeleted } from '@/api/memory'
import type { Person } from '@/api/people'
import { type Post, postContent } from '@/api/posts'
import { usePagedList } from '@/common/pagedList'
import type { ListPage } from '@/common/read'
import type { Reply } from '@/common/reply'

const preview = 3
const full = 10

/** Begins with a few rows. Who reaches their end gets the first whole page in their place, then page by page. */
function usePreviewedList<Row>(
  ask: (asked: { pageNo: number; pageSize: number }) => Reply<ListPage<Row>>,
  hides: (row: Row) => boolean,
) {
  let pageSize = preview
  const list = usePagedList((pageNo) => ask({ pageNo, pageSize }), { hides })

  function restart() {
    pageSize = preview
    return list.restart()
  }

  function more() {
    if (pageSize === full || list.loading.value || list.finished.value) return list.more()
    pageSize = full
    list.reload()
  }

  return { ...list, restart, more }
}

const isDeletedPost = ({ id }: Post) => isDeleted(postContent(id))
const isDeletedItem = ({ id }: Item) => isDeleted(itemContent(id))

/** What somebody wrote, in three lists: Show posts, circle items, help questions. Without `otherId` the reader's own. */
export function useContentLists(author: () => Person, otherId?: () => string) {
  const whose = () => (otherId ? { otherId: otherId() } : {})
  return {
    posts: usePreviewedList((asked) => getPostsOf({ ...asked, ...whose() }, author), isDeletedPost),
    items: otherId
      ? usePagedList((pageNo) => getItemsOf({ pageNo, pageSize: full, ...whose() }), { hides: isDeletedItem })
      : usePreviewedList(getItemsOf, isDeletedItem),
    questions: usePreviewedList((asked) => getQuestionsOf({ ...asked, ...whose() }), isDeletedItem),
  }
}

export type ContentLists = ReturnType<typeof useContentLists>
