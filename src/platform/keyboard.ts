import { onScopeDispose, ref } from 'vue'
import { ability } from './ability'

/** What covers less of the window are the browser's own bars. */
const lowestKeyboard = 120

function keyboardHeight({ height, scale }: VisualViewport) {
  const covered = Math.round(innerHeight - height * scale)
  return covered < lowestKeyboard ? 0 : covered
}

/** Calls the handler with each new height of the soft keyboard in px, 0 when it goes; ends with the component. */
export const onKeyboardHeight = ability((handler: (height: number) => void) => {
  const view = visualViewport!
  let last = 0
  const resized = () => {
    const height = keyboardHeight(view)
    if (height !== last) handler((last = height))
  }
  view.addEventListener('resize', resized)
  onScopeDispose(() => view.removeEventListener('resize', resized), true)
})

/** Whether the soft keyboard is up. */
export function useKeyboardUp() {
  const isUp = ref(false)
  onKeyboardHeight((height) => (isUp.value = height > 0))
  return isUp
}

/** The field being typed in; of a long text just the line with the cursor. */
function findCursor() {
  const field = document.activeElement
  const node = getSelection()?.focusNode
  const line = node instanceof Element ? node : node?.parentElement
  return line && field?.contains(line) ? line : field
}

/** Keeps the screen in the part of the window that the keyboard leaves free, with the field being typed in in view. */
export function followKeyboard(screen: () => HTMLElement) {
  const view = visualViewport!
  let covered = 0

  /** To show the field, the browser also moves the window up. The screen stays where it was. */
  const stay = () => (screen().style.translate = covered ? `0 ${view.pageTop}px` : '')
  view.addEventListener('scroll', stay)
  onScopeDispose(() => view.removeEventListener('scroll', stay))

  onKeyboardHeight((height) => {
    covered = height
    screen().style.setProperty('--keyboard', `${height}px`)
    stay()
    if (height) findCursor()?.scrollIntoView({ block: 'nearest' })
  })
}

/** Only a form of its own, as that of a search, has something to send: elsewhere the Enter key puts the keyboard away. */
export function endWithEnter(event: KeyboardEvent) {
  const { target } = event
  if (event.defaultPrevented || isForInputMethod(event) || !(target instanceof HTMLInputElement) || target.form) return
  event.preventDefault()
  target.blur()
}

/** Takes the focus from the field being typed in, and the keyboard with it. */
export function hideKeyboard() {
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur()
}

/** Whether the key ends or drops a word of the input method, as pinyin. Safari tells that by its code alone. */
export const isForInputMethod = ({ isComposing, keyCode }: KeyboardEvent) => isComposing || keyCode === 229
