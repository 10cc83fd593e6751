import { shallowReactive } from 'vue'

interface Toast {
  text: string
  icon: 'success' | 'none'
}

/** What lies over every page just now; drawn by `Notices.vue`. */
export const notices = shallowReactive({
  toast: undefined as Toast | undefined,
  /** Heard, but not seen. */
  said: '',
  loading: undefined as { text: string; mask: boolean } | undefined,
})

export function toast(text: string, { icon = 'none' as Toast['icon'], duration = 2000 } = {}) {
  const shown = { text, icon }
  notices.toast = shown
  const end = () => {
    if (notices.toast === shown) notices.toast = undefined
  }
  // Its time begins when it is drawn: a busy phone would have it over before anyone has read it.
  requestAnimationFrame(() => requestAnimationFrame(() => setTimeout(end, duration)))
}

/** Tells whoever doesn't see the screen what has changed on it, where no toast does. */
export function say(text: string) {
  notices.said = text
  // Nobody comes upon it later, and the same words are heard again.
  setTimeout(() => notices.said === text && (notices.said = ''), 2000)
}

/**
 * One indicator for the whole app; with a mask it also blocks taps. Gives what hides it again. It belongs to whoever has
 * opened it last, so that nobody ends the wait of another.
 */
export function showLoading(text = '加载中', { mask = false } = {}) {
  const shown = { text, mask }
  notices.loading = shown
  return () => {
    if (notices.loading === shown) notices.loading = undefined
  }
}
