import { type Ref, ref } from 'vue'
import { whenPersonChanges } from './changes'
import type { Reply } from './reply'

/**
 * One record of the service. What is shown stays until a newer one arrives. Whatever the person changes in it goes
 * through `change`: the late answer to an earlier question doesn't take that back.
 */
export function useRecord<Data>(ask: () => Reply<Data>) {
  const data = ref() as Ref<Data | undefined>
  /** Nothing is there to show, and nothing is on its way. Where the answer was lost, it may come with the next try. */
  const missing = ref<boolean | 'lost'>(false)
  let latest: Reply<Data> | undefined

  /** Tells whether the record has arrived. */
  async function load() {
    const reply = ask()
    latest = reply
    missing.value = false
    const outcome = await reply.outcome
    const hasArrived = outcome.end === 'done'
    if (latest === reply) {
      if (hasArrived) data.value = outcome.data
      else missing.value = data.value === undefined && (outcome.end === 'lost' ? 'lost' : true)
    }
    return hasArrived
  }

  function change(step: (data: Data) => void) {
    if (data.value === undefined) return
    latest = undefined
    step(data.value)
  }

  whenPersonChanges(() => data.value !== undefined && load())

  return { data, missing, load, change }
}

export type ServiceRecord = Pick<ReturnType<typeof useRecord>, 'missing' | 'load'>
