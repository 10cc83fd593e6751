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

export function toast(text: string, { icon = 'none' as Toast['icon'], duration = 1500 } = {}) {
  notices.toast = { text, icon }
  clearTimeout(toastTimer)
  toastTimer = setTimeout(() => (notices.toast = undefined), duration)
}

/** One indicator for the whole app. With a mask it also blocks taps. */
export function showLoading(text = '加载中', { mask = false } = {}) {
  notices.loading = { text, mask }
}

export function hideLoading() {
  notices.loading = undefined
}
