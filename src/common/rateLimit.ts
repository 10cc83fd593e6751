let pending: ReturnType<typeof setTimeout>
let open = true

/** Runs the last call once no other has come for `wait` ms. The whole app shares one timer: the last caller wins. */
export function debounce<Argument>(run: (argument: Argument) => void, argument?: Argument, wait = 500) {
  clearTimeout(pending)
  pending = setTimeout(() => run(argument as Argument), wait)
}

/** Runs the first call after `wait` ms and drops all others until then, whichever page they come from. */
export function throttle<Argument>(run: (argument: Argument) => void, argument?: Argument, wait = 500) {
  if (!open) return
  open = false
  setTimeout(() => {
    run(argument as Argument)
    open = true
  }, wait)
}
