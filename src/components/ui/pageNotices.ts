import { ref } from 'vue'
import { say } from '@/platform/dialogs'

/** Short words about what a form has just done. Each hides after its own time, so several can stand there at once. */
export function usePageNotices() {
  const shown = ref<string[]>([])
  const timers = new Map<string, ReturnType<typeof setTimeout>>()

  function tell(text: string, duration = 1000) {
    if (!shown.value.includes(text)) shown.value.push(text)
    say(text)
    clearTimeout(timers.get(text))
    timers.set(
      text,
      setTimeout(() => (shown.value = shown.value.filter((each) => each !== text)), duration),
    )
  }

  return { shown, tell }
}

export type PageNotices = ReturnType<typeof usePageNotices>
