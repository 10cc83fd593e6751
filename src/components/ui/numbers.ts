/** For a field that takes an amount: whatever would make it something else isn't let in. */
export function keepDecimal(event: Event) {
  const { data } = event as InputEvent
  const { value, selectionStart, selectionEnd } = event.target as HTMLInputElement
  const next = value.slice(0, selectionStart ?? 0) + (data ?? '') + value.slice(selectionEnd ?? 0)
  if (data && !/^\d*(\.\d*)?$/.test(next)) event.preventDefault()
}
