let pending: ReturnType<typeof setTimeout>

/** Runs the last call once no other has come for `wait` ms. The whole app shares one timer: the last caller wins. */
export function debounce(run: () => void, wait = 500) {
  clearTimeout(pending)
  pending = setTimeout(run, wait)
}

/** Forgets the call that is due. */
export const forgetDebounced = () => clearTimeout(pending)
