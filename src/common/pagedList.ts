import { computed, ref } from 'vue'
import { networkError, type Reply } from './ajax'

export interface PagedReply<Row> {
  /** The rows stand under the one or the other name. */
  data?: Row[]
  date?: Row[]
  page?: { totalPage: number; totalNum?: number }
}

/**
 * A list that the service gives page by page. `load` asks for one page of what is chosen by then; the late reply to an
 * earlier choice is dropped. An `endless` list asks for more whenever its end is reached, whatever came before.
 */
export function usePagedList<Row>(load: (page: number) => Reply<PagedReply<Row>>, { endless = false } = {}) {
  const rows = ref<Row[]>([])
  const total = ref<number>()
  const loading = ref(false)
  const finished = ref(false)
  const failed = ref(false)
  const empty = computed(() => !rows.value.length && !loading.value && !failed.value)
  let latest: Reply<PagedReply<Row>>
  let page = 0

  async function ask(number: number) {
    const reply = load(number)
    latest = reply
    loading.value = true
    failed.value = false
    reply.then(
      (answer) => {
        if (latest !== reply) return
        const fresh = (answer.data ?? answer.date ?? []) as typeof rows.value
        if (number === 1) rows.value = fresh
        else rows.value.push(...fresh)
        page = number
        total.value = answer.page?.totalNum
        finished.value = !endless && number >= (answer.page?.totalPage ?? 0)
      },
      () => console.info(networkError),
    )
    const accepted = await reply.ended
    if (latest !== reply) return
    loading.value = false
    failed.value = !accepted
  }

  /** Loads the first page; what is shown stays until it arrives. */
  const reload = () => ask(1)

  /** Another choice: empties the list and loads its first page. */
  function restart() {
    rows.value = []
    total.value = undefined
    finished.value = false
    return ask(1)
  }

  async function more() {
    if (!loading.value && !finished.value) await ask(page + 1)
  }

  return { rows, total, loading, finished, failed, empty, reload, restart, more }
}
