import { computed, type Ref, ref } from 'vue'
import { networkError, type Reply } from './ajax'

export interface PagedReply<Row> {
  /** The rows stand under the one or the other name. */
  data?: Row[]
  date?: Row[]
  page?: { totalPage: number; totalNum?: number }
}

/** Keeps the first of rows that came twice: a new one moves the others on to the next page. */
export function withoutRepeats<Row>(rows: Row[]) {
  const seen = new Set<unknown>()
  return rows.filter((row) => {
    const { id } = row as { id?: unknown }
    return id === undefined || (!seen.has(id) && seen.add(id))
  })
}

/**
 * A list that the service gives page by page. `load` asks for one page of what is chosen by then; the late reply to an
 * earlier choice is dropped. An `endless` list asks for more whenever its end is reached, whatever came before.
 */
export function usePagedList<Row>(load: (page: number) => Reply<PagedReply<Row>>, { endless = false } = {}) {
  const rows = ref([]) as Ref<Row[]>
  const total = ref<number>()
  const loading = ref(false)
  const finished = ref(false)
  const failed = ref(false)
  const empty = computed(() => !rows.value.length && !loading.value && !failed.value)
  let latest: Reply<PagedReply<Row>>
  let asked = 1
  let page = 0

  /** Tells whether the page has arrived. */
  async function ask(number: number) {
    const reply = load(number)
    latest = reply
    asked = number
    loading.value = true
    failed.value = false
    reply.then(
      (answer) => {
        if (latest !== reply) return
        const fresh = answer.data ?? answer.date ?? []
        rows.value = number === 1 ? fresh : withoutRepeats([...rows.value, ...fresh])
        page = number
        total.value = answer.page?.totalNum
        finished.value = answer.page ? number >= answer.page.totalPage : !fresh.length
      },
      () => console.info(networkError),
    )
    const accepted = await reply.ended
    if (latest !== reply) return false
    loading.value = false
    failed.value = !accepted
    return accepted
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
    if (!loading.value && (endless || !finished.value)) await ask(page + 1)
  }

  /** Asks once more for the page that didn't arrive. */
  const retry = () => ask(asked)

  return { rows, total, loading, finished, failed, empty, reload, restart, more, retry }
}

export type PagedList<Row = unknown> = ReturnType<typeof usePagedList<Row>>
