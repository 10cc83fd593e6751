import type { Directive } from 'vue'
import { say } from '@/platform/dialogs'
import { isInReach, takeAlong } from '@/platform/focus'

// The title of a page that has just opened would cut it short.
const tell = (place: HTMLElement) => void setTimeout(() => isInReach(place) && say(place.innerText), 500)

/** `v-told`: what comes to stand there is heard, too, unless something covers it; anew with each value. */
export const vTold: Directive<HTMLElement> = {
  mounted: tell,
  updated: (place, { value, oldValue }) => value !== oldValue && tell(place),
}

/** For a button that gives way to what it asks for: whoever has pressed it stays at what has held it. */
export async function askInPlace(ask: () => unknown) {
  const stay = () => requestAnimationFrame(() => takeAlong())
  // What fails once more is told once more.
  say('')
  const answer = ask()
  stay()
  // That may go with it.
  await answer
  stay()
}
