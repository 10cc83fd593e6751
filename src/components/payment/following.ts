import { onScopeDispose } from 'vue'
import { personChanges } from '@/common/changes'
import { isGuest } from '@/common/session'
import { restBefore } from './askingOn'

/** What the open pages ask about and tell by themselves. */
const pages = new Set<() => string>()

export const hasPage = (what: string) => [...pages].some((ofPage) => ofPage() === what)

/** Goes on asking where no page does, wherever the person is by now. `ask` tells whether it is known. */
export async function follow(what: string, ask: () => Promise<boolean>) {
  const person = personChanges.value
  const isLeft = () => person === personChanges.value && !isGuest() && !hasPage(what)
  for (let rests = 0; isLeft(); rests++) {
    await restBefore(rests)
    if (isLeft() && (await ask())) return
  }
}

/** For a page that takes payments: what it leaves open is followed once it is closed. */
export function followWhenLeft(what: () => string, ask: () => Promise<boolean>) {
  pages.add(what)
  onScopeDispose(() => {
    pages.delete(what)
    follow(what(), ask)
  })
}
