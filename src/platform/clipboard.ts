import { ability } from './ability'

/** Copies without a word of its own; the page says what was copied. */
export const copyText = ability(async (text: string): Promise<boolean> => {
  try {
    await navigator.clipboard.writeText(text)
    return true
  } catch {
    return copySelection(text)
  }
})

/** Browsers keep the clipboard from pages without https, but let them copy what is selected. */
function copySelection(text: string) {
  const field = document.createElement('textarea')
  field.value = text
  field.readOnly = true
  field.style.cssText = 'position:fixed;opacity:0'
  document.body.append(field)
  field.select()
  const copied = document.execCommand('copy')
  field.remove()
  return copied
}
