import type { Directive } from 'vue'
import { toast } from '@/platform/dialogs'
import { charactersOf, lengthOf } from '@/rules/textLength'

type Field = HTMLInputElement | HTMLTextAreaElement

/** Takes back what was just typed or pasted, as far as there is no room for it, and says so. */
function keepWithin(field: Field, longest: number) {
  const { value, selectionEnd } = field
  const excess = value.length > longest ? lengthOf(value) - longest : 0
  if (excess <= 0) return
  const end = selectionEnd ?? value.length
  const [before, after] = [value.slice(0, end), value.slice(end)]
  const kept = charactersOf(before)
    .slice(0, Math.max(0, longest - lengthOf(after)))
    .join('')
  field.value = kept + after
  field.setSelectionRange(kept.length, kept.length)
  toast(`最多${longest}个字，多出的${excess}个字放不下`, { duration: 4000 })
}

/**
 * `v-longest="20"` takes no more than twenty characters, as people count them. The field's own `maxlength` would cut an
 * emoji apart.
 */
export const vLongest: Directive<Field, number | undefined> = {
  created(field, { value: longest }) {
    if (!longest) return
    const watch = (event: Event) => {
      // What is still being composed may yet get shorter.
      if (!(event as InputEvent).isComposing) keepWithin(field, longest)
    }
    // Before `v-model` reads it.
    field.addEventListener('input', watch, { capture: true })
  },
}
