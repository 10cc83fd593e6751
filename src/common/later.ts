import { topPage } from '@/platform/navigation/pages'

/** Runs a delayed step, such as going back after a notice, only if its page is still the one on top. */
export function later(delay: number, step: () => void) {
  const page = topPage()
  return new Promise<void>((done) =>
    setTimeout(() => {
      if (topPage() === page) step()
      done()
    }, delay),
  )
}
