import { type Ref, ref } from 'vue'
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
 * earlier choice is dropped. An `endless` list asks for the next page whenever its end is reached, whatever came before
 * or is still to come.
 */
export function usePagedList<Row>(load: (page: number) => Reply<PagedReply<Row>>, { endless = false } = {}) {
  const rows = ref([]) as Ref<Row[]>
  const total = ref<number>()
  const loading = ref(false)
  const finished = ref(false)
  const failed = ref(false)
  /** The page last asked for. */
  let asked = 0
  let latest: Reply<PagedReply<Row>> | undefined
  /** The first page of what is chosen now. */
  let first: Reply<PagedReply<Row>> | undefined

  /** Tells whether the page has arrived. */
  async function ask(page: number) {
    const reply = load(page)
    if (page === 1) first = reply
    const start = first
    latest = reply
    asked = page
    loading.value = true
    failed.value = false
    reply.then(
      (answer) => {
        if (first !== start) return
        const fresh = answer.data ?? answer.date ?? []
        rows.value = page === 1 ? fresh : withoutRepeats([...rows.value, ...fresh])
        total.value = answer.page?.totalNum
        finished.value = answer.page ? asked >= answer.page.totalPage : !fresh.length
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

  /** Forgets the rows until they are asked for. */
  function clear() {
    rows.value = []
    total.value = undefined
    loading.value = finished.value = failed.value = false
    first = latest = undefined
    asked = 0
  }

  /** Another choice: empties the list and loads its first page. */
  function restart() {
    clear()
    return ask(1)
  }

  /** Asks once more for the page that didn't arrive. */
  const retry = () => ask(asked)

  function more() {
    const waits = loading.value && !(endless && asked > 1)
    if (failed.value) retry()
    else if (!waits && (endless || !finished.value)) ask(asked + 1)
  }

  return { rows, total, loading, finished, failed, reload, clear, restart, more, retry }
}

export type PagedList<Row = unknown> = ReturnType<typeof usePagedList<Row>>
