import { ref } from 'vue'
import { getPopularEntries } from '@/api/atlas'
import { getBanners } from '@/api/banners'
import { getFestivals } from '@/api/festivals'
import { getHeadlines, getItems, isUnwantedItem, type Item } from '@/api/items'
import { countFollowed } from '@/api/people'
import { getAndKeepNewestPosts, getKeptPosts, getPosts, isUnwantedPost, type PostSort } from '@/api/posts'
import { type PagedList, usePagedList } from '@/common/pagedList'
import { together, useRecord } from '@/common/record'
import { salonColumns } from '@/components/salonColumns'
import type { ItemKind } from '@/rules/itemKinds'

/** Whoever asks for a list once more gets what didn't arrive around it, too. */
const withRecords = <Row>(list: PagedList<Row>, ...records: Parameters<typeof together>[0]): PagedList<Row> => ({
  ...list,
  retry() {
    together(records).load()
    return list.retry()
  },
})

/** The lists of the salon's columns with the order in which they load. */
export function useColumns() {
  const banners = useRecord(getBanners)
  const headlines = useRecord(getHeadlines)
  const festivals = useRecord(getFestivals)
  const entries = useRecord(getPopularEntries)
  /** How many people the reader follows. */
  const followed = useRecord(countFollowed)

  /** How the Show posts are sorted; nothing is chosen at first, and then the newest stand there. */
  const sort = ref<PostSort>()
  const showsNewest = () => sort.value === undefined || sort.value === 'newest'
  /** The very first load isn't kept for the next start. */
  let isStarted = false
  const newestOrSorted = (page: number) =>
    showsNewest() && isStarted ? getAndKeepNewestPosts(page) : getPosts(sort.value, page)
  const show = withRecords(usePagedList(newestOrSorted, { endless: true, hides: isUnwantedPost }), banners)
  const useItems = (kind: ItemKind, pageSize = 6) =>
    usePagedList((pageNo) => getItems(kind, { pageNo, pageSize }), { hides: isUnwantedItem })
  const news = withRecords(useItems('news'), headlines)
  const seeding = useItems('seeding')
  const help = useItems('question')
  const articles = withRecords(
    usePagedList(() => getItems('article', { pageSize: 8 })),
    festivals,
    entries,
  )
  const itemLists: Record<number, PagedList<Item>> = { 1: news, 2: seeding, 4: help }

  function reloadShow() {
    isStarted = true
    return show.restart()
  }

  function sortShow(chosen?: PostSort) {
    if (!chosen || chosen === sort.value) return
    sort.value = chosen
    reloadShow()
    if (chosen === 'followed') followed.load()
  }

  async function start() {
    banners.load()
    festivals.load()
    entries.load()
    show.rows.value = getKeptPosts()
    const showArrived = show.reload()
    if (!show.rows.value.length) await showArrived
    await news.reload()
    headlines.load()
    await seeding.reload()
    await help.reload()
    await articles.reload()
  }

  /** What stands around a column's list comes anew with it. */
  function refresh(column: number) {
    if (column === salonColumns.show) {
      banners.load()
      return reloadShow()
    }
    if (column === salonColumns.news) headlines.load()
    if (column === salonColumns.research) {
      festivals.load()
      entries.load()
    }
    return (itemLists[column] ?? articles).reload()
  }

  return {
    sort,
    show,
    news,
    seeding,
    help,
    articles,
    itemLists,
    banners,
    headlines,
    festivals,
    entries,
    followed,
    showsNewest,
    sortShow,
    start,
    refresh,
  }
}

export type Columns = ReturnType<typeof useColumns>
