/**
 * Something the phone does for the app: choose a picture, tell the position, take a payment.
 * The app calls it like a function. A test gives it another answer with `answer` and takes that back with `reset`.
 */
interface Ability<Args extends unknown[], Result> {
  (...args: Args): Result
  answer(stand: (...args: Args) => Result): void
  reset(): void
}

const changed = new Set<{ reset(): void }>()

export function ability<Args extends unknown[], Result>(real: (...args: Args) => Result): Ability<Args, Result> {
  let current = real
  const call = ((...args: Args) => current(...args)) as Ability<Args, Result>
  call.answer = (stand) => {
    current = stand
    changed.add(call)
  }
  call.reset = () => {
    current = real
  }
  return call
}

/** Every ability answers for itself again. */
export function resetAbilities() {
  changed.forEach((each) => each.reset())
  changed.clear()
}
