import { shallowReactive } from 'vue'

interface Toast {
  text: string
  icon: 'success' | 'none'
}

/** What lies over every page just now; drawn by `Notices.vue`. */
export const notices = shallowReactive({
  toast: undefined as Toast | undefined,
  loading: undefined as { text: string; mask: boolean } | undefined,
})

let toastTimer: ReturnType<typeof setTimeout>

export function toast(text: string, { icon = 'none' as Toast['icon'], duration = 2000 } = {}) {
  notices.toast = { text, icon }
  clearTimeout(toastTimer)
  toastTimer = setTimeout(() => (notices.toast = undefined), duration)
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
