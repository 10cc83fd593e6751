import { type Ref, shallowRef, watch } from 'vue'
import type { ChatMessage } from '@/api/chats'
import type { ChatRow } from './rows'

/** How far beyond the screen messages are drawn, in px. */
const reach = 1500
const mostInPart = 20

/** A row, or some of the messages of a long one. */
interface RowPart {
  key: string
  row: ChatRow
  messages: ChatMessage[]
  /** The row's time stands over its first messages. */
  isFirst: boolean
  /** In px, as it was drawn last; until then a guess. */
  height: number
}

const guess = (messages: ChatMessage[]) => 40 + 60 * messages.length

/**
 * What is near the screen of all rows: a long chat is as light as a short one. Whatever the reader goes away from
 * leaves room of its very height behind, so that nothing moves. `area` scrolls from its end; `place` holds the drawn parts,
 * an element each.
 */
export function useNearRows(
  rows: Readonly<Ref<ChatRow[]>>,
  area: Readonly<Ref<HTMLElement | null>>,
  place: Readonly<Ref<HTMLElement | null>>,
) {
  /** The drawn parts, and the room of those before and after them in px. */
  const near = shallowRef({ parts: [] as RowPart[], before: 0, after: 0 })
  let all: RowPart[] = []
  let seen = 0

  /** Parts that are as they were keep their heights. */
  function divide() {
    const known = new Map(all.map((part) => [part.key, part]))
    all = rows.value.flatMap((row) =>
      Array.from({ length: Math.ceil(row.messages.length / mostInPart) || 1 }, (_, index) => {
        const key = `${row.key}/${index}`
        const messages = row.messages.slice(index * mostInPart, (index + 1) * mostInPart)
        const part = known.get(key)
        if (part?.messages.length === messages.length && messages.every((each, at) => each === part.messages[at])) {
          return part
        }
        return { key, row, messages, isFirst: !index, height: guess(messages) }
      }),
    )
  }

  function choose() {
    const nearest = -seen - reach
    const farthest = -seen + (area.value?.clientHeight ?? innerHeight) + reach
    const parts: RowPart[] = []
    let [before, after, end] = [0, 0, 0]
    for (const part of all.toReversed()) {
      if (end + part.height <= nearest) after += part.height
      else if (end >= farthest) before += part.height
      else parts.unshift(part)
      end += part.height
    }
    near.value = { parts, before, after }
  }

  watch(
    rows,
    () => {
      divide()
      choose()
    },
    { immediate: true },
  )

  /** The area has been scrolled. */
  function follow() {
    // The last one is told when the page is gone already.
    if (!area.value) return
    const { scrollTop } = area.value
    if (Math.abs(scrollTop - seen) < reach / 2) return
    seen = scrollTop
    near.value.parts.forEach((part, index) => {
      part.height = place.value?.children[index]?.getBoundingClientRect().height ?? part.height
    })
    choose()
  }

  return { near, follow }
}
