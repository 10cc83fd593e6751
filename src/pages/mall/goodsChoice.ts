import { computed, ref, watch } from 'vue'
import { getGoodsKinds, type GoodsChoice, type GoodsKind, type GoodsSort, type GoodsSummary } from '@/api/goods'
import { usePagedList } from '@/common/pagedList'
import { debounce, forgetDebounced } from '@/common/rateLimit'
import type { ListPage } from '@/common/read'
import { useRecord } from '@/common/record'
import type { Reply } from '@/common/reply'
import { onShow } from '@/platform/navigation'
import { settings } from '@/platform/settings'

export const allKinds: GoodsKind = {
  id: 0,
  name: '全部',
  picture: `${settings.contentStore}pictures/dog-face_cat-face-1x1.png`,
}

/** What a store lists: goods of a kind, in an order, that match a word. Each new choice begins at the first page. */
export function useGoodsChoice(
  ask: (choice: GoodsChoice) => Reply<ListPage<GoodsSummary>>,
  { endless = false, searches = () => {} } = {},
) {
  const known = useRecord(getGoodsKinds)
  const kinds = computed(() => (known.data.value ? [allKinds, ...known.data.value] : []))
  const kind = ref(allKinds)
  const sort = ref<GoodsSort>('mixed')
  const term = ref('')
  const list = usePagedList((page) => ask({ sort: sort.value, kind: kind.value.id, words: term.value, page }), {
    endless,
  })

  /** Another choice. It takes along what was just typed: the search that is due would fall back to all kinds. */
  function restart() {
    forgetDebounced()
    list.restart()
  }

  function sortBy(order: GoodsSort) {
    sort.value = order
    restart()
  }

  function search() {
    kind.value = allKinds
    list.restart()
    searches()
  }

  /** Not at every letter; a wait of 0 also forgets the search that is due. */
  const searchSoon = (wait = 500) => debounce(search, wait)

  watch(term, () => searchSoon())
  onShow(() => void (known.data.value || known.load()))
  list.reload()

  return { known, kinds, kind, sort, term, list, sortBy, restart, searchSoon }
}

const groups = [
  { name: '吃的', starts: '猫犬' },
  { name: '健康', starts: '驱湿健' },
  { name: '日用', starts: '用洗' },
]

/** The kinds by what they are for, which their first character tells. One that begins otherwise is in no group. */
export const groupKinds = (kinds: GoodsKind[]) =>
  groups.map(({ name, starts }) => ({
    name,
    kinds: kinds.filter((kind) => [...starts].some((start) => kind.name.startsWith(start))),
  }))
