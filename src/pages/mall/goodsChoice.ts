import { ref, watch } from 'vue'
import type { Reply } from '@/common/ajax'
import { type PagedReply, usePagedList } from '@/common/pagedList'
import { debounce } from '@/common/rateLimit'
import { onShow } from '@/platform/navigation'
import { settings } from '@/platform/settings'
import { getGoodsKinds, type GoodsChoice, type GoodsKind, type GoodsSort } from '@/api/goods'

export const allKinds: GoodsKind = {
  id: 0,
  name: '全部',
  picture: `${settings.contentStore}pictures/dog-face_cat-face-1x1.png`,
}

/** What a store lists: goods of a kind, in an order, that match a word. Each new choice begins at the first page. */
export function useGoodsChoice<Row>(
  ask: (choice: GoodsChoice) => Reply<PagedReply<Row>>,
  { endless = false, searches = () => {} } = {},
) {
  const kinds = ref<GoodsKind[]>([])
  const kind = ref(allKinds)
  const sort = ref<GoodsSort>(1)
  const term = ref('')
  const list = usePagedList(
    (pageNo) => ask({ state: sort.value, type: kind.value.id, condition: term.value, pageNo }),
    { endless },
  )

  async function askKinds() {
    if (!kinds.value.length) kinds.value = [allKinds, ...(await getGoodsKinds()).data]
  }

  function sortBy(order: GoodsSort) {
    sort.value = order
    list.restart()
  }

  function search() {
    kind.value = allKinds
    list.restart()
    searches()
  }

  /** Not at every letter; a wait of 0 also forgets the search that is due. */
  const searchSoon = (wait = 500) => debounce(search, undefined, wait)

  watch(term, () => searchSoon())
  onShow(askKinds)
  list.reload()

  return { kinds, kind, sort, term, list, sortBy, searchSoon }
}

const groups = [
  { name: '吃的', starts: '猫犬' },
  { name: '健康', starts: '驱湿健' },
  { name: '日用', starts: '用洗' },
]

/** The kinds by what they are for, which their first character tells. */
export const groupKinds = (kinds: GoodsKind[]) =>
  groups.map(({ name, starts }) => ({ name, kinds: kinds.filter((kind) => starts.includes(kind.name[0])) }))
