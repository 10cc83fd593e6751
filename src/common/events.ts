import { getCurrentInstance, getCurrentScope, inject, onScopeDispose } from 'vue'
import { pageKey } from '@/platform/navigation/page'
import { keepsWords } from '@/platform/navigation/pages'

/**
 * What a page hands back to the one that has opened it, such as a chosen city, by name and with the values that go with it.
 * Each is declared where it belongs, as a rule in its subject's file in `api/`:
 * `declare module '@/common/events' { interface AppEvents { … } }`.
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type -- other files fill it
export interface AppEvents {}

type Name = keyof AppEvents
type Listener<Event extends Name> = (...values: AppEvents[Event]) => void

const listeners = new Map<Name, Set<(...values: never) => void>>()

/**
 * Listens until the returned function is called. A listener added in a page's setup goes with the page, and hears nothing
 * while somebody has left that with his words on it: what is handed back is for another one then.
 */
function on<Event extends Name>(name: Event, listener: Listener<Event>) {
  const page = getCurrentInstance() ? inject(pageKey, undefined) : undefined
  const hear: Listener<Event> = (...values) => (page && keepsWords(page) ? undefined : listener(...values))
  const all = listeners.get(name) ?? new Set()
  listeners.set(name, all.add(hear))
  const stop = () => void all.delete(hear)
  if (getCurrentScope()) onScopeDispose(stop)
  return stop
}

function once<Event extends Name>(name: Event, listener: Listener<Event>) {
  const stop = on(name, (...values) => {
    stop()
    listener(...values)
  })
  return stop
}

function emit<Event extends Name>(name: Event, ...values: AppEvents[Event]) {
  for (const listener of [...(listeners.get(name) ?? [])]) (listener as Listener<Event>)(...values)
}

export const events = { on, once, emit }
