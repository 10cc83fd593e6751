import { computed, type Ref, ref } from 'vue'
import { whenNetworkReturns, whenPersonChanges } from './changes'
import { atMost, type Failure, insist, inTime, patience, type Reply } from './reply'

/**
 * One record of the service. What is shown stays until a newer one arrives. Whatever the person changes in it goes
 * through `change`: the late answer to an earlier question doesn't take that back.
 */
export function useRecord<Data>(ask: () => Reply<Data>) {
  const data = ref() as Ref<Data | undefined>
  /** Why nothing is there to show, while nothing is on its way. Where the answer was lost, the next try may bring it. */
  const missing = ref<Failure | false>(false)
  /** An answer is on its way. Until then, nobody is told that he has nothing: he may just have saved his first. */
  const loading = ref(false)
  let latest: object | undefined
  /** What is shown may be old. */
  let isLost = false

  async function fetchNewest() {
    const question = {}
    latest = question
    missing.value = false
    loading.value = true
    // Where something is shown, nobody would see that a newer one was lost.
    const outcome = await (data.value === undefined ? inTime(ask().outcome) : insist(ask))
    const hasArrived = outcome.end === 'done'
    if (latest === question) {
      isLost = outcome.end === 'lost'
      loading.value = false
      if (hasArrived) data.value = outcome.data
      else missing.value = data.value === undefined && outcome
    }
    return hasArrived
  }

  /** Tells whether the record has arrived. Whoever waits for that hears it in time; the answer may still come later. */
  const load = () => atMost(patience.questions, fetchNewest(), false)

  function change(step: (data: Data) => void) {
    if (data.value === undefined) return
    latest = undefined
    loading.value = false
    step(data.value)
  }

  whenPersonChanges(() => (data.value !== undefined || latest) && load())
  whenNetworkReturns(() => isLost && load())

  return { data, missing, loading, load, change }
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
