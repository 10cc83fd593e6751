import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import type { Destination } from '@/platform/navigation/route'
import { openApp, until } from './kit'

declare const gc: () => void

test.each<[string, Destination]>([
  ['a Show post', pages.post(5196)],
  ['a circle item', pages.item({ id: 8003, kind: 'news' })],
  ['a chat', pages.chat({ userId: 1002, name: '' })],
  ['the sign-in page', pages.signIn],
])('%s that was left a hundred times leaves nothing behind', async (_, route) => {
  const app = await openApp(pages.showTab)
  const count = () => app.screen.querySelectorAll('.page').length + document.body.childElementCount
  const before = count()
  const left: WeakRef<Element>[] = []

  for (let time = 0; time < 100; time++) {
    app.open(route)
    const page = await until(() => {
      const content = app.screen.querySelector('.page + .page > div > *')
      if (!content) throw new Error('The page is not drawn yet')
      return content
    })
    left.push(new WeakRef(page))
    // The browser keeps whatever a picture under way belongs to, and on a busy machine one can take long.
    page.querySelectorAll('img').forEach((picture) => picture.removeAttribute('src'))
    app.back()
    // Drawn slowly, it would still be there to be taken for the next one.
    await until(() => expect(page.isConnected).toBe(false))
  }

  await until(() => expect(count()).toBe(before))
  await until(() => {
    gc()
    // A few may still be held by requests under way.
    expect(left.filter((page) => page.deref()).length).toBeLessThan(10)
  })
})
