import { getCurrentScope, onScopeDispose } from 'vue'

type Handler = (...values: never) => void

/** A named event channel. `Events` lists each name with the values that go with it. */
export function createChannel<Events extends Record<keyof Events, unknown[]>>() {
  const handlers = new Map<keyof Events, Set<Handler>>()

  type Listener<Name extends keyof Events> = (...values: Events[Name]) => void

  /** Listens until the returned function is called; a listener added in a page's setup goes with the page. */
  function on<Name extends keyof Events>(name: Name, handler: Listener<Name>) {
    const listeners = handlers.get(name) ?? new Set()
    handlers.set(name, listeners.add(handler))
    const stop = () => void listeners.delete(handler)
    if (getCurrentScope()) onScopeDispose(stop)
    return stop
  }

  function once<Name extends keyof Events>(name: Name, handler: Listener<Name>) {
    const stop = on(name, (...values) => {
      stop()
      handler(...values)
    })
    return stop
  }

  /** Removes every listener of the name, whoever added it. */
  function off(name: keyof Events) {
    handlers.get(name)?.clear()
  }

  function emit<Name extends keyof Events>(name: Name, ...values: Events[Name]) {
    for (const handler of [...(handlers.get(name) ?? [])]) (handler as Listener<Name>)(...values)
  }

  return { on, once, off, emit }
}
