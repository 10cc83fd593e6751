import axe from 'axe-core'
import { expect, test } from 'vitest'
import { openApp, until } from './kit'
import { allPages } from './pages'

/** What is still fading in has no colours to measure. */
const still = document.createElement('style')
still.textContent = '* { transition: none !important; animation: none !important }'
document.head.append(still)

test.each(allPages)('%s can be used by everyone', async (route) => {
  const app = await openApp(route)
  await until(() => expect(app.screen.querySelector('[aria-label="正在加载"]')).toBeNull())
  const { violations } = await axe.run(app.screen, { rules: { region: { enabled: false } } })
  expect(violations.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html.slice(0, 300)}`))).toEqual([])
})
