import { ref } from 'vue'
import { type PagedList, usePagedList } from '@/common/pagedList'
import { storage } from '@/common/storage'
import { type PostRow, getPosts, postSorts } from '@/api/posts'
import { countFollowed } from '@/api/people'
import { getItems, getHeadlines, type ItemRow, itemKinds } from '@/api/items'

/** The columns by their place in the pager. */
export const columns = { show: 0, news: 1, seeding: 2, research: 3, help: 4 } as const

/** The rows kept from the last start. A text that can't be read counts as none. */
function readCache(): PostRow[] {
  try {
    const rows: unknown = JSON.parse(storage.get('showList') ?? '[]')
    return Array.isArray(rows) ? rows : []
  } catch {
    return []
  }
}

/** The lists of the salon's columns with the order in which they load. */
export function useColumns() {
  /** How the Show posts are sorted; nothing is chosen at first, and then the newest stand there. */
  const sort = ref<number>()
  const show = usePagedList((page) => getPosts(sort.value ?? postSorts.newest, page), { endless: true })
  const news = usePagedList((pageNo) => getItems(itemKinds.news, { pageNo }))
  const seeding = usePagedList((pageNo) => getItems(itemKinds.seeding, { pageNo }))
  const help = usePagedList((pageNo) => getItems(itemKinds.question, { pageNo }))
  const articles = usePagedList(() => getItems(itemKinds.article, { pageSize: 8 }))
  const itemLists: Record<number, PagedList<ItemRow>> = { 1: news, 2: seeding, 4: help }
  const headlines = ref<ItemRow[]>([])
  /** How many people the reader follows, once that is known. */
  const followed = ref<number>()

  const showsNewest = () => sort.value === undefined || sort.value === postSorts.newest

  async function reloadShow() {
    const arrived = await show.restart()
    if (arrived && showsNewest()) storage.set('showList', JSON.stringify(show.rows.value.slice(0, 5)))
  }

  async function sortShow(chosen: number) {
    if (chosen === sort.value) return
    sort.value = chosen
    reloadShow()
    if (chosen !== postSorts.followed) return
    const { page } = await countFollowed()
    followed.value = page?.totalNum ?? 0
  }

  async function start() {
    show.rows.value = readCache()
    const showArrived = show.reload()
    if (!show.rows.value.length) await showArrived
    if (await news.reload())
      getHeadlines().then(
        (rows) => (headlines.value = rows),
        () => {},
      )
    await seeding.reload()
    await help.reload()
    await articles.reload()
  }

  /** Puts the newest item of a column on top, where somebody has just published it. One known already was changed. */
  async function showNewItem(column: number) {
    const list = itemLists[column]
    if (!list) return
    const { data = [] } = await getItems(column + 1, { pageSize: 1 })
    const isKnown = data.some(({ id }) => list.rows.value.some((row) => row.id === id))
    if (isKnown) await list.reload()
    else list.rows.value = [...data, ...list.rows.value]
  }

  function refresh(column: number) {
    if (column === columns.show) reloadShow()
    else (itemLists[column] ?? articles).reload()
  }

  return {
    sort,
    show,
    news,
    seeding,
    help,
    articles,
    itemLists,
    headlines,
    followed,
    showsNewest,
    sortShow,
    start,
    showNewItem,
    refresh,
  }
}

export type Columns = ReturnType<typeof useColumns>
