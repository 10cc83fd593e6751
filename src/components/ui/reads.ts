import type { Directive } from 'vue'
import { type AmountReading, type Reading, readings } from '@/common/readings'

const keyboards: Partial<Record<Reading, string>> = {
  digits: 'numeric',
  mobile: 'numeric',
  phone: 'tel',
}

/**
 * `v-reads="'mobile'"` leaves in a field what somebody means by what he types or pastes, and opens the keyboard for it. An
 * amount isn't known before its last sign: `AmountInput` reads that.
 */
export const vReads: Directive<HTMLInputElement | HTMLTextAreaElement, Exclude<Reading, AmountReading> | undefined> = {
  created(field, { value: reading }) {
    if (!reading) return
    field.inputMode = keyboards[reading] ?? ''
    const read = readings[reading]
    let isTyped = false
    function settle(event: Event) {
      isTyped = true
      const { value, selectionEnd } = field
      const meant = read(value)
      // What is still being composed may yet become something else.
      if ((event as InputEvent).isComposing || meant === value) return
      const cursor = read(value.slice(0, selectionEnd ?? value.length)).length
      field.value = meant
      field.setSelectionRange(cursor, cursor)
    }
    // Before `v-model` reads it.
    field.addEventListener('input', settle, { capture: true })
    // Keyboards put a blank behind each word that they complete.
    field.addEventListener('blur', () => {
      const meant = field.value.trimEnd()
      if (!isTyped || meant === field.value) return
      field.value = meant
      field.dispatchEvent(new Event('input'))
    })
  },
}
