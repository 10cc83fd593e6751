import { computed, type Ref, ref } from 'vue'
import { whenNetworkReturns, whenPersonChanges } from './changes'
import { type Failure, insist, late, type Reply, waitFor } from './reply'

/**
 * One record of the service. What is shown stays until a newer one arrives, however late. Whatever the page writes there, or
 * the person changes by `change`, no earlier answer takes back.
 */
export function useRecord<Data>(question: () => Reply<Data>) {
  const shown = ref() as Ref<Data | undefined>
  /** Why nothing is there to show. Where the answer was lost, the next try may bring it; a late one comes by itself. */
  const missing = ref<Failure | false>(false)
  /** An answer is on its way. Until then, nobody is told that he has nothing: he may just have saved his first. */
  const loading = ref(false)
  /** Counts the questions, and tells up to which one all are answered or overtaken. */
  let asked = 0
  let settled = 0
  let latest: object | undefined
  /** What is shown may be old. */
  let isLost = false

  const data = computed({
    get: () => shown.value,
    set(value) {
      settled = asked
      shown.value = value
    },
  })

  /** For a button that has to know the newest: `read(record.ask)`. It is shown as well. */
  function ask(): Reply<Data> {
    const number = ++asked
    async function end() {
      const outcome = await question().outcome
      if (outcome.end === 'done' && number > settled) {
        settled = number
        shown.value = outcome.data
        missing.value = false
      }
      return outcome
    }
    return { outcome: end() }
  }

  /** Tells whether the record has arrived. */
  async function load() {
    const turn = (latest = {})
    missing.value = false
    loading.value = true
    function tell(failure: Failure) {
      if (latest !== turn) return
      isLost = failure.end === 'lost'
      missing.value = shown.value === undefined && failure
    }
    // Where something is shown, nobody would see that a newer one was lost.
    const outcome = await waitFor(shown.value === undefined ? ask().outcome : insist(ask), () => tell(late))
    const hasArrived = outcome.end === 'done'
    if (!hasArrived) tell(outcome)
    if (latest === turn) {
      loading.value = false
      if (hasArrived) isLost = false
    }
    return hasArrived
  }

  function change(step: (data: Data) => void) {
    if (shown.value === undefined) return
    settled = asked
    latest = undefined
    loading.value = false
    step(shown.value)
  }

  whenPersonChanges(() => (shown.value !== undefined || latest) && load())
  whenNetworkReturns(() => isLost && load())

  return { data, missing, loading, ask, load, change }
}

/** A record's list, while it is known: an empty one that is asked for anew isn't, as it may have its first row by now. */
export const knownList = <Row>({ data, loading }: { data: Ref<Row[] | undefined>; loading: Ref<boolean> }) =>
  computed(() => (data.value?.length || !loading.value ? data.value : undefined))

export type ServiceRecord = Pick<ReturnType<typeof useRecord>, 'missing' | 'load'>

interface Part extends ServiceRecord {
  data: Ref<unknown>
}

/** Several records shown as one. Each try asks for what isn't there yet; `inTurn`: by what the record before tells. */
export function together(records: Part[], { inTurn = false } = {}) {
  const missing = computed(() => records.map((record) => record.missing.value).find(Boolean) ?? false)
  const isThere = async ({ data, load }: Part) => data.value !== undefined || load()

  /** Tells whether all have arrived. */
  async function load() {
    if (!inTurn) return (await Promise.all(records.map(isThere))).every(Boolean)
    for (const record of records) if (!(await isThere(record))) return false
    return true
  }

  return { missing, load }
}
