import type { Reply } from '@/common/ajax'
import { type PagedReply, usePagedList } from '@/common/pagedList'
import type { UserBrief } from '@/api/people'
import { getItemsOf, getQuestionsOf, getPostsOf, type ListedItem, type ListedPost } from '@/api/collections'

const preview = 3
const full = 10

/** Begins with a few rows. Who reaches their end gets the first whole page in their place, then page by page. */
function usePreviewedList<Row>(ask: (asked: { pageNo: number; pageSize: number }) => Reply<PagedReply<Row>>) {
  let pageSize = preview
  const list = usePagedList((pageNo) => ask({ pageNo, pageSize }))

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

/** What somebody wrote, in three lists: Show posts, circle items, help questions. Without `otherId` the reader's own. */
export function useContentLists(author: () => UserBrief, otherId?: () => string) {
  const whose = () => (otherId ? { otherId: otherId() } : {})
  return {
    posts: usePreviewedList<ListedPost>((asked) => getPostsOf({ ...asked, ...whose() }, author)),
    items: otherId
      ? usePagedList<ListedItem>((pageNo) => getItemsOf({ pageNo, pageSize: full, ...whose() }))
      : usePreviewedList<ListedItem>(getItemsOf),
    questions: usePreviewedList<ListedItem>((asked) => getQuestionsOf({ ...asked, ...whose() })),
  }
}

export type ContentLists = ReturnType<typeof useContentLists>
