import { computed, type Ref, ref, shallowRef, watch } from 'vue'
import { whenNetworkReturns, whenPersonChanges } from './changes'
import type { ListPage } from './read'
import { type Failure, insist, late, type Reply, waitFor } from './reply'

interface ListOptions<Row> {
  /** Asks for the next page whenever the end is reached, though the last one was empty. */
  endless?: boolean
  /** Rows that the reader doesn't want to see any more: deleted, or written by somebody whom he has blocked. */
  hides?: (row: Row) => boolean
  /** Rows that the service lists no more. They stand there until `tidy`: another tap may bring them back. */
  hasLeft?: (row: Row) => boolean
}

/** Less than this doesn't fill the screen. */
const few = 10

/** Keeps the first of rows that came twice: a new one moves the others on to the next page. */
export function withoutRepeats<Row>(rows: Row[]) {
  const seen = new Set<unknown>()
  return rows.filter((row) => {
    const { id } = row as { id?: unknown }
    return id === undefined || (!seen.has(id) && seen.add(id))
  })
}

/**
 * A list that the service gives page by page. `load` asks for one page of what is chosen by then; the reply to an earlier
 * choice is dropped, and any other counts however late it is. What was loaded for another person is loaded anew.
 */
export function usePagedList<Row>(
  load: (page: number) => Reply<ListPage<Row>>,
  { endless = false, hides, hasLeft }: ListOptions<Row> = {},
) {
  const loaded = ref([]) as Ref<Row[]>
  /** Those that had left by the last `tidy`. */
  const tidied = shallowRef<Row[]>([])
  const isOut = (row: Row) => hides?.(row) || (tidied.value.includes(row) && hasLeft?.(row))
  const rows = computed({
    get: () => (hides || hasLeft ? loaded.value.filter((row) => !isOut(row)) : loaded.value),
    set(changed) {
      loaded.value = changed
      noteChange()
    },
  })
  const total = ref<number>()
  const loading = ref(false)
  const finished = ref(false)
  /** The page last asked for was refused, or its answer was lost or takes long. */
  const failed = ref<Failure | false>(false)
  /** What stands there answers an earlier choice. */
  const isOld = ref(false)
  /** Counts what was chosen. Each choice is read from its start. */
  const choices = ref(0)
  /** The page last asked for, whether it joins the rows before it, and the last that has come. */
  let asked = 0
  let joining = false
  let arrived = 0
  /** The page that has told where the list ends. Later ones were asked for in case there was more by then. */
  let end = Infinity
  const countListed = () => rows.value.filter((row) => !hasLeft?.(row)).length
  /** How many rows the service listed of them when it had arrived, and how many a page has. */
  let read = 0
  let size = 1
  let latest: ReturnType<typeof load> | undefined
  /** Counts how often the list was begun anew, and how often that has come: what was asked for before is older. */
  let beginnings = 0
  /** Counts what has changed in the rows, and what was chosen: what was asked for before tells nothing of it. */
  let changes = 0

  /**
   * The reader has changed something in the rows. A first page that was asked for before would take that back, so it is
   * asked for once more.
   */
  const noteChange = () => void changes++

  function noteEnd({ rows: fresh, pages }: ListPage<Row>) {
    finished.value = pages === undefined ? !fresh.length : asked >= pages
    end = finished.value ? Math.min(end, asked) : Infinity
  }

  /** A few rows leave nothing to scroll, by which the reader could ask whether more follow. */
  const fill = ({ pages }: ListPage<Row>) =>
    void (asked === 1 && pages === undefined && rows.value.length && size < few && more())

  /**
   * Tells whether the page has arrived. `again`: it was asked for before, and whichever answer comes first counts. `joins`:
   * the rows before it stay.
   */
  async function ask(page: number, again = false, joins = page > 1): Promise<boolean> {
    const before = changes
    if (page === 1 && !again) beginnings++
    const beginning = beginnings
    const reply = load(page)
    latest = reply
    asked = page
    joining = joins
    loading.value = true
    failed.value = false
    const outcome = await waitFor(reply.outcome, () => latest === reply && (failed.value = late))
    if (page === 1 && latest === reply && changes !== before) return ask(1, false, joins)
    const isCurrent = beginning === beginnings
    // As long as nothing is there, the answer to an earlier question counts too.
    const isFirst = changes === before && (isCurrent || !arrived)
    const isWanted = isCurrent && page > 1 ? page === arrived + 1 : isFirst
    if (outcome.end === 'done' && isWanted) {
      const { rows: fresh, total: all } = outcome.data
      arrived = page
      failed.value = false
      // The next try has nothing to add.
      if (isCurrent) latest = reply
      if (isCurrent && page === 1) beginnings++
      loaded.value = joins ? withoutRepeats([...loaded.value, ...fresh]) : fresh
      if (page === 1) isOld.value = false
      total.value = all
      noteEnd(outcome.data)
      read = countListed()
      if (page === 1) size = fresh.length || 1
    }
    if (latest !== reply) return outcome.end === 'done' && isWanted
    loading.value = false
    failed.value = outcome.end !== 'done' && outcome
    if (outcome.end !== 'done') return false
    fill(outcome.data)
    return true
  }

  /** Loads the first page; what is shown stays until it arrives. */
  const reload = () => ask(1)

  /** Loads anew what has been read so far: the reader doesn't lose his place. */
  async function renew() {
    if (!asked) return
    if (!arrived) return void reload()
    const before = changes
    asked = Math.min(asked, end)
    const beginning = ++beginnings
    // Without one of them, its reader would be back at the first.
    const isLatest = () => beginning === beginnings
    const answers = Array.from({ length: asked }, (_, place) => insist(() => load(place + 1), isLatest))
    latest = undefined
    const pages = await Promise.all(answers)
    if (!isLatest()) return
    // A further page was asked for meanwhile, counted by what stood there before.
    if (latest || changes !== before) return renew()
    const fresh = pages.flatMap((page) => (page.end === 'done' ? [page.data] : []))
    const last = fresh.at(-1)
    if (!last || fresh.length < pages.length) return void reload()
    loaded.value = withoutRepeats(fresh.flatMap(({ rows }) => rows))
    arrived = asked
    read = countListed()
    total.value = last.total
    loading.value = failed.value = isOld.value = false
    size = fresh[0]?.rows.length || 1
    noteEnd(last)
    fill(last)
  }

  /** For each time that the page shows: the first page until it is there, and later on what has been read so far. */
  const refresh = () => (arrived ? renew() : reload())

  /** Forgets the rows until they are asked for. */
  function clear() {
    choices.value++
    noteChange()
    loaded.value = []
    total.value = undefined
    loading.value = finished.value = failed.value = isOld.value = false
    latest = undefined
    asked = arrived = 0
  }

  /** Another choice: empties the list and loads its first page. */
  function restart() {
    clear()
    return ask(1)
  }

  /**
   * The same without an empty screen in between, as while somebody types. Until the new rows are there, the old ones answer
   * another question: `isOld` keeps them out of reach (`:inert`).
   */
  function replace() {
    choices.value++
    noteChange()
    arrived = 0
    isOld.value = loaded.value.length > 0
    return ask(1)
  }

  /** Asks once more for the page that didn't arrive. */
  const retry = () => ask(asked, true, joining)

  async function readOn() {
    if (failed.value) return void retry()
    if (loading.value || (finished.value && !endless)) return
    // Each deleted row has moved the later ones forward, some of them onto a page that was read before.
    const gone = read - countListed()
    const last = asked
    if (gone > 0) {
      asked = Math.max(0, asked - Math.ceil(gone / size))
      // What stands there has come, even where the list is read from its start once more.
      arrived = asked || 1
    }
    while ((await ask(asked + 1, false, asked > 0 || Boolean(hasLeft))) && asked <= last && !finished.value);
  }

  const more = (): unknown => readOn()

  const isAtRest = () => !loading.value && !finished.value && !failed.value
  // Whoever has deleted all that stood there finds the rest in its place.
  watch(
    () => isAtRest() && !rows.value.length,
    (isEmpty) => isEmpty && asked && more(),
  )

  const tidy = () => void (tidied.value = loaded.value.filter((row) => hasLeft?.(row)))

  whenPersonChanges(renew)
  whenNetworkReturns(() => failed.value && failed.value.end === 'lost' && retry())

  return {
    rows,
    total,
    loading,
    finished,
    failed,
    isOld,
    choices,
    reload,
    renew,
    refresh,
    noteChange,
    tidy,
    clear,
    restart,
    replace,
    more,
    retry,
  }
}

export type PagedList<Row = unknown> = ReturnType<typeof usePagedList<Row>>
